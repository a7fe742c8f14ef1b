/*
 * Draws one message as a tag beside its text and time, for the list in `MessageMonitorView`.
 */
import {StyleSheet, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {plainText} from '../../language/html';
import {timeText} from '../../language/times';
import {pxToDim} from '../../language/VALayoutUtils';
import {LabelTag} from './LabelTag';

/**
 * Here 2 is bad and 3 is neutral, which differs from the order in which `MessageMonitorView` lists
 * its counts.
 */
const TAGS: Partial<Record<string, {label: string; color: string}>> = {
  1: {label: '利好', color: '#e93030'},
  2: {label: '利空', color: '#009900'},
  3: {label: '中性', color: '#ff801a'},
};

type Sentiment = {tag_type?: unknown; content?: unknown; pubtime?: unknown};

/** A message about a stock, with a tag that tells whether it is good or bad news. */
export const SentimentTagItem = ({data: {tag_type, content, pubtime}}: {data: Sentiment}) => {
  // Just the first record of `content` is read; an empty list gives no text.
  const text = recordsOf(content)[0]?.text;
  // Text and time are both required, but the type isn't: an unknown one, such as 4, gives an
  // invisible tag.
  return text && pubtime ? (
    <View style={styles.row}>
      <LabelTag {...TAGS[String(tag_type)]} style={styles.tag} />
      <View style={styles.message}>
        <Text style={styles.text} numberOfLines={2}>
          {plainText(text)}
        </Text>
        <Text style={styles.time}>{timeText(pubtime)}</Text>
      </View>
    </View>
  ) : null;
};

/**
 * The tag has a fixed width, so the messages line up whatever the tag says.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: pxToDim(16)},
  tag: {width: pxToDim(64), marginTop: pxToDim(8)},
  message: {flex: 1, gap: pxToDim(8)},
  text: {fontSize: pxToDim(30), lineHeight: pxToDim(44), color: '#323232'},
  time: {fontSize: pxToDim(24), color: '#999999'},
});
