import {type ComponentProps, createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {calculatePortfolioProfit} from '../../../core/api/favourites';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_LOGIN, MSG_LOGOUT, MSG_STAR_CHANGED, NEW_DAY, PRESS_TAB} from '../../../core/EventNames';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {FavTypeArray, FavTypeIdArray} from '../../../core/products/FavTypeArray';
import {BANK, MONETARY_FUND, OTHER_FUND} from '../../../core/products/productKinds';
import {ID_SOUSUO, PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {isAndroid} from '../../../tessara/ScreenMetrics';
import {FavHeader} from './FavHeader';
import {FavManagePanel} from './FavManagePanel/FavManagePanel';
import {FavPagerContainer} from './FavPagerContainer';

const PORTFOLIOS = 1;

const COMPARABLE = [OTHER_FUND, MONETARY_FUND, BANK];

type State = {
  /** 0 shows the products, 1 the portfolios. */
  indexType: number;
  /** The kind of products shown. */
  kind: number;
  /** Whether the list in sight has rows. */
  hasRows: boolean;
  /** What the management panel shows. Undefined while the panel is closed. */
  managed?: Pick<ComponentProps<typeof FavManagePanel>, 'data' | 'title' | 'saveOrder'>;
};

/** The favourites tab: the products and portfolios that the manager has picked. */
export class FavMainPage extends BasePage<State> {
  override isPage = false;
  override state: State = {indexType: 0, kind: 0, hasRows: true};

  /** Whose favourites the lists hold. */
  private userId = GlobalData.userInfo.userId;
  /** Set from the tap on "管理" until the rows have come. Then the management panel opens. */
  private isOpeningPanel = false;
  private pages = createRef<FavPagerContainer>();

  override getPageName() {
    return PAGE_VENTARO_ZIXUAN;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_LOGIN, this.followUser);
    this.listen(MSG_LOGOUT, this.followUser);
    this.listen(PRESS_TAB, (name) => {
      if (name === 'FavMainPage') {
        this.closePanel();
        this.calculateProfit();
      }
    });
    for (const event of [MSG_STAR_CHANGED, NEW_DAY]) {
      this.listen(event, () => this.isResume && this.onResume(false));
    }
    this.calculateProfit();
  }

  override onResume(isInit: boolean) {
    if (GlobalData.userInfo.userId !== this.userId) {
      this.followUser();
    } else if (!isInit) {
      this.pages.current?.setAllIDLE();
      this.pages.current?.shown?.init();
    }
  }

  /** When the user leaves the tab, a panel that still waits for its rows doesn't open any more. An open panel stays. */
  override onStop() {
    this.isOpeningPanel = false;
  }

  /** After a logout the panel is only hidden. If the same user signs in again, it is there with their unsaved order. */
  private get isPanelShown() {
    return Boolean(this.state.managed && this.userId);
  }

  override handleHardwareBackPress() {
    if (this.isPanelShown) {
      this.cancelManage();
      return true;
    }
    return super.handleHardwareBackPress();
  }

  /**
   * Shows the favourites of the user who is signed in now. `onResume` calls this, too, as `MSG_LOGOUT` comes only when the cookies
   * are gone. While the tab is covered, as by the login page, nothing is loaded: `onResume` does that.
   */
  private followUser = () => {
    const {userId} = GlobalData.userInfo;
    if (userId === this.userId) {
      return;
    }
    this.userId = userId;
    this.isOpeningPanel = false;
    this.forceUpdate();
    this.pages.current?.clearData();
    if (this.isResume) {
      this.pages.current?.shown?.init();
    }
    this.updateHeader();
    this.calculateProfit();
  };

  /** The server computes what the portfolios have earned only when it is asked to. */
  private calculateProfit = this.need(
    () => isLogin() && calculatePortfolioProfit(),
    () => {
      const {shown, portfolios} = this.pages.current ?? {};
      portfolios?.current?.setAllIDLE();
      if (shown === portfolios?.current) {
        shown?.init();
      }
    },
  );

  private updateHeader = () => {
    this.isOpeningPanel = false;
    const kind = this.pages.current?.products.current?.getSubIndex() ?? 0;
    const hasRows = this.pages.current?.shown?.currPageHasData() ?? false;
    if (kind !== this.state.kind || hasRows !== this.state.hasRows) {
      this.setState({kind, hasRows});
    }
  };

  private refreshFinish = (section: number, index: number) => {
    const shown = this.pages.current?.shown;
    if (section === this.state.indexType && index === shown?.getSubIndex()) {
      this.openPanel();
      this.updateHeader();
    }
  };

  private pressTab = (indexType: number) => {
    if (indexType === PORTFOLIOS) {
      this.postEvent('zuhe');
    }
    this.setState({indexType});
    this.pages.current?.setPage(indexType, this.updateHeader);
  };

  private get eventId() {
    return this.state.indexType === PORTFOLIOS ? 'zuhe' : FavTypeIdArray[this.state.kind];
  }

  private manageAll = () => {
    this.postEvent(`${this.eventId}.shezhi`);
    this.isOpeningPanel = true;
    this.pages.current?.shown?.prepareToManage();
    this.openPanel();
  };

  private openPanel() {
    const shown = this.pages.current?.shown;
    if (this.isOpeningPanel && shown?.canBeManaged) {
      this.isOpeningPanel = false;
      const title = `管理${shown.getCurrManageTitle()}`;
      this.setState({managed: {data: shown.getManagedData(), title, saveOrder: shown.saveOrder}});
    }
  }

  private closePanel() {
    this.isOpeningPanel = false;
    if (this.state.managed) {
      this.setState({managed: undefined});
    }
  }

  /** Closes the panel, whether the order was saved or not, and loads the list again. */
  cancelManage() {
    this.closePanel();
    if (isAndroid) {
      this.pages.current?.products.current?.slowDown();
    }
    this.pages.current?.shown?.refresh();
  }

  private addOrSearch = () => {
    if (this.state.indexType === PORTFOLIOS) {
      this.pages.current?.portfolios.current?.gotoSearch();
      return;
    }
    this.postEvent(ID_SOUSUO);
    const callback = (type?: string) => {
      const kind = FavTypeArray.indexOf(type ?? '');
      if (kind >= 0) {
        this.pages.current?.products.current?.scrollToOtherPage(kind);
      }
    };
    this.gotoPage('SearchFavAllPage', {callback, index: this.state.kind}, true);
  };

  private gotoComparePage = () => {
    this.postEvent(`${this.eventId}.chanpinduibi`);
    this.gotoPage('ProductComparePage', {
      initPage: FavTypeArray[this.state.kind] === BANK ? 1 : 0,
      fromFav: true,
    });
  };

  override renderPage() {
    const {indexType, kind, hasRows} = this.state;
    const isPortfolio = indexType === PORTFOLIOS;
    return (
      <View style={styles.page}>
        <FavHeader
          isPortfolio={isPortfolio}
          showCompare={!isPortfolio && COMPARABLE.includes(FavTypeArray[kind] ?? '')}
          hasRows={hasRows}
          pressTab={this.pressTab}
          onCompare={this.gotoComparePage}
          onManage={this.manageAll}
          onAdd={this.addOrSearch}
        />
        <FavPagerContainer
          ref={this.pages}
          navigation={this.props.navigation}
          onSubPageChange={this.updateHeader}
          refreshFinish={this.refreshFinish}
        />
        {this.renderPanel()}
      </View>
    );
  }

  private renderPanel() {
    const {managed} = this.state;
    return managed ? (
      <View style={[styles.panel, !this.isPanelShown && styles.hidden]}>
        <FavManagePanel navigation={this.props.navigation} parent={this} {...managed} />
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  panel: StyleSheet.absoluteFill,
  hidden: {display: 'none'},
});
