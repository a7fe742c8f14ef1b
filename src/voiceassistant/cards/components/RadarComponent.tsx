/*
 * Draws a radar of one series, with the size of the industry above it and, if the configuration
 * wants one, a legend that can be tapped. `RadarComponent` reads the piece and hands its points to
 * `RadarLegendChart`, which holds the only state: whether the area is filled. The legend and the
 * radar both follow that state, so the swatch turns grey when the area is emptied.
 */
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {Radar, webOf} from '../../charts/Radar';
import {IndustrySize} from '../../charts/RadarContainer';
import {wordsOf} from '../../language/texts';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import type {ComponentProps} from './ComponentAnswer';
import {legendOf} from './legendOf';

const SIZE = 300;
/**
 * The least number of axes. A single point still gets a web of five, four of them without a name,
 * while seven points get seven.
 */
const DIMENSIONS = 5;

type ChartProps = {radarData: Record<string, any>[]; max?: number} & ReturnType<typeof legendOf>;

/** A radar of one series, with values between 0 and `max`. A tap on the name of the series empties the area or fills it again. */
export const RadarLegendChart = ({radarData: points, max = 1, isLegendShow, legend}: ChartProps) => {
  // Kept only while the chart is mounted and not under the `place` of the piece, so a new chart
  // begins filled.
  const [isFilled, setIsFilled] = useState(true);
  // All points belong to one series, so the first one's name speaks for all.
  const name = wordsOf(points[0]?.z);
  return (
    <View style={styles.chart}>
      {isLegendShow && points.length > 0 ? (
        <View style={[styles.legend, {justifyContent: legend.position}]}>
          <TouchableOpacity
            style={styles.entry}
            activeOpacity={0.5}
            accessibilityRole="checkbox"
            aria-checked={isFilled}
            onPress={() => setIsFilled(!isFilled)}
          >
            <View style={[styles.swatch, {backgroundColor: isFilled ? '#fe646a' : '#999'}]} />
            <Text style={[styles.name, {fontSize: legend.fontSize}]}>{name}</Text>
          </TouchableOpacity>
        </View>
      ) : null}
      <Radar
        isWeb
        isFilled={isFilled}
        {...webOf(SIZE)}
        axes={Array.from({length: Math.max(DIMENSIONS, points.length)}, (_, i) => ({text: wordsOf(points[i]?.x), max}))}
        series={[{value: points.map(({y}) => y)}]}
      />
    </View>
  );
};

/** How a company does within its industry. */
export const RadarComponent = ({component: {config, data}}: ComponentProps) => {
  // The keys are the server's own field names and must stay as they are. If either is missing,
  // `IndustrySize` still gets drawn, without that part.
  const {所属行业: industry, 行业家数: count} = config?.title_data ?? {};
  // No `max` is passed on, so the values of a piece are measured against 1: a y of 0.5 lies
  // halfway out.
  return (
    <View style={styles.card}>
      <IndustrySize industry={wordsOf(industry)} count={wordsOf(count)} style={styles.industry} />
      <RadarLegendChart radarData={recordsOf(data)} {...legendOf(config, false)} />
    </View>
  );
};

/**
 * In the legend both `entry` and `name` may shrink, so a long name gives way instead of running
 * out of the row.
 */
const styles = StyleSheet.create({
  card: {paddingTop: UNIFORM_PADDING},
  industry: {marginHorizontal: pxToDim(32), marginBottom: pxToDim(32), fontSize: pxToDim(30), color: '#000000'},
  chart: {alignItems: 'center'},
  legend: {flexDirection: 'row', alignSelf: 'stretch', paddingHorizontal: pxToDim(32)},
  entry: {flexDirection: 'row', flexShrink: 1, alignItems: 'center', paddingLeft: pxToDim(16)},
  name: {flexShrink: 1, color: '#000000'},
  swatch: {width: pxToDim(32), height: pxToDim(20), marginRight: pxToDim(10), borderRadius: pxToDim(6)},
});
