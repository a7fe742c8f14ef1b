/*
 * Shows one kind of product in a list that loads page by page, under headings that may sort it.
 * What differs between the kinds comes from the config, chosen once by `productTypeId`. Sorting
 * and filtering work the same way: they store the choice, then `reload` makes the list start anew,
 * and `request` reads the stored values. The choice therefore has to be in place before the
 * reload.
 */
import {createRef, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SearchAndFilterButtons} from '../../../commonView/bars/HeaderRightView';
import {type FinancialProduct, queryFinancialProductList} from '../../../core/api/products';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_CONTRASTITEMHIDE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import type {PageProps} from '../../../core/PageView';
import type {FilterType, OnFilterTypePerform} from '../../../core/products/FilterType';
import {resetContrastData} from '../../../core/products/ProductContrastData';
import {PRODUCT_TYPE_ID_BANK_FINANCIAL} from '../../../core/products/ProductTypeIds';
import {ID_EDIT, ID_RETURN, ID_SHAIXUAN, ID_SOUSUO} from '../../../core/StatIds';
import {deepCompare} from '../../../core/texts/json';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {productIdToPageId} from '../ProductTypes';
import {SortTypeBar} from '../SortTypeBar';
import {ContrastPromptBar} from './ContrastPromptBar';
import {getFirstPageConfig, type ListedKind} from './getFirstPageConfig';

type Props = {productTypeId: ListedKind};

type State = {
  filterTypes: FilterType[];
  /**
   * Empty while none is chosen.
   */
  issuers: string[];
  /** Null while none is chosen. */
  areas: string[] | null;
  /**
   * Set when a bank list has received rows, and never cleared, so the hint plays once per screen.
   */
  showPromptBar: boolean;
};

/** The products of one kind, which can be sorted, filtered and searched. Bank products can also be compared. */
export class ProductTypeListPage extends BasePage<State, object, Props> {
  /**
   * The fields below, `state` included, read the config, so it has to be initialised first.
   */
  private config = getFirstPageConfig(this.props.productTypeId);
  private isBank = this.props.productTypeId === PRODUCT_TYPE_ID_BANK_FINANCIAL;
  /**
   * Kept outside the state, as a change needs no redraw of this page: only `request` reads it.
   */
  private sort = this.config.defaultSort;
  private list = createRef<CommonListView<FinancialProduct>>();

  override pageTitle = this.config.title;
  override state: State = {
    filterTypes: this.config.defaultSelectedFilterTypes,
    issuers: [],
    areas: null,
    showPromptBar: false,
  };

  /**
   * The field initialisers have run once `super` returns, so `isBank` can be used here.
   */
  constructor(props: PageProps & Props, context?: unknown) {
    super(props, context);
    if (this.isBank) {
      // This list begins with an empty comparison basket. When it has closed, the old basket comes back.
      this.onceGone(resetContrastData());
    }
  }

  override getPageName() {
    return productIdToPageId(this.props.productTypeId);
  }

  override pressLeftBackIcon() {
    this.postEvent(ID_RETURN);
    this.closePage();
  }

  /**
   * Loads one page for the list. Sort and filter are read at the time of the call, so later pages
   * use the same values as long as each change starts the list anew.
   */
  private request: ListRequest<FinancialProduct> = (page, size, done) => {
    const {config, isBank} = this;
    const {filterTypes, issuers, areas} = this.state;
    // With only 美元 chosen in a bank list, this gives 币种: ['美元'] and an empty list for 产品期限, 收益类型,
    // 风险等级 and 发行银行. Spreading an undefined `hasIssuerArea` adds nothing, so 发行地区 is sent for
    // trusts alone.
    const filter = {
      ...Object.fromEntries(filterTypes.map(({filterTypeId, subFilterTypes}) => [filterTypeId, subFilterTypes])),
      [config.issuerName]: issuers,
      ...(config.hasIssuerArea && {发行地区: areas ?? []}),
    };
    const params = {page_num: page, page_size: size, product_type: config.title, sort: this.sort, filter};
    queryFinancialProductList(this.props.productTypeId, params, (isSucc, data) => {
      // An answer that comes after the screen has closed, or that `done` turns down, has no
      // further effect: neither a toast nor the hint.
      if (this.isUnmount || !done(isSucc, data)) {
        return;
      }
      // After a failure `data` is the message to show, not the rows.
      if (!isSucc) {
        Toast.show(data);
      } else if (isBank && data.length > 0) {
        // Later pages set the same value again. The bar stays mounted then, and its animation
        // doesn't restart.
        this.setState({showPromptBar: true});
      }
    });
  };

