import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {gradient} from '../../tessara/gradient';
import {Text} from '../../tessara/Text';
import {BarScroller, placeInSight} from './BarScroller';
import {ChartTouchView} from './ChartTouchView';
import {levelTexts, type Range, writerFor} from './figures';
import {LABEL, type Label, labelWidth} from './labels';
import {headOf, PLOT, Plot, type PlotProps} from './Plot';
import {FADE, type Slots, slotAt, slotsOf} from './slots';

type Scale = {range: Range; unit?: string};

type Props = Omit<PlotProps, 'slots' | 'labels'> & {
  width: number;
  /** How many places have values. */
  count: number;
  /** How much room the texts of each place need. */
  textRoom: number;
  /** How much room the texts of the first and the last place need, if that is more. */
  endRoom?: number;
  left?: Scale;
  right?: Scale;
  labelsUnder: (slots: Slots) => Label[];
  /** Which place was tapped, and where it is seen. */
  onTap: (index: number, x: number) => void;
};

/** The texts of a scale: for the plot's top, middle and bottom. */
const scaleTexts = ({range: {top, bottom}, unit}: Scale) =>
  levelTexts([top, (top + bottom) / 2, bottom], writerFor(unit));

/** Bars and lines between two scales. If they need more room than there is, they scroll, and the scales stay in place. */
export const ScaledPlot = ({width, count, textRoom, endRoom, left, right, labelsUnder, onTap, ...plot}: Props) => {
  const scrolled = useRef<number>(undefined);
  const [before = [], after = []] = [left, right].map((scale) => scale && scaleTexts(scale));
  const [start, end] = [roomOf(before), roomOf(after)];
  const room = width - start - end;
  const slots = slotsOf({count, width: room, textRoom, endRoom, fits: plot.linesOnly});
  const place = {width: slots.width, room, scrolled};
  const height = PLOT * plot.height;
  const head = headOf(plot);
  return (
    <View style={styles.row}>
      <View style={[styles.scale, {width: start, height}]}>{before.map(renderLevel)}</View>
      <View style={{width: room}}>
        <BarScroller {...place} head={head}>
          <ChartTouchView
            onTap={(x, y) => {
              const index = slotAt(slots, x);
              if (index >= 0 && y <= height) {
                onTap(index, start + placeInSight(slots.centres[index] ?? 0, place));
              }
            }}
          >
            <Plot {...plot} slots={slots} labels={labelsUnder(slots)} />
          </ChartTouchView>
        </BarScroller>
        {/* Both sides fade out. Otherwise a figure that is cut off there could be read as a smaller one. */}
        {slots.isWide
          ? ['left', 'right'].map((side) => (
              <View
                key={side}
                style={[
                  styles.fade,
                  {top: -head, [side]: 0},
                  gradient(`linear-gradient(to ${side}, #ffffff00, #ffffff)`),
                ]}
              />
            ))
          : null}
      </View>
      <View style={[styles.scale, styles.right, {width: end, height}]}>{after.map(renderLevel)}</View>
    </View>
  );
};

const roomOf = (levels: string[]) => (levels.length > 0 ? Math.max(...levels.map(labelWidth)) + 4 : 0);

const renderLevel = (text: string, i: number) => (
  <Text key={i} style={styles.level}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  scale: {paddingVertical: 2, justifyContent: 'space-between'},
  right: {alignItems: 'flex-end'},
  fade: {position: 'absolute', bottom: 0, width: FADE, pointerEvents: 'none'},
  level: {fontSize: LABEL, color: '#999999'},
});
