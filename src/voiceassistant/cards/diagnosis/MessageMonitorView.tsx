/*
 * Draws a card from two places in its data: `result` holds the counts and the messages,
 * `show_info` the stock code for the link at the end. The counts and the messages are left out
 * independently of each other, while the title and the link are handed on in any case.
 */
import {StyleSheet, View} from 'react-native';
import {isRecord, recordOf, recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {MessageAnalysis} from '../../charts/MessageAnalysis';
import {MoreView} from '../../charts/MoreView';
import {CardTitle} from '../../charts/titles';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {Monitor} from '../../language/VAUrls';
import type {CardProps} from '../answerContext';
import {SentimentTagItem} from './SentimentTagItem';

/** How much good and bad news there is about a stock, and the newest of it. */
export const MessageMonitorView = ({card: {title, data}}: CardProps) => {
  const {duokongStatus: counts, data: messages} = recordOf(data?.result);
  // Entries that are no records, such as null, drop out here and don't count in the length checks
  // below.
  const items = recordsOf(messages);
  // Without a code the link gets no address, and pressing it opens nothing.
  const code = data?.show_info?.code;
  // With no items the link is told to drop its top line, as the counts already end in a line of
  // their own.
  return (
    <View style={styles.card}>
      <CardTitle title={title} />
      {isRecord(counts) ? (
        <View style={styles.counts}>
          <Text style={styles.stock}>{`为您统计到${wordsOf(counts.codeName) ?? ''}的搜索结果：`}</Text>
          <MessageAnalysis
            rows={[
              {label: '利好', value: counts.kanduoNum},
              {label: '中性', value: counts.zhongxingNum},
              {label: '利空', value: counts.kankongNum},
            ]}
            total={counts.totalNum}
            unit="条"
          />
        </View>
      ) : null}
      {items.length > 0 ? (
        <View style={styles.items}>
          {items.map((item, i) => (
            <SentimentTagItem key={i} data={item} />
          ))}
        </View>
      ) : null}
      <MoreView deleteTopLine={items.length === 0} url={code ? `${Monitor}${encodeURIComponent(code)}` : undefined} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32)},
  counts: {gap: pxToDim(32), paddingBottom: pxToDim(32), borderBottomWidth: onePx, borderColor: '#eeeeee'},
  stock: {fontSize: pxToDim(28), color: '#999999'},
  items: {gap: pxToDim(40), paddingVertical: pxToDim(32)},
});
