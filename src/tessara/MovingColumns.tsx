import type {ReactNode} from 'react';
import {Animated, StyleSheet} from 'react-native';

export type MovingProps = {
  /** How far the table is moved sideways. */
  scrollX: Animated.Value;
  children: ReactNode;
};

/** The columns of a row that a finger moves, under the `FixedColumns` before them. The row lays them out side by side. */
export const MovingColumns = ({scrollX, children}: MovingProps) => (
  <Animated.View style={[styles.columns, {transform: [{translateX: Animated.multiply(scrollX, -1)}]}]}>
    {children}
  </Animated.View>
);

export type KeptProps = MovingProps & {width: number};

/** So much of the content that is moved stays in sight. */
export const KeptInSight = ({scrollX, width, children}: KeptProps) => (
  <Animated.View style={{width, transform: [{translateX: scrollX}]}}>{children}</Animated.View>
);

const styles = StyleSheet.create({columns: {flexDirection: 'row'}});
