import {group} from 'd3-array';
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

/** The graph in a list of points, each with its label, its value and the name of its series. */
export const graphIn = ({show_type, config, data}: AnswerComponent) => {
  const {x, y} = recordOf(recordOf(config).axis);
  const {data_index: label, series_index: series} = recordOf(x);
  const titled = show_type === 'barline1' ? recordsOf(recordOf(y).style_config)[0] : recordOf(y);
  const title = wordsOf(titled?.axisText) ?? '';
  const points = recordsOf(data).map((point) => ({
    name: wordsOf(point[series || 'z']) ?? title,
    label: wordsOf(point[label || 'x']),
    value: figureOf(point[recordOf(y).data_index || 'y']),
    isLine: point.type === 'line',
  }));
  const all = group(points, ({name}) => name);
  // Points without a label stand side by side all the same.
  const columnOf = (point: (typeof points)[number]) => point.label ?? all.get(point.name)?.indexOf(point);
  const columns = [...new Set(points.map(columnOf))];
  return {
    title,
    labels: columns.map((column) => (typeof column === 'string' ? column : '')),
    series: [...all].map(([name, own], i): DrawnSeries => {
      const values = new Map(own.map((point) => [columnOf(point), point.value]));
      return {
        name,
        kind: own[0]?.isLine ? 'line' : 'bar',
        unit: '',
        colour: colourOf(i),
        // What a series lacks leaves its place empty.
        values: columns.map((column) => values.get(column)),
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
