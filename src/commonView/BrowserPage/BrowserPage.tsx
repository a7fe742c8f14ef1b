import {createRef, type ReactNode} from 'react';
import {Animated, type EmitterSubscription, Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {appendingTempUseridCookie} from '../../core/addresses';
import {endForeignSession, noteWebPage} from '../../core/api/foreignSession';
import {text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {CommonStyles} from '../../core/CommonStyles';
import {API} from '../../core/environment';
import {isLogin} from '../../core/GlobalData';
import {Logger} from '../../core/Logger';
import {mayOpenFromOutside, paramsFromOutside} from '../../core/mayOpenFromOutside';
import {getNativeResultMsg} from '../../core/native/getNativeResultMsg';
import {
  CAPTURE_RESULT_CODE_CAPTURE_SUCCESS,
  SHARE_RESULT_CODE_SHARE_SUCCESS,
} from '../../core/native/NativeResultCodes';
import {shareUrlWithPic} from '../../core/native/NativeShareManager';
import {speechSynthesisControl} from '../../core/native/VoiceModule';
import type {Route} from '../../core/navigation';
import type {PageProps} from '../../core/PageView';
import {whileInSight} from '../../core/whileInSight';
import {DatePickerDialog} from '../../tessara/DatePickerDialog';
import {Header} from '../../tessara/Header';
import {HLoadingProgress} from '../../tessara/HLoadingProgress';
import {adjustScale, statusBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {bridgeEvents} from './bridgeEvents';
import {
  EVENT_SHOW_DATE_PICKER,
  EVENT_TYPE_CHANGE_TITLE,
  EVENT_TYPE_GOTOAPPPAGE,
  EVENT_TYPE_PRESS_KEY,
  EVENT_TYPE_USE_TIMESELECT,
  type EventParams,
  isForEveryPage,
  opensSomething,
  readMessage,
} from './bridgeMessages';
import {type DateRange, DateRangeSelectModal} from './DateRangeSelectModal';
import {
  type BrowserPageParams,
  isClear,
  LAYER_TYPE_HARDWARE,
  type PageSettings,
  pageSettings,
  TITLE_BAR_SHOW_DEF,
  TITLE_BAR_SHOW_TRANS_WHITE,
  withoutShareMarker,
} from './pageSettings';
import {isOwnAddress, isOwnSender, textOf, webAddress, webSource} from './pageTrust';
import {renderLoadErrorView} from './renderLoadErrorView';
import {ShareContentDialog} from './ShareContentDialog';
import {VAWebView} from './VAWebView';
import type {NavState, PageMessageEvent, ScrollEvent, VAWebViewProps} from './VAWebView.types';
import {WebTitleBar} from './WebTitleBar';
import {DEFAULT_WEB_VIEW_PROPS, renderLoadingView} from './webViewProps';

type BrowserTexts = Pick<BrowserPageParams, 'title' | 'subTitle' | 'shareTitle' | 'shareSummary' | 'sharePicUrl'>;

type BrowserState = BrowserTexts & {
  isChoosingDates: boolean;
  /** For the choice of two days: what is chosen at first, and the first and the last day that can be chosen. */
  dates: {start: string; end: string; first: string; last: string};
};

const textsOf = ({title, subTitle, shareTitle, shareSummary, sharePicUrl}: BrowserPageParams): BrowserTexts => ({
  title: text(title),
  subTitle: text(subTitle),
  shareTitle: text(shareTitle),
  shareSummary: text(shareSummary),
  sharePicUrl: text(sharePicUrl),
});

const BAR_HEIGHT = 44;
const BLUE = '#1379ff';
const DARK = '#242434';
const WHITE = '#fff';

/**
 * Shows a web page inside the app, with its title bar, and does what the page asks for. A screen with a page of its own
 * derives from this one and sets the fields after the base constructor; one that sets `url` later calls `update`.
 */
export class BrowserPage<Params extends object = object>
  extends BasePage<BrowserState, BrowserPageParams & Params>
  implements PageSettings
{
  url = '';
  source: VAWebViewProps['source'];
  /** HTML shown instead of the address. */
  content = '';
  hideHead = false;
  hideStatus = false;
  showShare: number | boolean = 1;
  appTitleBarSet = TITLE_BAR_SHOW_DEF;
  layerType = LAYER_TYPE_HARDWARE;
  openWebViewJsBridge = false;
  /** More parameters for the screen that previews a capture of the page. */
  capturePreview: object = {};
  /** A script that runs in every page. For a user who isn't signed in, it sets a cookie by which the pages know them. */
  js = isLogin() ? '' : appendingTempUseridCookie();
  loadSucc = false;
  /** The page has asked that the back key returns to the page before it, and doesn't close the screen. */
  interceptBackEvent = false;
  /** The first title that a page had. */
  urlTitle?: string;
  webView = createRef<VAWebView>();
  speechListener: EmitterSubscription | null = null;
  /** The page may be reading aloud. */
  hasSpeech = false;
  isInSight = false;
  datePicker = createRef<DatePickerDialog>();

  override asksOnWayBack = false;
  /** As far as the app can know, the user has typed something into the page that it shows. */
  private hasTyped = false;
  private shareDialog = createRef<ShareContentDialog>();
  private topOpacity = new Animated.Value(0);
  private isOpaque = false;
  private hasFailed = false;
  /** The process behind the web view has died and took the view with it. */
  private isDead = false;
  /** The page was strange and lay beneath the login page. It loads anew when the user comes back to it. */
  private isEnded = false;
  /** What the web view shows now. */
  private shown: NavState = {url: ''};
  private unansweredBacks = 0;
  private lastBack = 0;
  private openedUrl?: string;
  private hadStatusBar = statusBarHeight() > 0;
  /** The settings that a derived screen has changed. They stay when the screen gets new parameters. */
  private settled: Partial<PageSettings> = {};

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.openedUrl = this.params.url;
    this.layerType = this.params.layerType ?? LAYER_TYPE_HARDWARE;
    this.source = this.params.source;
    this.state = {
      ...textsOf(this.params),
      isChoosingDates: false,
      dates: {start: '', end: '', first: '', last: ''},
    };
    Object.assign(this, pageSettings(this.params));
  }

  /** The parameters may come from a push message, a link or another page, so only web addresses are let through. */
  protected get params(): BrowserPageParams {
    const params: BrowserPageParams = (this.props.route ?? (this.context as Route | undefined))?.params ?? {};
    return {...params, url: webAddress(params.url), source: webSource(params.source)};
  }

  /** Says that the page has closed: see `noteWebPage`. */
  protected endNote: (isCompared?: boolean) => void = () => {};

  override componentDidMount() {
    super.componentDidMount();
    this.endNote = noteWebPage();
    this.whenGone(() => this.endNote());
    this.whenGone(whileInSight(this.props.navigation, this.comeIntoSight));
    const release = this.props.navigation?.addListener('state', this.endBeneathLogin);
    this.whenGone(() => release?.());
    const keyboard = Keyboard.addListener('keyboardDidShow', () => {
      this.hasTyped ||= this.isInSight;
    });
    this.whenGone(() => keyboard.remove());
    const {url: _, ...look} = pageSettings(this.params);
    this.settled = Object.fromEntries(
      Object.entries(look).flatMap(([name, value]) => {
        const own = this[name as keyof typeof look];
        return own === value ? [] : [[name, own]];
      }),
    );
  }

  /** The navigator hands an open screen new parameters rather than opening a second one. */
  override componentDidUpdate() {
    const {params} = this;
    if (params.url && params.url !== this.openedUrl) {
      this.openedUrl = params.url;
      this.source = undefined;
      Object.assign(this, pageSettings(params), this.settled);
      this.urlTitle = undefined;
      this.loadSucc = false;
      this.interceptBackEvent = false;
      this.hasFailed = false;
      this.isDead = false;
      this.fadeTitleBar(0);
      this.setState(textsOf(params));
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.speechListener?.remove();
  }

  /** Runs when the screen comes into sight. Returns what runs when it goes out of sight: that stops the page's reading aloud. */
  private comeIntoSight = () => {
    this.isInSight = true;
    endForeignSession();
    return () => {
      this.isInSight = false;
      if (this.hasSpeech) {
        this.hasSpeech = false;
        speechSynthesisControl('stop');
      }
    };
  };

  /**
   * A strange page could sign in with its own account at the very moment when the user does, who would then work in that account.
   * So none runs beneath the login page. While one of our pages loads, the page before it still runs.
   */
  private endBeneathLogin = () => {
    const {navigation, route} = this.props;
    const routes = navigation?.getState().routes ?? [];
    const above = routes.slice(routes.findIndex(({key}) => key === route?.key) + 1);
    const isStrange = this.shown.loading !== false || !isOwnSender(this.shown.url, this.url);
    const isEnded = above.length > 0 && (this.isEnded || (isStrange && above.some(({name}) => name === 'LoginPage')));
    if (isEnded !== this.isEnded) {
      this.isEnded = isEnded;
      this.update();
    }
  };

  override hasUnsaved() {
    return this.hasTyped;
  }

  update() {
    this.forceUpdate();
  }

  override handleHardwareBackPress() {
    const isPageOfOurs = this.hideHead && this.url.startsWith(API.baseUrl);
    const hasLeft = isPageOfOurs && !isOwnAddress(this.shown.url);
    if (this.hasFailed || (isPageOfOurs && !this.loadSucc)) {
      this.closePage();
    } else if (isPageOfOurs && !hasLeft) {
      this.leaveBackToPage(() => this.reqToWeb(EVENT_TYPE_PRESS_KEY, {key: 'back'}));
    } else if ((this.interceptBackEvent || hasLeft) && this.shown.canGoBack) {
      this.webView.current?.goBack();
    } else if (this.interceptBackEvent) {
      this.leaveBackToPage();
    } else {
      this.closePage();
    }
    return true;
  }

  /**
   * Leaves it to the page what the back key does. A page that hangs, or doesn't know the key, doesn't react. So the third quick
   * press closes the screen.
   */
  private leaveBackToPage(ask?: () => void) {
    const now = Date.now();
    this.unansweredBacks = now - this.lastBack < 1000 ? this.unansweredBacks + 1 : 1;
    this.lastBack = now;
    if (this.unansweredBacks > 2) {
      this.closePage();
    } else {
      ask?.();
    }
  }

  /** Tells others that this screen closes, or that another page takes its place. */
  tellClosed() {
    this.callback();
  }

  override closePage() {
    this.tellClosed();
    super.closePage();
  }

  override renderPage(): ReactNode {
    this.url = withoutShareMarker(this.url);
    this.makeWayForStatusBar();
    if (!this.url && !this.source && !this.content) {
      // The address is missing or was refused. The user still needs a way back.
      return this.getParam('url') || this.getParam('source') ? (
        renderLoadErrorView(true, () => this.closePage(), this.props.navigation, true)()
      ) : (
        <Header canGoBack onLeftViewPress={() => this.closePage()} />
      );
    }
    Logger.log('BrowserPage', `loadUrl : ${this.url}`);
    return (
      <View style={this.hideStatus ? CommonStyles.flexContainer : CommonStyles.flexWithoutIOSBottomContainer}>
        <View style={[CommonStyles.flexContainer, {marginTop: this.mariginTop()}]}>{this.renderWebView()}</View>
        {this.renderHeader()}
        {this.renderDateRange()}
        <HLoadingProgress style={[styles.progress, {top: statusBarHeight()}]} />
        <ShareContentDialog ref={this.shareDialog} useModal onItemClick={this.shareTo} />
        <DatePickerDialog
          ref={this.datePicker}
          useModal
          onTouchCancel={() => this.rspToWeb(false, EVENT_SHOW_DATE_PICKER, {statusCode: 1})}
        />
      </View>
    );
  }

  /**
   * A page that reaches up behind the status bar hears the bar's height once, in its address. When the app starts with such a page,
   * the bar may still be hidden, and the page loads again once it appears.
   */
  private makeWayForStatusBar() {
    if (!this.hadStatusBar && statusBarHeight() > 0 && !this.hasTyped) {
      this.hadStatusBar = true;
      this.url = this.url.replace(/(?<=[?&]statusHeight=)0(?=[&#]|$)/, String(statusBarHeight()));
    }
  }

  private renderDateRange() {
    const {isChoosingDates, dates} = this.state;
    return (
      <DateRangeSelectModal
        visible={isChoosingDates}
        onRequestClose={() => this.setState({isChoosingDates: false})}
        type="startAndEnd"
        title="定投开始日"
        isH5
        startNowDate={dates.start}
        endNowDate={dates.end}
        startDate={dates.first}
        endDate={dates.last}
        didSelect={({startDate, endDate}: DateRange) =>
          this.rspToWeb(false, EVENT_TYPE_USE_TIMESELECT, {start: startDate, end: endDate})
        }
      />
    );
  }

  renderWebView(): ReactNode {
    if (this.isEnded) {
      return null;
    }
    if (this.isDead) {
      const restart = () => {
        this.isDead = false;
        this.update();
      };
      return renderLoadErrorView(this.hideHead, restart, this.props.navigation, this.hideStatus)();
    }
    return <VAWebView {...this.generateWebViewProps()} ref={this.webView} />;
  }

  generateWebViewProps(): VAWebViewProps {
    return {
      ...DEFAULT_WEB_VIEW_PROPS,
      source: this.source ?? (this.content ? {html: this.content} : {uri: this.url}),
      injectedJavaScript: this.js,
      javaScriptEnabled: true,
      mediaPlaybackRequiresUserAction: true,
      allowsInlineMediaPlayback: true,
      openWebViewJsBridge: this.openWebViewJsBridge,
      layerType: this.layerType || LAYER_TYPE_HARDWARE,
      renderLoading: renderLoadingView,
      renderError: renderLoadErrorView(
        this.hideHead,
        () => this.webView.current?.reload(),
        this.props.navigation,
        this.hideStatus,
      ),
      onLoad: this.onLoad,
      onError: this.onError,
      onRenderProcessGone: this.onRenderProcessGone,
      onScroll: this.onScroll,
      onMessage: (event) => {
        this.unansweredBacks = 0;
        this.handleInnerEvent(event);
      },
      onNavigationStateChange: (state) => {
        this.unansweredBacks = 0;
        if (!state.newWebView) {
          this.hasTyped &&= state.url === this.shown.url;
          this.shown = state;
        }
        this.webNavigationStateChange(state);
      },
    };
  }

  private onLoad = () => {
    Logger.log('BrowserPage', 'webOnLoad', this.url);
    this.loadSucc = true;
    if (this.hasFailed) {
      this.hasFailed = false;
      this.fadeTitleBar(0);
    }
  };

  private onError = () => {
    this.hasFailed = true;
    // The error view is white.
    this.fadeTitleBar(1);
  };

  private onRenderProcessGone = () => {
    this.hasFailed = true;
    this.isDead = true;
    this.update();
  };

  private onScroll = ({nativeEvent}: ScrollEvent) => {
    const distance = this.hideStatus ? BAR_HEIGHT : BAR_HEIGHT + statusBarHeight();
    this.fadeTitleBar(Math.min(nativeEvent.contentOffset.y / distance, 1));
  };

  /** Every scroll comes here, so the screen is drawn again only when the colours of the texts change. */
  private fadeTitleBar(opacity: number) {
    this.topOpacity.setValue(opacity);
    if (isClear(this.appTitleBarSet) && this.isOpaque !== (opacity === 1)) {
      this.isOpaque = opacity === 1;
      this.update();
    }
  }

  /** How far from the top the page begins. */
  mariginTop() {
    if (this.appTitleBarSet === TITLE_BAR_SHOW_DEF && !this.hideHead) {
      return BAR_HEIGHT + statusBarHeight();
    }
    return this.hideStatus ? 0 : statusBarHeight();
  }

  renderHeader(): ReactNode {
    const {hideHead, hideStatus, appTitleBarSet} = this;
    Logger.log('BrowserPage', 'renderHeader', {hideHead, hideStatus, appTitleBarSet});
    if (hideHead || !(appTitleBarSet === TITLE_BAR_SHOW_DEF || isClear(appTitleBarSet))) {
      return null;
    }
    const bar = {
      title: this.state.title,
      subTitle: this.state.subTitle,
      backgroundStyle: styles.bar,
      onBackPress: () => this.handleHardwareBackPress(),
    };
    if (appTitleBarSet === TITLE_BAR_SHOW_DEF) {
      return <WebTitleBar {...bar} rightView={this.renderTitleRightView(BLUE)} />;
    }
    const isWhite = appTitleBarSet === TITLE_BAR_SHOW_TRANS_WHITE && !this.isOpaque;
    const color = isWhite ? WHITE : DARK;
    return (
      <WebTitleBar
        {...bar}
        topStyle={{opacity: this.topOpacity}}
        titleStyle={{color}}
        subTitleStyle={{color}}
        blackType={isWhite}
        hideBaseLine={!this.isOpaque}
        rightView={this.renderTitleRightView(this.isOpaque ? BLUE : color)}
      />
    );
  }

  renderTitleRightView(color: string): ReactNode {
    return this.showShare ? (
      <TouchableOpacity accessibilityRole="button" onPress={() => this.shareDialog.current?.show()}>
        <Text style={[styles.share, {color}]}>分享</Text>
      </TouchableOpacity>
    ) : null;
  }

  private shareTo = (channel: number) => {
    const {title, shareTitle, shareSummary, sharePicUrl} = this.state;
    const [shownTitle, summary, picture] = shareTitle
      ? [shareTitle, shareSummary, webAddress(sharePicUrl)]
      : [title || this.urlTitle || '理财师推荐', '点击查看详情'];
    shareUrlWithPic(channel, this.url, picture ?? '', shownTitle, summary ?? '', (code) =>
      Toast.show(getNativeResultMsg(code)),
    );
  };

  webNavigationStateChange({title}: NavState) {
    if (!this.urlTitle && title && !title.startsWith('http')) {
      this.urlTitle = title;
    }
  }

  /** A message of the page. It may come from anyone, and hold anything. */
  handleInnerEvent({nativeEvent: {data, url}}: PageMessageEvent) {
    Logger.log('BrowserPage', 'handleEvent', data.slice(0, 1000));
    const message = readMessage(data);
    if (!message) {
      return;
    }
    const {eventName, params, isEventType} = message;
    const sender = url ?? '';
    const opened = this.source && 'uri' in this.source ? this.source.uri : this.url;
    if (!this.isResume && opensSomething(eventName)) {
      // The page may be waiting for an answer. It is told that nothing was done and no picture chosen.
      this.rspToWeb(isEventType, eventName, {statusCode: 1, localIds: [], reqId: params.reqId});
    } else if (isOwnSender(sender, opened)) {
      this.handleEvent(eventName, params, isEventType);
    } else if (this.isResume && isForEveryPage(eventName, params)) {
      // A page that isn't ours may set its title, but not hide the title bar or change what the back key does. It may share a
      // picture from the web, but no file of the phone.
      const {title, subTitle, picUrl} = params;
      const isTitle = eventName === EVENT_TYPE_CHANGE_TITLE;
      const allowed = isTitle ? {title, subTitle, show: !this.hideHead} : {...params, picUrl: webAddress(picUrl)};
      this.handleEvent(eventName, allowed, isEventType);
    } else {
      Logger.log('BrowserPage', `${sender} may not ask for ${eventName}`);
    }
  }

  handleEvent(eventName: string, params: EventParams, isEventType: boolean) {
    const {reqId} = params;
    const handle = bridgeEvents.get(eventName);
    if (!handle) {
      this.handleOtherEvent(eventName, params);
      return;
    }
    handle(this, {
      params,
      reply: (answer) => this.rspToWeb(isEventType, eventName, {...answer, reqId}),
      shareResult: (code) => this.handleShareResult(isEventType, eventName, code, reqId),
      captureResult: (code, path, height) => this.handleCaptureResult(isEventType, eventName, code, path, height),
    });
  }

  handleOtherEvent(eventName: string, {appPageName, appPageParam, needCloseH5}: EventParams) {
    const pageName = textOf(appPageName);
    if (eventName === EVENT_TYPE_GOTOAPPPAGE && pageName && mayOpenFromOutside(pageName)) {
      this.gotoPage(pageName, paramsFromOutside(pageName, appPageParam), false, needCloseH5 === true);
    }
  }

  /** The picture for a link that the page shares without one. */
  defaultSharePicture() {
    return '';
  }

  handleCaptureResult(_isEventType: boolean, _eventName: string, code: number, path?: string, height?: number) {
    if (code === CAPTURE_RESULT_CODE_CAPTURE_SUCCESS) {
      this.gotoPage('LongPicPreViewPage', {picUri: path, picHeight: height, title: '截图预览', ...this.capturePreview});
    } else {
      Toast.show(getNativeResultMsg(code));
    }
  }

  handleShareResult(isEventType: boolean, eventName: string, code: number, reqId: unknown) {
    const statusMsg = getNativeResultMsg(code);
    const statusCode = code === SHARE_RESULT_CODE_SHARE_SUCCESS ? 0 : 1;
    this.rspToWeb(isEventType, eventName, {statusCode, statusMsg, reqId});
    Toast.show(statusMsg);
  }

  /** Answers a request of the page, in the same form as the request: see `readMessage`. */
  rspToWeb(isEventType: boolean, eventName: string, params: object) {
    const text = JSON.stringify(
      isEventType ? {params, eventType: eventName} : {params, protocol: `${eventName}-webHandler`},
    );
    Logger.log('BrowserPage', `rspToWeb: ${text.slice(0, 1000)}`);
    this.webView.current?.postMessage(text);
  }

  /** Asks the page for something. */
  reqToWeb(protocol: string, params: object) {
    const text = JSON.stringify({protocol, params});
    Logger.log('BrowserPage', `reqToWeb: ${text}`);
    this.webView.current?.postMessage(text);
  }
}

const styles = StyleSheet.create({
  bar: {position: 'absolute', left: 0, right: 0, top: 0},
  progress: {position: 'absolute', width: '100%', height: 2},
  share: {fontSize: 16 * adjustScale},
});
