import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {LoadingAnim} from './LoadingAnim';
import {Text} from './Text';

/** In milliseconds. Most answers come sooner, and then the list shows its rows without a spinner before them. */
const PATIENCE = 400;

/** What a list shows while its first rows take their time. */
export const FirstLoading = () => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? (
    <View style={styles.loading}>
      <LoadingAnim imgStyle={styles.spinner} />
      <Text style={styles.text}>正在加载...</Text>
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  loading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 32,
    // This view may disappear during a swipe, and a phone stops reporting a touch when the view that it began on has gone. So
    // the touch must begin on the view behind this one.
    pointerEvents: 'none',
  },
  spinner: {width: 16, height: 16},
  text: {fontSize: 13, color: '#9FA9BA'},
});
