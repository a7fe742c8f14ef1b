import {StyleSheet, View} from 'react-native';
import {Text} from '../../tessara/Text';

type Props = {topic: {total: number; recommend_num: number; today_num: number}; fontSize: number; gap: number};

/** How many news a topic has. */
export const TopicCounts = ({topic: {total, recommend_num, today_num}, fontSize, gap}: Props) => (
  <View style={[styles.line, {gap}]}>
    {[
      ['累计', total],
      ['精选', recommend_num],
      ['今日', today_num],
    ].map(([label, count]) => (
      <Text key={label} style={[styles.count, {fontSize}]}>
        {label}
        <Text style={styles.number}>{count}</Text>篇
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  line: {flexDirection: 'row'},
  count: {color: '#9FA9BA'},
  number: {color: '#333849'},
});
