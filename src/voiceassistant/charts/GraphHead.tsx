/*
 * Draws a title with a two-part switch beside it. The switch keeps no state: the parent passes the
 * chosen view in `checked` and has to pass a new one after `onChange` for the switch to move.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import Svg, {Polyline, Rect} from 'react-native-svg';
import {Text} from '../../tessara/Text';

/**
 * Heights of the bars in the icon, which is 14 high. They also serve as keys, so they must differ.
 */
const BARS = [9, 13, 6, 8];

export type GraphView = 'bar' | 'line';

/**
 * `onChange` is also called when the half that is already chosen is pressed.
 */
type SwitchProps = {checked: GraphView; onChange: (view: GraphView) => void};

/** Bars on the left, lines on the right. */
const CheckBoxForBarLine = ({checked, onChange}: SwitchProps) => (
  <View style={styles.switch}>
    {(['bar', 'line'] as const).map((view) => {
      // The chosen half gets the darker icon in addition to its grey background.
      const colour = view === checked ? '#666666' : '#999999';
      return (
        <Pressable
          key={view}
          style={[styles.half, view === checked && styles.chosen]}
          hitSlop={{top: 10, bottom: 10}}
          accessibilityRole="radio"
          accessibilityLabel={view === 'bar' ? '柱状图' : '折线图'}
          aria-checked={view === checked}
          onPress={() => onChange(view)}
        >
          <Svg width={16} height={14}>
            {view === 'bar' ? (
              BARS.map((height, i) => (
                <Rect key={height} x={1 + 3.5 * i} y={14 - height} width={1.5} height={height} fill={colour} />
              ))
            ) : (
              <Polyline points="1,12 5,7 9,10 15,3" fill="none" stroke={colour} strokeWidth={1.5} />
            )}
          </Svg>
        </Pressable>
      );
    })}
  </View>
);

/** The title of a graph, and the switch between bars and lines. */
export const GraphHead = ({title, ...choice}: SwitchProps & {title: string}) => (
  <View style={styles.head}>
    <Text style={styles.title}>{title}</Text>
    <CheckBoxForBarLine {...choice} />
  </View>
);

/**
 * The title takes all the width the switch leaves. `overflow` cuts the background of the chosen
 * half at the round corners.
 */
const styles = StyleSheet.create({
  head: {flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 16},
  title: {flex: 1, fontSize: 15, color: '#323232'},
  switch: {
    flexDirection: 'row',
    width: 64,
    height: 24,
    borderWidth: 0.5,
    borderColor: '#dddddd',
    borderRadius: 2,
    overflow: 'hidden',
  },
  half: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  chosen: {backgroundColor: '#dddddd'},
});
