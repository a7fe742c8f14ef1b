/*
 * Renders the charts with fake timers and checks what reaches the screen. The table `charts` turns
 * one list of raw values into the props of each kind of chart, so the first two tests can send the
 * same awkward input through them. The later tests each take up one behaviour: the order of
 * drawing, units, null fields, taps, and the room for labels. They look either at the texts a user
 * can find or, through `textsDrawn`, at the props of the texts inside a chart.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {Dimensions, processColor} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {mostWidthOf} from '../language/texts';
import type {KLineRow} from '../state/KLineConfigReducer';
import {reducers} from '../state/reducers';
import {ArcContainerWithAnim} from './ArcContainerWithAnim';
import {ArcWithLineAnim} from './ArcWithLineAnim';
import {BarLineGraphView} from './BarLineGraphView';
import {BarOrLineContainer} from './BarOrLineContainer';
import {BullAndBear} from './BullAndBear';
import {ChartText} from './ChartText';
import {ChartTouchView} from './ChartTouchView';
import {CircleRadarContainer} from './CircleRadarContainer';
import {DiskStock} from './DiskStock';
import {FixedBar, FixedBarContainer} from './FixedBar';
import {figureOf} from './figures';
import {KLine, levelsOf} from './KLine';
import {LineAndBarTabContainer} from './LineAndBarTabContainer';
import {labelWidth} from './labels';
import {MessageAnalysis} from './MessageAnalysis';
import {colourOf, GOOD} from './palette';
import {Radar, reachesOf} from './Radar';
import {IndustryRadar, RadarContainer} from './RadarContainer';
import {drawnSeriesOf, TouchableChart} from './TouchableChart';
import {SimpleText, ZhenguScoreAndSugs} from './textCards';
import {ZiJinBars} from './ZiJinBars';

// Fake timers let a test jump to the end of an animation with `advanceTimersByTime` instead of
// waiting for it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The four fields after the date hold the same price, so one value describes a whole candle. The
 * cast is needed because `price` may be anything, also null or "--".
 */
const candle = (price: unknown, i: number): KLineRow => ['20260101', ...Array(4).fill(price), i, '', ''] as KLineRow;

/**
 * The keys are the names of the tests, and the test of empty charts looks the builders up by them.
 * A key that is renamed here has to be renamed there, too.
 */
const charts: Record<string, (values: unknown[]) => ReactElement> = {
  bars: (data) => <LineAndBarTabContainer data={{xAxis: [{data: data.map(String)}], series: [{type: 'bar', data}]}} />,
  'bars and a line': (data) => (
    <LineAndBarTabContainer
      data={{
        xAxis: [{data: data.map(String)}],
        series: [
          {type: 'line', data},
          {type: 'bar', data},
        ],
      }}
    />
  ),
  'a graph of bars and a line': (data) => (
    <BarLineGraphView
      title=""
      labels={data.map(String)}
      series={(['bar', 'line'] as const).map((kind) => ({
        kind,
        name: kind,
        unit: '',
        colour: GOOD,
        values: data.map(figureOf),
      }))}
    />
  ),
  'plain bars': (data) => (
    <BarOrLineContainer items={[]} barDatas={[data.map((y) => ({x: '', y}))]} chartTypes={['bar']} units={['元']} />
  ),
  'a plain line': (data) => (
    <BarOrLineContainer items={[]} barDatas={[data.map((y) => ({x: '', y}))]} chartTypes={['line']} />
  ),
  'a pie': (data) => <ArcWithLineAnim data={{series: [{data: data.map((value) => ({value}))}]}} />,
  'a revenue ring': (data) => (
    <ArcContainerWithAnim map={{yygc: {data: data.map((value) => ({value: {value, unit: '亿'}}))}}} />
  ),
  'a gauge': ([score]) => <BullAndBear score={score} text="" />,
  'a dial': ([score]) => <DiskStock score={score} />,
  'fixed bars': (data) => <FixedBar width={300} height={200} series={{data}} xAxis={data.map(String)} />,
  'money bars': (data) => <ZiJinBars width={300} aAxisDataX={data.map(String)} aAxisDataY={data as string[]} />,
  'news counts': ([count]) => <MessageAnalysis rows={[{value: count}]} total={count} />,
  candles: (data) => <KLine width={300} height={200} data={data.map(candle)} effectDataNum={data.length} markNum={2} />,
  'a radar': (data) => (
    <CircleRadarContainer
      data={{
        content: {data: {option: {polarIndicator: data.map((max) => ({max})), series: [{data: [{value: data}, {}]}]}}},
      }}
    />
  ),
  'a figure of a company': (data) => (
    <TouchableChart
      index={0}
      label=""
      data={(['bar', 'line'] as const).map((type) => ({
        type,
        label: type,
        unit: 'money',
        data: data.map((value, i) => ({time: 20_250_101 + i, value})),
      }))}
    />
  ),
};

