import type {ColorValue} from 'react-native';
import {View} from 'react-native';
import {onePx} from './ViewsScreenMetrics';

/** The line between two rows. */
export const renderSeparator = (height = onePx, color: ColorValue = '#EBEBEB') => (
  <View style={{height, backgroundColor: color}} />
);
