import type {EChartsOption} from 'echarts';
import {useMemo} from 'react';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';

type Point = {date: string; value: number | string};

type Props = {
  points: Point[];
  type: 'line' | 'bar';
  color: string;
  /** How many dates are left out between two labels of the axis. */
  interval?: number;
  height: number;
};

const axisLine = {lineStyle: {color: '#E4E4E4', width: 0.5}};
const axisLabel = {color: '#9FA9BA', fontSize: 11, hideOverlap: true};

const optionOf = ({points, type, color, interval}: Pick<Props, 'points' | 'type' | 'color' | 'interval'>) => {
  const isLine = type === 'line';
  const data = points.map(({value}) => value);
  const option: EChartsOption = {
    color,
    grid: {left: '3%', right: '4%', top: 24, bottom: '3%', containLabel: true},
    tooltip: {show: true, trigger: 'axis', formatter: '{b0} : {c0}'},
    xAxis: {
      type: 'category',
      data: points.map(({date}) => date),
      boundaryGap: !isLine,
      axisLabel: {...axisLabel, interval},
      axisLine,
    },
    // The axis of a line needn't begin at 0. That of bars must, as their heights are compared.
    yAxis: {type: 'value', scale: isLine, axisLabel, axisLine, splitLine: {lineStyle: {color: '#F4F4F4', width: 0.5}}},
    series: [isLine ? {type, showSymbol: false, data} : {type, barWidth: '22%', data}],
  };
  return option;
};

/** Draws one figure over time. A touch shows the figure of that date. */
export const AxisChart = ({points, type, color, interval, height}: Props) => {
  const option = useMemo(() => optionOf({points, type, color, interval}), [points, type, color, interval]);
  return <CustomEcharts option={option} height={height} />;
};
