import {isIPhone, statusBarHeight} from '../../tessara/ScreenMetrics';
import {wholeScreen} from './wholeScreen';

export const isIOS = isIPhone;

export const ScreenWidth = wholeScreen.width;
export const ScreenHeight = wholeScreen.height;
export const StatusBarHeight = statusBarHeight;
export const SafeAreaMarginTop = 64;
export const SafeAreaMarginBottom = 0;

/** The size of busy indicators. */
export const indicatorSize = 'large';

// Which iPhone it is, for the day the app runs on one.
export const isIphoneX = () => false;
export const isIphonePlus = () => false;
export const isIphoneSmall = () => false;
