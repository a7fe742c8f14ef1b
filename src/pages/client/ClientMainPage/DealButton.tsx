import {StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  label: string;
  isMain?: boolean;
  /** Missing in the guide, which only shows what the button looks like. */
  onPress?: () => void;
};

/** One of the round buttons that buy for a client. */
export const DealButton = ({label, isMain = false, onPress}: Props) => (
  <TouchableOpacity
    style={[styles.button, isMain && styles.main]}
    disabled={!onPress}
    accessibilityRole="button"
    onPress={onPress}
  >
    <Text style={[styles.text, isMain && styles.mainText]}>{label}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    borderWidth: onePx,
    borderColor: Colors.gray_E1E3EC,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 8px #0000001F',
  },
  main: {borderColor: Colors.blue_3377FF, backgroundColor: Colors.blue_3377FF},
  text: {fontSize: 14, fontWeight: 'bold', color: Colors.blue_3377FF},
  mainText: {color: Colors.white},
});
