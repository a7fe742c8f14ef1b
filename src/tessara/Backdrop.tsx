import {Animated, Pressable, StyleSheet} from 'react-native';

export const DIM = '#000000B2';

type Props = {
  /** At 1 the full colour `DIM` is shown. */
  opacity: Animated.Value | Animated.AnimatedInterpolation<number>;
  onPress: () => void;
};

/** Dims what lies behind a dialog, and takes the taps beside it. */
export const Backdrop = ({opacity, onPress}: Props) => (
  <Animated.View style={[styles.ground, {opacity}]}>
    <Pressable style={styles.fill} tabIndex={-1} accessibilityLabel="空白处" onPress={onPress} />
  </Animated.View>
);

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, backgroundColor: DIM},
  // A browser gives this view the focus when a window opens, and would draw a frame around the whole screen.
  fill: {flex: 1, outlineStyle: 'solid', outlineWidth: 0},
});
