import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '../../tessara/Text';

type Tip = {title: string; lines: {text: string; colour: string}[]};

type Props = {
  tip: Tip;
  /** The place that was tapped. */
  x: number;
  /** How much room there is for the box. */
  width: number;
  /** The height of the chart, down to its lowest line. */
  height: number;
  /** How far the box stays away from the sides. */
  margin?: number;
};

/** The figures of one place in a chart, in a dark box that points at it. */
export const TipsView = ({tip: {title, lines}, x, width, height, margin = 10}: Props) => {
  const [box, setBox] = useState({width: 0, height: 0});
  const left = Math.max(margin, Math.min(x - box.width / 2, width - margin - box.width));
  return (
    <View style={[styles.layer, {height, opacity: box.width ? 1 : 0}]}>
      <View style={[styles.guide, {left: x - 0.25}]} />
      <View style={[styles.pointer, {left: x - 4, top: box.height}]} />
      {/* The box is moved by `transform`. With `left`, it could only be as wide as the room on its right. */}
      <View
        style={[styles.box, {maxWidth: width - 2 * margin, transform: [{translateX: left}]}]}
        onLayout={({nativeEvent: {layout}}) => setBox(layout)}
      >
        <Text style={styles.text}>{title}</Text>
        {lines.map(({text, colour}, i) => (
          <View key={i} style={styles.line}>
            <View style={[styles.dot, {backgroundColor: colour}]} />
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none'},
  guide: {position: 'absolute', top: 0, bottom: 0, width: 0.5, backgroundColor: '#323232'},
  pointer: {
    position: 'absolute',
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderTopWidth: 4,
    borderColor: 'transparent',
    borderTopColor: '#323232',
  },
  box: {position: 'absolute', top: 0, left: 0, padding: 8, gap: 6, borderRadius: 3, backgroundColor: '#323232'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  dot: {width: 6, height: 6, borderRadius: 3},
  text: {flexShrink: 1, fontSize: 11, color: '#ffffff'},
});
