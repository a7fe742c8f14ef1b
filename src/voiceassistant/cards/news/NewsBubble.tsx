/*
 * Draws a piece of news as a white bubble, with title and summary cut to two lines and left out
 * where missing. Both go through plainText, and the date through newsTime, so news of today show
 * just the time. Source and time stand below, source first. Without a url the bubble is disabled,
 * so the empty fallback doesn't reach jumpBrowser.
 */
import {Pressable, StyleSheet} from 'react-native';
import {Text} from '../../../tessara/Text';
import {plainText} from '../../language/html';
import {pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import {NewsOrigin} from './NewsOrigin';
import {type News, newsTime} from './news';

/** One piece of news that the assistant thinks worth telling. */
export const NewsBubble = ({news: {title, summary, date, source, url}}: {news: News}) => (
  <Pressable style={styles.bubble} disabled={!url} accessibilityRole="link" onPress={() => jumpBrowser(url ?? '')}>
    {title ? (
      <Text style={styles.title} numberOfLines={2}>
        {plainText(title)}
      </Text>
    ) : null}
    {summary ? (
      <Text style={styles.summary} numberOfLines={2}>
        {plainText(summary)}
      </Text>
    ) : null}
    <NewsOrigin date={date && newsTime(date)} source={source} isSourceFirst style={styles.origin} />
  </Pressable>
);

/**
 * The zero radius overrides borderRadius for the top left corner, which stays square.
 */
const styles = StyleSheet.create({
  bubble: {
    paddingTop: pxToDim(12),
    paddingBottom: pxToDim(32),
    paddingHorizontal: pxToDim(32),
    borderRadius: pxToDim(30),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  title: {fontSize: pxToDim(32), lineHeight: pxToDim(56), color: '#323232'},
  summary: {marginTop: pxToDim(8), fontSize: pxToDim(28), lineHeight: pxToDim(48), color: '#666666'},
  origin: {gap: pxToDim(16), marginTop: pxToDim(16)},
});
