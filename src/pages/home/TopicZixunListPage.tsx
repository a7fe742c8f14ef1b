import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {querySubject, type ZixunTopicDetail} from '../../core/api/news';
import {BasePage} from '../../core/BasePage';
import {type Id, isSameId} from '../../core/ids';
import {ID_SOUSUO, ID_ZUIRE, ID_ZUIREDIANJI, ID_ZUIXINDIANJI, PAGE_VENTARO_HUATI_XIANGQING} from '../../core/StatIds';
import {ImageView} from '../../tessara/ImageView';
import {PullScrollView} from '../../tessara/PullScrollView';
import {onePx, windowHeight} from '../../tessara/ScreenMetrics';
import {StickyTop} from '../../tessara/StickyTop';
import {Text} from '../../tessara/Text';
import {everyTap} from '../../tessara/tapPairs';
import {ViewPager} from '../../tessara/ViewPager';
import {TopicCounts} from './TopicCounts';
import {TopicSearchBar} from './TopicSearchBar';
import {ZixunContent} from './ZixunContent';

const HOTTEST = 1;
const LISTS = [
  {title: '最新', clickEventId: ID_ZUIXINDIANJI},
  {title: '最热', clickEventId: ID_ZUIREDIANJI},
];

const DOUBLE_TAP_MS = 200;
const REFRESH_MS = 500;
const LEAST_HEIGHT = 300;
const LOAD_MARGIN = 50;
const LOAD_EVERY_MS = 2000;

/** Shown until the topic is loaded. `Text` draws "--" for a count that is `NaN`. */
const NO_TOPIC: ZixunTopicDetail = {
  title: '',
  total: Number.NaN,
  recommend_num: Number.NaN,
  today_num: Number.NaN,
};

type Params = {
  subject_id: Id;
  /** Called with the topic's title when the user taps the search box. */
  callback: (title: string) => void;
};

/** One topic: its newest news beside its hottest. */
export class TopicZixunListPage extends BasePage<object, Params> {
  override pageTitle = '话题详情';

  private subject_id?: Id = this.getParam('subject_id');
  private item = NO_TOPIC;
  private index = 0;
  private refreshing = false;
  /** Whether the lists are loading already, so that `refresh` needn't load them. */
  private isFirst = true;
  private clickTime = [0, 0];
  /** How far down each list was left. */
  private scrollY = [0, 0];
  private lastloadmoreTime = 0;
  private contentHeight = 0;
  private timer?: ReturnType<typeof setTimeout>;

  private scroll: ScrollView | null = null;
  private pager: ViewPager | null = null;
  private lists: (ZixunContent | null)[] = [];

  private loadTopic = this.need(
    () => this.subject_id && querySubject(this.subject_id),
    (topic) => {
      if (topic.title) {
        this.item = topic;
        this.forceUpdate();
      }
    },
  );

