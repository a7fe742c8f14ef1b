import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {LoadingAnim} from './LoadingAnim';
import {Text} from './Text';

/** Most answers come sooner than this, and then a list shows its rows at once. */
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
    // It may go while a finger turns the page, and a phone tells no more of a finger whose view has gone.
    pointerEvents: 'none',
  },
  spinner: {width: 16, height: 16},
  text: {fontSize: 13, color: '#9FA9BA'},
});
