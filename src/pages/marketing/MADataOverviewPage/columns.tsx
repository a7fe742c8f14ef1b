import type {ReactNode} from 'react';
import {type Animated, StyleSheet, useWindowDimensions, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {MovingColumns} from '../../../tessara/MovingColumns';
import {FixedColumns} from '../../../tessara/SidewaysTable';

const SHADE = 20;

export const useColumnWidths = () => {
  const {width} = useWindowDimensions();
  // A third of the screen, but wide enough for three characters beside the picture.
  const visitor = Math.max(width / 3, 120);
  return {visitor, figure: (width - visitor) / 2};
};

/** How far a figure ends from the right edge of its column. */
export const FIGURE_MARGIN = 26;

/**
 * The style of a column, for its title and its figures. In a wide table two columns are in sight, and the user moves them
 * sideways.
 */
export const figureColumn = (isWide?: boolean) => (isWide ? styles.movedFigure : styles.figure);

/** The first column, with the visitors. In a wide table it casts a shadow on the figures that move below it. */
export const VisitorColumn = ({isWide, children}: {isWide?: boolean; children: ReactNode}) => {
  const {visitor} = useColumnWidths();
  return isWide ? (
    <FixedColumns style={[styles.visitor, styles.still, {width: visitor}]}>
      {children}
      <LinearGradientView
        startColor="#2626260F"
        endColor={Colors.transparent}
        gradientDirection={FROM_LEFT_TO_RIGHT}
        style={styles.shade}
      />
    </FixedColumns>
  ) : (
    <View style={[styles.visitor, {width: visitor + SHADE}]}>{children}</View>
  );
};

type FigureProps = {isWide?: boolean; scrollX: Animated.Value; children: ReactNode};

/** The other columns. */
export const FigureColumns = ({isWide, scrollX, children}: FigureProps) =>
  isWide ? (
    <View style={styles.figure}>
      <MovingColumns scrollX={scrollX}>{children}</MovingColumns>
    </View>
  ) : (
    children
  );

const styles = StyleSheet.create({
  visitor: {height: '100%', justifyContent: 'center', backgroundColor: Colors.white},
  // A browser decides at the first touch which way a finger may scroll. From the names it must not scroll the table sideways.
  still: {touchAction: 'pan-y'} as object,
  shade: {position: 'absolute', left: '100%', width: SHADE, height: '100%'},
  figure: {flex: 1},
  movedFigure: {width: '50%'},
});
