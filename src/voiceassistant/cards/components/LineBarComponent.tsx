import {StyleSheet, View} from 'react-native';
import type {DrawnSeries} from '../../charts/axes';
import {BarLineGraphView} from '../../charts/BarLineGraphView';
import {figureOf} from '../../charts/figures';
import {wordsOf} from '../../charts/MainIndexRow';
import {colourOf} from '../../charts/palette';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {ZHENGU} from '../../language/VASources';
import {useAnswer} from '../answerContext';
import {recordOf, recordsOf} from '../partRecord';
import type {AnswerComponent, ComponentProps} from './ComponentAnswer';

type Point = Record<string, unknown>;

/** The graph in a list of points, each with its label, its value and the name of its series. */
export const graphIn = ({show_type, config, data}: AnswerComponent) => {
  const {x, y} = recordOf(recordOf(config).axis);
  const [label, name, value] = [
    wordsOf(recordOf(x).data_index) ?? 'x',
    wordsOf(recordOf(x).series_index) ?? 'z',
    wordsOf(recordOf(y).data_index) ?? 'y',
  ];
  const points = recordsOf(data);
  const titleOf = (point: Point) => wordsOf(point[name]) ?? '';
  const seriesOf = (title: string) => points.filter((point) => titleOf(point) === title);
  // Points without a label stand side by side all the same.
  const columnOf = (point: Point) => wordsOf(point[label]) ?? seriesOf(titleOf(point)).indexOf(point);
  const columns = [...new Set(points.map(columnOf))];
  const series = [...new Set(points.map(titleOf))].map((title, i): DrawnSeries => {
    const own = seriesOf(title);
    const values = new Map(own.map((point) => [columnOf(point), figureOf(point[value])]));
    return {
      name: title,
      kind: own[0]?.type === 'line' ? 'line' : 'bar',
      unit: '',
      colour: colourOf(i),
      // What a series lacks leaves its place empty.
      values: columns.map((column) => values.get(column)),
    };
  });
  const titled = show_type === 'barline1' ? recordsOf(recordOf(y).style_config)[0] : recordOf(y);
  return {
    title: wordsOf(titled?.axisText) ?? '',
    labels: columns.map((column) => (typeof column === 'string' ? column : '')),
    series,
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
