import {ascending, group} from 'd3-array';
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import type {DrawnSeries} from '../../charts/axes';
import {BarLineGraphView} from '../../charts/BarLineGraphView';
import {figureOf} from '../../charts/figures';
import {colourOf} from '../../charts/palette';
import {wordsOf} from '../../language/texts';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {ZHENGU} from '../../language/VASources';
import {useAnswer} from '../answerContext';
import type {AnswerComponent, ComponentProps} from './ComponentAnswer';

/** Years, quarters and days, each later than the one before. */
const areTimes = (labels: string[]) => labels.every((label, i) => /^\d/.test(label) && label >= (labels[i - 1] ?? ''));

/** Reads a graph from a list of points. Each point has a label, a value and the name of its series. */
export const graphIn = ({show_type, config, data}: AnswerComponent) => {
  const {x, y} = recordOf(recordOf(config).axis);
  const {data_index: label, series_index: series} = recordOf(x);
  const titled = show_type === 'barline1' ? recordsOf(recordOf(y).style_config)[0] : recordOf(y);
  const title = wordsOf(titled?.axisText) ?? '';
  const points = recordsOf(data).map((point) => ({
    name: wordsOf(point[series || 'z']) ?? title,
    label: wordsOf(point[label || 'x']) ?? '',
    value: figureOf(point[recordOf(y).data_index || 'y']),
    isLine: point.type === 'line',
  }));
  const all = [...group(points, ({name}) => name)];
  const alike = group(
    points,
    ({name}) => name,
    (point) => point.label,
  );
  // If a series has the same label twice, each of them gets a column of its own. The same goes for points without a label.
  const columnOf = (point: (typeof points)[number]) =>
    `${alike.get(point.name)?.get(point.label)?.indexOf(point)} ${point.label}`;
  const columns = [...new Map(points.map((point) => [columnOf(point), point.label]))];
  // Columns stand in the order in which they first appear. Times are sorted, as the first series may lack the first years.
  if (all.every(([, own]) => areTimes(own.map((point) => point.label)))) {
    columns.sort(([, a], [, b]) => ascending(a, b));
  }
  return {
    title,
    labels: columns.map(([, text]) => text),
    series: all.map(([name, own], i): DrawnSeries => {
      const values = new Map(own.map((point) => [columnOf(point), point.value]));
      return {
        name,
        kind: own[0]?.isLine ? 'line' : 'bar',
        unit: '',
        colour: colourOf(i),
        // Undefined if the series has no point in a column.
        values: columns.map(([column]) => values.get(column)),
      };
    }),
  };
};

/** Figures over time: bars, lines, or both. */
export const LineBarComponent = ({component}: ComponentProps) => {
  const {source} = useAnswer().bubble;
  const isLine = component.show_type === 'line1' && source === ZHENGU;
  return (
    <View style={styles.block}>
      <BarLineGraphView {...graphIn(component)} defaultSelectedType={isLine ? 'line' : 'bar'} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: {paddingTop: UNIFORM_PADDING, paddingBottom: pxToDim(8)},
});
