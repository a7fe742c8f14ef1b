import {type ComponentProps, createRef} from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {DropdownTitleBar} from '../../../commonView/bars/DropdownTitleBar';
import {FadingTitleBar, titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import type {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {ListPlaces} from '../../../commonView/lists/ListPlaces';
import {PeriodDialog} from '../../../commonView/TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../../../commonView/TimeViewDialog/TimeViewDialog';
import {
  type ClueOverview,
  type NewVisitors,
  queryUserOverviewData,
  type RankListParams,
  type VisitorRankRow,
} from '../../../core/api/marketing';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {hearNewDay} from '../../../core/hearNewDay';
import {openVisitor} from '../../../core/people/visitors';
import {ID_TOUXIANG, PAGE_VENTARO_YXZS_SHUJUZONGLAN} from '../../../core/StatIds';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {PopupView} from '../../../tessara/PopupView';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {statusBarHeight, windowHeight} from '../../../tessara/ScreenMetrics';
import {StickyTop} from '../../../tessara/StickyTop';
import {ViewPager} from '../../../tessara/ViewPager';
import {LagNotice} from './LagNotice';
import {MARankListHeader} from './MARankListHeader';
import {MARankTabHeader} from './MARankTabHeader';
import {MARankTableView, ROW_HEIGHT} from './MARankTableView';
import {COVER, COVER_HEIGHT, OverviewCover} from './OverviewCover';
import {INTERVALS, intervalOf, NEW_VISITORS, RANKS, type Rank} from './ranks';

/** The tabs, and the titles of the list's columns. */
const HEADING_HEIGHT = 88;
/** How many rows of each list are shown here. `AllDataPage` shows the others. */
const LIMIT = 50;

/** One value for each list. The keys are the lists' titles. */
type ByRank<Value> = Partial<Record<string, Value>>;

type State = {
  /** The list that is shown. */
  rank: Rank;
  /**
   * Whether the user has last touched the wide list on its names. From there a swipe turns to another list; on the figures it
   * moves these sideways.
   */
  isOnNames?: boolean;
  /** With which parameters each list is requested, if not with its `usual` ones. */
  params: ByRank<RankListParams>;
  /** Whether the first page of each list is loading. */
  loading: ByRank<boolean>;
  /** The day that the lists are about. Undefined on the day on which the screen was opened. */
  day?: string;
  /** The figures for the chosen interval. */
  figures?: ClueOverview;
  newVisitors?: NewVisitors;
};

/** How many people have looked at what the manager shared, and lists of the most active ones. */
export class MADataOverviewPage<Params extends object = object> extends BasePage<State, Params> {
  override state: State = {rank: NEW_VISITORS, params: {}, loading: {}};

  protected scroll = createRef<ScrollView>();
  protected dialog = createRef<TimeViewDialog>();
  protected scrollY = 0;
  private contentHeight = 0;
  protected popup = createRef<PopupView>();
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private pill = createRef<DropdownTitleBar>();
  private lists: ByRank<MARankTableView | null> = {};
  private places = new ListPlaces(RANKS.length);
  /** The lists that have reached `LIMIT` rows. Only these offer the button "查看全部". */
  private long = new Set<Rank>();
  private isPillShown = false;
  private fade = new Animated.Value(0);
  /** How far the figures of the wide list are moved sideways. */
  private scrollX = new Animated.Value(0);

  protected loadFigures = this.need(
    () => queryUserOverviewData(this.interval.interval),
    (figures) => this.setState({figures}),
  );

  override getPageName() {
    return PAGE_VENTARO_YXZS_SHUJUZONGLAN;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.places.top = COVER_HEIGHT;
    this.whenGone(hearNewDay((day) => this.beginDay(day)));
    this.loadFigures();
    this.postEvent(this.interval.eventId);
    this.postEvent(this.state.rank.eventId);
  }

  /**
   * `day` is the key of the lists, so each is replaced by a new one. This loads the new day's visitors when the user looks at it.
   */
  protected beginDay(day: string) {
    this.places.reset();
    this.setState({day, figures: undefined, newVisitors: undefined, loading: {}});
  }

  protected paramsOf(rank: Rank) {
    return this.state.params[rank.title] ?? rank.usual;
  }

  protected get interval() {
    return intervalOf(this.paramsOf(NEW_VISITORS).interval);
  }

  private get list() {
    return this.lists[this.state.rank.title];
  }

  private pull = () => this.list?.refresh();

  /** Changes the parameters of a list. The list then loads its rows again by itself. */
  private ask(rank: Rank, params: RankListParams) {
    this.setState((state) => ({params: {...state.params, [rank.title]: params}}));
  }

  private chooseInterval = ({period}: {period: string}, eventId = '') => {
    const chosen = INTERVALS.find(({date}) => date === period);
    this.postEvent(eventId);
    if (!chosen || chosen === this.interval) {
      return;
    }
    this.dialog.current?.hide();
    this.places.reset();
    this.ask(NEW_VISITORS, {...this.paramsOf(NEW_VISITORS), interval: chosen.interval});
    this.setState({figures: undefined, newVisitors: undefined}, this.loadFigures);
  };

  private begin = (rank: Rank) => {
    this.scrollTo(0);
    this.setState(({loading}) => ({loading: {...loading, [rank.title]: true}}));
  };

  private end = (rank: Rank, isSucc: boolean, newVisitors?: NewVisitors) => {
    this.setState((state) => ({
      loading: {...state.loading, [rank.title]: false},
      newVisitors: newVisitors ?? state.newVisitors,
    }));
    this.popup.current?.tellLoaded(isSucc);
  };

  private scrollTo(y: number) {
    this.scrollY = y;
    this.places.scrollTo(y, this.scroll.current);
    this.updatePill();
  }

  private touch = (isOnNames: boolean) => {
    if (isOnNames !== this.state.isOnNames) {
      this.setState({isOnNames});
    }
  };

  private openTab = (index: number) => {
    this.postEvent(RANKS[index]?.eventId ?? '');
    this.pager.current?.setPage(index, false);
    this.showRank(index);
  };

  /**
   * Called after a tap on a tab and after a swipe. A list that the user has read before is shown where they left it, and one that
   * is still loading from its top.
   */
  private showRank(index: number) {
    const rank = RANKS[index];
    if (rank && rank !== this.state.rank) {
      this.scrollY = this.places.show(index);
      this.setState({rank}, () => this.scrollTo(this.scrollY));
    }
  }

  private follow = (y: number) => {
    this.scrollY = y;
    this.places.follow(y);
    this.fade.setValue(Math.min(1, Math.max(0, y) / (124 + statusBarHeight())));
    this.updatePill();
    if (y >= this.contentHeight - (windowHeight() - titleBarHeight()) - 50) {
      this.list?.loadMore();
    }
  };

  private updatePill() {
    const {rank} = this.state;
    if (this.list?.isFull()) {
      this.long.add(rank);
    }
    const isShown = this.long.has(rank) && this.scrollY >= statusBarHeight() + 158;
    if (isShown !== this.isPillShown) {
      this.isPillShown = isShown;
      if (isShown) {
        this.pill.current?.showList('查看全部');
      } else {
        this.pill.current?.hideList();
      }
    }
  }

  private openAll = () => {
    const {scrollY, list} = this;
    // Until the page is scrolled, the cover and the headings leave about this much of the window to the rows.
    const readTo = scrollY + 0.45 * windowHeight();
    this.gotoPage('AllDataPage', {
      pageIndex: RANKS.indexOf(this.state.rank),
      ...list?.getLoaded(),
      scrollY,
      startIndex: Math.min(LIMIT, Math.ceil(readTo / ROW_HEIGHT)),
    });
  };

  private openVisitor = (visitor: VisitorRankRow) => {
    this.postEvent(ID_TOUXIANG);
    openVisitor(this.push, visitor);
  };

  override renderPage() {
    const {rank, isOnNames, figures, newVisitors} = this.state;
    // The servers count the figures and the list of new visitors at different times.
    const lags = figures && newVisitors?.update_time && newVisitors.new_visitors !== figures.new_visitors;
    return (
      <View style={styles.page}>
        <LinearGradientView {...COVER} style={{width: '100%', height: titleBarHeight()}}>
          <FadingTitleBar title="数据总览" showsTitle fade={this.fade} goBack={() => this.closePage()} />
        </LinearGradientView>
        {lags ? <LagNotice /> : null}
        <View style={styles.page}>
          <PullScrollView {...this.scrollProps()} stickyHeaderIndices={[1]}>
            <OverviewCover
              interval={this.interval.date}
              figures={{...figures, ...(newVisitors && {new_visitors: newVisitors.new_visitors})}}
              onPress={() => this.dialog.current?.show()}
            />
            <StickyTop>
              <MARankTabHeader ref={this.tabs} onSelected={this.openTab} />
              {this.renderTitles(rank)}
            </StickyTop>
            <ViewPager
              ref={this.pager}
              // Otherwise a swipe that moves the figures sideways would sometimes turn to another list as well.
              scrollEnabled={!rank.isWide || isOnNames === true}
              minHeight={windowHeight() - titleBarHeight() - HEADING_HEIGHT}
              onPageScroll={(position, offset) => {
                this.places.align();
                this.tabs.current?.scrollSelLine(position, offset);
              }}
              onPageSelected={(index) => {
                this.tabs.current?.setSelectedIndex(index);
                this.showRank(index);
              }}
            >
              {RANKS.map((one, i) => (
                <Animated.View key={one.title} style={{transform: [{translateY: this.places.shifts[i] ?? 0}]}}>
                  {this.renderList(one, {limit: LIMIT, onTouch: this.touch})}
                </Animated.View>
              ))}
            </ViewPager>
          </PullScrollView>
          <PopupView ref={this.popup} />
        </View>
        <DropdownTitleBar ref={this.pill} onPress={this.openAll} />
      </View>
    );
  }

  protected scrollProps() {
    return {
      ref: this.scroll,
      style: styles.page,
      refreshing: Object.values(this.state.loading).some(Boolean),
      onRefresh: this.pull,
      onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => this.follow(nativeEvent.contentOffset.y),
      onContentSizeChange: (_width: number, height: number) => {
        this.contentHeight = height;
      },
    };
  }

  protected renderTitles(rank: Rank) {
    return (
      <MARankListHeader
        rank={rank}
        params={this.paramsOf(rank)}
        scrollX={this.scrollX}
        onSort={(params) => this.ask(rank, params)}
      />
    );
  }

  protected renderList(
    rank: Rank,
    settings: Pick<ComponentProps<typeof MARankTableView>, 'limit' | 'begun' | 'onTouch'>,
  ) {
    return (
      <MARankTableView
        key={this.state.day}
        ref={(list) => {
          this.lists[rank.title] = list;
        }}
        rank={rank}
        params={this.paramsOf(rank)}
        isShown={rank === this.state.rank}
        scrollX={this.scrollX}
        onOpen={this.openVisitor}
        onBegin={this.begin}
        onEnd={this.end}
        {...settings}
      />
    );
  }

  override renderPageDialog() {
    return (
      <PeriodDialog
        dialog={this.dialog}
        periods={INTERVALS}
        chosen={{period: this.interval.date, start: '', end: ''}}
        onChoose={this.chooseInterval}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
});
