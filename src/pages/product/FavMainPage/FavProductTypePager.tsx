/*
 * Puts one list of favourites per kind into a swipeable pager under a tab bar, and forwards calls
 * from outside to the list in view. The number in `kind` ties it together: it selects the tab, the
 * page and the ref that `shown` reads. A pressed tab goes through `setSubPage` and the pager, a
 * swipe through `onPageSelected`, and both end in `turnTo`. Methods that ask for something fall
 * back to an empty or false value while the list has no ref.
 */
import {createRef, PureComponent} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import type {Navigation} from '../../../core/navigation';
import {favouriteKinds} from '../../../core/products/FavTypeArray';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {ViewPager} from '../../../tessara/ViewPager';
import {FavBankProductList} from './FavBankProductList';
import {FavFundList} from './FavFundList';
import {FavInsuranceList} from './FavInsuranceList';
import {FavPrivateFundList} from './FavPrivateFundList';
import type {FavListProps, FavProductListBase, SaveOrder} from './FavProductListBase';
import {FavTrustList} from './FavTrustList';

/**
 * Both kinds of funds use the same component. They stay separate lists because each gets its own
 * `type`, key and ref in `render`.
 */
const LISTS = {
  other_fund: FavFundList,
  monetary_fund: FavFundList,
  private: FavPrivateFundList,
  bank: FavBankProductList,
  insurance: FavInsuranceList,
  trust: FavTrustList,
};

const BAR_HEIGHT = 48;

type Props = {
  navigation?: Navigation;
  /** Called when another kind is shown. */
  onSubPageChange: () => void;
  refreshFinish: FavListProps['refreshFinish'];
};

/** The favourite products, a page for each kind. */
export class FavProductTypePager extends PureComponent<Props> {
  /**
   * A plain field and not React state, so changing it renders nothing here. The parent learns of
   * the change through `onSubPageChange`.
   */
  private kind = 0;
  /**
   * Built in the order of `favouriteKinds`, so a position in this array is also the number of the
   * page and of the tab.
   */
  private lists = favouriteKinds.map(() => createRef<FavProductListBase<any>>());
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private barHeight = new Animated.Value(BAR_HEIGHT);

  private get shown() {
    return this.lists[this.kind]?.current;
  }

  getSubIndex() {
    return this.kind;
  }

  getCurrManageTitle() {
    return favouriteKinds[this.kind]?.title ?? '';
  }

  getManagedData() {
    return this.shown?.getManagedData() ?? [];
  }

  /** Only for a list that can be managed. */
  get saveOrder() {
    // The cast hides that the value is undefined while no list is mounted, so check `canBeManaged`
    // before using it.
    return this.shown?.saveOrder as SaveOrder;
  }

  currPageHasData() {
    return this.shown?.currPageHasData() ?? false;
  }

  get canBeManaged() {
    return this.shown?.canBeManaged ?? false;
  }

  prepareToManage() {
    this.shown?.prepareToManage();
  }

  init() {
    this.shown?.init();
  }

  refresh() {
    this.shown?.refresh();
  }

  /**
   * Goes to every mounted list and not just the one in view, since pages out of sight keep their
   * own state.
   */
  setAllIDLE() {
    for (const {current} of this.lists) {
      current?.setAllIDLE();
    }
  }

  clearData() {
    for (const {current} of this.lists) {
      current?.clearData();
    }
  }

  /** Shows another kind as if its tab had been pressed. */
  scrollToOtherPage(kind: number) {
    this.tabs.current?.pressItem(kind);
  }

  /** Lets the tab bar grow back to its height, after the management panel has closed. */
  slowDown() {
    // The value normally rests at full height, so without this reset the animation would run from
    // 48 to 48 and show nothing.
    this.barHeight.setValue(0);
    // The native driver can't animate `height`, so this has to run in JavaScript.
    Animated.timing(this.barHeight, {
      toValue: BAR_HEIGHT,
      duration: 400,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
  }

  /**
   * An arrow function, because it is handed to the tab bar as a bare callback and needs its
   * `this`. `kind` keeps its old value until the pager calls back, so until then outside calls
   * still reach the previous list.
   */
  private setSubPage = (kind: number) => {
    postEvent(favouriteKinds[kind]?.eventId ?? '', PAGE_VENTARO_ZIXUAN);
    this.pager.current?.setPage(kind, false, () => this.turnTo(kind));
  };

  /**
   * The order matters: `init` works on `shown`, which follows `kind`, and the parent may ask for
   * the index or title as soon as it is told. With `kind` set last, the list being left would be
   * initialised again.
   */
  private turnTo(kind: number) {
    this.kind = kind;
    this.init();
    this.props.onSubPageChange();
  }

  override render() {
    const {navigation, refreshFinish} = this.props;
    return (
      <View style={styles.page}>
        <Animated.View style={[styles.bar, {height: this.barHeight}]}>
          <TypeTabBar
            ref={this.tabs}
            typeArray={favouriteKinds.map(({title}) => title)}
            itemWidth={70}
            itemHeight={BAR_HEIGHT - onePx}
            selLineWidth={32}
            topBgColor={Colors.white}
            onSelected={this.setSubPage}
          />
        </Animated.View>
        <View style={styles.line} />
        <ViewPager
          ref={this.pager}
          onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
          onPageSelected={(kind) => {
            // Brings the tab bar in line after a swipe, where no tab was pressed.
            this.tabs.current?.setSelectedIndex(kind);
            this.turnTo(kind);
          }}
        >
          {favouriteKinds.map(({type, pageId}, kind) => {
            // The capital letter is needed: JSX would take a lower-case name for a built-in
            // element and not for this variable.
            const List = LISTS[type];
            return (
              <List
                key={type}
                ref={this.lists[kind] as never}
                navigation={navigation}
                type={type}
                pageId={pageId}
                section={0}
                index={kind}
                refreshFinish={refreshFinish}
              />
            );
          })}
        </ViewPager>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  bar: {overflow: 'hidden'},
  line: {height: onePx, backgroundColor: Colors.gray_E1E3EC},
});
