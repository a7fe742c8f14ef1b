/*
 * Builds the scripts from `renderChart` and `updateOption`, then runs them against small fakes of
 * the page, the chart and the bridge to the app. The fakes record what they are told, and the
 * tests read those records. Scripts that are passed to one `run` share a `window`, as they would
 * in one page.
 */
import {type ChartProps, renderChart, updateOption} from './chartScripts';

/** Runs scripts as the chart's page would, and gives what the chart was told. */
const run = (...scripts: string[]) => {
  // The parameters of the new function stand in for the page's globals. `window` is a plain object
  // here, so `window.chart = …` creates no global, and `chart` must be passed by its own name too.
  const options: any[] = [];
  const hear: Record<string, (event: object) => void> = {};
  const posted: any[] = [];
  const left: string[] = [];
  const touch: Record<string, () => void> = {};
  const main = {style: {} as Record<string, string>};
  const chart = {
    setOption: (option: object) => options.push(option),
    dispatchAction: ({currTrigger}: {currTrigger: string}) => left.push(currTrigger),
    on: (name: string, handle: (event: object) => void) => {
      hear[name] = handle;
    },
  };
  new Function('window', 'document', 'echarts', 'ReactNativeWebView', 'chart', 'addEventListener', scripts.join('\n'))(
    {},
    {getElementById: () => main},
    {init: () => chart},
    {postMessage: (text: string) => posted.push(JSON.parse(text))},
    chart,
    (name: string, handle: () => void) => {
      touch[name] = handle;
    },
  );
  // `updateOption` waits for two nested frames before it draws. Without this, its option would not
  // have arrived yet.
  jest.runAllTimers();
  return {options, main, hear, posted, touch, left};
};

/**
 * Quotes, line ends, backticks and backslashes could each end or change a text inside a script.
 */
const title = "</script>\"\n\u2028`$` \\ 国有'银行'";
const option: ChartProps['option'] = {
  title: {text: title},
  yAxis: {
    axisLabel: {
      formatter: (value: number) => {
        'show source';
        return `${value}%`;
      },
    },
  },
  tooltip: {
    // Where its text keeps this method form, it is no expression by itself, so `sourceOf` puts
    // `function` in front.
    formatter(points) {
      'show source';
      return `${(points as unknown[]).length}`;
    },
  },
};

test.each([renderChart, updateOption])('texts arrive as they are and functions run: %p', (script) => {
  const [drawn] = run(script({option})).options;
  expect(drawn.title.text).toBe(title);
  expect(drawn.yAxis.axisLabel.formatter(3)).toBe('3%');
  expect(drawn.tooltip.formatter([1, 2])).toBe('2');
});

// The first script asks for the frames. The later ones find `drawing` set and only replace
// `window.draw`, which is looked up when the second frame comes.
test('of options that come faster than frames, the newest is drawn', () => {
  const {options} = run(...[1, 2, 3].map((value) => updateOption({option: {series: {data: [value]}}})));
  expect(options).toEqual([{series: {data: [3]}}]);
});

test.each([
  [{}, '400px'],
  [{height: 200}, '200px'],
])('%j gives the page its height, and leaves it the width of its place', (size, height) => {
  expect(run(renderChart(size)).main.style).toEqual({height});
});

// The error comes while the script is built, before any page sees it.
test('a function that the phone would lose is refused everywhere', () => {
  expect(() => renderChart({option: {tooltip: {formatter: () => '%'}}})).toThrow("'show source'");
});

// The point is compared as "0 4", so a copy of the event counts as the same point.
// `JSON.stringify` alone would throw at `self`.
test('the app hears of each point once, even if the event refers to itself', () => {
  const {hear, posted} = run(renderChart({}));
  const event = {type: 'showtip', seriesIndex: 0, dataIndex: 4, self: {}};
  event.self = event;
  hear.showtip?.(event);
  hear.showtip?.({...event});
  hear.showtip?.({...event, dataIndex: 5});
  expect(posted.map(({dataIndex}) => dataIndex)).toEqual([4, 5]);
});

test('a finger that scrolls past leaves no figures, one that taps does', () => {
  const {touch, left} = run(renderChart({}));
  touch.touchstart?.();
  touch.touchend?.();
  expect(left).toEqual([]);
  touch.touchstart?.();
  // This leaves once at the cancel and once more at the end of the touch, hence two entries.
  touch.pointercancel?.();
  // The chart also hears of the moves that scroll the page, and marks a point again.
  touch.touchend?.();
  expect(left).toEqual(['leave', 'leave']);
});
