import type {ReactNode} from 'react';
import {type Animated, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {MovingColumns} from '../../../tessara/MovingColumns';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {FixedColumns} from '../../../tessara/SidewaysTable';

/** A third of the screen, but wide enough for three characters beside the picture. */
export const VISITOR_WIDTH = Math.max(windowWidth / 3, 120);
const FIGURE = (windowWidth - VISITOR_WIDTH) / 2;
const SHADE = 20;

/** A figure ends so far from the right edge of its column. */
export const FIGURE_MARGIN = 26;

/** Of a column's title and figures. Those of a wide table are moved; two of them are in sight. */
export const figureColumn = (isWide: boolean | undefined, place: number) => {
  if (!isWide) {
    return {flex: 1};
  }
  return {width: place === 0 ? FIGURE - SHADE : FIGURE};
};

export const tableWidth = (count: number) => VISITOR_WIDTH + FIGURE * count;

/** The first column. In a wide table it casts its shade on the figures that are moved under it. */
export const VisitorColumn = ({isWide, children}: {isWide?: boolean; children: ReactNode}) => (
  <FixedColumns style={styles.visitor}>
    <View style={[styles.ground, isWide ? styles.still : styles.whole]}>{children}</View>
    {isWide ? (
      <LinearGradientView
        startColor="#2626260F"
        endColor={Colors.transparent}
        gradientDirection={FROM_LEFT_TO_RIGHT}
        style={styles.shade}
      />
    ) : null}
  </FixedColumns>
);

type FigureProps = {isWide?: boolean; scrollX: Animated.Value; children: ReactNode};

/** The other columns. */
export const FigureColumns = ({isWide, scrollX, children}: FigureProps) =>
  isWide ? <MovingColumns scrollX={scrollX}>{children}</MovingColumns> : children;

const styles = StyleSheet.create({
  visitor: {width: VISITOR_WIDTH + SHADE, height: '100%', flexDirection: 'row'},
  // A browser decides as soon as a finger comes down whether it may move the table.
  still: {touchAction: 'pan-y'} as object,
  ground: {width: VISITOR_WIDTH, height: '100%', justifyContent: 'center', backgroundColor: Colors.white},
  whole: {width: '100%'},
  shade: {width: SHADE, height: '100%'},
});
