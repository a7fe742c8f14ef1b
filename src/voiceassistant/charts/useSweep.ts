import {useEffect, useState} from 'react';
import {Animated} from 'react-native';

/** How far a drawing has opened, from 0 to 1, once after it has come. What else it does follows after a delay. */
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
