import {StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  name: string;
  isChosen?: boolean;
  /** Without it the chip only shows what was chosen. */
  onPress?: () => void;
};

const GAP = 8;

/** A value of a condition. Three stand in a row, a long one alone. */
export const ValueChip = ({name, isChosen = false, onPress}: Props) => {
  const row = useWindowDimensions().width - 32;
  const isWide = name.length > 9;
  // Rounded down: on some phones, three exact thirds come to a little more than the row, and the last chip would wrap.
  const width = isWide ? row : Math.floor((row - 2 * GAP) / 3);
  // Up to nine characters fit into a third of the row, if they are smaller.
  const fontSize = isWide ? 14 : Math.max(10, Math.min(14, Math.floor((width - 10) / name.length)));
  const look = [styles.chip, {width}, isChosen && styles.chosen];
  const text = (
    <Text style={[styles.text, {fontSize}, isChosen && styles.chosenText]} numberOfLines={1}>
      {name}
    </Text>
  );
  return onPress ? (
    <TouchableOpacity style={look} accessibilityRole="checkbox" aria-checked={isChosen} onPress={onPress}>
      {text}
    </TouchableOpacity>
  ) : (
    <View style={look}>{text}</View>
  );
};

export const chipStyles = StyleSheet.create({
  rows: {flexDirection: 'row', flexWrap: 'wrap', gap: GAP},
  more: {height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, width: '100%'},
  moreText: {fontSize: 13, color: Colors.gray_9FA9BA},
});

const styles = StyleSheet.create({
  chip: {
    height: 34,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: onePx,
    borderColor: Colors.gray_F5F5F7,
    backgroundColor: Colors.gray_F5F5F7,
  },
  chosen: {borderColor: Colors.blue_3377FF, backgroundColor: Colors.blue_EBF3FF},
  text: {color: Colors.black_262626},
  chosenText: {color: Colors.blue_3377FF},
});
