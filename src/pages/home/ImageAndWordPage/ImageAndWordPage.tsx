/*
 * Loads the material of an institution page by page, and asks at intervals whether there is
 * something newer. The two are tied together by one timer: each request for a page stops it, and a
 * successful first page that has a newest time starts it again. `hasNewShare` says what the strip
 * above the list shows, from the announcement through loading to success or failure. The class
 * serves both as a screen of its own and as a feed in the home tab, where the tab does the
 * scrolling and calls `initData`, `refresh` and `loadmore`.
 */
import {createRef} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {ShareContentDialog} from '../../../commonView/BrowserPage/ShareContentDialog';
import {ImagePreviewModal} from '../../../commonView/ImagePreviewModal/ImagePreviewModal';
import {queryHasNewSharePic, querySharePicLists, type SharePicItem} from '../../../core/api/news';
import {BasePage} from '../../../core/BasePage';
import {refreshInstCertification} from '../../../core/checkInstCertification';
import {MSG_LOGIN, MSG_LOGOUT} from '../../../core/EventNames';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {Logger} from '../../../core/Logger';
import {ID_PICTURESHARE, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {setTuwenNewestTime} from '../../../core/StorageUtils';
import {CommonListView, type ListDone, type ListRequest} from '../../../tessara/CommonListView';
import {onePx, windowWidth} from '../../../tessara/ScreenMetrics';
import {forwardSheet} from './forwardSheet';
import {MaterialRow, oneImgMaxWid} from './MaterialRow';
import {MultiPicShareTip, saveMaterial} from './MultiPicShareTip';
import {
  HAS_NEW_SHARE,
  LOAD_NEW_SHARE_ERROR,
  LOAD_NEW_SHARE_SUCC,
  LOAD_SCROLL_TOP,
  LOADING_NEW_SHARE,
  NewShareStrip,
  NO_NEW_SHARE,
} from './NewShareStrip';

/** How often the screen asks whether there is something new. */
export const INTERVAL_TIME = 10000;

/**
 * How long the strip reports a success before it disappears.
 */
const DONE_MS = 1000;

const Line = () => <View style={styles.line} />;

type Props = {
  /** Whether this is a feed of the home tab. The home tab then scrolls it, and tells it when to load. */
  isComponent?: boolean;
  onRefreshFinished?: () => void;
};

type Params = {
  /** Called when the screen closes. */
  callback: () => void;
};

/** What the manager's institution has made for its clients, to be forwarded with one tap. */
export class ImageAndWordPage extends BasePage<{hasNewShare: number}, Params, Props> {
  override pageTitle = this.props.isComponent ? undefined : '图文';
  override state = {hasNewShare: NO_NEW_SHARE};

  /**
   * A plain field and not state, so that scrolling doesn't render the page again.
   */
  private scrollY = 0;
  /**
   * Undefined while nobody asks for new material. It also tells whether an answer still belongs to
   * the current load.
   */
  private timer?: ReturnType<typeof setInterval>;
  private doneTimer?: ReturnType<typeof setTimeout>;
  private list = createRef<CommonListView<SharePicItem>>();
  private preview = createRef<ImagePreviewModal>();
  private shareDialog = createRef<ShareContentDialog>();

  override componentDidMount() {
    super.componentDidMount();
    Logger.log('ImageAndWordPage', `oneImgMaxWid ${oneImgMaxWid(windowWidth())}`);
    this.listen(MSG_LOGIN, this.forgetUser);
    this.listen(MSG_LOGOUT, this.forgetUser);
    if (!this.props.isComponent) {
      this.onceGone(() => this.callback());
    }
  }

  /**
   * Both timers end in `setState`, so neither may outlive the screen.
   */
  override componentWillUnmount() {
    super.componentWillUnmount();
    this.cancelTimer();
    clearTimeout(this.doneTimer);
  }

  /**
   * Unlike `refresh`, this does nothing unless the list is idle, so a repeated call doesn't
   * disturb a load.
   */
  initData() {
    if (this.list.current?.isIDLE()) {
      this.refresh();
    }
  }

  refresh() {
    this.list.current?.refresh(true);
  }

  loadmore() {
    this.list.current?.refresh(false, true);
  }

  /** Another user may belong to another institution, which has other material. */
  private forgetUser = () => {
    this.cancelTimer();
    clearTimeout(this.doneTimer);
    this.setState({hasNewShare: NO_NEW_SHARE});
    this.list.current?.reset();
    // On its own screen nobody else would start the list again. In the home tab that is left to
    // the tab.
    if (!this.props.isComponent) {
      this.refresh();
    }
  };

  private request: ListRequest<SharePicItem> = (page, size, done, rows, recheck) => {
    // Stopping the timer first also makes an answer to an earlier question worthless, since
    // `looperQueryNewShare` compares timers.
    this.cancelTimer();
    // Without a login this counts as a success with no rows, so the list says that there is no
    // data instead of offering a retry.
    if (!isLogin()) {
      done(true, []);
      this.props.onRefreshFinished?.();
      return;
    }
    const ask = () => this.requestSharePic(page, size, done, rows);
    if (!recheck) {
      ask();
      return;
    }
    // The institution is refreshed before the query because `requestSharePic` reads its id only
    // when it runs. The screen may close in between, and then nothing is asked.
    refreshInstCertification(() => this.isUnmount || ask());
  };

  private requestSharePic(page: number, size: number, done: ListDone<SharePicItem>, rows: SharePicItem[]) {
    // A page is found by the time of the last row, not by its number: after ten rows, page 2 sends
    // the time of the tenth. So material published meanwhile doesn't shift the pages.
    const offset = page === 1 ? undefined : rows.at(-1)?.time;
    querySharePicLists(offset, size, GlobalData.institution.institution_id, (isSucc, data) => {
      if (this.isUnmount) {
        return;
      }
      const items = isSucc ? data : [];
      // The strip and the timer change only if `done` returns true, so a refused answer can't
      // announce a success. Later pages leave both alone.
      if (done(isSucc, items) && page === 1) {
        this.takeFirstPage(isSucc, items[0]);
      }
    });
  }

  /**
   * A failure stays on the strip for a retry, while a success goes after `DONE_MS`.
   * `onRefreshFinished` is called in both cases.
   */
  private takeFirstPage(isSucc: boolean, newest?: SharePicItem) {
    // A timeout left from an earlier success would otherwise wipe out the new state too soon.
    clearTimeout(this.doneTimer);
    this.setState({hasNewShare: isSucc ? LOAD_NEW_SHARE_SUCC : LOAD_NEW_SHARE_ERROR});
    if (isSucc) {
      this.doneTimer = setTimeout(() => this.setState({hasNewShare: NO_NEW_SHARE}), DONE_MS);
    }
    // An empty or failed page has no newest time, so there is nothing to compare with and no timer
    // is started.
    if (newest?.time) {
      GlobalData.tuwenNewestTime = newest.time;
      setTuwenNewestTime(String(newest.time));
      this.looperQueryNewShare();
    }
    this.props.onRefreshFinished?.();
  }

  private cancelTimer() {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private looperQueryNewShare() {
    this.cancelTimer();
    // The first question comes one interval after the load, not at once. A tick while `isResume`
    // is false is skipped but keeps the timer, whereas a missing institution stops it until the
    // next first page.
    const timer = setInterval(() => {
      const {institution_id} = GlobalData.institution;
      if (!this.isResume) {
        return;
      }
      if (!institution_id) {
        this.cancelTimer();
        return;
      }
      queryHasNewSharePic(GlobalData.tuwenNewestTime, institution_id, (isSucc, hasNew) => {
        // If there is another timer by now, or none, the list has been loaded since the question, or is being loaded. So there is
        // nothing new to announce.
        if (isSucc && hasNew && timer === this.timer) {
          // One announcement is enough. Asking begins again after the new material has been
          // loaded.
          this.cancelTimer();
          this.setState({hasNewShare: HAS_NEW_SHARE});
        }
      });
    }, INTERVAL_TIME);
    this.timer = timer;
  }

  private loadNew = () => {
    // This also ends `LOAD_SCROLL_TOP`, so that further scroll events near the top don't load
    // again.
    this.setState({hasNewShare: LOADING_NEW_SHARE});
    this.list.current?.refresh();
  };

  /**
   * On its own screen a list that is further down than 20 first scrolls up, and `onScroll` loads
   * once it is above 10. From 500 it scrolls first, from 15 it loads at once.
   */
  private pressNew = () => {
    if (!this.props.isComponent && this.scrollY > 20) {
      this.setState({hasNewShare: LOAD_SCROLL_TOP});
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: true});
    } else {
      this.loadNew();
    }
  };

  private onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.scrollY = nativeEvent.contentOffset.y;
    Logger.log('ImageAndWordPage', `scrollY = ${this.scrollY}`);
    if (this.scrollY < 10 && this.state.hasNewShare === LOAD_SCROLL_TOP) {
      this.loadNew();
    }
  };

  private pressLink = ({link_url}: SharePicItem) => {
    if (link_url) {
      openBrowserPage(this.navigate, link_url, false, {showShare: 0});
    }
  };

  private pressPicture = (pictures: string[], index: number) => {
    this.preview.current?.update(pictures, index);
    this.preview.current?.show();
  };

  private pressForward = (item: SharePicItem) => {
    this.postEvent(ID_PICTURESHARE, PAGE_VENTARO_INDEX);
    // The number of pictures decides, not the type, so a link with two pictures is saved to the
    // album as well. Material with one picture or none goes to the sheet with the channels.
    if ((item.pictures?.length ?? 0) > 1) {
      saveMaterial(item);
      this.showDialog(<MultiPicShareTip shareData={item} clickClose={() => this.dimissDialog()} />);
    } else {
      this.shareDialog.current?.show(forwardSheet(item));
    }
  };

  override renderPage() {
    // In the home tab the list neither scrolls nor loads by itself, as two nested scrolling views
    // would compete for the same gesture.
    const {isComponent = false} = this.props;
    const {hasNewShare} = this.state;
    return (
      <View style={isComponent ? undefined : styles.page}>
        {/* On its own screen the list has a spinner already, so the strip shows none. */}
        {isComponent || hasNewShare !== LOADING_NEW_SHARE ? (
          <View style={isComponent ? styles.floating : styles.above}>
            <NewShareStrip state={hasNewShare} onPressNew={this.pressNew} onRetry={this.loadNew} />
          </View>
        ) : null}
        <CommonListView<SharePicItem>
          ref={this.list}
          request={this.request}
          renderItem={({item}) => (
            <MaterialRow
              item={item}
              onPressLink={this.pressLink}
              onPressPicture={this.pressPicture}
              onPressForward={this.pressForward}
            />
          )}
          pageStart={1}
          initRefresh={!isComponent}
          scrollEnabled={!isComponent}
          enablePullTofresh={!isComponent}
          enableLoadMore={!isComponent}
          enableFooterComponent={isComponent}
          ItemSeparatorComponent={Line}
          emptyMsg="暂无数据"
          onScroll={this.onScroll}
        />
      </View>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <ImagePreviewModal ref={this.preview} />
        <ShareContentDialog ref={this.shareDialog} useModal />
      </>
    );
  }
}

/**
 * `box-none` lets touches beside the strip through to the rows beneath it.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  // On the home tab the strip lies over the rows. The user may be reading far below, and the rows there must not move.
  floating: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none'},
  above: {zIndex: 1},
  line: {height: onePx, marginHorizontal: 15, backgroundColor: '#f6f7f5'},
});
