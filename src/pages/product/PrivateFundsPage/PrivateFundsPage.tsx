import {createRef} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {SearchAndFilterButtons} from '../../../commonView/bars/HeaderRightView';
import {SORT_TYPE_DES} from '../../../commonView/lists/SortCell';
import {PrivateFundItem} from '../../../commonView/products/PrivateFundItem';
import {type PrivateFund, queryFinancialProductList} from '../../../core/api/products';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import type {FilterType} from '../../../core/products/FilterType';
import {PRODUCT_TYPE_ID_PRIVATE_EQUITY} from '../../../core/products/ProductTypeIds';
import {ID_CELUE, ID_NIANFEN, ID_SHAIXUAN, ID_SOUSUO, ID_XINXI, PAGE_VENTARO_CHANPIN_SIMU} from '../../../core/StatIds';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {SortType, SortTypeBar} from '../SortTypeBar';
import {FilterShowBar} from './FilterShowBar';
import {
  chosenOf,
  defaultFilter,
  isDefault,
  isFiltered,
  labelOf,
  optionsOf,
  PERIOD,
  STRATEGY,
  withChoice,
  withGroups,
  withoutChoices,
} from './privateFundFilter';

const WORTH = '最新净值';

type State = {
  filter: FilterType[];
  /** The group whose options are shown. */
  expanded?: string;
};

/** The private funds of the market. The bar, its options and the filter screen all change the same filter. */
export class PrivateFundsPage extends BasePage<State> {
  override pageTitle = '私募基金';
  override state: State = {filter: defaultFilter()};

  private sort = {sort_name: PERIOD, order: SORT_TYPE_DES as string};
  private list = createRef<CommonListView<PrivateFund>>();
  private options = createRef<BaseDialog>();

  override getPageName() {
    return PAGE_VENTARO_CHANPIN_SIMU;
  }

  private request: ListRequest<PrivateFund> = (page, size, done) => {
    const filter = Object.fromEntries(
      this.state.filter.map(({filterTypeId, subFilterTypes}) => [filterTypeId, subFilterTypes]),
    );
    queryFinancialProductList<PrivateFund>(
      PRODUCT_TYPE_ID_PRIVATE_EQUITY,
      {page_num: page, page_size: size, product_type: '私募', sort: this.sort, filter},
      (isSucc, data) => {
        if (!this.isUnmount && done(isSucc, data) && !isSucc) {
          Toast.show(data);
        }
      },
    );
  };

  private reload = () => {
    this.list.current?.startAnew();
  };

  private setFilter(filter: FilterType[]) {
    this.options.current?.hide();
    this.setState({filter}, this.reload);
  }

  private turn(id: string) {
    if (this.state.expanded === id) {
      this.options.current?.hide();
      return;
    }
    this.postEvent(id === PERIOD ? ID_NIANFEN : ID_CELUE);
    this.setState({expanded: id}, () => this.options.current?.show());
  }

  private search = () => {
    this.postEvent(ID_SOUSUO);
    this.navigate('SearchProductPage', {productTypeId: PRODUCT_TYPE_ID_PRIVATE_EQUITY});
  };

  private openFilter = () => {
    this.postEvent(ID_SHAIXUAN);
    this.gotoPage('ProductFilterPage', {
      selectedFilterTypes: this.state.filter,
      selectedIssuer: [],
      selectedIssuerArea: null,
      productTypeId: PRODUCT_TYPE_ID_PRIVATE_EQUITY,
      onFilterTypePerform: (groups: FilterType[]) => this.setFilter(withGroups(this.state.filter, groups)),
    });
  };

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
    return (
      <View style={styles.page}>
        {this.renderBar()}
        <View style={styles.page}>
          <View style={styles.band} />
          {this.renderSortBar()}
          <CommonListView<PrivateFund>
            ref={this.list}
            request={this.request}
            renderItem={({item}) => (
              <PrivateFundItem fundProduct={item} itemPressId={ID_XINXI} pageName={PAGE_VENTARO_CHANPIN_SIMU} />
            )}
            initRefresh
            pageSize={15}
            separatorColor={Colors.gray_E9E9E9}
          />
          {this.renderOptions()}
        </View>
      </View>
    );
  }

  private renderBar() {
    const {filter, expanded} = this.state;
    const expandable = (id: string) => ({
      text: labelOf(chosenOf(filter, id)),
      canExpand: true,
      isCurrent: expanded === id,
      onPress: () => this.turn(id),
    });
    return (
      <FilterShowBar
        items={[
          {text: '全部', isCurrent: isDefault(filter), onPress: () => this.setFilter(withoutChoices(filter))},
          expandable(PERIOD),
          expandable(STRATEGY),
        ]}
      />
    );
  }

  private renderSortBar() {
    return (
      <SortTypeBar
        defaultSortType={PERIOD}
        defaultSortBy={SORT_TYPE_DES}
        defaultStyle={styles.sortBar}
        sortTypes={[
          new SortType('名称', '名称', styles.name, false, Colors.black_323232, '', false),
          new SortType(WORTH, WORTH, styles.worth, true, Colors.gray_999999),
          new SortType(PERIOD, chosenOf(this.state.filter, PERIOD), styles.change, true, Colors.gray_999999),
        ]}
        onSortTypeChanged={(sort_name, order) => {
          this.sort = {sort_name, order};
          this.reload();
        }}
      />
    );
  }

  /** The options of an item of the bar. They open below the bar, so that its items can still be tapped. */
  private renderOptions() {
    const {expanded = PERIOD, filter} = this.state;
    const chosen = chosenOf(filter, expanded);
    return (
      <BaseDialog ref={this.options} isPopup={false} onHide={() => this.setState({expanded: undefined})}>
        <View style={styles.options}>
          <Text style={styles.heading}>{expanded}</Text>
          <View style={styles.grid}>
            {optionsOf(expanded).map((option) => (
              <Pressable
                key={option}
                style={styles.option}
                accessibilityRole="radio"
                aria-checked={option === chosen}
                onPress={() => this.setFilter(withChoice(filter, expanded, option))}
              >
                <Text style={[styles.optionText, option === chosen && styles.chosen]}>{labelOf(option)}</Text>
              </Pressable>
            ))}
          </View>
        </View>
      </BaseDialog>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  band: {height: 8, backgroundColor: Colors.gray_F5F4F9},
  sortBar: {
    height: 40,
    paddingRight: 15 * adjustScale,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  name: {flex: 0.52, alignItems: 'flex-start', paddingLeft: 15 * adjustScale},
  worth: {flex: 0.26},
  change: {flex: 0.22},
  options: {paddingTop: 2, paddingBottom: 8, backgroundColor: Colors.white},
  heading: {paddingHorizontal: 16, paddingVertical: 10, fontSize: 14, color: Colors.black_323232},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  option: {width: '33.33%', height: 45, alignItems: 'center', justifyContent: 'center'},
  optionText: {fontSize: 14, color: Colors.gray_999999},
  chosen: {color: Colors.blue_388BCF},
});
