import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import {VAHtmlView} from '../VAHtmlView';

/** What has been found, as the pages with all of it know it. */
export type Found = {newsTitle?: unknown; newsContent?: unknown; date?: unknown; source?: unknown; url?: unknown};

type Props = {
  found: Found;
  /** The way to more of it. */
  children?: ReactNode;
};

/** One result in a bubble of its own, in which the words that were looked for are red. */
export const SearchSourceItem = ({found: {newsTitle, newsContent, date, source, url}, children}: Props) => (
  <View style={styles.bubble}>
    <Pressable style={styles.item} disabled={!url} accessibilityRole="link" onPress={() => jumpBrowser(String(url))}>
      {newsTitle ? <VAHtmlView html={String(newsTitle)} style={styles.title} numberOfLines={2} isSearch /> : null}
      {newsContent ? <VAHtmlView html={String(newsContent)} style={styles.text} numberOfLines={2} isSearch /> : null}
      <View style={styles.origin}>
        {date ? <Text style={styles.small}>{String(date)}</Text> : null}
        {source ? <Text style={styles.small}>{String(source)}</Text> : null}
      </View>
    </Pressable>
    {children}
  </View>
);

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
  origin: {flexDirection: 'row', gap: pxToDim(20)},
  small: {marginTop: pxToDim(23), fontSize: pxToDim(24), color: '#999999'},
});
