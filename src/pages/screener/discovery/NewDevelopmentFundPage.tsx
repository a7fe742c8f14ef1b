/*
 * Lists newly issued funds under three headings: two open panels for the status and the investment
 * types, the third changes the order. The state holds the confirmed filter, the order and the
 * types ticked in the panel, and a request uses just the first two. Ticks therefore reach the
 * server only after they are confirmed, either in the panel or on the filter screen. Changes that
 * need new data go through reload, after which the request reads them from the state. The version
 * from the last accepted answer goes along with the next request and to the search screen.
 */
import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchAndFilterButtons} from '../../../commonView/bars/HeaderRightView';
import {WideButton} from '../../../commonView/bars/WideButton';
import {SORT_TYPE_ASC, SORT_TYPE_DES, SortCell} from '../../../commonView/lists/SortCell';
import {getNewPublishedFundList, type NewIssueFund} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {jumpNewDevelopmentFundDetail} from '../../../core/products/productDetails';
import {ID_SHAIXUAN, ID_SOUSUO, PAGE_VENTARO_CHANPIN_XINFAJIJIN} from '../../../core/StatIds';
import {getTimeToDate} from '../../../core/texts/relativeTimes';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {DropdownHeading, DropdownPage, headingStyles, PanelOptions} from './DropdownPage';
import {InvestTypes} from './InvestTypes';
import {NewIssueStatus} from './NewIssueStatus';
import {ANY_TYPE, FundTypeArr, isFiltered, type NewIssueFilter, NO_FILTER} from './newIssues';

/** The server's numbers for sorting by the day of issue: not sorted, the latest first, the earliest first. */
const ORDERS = [-1, 1, 0];

/**
 * The filter is what the server was asked for, and the order is one of the numbers in ORDERS.
 * Keeping the ticked types apart from the filter lets them change without a request.
 */
type State = {
  filter: NewIssueFilter;
  order: number;
  /** The types chosen in the panel, even unconfirmed ones. They stay when the user taps a heading or opens the full filter. */
  investType: string[];
};

/** Funds that are being issued, or will be soon. */
export class NewDevelopmentFundPage extends DropdownPage<NewIssueFund, State> {
  override pageTitle = '新发基金';
  override state: State & {open?: string} = {filter: NO_FILTER, order: -1, investType: []};

  /**
   * Empty until an answer brings one, so the first request goes out with an empty version.
   */
  private version = '';

  override getPageName() {
    return PAGE_VENTARO_CHANPIN_XINFAJIJIN;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.markAsOpened('is_first_open_new_dev_fund');
  }

  private request: ListRequest<NewIssueFund> = (page, size, done) => {
    // Read at the time of the request, so the next page is asked for with the same filter and
    // order as long as the state stays the same.
    const {filter, order} = this.state;
    const {fundState, investType, companyList} = filter;
    // An empty choice means no restriction, but the server gets the placeholder ANY_TYPE rather
    // than an empty list.
    const types = investType.length > 0 ? investType : [ANY_TYPE];
    getNewPublishedFundList(fundState, types, companyList, order, page, size, this.version, null, (isSucc, answer) => {
      // The list hears of failures too, then without rows. A successful answer without funds
      // counts as an empty page. The version is taken over only if the request succeeded and done
      // returned true.
      if (done(isSucc, isSucc ? (answer.fund ?? []) : undefined) && isSucc) {
        // An answer without a version leaves the known one in place.
        this.version = answer.version || this.version;
      }
    });
  };

  /**
   * Merges a change into the confirmed filter and loads again. With {fundState: 1}, for example,
   * the confirmed types and companies stay as they are, and so do ticks that aren't confirmed yet.
   */
  private setFilter(change: Partial<NewIssueFilter>) {
    this.reload({filter: {...this.state.filter, ...change}});
  }

  protected override panelLeft() {
    // Drops unconfirmed ticks by going back to the confirmed types: with nothing confirmed, a
    // ticked GP becomes an empty list again. The updater form takes the filter from the latest
    // state, even if another change is still pending.
    this.setState(({filter}) => ({investType: filter.investType}));
  }

  private search = () => {
    this.postEvent(ID_SOUSUO);
    this.gotoPage('NewDevelopmentFundSearchPage', {version: this.version});
  };

  private openFilter = () => {
    this.postEvent(ID_SHAIXUAN);
    // The ticked types must come after the spread filter, or the confirmed ones would replace them
    // and the user's unconfirmed choice would be missing on the filter screen.
    this.gotoPage('NewDevelopmentFundFilterPage', {
      ...this.state.filter,
      investType: this.state.investType,
      // The new filter replaces the old one as a whole, and the ticks are set to match it, so that
      // the panel shows the same types as the list. The order isn't part of the change and stays.
      callback: (filter: NewIssueFilter) => this.reload({filter, investType: filter.investType}),
    });
  };

  /**
   * The mark on the filter button follows the confirmed filter, so neither ticks nor the order
   * affect it.
   */
  override renderRightView() {
    return (
      <SearchAndFilterButtons
        onSearch={this.search}
        onFilter={this.openFilter}
        isFiltered={isFiltered(this.state.filter)}
      />
    );
  }

