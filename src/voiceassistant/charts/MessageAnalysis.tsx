import {StyleSheet, View} from 'react-native';
import {Text} from '../../tessara/Text';
import {withUnit, wordsOf} from '../language/texts';
import {amountOf} from './figures';
import {BAD, GOOD, NEUTRAL} from './palette';

type Props = {
  /** How many messages are good, neutral and bad, in this order. */
  rows: {label?: string; value?: unknown}[];
  total?: unknown;
  unit?: string;
};

/** Bars that show how many messages about a stock are good, neutral and bad. */
export const MessageAnalysis = ({rows: given, total, unit = ''}: Props) => {
  const all = amountOf(total) ?? 0;
  const rows = [GOOD, NEUTRAL, BAD].flatMap((colour, i) => {
    const row = given[i];
    return row ? {...row, count: amountOf(row.value), colour} : [];
  });
  // Labels, bars and counts are three columns. So all bars have the same room, however long the texts beside them are.
  return (
    <View style={styles.strip}>
      <View style={[styles.column, styles.labels]}>
        {rows.map(({label, colour}) => (
          <Text key={colour} style={styles.text} numberOfLines={1}>
            {wordsOf(label)}
          </Text>
        ))}
      </View>
      <View style={[styles.column, styles.bars]}>
        {rows.map(({count = 0, colour}) => (
          <View
            key={colour}
            style={[
              styles.bar,
              {width: `${all > 0 ? Math.min(100, (100 * Math.max(0, count)) / all) : 0}%`, backgroundColor: colour},
            ]}
          />
        ))}
      </View>
      <View style={[styles.column, styles.counts]}>
        {rows.map(({value, count, colour}) => (
          <Text key={colour} style={styles.text}>
            {count === undefined ? '--' : withUnit(wordsOf(value) ?? '', unit)}
          </Text>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', gap: 12},
  column: {gap: 20},
  labels: {maxWidth: '40%'},
  bars: {flex: 1},
  counts: {alignItems: 'flex-end'},
  bar: {height: 18, borderRadius: 2},
  text: {fontSize: 14, lineHeight: 18, color: '#323232'},
});
