import {type ColorValue, StyleSheet, View} from 'react-native';
import {onePx} from './ScreenMetrics';

/** The line between two rows. */
export const renderSeparator = (height = onePx, color: ColorValue = '#EBEBEB', marginHorizontal = 0) => (
  <View style={height <= 1 && thinSeparator}>
    <View style={{height, marginHorizontal, backgroundColor: color}} />
  </View>
);

/**
 * Puts a thin line over the lower end of the row above it, so that it adds no height. `FlashList` ignores differences of less
 * than one unit between the heights of rows, and the next row would cover the line.
 */
export const {thinSeparator} = StyleSheet.create({thinSeparator: {height: 1, marginTop: -1}});
