import {type EventArg, type NavigationAction, NavigationRouteContext} from '@react-navigation/native';
import {Component, type ReactNode} from 'react';
import {View} from 'react-native';
import {CommonDialog, type CommonDialogProps} from '../tessara/CommonDialog';
import {Header} from '../tessara/Header';
import {onHardwareBack} from '../tessara/hardwareBack';
import {LoadingModal} from '../tessara/LoadingModal';
import {Toast} from '../tessara/Toast';
import {watchWidth} from '../tessara/watchWidth';
import {EMITTER_APPSTOREEXAMINE} from './AppStoreExamine';
import {canIntoChaoJi} from './api/contest';
import {checkModuleAuthority} from './api/institution';
import type {Failure} from './api/requestTypes';
import {postActivity, postEvent} from './api/statistics';
import {keepAsking} from './asking/keepAsking';
import {type Asked, need} from './asking/need';
import {CommonStyles} from './CommonStyles';
import {MSG_LOGIN_PAGE_SUCC, NEW_DAY} from './EventNames';
import {GlobalData, hasFuncPermission, isLogin, keyValueMap} from './GlobalData';
import {hearEvent, type Listener} from './hearEvent';
import {Logger} from './Logger';
import {
  closeAbove,
  isUnasked,
  type Navigate,
  type Navigation,
  type Only,
  openers,
  type Route,
  rememberPlace,
  type ScreenName,
  type Screens,
  showTab,
} from './navigation';
import {openLoginPage} from './openLoginPage';
import {pageNameRiskMap} from './products/riskPrompts';
import {obtainTypes} from './session';

/** Nobody is sure to give all that a screen can be opened with: a message may open it with nothing. */
export type PageProps<Params = object> = {navigation?: Navigation; route?: Route<Partial<Params>>};

type PageState = {appstoreRequestDone?: boolean};

/** A way to open a screen that is known by now, as are its parameters. */
type Open = (pageName: ScreenName, params?: any) => void;

/** What any screen may be opened with. */
type AnyParams = {
  /** Leaving leads to the home tab, wherever the screen was opened. */
  gobackToFirstPage?: boolean;
};

/** What the function takes that the opener has left under this name. */
type ResultOf<Params, Name> = Name extends keyof Params
  ? Parameters<Extract<Params[Name], (result: any) => void>>[0]
  : never;

/**
 * What nearly every screen is: it knows when it is looked at, owns the back key meanwhile, opens other screens by name
 * behind the gates, and has a title bar, a loading overlay and a dialog. Views inside a screen may derive from it too,
 * for its helpers; they get the screen's `navigation`.
 */
export class BasePage<
  State extends object = object,
  Params extends object = object,
  Props extends object = object,
