import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';

type Props = {style?: StyleProp<ViewStyle>; children: ReactNode};

/** The ground of a sheet whose content scrolls. It covers a third of the window at least, and two thirds at most. */
export const ScrollingSheet = ({style, children}: Props) => {
  const {height} = useWindowDimensions();
  return <View style={[styles.sheet, {minHeight: height / 3, maxHeight: (height * 2) / 3}, style]}>{children}</View>;
};

const styles = StyleSheet.create({
  sheet: {
    paddingBottom: IOSBottomBarHeight,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
});