  override renderPage() {
    // A status of 0 means no choice, and its heading then shows the general title 基金状态 instead of
    // an entry of FundTypeArr.
    const {filter, order, open} = this.state;
    // A tap on the third heading moves one place on in ORDERS and wraps around: -1 becomes 1, 1
    // becomes 0, and 0 becomes -1 again. The arrow is absent for -1, points to descending for 1
    // and to ascending for 0. The status options are passed as the panel whenever the types aren't
    // open, even if no panel is; the place of the chosen option is the status sent to the server.
    // The button for a reset appears in an empty list only if the filter itself restricts
    // something.
    return (
      <>
        <View style={headingStyles.row}>
          <DropdownHeading
            title={filter.fundState ? (FundTypeArr[filter.fundState] ?? '') : '基金状态'}
            isOpen={open === 'state'}
            onPress={() => this.toggle('state')}
          />
          <DropdownHeading
            title="投资类型"
            isOpen={open === 'type'}
            isMarked={filter.investType.length > 0}
            onPress={() => this.toggle('type')}
          />
          <SortCell
            title="发行日期"
            order={order < 0 ? null : order ? SORT_TYPE_DES : SORT_TYPE_ASC}
            style={headingStyles.cell}
            textStyle={styles.sort}
            onPress={() => this.reload({order: ORDERS[(ORDERS.indexOf(order) + 1) % ORDERS.length] ?? -1})}
          />
        </View>
        {this.renderBelow(
          <CommonListView<NewIssueFund>
            ref={this.list}
            request={this.request}
            renderItem={({item}) => this.renderFund(item)}
            initRefresh
            pageStart={1}
            pageSize={20}
            separatorHeight={0}
            emptyMsg="暂无相关内容"
            emptyView={isFiltered(filter) ? this.renderNothingFound() : undefined}
          />,
          open === 'type' ? (
            this.renderTypes()
          ) : (
            <PanelOptions
              titles={FundTypeArr}
              chosen={filter.fundState}
              onChoose={(fundState) => this.setFilter({fundState})}
            />
          ),
        )}
      </>
    );
  }

  private renderTypes() {
    // Ticks and 重置 change only this state, so the panel stays open and the list untouched. 确定
    // copies the ticks into the filter and loads again, even if they are the same as before.
    const {investType} = this.state;
    return (
      <View style={styles.types}>
        <InvestTypes chosen={investType} onChange={(chosen) => this.setState({investType: chosen})} />
        <View style={styles.buttons}>
          <WideButton text="重置" isPlain style={styles.button} onPress={() => this.setState({investType: []})} />
          <WideButton text="确定" style={styles.button} onPress={() => this.setFilter({investType})} />
        </View>
      </View>
    );
  }

  /**
   * Resets the ticks and the order together with the filter, otherwise the panel would still show
   * types that the list no longer uses.
   */
  private renderNothingFound() {
    return (
      <View style={styles.nothing}>
        <Image source={Images.noData} style={styles.picture} />
        <Text style={styles.hint}>当前筛选条件下暂无内容</Text>
        <TouchableOpacity
          style={styles.reset}
          accessibilityRole="button"
          onPress={() => this.reload({filter: NO_FILTER, order: -1, investType: []})}
        >
          <Image source={Images.chongzhi} />
          <Text style={styles.resetText}>重置</Text>
        </TouchableOpacity>
      </View>
    );
  }

  /**
   * The type and both dates are replaced by '--' one by one when they are empty, so a fund without
   * an end date still shows its start.
   */
  private renderFund({fund_code, fund_name, fund_status, investment_type, start_time, end_time}: NewIssueFund) {
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={() => jumpNewDevelopmentFundDetail(this.push, fund_code, fund_name)}
      >
        <View style={styles.fund}>
          <Text style={styles.name} numberOfLines={2}>
            {fund_name}
          </Text>
          <View style={styles.facts}>
            <NewIssueStatus status={fund_status} />
            <Text style={styles.code}>{fund_code}</Text>
          </View>
        </View>
        <Text style={styles.type}>{investment_type || '--'}</Text>
        <Text style={styles.dates}>
          {getTimeToDate(start_time) || '--'}
          {'\n'}至{getTimeToDate(end_time) || '--'}
        </Text>
      </Pressable>
    );
  }
}

/**
 * The type and the dates have fixed widths, which keeps them aligned from row to row, while the
 * name takes the remaining width and wraps to at most two lines.
 */
const styles = StyleSheet.create({
  sort: {fontSize: 13, color: Colors.black_262626},
  types: {padding: 16, gap: 16, backgroundColor: Colors.white},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1},
  nothing: {alignItems: 'center', paddingTop: 72},
  picture: {width: 160, height: 120, resizeMode: 'contain'},
  hint: {marginVertical: 12, fontSize: 14, color: Colors.gray_9FA9BA},
  reset: {height: 44, flexDirection: 'row', alignItems: 'center', gap: 4},
  resetText: {fontSize: 14, color: Colors.blue_3377FF},
  row: {
    minHeight: 76,
    padding: 12,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  fund: {flex: 1, gap: 6},
  name: {fontSize: 15, lineHeight: 20, color: Colors.black_262626},
  facts: {flexDirection: 'row', alignItems: 'center', gap: 6},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  type: {width: 76, fontSize: 13, textAlign: 'center', color: Colors.black_262626},
  dates: {width: 96, fontSize: 12, lineHeight: 18, textAlign: 'right', color: Colors.gray_999999},
});
