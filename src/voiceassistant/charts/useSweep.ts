import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';

/** How far a drawing has opened, from 0 to 1, once after it has come. */
export const useSweep = (duration: number) => {
  const [part, setPart] = useState(0);
  useEffect(() => {
    const value = new Animated.Value(0);
    value.addListener((now) => setPart(now.value));
    const sweep = Animated.timing(value, {toValue: 1, duration, easing: Easing.linear, useNativeDriver: false});
    sweep.start();
    return () => sweep.stop();
  }, [duration]);
  return part;
};
