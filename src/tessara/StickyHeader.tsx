import type {ReactNode} from 'react';
import {Animated, StyleSheet} from 'react-native';

export type StickyHeaderProps = {
  /** How far the content around it is scrolled sideways. */
  stickyScrollX: Animated.Value;
  /** Where it lies in that content. */
  stickyHeaderX?: number;
  children: ReactNode;
};

/** Keeps its child at the left edge while the content around it scrolls sideways. */
export const StickyHeader = ({stickyScrollX, stickyHeaderX = 0, children}: StickyHeaderProps) => {
  const translateX = stickyScrollX.interpolate({
    inputRange: [stickyHeaderX, stickyHeaderX + 1],
    outputRange: [0, 1],
    extrapolateLeft: 'clamp',
  });
  return <Animated.View style={[styles.above, {transform: [{translateX}]}]}>{children}</Animated.View>;
};

export type ScrolledAlongProps = {
  /** How far the other content is scrolled sideways. */
  scrollX: Animated.Value;
  children: ReactNode;
};

/** Moves its child as if it lay in content that scrolls sideways elsewhere: headings, with the columns beneath them. */
export const ScrolledAlong = ({scrollX, children}: ScrolledAlongProps) => (
  <Animated.View style={{transform: [{translateX: Animated.multiply(scrollX, -1)}]}}>{children}</Animated.View>
);

const styles = StyleSheet.create({above: {zIndex: 1}});