// A path with "NaN" in it ends the app on the phone. Browsers only leave it out.
test.each(Object.entries(charts))('%s can be drawn from any values', (_, chart) => {
  // No value at all, a single one, only zeros, a mix with the usual signs for a missing value,
  // only a missing one, and a negative value beside a huge one. These are the cases in which a
  // range has no height or a division has nothing to divide by.
  for (const values of [[], [5], [0, '0'], ['--', null, '', 3, '-'], [null], [-2, 1e12]]) {
    const {toJSON, unmount} = render(chart(values));
    // Advancing the timers inside `act` also applies the state changes they cause, so the tree is
    // read after two seconds of animation and not at its first frame.
    act(() => jest.advanceTimersByTime(2000));
    // `JSON.stringify` writes NaN as null, so numbers are turned into texts first.
    const drawn = JSON.stringify(toJSON(), (_key, value) => (typeof value === 'number' ? String(value) : value));
    // `values` stands on both sides only so that a failure tells which input caused it. The
    // pattern also takes up to 40 characters before the bad word, which shows the path or prop it
    // is in.
    expect([values, /.{0,40}(NaN|Infinity|undefined)/.exec(drawn)?.[0]]).toEqual([values, undefined]);
    unmount();
  }
});

test.each([
  'bars',
  'bars and a line',
  'a graph of bars and a line',
  'plain bars',
  'a plain line',
  'money bars',
  'candles',
  'a figure of a company',
])('%s without a figure show 暂无数据, and no zeros', (name) => {
  // Both a list with nothing but missing values and an empty list must lead to the same notice.
  for (const values of [[null, '--', ''], []]) {
    const {unmount} = render(charts[name]?.(values) as ReactElement);
    expect(screen.getByText('暂无数据')).toBeTruthy();
    // This finds any text that begins with 0, so "0.00" or "0%" would fail as well.
    expect(screen.queryByText(/^0/)).toBeNull();
    unmount();
  }
});

// The line is given first on purpose. If the series were drawn in the order given, the bars would
// cover it.
test('lines lie over the bars, whichever come first', () => {
  const data = [3, 5];
  const series = [
    {type: 'line', data},
    {type: 'bar', data},
  ];
  const {toJSON} = render(<LineAndBarTabContainer data={{xAxis: [{data: ['2024', '2025']}], series}} />);
  const drawn = JSON.stringify(toJSON());
  // What is drawn later lies on top and also comes later in the serialized tree, so the places of
  // the two colours tell the order. The tree holds colours as processed numbers, hence
  // `processColor`.
  const placeOf = (series: number) => drawn.indexOf(JSON.stringify(processColor(colourOf(series))));
  // A colour that isn't found has the place -1. Without this check, the next one would pass even
  // if no bar were drawn.
  expect(placeOf(1)).toBeGreaterThan(0);
  expect(placeOf(0)).toBeGreaterThan(placeOf(1));
});

test('only money is shortened, and its unit tells by how much', () => {
  const shown = (unit: string, ...values: number[]) => {
    // Adding 10,000 to a date written as a number moves it on by one year: 20241231, 20251231.
    const data = values.map((value, i) => ({time: 20_241_231 + 10_000 * i, value}));
    const [series] = drawnSeriesOf([{type: 'line', label: '', unit, data}]).series;
    return [series?.values, series?.unit];
  };
  expect(shown('null', -1520, 1300)).toEqual([[-1520, 1300], '']);
  // Both values are divided by 1e8, and the unit takes up the 亿: -5e8 becomes -5 in 亿元.
  expect(shown('money', -5e8, 2e8)).toEqual([[-5, 2], '亿元']);
});