  /**
   * Before the list is mounted the ref is null, and this does nothing.
   */
  private reload = () => {
    this.list.current?.startAnew();
  };

  /**
   * `sort` has to be replaced before `reload`, or the list would be asked for in the old order.
   */
  private changeSort = (sort_name: string, order: string, eventId: string) => {
    this.sort = {sort_name, order};
    this.postEvent(eventId);
    this.reload();
  };

  /** Closes the overlay that a long press has opened on a bank product. It would still be there when the user comes back. */
  private hideOffers() {
    if (this.isBank) {
      raiseEvent(MSG_CONTRASTITEMHIDE);
    }
  }

  private search = () => {
    this.hideOffers();
    this.postEvent(ID_SOUSUO);
    this.navigate('SearchProductPage', {productTypeId: this.props.productTypeId});
  };

  /**
   * Opens the filter screen with the present choice and a callback that takes the new one.
   */
  private openFilter = () => {
    const {filterTypes, issuers, areas} = this.state;
    // The reload waits in `setState`'s callback, because the state may not have changed yet when
    // `setState` returns, and `request` would then send the old filter. Missing issuers become an
    // empty list, while `areas` keeps null, which `hasFilter` reads as no choice.
    const takeFilter: OnFilterTypePerform = (types, chosenIssuers, chosenAreas) =>
      this.setState({filterTypes: types, issuers: chosenIssuers ?? [], areas: chosenAreas}, this.reload);
    this.hideOffers();
    this.postEvent(this.isBank ? ID_SHAIXUAN : ID_EDIT);
    this.gotoPage('ProductFilterPage', {
      selectedFilterTypes: filterTypes,
      selectedIssuer: issuers,
      selectedIssuerArea: areas,
      productTypeId: this.props.productTypeId,
      onFilterTypePerform: takeFilter,
    });
  };

  /**
   * Tells whether the filter button is drawn as active. The groups are compared by content with
   * the config's defaults, so choosing something and clearing it again counts as no filter. The
   * sort order has no part in it.
   */
  private get hasFilter() {
    const {filterTypes, issuers, areas} = this.state;
    return issuers.length > 0 || areas !== null || !deepCompare(filterTypes, this.config.defaultSelectedFilterTypes);
  }

  override renderRightView() {
    return <SearchAndFilterButtons onSearch={this.search} onFilter={this.openFilter} isFiltered={this.hasFilter} />;
  }

  /**
   * The hint comes after the list, so it is drawn over the rows.
   */
  override renderPage() {
    const {gap, renderCardItem} = this.config;
    return (
      <View style={styles.page}>
        {this.renderHeadings()}
        <CommonListView
          ref={this.list}
          request={this.request}
          renderItem={({item}) => renderCardItem(item)}
          initRefresh
          pageSize={15}
          separatorHeight={gap}
          separatorColor="transparent"
          contentContainerStyle={styles.rows}
          showsVerticalScrollIndicator={false}
        />
        {this.state.showPromptBar ? <ContrastPromptBar /> : null}
      </View>
    );
  }

  /**
   * Two halves above the rows: the name on the left, and on the right either the sortable columns
   * or, for a kind without `sortTypes`, a fixed heading. Of the three configs only that of
   * insurances has none.
   */
  private renderHeadings(): ReactNode {
    const {sortTypes} = this.config;
    return (
      <View style={styles.headings}>
        <Text style={styles.heading}>{sortTypes ? '名称' : '保险名称'}</Text>
        {sortTypes ? (
          <SortTypeBar
            canSort
            sortTypes={sortTypes}
            isFirstLeft={this.isBank}
            defaultStyle={styles.sortBar}
            onSortTypeChanged={this.changeSort}
          />
        ) : (
          <Text style={[styles.heading, styles.second]}>保险标签</Text>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  headings: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  heading: {width: '50%', paddingLeft: 16, fontSize: 12, color: Colors.black_595959},
  second: {paddingLeft: 0},
  sortBar: {width: '50%', height: '100%', backgroundColor: Colors.white},
  rows: {paddingTop: 15},
});
