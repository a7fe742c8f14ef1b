import type {EChartsOption} from 'echarts';

/** A ring of shares that can only be looked at: its legend stands beside it. */
export const ringOption = (color: string[], shares: number[]): EChartsOption => ({
  color,
  tooltip: {show: false},
  series: [
    {
      type: 'pie',
      radius: ['50%', '63%'],
      label: {show: false},
      emphasis: {label: {show: false}},
      labelLine: {show: false},
      silent: true,
      data: shares,
    },
  ],
});
