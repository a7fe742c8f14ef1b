import type {ReactNode} from 'react';
import {Animated, StyleSheet} from 'react-native';

export type MovingProps = {
  /** How far the table is moved sideways. */
  scrollX: Animated.Value;
  children: ReactNode;
};

/** The columns of a row that a finger moves sideways. They slide under the `FixedColumns` before them. */
export const MovingColumns = ({scrollX, children}: MovingProps) => (
  <Animated.View style={[styles.columns, {transform: [{translateX: Animated.multiply(scrollX, -1)}]}]}>
    {children}
  </Animated.View>
);

export type KeptProps = MovingProps & {width: number};

/** Keeps its children in sight while the content around them is moved sideways. */
export const KeptInSight = ({scrollX, width, children}: KeptProps) => (
  <Animated.View style={{width, transform: [{translateX: scrollX}]}}>{children}</Animated.View>
);

const styles = StyleSheet.create({columns: {flexDirection: 'row'}});
