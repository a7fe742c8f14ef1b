/*
 * Draws a line, a bar, a pie and a radar chart through CustomEcharts, all from plain ECharts
 * options. The line option is built by a function from one of two spans and held in state, so the
 * two actions swap its data, while the other three options are constants. A press on the line
 * chart comes back as an event, whose type and index are printed in the text beside the actions.
 */
import type {EChartsOption} from 'echarts';
import {useState} from 'react';
import {ScrollView, View} from 'react-native';
import {CustomEcharts} from '../../src/commonView/CustomEcharts/CustomEcharts';
import {Text} from '../../src/tessara/Text';
import {Action} from './Action';

const COLORS = ['#0077FF', '#96D449', '#FD6A57', '#3FDEE4', '#C7CACD', '#FFB84D', '#C07736'];

/**
 * Dates and rates pair by index, so both arrays of a span need the same length. The half year
 * repeats the last six points of the year.
 */
const SPANS = {
  half: {dates: ['07-01', '08-01', '09-01', '10-01', '11-01', '12-01'], rates: [3.42, 3.38, 3.29, 3.31, 3.18, 3.06]},
  year: {
    dates: ['01-01', '02-01', '03-01', '04-01', '05-01', '06-01', '07-01', '08-01', '09-01', '10-01', '11-01', '12-01'],
    rates: [3.81, 3.77, 3.72, 3.66, 3.58, 3.49, 3.42, 3.38, 3.29, 3.31, 3.18, 3.06],
  },
};

/**
 * Goes into both axes of the line and bar charts. A spread copies one level, so an axis that sets
 * its own axisLabel must spread axis.axisLabel again or lose the colour and font size.
 */
const axis = {
  axisLine: {lineStyle: {color: '#E2E4EA'}},
  axisTick: {show: false},
  axisLabel: {color: '#9FA9BA', fontSize: 11},
  splitLine: {lineStyle: {color: '#F0F1F5'}},
};

/**
 * scale lets the value axis start away from zero; rates between 3.06 and 3.81 would otherwise lie
 * nearly flat near the top.
 */
const line = ({dates, rates}: {dates: string[]; rates: number[]}): EChartsOption => ({
  grid: {left: 16, right: 16, top: 16, bottom: 8, containLabel: true},
  tooltip: {trigger: 'axis', showContent: false},
  xAxis: {type: 'category', data: dates, ...axis},
  yAxis: {
    type: 'value',
    scale: true,
    ...axis,
    axisLabel: {
      ...axis.axisLabel,
      // Under Hermes this directive keeps the function's source text for toString. The body
      // depends on nothing but its argument, so that text is complete by itself: 3.42 gives 3.4%.
      formatter: (value: number) => {
        'show source';
        return `${value.toFixed(1)}%`;
      },
    },
  },
  series: [{type: 'line', smooth: true, showSymbol: false, data: rates, color: '#3377FF', areaStyle: {opacity: 0.08}}],
});

/**
 * Without scale the value axis includes zero, so bar heights compare directly. The top margin of
 * 40 leaves room for the axis name.
 */
const bars: EChartsOption = {
  grid: {left: 16, right: 16, top: 40, bottom: 8, containLabel: true},
  xAxis: {type: 'category', data: ['"国有"\n银行', '股份制', '城商行', '农商行', '外资'], ...axis},
  yAxis: {type: 'value', name: '亿元', nameTextStyle: {color: '#9FA9BA'}, ...axis},
  series: [{type: 'bar', barWidth: 18, data: [128421, 96120, 45236, 21450, 3120], color: '#5C98FF'}],
};

/**
 * The seven values add up to 100 and match the seven COLORS; an eighth slice would start the
 * palette again.
 */
const ring: EChartsOption = {
  color: COLORS,
  tooltip: {show: false},
  series: [{type: 'pie', radius: ['50%', '63%'], label: {show: false}, silent: true, data: [38, 24, 16, 9, 6, 4, 3]}],
};

/**
 * Values follow the order of the indicators, so 82 belongs to the first and 55 to Alpha, out of
 * 100.
 */
const radar: EChartsOption = {
  radar: {
    radius: 42,
    splitNumber: 2,
    axisNameGap: 6,
    axisName: {color: '#B3B3B3'},
    indicator: ['收益', '夏普', '回撤', 'Alpha'].map((name) => ({name, max: 100})),
  },
  series: [{type: 'radar', areaStyle: {color: '#3377FF', opacity: 0.2}, data: [{value: [82, 64, 71, 55]}]}],
};

export const Shown = () => {
  const [option, setOption] = useState(() => line(SPANS.half));
  const [event, setEvent] = useState('');
  return (
    <ScrollView contentContainerStyle={{padding: 16, gap: 8}}>
      <Text style={{fontSize: 18, fontWeight: '600'}}>理财产品收益率</Text>
      <View style={{flexDirection: 'row', gap: 24}}>
        <Action label="近半年" run={() => setOption(line(SPANS.half))} />
        <Action label="近一年" run={() => setOption(line(SPANS.year))} />
        <Text testID="event" style={{paddingVertical: 10}}>
          {event}
        </Text>
      </View>
      <CustomEcharts option={option} height={200} onPress={({type, dataIndex}) => setEvent(`${type} ${dataIndex}`)} />
      <CustomEcharts option={bars} height={200} />
      <View style={{flexDirection: 'row'}}>
        <CustomEcharts option={ring} height={186} width={170} />
        <CustomEcharts option={radar} height={186} width={170} />
      </View>
    </ScrollView>
  );
};
