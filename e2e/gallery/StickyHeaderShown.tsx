/*
 * Shows a wide table in a horizontal scroll view, with a first column that stays in place. The
 * scroll view writes its offset into `scrollX`. `ScrolledAlong` uses that value to move the
 * titles, which lie outside the scroll view, and `StickyHeader` uses it to hold the name cell of
 * each row. The list inside scrolls up and down on its own, so the titles stay above it.
 */
import {useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {CommonListView} from '../../src/tessara/CommonListView';
import {ScrolledAlong, StickyHeader} from '../../src/tessara/StickyHeader';
import {Text} from '../../src/tessara/Text';

const columns = ['单位净值', '近一周', '近一月', '近三月', '近一年', '成立以来', '规模(亿元)'];
const names = ['启衡蓝筹精选混合', '越衡中证白酒指数', '青梧成长精选混合', '瀚宁医药健康混合C', '明溪匠心混合'];
/**
 * Ids are the row numbers from 0 to 199. Names repeat after five rows.
 */
const funds = Array.from({length: 200}, (_, id) => ({id, name: names[id % 5] ?? ''}));

/**
 * Runs from -18.00 to 33.99 and is the same on every run. For id 10 and column 2: 13 * 9 * 7919 =
 * 926523, the remainder by 5200 is 923, and 9.23 - 18 = -8.77.
 */
const figure = (id: number, column: number) => (((id + 3) * (column + 7) * 7919) % 5200) / 100 - 18;

export const Shown = () => {
  // Made once and kept through renders. The scroll event drives it with the native driver, so
  // other animations of this value must use the native driver too.
  const [scrollX] = useState(() => new Animated.Value(0));
  return (
    <View style={styles.whole}>
      <ScrolledAlong scrollX={scrollX}>
        <View style={styles.titles}>
          {columns.map((column) => (
            <Text key={column} style={styles.title}>
              {column}
            </Text>
          ))}
        </View>
      </ScrolledAlong>
      <Text style={styles.firstTitle}>名称</Text>
      <Animated.ScrollView
        horizontal
        bounces={false}
        scrollEventThrottle={1}
        onScroll={Animated.event([{nativeEvent: {contentOffset: {x: scrollX}}}], {useNativeDriver: true})}
      >
        <View style={styles.table}>
          <CommonListView
            data={funds}
            renderItem={({item: {id, name}}) => (
              <View style={styles.row}>
                <StickyHeader stickyScrollX={scrollX}>
                  <View style={styles.first}>
                    <Text style={styles.name} numberOfLines={1}>
                      {name}
                    </Text>
                    <Text style={styles.code}>{980011 + id * 3}</Text>
                  </View>
                </StickyHeader>
                {columns.map((column, i) => {
                  // The index must be that of the title in `columns`, since titles and cells are
                  // matched by position alone.
                  const value = figure(id, i);
                  return (
                    <Text key={column} style={[styles.cell, {color: value < 0 ? '#2DAD3A' : '#E93030'}]}>
                      {value.toFixed(2)}%
                    </Text>
                  );
                })}
              </View>
            )}
          />
        </View>
      </Animated.ScrollView>
    </View>
  );
};

/**
 * The widths here depend on each other. Titles start after a padding of 150 and are 100 wide, just
 * as the cells follow a first cell of 150, so the title with index 3 begins at 450, right above
 * its figures. The whole is 150 + 7 * 100 = 850 wide. The white backgrounds hide the titles and
 * figures that pass beneath the first column.
 */
const styles = StyleSheet.create({
  whole: {flex: 1, overflow: 'hidden'},
  titles: {width: 150 + 100 * columns.length, paddingLeft: 150, flexDirection: 'row', backgroundColor: '#fff'},
  firstTitle: {
    position: 'absolute',
    width: 150,
    paddingLeft: 16,
    paddingVertical: 10,
    fontSize: 12,
    color: '#9FA9BA',
    backgroundColor: '#fff',
  },
  title: {width: 100, paddingVertical: 10, paddingRight: 16, textAlign: 'right', fontSize: 12, color: '#9FA9BA'},
  table: {width: 150 + 100 * columns.length},
  row: {flexDirection: 'row', alignItems: 'center', backgroundColor: '#fff'},
  first: {width: 150, paddingLeft: 16, paddingVertical: 10, backgroundColor: '#fff'},
  name: {fontSize: 14, color: '#262626'},
  code: {marginTop: 2, fontSize: 12, color: '#9FA9BA'},
  cell: {width: 100, paddingRight: 16, textAlign: 'right', fontSize: 15, fontVariant: ['tabular-nums']},
});
