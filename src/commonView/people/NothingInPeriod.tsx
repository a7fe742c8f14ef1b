import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

/** Shown in a list that has nothing in the chosen period. `onReset` returns to the usual period, if another one is chosen. */
export const NothingInPeriod = ({onReset}: {onReset?: () => void}) => (
  <View style={styles.empty}>
    <Image source={Images.noData} />
    <Text style={styles.text}>当前时间周期内暂无内容</Text>
    {onReset ? (
      <TouchableOpacity style={styles.reset} accessibilityRole="button" onPress={onReset}>
        <Image source={Images.chongzhi} />
        <Text style={styles.resetText}>重置</Text>
      </TouchableOpacity>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  empty: {alignItems: 'center', paddingTop: 56, paddingBottom: 60, gap: 12},
  text: {fontSize: 14, color: Colors.gray_9FA9BA},
  reset: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6},
  resetText: {fontSize: 14, color: Colors.blue_3377FF},
});
