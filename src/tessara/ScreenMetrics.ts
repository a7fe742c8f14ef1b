import {Dimensions, PixelRatio} from 'react-native';
import {systemStatusBarHeight} from './systemBars';

const {width, height, scale: density} = Dimensions.get('window');

/** Layouts are drawn for a window this wide; their sizes are multiplied by `adjustScale`. */
export const IPHONE_X_WIDTH = 375;

export const windowWidth = width;
export const windowHeight = height;
export const scale = density;
export const adjustScale = windowWidth / IPHONE_X_WIDTH;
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
export const statusBarHeight = androidStatusBarHeight;
/** Of the window as it is now, between the system's bars. */
export const contentHeight = () => Dimensions.get('window').height - statusBarHeight - IOSBottomBarHeight;

/** How dialogs make way for the keyboard: the app's frame does it for all of them. */
export const behavior: 'padding' | 'height' | 'position' | undefined = undefined;
