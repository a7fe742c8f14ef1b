import {Animated, Easing} from 'react-native';
import {hasNativeLoops} from './nativeLoops';

/** Runs a value from 0 to 1, over and over, until the function that it returns is called. */
export const runInLoop = (value: Animated.Value, duration: number, easing = Easing.linear) => {
  value.setValue(0);
  const loop = Animated.loop(Animated.timing(value, {toValue: 1, duration, easing, useNativeDriver: hasNativeLoops}));
  loop.start();
  return () => loop.stop();
};
