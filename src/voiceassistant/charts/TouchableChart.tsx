import {useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {getHitSlopWithSize, pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {type DrawnSeries, hasValues} from './axes';
import {extentOf, figureOf, type Range} from './figures';
import type {FundamentalChart, TimedSeries} from './fundamentals';
import {roomFor} from './labels';
import {PLOT} from './Plot';
import {colourOf} from './palette';
import {tipsData} from './RadarMetricTables';
import {ScaledPlot} from './ScaledPlot';
import {TipsView} from './TipsView';
import {computeDateFormat, formatDate, formatNum, getFormatNum, getUnitString} from './VAChartAxisUtils';

const HEIGHT = 220;

/**
 * Prepares series for a chart. Empty ones are left out. The others get a value or a gap for each time, and large amounts of money
 * are divided, so that their texts stay short.
 */
export const drawnSeriesOf = (given: TimedSeries[], needPercent?: boolean) => {
  const present = given.map((series, place) => ({series, place})).filter(({series}) => series.data.length > 0);
  const times = [...new Set(present.flatMap(({series}) => series.data.map(({time}) => String(time))))].sort();
  const factorOf = (type: TimedSeries['type']) => {
    const kind = present.filter(({series}) => series.type === type);
    const {top, bottom} = extentOf(kind.flatMap(({series}) => series.data.map(({value}) => figureOf(value))));
    // Only money can be divided: its unit, such as 万元, then tells by how much.
    if (kind.some(({series}) => series.unit !== 'money')) {
      return 1;
    }
    // The text of a loss is as long as that of a profit of the same size.
    const [one, other] = [Math.abs(top), Math.abs(bottom)];
    return getFormatNum([Math.max(one, other), Math.min(one, other)]);
  };
  const factors = {bar: factorOf('bar'), line: factorOf('line')};
  const series = present.map(({series: {type, label, unit, data}, place}): DrawnSeries => {
    const scale = (needPercent && unit === 'percent' ? 100 : 1) / factors[type];
    const values = times.map((time) => {
      const value = figureOf(data.find((point) => String(point.time) === time)?.value);
      return value === undefined ? value : value * scale;
    });
    return {name: label, kind: type, unit: getUnitString(factors[type], unit), colour: colourOf(place), values};
  });
  return {times, series};
};

const rangeOf = (series: DrawnSeries[], kind: DrawnSeries['kind']): Range => {
  const {top, bottom} = extentOf(series.flatMap((one) => (one.kind === kind ? one.values : [])));
  return kind === 'bar' ? {top: Math.max(0, top), bottom: Math.min(0, bottom)} : {top, bottom};
};

/**
 * One figure of a company over time, mostly beside the average of its industry. A tap on a time shows its figures, and a tap on
 * the question mark explains them.
 */
export const TouchableChart = ({label, data, needPercent, index}: FundamentalChart) => {
  const width = useCardWidth();
  const [tip, setTip] = useState<{index: number; x: number}>();
  const [isExplained, setIsExplained] = useState(false);
  const {times, series} = drawnSeriesOf(data, needPercent);
  const axes = {bar: rangeOf(series, 'bar'), line: rangeOf(series, 'line')};
  const format = times.length > 1 ? computeDateFormat(times) : undefined;
  const labels = times.map((time) => (format ? formatDate(time, format) : time));
  const figures = series.flatMap(({kind, values}) =>
    kind === 'bar' ? values.flatMap((value) => (value === undefined ? [] : formatNum(value))) : [],
  );
  return (
    <View style={styles.chart}>
      <View style={styles.head}>
        <Text style={styles.title}>{label}</Text>
        <Pressable
          hitSlop={getHitSlopWithSize(30)}
          accessibilityRole="button"
          accessibilityLabel={`${label}说明`}
          onPress={() => setIsExplained(true)}
        >
          <Image source={Images.icon_ques_grey} style={styles.mark} />
        </Pressable>
      </View>
      <View style={styles.legend}>
        {series.map(({name, unit, colour}, i) => (
          <View key={i} style={styles.entry}>
            <View style={[styles.dot, {backgroundColor: colour}]} />
            <Text style={styles.name}>{unit ? `${name}(${unit})` : name}</Text>
          </View>
        ))}
      </View>
      {hasValues(series) ? (
        <View>
          <ScaledPlot
            {...{width, series, axes}}
            height={HEIGHT}
            count={times.length}
            // Each bar needs room for its figure. If the scale is that of the lines, only this figure tells the value of the bar.
            textRoom={roomFor([...labels, ...figures])}
            left={{range: hasValues(series, 'line') ? axes.line : axes.bar}}
            labelsUnder={({centres}) => centres.map((x, i) => ({lines: [labels[i] ?? ''], x, textAnchor: 'middle'}))}
            hasFigures
            onTap={(index, x) => setTip({index, x})}
          />
          {tip ? (
            <TipsView
              x={tip.x}
              width={width}
              height={PLOT * HEIGHT}
              tip={{
                title: times[tip.index] ?? '',
                lines: series.map(({name, unit, colour, values}) => {
                  const value = values[tip.index];
                  return {text: `${name}：${value === undefined ? '无' : `${formatNum(value)}${unit}`}`, colour};
                }),
              }}
            />
          ) : null}
        </View>
      ) : (
        <Text style={styles.empty}>暂无数据</Text>
      )}
      {isExplained ? (
        <View style={styles.explanation}>
          <Text style={styles.text}>{tipsData[index]?.text}</Text>
        </View>
      ) : null}
      {/* While figures or the explanation are shown, a tap anywhere on the chart only hides them. */}
      {tip || isExplained ? (
        <Pressable
          style={StyleSheet.absoluteFill}
          accessibilityLabel="关闭"
          onPress={() => {
            setTip(undefined);
            setIsExplained(false);
          }}
        />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  chart: {paddingTop: 16, paddingBottom: 8},
  head: {flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {fontSize: pxToDim(28), color: '#323232'},
  mark: {width: 14, height: 14},
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: 10,
    rowGap: 4,
    marginTop: 8,
    marginBottom: 20,
  },
  entry: {flexDirection: 'row', alignItems: 'center', gap: 4},
  dot: {width: 6, height: 6, borderRadius: 3},
  name: {fontSize: pxToDim(22), color: '#323232'},
  empty: {paddingVertical: 60, textAlign: 'center', fontSize: 14, color: '#999999'},
  explanation: {
    position: 'absolute',
    top: 42,
    left: 0,
    right: 0,
    padding: 12,
    borderRadius: 4,
    backgroundColor: '#323232',
  },
  text: {fontSize: 12, lineHeight: 18, color: '#ffffff'},
});
