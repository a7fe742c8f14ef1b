/*
 * Tests graphs of bars and lines in two ways. Some tests draw an answer, tap or scroll it and read
 * the tip from the props of `TipsView`. Others call `graphIn` alone and compare title, labels and
 * values, with no drawing at all. Positions in the first group are pixels that hold only for the
 * window set below.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Dimensions, ScrollView} from 'react-native';
import {pieces} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {ChartTouchView} from '../../charts/ChartTouchView';
import {TipsView} from '../../charts/TipsView';
import {graphIn} from './LineBarComponent';

// Set before anything is drawn, as the positions that are tapped and expected below depend on this
// width.
Dimensions.set({window: {width: 375, height: 812, scale: 2, fontScale: 1}});

/**
 * Sends both halves of a touch to the view that listens for its end. `x` counts from the left of
 * the graph itself, not of the window, which matters once it is scrolled.
 */
const tap = (x: number) => {
  const chart = screen.UNSAFE_getByType(ChartTouchView).find(({props}) => props.onResponderRelease);
  const nativeEvent = {pageX: x, pageY: 300, locationX: x, locationY: 50};
  fireEvent(chart, 'responderGrant', {nativeEvent});
  fireEvent(chart, 'responderRelease', {nativeEvent});
};
const scrollTo = (x: number) =>
  fireEvent.scroll(screen.UNSAFE_getAllByType(ScrollView)[0] as never, {nativeEvent: {contentOffset: {x}}});
/** Where the tip stands, its heading and its lines. */
const tip = () => {
  // Undefined if there is no tip, so tests can ask for that too instead of failing in the search.
  const [view] = screen.UNSAFE_queryAllByType(TipsView);
  return view && [view.props.x, view.props.tip.title, ...view.props.tip.lines.map(({text}: {text: string}) => text)];
};

/**
 * 利润 has no point for 2018, so its line in the tip there is --. Numbers come both as texts and as
 * numbers.
 */
const results = {
  show_type: 'barline1',
  data: [
    {x: '2018', y: 10, z: '营收'},
    {x: '2019', y: '12', z: '营收'},
    {x: '2019', y: 1.8, z: '利润', type: 'line'},
  ],
};
const many = {show_type: 'bar1', data: Array.from({length: 20}, (_, i) => ({x: `第${i}`, y: 12_345, z: '营收'}))};

test('a tap shows the figures of one column, and the next tap only hides them', () => {
  drawAnswer(pieces(results));
  tap(20);
  expect(tip()).toEqual([9, '2018', '营收：10', '利润：--']);
  // This lands on the other column, yet only closes the tip. It takes another tap to open one
  // there.
  tap(330);
  expect(tip()).toBeUndefined();
  tap(330);
  expect(tip()).toEqual([334, '2019', '营收：12', '利润：1.80']);
  fireEvent.press(screen.getByRole('checkbox', {name: '营收'}));
  expect(tip()).toBeUndefined();
  tap(330);
  expect(tip()).toEqual([334, '2019', '利润：1.80']);
  // 利润 is now the first line but keeps the colour of the second series: hiding a series must not
  // recolour the others.
  expect(screen.UNSAFE_getByType(TipsView).props.tip.lines[0].colour).toBe('#ffa65f');
  fireEvent.press(screen.getByRole('radio', {name: '折线图'}));
  expect(tip()).toBeUndefined();
});

test('the tip of a graph that scrolls stands over its column, wherever it is scrolled to', () => {
  drawAnswer(pieces(many));
  // The last column stands at 579 in the graph, and its tip at 334. The graph is thus scrolled by
  // 245 from the start and shows its end first.
  tap(588 - 9);
  expect(tip()).toEqual([334, '第19', '营收：1.23万']);
  act(() => scrollTo(0));
  expect(tip()).toBeUndefined();
  tap(9);
  expect(tip()).toEqual([9, '第0', '营收：1.23万']);
  // Closes the tip that is open, so that the tap after scrolling can open a new one.
  tap(9);
  act(() => scrollTo(20));
  // Columns are 30 apart, from 9 on, so 25 is nearer to the second one at 39 than to the first.
  // Scrolled by 20, its tip stands at 39 - 20 = 19.
  tap(25);
  expect(tip()?.slice(0, 2)).toEqual([19, '第1']);
});

