import {StatusBar} from 'react-native';

/** How much of the window's top the system's status bar covers. */
export const systemStatusBarHeight = StatusBar.currentHeight ?? 0;
