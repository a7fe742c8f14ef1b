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

const styles = StyleSheet.create({above: {zIndex: 1}});
