import {Image, StyleSheet, View} from 'react-native';
import {WordTag} from '../../../commonView/labels/WordTag';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {GAIN, LOSS, translateCutRMB} from '../../../core/texts/money';
import {narrowScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {finishedAmount} from '../inputForm/enteredFunds';

const NOT_ENTERED = '暂未录入';
/** The figures of a card get a smaller font if one of them is longer than this. It would be cut off otherwise. */
const LONG = 12;

/** Only "持仓盈亏" is coloured, as a gain or a loss. */
export type FigureLabel = '持仓金额' | '持仓盈亏' | '买入日期';

const moneyText = (value: string | undefined, missing: string) =>
  value ? translateCutRMB(Number(value).toFixed(2)) : missing;

const figures: Record<FigureLabel, (fund: ChicangItem) => string> = {
  持仓金额: ({holding_value}) => moneyText(finishedAmount(holding_value), NOT_ENTERED),
  持仓盈亏: ({holding_profit_loss}) => moneyText(holding_profit_loss, '0.00'),
  买入日期: ({date}) => date || NOT_ENTERED,
};

type Props = {
  fund: ChicangItem;
  labels: FigureLabel[];
  /** Whether the client holds the fund already, and is advised to keep it. */
  isAgain?: boolean;
};

/** What a card says about its fund. */
export const FundContent = ({fund, labels, isAgain}: Props) => {
  const values = labels.map((label) => ({label, value: figures[label](fund)}));
  // All figures of a card have the same size.
  const isSmall = values.some(({value}) => value.length > LONG);
  return (
    <View style={styles.content}>
      <View style={styles.line}>
        <Text style={styles.name} numberOfLines={1}>
          {fund.hold_product_name}
        </Text>
        <Image source={Images.gray_right_arrow} />
      </View>
      <View style={styles.line}>
        <Text style={styles.code}>{fund.hold_product_code}</Text>
        {isAgain ? <WordTag text="再次推荐" /> : null}
      </View>
      <View style={styles.figures}>
        {values.map((one) => (
          <Figure key={one.label} {...one} isSmall={isSmall} />
        ))}
      </View>
    </View>
  );
};

const Figure = ({label, value, isSmall}: {label: FigureLabel; value: string; isSmall: boolean}) => {
  const isProfit = label === '持仓盈亏' && value !== '--' && Number(value) !== 0;
  const isLoss = value.startsWith('-');
  return (
    <View style={styles.figure}>
      <Text
        style={[
          styles.value,
          isProfit && {color: isLoss ? LOSS : GAIN},
          isSmall && styles.small,
          value === NOT_ENTERED && styles.notEntered,
        ]}
        numberOfLines={1}
      >
        {isProfit && !isLoss ? `+${value}` : value}
      </Text>
      <Text style={styles.label}>{label === '买入日期' ? label : `${label}(元)`}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  content: {flex: 1, paddingHorizontal: 16, justifyContent: 'center'},
  line: {height: 20, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  figures: {marginTop: 8, flexDirection: 'row', gap: 12},
  figure: {flex: 1},
  value: {
    height: 24,
    fontFamily: 'QRKMoneyfont-Medium',
    fontSize: 18 * narrowScale,
    lineHeight: 24,
    color: Colors.black_262626,
  },
  small: {fontSize: 14 * narrowScale},
  notEntered: {fontFamily: 'PingFangSC-Regular', fontSize: 14, fontWeight: 'bold', color: GAIN},
  label: {fontSize: 12, lineHeight: 16, color: Colors.gray_9FA9BA},
});
