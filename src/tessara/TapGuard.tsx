import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** Stands for a moment where something has closed: the second tap of a quick pair was meant for that, not for what lies beneath. */
export const TapGuard = () => {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), 150);
    return () => clearTimeout(timer);
  }, []);
  return isOver ? null : <View testID="tapGuard" style={StyleSheet.absoluteFill} />;
};
