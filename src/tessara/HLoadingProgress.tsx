/*
 * Draws a bar by scaling a view of full width from 0 to 1 from its left edge, and renders nothing
 * once the animation has finished.
 */
import {useEffect, useState} from 'react';
import {Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type Props = {
  /** Must give the width and the height. */
  style?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  foregroundColor?: string;
  duration?: number;
};

/** A thin bar that runs once across the top of a page, and is gone. */
export const HLoadingProgress = ({
  style,
  backgroundColor = '#00000000',
  foregroundColor = '#3377ff',
  duration = 1500,
}: Props) => {
  const [reached] = useState(() => new Animated.Value(0));
  const [isDone, setDone] = useState(false);
  useEffect(() => {
    // It starts slowly, since the time is cubed: after 750 of 1500 ms, half of the time, the bar
    // covers an eighth of the width.
    const run = Animated.timing(reached, {
      toValue: 1,
      duration,
      easing: Easing.in(Easing.cubic),
      useNativeDriver: true,
    });
    // `finished` is false when the clean-up below stops the run, so a bar that is unmounted early
    // sets no state.
    run.start(({finished}) => finished && setDone(true));
    return () => run.stop();
  }, [reached, duration]);
  if (isDone) {
    return null;
  }
  return (
    <View style={[style ?? styles.bar, styles.clip, {backgroundColor}]}>
      <Animated.View style={[styles.front, {backgroundColor: foregroundColor, transform: [{scaleX: reached}]}]} />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {position: 'absolute', left: 0, right: 0, height: 2},
  clip: {overflow: 'hidden'},
  front: {height: '100%', transformOrigin: 'left'},
});
