import type {EChartsOption} from 'echarts';
import type {CurvePoint} from '../../../core/api/portfolios';
import {type Figure, numberOf} from '../../../core/texts/money';

/** Null for a day without a figure: the line has a gap there. */
const rateOf = (figure: Figure) => {
  const value = numberOf(figure);
  return Number.isNaN(value) ? null : value.toFixed(2);
};

/** The ends of the axis: multiples of ten that enclose all values and 0. */
export const boundsOf = (values: (string | null)[]) => {
  const numbers = values.map(Number);
  const max = 10 * Math.ceil(Math.max(0, ...numbers) / 10);
  const min = 10 * Math.floor(Math.min(0, ...numbers) / 10);
  return {max, min, interval: (max - min) / 5};
};

/** How many dates are left out between two labels. An odd number lets the last date have a label, too. */
export const labelInterval = (points: number) => {
  const half = Math.ceil(points / 2);
  if (half <= 2) {
    return 1;
  }
  return half <= 8 && half % 2 === 0 ? half + 1 : half;
};

const axisLine = {lineStyle: {color: '#E4E4E4', width: 0.5}};
const pointerLabel = {
  show: true,
  color: '#3377FF',
  backgroundColor: '#FFFFFF',
  borderColor: '#FFFFFF',
  shadowBlur: 0,
};

const line = (data: (string | null)[], lineColor: string) => ({
  type: 'line' as const,
  data,
  // A single day makes no line, so its point is drawn.
  showSymbol: data.length === 1,
  smooth: true,
  lineStyle: {color: lineColor},
  itemStyle: {color: lineColor},
});

/** The chart of the portfolio's return beside the index. Its functions begin with 'show source': see `ChartProps`. */
export const createCxfxEchartOptions = (points: CurvePoint[]): EChartsOption => {
  const portfolio = points.map(({total_profit_loss_rate}) => rateOf(total_profit_loss_rate));
  const index = points.map(({index_data}) => rateOf(index_data));
  return {
    xAxis: {
      type: 'category',
      boundaryGap: false,
      data: points.map(({date}) => date),
      axisLabel: {
        color: '#9FA9BA',
        showMinLabel: true,
        showMaxLabel: true,
        // The last date would be cut off at the edge.
        alignMaxLabel: 'right',
        interval: labelInterval(points.length),
      },
      axisPointer: {label: pointerLabel},
      axisLine,
      axisTick: {show: true},
    },
    yAxis: {
      type: 'value',
      ...boundsOf([...portfolio, ...index]),
      axisLabel: {
        color: '#9FA9BA',
        fontSize: 9,
        formatter: (value: number) => {
          'show source';
          return value.toFixed(2);
        },
      },
      axisLine,
      axisPointer: {show: true, triggerTooltip: false, label: pointerLabel},
      splitLine: {show: true, lineStyle: {color: '#F4F4F4', width: 0.5}},
    },
    tooltip: {
      trigger: 'axis',
      show: true,
      formatter: () => {
        'show source';
        return '';
      },
    },
    grid: {left: '5%', right: '9%', bottom: '3%', containLabel: true},
    series: [line(portfolio, '#3377FF'), line(index, '#FFBE00')],
  };
};
