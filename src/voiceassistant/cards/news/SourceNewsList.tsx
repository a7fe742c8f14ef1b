/*
 * Reads news from an answer, strips their markup and deals them out to the pages of a ViewPager.
 * The pager reports the selected page, which is kept as state and decides which dot is dark. Row
 * heights are computed beforehand by heightOf, which both the pager's height and the rows
 * themselves use. With no news just the title is drawn, and with a single page there are no dots
 * and no scrolling.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {CardTitle} from '../../charts/titles';
import {plainText} from '../../language/html';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import {NewsOrigin} from './NewsOrigin';
import {type News, newsIn} from './news';

const PAGE_SIZE = 3;

/**
 * These heights are the sum of the styles below and must change with them. Padding, headline,
 * summary and origin make 20 + 44 + 16 + 36 + 24 + 33 + 20 = 193, and the rest is for the border.
 * Without a summary 52 fall away.
 */
const heightOf = ({summary}: News) => pxToDim(summary ? 194 : 142);

type Props = {
  title?: string;
  /** The news, as an answer holds them. */
  items: unknown;
};

/** News on pages of three, side by side. */
export const SourceNewsList = ({title, items}: Props) => {
  const [current, setCurrent] = useState(0);
  // Markup goes before the heights are computed, so heightOf sees the same summary that a row
  // draws.
  const news = newsIn(items).map(({title, summary, ...one}) => ({
    ...one,
    title: plainText(title),
    summary: plainText(summary),
  }));
  // Seven news give three pages, the last with one row, as slice stops at the end of the list.
  const pages = Array.from({length: Math.ceil(news.length / PAGE_SIZE)}, (_, page) =>
    news.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
  );
  // The tallest page sets the height for the pager: three rows with summaries need 582, three
  // without 426. Math.max of no heights would be -Infinity, so the pager is drawn only if there is
  // a page.
  const heights = pages.map((page) => page.reduce((height, one) => height + heightOf(one), 0));
  return (
    <View>
      <View style={styles.title}>
        <CardTitle title={title} />
      </View>
      {pages.length > 0 ? (
        <View style={styles.pager}>
          <ViewPager minHeight={Math.max(...heights)} scrollEnabled={pages.length > 1} onPageSelected={setCurrent}>
            {pages.map((page, i) => (
              <View key={i} style={styles.page}>
                {page.map((one, at) => (
                  <NewsItem key={at} news={one} />
                ))}
              </View>
            ))}
          </ViewPager>
        </View>
      ) : null}
      {pages.length > 1 ? (
        <View style={styles.dots}>
          {pages.map((_, i) => (
            <View key={i} style={[styles.dot, i === current && styles.current]} />
          ))}
        </View>
      ) : null}
    </View>
  );
};

/**
 * A row of fixed height, with one line for each text. The date stays as newsIn has read it and
 * isn't shortened by newsTime.
 */
const NewsItem = ({news}: {news: News}) => {
  const {title, summary, date, source, url} = news;
  return (
    <Pressable
      style={[styles.row, {height: heightOf(news)}]}
      disabled={!url}
      accessibilityRole="link"
      onPress={() => jumpBrowser(url ?? '')}
    >
      {title ? (
        <Text style={styles.headline} numberOfLines={1}>
          {title}
        </Text>
      ) : null}
      {summary ? (
        <Text style={styles.summary} numberOfLines={1}>
          {summary}
        </Text>
      ) : null}
      <NewsOrigin date={date} source={source} style={styles.origin} />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  title: {marginLeft: pxToDim(32)},
  pager: {marginTop: pxToDim(8)},
  page: {paddingHorizontal: pxToDim(32)},
  dots: {flexDirection: 'row', justifyContent: 'center', gap: pxToDim(16), marginVertical: pxToDim(16)},
  dot: {width: pxToDim(12), height: pxToDim(12), borderRadius: pxToDim(6), backgroundColor: '#cccccc'},
  current: {backgroundColor: '#666666'},
  row: {paddingVertical: pxToDim(20), borderBottomWidth: onePx, borderBottomColor: '#eeeeee'},
  headline: {fontSize: pxToDim(32), lineHeight: pxToDim(44), color: '#323232'},
  summary: {marginTop: pxToDim(16), fontSize: pxToDim(28), lineHeight: pxToDim(36), color: '#666666'},
  origin: {gap: pxToDim(40), marginTop: pxToDim(24)},
});
