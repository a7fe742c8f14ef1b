import {StyleSheet, TouchableOpacity} from 'react-native';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {querySubjectList, type ZixunTopic} from '../../core/api/news';
import {Colors} from '../../core/Colors';
import {KEY_TOPIC_SEARCH} from '../../core/StorageUtils';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {onePx} from '../../tessara/ScreenMetrics';
import {TopicFeedback} from './TopicFeedback';

/** Finds topics of the news. */
export class TopicSearchPage extends SearchBasePage<ZixunTopic> {
  override historySaveKey = KEY_TOPIC_SEARCH;
  override placeholder = '搜索热点话题/关键词';

  override request: ListRequest<ZixunTopic> = (page, size, done) =>
    querySubjectList(page, size, this.searchedWord, (isSucc, topics) => done(isSucc, isSucc ? topics.data : []));

  override listSettings(): Partial<CommonListViewProps<ZixunTopic>> {
    return {
      pageStart: 1,
      pageSize: 20,
      separatorHeight: 0,
      emptyView: <TopicFeedback key={this.searchedWord} word={this.searchedWord} />,
    };
  }

  override renderSearchItem({item: {id, topic_name}}: {item: ZixunTopic}) {
    return (
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="link"
        onPress={() => this.push('TopicZixunListPage', {subject_id: id})}
      >
        {getSearchKeyText(topic_name, this.searchedWord, styles.name)}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    height: 45,
    marginHorizontal: 15,
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  name: {fontSize: 14, color: Colors.black_262626},
});
