import {Dimensions} from 'react-native';

/** In a browser, the window stands in for the screen. */
export const wholeScreen = Dimensions.get('window');
