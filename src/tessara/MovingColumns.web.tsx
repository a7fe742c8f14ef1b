import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {KeptProps, MovingProps} from './MovingColumns';

/** Sets the style directly: an animated style would be drawn a frame or more after the browser has scrolled. */
export const MovingColumns = ({scrollX, children}: MovingProps) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const follow = (x: number) => {
      (view.current as unknown as HTMLElement).style.transform = `translateX(${-x}px)`;
    };
    const listener = scrollX.addListener(({value}) => follow(value));
    // `stopAnimation` is the only call that tells the present value.
    scrollX.stopAnimation(follow);
    return () => scrollX.removeListener(listener);
  }, [scrollX]);
  return (
    <View ref={view} style={styles.columns}>
      {children}
    </View>
  );
};

/**
 * `sticky` lets the browser keep the children in their place, without trembling. `clip` keeps the columns that move inside
 * from making the content wider.
 */
export const KeptInSight = ({width, children}: KeptProps) => <View style={[styles.kept, {width}]}>{children}</View>;

const styles = StyleSheet.create({
  columns: {flexDirection: 'row'},
  kept: {position: 'sticky', left: 0, overflow: 'clip'} as object,
});