  override getPageName() {
    return PAGE_VENTARO_HUATI_XIANGQING;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.refresh();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.timer);
  }

  /** The navigator hands an open screen another topic rather than opening a second one. */
  override componentDidUpdate() {
    const id: Id | undefined = this.getParam('subject_id');
    if (!id || isSameId(id, this.subject_id)) {
      return;
    }
    this.subject_id = id;
    this.scrollY = [0, 0];
    this.isFirst = true;
    for (const list of this.lists) {
      list?.updateSubjectId(id);
      list?.refresh();
    }
    this.scrollTo(0, false);
    this.item = NO_TOPIC;
    this.refresh();
  }

  private refresh = () => {
    this.loadTopic();
    this.refreshing = true;
    this.forceUpdate();
    if (!this.isFirst) {
      this.lists[this.index]?.refresh();
    }
    this.isFirst = false;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.refreshing = false;
      this.forceUpdate();
    }, REFRESH_MS);
  };

  private scrollTo(y: number, animated = true) {
    this.scroll?.scrollTo({y, animated});
  }

  private onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    this.scrollY[this.index] = y;
    const now = Date.now();
    const height = windowHeight();
    if (y >= this.contentHeight - height - LOAD_MARGIN && now - this.lastloadmoreTime > LOAD_EVERY_MS) {
      this.lastloadmoreTime = now;
      this.lists[this.index]?.loadMore();
    }
  };

  private select(index: number) {
    const y = this.scrollY[index] ?? 0;
    this.index = index;
    // The lists differ in height. The page can be scrolled to `y` only after the other list has been drawn.
    this.forceUpdate(() => this.scrollTo(y, false));
  }

  private pressTab(index: number) {
    if (index !== this.index) {
      if (index === HOTTEST) {
        this.postEvent(ID_ZUIRE);
      }
      this.pager?.setPage(index);
      this.select(index);
    }
    const now = Date.now();
    const isDouble = now - (this.clickTime[index] ?? 0) < DOUBLE_TAP_MS;
    this.clickTime = [0, 0];
    if (isDouble) {
      this.scrollTo(0);
      this.scrollY[index] = 0;
      this.refresh();
    } else {
      this.clickTime[index] = now;
    }
  }

  private search = () => {
    const {title} = this.item;
    this.postEvent(ID_SOUSUO);
    this.callback(title);
    this.gotoPage('TopicSearchPage', {searchKeyWord: title});
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <TopicSearchBar text={this.item.title} onPress={this.search} />
        <View style={styles.page}>
          <PullScrollView
            ref={(scroll) => {
              this.scroll = scroll;
            }}
            refreshing={this.refreshing}
            onRefresh={this.refresh}
            progressViewOffset={10}
            onScroll={this.onScroll}
            onContentSizeChange={(_width, height) => {
              this.contentHeight = height;
            }}
            stickyHeaderIndices={[1]}
          >
            {this.renderHead()}
            <StickyTop>{this.renderTabs()}</StickyTop>
            {this.subject_id ? this.renderLists(this.subject_id) : null}
          </PullScrollView>
        </View>
      </View>
    );
  }

  private renderHead() {
    const {pic, title} = this.item;
    return (
      <View style={styles.head}>
        <ImageView source={{uri: pic}} style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.title} numberOfLines={2}>
            {title}
          </Text>
          <TopicCounts topic={this.item} fontSize={12} gap={12} />
        </View>
      </View>
    );
  }

  private renderTabs() {
    return (
      <View style={styles.tabs} accessibilityRole="tablist">
        {LISTS.map(({title}, index) => {
          const isCurrent = index === this.index;
          return (
            <Pressable
              key={title}
              style={styles.tab}
              onPress={everyTap(() => this.pressTab(index))}
              accessibilityRole="tab"
              aria-selected={isCurrent}
            >
              <Text style={[styles.tabText, isCurrent && styles.current]}>{title}</Text>
              {isCurrent ? <View style={styles.underline} /> : null}
            </Pressable>
          );
        })}
      </View>
    );
  }

  private renderLists(subjectId: Id) {
    return (
      <ViewPager
        ref={(pager) => {
          this.pager = pager;
        }}
        minHeight={LEAST_HEIGHT}
        onPageSelected={(index) => this.select(index)}
      >
        {LISTS.map(({title, clickEventId}, index) => (
          <ZixunContent
            key={title}
            ref={(list) => {
              this.lists[index] = list;
            }}
            subject_id={subjectId}
            ishot={index === HOTTEST}
            clickEventId={clickEventId}
            navigation={this.props.navigation}
          />
        ))}
      </ViewPager>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  head: {
    flexDirection: 'row',
    gap: 14,
    paddingHorizontal: 18,
    paddingVertical: 24,
    borderBottomWidth: 10,
    borderBottomColor: '#F5F6F8',
  },
  picture: {width: 78, height: 78, borderRadius: 4},
  texts: {flex: 1, justifyContent: 'space-between', paddingVertical: 2},
  title: {fontSize: 20, lineHeight: 27, fontWeight: 'bold', color: '#1b1b28'},
  tabs: {flexDirection: 'row', backgroundColor: '#ffffff', borderBottomWidth: onePx, borderBottomColor: '#EAECF2'},
  tab: {width: '50%', height: 44, alignItems: 'center', justifyContent: 'center'},
  tabText: {fontSize: 14, color: '#828894'},
  current: {color: '#1379FF'},
  underline: {position: 'absolute', left: 20, right: 20, bottom: 2, height: 2, backgroundColor: '#1379FF'},
});