> extends Component<PageProps<Params> & Props, PageState & State> {
  // The navigator keeps a screen's route in a context, where the views inside the screen find it as well. React hands it to
  // constructors as their second argument: a subclass that reads parameters in its own passes both on.
  static override contextType = NavigationRouteContext;

  isResume = true;
  isInit = true;
  hasListenHardBack = false;
  /** Whether the screen counts as a page view of its own. */
  isPage = true;
  /** Test it in answers that come later, before touching the screen. */
  isUnmount = false;
  /** Draws the title bar, when set. */
  pageTitle?: string;
  pageSubTitle?: string;
  canGoback = true;
  /** Draws no line below the title bar. */
  hideSeparator = false;
  startTime = Date.now();
  loadingModal: LoadingModal | null = null;
  customDialog: CommonDialog | null = null;

  private hasFocus = false;
  private release: (() => void)[] = [];
  private releaseHardBack?: () => void;

  override componentDidMount() {
    if (this.isPage) {
      postEvent(this.getPageName(), '');
    }
    this.listen(EMITTER_APPSTOREEXAMINE, () => this.setState({appstoreRequestDone: true} as PageState & State));

    // "昨天" and "5分钟前" are written while drawing.
    this.listen(NEW_DAY, () => this.forceUpdate());

    // So are widths that need a number.
    this.whenGone(watchWidth(() => this.forceUpdate()));

    const {navigation} = this.props;
    if (navigation) {
      this.release.push(
        navigation.addListener('focus', this.gainFocus),
        navigation.addListener('blur', this.loseFocus),
        navigation.addListener('beforeRemove', this.askBeforeRemoval),
      );
      // A screen whose code was still loading when it was opened has missed the first notification, and may be covered by now.
      queueMicrotask(() => {
        this.isResume = navigation.isFocused();
        if (!this.isUnmount && this.isResume) {
          this.gainFocus();
        }
      });
    }
  }

  /** Hears an app event for as long as the screen lives. */
  protected listen<Event extends string>(event: Event, handle: Listener<Event>) {
    const subscription = hearEvent(event, handle);
    this.whenGone(() => subscription.remove());
  }

  /** What the screen has begun and must end with it. */
  protected whenGone(end: () => void) {
    this.release.push(end);
  }

  /**
   * Tells others what happened here, once the screen has gone. From within its end nobody may be told: React is still taking
   * views apart, and whoever reloads then may miss its own.
   */
  protected onceGone(tell: () => void) {
    this.whenGone(() => Promise.resolve().then(tell));
  }

  /**
   * What the screen needs from the servers beside its lists. Gives what asks for it: again after a failure or a login until it has
   * come, and anew with each day. Until then it isn't known, which is no reason to say that there is none.
   *
   *     private loadTopics = this.need(() => querySubjectList(1, 2, undefined), ({data}) => this.setState({topics: data}));
   */
  protected need<Data>(ask: () => Asked<Data>, use: (data: Data) => void, missed?: (failure: Failure) => void) {
    let isAsked = false;
    let hasCome = false;
    const take = (data: Data) => {
      hasCome = true;
      use(data);
    };
    const load = need(ask, take, () => !this.isUnmount, missed);
    this.listen(NEW_DAY, () => isAsked && load(true));
    this.listen(MSG_LOGIN_PAGE_SUCC, () => isAsked && !hasCome && load(true));
    return () => {
      isAsked = true;
      return load();
    };
  }

  /** See `keepAsking`: for as long as the screen lives. */
  protected keepAsking(ask: () => void) {
    return keepAsking(ask, () => !this.isUnmount);
  }

  override componentWillUnmount() {
    this.loseFocus();
    this.isUnmount = true;
    postActivity(this.getPageName(), this.startTime);
    for (const release of this.release) {
      release();
    }
  }

  private gainFocus = () => {
    if (this.hasFocus) {
      return;
    }
    this.hasFocus = true;
    this.releaseHardBack = onHardwareBack(this.hardwareBackPress);
    this.hasListenHardBack = true;
    this.isResume = true;
    const isFirst = this.isInit;
    this.isInit = false;
    this.onResume(isFirst);
  };

  private loseFocus = () => {
    this.isInit = false;
    this.isResume = false;
    if (!this.hasFocus) {
      return;
    }
    this.hasFocus = false;
    this.releaseHardBack?.();
    this.hasListenHardBack = false;
    this.onStop();
  };

  /** Whether something that was entered here would be lost with the screen. What is saved, or kept as a draft, isn't. */
  hasUnsaved(): boolean {
    return false;
  }

  /** Whether the arrow and the back key ask, too, before they take it along. */
  asksOnWayBack = true;

  /** Asks whether the screen may go with what was entered. `leave` lets it. */
  askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '当前内容未保存，是否离开？', '离开', '继续编辑', leave);
  }

  /** True when the way back has led to that question. */
  private hasAskedToLeave() {
    const mustAsk = this.asksOnWayBack && this.hasUnsaved();
    if (mustAsk) {
      this.askToLeave(() => this.closePage());
    }
    return mustAsk;
  }

  /** Somebody wants a tab, or another screen beneath this one: nobody's work is closed without a word. */
  private askBeforeRemoval = (event: EventArg<'beforeRemove', true, {action: NavigationAction}>) => {
    const {navigation} = this.props;
    const {action} = event.data;
    // Of a screen and the views inside it, one asks for all.
    const mustAsk = !event.defaultPrevented && isUnasked(action, this.route);
    if (navigation && mustAsk && this.hasUnsaved()) {
      event.preventDefault();
      closeAbove(navigation, this.route);
      this.askToLeave(() => navigation.dispatch(action));
    }
  };

  private hardwareBackPress = () => this.handleHardwareBackPress();

  /** The back key while the screen is looked at. True keeps the navigator from going back. */
  handleHardwareBackPress(): boolean {
    if (this.hasAskedToLeave()) {
      return true;
    }
    // A view inside the screen sees the parameter too, but must not close the screen before that was asked.
    if (this.props.route && this.getParam('gobackToFirstPage')) {
      this.closePage();
      return true;
    }
    return false;
  }

  /**
   * The screen is looked at, `isInit` for the first time. Whoever comes back without a session has turned down the login that its
   * end led to. What only a user may know isn't asked for then: the refusal would open that login again.
   */
  onResume(_isInit: boolean) {}

  /** Another screen covers this one, or it goes away. */
  onStop() {}

  /** The screen's id in the statistics, one of `PAGE_VENTARO_*`. Without one it isn't counted. */
  getPageName(): string {
    return '';
  }

  postEvent(eventId: string, pageId = this.getPageName()) {
    if (pageId && eventId) {
      postEvent(eventId, pageId);
    }
  }

  private get route() {
    return this.props.route ?? (this.context as Route | undefined);
  }

  /**
   * A parameter that the screen was opened with. A message from outside may hold anything under its name: a record in place of
   * a text, or a text in place of a list, counts as missing, and so does a list's row that is null.
   */
  getParam<Name extends keyof (Params & AnyParams)>(name: Name): (Params & AnyParams)[Name] | undefined;
  getParam<Name extends keyof Params>(name: Name, defaultValue: NonNullable<Params[Name]>): NonNullable<Params[Name]>;
  getParam(name: PropertyKey, defaultValue?: unknown) {
    const given = (this.route?.params as Record<PropertyKey, unknown> | undefined)?.[name] ?? defaultValue;
    const value = Array.isArray(given) && given.includes(null) ? given.filter((row) => row !== null) : given;
    return defaultValue == null || kindOf(value) === kindOf(defaultValue) ? value : defaultValue;
  }

  // The ways to open a screen without any gate, also for the functions that take one: see `Navigate`.
  navigate: Navigate = (...page) => openers(this.props.navigation).navigate(...page);
  push: Navigate = (...page) => openers(this.props.navigation).push(...page);
  replace: Navigate = (...page) => openers(this.props.navigation).replace(...page);

  /**
   * Opens a screen by its name, behind the gates: first a login, then the institution's permission `orgAuth` or, without one, the
   * statement in front of some products.
   */
  gotoPage<Name extends ScreenName, Given>(
    pageName: Name,
    data?: Only<Screens[Name], Given> | null,
    needLogin = false,
    isReplace = false,
    loginCallback?: (() => void) | null,
    orgAuth?: string | null,
  ) {
    const shownData = data ? loggable(data).slice(0, 100) : 'null';
    Logger.log(
      'BasePage',
      `gotoPage pageName=${pageName} data=${shownData} needLogin=${needLogin} isReplace=${isReplace} ` +
        `loginCallback=${Boolean(loginCallback)} orgAuth=${orgAuth}`,
    );
    // Another person is another chat: what is being written to the first waits beneath.
    const open: Open = isReplace ? this.replace : pageName === 'ChatPage' ? this.push : this.navigate;
    const params = data ?? undefined;
    if (pageName === 'ChaoJiPage') {
      this.enterContest();
    } else if (!needLogin || isLogin()) {
      this.passGates(pageName, params, orgAuth, open);
    } else {
      openLoginPage(this.props, (loginPage) => {
        loginCallback?.();
        const replaceLogin: Open = (name, its) => {
          if (loginPage.getState().routeNames.includes(name)) {
            openers(loginPage).replace(name, its);
          } else {
            // A tab, or what only a newer app has: neither can take the finished login page's place.
            loginPage.goBack();
            open(name, its);
          }
        };
        if (!orgAuth && pageNameRiskMap[pageName]) {
          // The user may turn the statement down, and must not end up on the finished login page.
          loginPage.goBack();
          this.passGates(pageName, params, orgAuth, open);
        } else {
          this.passGates(pageName, params, orgAuth, replaceLogin, () => loginPage.goBack());
        }
      });
    }
  }

  private passGates(
    pageName: ScreenName,
    data: object | undefined,
    orgAuth: string | null | undefined,
    open: Open,
    refused?: () => void,
  ) {
    if (pageName === 'ChatPage') {
      open(pageName, data);
      return;
    }
    if (orgAuth) {
      this.withPermission(orgAuth, () => open(pageName, data), refused);
      return;
    }
    const riskConfig = pageNameRiskMap[pageName];
    if (!riskConfig || keyValueMap.get(riskConfig.localKey)) {
      open(pageName, data);
      return;
    }
    const decide = (isConfirmed?: boolean) => {
      if (isConfirmed) {
        open(pageName, data);
      } else {
        this.gotoPage('RiskPromptPage', {riskConfig, callback: () => open(pageName, data)});
      }
    };
    if (isLogin()) {
      // Right after a login it isn't known yet what the user has confirmed before.
      const isStillHere = rememberPlace(this.props.navigation);
      obtainTypes(riskConfig.localKey, (isConfirmed) => isStillHere() && decide(isConfirmed));
    } else {
      decide();
    }
  }

  private withPermission(code: string, granted: () => void, refused?: () => void) {
    const refuse = (message: string) => {
      Toast.show(message);
      refused?.();
    };
    const decide = () => (hasFuncPermission(code) ? granted() : refuse('权限不足,请联系管理员'));
    if (GlobalData.orgFuctionList) {
      decide();
      return;
    }
    const isStillHere = rememberPlace(this.props.navigation);
    checkModuleAuthority((isSucc, data) => {
      if (isSucc) {
        GlobalData.orgFuctionList = data;
      }
      if (!isStillHere()) {
        refused?.();
      } else if (isSucc) {
        decide();
      } else {
        refuse(data);
      }
    });
  }

  private enterContest() {
    if (!isLogin()) {
      openLoginPage(this.props, () => this.enterContest(), true);
      return;
    }
    const isStillHere = rememberPlace(this.props.navigation);
    canIntoChaoJi((isSucc, data) => {
      if (!isStillHere()) {
        return;
      }
      if (!isSucc) {
        Toast.show(data);
      } else if (!data.status) {
        Toast.show('暂无比赛');
      } else if (data.match_code) {
        this.navigate('MoniChaojiMainPage', {match_code: data.match_code});
      } else {
        this.navigate('MoniChaojiSignUpPage');
      }
    });
  }

  /**
   * Hands a result to whoever opened the screen, who left a function for it under this `name`. One that comes from outside, or
   * fails with it, keeps nobody here. A screen that others derive from, with parameters of their own, says which it means:
   *
   *     (this as BasePage<State, FormParams>).callback(value);
   */
  callback<Name extends keyof Params | 'callback' = 'callback'>(result?: ResultOf<Params, Name>, name?: Name) {
    const callback: unknown = this.getParam((name ?? 'callback') as keyof Params);
    try {
      if (typeof callback === 'function') {
        callback(result);
      }
    } catch (error) {
      Logger.error('BasePage', `callback ${error}`);
    }
  }

  closePage() {
    this.props.navigation?.goBack();
    if (this.getParam('gobackToFirstPage')) {
      showTab('FirstPage');
    }
  }

  /** Covers the screen with a spinner; while it is `cancelable`, a tap or the back key takes it away. */
  showLoading(cancelable = true) {
    this.loadingModal?.showModal(cancelable);
  }

  /** Set at once, while a phone takes so long to show the overlay that another tap may reach what is below. */
  get isLoading() {
    return this.loadingModal?.isShown === true;
  }

  hideLoading() {
    this.loadingModal?.hideModal();
  }

  showDialog(contentView: ReactNode, outsideCancel = true) {
    this.customDialog?.reset();
    this.customDialog?.setContentView(contentView);
    this.customDialog?.show(outsideCancel);
  }

  showTwoBtnDialog(
    title: string | null,
    content: string,
    leftText: string,
    rightText: string,
    onLeft?: (() => void) | null,
    onRight?: (() => void) | null,
    outsideCancel = true,
  ) {
    this.customDialog?.reset();
    this.customDialog?.titleContent(title, content);
    this.customDialog?.leftBtn(leftText, onLeft);
    this.customDialog?.rightBtn(rightText, onRight);
    this.customDialog?.show(outsideCancel);
  }

  showOneBtnDialog(
    title: string | null,
    content: string,
    buttonText: string,
    onPress?: (() => void) | null,
    outsideCancel = true,
  ) {
    this.customDialog?.reset();
    this.customDialog?.titleContent(title, content);
    this.customDialog?.midBtn(buttonText, onPress);
    this.customDialog?.show(outsideCancel);
  }

  dimissDialog() {
    this.customDialog?.close();
  }

  override render(): ReactNode {
    return (
      <View style={CommonStyles.flexContainer}>
        {this.renderPageTitle()}
        {this.renderPage()}
        <LoadingModal
          ref={(modal) => {
            this.loadingModal = modal;
          }}
        />
        {this.renderCustomDialog()}
        {this.renderPageDialog()}
      </View>
    );
  }

  renderPageTitle(): ReactNode {
    if (this.pageTitle == null) {
      return null;
    }
    return (
      <Header
        title={this.pageTitle}
        subTitle={this.pageSubTitle}
        canGoBack={this.canGoback}
        hideSeparator={this.hideSeparator}
        navigation={this.props.navigation}
        onLeftViewPress={() => this.pressLeftBackIcon()}
        rightView={this.renderRightView()}
      />
    );
  }

  pressLeftBackIcon() {
    if (!this.hasAskedToLeave()) {
      this.closePage();
    }
  }

  renderRightView(): ReactNode {
    return null;
  }

  renderCustomDialog(): ReactNode {
    return (
      <CommonDialog
        ref={(dialog) => {
          this.customDialog = dialog;
        }}
        navigation={this.props.navigation}
        {...this.getCustomDialogProps()}
      />
    );
  }

  getCustomDialogProps(): Partial<CommonDialogProps> {
    return {};
  }

  /** Drawn above everything else of the screen. */
  renderPageDialog(): ReactNode {
    return null;
  }

  renderPage(): ReactNode {
    return null;
  }
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value === 'object' ? 'record' : 'plain');

/** Parameters may hold functions, screens and rings of references: the log takes what text there is. */
const loggable = (data: object) => {
  try {
    return JSON.stringify(data);
  } catch {
    return '[object]';
  }
};
