import {StyleSheet} from 'react-native';
import {IOSBottomBarHeight} from '../tessara/ScreenMetrics';

export const CommonStyles = StyleSheet.create({
  container: {flex: 1, justifyContent: 'center', alignItems: 'center'},
  centerContainer: {justifyContent: 'center', alignItems: 'center'},
  flexContainer: {flex: 1},
  flexAlignCenterContainer: {flex: 1, alignItems: 'center'},
  rowContainer: {flexDirection: 'row'},
  shadowStyle: {shadowColor: '#000000', shadowOffset: {width: 0, height: 3}, shadowOpacity: 0.07},
  rowCenterContainer: {flexDirection: 'row', justifyContent: 'center', alignItems: 'center'},
  flexWithoutIOSBottomContainer: {flex: 1, paddingBottom: IOSBottomBarHeight},
});

/** The height of the bar with the five tabs. */
export const TAB_BAR_HEIGHT = 46;
