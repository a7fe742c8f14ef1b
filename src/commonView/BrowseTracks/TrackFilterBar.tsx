import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

type Props = {
  isPeriodOpen: boolean;
  isTypeOpen: boolean;
  period: string;
  start: string;
  end: string;
  type: string;
  onPeriod: () => void;
  onType: () => void;
};

/** Which period and which kind of content the tracks are of. */
export const TrackFilterBar = ({isPeriodOpen, isTypeOpen, period, start, end, type, onPeriod, onType}: Props) => (
  <View style={styles.bar}>
    <Choice
      text={start ? `${start.slice(5)}~${end.slice(5)}` : period || '近7日'}
      isOpen={isPeriodOpen}
      onPress={onPeriod}
    />
    <Choice text={type} isOpen={isTypeOpen} onPress={onType} />
  </View>
);

const Choice = ({text, isOpen, onPress}: {text: string; isOpen: boolean; onPress: () => void}) => (
  <TouchableOpacity style={styles.choice} accessibilityRole="button" aria-expanded={isOpen} onPress={onPress}>
    <Text style={styles.text}>{text}</Text>
    <Image source={isOpen ? Images.yxzs_arrow_up_selected : Images.yxzs_arrow_down_unselect} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {height: 44, flexDirection: 'row', justifyContent: 'flex-end', gap: 14, paddingHorizontal: 12},
  choice: {height: 44, flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {fontSize: 13, color: Colors.gray_69707F},
});
