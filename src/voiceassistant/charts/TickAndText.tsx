import {Pressable, StyleSheet, View} from 'react-native';
import Svg, {Circle, Polyline} from 'react-native-svg';
import {Text} from '../../tessara/Text';
import {getHitSlopWithSize} from '../language/VALayoutUtils';
import {colourOf, GRID} from './palette';

/** A round mark: with a tick if it is on, an empty ring if it is off. */
export const Tick = ({width: w, isOn, colour}: {width: number; isOn: boolean; colour: string}) => (
  <Svg width={w} height={w} style={styles.tick}>
    {isOn ? (
      <>
        <Circle cx={w / 2} cy={w / 2} r={w / 2} fill={colour} />
        <Polyline
          points={`${0.27 * w},${0.5 * w} ${0.44 * w},${0.67 * w} ${0.75 * w},${0.34 * w}`}
          fill="none"
          stroke="#ffffff"
          strokeWidth={w / 12}
        />
      </>
    ) : (
      <Circle cx={w / 2} cy={w / 2} r={w / 2 - 1} fill="none" stroke={GRID} strokeWidth={1.5} />
    )}
  </Svg>
);

type Props = {names: string[]; hidden: number[]; onToggle: (place: number) => void};

/** The names of the series in a chart, two in each line. A tap hides a series or shows it again. */
export const TickAndText = ({names, hidden, onToggle}: Props) => (
  <View style={styles.legend}>
    {names.map((name, i) => (
      <Pressable
        key={i}
        style={styles.item}
        hitSlop={getHitSlopWithSize(16)}
        accessibilityRole="checkbox"
        aria-checked={!hidden.includes(i)}
        onPress={() => onToggle(i)}
      >
        <Tick width={13} isOn={!hidden.includes(i)} colour={colourOf(i)} />
        <Text style={styles.name}>{name}</Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: {flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, marginTop: 16, marginBottom: 8},
  item: {flexDirection: 'row', alignItems: 'center', gap: 6, width: '50%', paddingRight: 12},
  tick: {flexShrink: 0},
  name: {flexShrink: 1, fontSize: 11, color: '#666666'},
});
