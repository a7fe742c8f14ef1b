/*
 * Shows a line chart of yields for one kind of bank at a time, chosen by tabs. The selected index
 * is kept in the card and does two things: it moves the pager, and it tells one page that it is in
 * sight, which lets that page ask for its rates. Swiping is off, so the tabs alone change the
 * page.
 */
import {createRef, useMemo, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {getRate} from '../../../core/api/products';
import {useNeed} from '../../../core/asking/useNeed';
import {Colors} from '../../../core/Colors';
import {numberOf} from '../../../core/texts/money';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {ViewPager} from '../../../tessara/ViewPager';
import {AxisChart} from './AxisChart';
import {BLUE, ChartCard} from './MarketCharts';

/**
 * `key` goes to the server and `value` is the label of the tab. Tabs and pages are both made from
 * this list, so an index means the same bank in each.
 */
const BankTypes = [
  {key: 'QSC', value: '全市场'},
  {key: 'CSH', value: '城商行'},
  {key: 'GYYH', value: '国有银行'},
  {key: 'GFZYH', value: '股份制银行'},
  {key: 'NSH', value: '农商行'},
  {key: 'WZYH', value: '外资银行'},
];

/** What the products of one kind of bank yield. */
const Item = ({type, isInSight}: {type: string; isInSight: boolean}) => {
  const rates = useNeed(() => getRate(type), isInSight);
  // The chart gets text with two decimals, so 3.5 is shown as 3.50. Keeping the array between
  // renders also spares `AxisChart` from building its options anew when only the selection
  // changes.
  const points = useMemo(() => rates?.map(({date, rate}) => ({date, value: numberOf(rate).toFixed(2)})), [rates]);
  return points ? <AxisChart type="line" color={BLUE} points={points} interval={6} height={190 * adjustScale} /> : null;
};

/** What bank products yield, by the kind of bank. Each kind loads when it is first looked at. */
export const BankYieldChart = () => {
  const [pager] = useState(() => createRef<ViewPager>());
  // The pager needs its width in numbers: the 44 taken off below are the card's margin of 10 and
  // padding of 12, on both sides.
  const {width} = useWindowDimensions();
  const [selIndex, setSelIndex] = useState(0);
  const select = (index: number) => {
    // Both steps are needed. Without the state the new page would never load, and without the call
    // the old one would stay in view.
    setSelIndex(index);
    pager.current?.setPage(index, false);
  };
  return (
    <ChartCard title="银行市场收益率" style={styles.card}>
      <View style={styles.tabs}>
        <TypeTabBar
          typeArray={BankTypes.map(({value}) => value)}
          itemWidth={92}
          itemHeight={44}
          topBgColor={Colors.white}
          onSelected={select}
        />
      </View>
      <View style={styles.yields}>
        <ViewPager ref={pager} width={width - 44} scrollEnabled={false}>
          {BankTypes.map(({key}, index) => (
            <Item key={key} type={key} isInSight={index === selIndex} />
          ))}
        </ViewPager>
      </View>
    </ChartCard>
  );
};

const styles = StyleSheet.create({
  card: {marginTop: 0},
  // The tabs scroll up to the edge of the card, across its padding.
  tabs: {marginHorizontal: -12},
  yields: {height: 190 * adjustScale},
});
