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

// These tell which iPhone the app runs on. So far it runs on none.
export const isIphoneX = () => false;
export const isIphonePlus = () => false;
export const isIphoneSmall = () => false;
