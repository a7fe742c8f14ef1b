/*
 * Puts two charts of issued bank products into a pager, with dots below that show which page is in
 * view. The pager reports a page change, the state takes the index, and the dots follow. The
 * charts load their own data, so nothing is passed to them.
 */
import {useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {ViewPager} from '../../../tessara/ViewPager';
import {IssueTermChart, IssueYieldTypeChart} from './MarketCharts';

/** A card with two pages: the shares of the issued bank products by their type of yield, and by their term. */
export const IssuePager = () => {
  const [currentPage, setCurrentPage] = useState(0);
  // The 20 taken off below are the card's side margins of 10 each, so a page is as wide as the
  // card.
  const {width} = useWindowDimensions();
  return (
    <View style={styles.card}>
      <ViewPager width={width - 20} drawsAll onPageSelected={setCurrentPage}>
        {[
          <View key="SYLX" style={styles.page}>
            <IssueYieldTypeChart />
          </View>,
          <View key="WTQX" style={styles.page}>
            <IssueTermChart />
          </View>,
        ]}
      </ViewPager>
      <View style={styles.dots}>
        {[0, 1].map((page) => (
          <View key={page} style={[styles.dot, page === currentPage && styles.current]} />
        ))}
      </View>
    </View>
  );
};

/**
 * The height is fixed because a chart draws nothing until its data is there; the card would
 * otherwise change its size. The dots lie over the pager, and the current one is 18 wide in place
 * of 6.
 */
const styles = StyleSheet.create({
  card: {
    height: 246 * adjustScale + 38,
    marginTop: 10,
    marginHorizontal: 10,
    borderRadius: 8,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  page: {paddingHorizontal: 12},
  dots: {position: 'absolute', left: 0, right: 0, bottom: 20, flexDirection: 'row', justifyContent: 'center', gap: 6},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.gray_EBEBEB},
  current: {width: 18, backgroundColor: Colors.blue_3377FF},
});
