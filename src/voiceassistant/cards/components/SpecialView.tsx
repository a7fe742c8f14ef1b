import {StyleSheet, View} from 'react-native';
import {hasValue} from '../../../core/texts/fields';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {amountsOf, DdeAmounts} from '../moneyFlow/DdeamountView';
import type {ComponentProps} from './ComponentAnswer';

/** How many columns a table of orders has. `orderOf` names them from left to right. */
const ORDER_COLUMNS = 5;
const orderOf = ([time, dealMoney, dealCount, direction, avaCost]: unknown[]) => ({
  time,
  dealMoney,
  dealCount,
  direction,
  avaCost,
});

/** The last table among the entries lists the orders one by one. */
const amountsIn = (list: unknown[]) => {
  const entries = recordsOf(list);
  const tables: unknown[][] = entries.map(({box_detail}) => box_detail?.table?.list).filter(Array.isArray);
  const orders = (tables.at(-1) ?? []).filter(
    (row) => Array.isArray(row) && row.length >= ORDER_COLUMNS,
  ) as unknown[][];
  return {
    rows: entries
      .filter(({label, value, color}) => [label, value, color].every(hasValue))
      .map(({label, value, color}) => ({name: label, value, color})),
    detail: orders.map(orderOf),
  };
};

/** What large orders bought and sold. The data is a list, or has the same form as that of `DdeamountView`. */
export const SpecialView = ({component: {data}}: ComponentProps) => (
  <View style={styles.special}>
    <DdeAmounts {...(Array.isArray(data?.list) ? amountsIn(data.list) : amountsOf(recordOf(data?.result)))} />
  </View>
);

const styles = StyleSheet.create({special: {paddingVertical: UNIFORM_PADDING, paddingHorizontal: pxToDim(32)}});
