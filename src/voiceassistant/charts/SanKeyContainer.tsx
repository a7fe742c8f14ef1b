/*
 * Shows one page of text entries at a time, with tabs to switch between the pages. The page index
 * in state decides which tab is marked and which page's records are unpacked into labelled lines.
 * A tap on a tab first releases the scroll lock of the chat through the store, then stores the new
 * index, and the entries are worked out again on that render. With no pages at all, nothing is
 * drawn.
 */
import {useState} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useDispatch} from 'react-redux';
import {recordOf, recordsOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {doUpdateBubbleListLayoutScrollLock} from '../state/BubbleMessageReducer';
import {VASectionTitle} from './titles';

type Page = {title?: string; data?: unknown};

type Props = {
  data?: {title?: string; data?: Page[]};
  container?: StyleProp<ViewStyle>;
};

/**
 * Tells in sentences where money flowed from and to, on several pages under tabs. The last page is the newest, and is shown
 * first.
 */
export const SanKeyContainer = ({data, container}: Props) => {
  const dispatch = useDispatch();
  const pages = data?.data ?? [];
  const [chosen, setChosen] = useState<number>();
  // Until a tab is tapped, `chosen` stays undefined and the last page is shown: of three pages,
  // index 2. `??` is needed because page 0 is a valid choice, which `||` would discard.
  const current = chosen ?? pages.length - 1;
  // This return must stay below the hooks, which have to run in the same order on every render.
  if (pages.length === 0) {
    return null;
  }
  // A page without a title gets no tab, so each tab keeps its index in `pages`. With the titles A,
  // none, C, the tabs hold pages 0 and 2, and a tap on the second must select 2, not 1.
  const tabs = pages.flatMap(({title}, page) => (title ? {title, page} : []));
  // Only items of the type `simpletext` count. Each holds a `result` list, each result a `content`
  // list, and all of these are joined into one flat list in their given order.
  const entries = recordsOf(pages[current]?.data)
    .filter(({show_type}) => show_type === 'simpletext')
    .flatMap((item) => recordsOf(recordOf(item.data).result))
    .flatMap(({content}) => recordsOf(content));
  return (
    <View style={[styles.card, container]}>
      <VASectionTitle title={data?.title} style={styles.heading} />
      {tabs.length > 0 ? (
        <View style={styles.tabs} accessibilityRole="tablist">
          {tabs.map(({title, page}, i) => (
            <Pressable
              key={page}
              style={[styles.tab, i === tabs.length - 1 && styles.last, i === 0 && styles.first]}
              accessibilityRole="tab"
              aria-selected={page === current}
              onPress={() => {
                // Another page may be higher. Without this, the chat could scroll to its end.
                dispatch(doUpdateBubbleListLayoutScrollLock(false));
                setChosen(page);
              }}
            >
              <Text style={[styles.title, page === current && styles.chosen]} numberOfLines={1}>
                {wordsOf(title)}
              </Text>
            </Pressable>
          ))}
        </View>
      ) : null}
      {entries.map(({label, text, labelColor}, i) => (
        <Text key={i} style={styles.entry}>
          {wordsOf(label) ? (
            <Text style={{color: wordsOf(labelColor) ?? 'orange'}}>{`${wordsOf(label)}: `}</Text>
          ) : null}
          {plainText(text) || '--'}
        </Text>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {marginTop: pxToDim(40), paddingHorizontal: 16, paddingBottom: pxToDim(32)},
  // The card has a margin at the top already.
  heading: {marginTop: 0},
  tabs: {
    flexDirection: 'row',
    height: pxToDim(84),
    marginBottom: pxToDim(24),
    borderTopWidth: onePx,
    borderBottomWidth: onePx,
    borderColor: '#eeeeee',
  },
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  first: {alignItems: 'flex-start'},
  last: {alignItems: 'flex-end'},
  title: {
    fontSize: pxToDim(28),
    lineHeight: pxToDim(75),
    color: '#323232',
    borderBottomWidth: pxToDim(5),
    borderBottomColor: 'transparent',
  },
  chosen: {color: '#e93030', borderBottomColor: '#e93030'},
  entry: {marginBottom: 6, fontSize: pxToDim(28), lineHeight: 22, color: '#323232'},
});
