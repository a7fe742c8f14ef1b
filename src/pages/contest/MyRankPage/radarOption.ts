import type {EChartsOption} from 'echarts';
import type {RankHeadInfo} from '../../../core/api/contest';
import {Colors} from '../../../core/Colors';

export type Places = {total: number} & NonNullable<RankHeadInfo['extra_rate']>;

/** The user's places in the four figures that make up the composite index. Undefined if one of them is missing. */
export const placesOf = ({total, extra_rate}: Partial<RankHeadInfo>): Places | undefined => {
  if (!total || !extra_rate) {
    return undefined;
  }
  const {income_rate, sharp_rate, max_retreat, alpha_rate} = extra_rate;
  return income_rate && sharp_rate && max_retreat && alpha_rate ? {total, ...extra_rate} : undefined;
};

/**
 * The values on the chart's axes, counter-clockwise from the top. The first place reaches the edge, the last one is next to the
 * centre.
 */
export const radarValues = ({total, income_rate, sharp_rate, max_retreat, alpha_rate}: Places) =>
  [income_rate, sharp_rate, max_retreat, alpha_rate].map((place) => total + 1 - place);

export const radarOption = (places: Places, radius: number): EChartsOption => ({
  radar: {
    shape: 'polygon',
    center: ['50%', '50%'],
    radius,
    splitNumber: 2,
    axisName: {color: Colors.gray_B3B3B3},
    axisNameGap: 3,
    axisLine: {lineStyle: {color: 'rgba(220, 220, 220, 0.3)'}},
    splitLine: {show: false},
    splitArea: {areaStyle: {color: ['rgba(137, 207, 240, 0.2)', 'rgba(220, 220, 220, 0.1)']}},
    indicator: Array.from({length: 4}, () => ({name: '', max: places.total})),
  },
  series: [
    {
      type: 'radar',
      symbol: 'circle',
      symbolSize: 5,
      areaStyle: {color: '#3377FF', opacity: 0.2},
      data: [
        {
          value: radarValues(places),
          lineStyle: {width: 3, color: '#5C98FF', opacity: 0.5},
          itemStyle: {color: '#5C98FF'},
        },
      ],
    },
  ],
});
