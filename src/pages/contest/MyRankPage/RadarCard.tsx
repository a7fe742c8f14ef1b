import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import {type Places, radarOption} from './radarOption';

const HEIGHT = 260;

export const RadarCard = ({places}: {places: Places}) => {
  // In a wide window the labels above and below it would have no room.
  const radius = Math.min(0.2 * useWindowDimensions().width, HEIGHT / 3);
  const {total, income_rate, max_retreat, sharp_rate, alpha_rate} = places;
  const labels = [
    {name: '收益率排名', place: income_rate, style: styles.top},
    {name: '最大回撤排名', place: max_retreat, style: styles.bottom},
    {name: '夏普排名', place: sharp_rate, style: styles.left},
    {name: 'Alpha排名', place: alpha_rate, style: styles.right},
  ];
  return (
    <View style={styles.card}>
      <CustomEcharts option={radarOption(places, radius)} height={HEIGHT} />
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
