import {Dimensions} from 'react-native';

/** In a browser the page plays the screen. */
export const wholeScreen = Dimensions.get('window');
