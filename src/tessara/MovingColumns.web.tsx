import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {KeptProps, MovingProps} from './MovingColumns';

/** An animated style would be drawn a frame or more after the browser has scrolled. */
export const MovingColumns = ({scrollX, children}: MovingProps) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const follow = (x: number) => {
      (view.current as unknown as HTMLElement).style.transform = `translateX(${-x}px)`;
    };
    const listener = scrollX.addListener(({value}) => follow(value));
    // Nothing else tells where it stands now.
    scrollX.stopAnimation(follow);
    return () => scrollX.removeListener(listener);
  }, [scrollX]);
  return (
    <View ref={view} style={styles.columns}>
      {children}
    </View>
  );
};

/** The browser itself keeps it there, and nothing trembles. What moves in it mustn't widen the content around it. */
export const KeptInSight = ({width, children}: KeptProps) => <View style={[styles.kept, {width}]}>{children}</View>;

const styles = StyleSheet.create({
  columns: {flexDirection: 'row'},
  kept: {position: 'sticky', left: 0, overflow: 'clip'} as object,
});
