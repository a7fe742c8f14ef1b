/*
 * Puts tab bars and pagers together in two ways, inside an outer pair of tabs and pages. A pressed
 * tab calls `setPage` on the pager. The pager reports back while it moves, which shifts the line
 * under the tabs, and again when a page is selected, which marks its tab. In the first way the
 * pages scroll by themselves; in the second the whole page scrolls, and its lists don't.
 */
import {createRef, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {TypeTabBar} from '../../src/commonView/bars/TypeTabBar';
import {CommonListView} from '../../src/tessara/CommonListView';
import {PullScrollView} from '../../src/tessara/PullScrollView';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {Text} from '../../src/tessara/Text';
import {ViewPager} from '../../src/tessara/ViewPager';
import {Action} from './Action';
import {WideTable} from './SidewaysTableShown';

const kinds = ['全部', '货币型', '股票型', '指数型', '债券型', '混合型', '保本型', 'QDII型'];
/**
 * Used both for the style of a row and for the `rowHeight` given to the lists that don't scroll.
 * The two must agree, or the lists would reckon with a wrong height.
 */
const ROW_HEIGHT = 56;

/**
 * The kind is part of the text, so rows of different pages can be told apart.
 */
const rowsOf = (kind: string, count: number) => Array.from({length: count}, (_, i) => `${kind}基金 ${i + 1} 号`);

/**
 * The rate comes from the length of the text and the last digit of its number, which stands three
 * characters from the end. For "全部基金 1 号" that is (8 + 49) * 37 = 2109, the remainder by 900 is
 * 309, and the row shows +3.09%.
 */
const Row = ({item}: {item: string}) => (
  <View testID="row" style={styles.row}>
    <Text style={styles.name}>{item}</Text>
    <Text style={styles.rate}>+{(((item.length + item.charCodeAt(item.length - 3)) * 37) % 900) / 100}%</Text>
  </View>
);

/** Tabs above pages that fill the rest of the screen. Each page scrolls on its own, and one is a wide table. */
const Filling = () => {
  // Made in state initializers, so that each mounted copy keeps its own pair of refs through
  // renders. The button at the bottom presses the tab with index 5, which is 混合型.
  const [tabs] = useState(() => createRef<TypeTabBar>());
  const [pager] = useState(() => createRef<ViewPager>());
  return (
    <View style={styles.page}>
      <TypeTabBar
        ref={tabs}
        typeArray={kinds}
        itemWidth={70}
        itemHeight={48}
        selLineWidth={32}
        onSelected={(index) => pager.current?.setPage(index, false)}
      />
      <ViewPager
        ref={pager}
        onPageScroll={(position, offset) => tabs.current?.scrollSelLine(position, offset)}
        onPageSelected={(index) => tabs.current?.setSelectedIndex(index)}
      >
        {kinds.map((kind, index) =>
          index === 1 ? (
            <WideTable key={kind} />
          ) : (
            <CommonListView key={kind} data={rowsOf(kind, 1000)} renderItem={Row} />
          ),
        )}
      </ViewPager>
      <Action label="  去看混合型" run={() => tabs.current?.pressItem(5)} />
    </View>
  );
};

/** A page that scrolls as a whole. The tabs stay at its top, and the pager is as high as the list that it shows. */
const Scrolling = () => {
  // The lists have 1000, 3 and 40 rows in turn, so they are 56000, 168 and 2240 high. The minimum
  // height given to the pager matters for the short ones: in a window 844 high it is 644, far more
  // than three rows need.
  const {height} = useWindowDimensions();
  // The tab bar must remain the second child of the scroll view, because `stickyHeaderIndices`
  // picks it by its position, 1.
  const [tabs] = useState(() => createRef<TypeTabBar>());
  const [pager] = useState(() => createRef<ViewPager>());
  return (
    <PullScrollView refreshing={false} onRefresh={() => {}} stickyHeaderIndices={[1]} style={styles.page}>
      <Text style={styles.head}>基金</Text>
      <TypeTabBar
        ref={tabs}
        typeArray={kinds}
        itemWidth={100}
        itemHeight={48}
        onSelected={(index) => pager.current?.setPage(index, false)}
      />
      <ViewPager
        ref={pager}
        minHeight={height - 200}
        onPageScroll={(position, offset) => tabs.current?.scrollSelLine(position, offset)}
        onPageSelected={(index) => tabs.current?.setSelectedIndex(index)}
      >
        {kinds.map((kind, index) => (
          <CommonListView
            key={kind}
            data={rowsOf(kind, [1000, 3, 40][index % 3] ?? 0)}
            renderItem={Row}
            scrollEnabled={false}
            separatorHeight={0}
            rowHeight={ROW_HEIGHT}
          />
        ))}
      </ViewPager>
    </PullScrollView>
  );
};

/** Two pages, each with tabs of its own. Only the tabs at the top change between them, not a swipe. */
export const Shown = () => {
  // The pager needs no callbacks here: it moves only when a tab asks for it, so the tabs already
  // know the page. Sideways swipes are left to the pagers inside.
  const [pager] = useState(() => createRef<ViewPager>());
  return (
    <View style={[styles.page, {paddingTop: statusBarHeight()}]}>
      <TypeTabBar
        typeArray={['自选', '市场']}
        itemHeight={44}
        onSelected={(index) => pager.current?.setPage(index, false)}
      />
      <ViewPager ref={pager} scrollEnabled={false}>
        {[<Filling key="filling" />, <Scrolling key="scrolling" />]}
      </ViewPager>
    </View>
  );
};

const styles = StyleSheet.create({
  page: {flex: 1},
  head: {padding: 40, fontSize: 24, textAlign: 'center', backgroundColor: '#EBF1FF'},
  row: {
    height: ROW_HEIGHT,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#fff',
  },
  name: {fontSize: 16, color: '#262626'},
  rate: {fontSize: 16, color: '#E93030'},
});
