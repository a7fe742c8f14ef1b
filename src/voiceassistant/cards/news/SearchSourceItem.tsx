/*
 * Draws title and summary through VAHtmlView, so marks such as <em> can colour the words, and puts
 * date and source below. Pressing this part opens the url, and without one it is disabled. The
 * children stand beside the Pressable and not inside it, so a tap on their button doesn't open the
 * news as well.
 */
import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import {VAHtmlView} from '../VAHtmlView';
import {NewsOrigin} from './NewsOrigin';
import type {News} from './news';

/**
 * The containers pass null as children where there is nothing more to open.
 */
type Props = {
  news: News;
  /** A button that opens more. */
  children?: ReactNode;
};

/** One result in a bubble of its own. The words that were searched for are red. */
export const SearchSourceItem = ({news: {title, summary, date, source, url}, children}: Props) => (
  <View style={styles.bubble}>
    <Pressable style={styles.item} disabled={!url} accessibilityRole="link" onPress={() => jumpBrowser(url ?? '')}>
      {title ? <VAHtmlView html={title} style={styles.title} numberOfLines={2} isSearch /> : null}
      {summary ? <VAHtmlView html={summary} style={styles.text} numberOfLines={2} isSearch /> : null}
      <NewsOrigin date={date} source={source} style={styles.origin} />
    </Pressable>
    {children}
  </View>
);

/**
 * The padding belongs to the item and not to the bubble, so the line above a button runs from edge
 * to edge.
 */
const styles = StyleSheet.create({
  bubble: {
    width: pxToDim(560),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  item: {paddingHorizontal: pxToDim(32), paddingVertical: pxToDim(21)},
  title: {fontSize: pxToDim(34), lineHeight: pxToDim(52), color: '#323232'},
  text: {fontSize: pxToDim(28), lineHeight: pxToDim(44), color: '#666666'},
  origin: {gap: pxToDim(20), marginTop: pxToDim(23)},
});
