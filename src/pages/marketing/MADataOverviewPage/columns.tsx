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

/** A figure ends so far from the right edge of its column. */
export const FIGURE_MARGIN = 26;

/** Of a column's title and figures. Those of a wide table are moved; two of them are in sight. */
export const figureColumn = (isWide?: boolean) => (isWide ? styles.movedFigure : styles.figure);

/** The first column. In a wide table it casts its shade on the figures that are moved under it. */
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
  // A browser decides as soon as a finger comes down whether it may move the table.
  still: {touchAction: 'pan-y'} as object,
  shade: {position: 'absolute', left: '100%', width: SHADE, height: '100%'},
  figure: {flex: 1},
  movedFigure: {width: '50%'},
});
