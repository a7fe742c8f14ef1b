/*
 * Shows a legend of names above a radar chart. The names and the chart both come from the `option`
 * record inside the content. The only state is the list of hidden positions: a tap on a name
 * changes it, and both the legend and `Radar` are drawn from it.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {listOf, recordOf} from '../../core/texts/json';
import {turnItem} from '../../core/turnItem';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {getHitSlopWithSize, pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {colourOf, GRID} from './palette';
import {Radar, radarIn} from './Radar';
import {VASectionTitle} from './titles';

/** A radar that compares several things on the same axes. A tap on a name hides its line or shows it again. */
export const CircleRadarContainer = ({data}: {data: {content?: unknown}}) => {
  const width = useCardWidth();
  // Holds positions in the legend, not names, so two equal names can be hidden separately. `Radar`
  // gets the same numbers, so the legend must have the order of its lines.
  const [hidden, setHidden] = useState<number[]>([]);
  const {title, data: card} = recordOf(data.content);
  // The content is read step by step, from `content` to `data` to `option`, and each level passes
  // through `recordOf` because its type is unknown.
  const {option} = recordOf(card);
  return (
    <View style={styles.card}>
      <VASectionTitle title={title} />
      <View style={styles.legend}>
        {listOf(recordOf(option).legend_data).map((name, i) => {
          // A hidden name stays in the legend with a grey dot, so that it can be tapped again.
          const isHidden = hidden.includes(i);
          return (
            <Pressable
              key={i}
              style={styles.entry}
              hitSlop={getHitSlopWithSize(32)}
              accessibilityRole="checkbox"
              aria-checked={!isHidden}
              onPress={() => setHidden(turnItem(hidden, i))}
            >
              <View style={[styles.dot, {backgroundColor: isHidden ? GRID : colourOf(i)}]} />
              <Text style={styles.name}>{wordsOf(name)}</Text>
            </Pressable>
          );
        })}
      </View>
      <Radar width={width} height={180} radius={pxToDim(120)} {...radarIn(option)} hidden={hidden} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32)},
  legend: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: pxToDim(20), marginBottom: 16},
  entry: {flexDirection: 'row', alignItems: 'center', gap: 4},
  dot: {width: pxToDim(18), height: pxToDim(18), borderRadius: pxToDim(9)},
  name: {fontSize: pxToDim(22), color: '#666666'},
});
