import {createRef} from 'react';
import {Image, type ImageSourcePropType, Pressable, StyleSheet, View} from 'react-native';
import {querySubjectList, type ZixunTopic} from '../../core/api/news';
import {BasePage} from '../../core/BasePage';
import {NEW_DAY} from '../../core/EventNames';
import {Images} from '../../core/Images';
import {ID_HUATIDIANJI, ID_SOUSUO, PAGE_VENTARO_HUATI} from '../../core/StatIds';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {ImageView} from '../../tessara/ImageView';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {TopicCounts} from './TopicCounts';
import {TopicSearchBar} from './TopicSearchBar';

const TOP = 3;

/** All hot topics by their rank. */
export class TopicMainPage extends BasePage {
  override pageTitle = '热点话题';
  override hideSeparator = true;

  private places: ImageSourcePropType[] = [Images.icon_top1, Images.icon_top2, Images.icon_top3];

  private list = createRef<CommonListView<ZixunTopic>>();

  override getPageName() {
    return PAGE_VENTARO_HUATI;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(NEW_DAY, () => this.list.current?.startAnew(true));
  }

  private request: ListRequest<ZixunTopic> = (page, size, done) =>
    querySubjectList(page, size, '', (isSucc, data) => {
      if (this.isUnmount) {
        return;
      }
      if (done(isSucc, isSucc ? data?.data : undefined) && !isSucc) {
        Toast.show('网络出错啦，下拉刷新试试');
      }
    });

  private search = () => {
    this.postEvent(ID_SOUSUO);
    this.gotoPage('TopicSearchPage');
  };

  private open({id}: ZixunTopic) {
    this.postEvent(ID_HUATIDIANJI);
    this.gotoPage('TopicZixunListPage', {subject_id: id});
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <TopicSearchBar text="搜索热点话题/关键词" isCentred onPress={this.search} />
        <CommonListView<ZixunTopic>
          ref={this.list}
          request={this.request}
          renderItem={({item, index}) => this.renderRow(item, index)}
          initRefresh
          pageStart={1}
          pageSize={20}
          separatorHeight={0}
          emptyMsg="暂无数据"
          style={styles.list}
        />
      </View>
    );
  }

  private renderRow(topic: ZixunTopic, index: number) {
    const isTop = index < TOP;
    const card = [styles.top, index === 0 && styles.first];
    const row = [styles.ranked, index === TOP && styles.firstRanked];
    return (
      <Pressable style={isTop ? card : row} onPress={() => this.open(topic)} accessibilityRole="button">
        {isTop ? null : (
          <View style={styles.number}>
            <Text style={styles.numberText}>{index + 1}</Text>
          </View>
        )}
        <View style={isTop ? styles.texts : styles.rankedTexts}>
          {isTop ? <Image source={this.places[index]} style={styles.place} /> : null}
          <Text style={styles.name} numberOfLines={2}>
            {topic.topic_name}
          </Text>
          <TopicCounts topic={topic} fontSize={10 * adjustScale} gap={8} />
        </View>
        {topic.picture ? <ImageView source={{uri: topic.picture}} style={styles.picture} /> : null}
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#F5F6F8'},
  list: {backgroundColor: '#ffffff'},
  top: {
    marginHorizontal: 15,
    marginVertical: 6,
    padding: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 6,
    backgroundColor: '#ffffff',
    boxShadow: '0 1px 8px rgba(38, 38, 38, 0.1)',
  },
  first: {marginTop: 12},
  texts: {flex: 1, gap: 8},
  place: {width: 32, height: 20},
  name: {fontSize: 16 * adjustScale, lineHeight: 22, color: '#262626'},
  picture: {width: 68, height: 68, borderRadius: 4},
  ranked: {
    height: 108,
    marginHorizontal: 15,
    paddingVertical: 20,
    paddingRight: 12,
    flexDirection: 'row',
    gap: 12,
    borderBottomWidth: onePx,
    borderBottomColor: '#EAECF2',
  },
  firstRanked: {height: 114, paddingTop: 26},
  number: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: '#F0F1F5',
  },
  numberText: {fontSize: 14 * adjustScale, color: '#828894'},
  rankedTexts: {flex: 1, justifyContent: 'space-between'},
});
