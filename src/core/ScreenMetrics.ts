export {
  adjustScale,
  androidStatusBarHeight,
  behavior,
  contentHeight,
  IOSBottomBarHeight,
  IOSStatusBarHeight,
  IPHONE_X_WIDTH,
  isAndroid,
  isAndroid10,
  isHuawei10,
  isIPhone,
  isIPhoneX,
  onePx,
  scale,
  statusBarHeight,
  windowHeight,
  windowWidth,
} from '../tessara/ViewsScreenMetrics';

/** Of the bar with the five tabs. */
export const TAB_BAR_HEIGHT = 46;
