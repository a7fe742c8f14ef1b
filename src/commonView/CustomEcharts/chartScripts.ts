import type {EChartsOption} from 'echarts';

export type ChartProps = {
  /**
   * An option of Apache ECharts. A new object redraws the chart, a change inside the same one doesn't.
   *
   * Its functions, such as formatters, run inside the chart's page, and are sent there as text. The phone only keeps the text of
   * functions that begin with 'show source'. They can't use anything that is defined outside them:
   *
   *     formatter: (value: number) => {
   *       'show source';
   *       return `${value}%`;
   *     }
   */
  option?: EChartsOption | null;
  height?: number;
  /** The point that is still marked when another option comes: without it, or with -1, there is none. */
  markedIndex?: number;
};

export const DEFAULT_HEIGHT = 400;

/**
 * The script that draws the chart in a page that has just loaded. The chart is as wide as the page, also after the phone was
 * turned. With `isFollowed`, the app hears of taps, and decides what stays marked. Without it, a finger that only scrolls past
 * must leave no mark and no box with figures.
 */
export const renderChart = ({option, height = DEFAULT_HEIGHT}: ChartProps, isFollowed = false) => `
  (() => {
    const main = document.getElementById('main');
    main.style.height = '${height}px';
    window.chart = echarts.init(main);
    chart.setOption(${optionSource(option)});
    const tell = (event) => {
      const seen = new Set();
      const once = (key, value) => {
        if (typeof value !== 'object' || value === null) return value;
        if (seen.has(value)) return undefined;
        seen.add(value);
        return value;
      };
      ReactNativeWebView.postMessage(JSON.stringify(event, once));
    };
    chart.on('click', tell);
    chart.on('showtip', (event) => {
      const point = event.seriesIndex + ' ' + event.dataIndex;
      if (point !== chart.toldPoint) tell(event);
      chart.toldPoint = point;
    });
    const leave = () => chart.dispatchAction({type: 'updateAxisPointer', currTrigger: 'leave'});
    let isScrolling = false;
    ${isFollowed ? '' : "addEventListener('pointercancel', () => { isScrolling = true; leave(); });"}
    addEventListener('touchstart', () => { isScrolling = false; });
    addEventListener('touchend', () => isScrolling && leave());
  })();
  true;`;

/**
 * The script that gives the drawn chart another option, which is merged into the one it has. Then another point may stand where
 * the user has marked one, so the mark is removed. The caller can set it again with `markedIndex`.
 *
 * While a finger moves a ruler, options come faster than a slow phone can draw them. So the page draws only the newest one, at
 * every second frame. The time between is left to the finger.
 */
export const updateOption = ({option, markedIndex = -1}: ChartProps) => `
  window.draw = () => {
    window.drawing = undefined;
    chart.setOption(${optionSource(option)});
    chart.dispatchAction({type: 'updateAxisPointer', currTrigger: 'leave'});
    chart.toldPoint = undefined;
    ${markedIndex < 0 ? '' : `chart.dispatchAction({type: 'showTip', seriesIndex: 0, dataIndex: ${markedIndex}});`}
  };
  window.drawing = window.drawing || requestAnimationFrame(() => requestAnimationFrame(() => window.draw()));
  true;`;

/** The option as source code for the page. Texts in it always stay texts. Only our own functions become code. */
const optionSource = (option: ChartProps['option']) => {
  const functions: string[] = [];
  const json = JSON.stringify(option ?? {}, (_key, value) =>
    typeof value === 'function' ? {functionAt: functions.push(sourceOf(value)) - 1} : value,
  );
  return `JSON.parse(${JSON.stringify(json)}, (key, value) => value?.functionAt === undefined ? value : [${functions.join(', ')}][value.functionAt])`;
};

const sourceOf = (run: () => unknown) => {
  const source = String(run);
  // A browser keeps the text of every function, so the mistake would show on the phone only.
  if (__DEV__ && !source.includes('show source')) {
    throw new Error(`A chart's function must begin with 'show source', or the phone loses it: ${source}`);
  }
  return /^(?!function\b)[\w$]+\s*\(/.test(source) ? `function ${source}` : source;
};
