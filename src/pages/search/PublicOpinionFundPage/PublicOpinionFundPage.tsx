/*
 * Shows the news about a set of products in two lists, side by side in a pager beneath a bar of
 * tabs. The set comes from the screen's parameters or, for watched products, from a request, and
 * until it is there a pending view takes the place of the lists. The tabs, the pager and the
 * filter page report back through callbacks that write to the state, and each drawing derives the
 * lists' filters from that state. An empty set means news about all products, while an undefined
 * one means that it isn't known yet.
 */
import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {RightViewWithOneButton} from '../../../commonView/bars/HeaderRightView';
import {PendingView} from '../../../commonView/lists/PendingView';
import {doSelfPickList, type SelfPick, selfPicks} from '../../../core/api/sentiment';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {PageProps} from '../../../core/PageView';
import {FilterType, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {PRODUCT_TYPE_ID_PUBLIC_OPINION} from '../../../core/products/ProductTypeIds';
import {jijin, type SentimentSectionConfig, sentimentConfigs} from '../../../core/products/sentimentConfigs';
import {ID_EDIT, ID_RETURN, PAGE_VENTARO_YUQING_JIJIN} from '../../../core/StatIds';
import {ViewPager} from '../../../tessara/ViewPager';
import {FundManagerChangeList, InformationWarningList, NegativeBulletinList} from './OpinionLists';
import {YuqingFilterBar} from './YuqingFilterBar';

type State = {
  pageIndex: number;
  isWarning: boolean;
  time: FilterType[];
  /** The chosen products. Undefined while those that the manager watches are still loading. */
  products?: SelfPick[];
  hasFailed: boolean;
};

type Params = {
  config: SentimentSectionConfig;
  /** Begins with the products that the manager watches. */
  showSelfPick: boolean;
  /** Begins with these products. Without this and `showSelfPick`, it begins with all products. */
  selfPickList: SelfPick[];
  /** Called when the screen is left. */
  callback: () => void;
};

/** News about products of one kind: the chosen ones, those that the manager watches, or all. */
export class PublicOpinionFundPage extends BasePage<State, Params> {
  /**
   * Just the `type` of the passed config is used, to look up the app's own entry. Without the
   * parameter, or with an unknown type, the screen falls back to `jijin`.
   */
  private config = sentimentConfigs.find(({type}) => type === this.getParam('config')?.type) ?? jijin;
  private showsWatched = this.getParam('showSelfPick') === true;
  private pager = createRef<ViewPager>();

  /**
   * Has to stand below `showsWatched`, because fields are set in order and `products` reads it. A
   * missing `selfPickList` becomes an empty list, not undefined, or the pending view would stay
   * with no request to end it.
   */
  override state: State = {
    pageIndex: 0,
    isWarning: true,
    time: [new FilterType('时间', '时间', [], {isSingleSelection: true})],
    products: this.showsWatched ? undefined : (selfPicks(this.getParam('selfPickList')) ?? []),
    hasFailed: false,
  };

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    // The fields are set right after `super` returns, so `config` is ready here but not inside the
    // base constructor.
    this.pageTitle = `${this.config.title}舆情`;
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.showsWatched) {
      this.loadWatched();
    }
  }

  override getPageName() {
    const {type} = this.config;
    return type === 'fund' ? PAGE_VENTARO_YUQING_JIJIN : `ventaro_yuqing_${{bond: 'zhaiquan', stock: 'gupiao'}[type]}`;
  }

  /** If this fails, the screen shows no news at all. Without a list of products it would show the news about every product. */
  private loadWatched = () => {
    const {type} = this.config;
    // Success fills `products`, which swaps the pending view for the lists. The pending view gets
    // this same method for its retry, hence the arrow function that keeps `this`.
    askFirst(
      this,
      () => doSelfPickList(type),
      (picks) => this.setState({products: picks[type]}),
    );
  };

  override pressLeftBackIcon() {
    this.postEvent(ID_RETURN);
    this.closePage();
    this.callback();
  }

  override handleHardwareBackPress() {
    this.callback();
    return super.handleHardwareBackPress();
  }

  /**
   * Runs when a tab is tapped. The pager has to be moved as well, since it isn't driven by
   * `pageIndex`. A swipe takes the other way, through `onPageSelected`, and sends no tab event.
   */
  private setPage = (pageIndex: number) => {
    this.postEvent(this.config.subTitle[pageIndex]?.eventid ?? '');
    this.pager.current?.setPage(pageIndex, false);
    this.setState({pageIndex});
  };

  private jumpToFilterPage = () => {
    const {time, products} = this.state;
    // The filter page hands its result back through this function. If it reports no products, an
    // empty list is stored, because undefined would bring back the pending view.
    const onFilterTypePerform: OnFilterTypePerform<SelfPick> = (types, chosen) =>
      this.setState({time: types, products: chosen ?? []});
    this.postEvent(ID_EDIT);
    this.gotoPage('ProductFilterPage', {
      selectedFilterTypes: time,
      selectedIssuer: products,
      onFilterTypePerform,
      productTypeId: PRODUCT_TYPE_ID_PUBLIC_OPINION,
      ptype: this.config.type,
      placeholder: `请输入${this.config.title}名称/代码`,
    });
  };

  /**
   * The first choice within the single time filter, or undefined while none is chosen, as at the
   * start.
   */
  private get period() {
    return this.state.time[0]?.subFilterTypes[0];
  }

  override renderRightView() {
    // There is no filter button until the products are known, so the filter page can't be opened
    // with an undefined choice. The icon counts as selected if products or a period narrow the
    // news.
    const {products} = this.state;
    return products ? (
      <RightViewWithOneButton
        leftIcon={products.length > 0 || this.period ? Images.filterSelected : Images.filterimg}
        leftLabel="筛选"
        onLeftButtonPress={this.jumpToFilterPage}
      />
    ) : null;
  }

  override renderPage() {
    const {pageIndex, isWarning, products, hasFailed} = this.state;
    const {config} = this;
    if (!products) {
      return <PendingView hasFailed={hasFailed} onRetry={this.loadWatched} />;
    }
    // `flatMap` drops products without a code: the codes "A", undefined and "B" give ["A", "B"].
    const filter = {period: this.period, codes: products.flatMap(({code}) => code || [])};
    const SecondList = config.type === 'fund' ? FundManagerChangeList : NegativeBulletinList;
    // `isWarning` goes into the first list's filter alone. The second filter is a new object at
    // each drawing but has the same content when the option changes, so its `keyOf` stays the same
    // and that list needn't load again.
    return (
      <View style={styles.page}>
        <YuqingFilterBar
          config={config.subTitle}
          selected={pageIndex}
          isWarning={isWarning}
          onSelected={this.setPage}
          onChangeTerm={(changed) => this.setState({isWarning: changed})}
        />
        <ViewPager ref={this.pager} onPageSelected={(selected) => this.setState({pageIndex: selected})}>
          {[
            <InformationWarningList
              key="news"
              config={config}
              filter={{...filter, isWarning}}
              isInSight={pageIndex === 0}
            />,
            <SecondList key="second" config={config} filter={filter} isInSight={pageIndex === 1} />,
          ]}
        </ViewPager>
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
