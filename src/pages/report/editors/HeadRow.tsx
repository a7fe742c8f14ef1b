import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const LONGEST = 12;

type Props = {
  label: string;
  /** Explains in small print what the row opens. */
  detail?: string;
  value: string;
  isRequired?: boolean;
  onPress: () => void;
};

/** A row above the funds, for something else that belongs to the report, such as its name. */
export const HeadRow = ({label, detail, value, isRequired, onPress}: Props) => (
  <TouchableOpacity style={[styles.row, detail ? styles.high : null]} accessibilityRole="button" onPress={onPress}>
    <View style={styles.left}>
      <View style={styles.name}>
        <Text style={styles.label}>{label}</Text>
        {isRequired ? <Text style={styles.star}>*</Text> : null}
      </View>
      {detail ? <Text style={styles.detail}>{detail}</Text> : null}
    </View>
    <Text style={styles.value} numberOfLines={1}>
      {value.length > LONGEST ? `${value.slice(0, LONGEST)}...` : value}
    </Text>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  high: {height: 64},
  left: {flex: 1, gap: 4},
  name: {flexDirection: 'row'},
  label: {fontSize: 15, color: Colors.black_262626},
  star: {fontSize: 15, color: Colors.red_FF3D33},
  detail: {fontSize: 12, color: Colors.gray_9FA9BA},
  value: {fontSize: 14, color: Colors.black_595959},
});
