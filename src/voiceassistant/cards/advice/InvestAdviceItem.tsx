/*
 * Draws one foldable piece of advice: a head that can be pressed and, while unfolded, a comment, a
 * suggestion and a table that sets the stock beside the 沪深300 index. Whether it is unfolded isn't
 * local state but is read through `useKept` from the answer's bubble, so a press travels through
 * the store and comes back as a new render. The table is filled from flat fields of `data`, which
 * `ROWS` arranges by row and column. Rates and day counts that are missing or 0 are treated as
 * unknown, not as real zeros.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {figureOf} from '../../charts/figures';
import {plainText} from '../../language/html';
import {convertPercentage} from '../../language/numbers';
import {wordsOf} from '../../language/texts';
import {timeText} from '../../language/times';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {useKept, useReshape} from '../answerContext';
import {FixedColumnTableView} from '../tables/FixedColumnTableView';
import {columnInputs} from '../tables/TableHeader';

/** A rate that servers give as a fraction. Where they know none, they write 0. */
const toStandardRate = (value: unknown) => {
  // `figureOf` also accepts a number written as text: '0.1234' becomes '12.34%' and -0.05 becomes
  // '-5.00%'. The check for truth catches 0 together with whatever is no figure, such as '高' or
  // null, so all of these end as '--'.
  const rate = figureOf(value);
  return rate ? convertPercentage(rate) : '--';
};

/** How long the best holding period is. */
const inDays = (days: unknown) => (figureOf(days) ? `(${days}天)` : '');

/**
 * One width for each column at the lowest level of the header: the fixed one, then two under each
 * of the two groups. A column added to the header needs a width here and a key in both rows of
 * `ROWS`.
 */
const WIDTHS = [148, 216, 216, 216, 216].map(pxToDim);
/**
 * Fields of `data` by row and column. Column 0 holds the row's name, so column 3 of row 0 reads
 * `ROWS[0][2]`, which is 'maxWinRate'. The keys must match the record letter by letter, including
 * the mix of Hs300 and Hq300, since a key that the record lacks just shows '--'.
 */
const ROWS = [
  ['nextDayWinRate', 'nextDayAverageIncome', 'maxWinRate', 'maxAverageIncome'],
  ['nextDayHs300WinRate', 'nextDayHs300AverageIncome', 'maxHq300WinRate', 'maxHq300AverageIncome'],
];

/**
 * `stateKey` is shared by the items of one list and `index` tells them apart, so two lists in one
 * answer need different keys.
 */
type Props = {data: Record<string, any>; index: number; stateKey: string};

/** What advisers think of a stock by one method, and how the stock has done compared with the market. */
export const InvestAdviceItem = ({data, index, stateKey}: Props) => {
  // The default counts only while nothing has been kept. Once the user has folded the first item,
  // the kept `false` wins over `index === 0`, and it stays folded.
  const [{showItemView: isOpen = index === 0}, keep] = useKept<{showItemView: boolean}>(
    stateKey,
    `investAnalysItem_${index}`,
  );
  // Has to wrap the call of `keep`: the layout animation must be configured before the state
  // changes, or the new height would appear at once.
  const reshape = useReshape();
  // Through `String`, both 1 and '1' find the red arrow. With any other value `tag` is undefined
  // and the head has no image.
  const tag = {1: Images.arrow_red, '-1': Images.arrow_green}[String(data.tagType)];
  // Taken out first because it also decides about its heading: without a suggestion, 投资建议 is left
  // out too.
  const suggestion = plainText(data.suggest);
  return (
    <View style={styles.item}>
      <TouchableOpacity
        style={styles.head}
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => reshape(() => keep({showItemView: !isOpen}))}
      >
        {tag ? <Image source={tag} /> : null}
        <Text style={styles.name}>{wordsOf(data.logicName)}</Text>
        <Image source={isOpen ? Images.account_icon_arrowUp : Images.account_icon_arrowDown} />
      </TouchableOpacity>
      {isOpen ? (
        <View style={styles.body}>
          <Text style={styles.text}>{plainText(data.comment)}</Text>
          {suggestion ? (
            <View>
              <Text style={styles.label}>投资建议</Text>
              <Text style={[styles.text, styles.suggestion]}>{suggestion}</Text>
            </View>
          ) : null}
          <FixedColumnTableView
            {...columnInputs(
              [
                {title: '股票类型', isFixed: true},
                {title: '次日表现', children: [{title: '上涨概率'}, {title: '平均收益'}]},
                {
                  title: '最佳持仓',
                  children: [
                    {title: `上涨概率${inDays(data.maxWinRateDays)}`},
                    {title: `平均收益${inDays(data.maxAverageIncomeDays)}`},
                  ],
                },
              ],
              WIDTHS,
            )}
            rowCount={ROWS.length}
            showVerticalLine
            style={styles.table}
            heightOfRow={() => 88}
            columnAlign={() => 'center'}
            renderContentView={({row, column}) => (
              <Text style={styles.cell}>
                {column === 0 ? ['个股', '沪深300'][row] : toStandardRate(data[ROWS[row]?.[column - 1] ?? ''])}
              </Text>
            )}
          />
          <Text style={styles.time}>{`诊股时间: ${timeText(data.publishtime) ?? '--'}`}</Text>
        </View>
      ) : null}
    </View>
  );
};

/**
 * The head has a minimum height and no fixed one, so a long name can wrap without being cut off.
 */
const styles = StyleSheet.create({
  item: {borderTopWidth: onePx, borderColor: '#eeeeee'},
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(16),
    minHeight: pxToDim(88),
    paddingVertical: pxToDim(16),
  },
  name: {flex: 1, fontSize: pxToDim(30), color: '#323232'},
  body: {gap: pxToDim(24), paddingBottom: pxToDim(24)},
  text: {fontSize: pxToDim(30), lineHeight: pxToDim(44), color: '#323232'},
  label: {marginBottom: pxToDim(8), fontSize: pxToDim(28), color: '#999999'},
  suggestion: {color: '#ff801a'},
  table: {borderTopWidth: onePx, borderColor: '#eeeeee'},
  cell: {fontSize: pxToDim(28), textAlign: 'center', color: '#323232'},
  time: {fontSize: pxToDim(24), color: '#999999'},
});
