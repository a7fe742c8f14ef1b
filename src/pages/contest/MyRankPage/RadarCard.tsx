import type {EChartsOption} from 'echarts';
import {StyleSheet, View} from 'react-native';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';
import type {RankHeadInfo} from '../../../core/api/contest';
import {Colors} from '../../../core/Colors';
import {windowWidth} from '../../../core/ScreenMetrics';
import {Text} from '../../../tessara/Text';

export type Places = {total: number} & NonNullable<RankHeadInfo['extra_rate']>;

/** The user's places in what makes up the composite index, unless one of them is missing. */
export const placesOf = ({total, extra_rate}: Partial<RankHeadInfo>): Places | undefined => {
  if (!total || !extra_rate) {
    return undefined;
  }
  const {income_rate, sharp_rate, max_retreat, alpha_rate} = extra_rate;
  return income_rate && sharp_rate && max_retreat && alpha_rate ? {total, ...extra_rate} : undefined;
};

/** From the top counter-clockwise. The first place reaches the rim, the last one lies next to the centre. */
export const radarValues = ({total, income_rate, sharp_rate, max_retreat, alpha_rate}: Places) =>
  [income_rate, sharp_rate, max_retreat, alpha_rate].map((place) => total + 1 - place);

const radarOption = (places: Places): EChartsOption => ({
  radar: {
    shape: 'polygon',
    center: ['50%', '50%'],
    radius: 0.2 * windowWidth,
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

const HEIGHT = 260;

export const RadarCard = ({places}: {places: Places}) => {
  const {total, income_rate, max_retreat, sharp_rate, alpha_rate} = places;
  const labels = [
    {name: '收益率排名', place: income_rate, style: styles.top},
    {name: '最大回撤排名', place: max_retreat, style: styles.bottom},
    {name: '夏普排名', place: sharp_rate, style: styles.left},
    {name: 'Alpha排名', place: alpha_rate, style: styles.right},
  ];
  return (
    <View style={styles.card}>
      <CustomEcharts option={radarOption(places)} height={HEIGHT} />
      {labels.map(({name, place, style}) => (
        <View key={name} style={[styles.label, style]}>
          <Text style={styles.text}>
            {place}/{total}
          </Text>
          <Text style={styles.text}>{name}</Text>
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {height: HEIGHT, borderRadius: 8, backgroundColor: Colors.white},
  label: {position: 'absolute', alignItems: 'center', pointerEvents: 'none'},
  top: {top: 8, alignSelf: 'center'},
  bottom: {bottom: 8, alignSelf: 'center'},
  left: {top: 105, left: 12},
  right: {top: 105, right: 12},
  text: {fontSize: 14, lineHeight: 20, color: Colors.gray_9FA9BA},
});