test('charts can be drawn if fields of the answer are null', () => {
  // The way through JSON gives the type `any`, so null can be passed where the props don't allow
  // it, just as in an answer that was parsed.
  const card = (value: unknown) => JSON.parse(JSON.stringify(value));
  const nothing = card({title: null, data: null, series: [{name: '', data: null, unit: null}], xAxis: null});
  const option = {legend_data: null, polarIndicator: null, series: [{data: null}], xAxis: [['']]};
  render(
    <>
      <LineAndBarTabContainer data={nothing} />
      <ArcWithLineAnim data={nothing} />
      <CircleRadarContainer data={card({content: {title: null, data: {option}}})} />
      <FixedBarContainer data={card({data: {option}})} />
      <SimpleText data={card({data: {result: [{content: null}, {content: [{label: '甲', text: null}]}]}})} />
      <ZhenguScoreAndSugs data={nothing} />
    </>,
  );
  // A label whose text is null keeps its line and gets "--".
  expect(screen.getByText('甲:--')).toBeTruthy();
  expect(screen.queryByText(/null/)).toBeNull();
});

test('a tap on a group shows its figures, and the next tap only hides them', () => {
  const series = [
    {name: '收入', type: 'bar', unit: '亿元', data: [10, 12]},
    {name: '增长', type: 'line', unit: '%', data: [7, null]},
  ];
  render(<LineAndBarTabContainer data={{xAxis: [{data: ['20241231', '20251231']}], series}} />);
  const chart = screen.UNSAFE_getByType(ChartTouchView).find(({props}) => props.onResponderRelease);
  // `movedX` is where the finger leaves the screen. If it is left out, the finger hasn't moved and
  // the touch is a tap.
  const touch = (pageX: number, movedX = pageX) => {
    fireEvent(chart, 'responderGrant', {nativeEvent: {pageX, pageY: 50}});
    fireEvent(chart, 'responderRelease', {nativeEvent: {pageX: movedX, pageY: 50, locationX: movedX, locationY: 50}});
  };
  // From 600 to 680 the finger moves by 80, which is a swipe and must not open the figures.
  touch(600, 680);
  expect(screen.queryByText('20251231')).toBeNull();
  touch(600);
  expect(screen.getByText('20251231')).toBeTruthy();
  expect(screen.getByText('收入：12亿元')).toBeTruthy();
  // The second value of the line is null. It is listed as missing instead of being left out or
  // shown as 0.
  expect(screen.getByText('增长：--')).toBeTruthy();
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.queryByText('20251231')).toBeNull();
  // Closing the figures must not reach the legend under them: both series are still switched on.
  expect(screen.getAllByRole('checkbox', {checked: true})).toHaveLength(2);
});

test('the chat does not scroll when a card becomes lower', () => {
  const store = createStore(reducers, applyMiddleware(thunk));
  render(
    <Provider store={store}>
      <RadarContainer data={{}} />
    </Provider>,
  );
  // The flag has to be true before the press. Otherwise the last line would prove nothing about
  // closing the card.
  expect(store.getState().BubbleMessageReducer.updateLayoutToScrollLock).toBe(true);
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.queryByText('基本面教学视频')).toBeNull();
  expect(store.getState().BubbleMessageReducer.updateLayoutToScrollLock).toBe(false);
});

test('the grid reaches a little beyond all candles, and a price of 0 counts as missing', () => {
  // If the "0" counted as a price, the lowest level would fall far below 1.
  const rows = ['1.016', '1.034', '0', ''].map(candle);
  expect(levelsOf(rows).map((price) => price.toFixed(3))).toEqual(['1.016', '1.020', '1.025', '1.030', '1.034']);
  // The candles span 1.034 - 1.016 = 0.018, and the grid goes 0.00045 beyond them on each side,
  // which is 2.5% of the span.
  expect([levelsOf(rows)[0], levelsOf(rows)[4]]).toEqual([expect.closeTo(1.01555, 5), expect.closeTo(1.03445, 5)]);
});

test('an axis of a radar without a maximum ends at the largest of its values', () => {
  const axes = [{max: 100}, {max: 0}, {}, {max: '50'}];
  // The second axis has the maximum 0, so its largest value 4 takes that place: 4 / 4 = 1 and 2 /
  // 4 = 0.5. On the last axis, 80 of "50" is cut to 1. A missing value stays undefined, so it
  // can't be mistaken for 0.
  expect(reachesOf(axes, [{value: [50, 4, '--', 80]}, {value: [0, 2, null]}])).toEqual([
    [0.5, 1, undefined, 1],
    [0, 0.5, undefined, undefined],
  ]);
});

const textsDrawn = () => screen.UNSAFE_getAllByType(ChartText).map(({props}) => props);

