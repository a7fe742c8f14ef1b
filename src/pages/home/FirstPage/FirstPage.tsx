import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {BasePage} from '../../../core/BasePage';
import {TAB_BAR_HEIGHT} from '../../../core/CommonStyles';
import {refreshInstCertification} from '../../../core/checkInstCertification';
import {MSG_GOBACK_HOME, MSG_GOTO_HOME, MSG_LOGIN, MSG_LOGOUT, NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {isLogin} from '../../../core/GlobalData';
import {Logger} from '../../../core/Logger';
import {hideSplash} from '../../../core/native/UserModule';
import {ID_JRQ, ID_SOUSUO, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {BelowStatusBar} from '../../../tessara/BelowStatusBar';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {statusBarHeight, windowHeight} from '../../../tessara/ScreenMetrics';
import {StickyTop} from '../../../tessara/StickyTop';
import {FloatRefreshButton} from '../FloatRefreshButton';
import {type OnPressFilter, ZixunFilterLayout} from '../ZixunListPage/ZixunFilterLayout';
import {FirstIndexViewPager} from './FirstIndexViewPager';
import {FirstTabLayout} from './FirstTabLayout';
import {HomeCards} from './HomeCards';
import {HomeSearchHeader, NAVI_HEIGHT} from './HomeSearchHeader';

const NEWS_TAB = 1;

/** Hides the parts of the page that news mode has no room for. They stay mounted, so that they keep their state. */
const COLLAPSED = {
  style: {height: 0, opacity: 0, overflow: 'hidden'},
  'aria-hidden': true,
  importantForAccessibility: 'no-hide-descendants',
} as const;

const viewHeight = () => windowHeight() - TAB_BAR_HEIGHT - statusBarHeight();

/** The shortest time between two loads near the end of the page. */
const LOAD_EVERY_MS = 1500;

/** How long after a redraw the page may take to get its new height. */
const RESIZE_MS = 500;

/**
 * The home tab. In home mode its cards and a feed scroll as one page. Once the feed has reached the top, the page turns to
 * news mode: the cards are gone, and only the feed scrolls, under tabs that stay.
 */
export class FirstPage extends BasePage {
  /** Whether it is in home mode. */
  scrollEnabled = true;

  /** Whether the user has left the top of the page. */
  private hasScrolled = false;
  private scrollY = 0;
  /** Where the tabs begin, below the cards. */
  private zixunTitleY = 0;
  private refreshing = true;
  private contentHeight = 0;
  private lastloadmoreTime = 0;
  /** How far down each feed was left in news mode. */
  private pagesScrollY: number[] = [];
  /**
   * Where the page has to be scrolled to after a redraw. It may be too short for that at first, so each time its height changes
   * until `until`, it is scrolled there again.
   */
  private destination?: {y: number; until: number};
  private loadTimer?: ReturnType<typeof setTimeout>;

  private scroll: ScrollView | null = null;
  private cards: HomeCards | null = null;
  private tabs: FirstTabLayout | null = null;
  private fixedTabs: FirstTabLayout | null = null;
  private pager: FirstIndexViewPager | null = null;
  private refreshButton: FloatRefreshButton | null = null;

  override getPageName() {
    return PAGE_VENTARO_INDEX;
  }

  override componentDidMount() {
    super.componentDidMount();
    hideSplash();
    this.listen(MSG_GOBACK_HOME, this.resetToTop);
    // Another user has other cards and tabs. The page returns to home mode first, as `request` loads the cards and tabs only
    // there.
    const startAnew = () => {
      raiseEvent(MSG_GOBACK_HOME);
      this.pager?.forgetFoundNews();
      this.resetZixunAndRefresh();
    };
    this.listen(MSG_LOGIN, startAnew);
    this.listen(MSG_LOGOUT, startAnew);
    // The cards load the new day's data by themselves; here only those that crashed are drawn again. In news mode the user is
    // reading the feed, so it stays as it is.
    this.listen(NEW_DAY, () => {
      this.cards?.revive();
      this.tabs?.refresh();
      if (this.scrollEnabled) {
        this.pager?.refresh();
      }
    });
    if (isLogin()) {
      refreshInstCertification();
    }
    this.request();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.loadTimer);
  }

  private request = () => {
    if (!this.refreshing) {
      this.refreshing = true;
      this.forceUpdate();
    }
    if (this.scrollEnabled) {
      this.cards?.refresh();
      this.tabs?.refresh();
    }
    this.pager?.refresh();
  };

  private onRefreshFinished = () => {
    Logger.log('FirstPage', 'onRefreshFinished');
    if (this.refreshing) {
      this.refreshing = false;
      this.forceUpdate();
    }
  };

  refreshListView = () => {
    this.hasScrolled = false;
    this.scrollTo(0, false);
    this.request();
  };

  scrollTo(y: number, animated = true) {
    this.destination = undefined;
    this.scroll?.scrollTo({y, animated});
  }

  /**
   * Redraws the page after a change of its mode or feed. What the user was looking at is at `y` in the new page, so it is
   * scrolled there.
   */
  private redrawAt(y: number, done?: () => void) {
    this.forceUpdate(() => {
      this.scrollTo(y, false);
      this.destination = {y, until: Date.now() + RESIZE_MS};
      done?.();
    });
  }

  private onContentSizeChange = (_width: number, height: number) => {
    this.contentHeight = height;
    if (this.destination && Date.now() < this.destination.until) {
      this.scrollTo(this.destination.y, false);
    }
  };

  private onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.scrollY = nativeEvent.contentOffset.y;
    this.loadNearEnd();
    this.tabs?.updateOpacityAndMarginLeft(this.scrollY, this.zixunTitleY, this.scrollEnabled);
  };

  private loadNearEnd = () => {
    clearTimeout(this.loadTimer);
    if (this.scrollY <= this.contentHeight - viewHeight() - 20) {
      return;
    }
    const wait = this.lastloadmoreTime + LOAD_EVERY_MS - Date.now();
    if (wait > 0) {
      // At the very end of the page the user can't scroll any further, so no event would start the next load.
      this.loadTimer = setTimeout(this.loadNearEnd, wait);
    } else {
      this.lastloadmoreTime = Date.now();
      this.pager?.loadmore();
    }
  };

  /**
   * Whether the user is reading a feed. They stay with it then, even if a change of their permissions brings another feed to the
   * front.
   */
  get isReading() {
    return !this.scrollEnabled || this.hasScrolled;
  }

  private onRest = (y: number) => {
    this.hasScrolled = y > 0;
    if (y > this.zixunTitleY) {
      this.showZixunTop();
    }
  };

  /** Turns to news mode. With `toTop` the feed starts from its top, otherwise it stays where it is. */
  private showZixunTop(toTop = false, done?: () => void) {
    if (!this.scrollEnabled) {
      done?.();
      return;
    }
    this.scrollEnabled = false;
    this.redrawAt(toTop ? 0 : this.scrollY - this.zixunTitleY, () => {
      this.showZixunRefreshButton();
      raiseEvent(MSG_GOTO_HOME);
      done?.();
    });
  }

  /** Returns to home mode, and then to the top of the page. */
  private resetToTop = () => {
    if (this.scrollEnabled) {
      return;
    }
    this.pagesScrollY = [];
    this.scrollEnabled = true;
    this.refreshButton?.hide();
    this.redrawAt(this.scrollY + this.zixunTitleY, () => this.after(50, () => this.scrollTo(0)));
  };

  private after(time: number, run: () => void) {
    setTimeout(() => this.isUnmount || run(), time);
  }

  setPage(index: number, previous: number) {
    this.pager?.setPage(index);
    this.updateSelTab(index, previous);
  }

  updateSelTab(index: number, previous: number) {
    this.tabs?.updateSelTab(index);
    this.fixedTabs?.updateSelTab(index);
    if (this.scrollEnabled) {
      return;
    }
    this.pagesScrollY[previous] = this.scrollY;
    this.redrawAt(this.pagesScrollY[index] ?? 0);
    if (index === NEWS_TAB) {
      this.refreshButton?.show();
    } else {
      this.refreshButton?.hide();
    }
  }

  private get shownTabs() {
    return this.scrollEnabled ? this.tabs : this.fixedTabs;
  }

  /**
   * Called by the tabs inside the page when the user's permissions have changed them. The fixed tabs above the page must show the
   * same.
   */
  takeTabs(tabs: {showTj: boolean; selTabIndex: number}) {
    this.fixedTabs?.setState(tabs);
    this.forceUpdate(() => {
      this.showZixunRefreshButton();
      this.hideZixunRefreshButton();
    });
  }

  showZixunRefreshButton() {
    if (!this.scrollEnabled && this.shownTabs?.isZixunTabSeled()) {
      this.refreshButton?.show();
    }
  }

  hideZixunRefreshButton() {
    if (this.scrollEnabled || !this.shownTabs?.isZixunTabSeled()) {
      this.refreshButton?.hide();
    }
  }

  pressZixunResetIcon() {
    this.showZixunTop(true);
    this.resetZixunAndRefresh();
  }

  private resetZixunAndRefresh() {
    ZixunFilterLayout.resetAll();
    this.shownTabs?.hideReset();
    this.refreshListView();
  }

  private pressFliter: OnPressFilter = (isVipFilter, groupIndex, closed) => {
    const open = () => {
      if (this.scrollEnabled) {
        // The user has returned to home mode in the meantime.
        closed(false);
        return;
      }
      this.pager?.showFliterDialog(isVipFilter, groupIndex, (changed) => {
        closed(changed);
        if (changed) {
          this.refreshListView();
        }
      });
    };
    if (this.scrollEnabled) {
      this.showZixunTop(true, () => this.after(200, open));
    } else {
      open();
    }
  };

  private pressSearch = () => {
    postEvent(ID_SOUSUO, PAGE_VENTARO_INDEX);
    this.gotoPage('GlobalSearchPage');
  };

  private pressAssistant = () => {
    postEvent(ID_JRQ, PAGE_VENTARO_INDEX);
    this.gotoPage('VAApp');
  };

  private measureCards = ({nativeEvent}: LayoutChangeEvent) => {
    this.zixunTitleY = NAVI_HEIGHT + nativeEvent.layout.height;
    Logger.log('FirstPage', 'renderListHeader y ', this.zixunTitleY);
  };

  override renderPage() {
    const onlyAtHome = this.scrollEnabled ? null : COLLAPSED;
    // Keeps the page high enough for the tabs to stay where they are, even if the feed is short or still loading.
    const minHeight = this.scrollEnabled ? this.zixunTitleY + viewHeight() : 0;
    return (
      <View style={styles.page}>
        <BelowStatusBar />
        {this.scrollEnabled ? null : this.renderTabs(true)}
        <View style={styles.body}>
          <PullScrollView
            ref={(scroll) => {
              this.scroll = scroll;
            }}
            refreshing={this.refreshing}
            onRefresh={this.request}
            onScroll={this.onScroll}
            onRest={this.onRest}
            progressViewOffset={this.scrollEnabled ? NAVI_HEIGHT : 0}
            onContentSizeChange={this.onContentSizeChange}
            stickyHeaderIndices={[0, 2]}
            contentContainerStyle={{minHeight}}
          >
            <StickyTop>
              <View {...onlyAtHome}>
                <HomeSearchHeader onPressSearch={this.pressSearch} onPressAssistant={this.pressAssistant} />
              </View>
            </StickyTop>
            <View {...onlyAtHome}>
              <View style={styles.cards} onLayout={this.measureCards}>
                <HomeCards
                  ref={(cards) => {
                    this.cards = cards;
                  }}
                  navigation={this.props.navigation}
                />
              </View>
            </View>
            <StickyTop>
              <View {...onlyAtHome}>{this.renderTabs(false)}</View>
            </StickyTop>
            <FirstIndexViewPager
              ref={(pager) => {
                this.pager = pager;
              }}
              parent={this}
              navigation={this.props.navigation}
              onRefreshFinished={this.onRefreshFinished}
            />
          </PullScrollView>
          <FloatRefreshButton
            ref={(button) => {
              this.refreshButton = button;
            }}
            onPress={this.refreshListView}
          />
        </View>
      </View>
    );
  }

  /** The tabs are a part of the page. In news mode a second copy of them is fixed above it, and those in the page are hidden. */
  private renderTabs(isFixed: boolean) {
    return (
      <FirstTabLayout
        ref={(tabs) => {
          if (isFixed) {
            this.fixedTabs = tabs;
          } else {
            this.tabs = tabs;
          }
        }}
        showSearch={isFixed}
        showTj={isFixed ? this.tabs?.state.showTj : undefined}
        selTabIndex={isFixed ? this.tabs?.state.selTabIndex : 0}
        onPressSearch={this.pressSearch}
        onPressFilter={this.pressFliter}
        parent={this}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  body: {flex: 1},
  cards: {paddingBottom: 8},
});
