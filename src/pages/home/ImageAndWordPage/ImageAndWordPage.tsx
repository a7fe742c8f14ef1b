import {createRef} from 'react';
import {
  DeviceEventEmitter,
  type EmitterSubscription,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  StyleSheet,
  View,
} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import type {ShareContentProps} from '../../../commonView/BrowserPage/ShareContent';
import {ShareContentDialog} from '../../../commonView/BrowserPage/ShareContentDialog';
import {ImagePreviewModal} from '../../../commonView/ImagePreviewModal/ImagePreviewModal';
import {queryInstitutionalCertification} from '../../../core/api/institution';
import {queryHasNewSharePic, querySharePicLists, type SharePicItem} from '../../../core/api/news';
import {BasePage} from '../../../core/BasePage';
import {checkInstCertification} from '../../../core/checkInstCertification';
import {copyText} from '../../../core/copyText';
import {MSG_LOGOUT} from '../../../core/EventNames';
import {forSameUser, GlobalData, isLogin} from '../../../core/GlobalData';
import {getNativeResultMsg} from '../../../core/getNativeResultMsg';
import {Logger} from '../../../core/Logger';
import {sharePic, shareText, shareUrlWithPic} from '../../../core/native/NativeShareManager';
import type {Navigate} from '../../../core/navigation';
import {ID_PICTURESHARE, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {setTuwenNewestTime} from '../../../core/StorageUtils';
import {CommonListView, type ListDone, type ListRequest} from '../../../tessara/CommonListView';
import {LoadingAnim} from '../../../tessara/LoadingAnim';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {hasManyPictures, linkPictureOf, MaterialRow} from './MaterialRow';
import {MultiPicShareTip} from './MultiPicShareTip';

// What the strip above the list says.
export const NO_NEW_SHARE = 0;
export const HAS_NEW_SHARE = 1;
export const LOADING_NEW_SHARE = 2;
export const LOAD_NEW_SHARE_ERROR = 3;
export const LOAD_NEW_SHARE_SUCC = 4;
/** Nothing, until the list has scrolled to its top. */
export const LOAD_SCROLL_TOP = 5;

/** How often it looks for something new. */
export const INTERVAL_TIME = 10000;

const PAGE_SIZE = 10;
const DONE_MS = 1000;

type Props = {
  /** As a feed of the home tab, which scrolls and loads it. */
  isComponent?: boolean;
  onRefreshFinished?: () => void;
  onContentSizeChange?: (width: number, height: number) => void;
};

/** What the manager's institution has made for its clients, to be forwarded with one tap. */
export class ImageAndWordPage extends BasePage<{hasNewShare: number}, Props> {
  override pageTitle = this.props.isComponent ? undefined : '图文';
  override state = {hasNewShare: NO_NEW_SHARE};

  private scrollY = 0;
  private timer?: ReturnType<typeof setInterval>;
  private doneTimer?: ReturnType<typeof setTimeout>;
  private subscription?: EmitterSubscription;
  private list = createRef<CommonListView<SharePicItem>>();
  private preview = createRef<ImagePreviewModal>();
  private shareDialog = createRef<ShareContentDialog>();

  override getCustomDialogProps() {
    // Inside the home tab there is no room for a dialog but a window of its own.
    return {isModal: this.props.isComponent};
  }

  override componentDidMount() {
    super.componentDidMount();
    this.subscription = DeviceEventEmitter.addListener(MSG_LOGOUT, this.forgetUser);
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    if (!this.props.isComponent) {
      this.callback();
    }
    this.subscription?.remove();
    this.cancelTimer();
    clearTimeout(this.doneTimer);
  }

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

  /** The next user may belong to another institution. */
  private forgetUser = () => {
    this.cancelTimer();
    this.list.current?.reset();
    this.setState({hasNewShare: NO_NEW_SHARE});
  };

  private request: ListRequest = (page, rows, done, recheck) => {
    this.cancelTimer();
    if (!isLogin()) {
      done(true, []);
      this.props.onRefreshFinished?.();
      return;
    }
    const ask = () => this.requestSharePic(page, rows, done);
    if (!recheck) {
      ask();
      return;
    }
    queryInstitutionalCertification(
      forSameUser((isSucc, record) => {
        if (isSucc) {
          checkInstCertification(record);
        }
        ask();
      }),
    );
  };

  private requestSharePic(page: number, rows: SharePicItem[], done: ListDone) {
    const offset = page === 1 ? undefined : rows.at(-1)?.time;
    querySharePicLists(
      offset,
      PAGE_SIZE,
      GlobalData.institution.institution_id,
      forSameUser((isSucc, data) => {
        if (this.isUnmount) {
          return;
        }
        const items = isSucc && Array.isArray(data) ? data : [];
        done(isSucc, items);
        if (page === 1) {
          this.takeFirstPage(isSucc, items[0]);
        }
      }),
    );
  }

  private takeFirstPage(isSucc: boolean, newest?: SharePicItem) {
    clearTimeout(this.doneTimer);
    this.setState({hasNewShare: isSucc ? LOAD_NEW_SHARE_SUCC : LOAD_NEW_SHARE_ERROR});
    if (isSucc) {
      this.doneTimer = setTimeout(() => this.setState({hasNewShare: NO_NEW_SHARE}), DONE_MS);
    }
    if (newest) {
      GlobalData.tuwenNewestTime = newest.time ?? null;
      setTuwenNewestTime(String(newest.time));
      this.looperQueryNewShare();
    }
    this.props.onRefreshFinished?.();
  }

  private cancelTimer() {
    clearInterval(this.timer);
  }

  private looperQueryNewShare() {
    this.cancelTimer();
    this.timer = setInterval(() => {
      const {institution_id} = GlobalData.institution;
      if (!this.isResume) {
        return;
      }
      if (!institution_id) {
        this.cancelTimer();
        return;
      }
      queryHasNewSharePic(
        GlobalData.tuwenNewestTime,
        institution_id,
        forSameUser((isSucc, hasNew) => {
          if (isSucc && hasNew && !this.isUnmount) {
            this.cancelTimer();
            this.setState({hasNewShare: HAS_NEW_SHARE});
          }
        }),
      );
    }, INTERVAL_TIME);
  }

  private loadNew = () => {
    this.setState({hasNewShare: LOADING_NEW_SHARE});
    this.list.current?.refresh();
  };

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
      openBrowserPage(this.props.navigation?.navigate as Navigate, link_url, false, {showShare: 0});
    }
  };

  private pressPicture = (pictures: string[], index: number) => {
    this.preview.current?.update(pictures, index);
    this.preview.current?.show();
  };

  private pressForward = (item: SharePicItem) => {
    this.postEvent(ID_PICTURESHARE, PAGE_VENTARO_INDEX);
    if (hasManyPictures(item)) {
      this.showDialog(<MultiPicShareTip shareData={item} clickClose={() => this.dimissDialog()} />);
    } else {
      this.shareDialog.current?.show(item.type === 'link' ? this.linkSheet(item) : this.pictureSheet(item));
    }
  };

  private showShareResult = (code: number) => Toast.show(getNativeResultMsg(code));

  private linkSheet(item: SharePicItem): ShareContentProps {
    const {link_url = '', link_title = '', content = ''} = item;
    const picture = linkPictureOf(item);
    return {
      canMore: true,
      canCopyLink: true,
      linkData: {linkUrl: link_url, moreText: `${link_title}\n${content}`, morePicUrl: picture},
      onItemClick: (channel) => shareUrlWithPic(channel, link_url, picture, link_title, content, this.showShareResult),
    };
  }

  private pictureSheet({content = '', pictures = []}: SharePicItem): ShareContentProps {
    const [picture] = pictures;
    return {
      onItemClick: (channel) => {
        copyText(content);
        if (picture) {
          sharePic(channel, content, picture, 3, this.showShareResult);
        } else {
          shareText(channel, content, this.showShareResult);
        }
      },
    };
  }

  override renderPage() {
    const {isComponent = false, onContentSizeChange} = this.props;
    return (
      <View style={isComponent ? undefined : styles.page}>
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
          pageSize={PAGE_SIZE}
          initRefresh={!isComponent}
          scrollEnabled={!isComponent}
          enablePullTofresh={!isComponent}
          enableLoadMore={!isComponent}
          enableFooterComponent={isComponent}
          separatorColor="#f6f7f5"
          emptyMsg="暂无数据"
          onScroll={this.onScroll}
          onContentSizeChange={onContentSizeChange}
        />
        {this.renderStrip()}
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

  private renderStrip() {
    switch (this.state.hasNewShare) {
      case HAS_NEW_SHARE:
        return (
          <Pressable style={[styles.strip, styles.pill]} onPress={this.pressNew} accessibilityRole="button">
            <Text style={styles.pillText}>有新内容,点击查看</Text>
          </Pressable>
        );
      case LOADING_NEW_SHARE:
        return (
          <View style={styles.strip}>
            <LoadingAnim imgStyle={styles.loading} />
          </View>
        );
      case LOAD_NEW_SHARE_ERROR:
        return (
          <Pressable style={[styles.strip, styles.error]} onPress={this.loadNew} accessibilityRole="button">
            <Text style={styles.errorText}>加载失败,点击重试</Text>
          </Pressable>
        );
      case LOAD_NEW_SHARE_SUCC:
        return (
          <View style={styles.strip}>
            <Text style={styles.text}>已加载最新内容</Text>
          </View>
        );
      default:
        return null;
    }
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  // Lies over the list, which so keeps its place.
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f0f4ff',
  },
  pill: {
    top: 8,
    left: undefined,
    right: undefined,
    alignSelf: 'center',
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: '#3377FF',
    boxShadow: '0 2px 8px rgba(51, 119, 255, 0.3)',
  },
  pillText: {fontSize: 13, color: '#ffffff'},
  loading: {width: 20, height: 20},
  error: {backgroundColor: '#ffefef'},
  errorText: {fontSize: 12, color: '#ff5b60'},
  text: {fontSize: 12, color: '#3377ff'},
});
