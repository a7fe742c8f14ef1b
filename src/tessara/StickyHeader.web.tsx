import {useLayoutEffect, useRef} from 'react';
import {type Animated, StyleSheet, View} from 'react-native';
import type {ScrolledAlongProps, StickyHeaderProps} from './StickyHeader';

/** An animated style would be drawn a frame or more after the browser has scrolled: the view would tremble. */
const useFollowing = (scrollX: Animated.Value, placeAt: (x: number) => number) => {
  const view = useRef<View>(null);
  const latest = useRef(placeAt);
  latest.current = placeAt;
  useLayoutEffect(() => {
    const follow = (x: number) => {
      const {style} = view.current as unknown as HTMLElement;
      style.transform = `translateX(${latest.current(x)}px)`;
    };
    const listener = scrollX.addListener(({value}) => follow(value));
    // Nothing else tells where it stands now.
    scrollX.stopAnimation(follow);
    return () => scrollX.removeListener(listener);
  }, [scrollX]);
  return view;
};

export const StickyHeader = ({stickyScrollX, stickyHeaderX = 0, children}: StickyHeaderProps) => (
  <View ref={useFollowing(stickyScrollX, (x) => Math.max(0, x - stickyHeaderX))} style={styles.above}>
    {children}
  </View>
);

export const ScrolledAlong = ({scrollX, children}: ScrolledAlongProps) => (
  <View ref={useFollowing(scrollX, (x) => -x)}>{children}</View>
);

const styles = StyleSheet.create({above: {zIndex: 1}});