test("a pie's labels keep the margin of the answer on a narrow phone", () => {
  // The window is shared by the tests of this file, so its size is kept here and put back at the
  // end.
  const window = Dimensions.get('window');
  Dimensions.set({window: {width: 320, height: 568, scale: 2, fontScale: 1}});
  render(<ArcWithLineAnim data={{series: [{data: [47.6, 36.1, 16.3].map((value) => ({value}))}]}} />);
  act(() => jest.advanceTimersByTime(2000));
  const [label] = screen.UNSAFE_getAllByType(ChartText);
  // Half of the width of 320 is 160, and the margin takes 16 of it. The label may therefore end at
  // 144 at most, measured with the greatest width its text can have.
  expect(label?.props.x + mostWidthOf('47.60%', 12)).toBeLessThanOrEqual(160 - 16);
  act(() => Dimensions.set({window}));
});

test('a value that is missing leaves the others on their axes', () => {
  const polarIndicator = ['甲', '乙', '丙', '丁', '戊'].map((text) => ({text, max: 10}));
  // Pairs the text of each axis with the value at the same index, which is how a shift by one
  // place would show.
  const axesOf = (value: unknown[]) => {
    render(<IndustryRadar card={{data: {option: {polarIndicator, series: [{data: [{value}]}]}}}} />);
    const {axes, series} = screen.UNSAFE_getByType(Radar).props;
    return Object.fromEntries(axes.map(({text}: {text: string}, k: number) => [text, series[0].value[k]]));
  };
  expect(axesOf([1, 2, 3, 4])).toEqual({甲: 1, 乙: 2, 丙: 3, 丁: 4});
  expect(textsDrawn().map(({children}) => children)).toContain('戊 --');
  // With gaps in the middle, 丙 must still have 3. If the gaps were dropped from the values alone,
  // 丙 would get 5.
  expect(axesOf([1, null, 3, '', 5])).toEqual({甲: 1, 乙: null, 丙: 3, 丁: '', 戊: 5});
  expect(textsDrawn().filter(({children}) => children === '--')).toHaveLength(2);
});

test('a figure that is wider than its bar stands above it', () => {
  const [wide, narrow] = ['18家机构看平', '1家'];
  // The three bars are equally high, so only the width of the text decides where it stands.
  render(
    <FixedBar width={284} height={220} series={{data: [0.5, 0.5, 0.5], desc: [wide, narrow]}} xAxis={['', '', '']} />,
  );
  const topOf = (text: string) => textsDrawn().find(({children}) => children === text)?.top;
  // `top` counts downwards and 110 is half of the height, so a smaller number is higher up.
  expect(topOf(wide)).toBeLessThan(110);
  expect(topOf(narrow)).toBeGreaterThan(110);
});

test.each([
  [5, 2.6e8],
  [30, -3.21e9],
  [30, 1.2e13],
])("each of %i bars has its figure, and so much room that it can't touch the next: %d", (count, value) => {
  const data = Array.from({length: count}, (_, i) => ({time: 20_250_101 + i, value}));
  const bars = {type: 'bar' as const, label: '净利润', unit: 'money', data};
  const line = {...bars, type: 'line' as const, label: '增长率'};
  render(<TouchableChart index={0} label="" data={[bars, line]} />);
  // The map is keyed by `x`, so two figures at the same place would count as one and the size
  // would fall below `count`.
  const figures = new Map(textsDrawn().flatMap(({isOver, x, children}) => (isOver ? [[x, children]] : [])));
  const [one = 0, next = 0] = figures.keys();
  expect(figures.size).toBe(count);
  // The bars have equal values and so equally wide texts. Two of them stay clear of each other if
  // their places are further apart than one text is wide.
  expect(next - one).toBeGreaterThan(labelWidth(figures.get(one)));
});

test('the legend of a pie has the values whose labels have no room', () => {
  // Fourteen slices of nearly the same size, each about 7% of the whole, are too many for all
  // labels to fit. The values differ, so a value identifies its row.
  const rows = Array.from({length: 14}, (_, i) => ({name: `第${i}种`, value: 100 + i}));
  render(<ArcWithLineAnim isLegendShow={false} data={{series: [{data: rows}]}} />);
  act(() => jest.advanceTimersByTime(2000));
  const labels = textsDrawn().map(({children}) => children);
  const untold = rows.filter(({value}) => !labels.includes(String(value)));
  // Without this count, the loop would pass unnoticed if each value had a label.
  expect(untold).toHaveLength(4);
  for (const {name, value} of untold) {
    expect(screen.getByText(`${name} ${value}`)).toBeTruthy();
  }
});