test.each([
  ['line1', 'zhengu', '折线图'],
  ['line1', 'iquorra', '柱状图'],
  ['bar1', 'zhengu', '柱状图'],
])('%s in an answer of %s begins with the %s', (show_type, source, view) => {
  // Only `line1` together with the source zhengu begins with lines. Either one alone begins with
  // bars.
  drawAnswer(pieces({...results, show_type}), {source});
  expect(screen.getByRole('radio', {checked: true}).props.accessibilityLabel).toBe(view);
});

test('a configuration names the fields of the points and the title', () => {
  // The value -- becomes a gap, as does a year that a series lacks, and the null is dropped.
  const data = [
    {year: 2018, of: '甲', value: '--'},
    {year: 2019, of: '甲', value: 3},
    null,
    {year: 2018, of: '乙', value: 5},
  ];
  const x = {data_index: 'year', series_index: 'of'};
  const y = {data_index: 'value', axisText: '收入', style_config: [{axisText: '收入与利润'}]};
  const graph = graphIn({show_type: 'bar1', config: {axis: {x, y}}, data});
  expect([graph.title, graph.labels, graph.series.map(({name, values}) => [name, ...values])]).toEqual([
    '收入',
    ['2018', '2019'],
    [
      ['甲', undefined, 3],
      ['乙', 5, undefined],
    ],
  ]);
  // Only `barline1` takes its title from the first entry of `style_config`; the bar graph above
  // reads `axisText` of the axis itself.
  expect(graphIn({show_type: 'barline1', config: {axis: {x, y}}, data}).title).toBe('收入与利润');
  // Points without labels must not fall together: both have an empty label, yet each gets its own
  // column.
  expect(
    graphIn({show_type: 'barline1', config: {axis: {y: {style_config: null}}}, data: [{y: 1}, {y: 2}]}),
  ).toMatchObject({
    title: '',
    labels: ['', ''],
    series: [{values: [1, 2]}],
  });
});

test.each([
  [
    'years that the first series lacks stand in front',
    ['2019', '2020'],
    ['2018', '2019'],
    '2018 2019 2020',
    '-12',
    '12-',
  ],
  ['other labels stand as they come', ['北京', '上海'], ['广州', '北京'], '北京 上海 广州', '12-', '2-1'],
  [
    'a label that comes again is another column',
    ['一季', '二季', '一季'],
    ['一季', '一季'],
    '一季 二季 一季',
    '123',
    '1-2',
  ],
])('%s', (_, first, second, labels, ...values) => {
  // Each value is the position of the point in its series, so the expected digits show where a
  // point went and - marks a gap. In the last row, 1-2 means that the second 一季 went to the third
  // column, beside the second 一季 of the other series.
  const points = (z: string, x: string[]) => x.map((label, i) => ({z, x: label, y: i + 1}));
  const graph = graphIn({show_type: 'bar1', data: [...points('甲', first), ...points('乙', second)]});
  expect(graph.labels.join(' ')).toBe(labels);
  expect(graph.series.map((one) => one.values.map((value) => value ?? '-').join(''))).toEqual(values);
});

test('an answer gets its new width when the phone is turned', () => {
  const {again} = drawAnswer(pieces(results, many));
  // The size isn't set back, so tests that count on a width of 375 must stand above this one.
  act(() => Dimensions.set({window: {width: 812, height: 375, scale: 2, fontScale: 1}}));
  // Taken before the answer is drawn again: it must have adapted by itself, so drawing it again
  // changes nothing.
  const turned = JSON.stringify(screen.toJSON());
  again();
  expect(JSON.stringify(screen.toJSON())).toBe(turned);
});
