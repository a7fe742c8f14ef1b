import {type ColorValue, View} from 'react-native';
import {windowWidth} from '../../tessara/ScreenMetrics';

type Props = {height: number; backgroundColor?: ColorValue; horizontalMargin?: number; width?: number};

/** A band between two parts of a screen. */
export const VerticalSeparator = ({
  height,
  backgroundColor,
  horizontalMargin = 0,
  width = windowWidth - 2 * horizontalMargin,
}: Props) => <View style={{height, width, marginHorizontal: horizontalMargin, backgroundColor}} />;
