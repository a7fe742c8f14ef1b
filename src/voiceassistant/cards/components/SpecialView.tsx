import {StyleSheet, View} from 'react-native';
import {hasValue} from '../../../core/texts/fields';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {DdeAmounts} from '../funds/DdeamountView';
import {recordsOf} from '../partRecord';
import type {ComponentProps} from './ComponentAnswer';

/** The columns of a table of orders, in their order. */
const ORDER_COLUMNS = 5;
const orderOf = ([time, dealMoney, dealCount, direction, avaCost]: unknown[]) => ({
  time,
  dealMoney,
  dealCount,
  direction,
  avaCost,
});

/** What large orders bought and sold. The last table among the entries lists them one by one. */
export const SpecialView = ({component: {data}}: ComponentProps) => {
  const entries = recordsOf(data?.list);
  const rows = entries.filter(({label, value, color}) => [label, value, color].every(hasValue));
  const tables: unknown[][] = entries.map(({box_detail}) => box_detail?.table?.list).filter(Array.isArray);
  const orders = (tables.at(-1) ?? []).filter(
    (row) => Array.isArray(row) && row.length >= ORDER_COLUMNS,
  ) as unknown[][];
  return (
    <View style={styles.special}>
      <DdeAmounts
        rows={rows.map(({label, value, color}) => ({name: label, value, color}))}
        detail={orders.map(orderOf)}
      />
    </View>
  );
};

const styles = StyleSheet.create({special: {paddingVertical: UNIFORM_PADDING, paddingHorizontal: pxToDim(32)}});
