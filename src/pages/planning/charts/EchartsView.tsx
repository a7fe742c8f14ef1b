import type {EChartsOption} from 'echarts';
import {memo} from 'react';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';

const CHART_HEIGHT = 215;

type Props = {
  option: EChartsOption;
  /** The place of the row that a finger has pointed at, or -1. */
  marked: number;
  /** Called with the place of the row that a finger points at. */
  onMark: (row: number) => void;
};

/** A chart of curves over the ages of a life. */
export const EchartsView = memo(({option, marked, onMark}: Props) => (
  <CustomEcharts
    option={option}
    markedIndex={marked}
    height={CHART_HEIGHT}
    onPress={({type, dataIndex}) => type === 'showtip' && dataIndex !== undefined && onMark(dataIndex)}
  />
));
