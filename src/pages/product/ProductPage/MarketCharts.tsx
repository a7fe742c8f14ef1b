/*
 * Holds the market charts of the data tab, and the card frame that other charts there use as well.
 * Each chart asks for its own data and draws nothing until it has an answer, so one that is slow
 * or fails doesn't hold up the others. Shares go to a ring as rows of name and value; figures over
 * time go to an axis chart as points.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {getFXSCTJ, getJJGM, getJJLXZB} from '../../../core/api/products';
import {useNeed} from '../../../core/asking/useNeed';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {AxisChart} from './AxisChart';
import {RingChart} from './RingChart';

export const BLUE = '#32A8FF';

type CardProps = {title: string; unit?: string; style?: StyleProp<ViewStyle>; children: ReactNode};

/**
 * `style` comes after the card's own, so it can override it: `BankYieldChart` sets the top margin
 * to 0 that way.
 */
export const ChartCard = ({title, unit, style, children}: CardProps) => (
  <View style={[styles.card, style]}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {unit ? <Text style={styles.subtitle}>{unit}</Text> : null}
    </View>
    {children}
  </View>
);

/**
 * Rows keep the order of the object's keys, which also decides their colours in the ring. A share
 * that is undefined becomes 0, so its name is still listed: {a: 60, b: undefined} gives a with 60
 * and b with 0.
 */
const rowsOf = (shares: Partial<Record<string, number>>) =>
  Object.entries(shares).map(([name, value = 0]) => ({name, value}));

export const FundTypeShareChart = () => {
  const shares = useNeed(() => getJJLXZB());
  return shares ? (
    <ChartCard title="基金类型占比">
      <RingChart rows={rowsOf(shares)} />
    </ChartCard>
  ) : null;
};

/**
 * `type` picks the statistic that the server is asked for. Without `rowHeight` the ring's own
 * default applies.
 */
type IssueProps = {type: 'SYLX' | 'WTQX'; subtitle: string; rowHeight?: number};

/** A page of `IssuePager`. */
const IssueChart = ({type, subtitle, rowHeight}: IssueProps) => {
  const shares = useNeed(() => getFXSCTJ(type));
  return shares ? (
    <View style={styles.page}>
      <Text style={styles.title}>发行市场统计</Text>
      <Text style={[styles.subtitle, styles.under]}>{subtitle}</Text>
      <RingChart rows={rowsOf(shares)} rowHeight={rowHeight} />
    </View>
  ) : null;
};

export const IssueYieldTypeChart = () => <IssueChart type="SYLX" subtitle="收益类型" rowHeight={24} />;

export const IssueTermChart = () => <IssueChart type="WTQX" subtitle="产品期限" />;

export const FundScaleChart = () => {
  // The values are divided by 10,000 to fit the unit in the heading, 万亿元. A value of 256,000 is
  // drawn as 25.60.
  const sizes = useNeed(() => getJJGM('ZCJZ'));
  return sizes ? (
    <ChartCard title="基金市场最新规模" unit="资产净值(万亿元)">
      <AxisChart
        type="bar"
        color={Colors.blue_0077FF}
        points={sizes.map(({date, value}) => ({date, value: (value / 10_000).toFixed(2)}))}
        height={210 * adjustScale}
      />
    </ChartCard>
  ) : null;
};

export const FundCountChart = () => {
  // Unlike the sizes above, the counts are drawn just as they arrive.
  const counts = useNeed(() => getJJGM('JJGS'));
  return counts ? (
    <ChartCard title="基金个数" style={styles.last}>
      <AxisChart type="line" color={BLUE} points={counts} interval={4} height={220 * adjustScale} />
    </ChartCard>
  ) : null;
};

const styles = StyleSheet.create({
  card: {
    marginTop: 10,
    marginHorizontal: 10,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  last: {marginBottom: 24},
  head: {paddingTop: 20, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between'},
  title: {fontSize: 18, lineHeight: 25, fontWeight: 'bold', color: Colors.black_262626},
  subtitle: {fontSize: 14, lineHeight: 20, color: Colors.black_595959},
  under: {marginTop: 4},
  page: {paddingTop: 20},
});
