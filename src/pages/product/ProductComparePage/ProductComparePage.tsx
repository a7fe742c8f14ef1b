/*
 * Puts the comparison of funds and that of bank products under two tabs. The tab bar and the pager
 * steer each other through refs: a tap sets the page, and scrolling the pager moves the line and
 * the selected tab. Position 0 means funds and 1 bank products throughout, so the events, the
 * titles and the views must keep the same order.
 */
import {createRef} from 'react';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {BasePage} from '../../../core/BasePage';
import {ID_JIJINDUIBI, ID_LICAIDUIBI, PAGE_VENTARO_DUIBI} from '../../../core/StatIds';
import {ViewPager} from '../../../tessara/ViewPager';
import {BankProductCompareView} from './BankProductCompareView';
import {FundCompareView} from './FundCompareView';

const EVENTS = [ID_JIJINDUIBI, ID_LICAIDUIBI];

type Params = {
  /** 0 compares funds, 1 the banks' products. */
  initPage: number;
  /** Opened from the favourites. */
  fromFav: boolean;
};

/** Gathers funds or bank products, and compares them. */
export class ProductComparePage extends BasePage<object, Params> {
  override pageTitle = '产品对比';

  /**
   * Only an exact 1 opens the bank products; a missing or different value opens the funds.
   */
  private initPage = this.getParam('initPage') === 1 ? 1 : 0;
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();

  override getPageName() {
    return PAGE_VENTARO_DUIBI;
  }

  override componentDidMount() {
    super.componentDidMount();
    // Counts the tab that is open at the start, which nobody has tapped.
    this.postEvent(EVENTS[this.initPage] ?? '');
  }

  override renderPage() {
    const {navigation} = this.props;
    // A missing parameter becomes false. Both views get the same flag, and each loads the
    // favourites of its own kind.
    const fromFav = this.getParam('fromFav') === true;
    return (
      <>
        <TypeTabBar
          ref={this.tabs}
          typeArray={['基金对比', '银行理财对比']}
          itemHeight={48}
          selectedIndex={this.initPage}
          onSelected={(index) => {
            this.postEvent(EVENTS[index] ?? '');
            this.pager.current?.setPage(index, false);
          }}
        />
        <ViewPager
          ref={this.pager}
          initialPage={this.initPage}
          onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
          onPageSelected={(index) => this.tabs.current?.setSelectedIndex(index)}
        >
          {[
            <FundCompareView key="funds" navigation={navigation} fromFav={fromFav} />,
            <BankProductCompareView key="banks" navigation={navigation} fromFav={fromFav} />,
          ]}
        </ViewPager>
      </>
    );
  }
}
