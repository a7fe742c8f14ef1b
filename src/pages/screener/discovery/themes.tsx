import {Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {
  type Figure,
  gainOf,
  getColorByProfit,
  getSymbolByValue,
  numberOf,
  translateCutRMB,
} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';

/** `order` is 1 for descending. */
export const SortTypeArr = [
  {title: '涨跌幅降序', sort: 'change', order: 1},
  {title: '涨跌幅升序', sort: 'change', order: 0},
  {title: '资金流入降序', sort: 'capital', order: 1},
  {title: '资金流入升序', sort: 'capital', order: 0},
];

/** The server knows each period by its place in this list. In a theme's figures, `type` is the key of the period. */
export const DateTypeArr = [
  {title: '今日', type: 'today'},
  {title: '近一周', type: 'last1_week'},
  {title: '近一月', type: 'last1_month'},
  {title: '近三月', type: 'last3_month'},
  {title: '近一年', type: 'last1_year'},
];

export const WEEK = 1;

const ThemeFigure = ({label, text, color}: {label: string; text: string; color: string}) => (
  <View style={styles.figure}>
    <Text style={[styles.value, {color}]} numberOfLines={1} adjustsFontSizeToFit>
      {text}
    </Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

/** How a theme has done over a period. */
export const ThemeFigures = ({name, change, inflow}: {name: string; change: Figure; inflow: Figure}) => {
  const neutral = Colors.black_262626;
  const inWan = numberOf(inflow) / 10_000;
  const text = `${getSymbolByValue(inWan)}${translateCutRMB(inWan.toFixed(2))}`;
  return (
    <View style={styles.card}>
      <Image source={Images.zhuti_bg} style={styles.ground} />
      <Text style={styles.name}>{name}</Text>
      <View style={styles.figures}>
        <ThemeFigure label="涨跌幅" {...gainOf(change, {neutral})} />
        <ThemeFigure label="资金净流入(万元)" text={text} color={getColorByProfit(inWan, neutral)} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    height: 110,
    padding: 16,
    justifyContent: 'space-between',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  ground: {position: 'absolute', right: 0, bottom: 0},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  figures: {flexDirection: 'row'},
  figure: {flex: 1, gap: 4},
  value: {fontSize: 20, fontWeight: '500'},
  label: {fontSize: 12, color: Colors.gray_9FA9BA},
});
