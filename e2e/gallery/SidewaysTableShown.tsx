/*
 * Shows two tables whose figures move sideways: a small framed one, and one as wide as the window
 * with a long list for its rows. In both, a single animated value is handed to the table and to
 * every group of moving columns, which keeps titles and rows in step. The fund names of the wide
 * table stand in fixed columns instead. Figures are computed from the row and column numbers, so
 * they are the same on every run.
 */
import {useState} from 'react';
import {Animated, StyleSheet, useWindowDimensions, View} from 'react-native';
import {CommonListView} from '../../src/tessara/CommonListView';
import {MovingColumns} from '../../src/tessara/MovingColumns';
import {onePx} from '../../src/tessara/ScreenMetrics';
import {FixedColumns, SidewaysTable} from '../../src/tessara/SidewaysTable';
import {Text} from '../../src/tessara/Text';

const columns = ['今年以来', '近一周', '近一月', '近三月', '近半年', '近一年', '成立以来'];
const names = ['启衡蓝筹精选混合', '越衡中证白酒指数', '青梧成长精选混合', '瀚宁医药健康混合C', '明溪匠心混合'];
/**
 * The names repeat after five rows, so only the id tells two rows apart.
 */
const fundsOf = (count: number) => Array.from({length: count}, (_, id) => ({id, name: names[id % 5] ?? ''}));
const [few, many] = [fundsOf(4), fundsOf(200)];

/**
 * Gives a value from -18.00 to 33.99 that depends on nothing but its arguments. For id 0 and
 * column 0: 3 * 7 * 7919 = 166299, the remainder by 5200 is 5099, and 50.99 - 18 = 32.99. For id 0
 * and column 2 the remainder is 613, which gives -11.87.
 */
const figure = (id: number, column: number) => (((id + 3) * (column + 7) * 7919) % 5200) / 100 - 18;

const Figures = ({id}: {id: number}) =>
  columns.map((column, i) => {
    // Losses are green and gains red, as is usual in China. Zero counts as a gain.
    const value = figure(id, i);
    return (
      <Text key={column} style={[styles.cell, {color: value < 0 ? '#2DAD3A' : '#E93030'}]}>
        {value.toFixed(2)}%
      </Text>
    );
  });

/**
 * The initializer runs once, so the value survives renders. The setter is dropped because an
 * `Animated.Value` changes in place.
 */
const useScrollX = () => useState(() => new Animated.Value(0))[0];

/** A table that is narrower than the window. All of its columns move sideways, and some share a heading. */
const Small = () => {
  // Not shared with the other table, so moving one leaves the other where it is.
  const scrollX = useScrollX();
  // The frame has a margin of 16 on both sides, hence the 32 taken off below. In a window 390 wide
  // the table gets 358 for 700 of columns, so about 342 are left to scroll.
  const {width} = useWindowDimensions();
  return (
    <View style={styles.small}>
      <SidewaysTable scrollX={scrollX} width={width - 32} columnsWidth={CELL * columns.length}>
        <View style={[styles.row, styles.line]}>
          <MovingColumns scrollX={scrollX}>
            <Text style={[styles.title, styles.low]}>{columns[0]}</Text>
            <View>
              <Text style={[styles.title, styles.shared]}>阶段涨跌幅</Text>
              <View style={styles.row}>
                {columns.slice(1).map((column) => (
                  <Text key={column} style={styles.title}>
                    {column}
                  </Text>
                ))}
              </View>
            </View>
          </MovingColumns>
        </View>
        {few.map(({id}) => (
          <View key={id} style={[styles.row, styles.line]}>
            <MovingColumns scrollX={scrollX}>
              <Figures id={id} />
            </MovingColumns>
          </View>
        ))}
      </SidewaysTable>
    </View>
  );
};

/** A table whose rows are a list, with the column titles above it. */
export const WideTable = () => {
  // The titles stand outside the `SidewaysTable`, above the list, so this shared value is what
  // ties them to the rows.
  const scrollX = useScrollX();
  return (
    <>
      <View style={[styles.row, styles.line]}>
        <FixedColumns style={styles.fund}>
          <Text style={styles.code}>名称</Text>
        </FixedColumns>
        <MovingColumns scrollX={scrollX}>
          {columns.map((column) => (
            <Text key={column} style={styles.title}>
              {column}
            </Text>
          ))}
        </MovingColumns>
      </View>
      <SidewaysTable scrollX={scrollX} columnsWidth={FUND + CELL * columns.length}>
        <CommonListView
          data={many}
          request={(_page, _size, done) => setTimeout(() => done(true, many), 2000)}
          renderItem={({item: {id, name}}) => (
            <View style={styles.row}>
              <FixedColumns style={styles.fund}>
                <Text style={styles.name} numberOfLines={1}>
                  {name}
                </Text>
                <Text style={styles.code}>{980011 + id * 3}</Text>
              </FixedColumns>
              <MovingColumns scrollX={scrollX}>
                <Figures id={id} />
              </MovingColumns>
            </View>
          )}
        />
      </SidewaysTable>
    </>
  );
};

export const Shown = () => (
  <View style={styles.whole}>
    <Small />
    <WideTable />
  </View>
);

/**
 * The components above read these widths only when they render, but `styles` reads them at once,
 * so they must be set before it. The wide table is 150 + 7 * 100 = 850 across.
 */
const [FUND, CELL] = [150, 100];

const styles = StyleSheet.create({
  whole: {flex: 1, overflow: 'hidden'},
  small: {margin: 16, borderWidth: onePx, borderColor: '#EEEEEE'},
  row: {flexDirection: 'row'},
  line: {borderBottomWidth: onePx, borderColor: '#EEEEEE'},
  title: {width: CELL, paddingVertical: 10, paddingRight: 16, textAlign: 'right', fontSize: 12, color: '#9FA9BA'},
  low: {alignSelf: 'flex-end'},
  shared: {width: '100%', paddingRight: 0, textAlign: 'center'},
  fund: {width: FUND, paddingLeft: 16, justifyContent: 'center', backgroundColor: '#fff'},
  name: {fontSize: 14, color: '#262626'},
  code: {marginTop: 2, fontSize: 12, color: '#9FA9BA'},
  cell: {
    width: CELL,
    paddingVertical: 14,
    paddingRight: 16,
    textAlign: 'right',
    fontSize: 15,
    fontVariant: ['tabular-nums'],
  },
});
