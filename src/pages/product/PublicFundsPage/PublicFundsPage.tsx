/*
 * Shows public funds as a pager with one list for each entry of `FUND_TYPES`, all inside a single
 * vertical scroll view with sticky tabs and headings. A tap on a tab and a swipe of the pager both
 * end in `showPage`, which sets `index`. Sort, periods and filter live in the state; changes to
 * them go through `ask`, and each render turns them into the query of every list. The scroll
 * offset goes through `follow` to `places`, which remembers where each list was, and to the list
 * in sight, which may then load more rows.
 */
import {createRef} from 'react';
import {Animated, type ScrollView, StyleSheet, View} from 'react-native';
import {RightViewWithTwoButton} from '../../../commonView/bars/HeaderRightView';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {ListPlaces} from '../../../commonView/lists/ListPlaces';
import {nextOrder, SORT_TYPE_DES, SortCell} from '../../../commonView/lists/SortCell';
import {FUND_COLUMNS, fundRow} from '../../../commonView/products/PublicFundItem';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import type {LocalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {type ScreenName, showTab} from '../../../core/navigation';
import {FilterType, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../../core/products/ProductTypeIds';
import * as StatIds from '../../../core/StatIds';
import {RestingRows} from '../../../tessara/NearRows';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {adjustScale, contentHeight, onePx, windowHeight} from '../../../tessara/ScreenMetrics';
import {StickyTop} from '../../../tessara/StickyTop';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {type Entry, EntryGrid} from '../EntryGrid';
import {FundCyclePicker} from './FundCyclePicker';
import {PublicFundsList} from './PublicFundsList';
import {FUND_TYPES, type FundFilter, type FundSort, isMoneyPage, labelsOf, periodsOf, queryOf} from './publicFundQuery';

const RANK = '基金排名';

/** The lists fill the height between the tabs with their headings, which stay at the top, and the periods at the bottom. */
const TABS_HEIGHT = 48 + 7 + 40;
/**
 * Comes to 44 + 95 + 45 = 184 and is taken off the content height to get the pager's minimum
 * height. The 48, 7 and 40 in `TABS_HEIGHT` repeat the tab bar's `itemHeight` and the heights of
 * `band` and `headings` in the styles, so they must change together.
 */
const SHOWN_HEIGHT = 44 + TABS_HEIGHT + 45;

type State = {
  /** The place in `FUND_TYPES` of the kind that is shown. */
  index: number;
  sort: FundSort;
  /** Money funds have a period of their own. */
  period: string;
  /**
   * Kept apart because the choices differ: "年化" exists for money funds alone, "日" and "今年" for the
   * others alone.
   */
  moneyPeriod: string;
  filter: FundFilter;
  isRefreshing: boolean;
};

/** Public funds: one page, in which the lists of all kinds share the sort, the periods and the filter. */
export class PublicFundsPage extends BasePage<State> {
  override pageTitle = '基金';
  override state: State = {
    index: 0,
    sort: {sort_name: '涨幅', order: SORT_TYPE_DES},
    period: '今年',
    moneyPeriod: '年化',
    filter: {rank: '', companies: []},
    isRefreshing: false,
  };

  private scroll = createRef<ScrollView>();
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private lists = FUND_TYPES.map(() => createRef<PublicFundsList>());
  private places = new ListPlaces(FUND_TYPES.length);
  /**
   * Kept outside the state, as it changes with every batch of rows and nothing drawn depends on
   * it.
   */
  private contentHeight = 0;

  override getPageName() {
    return StatIds.PAGE_VENTARO_CHANPIN_GONGMU;
  }

  private get isMoney() {
    return isMoneyPage(this.state.index);
  }

  /**
   * Takes the index of any list, not just the one in sight, so that hidden lists get their own
   * period too.
   */
  private periodOf(index: number) {
    return isMoneyPage(index) ? this.state.moneyPeriod : this.state.period;
  }

  /** Called after a tap on a tab and after a swipe. A list that was scrolled before returns to its old place. */
  private showPage = (index: number) => {
    // A tap and the pager can both report the same page. Without this check the place of a list
    // already in sight would be handled as if it had just been opened.
    if (index !== this.state.index) {
      const y = this.places.show(index);
      // Scrolls in the callback of `setState`, when the new list has been rendered as the shown
      // one.
      this.setState({index}, () => this.places.scrollTo(y, this.scroll.current));
    }
  };

  /** Changes what the lists ask for, and scrolls back to their first rows. */
  private ask(changed: Partial<State>) {
    // The places of all lists are reset, not just the shown one's, as a new sort or filter gives
    // the hidden lists other rows too.
    this.places.scrollTo(this.places.reset(), this.scroll.current);
    // The cast only satisfies the type of `setState`. React merges the given keys and leaves the
    // rest of the state alone.
    this.setState(changed as State);
  }

  private sortBy(sort_name: FundSort['sort_name']) {
    const {sort} = this.state;
    // A second tap on the sorted column moves on from its present order. A tap on the other column
    // passes null, so the old column's order isn't carried over.
    this.ask({sort: {sort_name, order: nextOrder(sort.sort_name === sort_name ? sort.order : null)}});
  }

  private choosePeriod = (period: string) => {
    this.postEvent(StatIds.ID_SHIJIANDUAN);
    // With the money tab in sight, "周" changes `moneyPeriod` alone, and the queries of the other
    // lists stay as they were.
    this.ask(this.isMoney ? {moneyPeriod: period} : {period});
  };

  private search = () => this.gotoPage('SearchProductPage', {productTypeId: PRODUCT_TYPE_ID_RAISED_FUNDS});

  private openFilter = () => {
    const {rank, companies} = this.state.filter;
    // The answer replaces the whole filter. The page hands over a single group, so the rank is the
    // first choice of `groups[0]`. No choice gives an empty rank and null issuers give an empty
    // list, which is how a filter is cleared.
    const takeFilter: OnFilterTypePerform = (groups, issuers) =>
      this.ask({filter: {rank: groups[0]?.subFilterTypes[0] ?? '', companies: issuers ?? []}});
    this.gotoPage('ProductFilterPage', {
      selectedFilterTypes: [new FilterType(RANK, RANK, rank ? [rank] : [])],
      selectedIssuer: companies,
      selectedIssuerArea: null,
      productTypeId: PRODUCT_TYPE_ID_RAISED_FUNDS,
      onFilterTypePerform: takeFilter,
    });
  };

  private refresh = () => {
    this.setState({isRefreshing: true});
    this.lists[this.state.index]?.current?.refresh();
  };

  /**
   * Every list calls this after loading, also when nobody pulled to refresh. The check spares a
   * render in that case.
   */
  private endRefresh = () => {
    if (this.state.isRefreshing) {
      this.setState({isRefreshing: false});
    }
  };

  private follow = (y: number) => {
    this.places.follow(y);
    // Loads more when less than a window height is left below a window-high view. With content of
    // 3000 and a window of 800, that is at any offset above 1400.
    if (y > this.contentHeight - 2 * windowHeight()) {
      this.lists[this.state.index]?.current?.loadMore();
    }
  };

  /**
   * Builds a shortcut that counts the tap and then opens a page. `needLogin` is handed on to
   * `gotoPage`.
   */
  private entry(
    title: string,
    icon: Entry['icon'],
    pageName: ScreenName,
    eventId: string,
    {needLogin = false, isFirstOpenKey}: {needLogin?: boolean; isFirstOpenKey?: keyof LocalData} = {},
  ): Entry {
    const onPress = () => {
      this.postEvent(eventId);
      this.gotoPage(pageName, null, needLogin);
    };
    return {title, icon, isFirstOpenKey, onPress};
  }

  private entries: Entry[] = [
    this.entry('组合管理', Images.fundCombination, 'JijinZuhePage', StatIds.ID_ZUHE, {needLogin: true}),
    {
      title: '自选',
      icon: Images.icon_zixuan,
      // Written out by hand, as this shortcut switches to a main tab with `showTab` instead of
      // opening a page.
      onPress: () => {
        this.postEvent(StatIds.ID_ZIXUAN);
        showTab('FavMainPage');
      },
    },
    this.entry('定投计算', Images.financialCalculator, 'JisuanqiMainPage', StatIds.ID_DINGTOU, {needLogin: true}),
    this.entry('全景诊断', Images.icon_zhenduan, 'JijinZhenduanPage', StatIds.ID_ZHENDUAN),
    this.entry('基金对比', Images.productCompare, 'ProductComparePage', StatIds.ID_DUIBI),
    this.entry('主题基金', Images.icon_zhutijijin, 'ThemeFundListPage', StatIds.ID_ZHUTIJIJIN, {
      isFirstOpenKey: 'is_first_open_theme_fund',
    }),
    this.entry('新发基金', Images.icon_xinfajijin, 'NewDevelopmentFundPage', StatIds.ID_XINFAJIJIN, {
      isFirstOpenKey: 'is_first_open_new_dev_fund',
    }),
  ];

  override renderRightView() {
    const {rank, companies} = this.state.filter;
    return (
      <RightViewWithTwoButton
        leftIcon={Images.searchButton_black}
        leftLabel="搜索"
        onLeftButtonPress={this.search}
        rightIcon={rank || companies.length > 0 ? Images.filterSelected_black : Images.filter_black}
        rightLabel="筛选"
        onRightButtonPress={this.openFilter}
      />
    );
  }

  /**
   * The 2 in `stickyHeaderIndices` counts the children of the scroll view from 0: the grid, the
   * band, then `StickyTop`. A child added before it must raise the number. The period picker
   * stands outside the scroll view and so doesn't scroll away.
   */
  override renderPage() {
    const {index, isRefreshing} = this.state;
    return (
      <>
        <PullScrollView
          ref={this.scroll}
          style={styles.page}
          refreshing={isRefreshing}
          onRefresh={this.refresh}
          stickyHeaderIndices={[2]}
          onScroll={({nativeEvent}) => this.follow(nativeEvent.contentOffset.y)}
          onContentSizeChange={(_width, height) => {
            this.contentHeight = height;
          }}
        >
          <EntryGrid entries={this.entries} />
          <View
            style={styles.band}
            onLayout={({nativeEvent: {layout}}) => {
              // The lower edge of the band is where the tabs begin: a band at 200 with a height of
              // 7 gives 207.
              this.places.top = layout.y + layout.height;
            }}
          />
          <StickyTop>
            <View style={styles.tabs}>
              <TypeTabBar
                ref={this.tabs}
                typeArray={FUND_TYPES}
                itemWidth={100 * adjustScale}
                itemHeight={48}
                onSelected={(selected) => {
                  // A tap has to move the pager itself, whereas after a swipe `onPageSelected` has
                  // to move the tab bar.
                  this.pager.current?.setPage(selected, false);
                  this.showPage(selected);
                }}
              />
              <View style={styles.band} />
              {this.renderHeadings()}
            </View>
          </StickyTop>
          <ViewPager
            ref={this.pager}
            minHeight={contentHeight() - SHOWN_HEIGHT}
            onPageScroll={(position, offset) => {
              this.places.align();
              this.tabs.current?.scrollSelLine(position, offset);
            }}
            onPageSelected={(selected) => {
              this.postEvent(StatIds.ID_PUBLIC_FUND_TYPES[selected] ?? '');
              this.tabs.current?.setSelectedIndex(selected);
              this.showPage(selected);
            }}
          >
            {FUND_TYPES.map((type, i) => this.renderList(type, i))}
          </ViewPager>
        </PullScrollView>
        <FundCyclePicker
          periods={periodsOf(this.isMoney)}
          selected={this.periodOf(index)}
          onSelected={this.choosePeriod}
        />
      </>
    );
  }

  /**
   * All lists stay mounted and share one scroll offset, so each is moved by its own shift from
   * `places`. The period is looked up with `i`, not `index`: at the start the list of "货币型" asks
   * for "年化" and the others for "今年", whichever tab is shown.
   */
  private renderList(type: string, i: number) {
    const {index, sort, filter} = this.state;
    return (
      <Animated.View key={type} style={{transform: [{translateY: this.places.shifts[i] ?? 0}]}}>
        <RestingRows isResting={i !== index}>
          <PublicFundsList
            ref={this.lists[i]}
            query={queryOf(i, this.periodOf(i), sort, filter)}
            isShown={i === index}
            isMoney={isMoneyPage(i)}
            navigation={this.props.navigation}
            onLoaded={this.endRefresh}
          />
        </RestingRows>
      </Animated.View>
    );
  }

  private renderHeadings() {
    const {index, sort} = this.state;
    // Only the titles depend on the kind. Money funds with "年化" show "万份收益" and "七日年化", yet a tap
    // still sorts by "净值" or "涨幅".
    const labels = labelsOf(this.isMoney, this.periodOf(index));
    const cell = (column: FundSort['sort_name'], share: number) => (
      <SortCell
        title={labels[column]}
        order={sort.sort_name === column ? sort.order : null}
        style={{flex: share}}
        onPress={() => this.sortBy(column)}
      />
    );
    return (
      <View style={styles.headings}>
        <Text style={[styles.heading, styles.name]}>名称</Text>
        {cell('净值', FUND_COLUMNS.value)}
        {cell('涨幅', FUND_COLUMNS.change)}
        <Text style={[styles.heading, styles.last]}>诊断</Text>
      </View>
    );
  }
}

/**
 * Keys of `fundRow` win over the height written before it in `headings`, but not over the border
 * written after it.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  band: {height: 7, backgroundColor: Colors.gray_F5F5F7},
  tabs: {backgroundColor: Colors.white},
  headings: {
    height: 40,
    ...fundRow,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  heading: {fontSize: 12, color: Colors.gray_999999},
  name: {flex: FUND_COLUMNS.name},
  last: {flex: FUND_COLUMNS.right, textAlign: 'center'},
});
