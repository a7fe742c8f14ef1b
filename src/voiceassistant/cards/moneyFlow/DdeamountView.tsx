/*
 * Shows three sums of large orders and a button that opens the orders behind them. `amountsOf`
 * turns the answer's fields into named, coloured rows, and `DdeAmounts` draws such rows without
 * knowing where they came from. That split lets `SpecialView` use the same drawing for data that
 * comes as a list. The orders are only passed along until the button is pressed, and then go to
 * the store.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {NO_FIGURE, numberOf} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {doShowModalDde} from '../../state/BottomSuggestionReducer';
import type {VADispatch} from '../../state/reducers';
import type {CardProps} from '../answerContext';
import {MoneyFlowTitle} from './MoneyFlowTitle';
import {moneyFlowStyles} from './moneyFlowStyles';

const [RED, GREEN] = ['#e93030', '#009900'];

/**
 * `value` and `detail` are kept as the answer gave them; `DdeAmounts` checks them when it draws or
 * opens them.
 */
type Amounts = {
  rows: {name: string; value: unknown; color: string}[];
  /** The orders, one by one. */
  detail: unknown;
};

/**
 * The net amount takes its colour from its sign: -3 is green, while 3 and 0 are red.
 */
export const amountsOf = ({totalBuy, totalSell, realBuy, detail}: Record<string, any>): Amounts => ({
  rows: [
    {name: '主动买入', value: totalBuy, color: RED},
    {name: '主动卖出', value: totalSell, color: GREEN},
    {name: '净买卖', value: realBuy, color: numberOf(realBuy) < 0 ? GREEN : RED},
  ],
  detail,
});

/** What large orders bought and sold today. */
export const DdeamountView = ({card: {title, data}}: CardProps) => {
  const result = recordOf(data?.result);
  return (
    <View style={moneyFlowStyles.card}>
      <MoneyFlowTitle title={title} unit={result.level} />
      <DdeAmounts {...amountsOf(result)} />
    </View>
  );
};

export const DdeAmounts = ({rows, detail}: Amounts) => {
  const dispatch = useDispatch<VADispatch>();
  return (
    <View>
      {rows.map(({name, value, color}, i) => {
        // A missing value gets the colour of `NO_FIGURE`, so that the dash isn't taken for a gain
        // or a loss.
        const text = wordsOf(value);
        // Keyed by place, because names from an answer may be missing or occur twice.
        return (
          <View key={i} style={[styles.row, styles.line]}>
            <Text style={[styles.text, styles.name]}>{wordsOf(name) ?? NO_FIGURE.text}</Text>
            <Text style={[styles.text, {color: text ? color : NO_FIGURE.color}]}>{text ?? NO_FIGURE.text}</Text>
          </View>
        );
      })}
      <View style={styles.row}>
        <Text style={styles.text}>大单成交明细</Text>
        <Pressable
          accessibilityRole="button"
          hitSlop={pxToDim(24)}
          onPress={() => dispatch(doShowModalDde(recordsOf(detail)))}
        >
          <Text style={[styles.text, styles.link]}>查看明细</Text>
        </Pressable>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: pxToDim(16),
    minHeight: pxToDim(80),
  },
  line: {borderBottomWidth: onePx, borderColor: '#eeeeee'},
  text: {flexShrink: 0, fontSize: pxToDim(30), color: '#323232'},
  // A long name wraps, so that the amount is never cut off.
  name: {flexShrink: 1},
  link: {color: '#4691ee'},
});
