import {View, type ViewProps} from 'react-native';
import {useStatusBarHeight} from './ScreenMetrics';

type Props = ViewProps & {
  /** Of the content alone, without the status bar. */
  height?: number;
};

/** A view at the top of the window. Its ground reaches up behind the status bar, and its content begins below that. */
export const BelowStatusBar = ({height, style, ...props}: Props) => {
  const bar = useStatusBarHeight();
  return <View {...props} style={[style, {paddingTop: bar}, height !== undefined && {height: bar + height}]} />;
};
