/*
 * Edits a plan that is a fixed list of funds. Below the chosen funds it lists all public funds
 * with sortable columns, or what a search has found; both kinds of row go through `toggle`, which
 * adds or removes a fund. The chosen funds live in a plain field rather than in state, so each
 * change is followed by `update()`. `initData` must have loaded the plan before the lists are
 * drawn or `getPlan` gives a result.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {nextOrder, SORT_TYPE_DES, SortCell, type SortOrder} from '../../../commonView/lists/SortCell';
import {
  FUND_COLUMNS,
  Fund,
  fundRow,
  PublicFundItem,
  type PublicFundItemProps,
} from '../../../commonView/products/PublicFundItem';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {fundSearchProducts, obtainPublicFundList} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {FILTRATE_CONFITION_TYPE, FILTRATE_FUND_TYPE, MOST_PLAN_FUNDS} from '../plans/plans';
import {FiltrateSelectedBar} from './FiltrateSelectedBar';
import {loadPlan, type PlanParams, renderPlanFailure} from './loadPlan';
import type {PlanEditor} from './PlanEditor';

/**
 * The form in which a plan stores a fund, and also that of a search result, whereas the list of
 * all funds has `Fund` rows. `renderSearchItem` tells the two apart.
 */
type FundCode = {code: string; name: string};

/**
 * Only a picture: the tap is handled by the row around it.
 */
const SelectBox = ({isChosen}: {isChosen: boolean}) => (
  <Image source={isChosen ? Images.icon_kong_blue : Images.icon_kong} />
);

type ItemProps = PublicFundItemProps & {isChosen: boolean; onToggle: () => void};

/** A row of the list of all funds. A tap chooses the fund, rather than opening its page. */
class FiltrateFundSearchItem extends PublicFundItem<ItemProps> {
  override fundsDetailPress() {
    this.props.onToggle();
  }

  protected override get role() {
    return {accessibilityRole: 'checkbox', 'aria-checked': this.props.isChosen} as const;
  }

  /**
   * Uses the style of the heading "选择", so that the boxes stand below it.
   */
  override renderRightView(): ReactNode {
    return (
      <View style={styles.box}>
        <SelectBox isChosen={this.props.isChosen} />
      </View>
    );
  }
}

/** Edits a plan that is a list of funds. */
export class FiltrateFundView extends SearchBasePage<FundCode | Fund, PlanParams> implements PlanEditor {
  override isPage = false;
  // The screen around it has the title.
  override pageTitle = '';
  override rightTitle = '';
  override placeholder = '搜索';
  override autoFocus = false;
  override listsAll = true;

  /** Whether the plan is a list of funds. A plan with conditions belongs to `FiltrateConditionView`. */
  private isMine = this.getParam('filtrateType', FILTRATE_CONFITION_TYPE) === FILTRATE_FUND_TYPE;
  /**
   * Reads `isMine`, so it must stay below that field.
   */
  private funds: FundCode[] = (this.isMine && this.getParam('filtrateData')?.fund_codes) || [];
  /** Undefined until the saved plan has loaded, false if that has failed. */
  private isLoaded?: boolean;
  private hasChanged = false;
  /**
   * Goes out with each request for the list of all funds and decides which heading is marked as
   * sorted.
   */
  private sort: {sort_name: '净值' | '涨幅'; order: SortOrder} = {sort_name: '涨幅', order: SORT_TYPE_DES};
  /** How many the search has found. */
  private count = 0;

  initData() {
    if (!this.isLoaded) {
      loadPlan(this, this.isMine, (plan) => {
        // A null or undefined plan keeps the funds that are there, but only null counts as failed.
        this.funds = plan?.fund_codes ?? this.funds;
        this.isLoaded = plan !== null;
        this.update();
      });
    }
  }

  /**
   * Undefined while the plan isn't loaded, null when no fund is chosen.
   */
  getPlan() {
    if (!this.isLoaded) {
      return undefined;
    }
    return this.funds.length > 0 ? {fund_codes: this.funds} : null;
  }

  hasEdit() {
    return this.hasChanged;
  }

  clear() {
    this.funds = [];
    this.update();
  }

  /**
   * `toggle` and the bar of selected funds both come through here, so that `hasEdit` notices the
   * change.
   */
  private change(funds: FundCode[]) {
    this.hasChanged = true;
    this.funds = funds;
    this.update();
  }

  /**
   * Compares codes, as the same fund can come as different objects from the saved plan, the search
   * and the list. Removal is tried before the limit, so that a full plan can still lose a fund.
   */
  private toggle({code, name}: FundCode) {
    const {funds} = this;
    if (funds.some((fund) => fund.code === code)) {
      this.change(funds.filter((fund) => fund.code !== code));
    } else if (funds.length >= MOST_PLAN_FUNDS) {
      Toast.show(`最多可选择${MOST_PLAN_FUNDS}支基金`);
    } else {
      // Copies just these two fields, so that a `Fund` with its figures doesn't end up in the
      // plan.
      this.change([...funds, {code, name}]);
    }
  }

