import {type ColorValue, View} from 'react-native';

type Props = {height: number; backgroundColor?: ColorValue; horizontalMargin?: number; width?: number};

/** A band between two parts of a screen. */
export const VerticalSeparator = ({height, backgroundColor, horizontalMargin = 0, width}: Props) => (
  <View style={{height, width, marginHorizontal: horizontalMargin, backgroundColor}} />
);
