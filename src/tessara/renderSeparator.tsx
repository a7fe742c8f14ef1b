import {type ColorValue, StyleSheet, View} from 'react-native';
import {onePx} from './ScreenMetrics';

/** The line between two rows. */
export const renderSeparator = (height = onePx, color: ColorValue = '#EBEBEB') => (
  <View style={height <= 1 && thinSeparator}>
    <View style={{height, backgroundColor: color}} />
  </View>
);

/**
 * Around a line that is thinner than a unit: it lies on the end of the row above. Lists take rows that differ by so little
 * for equally high, and the next row would cover it.
 */
export const {thinSeparator} = StyleSheet.create({thinSeparator: {height: 1, marginTop: -1}});
