import {StyleSheet, View} from 'react-native';
import {hasValue} from '../../../core/texts/fields';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {pxToDim, UNIFORM_PADDING} from '../../language/VALayoutUtils';
import {LeftTextRow, tagWidthOf} from '../diagnosis/LeftTextRow';
import {SentimentTagItem} from '../diagnosis/SentimentTagItem';
import {SourceNewsList} from '../news/SourceNewsList';
import type {ComponentProps} from './ComponentAnswer';

const PAGE_SIZE = 3;
const NEUTRAL = 3;

type Row = Record<string, any>;

const asNews = (row: Row) => ({...row, date: row.time, summ: row.abstract, URL: row.url});

const asSentiment = (row: Row) => ({
  ...row,
  content: [{text: row.abstract}],
  pubtime: row.time,
  tag_type: String(row.type) === '0' ? NEUTRAL : row.type,
});

/** News, or what is said about a stock. */
export const ListComponent = ({component: {config, data}}: ComponentProps) => {
  const {type, page_size} = recordOf(config);
  const rows = recordsOf(data).filter(({title, abstract}) => title || abstract);
  switch (rows.length > 0 && String(type)) {
    case '1':
    case '2':
      return (
        <View style={styles.list}>
          <SourceNewsList items={rows.map(asNews)} />
        </View>
      );
    case '3':
      return <ListComponentItems rows={rows} pageSize={Number(page_size) > 0 ? Number(page_size) : PAGE_SIZE} />;
    default:
      return null;
  }
};

/** The first few rows: messages with a tag such as "利好", or comments with a tag that tells what they are about. */
const ListComponentItems = ({rows, pageSize}: {rows: Row[]; pageSize: number}) => {
  const areMessages = hasValue(rows[0]?.type) && hasValue(rows[0]?.time);
  const items = areMessages ? rows.map(asSentiment) : rows;
  const rest = areMessages ? styles.moreMessages : styles.moreComments;
  const tagWidth = Math.max(...rows.map(({title}) => tagWidthOf(title)));
  return (
    <View style={[styles.list, styles.items, items.length > pageSize && rest]}>
      {items
        .slice(0, pageSize)
        .map((item: Row, i) =>
          item.content && item.tag_type ? (
            <SentimentTagItem key={i} data={item} />
          ) : (
            <LeftTextRow key={i} leftText={item.title} text={item.abstract} tagWidth={tagWidth} />
          ),
        )}
    </View>
  );
};

const styles = StyleSheet.create({
  list: {paddingVertical: UNIFORM_PADDING},
  items: {gap: pxToDim(40), paddingHorizontal: pxToDim(32)},
  // If there are more rows than are shown, there is about as much room below the last one as between two rows.
  moreMessages: {paddingBottom: UNIFORM_PADDING + pxToDim(20)},
  moreComments: {paddingBottom: UNIFORM_PADDING + pxToDim(32)},
});
