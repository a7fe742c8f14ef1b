import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {StickyHeaderProps} from './StickyHeader';

/** An animated style would be drawn a frame or more after the browser has scrolled: the child would tremble. */
export const StickyHeader = ({stickyScrollX, stickyHeaderX = 0, children}: StickyHeaderProps) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const follow = (x: number) => {
      const {style} = view.current as unknown as HTMLElement;
      style.transform = `translateX(${Math.max(0, x - stickyHeaderX)}px)`;
    };
    const listener = stickyScrollX.addListener(({value}) => follow(value));
    // Nothing else tells where it stands now.
    stickyScrollX.stopAnimation(follow);
    return () => stickyScrollX.removeListener(listener);
  }, [stickyScrollX, stickyHeaderX]);
  return (
    <View ref={view} style={styles.above}>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({above: {zIndex: 1}});
