import {Component, createRef} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {queryZixunList, type ZixunItem} from '../../core/api/news';
import {postEvent, postNewsEvent} from '../../core/api/statistics';
import type {Id} from '../../core/ids';
import {type Navigate, type Navigation, openers} from '../../core/navigation';
import {pickFirstKyc} from '../../core/openZixunPage';
import {ID_ZIXUN, PAGE_VENTARO_HUATI_XIANGQING, PAGE_VENTARO_INDEX} from '../../core/StatIds';
import {getNotExactTimeDiff} from '../../core/texts/relativeTimes';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {ImageView} from '../../tessara/ImageView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

/** A row is as high as its picture with the room around it, whatever its texts. */
export const ZIXUN_ROW_HEIGHT = 116 + onePx;

const SOURCE_LENGTH = 9;
const FEATURED = '精选';

type Props = {
  subject_id: Id;
  /** The hottest of the topic rather than the newest. */
  ishot: boolean;
  /** Whether the list scrolls by itself. Otherwise it is drawn at its full height, and the page around it scrolls. */
  scrollEnabled?: boolean;
  clickEventId: string;
  navigation?: Navigation;
};

/** The news of one topic. */
export class ZixunContent extends Component<Props> {
  private list = createRef<CommonListView<ZixunItem>>();
  private subjectId = this.props.subject_id;
  private isUnmount = false;

  /** A row of any list of news. */
  static renderSameNewsItem(
    item: ZixunItem,
    pageId = PAGE_VENTARO_INDEX,
    navigate?: Navigate,
    boldTitle = false,
    clickEventId = ID_ZIXUN,
  ) {
    const {seq, title, picture, create_time} = item;
    const kind = item.type === '推荐' ? FEATURED : item.type;
    const isKyc = item.is_kyc === 'Y';
    const open = () => {
      postNewsEvent(`seq_${seq}`);
      postEvent(clickEventId, pageId);
      if (navigate) {
        pickFirstKyc(navigate, seq, picture, isKyc);
      }
    };
    return (
      <Pressable style={({pressed}) => [styles.row, pressed && styles.pressed]} onPress={open} accessibilityRole="link">
        <View style={styles.texts}>
          <Text style={[styles.title, boldTitle && styles.bold]} numberOfLines={2}>
            {title}
          </Text>
          <View style={styles.facts}>
            {kind ? <Text style={[styles.kind, kind === FEATURED && styles.featured]}>{`[${kind}]`}</Text> : null}
            {isKyc ? <Text style={styles.kyc}>KYC</Text> : null}
            <Text style={styles.source} numberOfLines={1}>
              {(item.source ?? '').slice(0, SOURCE_LENGTH)}
              {create_time ? ` ⋅ ${getNotExactTimeDiff(Number(create_time) * 1000)}` : ''}
            </Text>
          </View>
        </View>
        {picture ? <ImageView source={{uri: picture}} style={styles.picture} /> : null}
      </Pressable>
    );
  }

  override componentWillUnmount() {
    this.isUnmount = true;
  }

  updateSubjectId(id: Id) {
    this.subjectId = id;
  }

  update() {
    this.list.current?.updateView();
  }

  refresh() {
    this.list.current?.refresh();
  }

  /** Does nothing in an empty list. If its first page has failed, the list offers the user to try again. */
  loadMore() {
    if (this.list.current?.hasData()) {
      this.list.current.refresh(false, true);
    }
  }

  request: ListRequest<ZixunItem> = (page, size, done) => {
    if (page > 1) {
      postEvent(`list.${page}`, PAGE_VENTARO_INDEX);
    }
    const query = {
      page,
      size,
      topic_id: this.subjectId,
      under_review: 'N' as const,
      flag: this.props.ishot,
    };
    queryZixunList(query, (isSucc, data) => {
      if (this.isUnmount) {
        return;
      }
      if (done(isSucc, isSucc ? data?.news_list : undefined) && !isSucc) {
        Toast.show('网络错误');
      }
    });
  };

  renderItem(item: ZixunItem) {
    const {clickEventId, navigation} = this.props;
    return ZixunContent.renderSameNewsItem(
      item,
      PAGE_VENTARO_HUATI_XIANGQING,
      openers(navigation).navigate,
      false,
      clickEventId,
    );
  }

  /**
   * Made only once, so that the list always gets the same props. With new props it would draw all its rows again, each time that
   * the page around it is redrawn.
   */
  private content = (
    <CommonListView<ZixunItem>
      ref={this.list}
      request={this.request}
      renderItem={({item}) => this.renderItem(item)}
      initRefresh
      pageStart={1}
      pageSize={20}
      enablePullTofresh={this.props.scrollEnabled === true}
      scrollEnabled={this.props.scrollEnabled === true}
      enableLoadMore={false}
      enableFooterComponent
      separatorHeight={0}
      rowHeight={ZIXUN_ROW_HEIGHT}
      emptyMsg="暂无数据"
    />
  );

  override render() {
    return <View style={[styles.list, this.props.scrollEnabled && styles.whole]}>{this.content}</View>;
  }
}

const styles = StyleSheet.create({
  list: {backgroundColor: '#ffffff'},
  whole: {flex: 1},
  row: {
    marginHorizontal: 15,
    height: ZIXUN_ROW_HEIGHT,
    paddingVertical: 24,
    flexDirection: 'row',
    gap: 16,
    borderBottomWidth: onePx,
    borderBottomColor: '#EAECF2',
  },
  pressed: {opacity: 0.6},
  texts: {flex: 1, height: 68, justifyContent: 'space-between'},
  title: {fontSize: 16, lineHeight: 22, color: '#262626'},
  bold: {fontWeight: 'bold'},
  facts: {height: 14, flexDirection: 'row', alignItems: 'center', gap: 6},
  kind: {fontSize: 10, color: '#B2B7C2'},
  featured: {color: '#DFC091'},
  kyc: {
    paddingHorizontal: 4,
    fontSize: 10,
    lineHeight: 14,
    borderRadius: 2,
    overflow: 'hidden',
    color: '#3377FF',
    backgroundColor: '#ebf1ff',
  },
  source: {flex: 1, fontSize: 10, color: '#A6A9B2'},
  picture: {width: 68, height: 68, borderRadius: 6},
});
