import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

/** Shows the period that a list is about, and leads to the choice of another. Stands at the right end of its row. */
export const PeriodButton = ({text, onPress}: {text: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.text}>{text}</Text>
    <Image source={Images.yxzs_arrow_down_unselect} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {height: 44, marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {fontSize: 13, color: Colors.gray_69707F},
});
