/*
 * Draws the first of several series as an SVG chart under a title, a date and a legend.
 * `BarOrLineContainer` settles the width and hands the series with its type and unit to
 * `BarOrLine`. That turns each value into a number or undefined, derives the scale from the
 * numbers and works out all positions before it draws. If no value is a number, the chart is still
 * drawn and `NoFigures` is added to it.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {Line, Path, Rect} from 'react-native-svg';
import {Text} from '../../tessara/Text';
import {getTextWidth} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {ChartLines, ChartText, wrap} from './ChartText';
import {figureOf, levelTexts, placeOf, ticksOf, writerFor} from './figures';
import {linePath} from './linePath';
import {NoFigures} from './Plot';
import {GOOD, GRID} from './palette';

/**
 * `TOP` and `FOOT` stay free above and below the plot. At a height of 220, the plot is 220 - 10 -
 * 30 = 180 high.
 */
const [RIGHT, TOP, FOOT, SIZE] = [20, 10, 30, 11];

type ChartPoint = {x: string; y: unknown};
/**
 * Only the type `line` gives a line. With any other value, bars are drawn.
 */
type Props = {data: ChartPoint[]; width: number; height: number; type?: string; showUnit?: string};

/** One series as bars or as a line, with a scale of round values. */
export const BarOrLine = ({data, width, height, type = 'bar', showUnit = ''}: Props) => {
  const values = data.map(({y}) => figureOf(y));
  const levels = ticksOf(values);
  // This is also true for an empty series. The grid lines then get no texts, and `left` is 40.
  const isEmpty = values.every((value) => value === undefined);
  const texts = isEmpty ? [] : levelTexts(levels, writerFor(showUnit));
  // The texts of the scale start at x = 0, so the bars must begin to the right of the widest one.
  const left = Math.max(40, ...texts.map((text) => getTextWidth(text, SIZE) + 6));
  const range = {top: levels.at(-1) ?? 1, bottom: levels[0] ?? 0};
  const yOf = (value: number) => TOP + placeOf(value, range, height - TOP - FOOT);
  // A gap takes 0.65 of the way from one bar to the next.
  const step = (width - left - RIGHT) / Math.max(1, data.length - 0.65);
  // The last bar ends exactly `RIGHT` before the edge. For example, with 261 between the margins
  // and 5 points, `step` is 261 / 4.35 = 60 and `bar` is 21, and the fifth bar ends at 4 * 60 + 21
  // = 261.
  const bar = 0.35 * step;
  // With a single point, `step` is the whole room between the margins, so half of it puts the bar
  // in the middle.
  const first = left + (data.length === 1 ? step / 2 : bar / 2);
  const places = values.map((value, i) => ({value, centre: first + i * step}));
  // Bars start at the height of 0. A negative value lies below it, which is why the rectangles
  // take the smaller y and the absolute difference: their height must not be negative.
  const zero = yOf(0);
  // The last name must not reach beyond the drawing.
  const names = data.map(({x}) => wrap(x, SIZE, Math.min(step, bar + 2 * RIGHT) - 4, 4));
  // `FOOT` has room for names of two lines. Longer names make the drawing higher.
  const more = SIZE * Math.max(0, ...names.map((lines) => lines.length - 2));
  // The scale depends on `height` alone, so long names don't move the bars. Names of four lines
  // make only the drawing higher, by 2 * 11 = 22.
  return (
    <Svg width={width} height={height + more}>
      {levels.map((level) => (
        <Line
          key={level}
          x1={0}
          x2={width}
          y1={yOf(level)}
          y2={yOf(level)}
          stroke={level === 0 ? '#dddddd' : GRID}
          strokeWidth={pxToDim(1)}
          strokeDasharray={level === 0 ? undefined : [5, 2]}
        />
      ))}
      {levels.map((level, i) => (
        <ChartText key={level} x={0} top={yOf(level) + 2} size={SIZE}>
          {texts[i] ?? ''}
        </ChartText>
      ))}
      {names.map((lines, i) => (
        <ChartLines
          key={i}
          lines={lines}
          x={places[i]?.centre}
          top={height - FOOT + 8}
          size={SIZE}
          textAnchor="middle"
        />
      ))}
      {type === 'line' ? (
        <Path d={linePath(places, yOf)} fill="none" stroke={GOOD} strokeWidth={2} />
      ) : (
        places.map(({value, centre}, i) =>
          value === undefined ? null : (
            <Rect
              key={i}
              x={centre - bar / 2}
              y={Math.min(zero, yOf(value))}
              width={bar}
              height={Math.abs(zero - yOf(value))}
              fill={GOOD}
            />
          ),
        )
      )}
    </Svg>
  );
};

type ContainerProps = {
  titleText?: string;
  time?: string;
  items: string[];
  itemsColor?: string[];
  units?: string[];
  /**
   * Only the first series is drawn, with the first of `chartTypes` and of `units`.
   */
  barDatas: ChartPoint[][];
  chartTypes?: string[];
  width?: number;
  height?: number;
};

/** A chart of the first series. Above it stand the title, the date and the names of all series. */
export const BarOrLineContainer = ({
  titleText,
  time,
  items,
  itemsColor = [],
  units,
  barDatas,
  chartTypes,
  width,
  height = 220,
}: ContainerProps) => {
  // The window's width is used only if no `width` is given. 40 is taken off in both cases.
  const {width: windowWidth} = useWindowDimensions();
  return (
    <View>
      <View style={styles.head}>
        <Text style={styles.title}>{titleText}</Text>
        {time ? <Text style={styles.time}>{`(${time})`}</Text> : null}
      </View>
      <View style={styles.legend}>
        {items.map((item, i) => (
          <View key={i} style={styles.item}>
            <View style={[styles.dot, {backgroundColor: itemsColor[i] ?? GOOD}]} />
            <Text style={styles.name}>{item}</Text>
          </View>
        ))}
      </View>
      <View style={styles.chart}>
        <BarOrLine
          data={barDatas[0] ?? []}
          width={(width ?? windowWidth) - 40}
          height={height}
          type={chartTypes?.[0]}
          showUnit={units?.[0]}
        />
        {barDatas[0]?.some(({y}) => figureOf(y) !== undefined) ? null : <NoFigures height={height - FOOT} />}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: pxToDim(10),
    marginTop: pxToDim(64),
    marginHorizontal: pxToDim(40),
  },
  title: {fontSize: pxToDim(30), color: '#3a3a3a'},
  time: {fontSize: pxToDim(30), color: '#999999'},
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 12,
    marginTop: pxToDim(16),
    marginRight: 22,
  },
  item: {flexDirection: 'row', alignItems: 'center', gap: 5},
  dot: {width: 8, height: 8, borderRadius: 4},
  name: {fontSize: pxToDim(28), color: '#767676'},
  chart: {alignItems: 'center', marginTop: pxToDim(20), marginBottom: pxToDim(16)},
});
