import {useEffect, useState} from 'react';
import {Animated} from 'react-native';

/**
 * Tells how far a drawing has opened. The result grows once from 0 to 1, beginning `delay` milliseconds after the drawing has
 * appeared.
 */
export const useSweep = (duration: number, delay = 0) => {
  const [part, setPart] = useState(0);
  useEffect(() => {
    const value = new Animated.Value(0);
    value.addListener((now) => setPart(now.value));
    const sweep = Animated.timing(value, {toValue: 1, duration, delay, useNativeDriver: false});
    sweep.start();
    return () => sweep.stop();
  }, [duration, delay]);
  return part;
};
