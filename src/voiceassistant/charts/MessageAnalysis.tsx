import {StyleSheet, View} from 'react-native';
import {Text} from '../../tessara/Text';
import {figureOf} from './figures';
import {BAD, GOOD, NEUTRAL} from './palette';

export type NewsCounts = {kanduoNum?: unknown; zhongxingNum?: unknown; kankongNum?: unknown; totalNum?: unknown};

/** How much of the news about a stock is good, neither and bad. */
export const MessageAnalysis = ({data}: {data: NewsCounts}) => {
  const total = figureOf(data.totalNum) ?? 0;
  const rows = [
    {label: '利好', count: figureOf(data.kanduoNum), colour: GOOD},
    {label: '中性', count: figureOf(data.zhongxingNum), colour: NEUTRAL},
    {label: '利空', count: figureOf(data.kankongNum), colour: BAD},
  ];
  // Columns, so that all bars have the same room, whatever stands beside them.
  return (
    <View style={styles.strip}>
      <View style={styles.column}>
        {rows.map(({label}) => (
          <Text key={label} style={styles.text}>
            {label}
          </Text>
        ))}
      </View>
      <View style={[styles.column, styles.bars]}>
        {rows.map(({label, count = 0, colour}) => (
          <View
            key={label}
            style={[
              styles.bar,
              {width: `${total > 0 ? Math.min(100, (100 * count) / total) : 0}%`, backgroundColor: colour},
            ]}
          />
        ))}
      </View>
      <View style={[styles.column, styles.counts]}>
        {rows.map(({label, count}) => (
          <Text key={label} style={styles.text}>{`${count ?? '--'}条`}</Text>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', gap: 12},
  column: {gap: 20},
  bars: {flex: 1},
  counts: {alignItems: 'flex-end'},
  bar: {height: 18, borderRadius: 2},
  text: {fontSize: 14, lineHeight: 18, color: '#323232'},
});
