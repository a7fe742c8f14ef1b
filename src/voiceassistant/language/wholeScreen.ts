import {Dimensions} from 'react-native';

/** The size of the whole screen, of which the app's window may be a part. */
export const wholeScreen = Dimensions.get('screen');
