/*
 * Draws two views of the same money: bars for four sizes of orders from `dde`, and a table from
 * `table` that sets the stock beside its industry. Each is left out alone if its data doesn't fit,
 * but both captions stay. The figures in the table carry no names, so their meaning rests on their
 * position, and the form is checked before anything is read.
 */
import {StyleSheet, View} from 'react-native';
import {isRecord, recordOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {CardTitle} from '../../charts/titles';
import {ZiJinBars} from '../../charts/ZiJinBars';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import type {CardProps} from '../answerContext';
import {MoneyFlowTitle} from './MoneyFlowTitle';
import {moneyFlowStyles} from './moneyFlowStyles';

/** Money that came into a stock and left it today, by the size of the orders and beside its industry. */
export const ZiJinMianView = ({card: {title, data}}: CardProps) => {
  const width = useCardWidth();
  const {dde, table} = recordOf(data?.result);
  return (
    <View style={moneyFlowStyles.card}>
      <CardTitle title="资金面分析" />
      <MoneyFlowTitle title={title} unit={data?.show_info?.unit} />
      <Text style={moneyFlowStyles.caption}>大小单资金流向</Text>
      {isRecord(dde) ? (
        <ZiJinBars
          aAxisDataX={['特大单', '大单', '中单', '小单']}
          aAxisDataY={[dde.superddje, dde.ddeddje, dde.zdje, dde.xdje]}
          width={width}
        />
      ) : null}
      <Text style={[moneyFlowStyles.caption, styles.second]}>个股与行业资金流向</Text>
      <ZiJinMainTable table={table} />
    </View>
  );
};

const isTriple = (row: unknown) => Array.isArray(row) && row.length === 3;

/** The money of large investors, for the stock and for its industry. Nothing if the answer has other columns than expected. */
const ZiJinMainTable = ({table}: {table: unknown}) => {
  // With a column more or less, figures could end up under the wrong label, so no table is better
  // than a shifted one.
  if (!Array.isArray(table) || table.length !== 2 || !table.every(isTriple)) {
    return null;
  }
  const [stock, industry] = table;
  // Turns the table on its side: [1, 2, 3] for the stock and [4, 5, 6] for the industry become the
  // rows 主力流入 1 4, 主力流出 2 5 and 主力净流入 3 6.
  const rows = ['主力流入', '主力流出', '主力净流入'].map((label, i) => [label, stock[i], industry[i]]);
  // The head is simply the first row, which is why index 0 is shaded. The first cells all differ
  // and so can serve as keys.
  return (
    <View>
      {[['流向', '个股', '行业'], ...rows].map((row, i) => (
        <View key={row[0]} style={[styles.row, i === 0 && styles.head]}>
          {row.map((text, at) => (
            <Text key={at} style={[styles.cell, COLUMNS[at]]}>
              {wordsOf(text) ?? '--'}
            </Text>
          ))}
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  second: {marginTop: pxToDim(48)},
  row: {flexDirection: 'row', alignItems: 'center', minHeight: pxToDim(72), paddingHorizontal: pxToDim(16)},
  head: {backgroundColor: '#f5f5f5'},
  cell: {flex: 1, fontSize: pxToDim(28), color: '#323232'},
  middle: {textAlign: 'center'},
  right: {textAlign: 'right'},
});

/**
 * One style for each column, from left to right. It reads `styles` while the module loads, so it
 * has to stand below them.
 */
const COLUMNS = [undefined, styles.middle, styles.right];