  override renderPageTitle() {
    return null;
  }

  /**
   * `page` counts from 0. The search is given an offset, so page 2 with 20 rows asks from 40 on;
   * the list of all funds takes the page number as it is.
   */
  override request: ListRequest<FundCode | Fund> = (page, size, done) => {
    const word = this.searchedWord;
    if (word) {
      fundSearchProducts('公募基金', size, page * size, word, (isSucc, funds) => {
        // `count` is set by the first page only, and only if `done` returns true. The total is
        // read from the first fund found, so an empty result gives 0.
        if (done(isSucc, isSucc ? funds : undefined) && page === 0) {
          this.count = isSucc ? (funds[0]?.total ?? 0) : 0;
          this.update();
        }
      });
      return;
    }
    this.count = 0;
    const filter = {基金周期: '今年', 基金类型: '全部', 基金排行: '', 基金公司: '', 基金代码: ''};
    obtainPublicFundList(
      {public_fund_type: '公募', filter, sort: this.sort, page_num: page, page_size: size},
      (isSucc, funds) =>
        isSucc
          ? done(
              true,
              funds.map((fund) => new Fund(fund)),
              countReceived(funds),
            )
          : done(false),
    );
  };

  override listSettings(): Partial<CommonListViewProps<FundCode | Fund>> {
    return {initRefresh: true, pageSize: 20, emptyMsg: '找不到相关产品', emptyView: undefined};
  }

  private sortBy(sort_name: '净值' | '涨幅') {
    const {sort} = this;
    // A tap on the sorted column passes its order to `nextOrder`. A tap on the other column passes
    // null, so that the old column's order doesn't carry over.
    this.sort = {sort_name, order: nextOrder(sort.sort_name === sort_name ? sort.order : null)};
    this.update();
    // The order is part of the request, so it takes new rows and not just a redraw.
    this.lv?.startAnew();
  }

  override renderContent() {
    if (!this.isLoaded) {
      return this.isLoaded === false ? renderPlanFailure(this) : null;
    }
    return (
      <View style={styles.page}>
        <FiltrateSelectedBar
          names={this.funds.map(({name}) => name)}
          count={this.count}
          maxSize={MOST_PLAN_FUNDS}
          onDelete={(place) => this.change(this.funds.filter((_fund, i) => i !== place))}
        />
        {this.searchedWord ? null : this.renderHeadings()}
        {super.renderContent()}
      </View>
    );
  }

  private renderHeadings() {
    const {sort_name, order} = this.sort;
    const cell = (title: string, name: '净值' | '涨幅', share: number) => (
      <SortCell
        title={title}
        order={sort_name === name ? order : null}
        style={{flex: share}}
        onPress={() => this.sortBy(name)}
      />
    );
    return (
      <View style={styles.headings}>
        <Text style={[styles.heading, styles.name]}>名称</Text>
        {cell('最新净值', '净值', FUND_COLUMNS.value)}
        {cell('今年涨幅', '涨幅', FUND_COLUMNS.change)}
        <Text style={[styles.heading, styles.box]}>选择</Text>
      </View>
    );
  }

  override renderSearchItem({item}: {item: FundCode | Fund}) {
    const isChosen = this.funds.some(({code}) => code === item.code);
    // Turns the row pale but leaves it open to taps, so that `toggle` can tell the user about the
    // limit. Chosen rows stay clear, because they can still be removed.
    const isFull = this.funds.length >= MOST_PLAN_FUNDS && !isChosen;
    const toggle = () => this.toggle(item);
    return (
      <View style={isFull && styles.pale}>
        {item instanceof Fund ? (
          <FiltrateFundSearchItem fund={item} fundType="非货币" isChosen={isChosen} onToggle={toggle} />
        ) : (
          <TouchableOpacity style={styles.found} accessibilityRole="checkbox" aria-checked={isChosen} onPress={toggle}>
            <View style={styles.texts}>
              {getSearchKeyText(item.name, this.searchedWord, styles.foundName)}
              {getSearchKeyText(item.code, this.searchedWord, styles.foundCode)}
            </View>
            <SelectBox isChosen={isChosen} />
          </TouchableOpacity>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  headings: {
    height: 36,
    ...fundRow,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  heading: {fontSize: 12, color: Colors.gray_999999},
  name: {flex: FUND_COLUMNS.name},
  box: {flex: FUND_COLUMNS.right, alignItems: 'center', textAlign: 'center'},
  pale: {opacity: 0.5},
  found: {
    height: 64,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
  },
  texts: {flex: 1, gap: 4},
  foundName: {fontSize: 15, color: Colors.black_262626},
  foundCode: {fontSize: 12, color: Colors.gray_9FA9BA},
});
