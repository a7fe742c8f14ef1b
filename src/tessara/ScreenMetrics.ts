import {Dimensions, PixelRatio} from 'react-native';
import {systemStatusBarHeight, useSystemStatusBarHeight} from './systemBars';

/** Of the window as it is now. Function components draw with `useWindowDimensions`, and so again when the window changes. */
export const windowWidth = () => Dimensions.get('window').width;
export const windowHeight = () => Dimensions.get('window').height;

/** The layouts are drawn for a window this wide. */
export const IPHONE_X_WIDTH = 375;

export const {scale} = Dimensions.get('window');
/**
 * For the sizes of letters, icons and margins. It belongs to the window in which the app has started, and stays when the phone is
 * turned or the screen split. What has to fill the window mustn't be computed with it: see `useWindowDimensions`.
 */
export const adjustScale = windowWidth() / IPHONE_X_WIDTH;
/** Like `adjustScale`, but never above 1: for what has to shrink on a narrow phone, and needn't grow on a wide one. */
export const narrowScale = Math.min(1, adjustScale);
/** The thinnest line that the screen can draw. */
export const onePx = 1 / PixelRatio.get();

// The app only runs on Android yet. Code that is different on an iPhone is kept behind these.
export const isIPhone: boolean = false;
export const isIPhoneX: boolean = false;
export const isAndroid: boolean = true;
export const isAndroid10 = () => false;
export const isHuawei10 = () => false;

export const androidStatusBarHeight = systemStatusBarHeight;
export const IOSStatusBarHeight = 0;
export const IOSBottomBarHeight = 0;
/**
 * Ask for it while drawing, and keep it nowhere: it can be 0 at first, and changes. A screen is drawn again then. Other components
 * use the hook, or `BelowStatusBar`.
 */
export const statusBarHeight = androidStatusBarHeight;
export const useStatusBarHeight = useSystemStatusBarHeight;
/** Of the window as it is now, between the system's bars. */
export const contentHeight = () => windowHeight() - statusBarHeight() - IOSBottomBarHeight;

/** How dialogs make way for the keyboard: the app's frame does it for all of them. */
export const behavior: 'padding' | 'height' | 'position' | undefined = undefined;
