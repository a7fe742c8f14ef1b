import {createRef, type ReactNode, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {AxisChart} from '../../../commonView/AxisChart';
import {RingChart} from '../../../commonView/RingChart';
import {TypeTabBar} from '../../../commonView/TypeTabBar';
import {getFXSCTJ, getJJGM, getJJLXZB, getRate} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {adjustScale, windowWidth} from '../../../core/ScreenMetrics';
import {useAnswer} from '../../../core/useAnswer';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';

/** Of a chart in a card. */
const WIDTH = windowWidth - 44;
const BLUE = '#32A8FF';

type CardProps = {title: string; unit?: string; style?: StyleProp<ViewStyle>; children: ReactNode};

const ChartCard = ({title, unit, style, children}: CardProps) => (
  <View style={[styles.card, style]}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      {unit ? <Text style={styles.subtitle}>{unit}</Text> : null}
    </View>
    {children}
  </View>
);

const rowsOf = (shares: Partial<Record<string, number>>) =>
  Object.entries(shares).map(([name, value = 0]) => ({name, value}));

export const FundTypeShareChart = () => {
  const shares = useAnswer(getJJLXZB);
  return shares ? (
    <ChartCard title="基金类型占比">
      <RingChart rows={rowsOf(shares)} width={WIDTH} />
    </ChartCard>
  ) : null;
};

type IssueProps = {type: 'SYLX' | 'WTQX'; subtitle: string; rowHeight: number};

/** How the issued bank products are spread: one page of the card that has two. */
export const IssueChart = ({type, subtitle, rowHeight}: IssueProps) => {
  const shares = useAnswer<Partial<Record<string, number>>>((callback) => getFXSCTJ(type, callback));
  return shares ? (
    <View style={styles.page}>
      <Text style={styles.title}>发行市场统计</Text>
      <Text style={[styles.subtitle, styles.under]}>{subtitle}</Text>
      <RingChart rows={rowsOf(shares)} width={WIDTH} rowHeight={rowHeight} />
    </View>
  ) : null;
};

type DayValue = {date: string; value: number};

export const FundScaleChart = () => {
  const sizes = useAnswer<DayValue[]>((callback) => getJJGM('ZCJZ', callback));
  return sizes ? (
    <ChartCard title="基金市场最新规模" unit="资产净值(万亿元)">
      <AxisChart
        type="bar"
        color={Colors.blue_0077FF}
        points={sizes.map(({date, value}) => ({date, value: (value / 10_000).toFixed(2)}))}
        height={210 * adjustScale}
        width={WIDTH}
      />
    </ChartCard>
  ) : null;
};

export const FundCountChart = () => {
  const counts = useAnswer<DayValue[]>((callback) => getJJGM('JJGS', callback));
  return counts ? (
    <ChartCard title="基金个数" style={styles.last}>
      <AxisChart type="line" color={BLUE} points={counts} interval={4} height={220 * adjustScale} width={WIDTH} />
    </ChartCard>
  ) : null;
};

const bankTypes = [
  {key: 'QSC', value: '全市场'},
  {key: 'CSH', value: '城商行'},
  {key: 'GYYH', value: '国有银行'},
  {key: 'GFZYH', value: '股份制银行'},
  {key: 'NSH', value: '农商行'},
  {key: 'WZYH', value: '外资银行'},
];

const BankYields = ({type}: {type: string}) => {
  const rates = useAnswer<{date: string; rate: string | number}[]>((callback) => getRate(type, callback));
  return rates ? (
    <AxisChart
      type="line"
      color={BLUE}
      points={rates.map(({date, rate}) => ({date, value: Number.parseFloat(String(rate)).toFixed(2)}))}
      interval={6}
      height={190 * adjustScale}
      width={WIDTH}
    />
  ) : null;
};

/** What bank products yield, by the kind of bank. Each kind loads when it is first looked at. */
export const BankYieldChart = () => {
  const [pager] = useState(() => createRef<ViewPager>());
  return (
    <ChartCard title="银行市场收益率" style={styles.first}>
      <TypeTabBar
        typeArray={bankTypes.map(({value}) => value)}
        itemWidth={92}
        itemHeight={44}
        topBgColor={Colors.white}
        onSelected={(index) => pager.current?.setPage(index, false)}
      />
      <View style={styles.yields}>
        <ViewPager ref={pager} width={WIDTH} scrollEnabled={false}>
          {bankTypes.map(({key}) => (
            <BankYields key={key} type={key} />
          ))}
        </ViewPager>
      </View>
    </ChartCard>
  );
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
  first: {marginTop: 0},
  last: {marginBottom: 24},
  head: {paddingTop: 20, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between'},
  title: {fontSize: 18, lineHeight: 25, fontWeight: 'bold', color: Colors.black_262626},
  subtitle: {fontSize: 14, lineHeight: 20, color: Colors.black_595959},
  under: {marginTop: 4},
  page: {paddingTop: 20},
  yields: {height: 190 * adjustScale},
});
