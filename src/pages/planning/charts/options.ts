import type {EChartsOption} from 'echarts';
import type {LifeCurveRow} from '../../../core/api/lifeCurve';
import type {LifeCurveEvent} from '../simulation/analyse';
import type {LifeCurveResult} from '../simulation/computeLifeCurve';
import {scaledAxisLabel, transformData} from './scale';

export type Curve = {field: Exclude<keyof LifeCurveRow, 'index'>; label: string; color: string};

export const wealthCurves: Curve[] = [
  {field: 'total_assets', label: '总资产', color: '#9567FF'},
  {field: 'fixed_assets', label: '固定资产', color: '#1379FF'},
  {field: 'liable_assets', label: '负债', color: '#3CC294'},
  {field: 'investable_assets', label: '可投资资产', color: '#F7D555'},
];

export const inOutCurves: Curve[] = [
  {field: 'income', label: '收入', color: '#1379FF'},
  {field: 'expenditure', label: '支出', color: '#3CC294'},
];

const BROWN = '#A57A69';
const VIOLET = '#9567FF';
const RED = '#FF5B60';

const eventColors: Record<LifeCurveEvent['type'], string> = {
  buy_house: BROWN,
  buy_car: BROWN,
  children_study: BROWN,
  asset_forecast: BROWN,
  serious_medical: VIOLET,
  unemployment: VIOLET,
  disposable: VIOLET,
  bankrupt: RED,
  no_cash_chain: RED,
};

export const checkColor = (type: LifeCurveEvent['type']) => eventColors[type] ?? BROWN;

const axis = {
  nameTextStyle: {color: '#9FA9BA'},
  axisLine: {lineStyle: {color: '#E4E4E4'}},
  axisTick: {show: false},
};

const axisLabel = {color: '#9FA9BA', fontSize: 11};

type Series = {markPoint?: object};

/**
 * The axis settings that put its lines at round amounts. Beyond 100 the axis is compressed (see `transformData`), so the lines
 * are at 0, 50, 100, 550, 1000, and so on.
 */
const linesOf = (places: number[]) => {
  const [min, max] = [Math.min(0, ...places), Math.max(0, ...places)];
  const range = max - min;
  const steps = Math.max(max, -min) > 100 ? [50] : [5, 10, 20, 50];
  const interval = steps.find((step) => range <= step * 6) ?? 100;
  return {interval, min: Math.floor(min / interval) * interval, max: Math.ceil(max / interval) * interval};
};

const createOption = (curves: Curve[], rows: LifeCurveRow[], first?: Series): EChartsOption => ({
  grid: {left: 0, right: 20, top: 24, bottom: 0, containLabel: true},
  // The amounts at the finger are shown above the chart.
  tooltip: {trigger: 'axis', showContent: false},
  xAxis: {
    ...axis,
    type: 'category',
    name: '岁',
    nameGap: 4,
    boundaryGap: false,
    data: rows.map(({index}) => index),
    axisLabel: {...axisLabel, interval: Math.max(1, Math.floor(rows.length / 6))},
  },
  yAxis: {
    ...axis,
    type: 'value',
    name: '万元',
    nameGap: 8,
    ...linesOf(rows.flatMap((row) => curves.map(({field}) => transformData(row[field])))),
    splitLine: {lineStyle: {color: '#F0F1F5'}},
    axisLabel: {...axisLabel, formatter: scaledAxisLabel},
  },
  series: curves.map(({field, color}, i) => ({
    type: 'line',
    smooth: true,
    showSymbol: false,
    itemStyle: {color},
    lineStyle: {width: 1.5},
    data: rows.map((row) => transformData(row[field])),
    ...(i === 0 ? first : null),
  })),
});

/** What a client owns and owes at each age, with a mark for each event. */
export const createLifeWealthOption = ({drawData, result}: LifeCurveResult) =>
  createOption(wealthCurves, drawData, {
    markPoint: {
      symbol: 'circle',
      symbolSize: 7,
      label: {show: false},
      data: result.map(({age, value, type}) => ({
        coord: [age - (drawData[0]?.index ?? age), transformData(value)],
        itemStyle: {color: '#ffffff', borderWidth: 3, borderColor: checkColor(type)},
      })),
    },
  });

/** What comes in and goes out in each year. */
export const createInOutOption = ({drawData}: LifeCurveResult) => createOption(inOutCurves, drawData);

/** For a chart above a form: while the user moves a ruler, the curve must follow at once. */
export const withoutAnimation = (option: EChartsOption): EChartsOption => ({...option, animation: false});
