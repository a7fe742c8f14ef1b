import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {TodayStat} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {GlobalData, INST_CHECK_SUCC, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {translateCutRMB} from '../../../core/texts/money';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {toTheRight} from '../../../tessara/toTheRight';

/** What visitors did today with what the user has shared. */
export const TodayCard = ({today, onPress}: {today?: TodayStat; onPress: () => void}) => {
  const top = useStatusBarHeight() + 120;
  const isMember = GlobalData.institution.type === INST_CHECK_SUCC;
  const [startColor, endColor] = isMember ? ['#F3E8D8', '#E8CBAD'] : [Colors.white, Colors.white];
  const figures = isLogin()
    ? [
        {label: '今日线索', value: translateCutRMB(today?.view_count)},
        {label: '分享次数', value: translateCutRMB(today?.share_count)},
        {label: '今日访客', value: translateCutRMB(today?.visitor_count), increase: today?.visitor_incr},
      ]
    : ['线索', '分享', '访客'].map((label) => ({label, value: '0', increase: undefined}));
  return (
    <TouchableOpacity style={[styles.place, {top}]} activeOpacity={0.9} accessibilityRole="button" onPress={onPress}>
      <LinearGradientView
        startColor={startColor}
        endColor={endColor}
        gradientDirection={FROM_LEFT_TO_RIGHT}
        style={styles.card}
      >
        {isMember ? <Image source={Images.mine_bg_logo} style={styles.decoration} /> : null}
        {figures.map(({label, value, increase = 0}) => (
          <View key={label} style={styles.figure}>
            <View>
              <Text style={styles.value}>{value}</Text>
              {increase > 0 ? <Text style={styles.increase}>+{increase}</Text> : null}
            </View>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </LinearGradientView>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    borderRadius: 10,
    boxShadow: '0 4px 12px rgba(38, 38, 38, 0.08)',
  },
  card: {width: '100%', height: 100, borderRadius: 10, overflow: 'hidden', flexDirection: 'row', alignItems: 'center'},
  decoration: {position: 'absolute', right: 0, bottom: 0},
  figure: {flex: 1, alignItems: 'center', gap: 6},
  value: {fontSize: 24, fontWeight: 'bold', fontFamily: 'QRKMoneyfont-Medium', color: Colors.black_262626},
  increase: {...toTheRight(2), top: -4, fontSize: 12, color: '#e93030'},
  label: {fontSize: 12, color: Colors.black_666666},
});
