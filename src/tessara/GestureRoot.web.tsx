/** A browser needs nothing around what reacts to gestures. */
export {View as GestureRoot} from 'react-native';
