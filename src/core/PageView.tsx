import {NavigationRouteContext} from '@react-navigation/native';
import {Component} from 'react';
import {watchStatusBar} from '../tessara/systemBars';
import {Toast} from '../tessara/Toast';
import {watchReturn} from '../tessara/watchReturn';
import {watchWidth} from '../tessara/watchWidth';
import {canIntoChaoJi} from './api/contest';
import type {Failure} from './api/requestTypes';
import {postActivity, postEvent} from './api/statistics';
import type {Asked} from './asking/askUntilKnown';
import {keepAsking} from './asking/keepAsking';
import {needWhileHere} from './asking/needWhileHere';
import {NEW_DAY} from './EventNames';
import {type AppEvent, hearEvent, type Listener} from './events';
import {GlobalData, hasFuncPermission, isLogin, keyValueMap} from './GlobalData';
import {Logger} from './Logger';
import {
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
import {riskOf} from './products/riskPrompts';
import {checkModuleAuthorityAll, obtainTypes} from './session';

/** Every parameter may be missing: a push message can open a screen without any. */
export type PageProps<Params = object> = {navigation?: Navigation; route?: Route<Partial<Params>>};

/** Opens a screen whose name and parameters the compiler has checked already, where `gotoPage` was called. */
type Open = (pageName: ScreenName, params?: any) => void;

/** What any screen may be opened with. */
type AnyParams = {
  /** Leaving leads to the home tab, wherever the screen was opened. */
  gobackToFirstPage?: boolean;
};

/** What the function takes that was passed as the parameter of this name. */
type ResultOf<Params, Name> = Name extends keyof Params
  ? Parameters<Extract<Params[Name], (result: any) => void>>[0]
  : never;

/**
 * A view that knows when its screen is in sight, hears events, loads data, and opens other screens by name, after the login or
 * permission that they need (`gotoPage`). What it draws is its own. Inside a screen it needs the screen's `navigation` as a prop:
 * without that it opens nothing, and doesn't know when it is in sight.
 */
export class PageView<
  State extends object = object,
  Params extends object = object,
  Props extends object = object,
> extends Component<PageProps<Params> & Props, State> {
  // The navigator keeps a screen's route in a context, so views inside the screen can read the parameters, too. React passes the
  // context as the second argument of the constructor. A subclass whose constructor uses `getParam` must call
  // `super(props, context)`.
  static override contextType = NavigationRouteContext;

  /** Whether the screen is in sight. */
  isResume = true;
  isInit = true;
  hasListenHardBack = false;
  /** Whether the screen counts as a page view of its own. */
  isPage = true;
  /** The screen has closed. Check this before an answer that comes late changes the screen. */
  isUnmount = false;
  startTime = Date.now();
  private hasFocus = false;
  private isInPlace = () => true;
  private release: (() => void)[] = [];

  override componentDidMount() {
    if (this.isPage) {
      postEvent(this.getPageName(), '');
    }

    // Texts such as "昨天" and "6分钟前" depend on the time, and are made while drawing.
    this.listen(NEW_DAY, () => this.forceUpdate());
    this.whenGone(watchReturn(() => this.forceUpdate()));

    // Some sizes are computed from the window's width and the status bar's height while drawing.
    this.whenGone(watchWidth(() => this.forceUpdate()));
    this.whenGone(watchStatusBar(() => this.forceUpdate()));

    const {navigation} = this.props;
    if (navigation) {
      this.release.push(
        navigation.addListener('focus', this.gainFocus),
        navigation.addListener('blur', this.loseFocus),
        // Another user has signed in. React takes the screen away a moment later: until then it must not load anything for them.
        navigation.addListener('beforeRemove', ({data: {action}}) => action.type === 'RESET' && this.letGo()),
      );
      // A screen whose code had to be loaded first has missed its "focus" event, and may be covered by now.
      queueMicrotask(() => {
        this.isResume = navigation.isFocused();
        if (!this.isUnmount && this.isResume) {
          this.gainFocus();
        }
      });
    }
  }

  /** Hears an app event for as long as the screen lives. */
  protected listen<Event extends AppEvent>(event: Event, handle: Listener<Event>) {
    const subscription = hearEvent(event, handle);
    this.whenGone(() => subscription.remove());
  }

  /** Runs `end` when the screen closes. For whatever the screen has started and must stop. */
  protected whenGone(end: () => void) {
    this.release.push(end);
  }

  /**
   * Runs `tell` right after the screen has closed. For telling other screens what has changed here. `componentWillUnmount` is too
   * early for that: React is still removing views then, and a screen that reloads its list may find the list's ref empty.
   */
  protected onceGone(tell: () => void) {
    this.whenGone(() => Promise.resolve().then(tell));
  }

  /**
   * For data that the screen needs from the servers; lists load their rows themselves. Returns a function that loads the data.
   * After a failure or a login the data is asked for again until it has come, and after that on each new day: see
   * `needWhileHere`. While it hasn't come, the screen must not say that there is none.
   *
   *     private loadTopics = this.need(() => querySubjectList(1, 2, undefined), ({data}) => this.setState({topics: data}));
   */
  protected need<Data>(ask: () => Asked<Data>, use: (data: Data) => void, missed?: (failure: Failure) => void) {
    const {load, end} = needWhileHere(ask, use, missed);
    this.whenGone(end);
    return load;
  }

  /** The function `keepAsking`, which stops here when the screen closes. */
  protected keepAsking(ask: () => void) {
    return keepAsking(ask, () => !this.isUnmount);
  }

  override componentWillUnmount() {
    this.loseFocus();
    this.isUnmount = true;
    postActivity(this.getPageName(), this.startTime);
    this.letGo();
  }

  /** Ends what the screen hears, asks for and has started. */
  private letGo() {
    for (const release of this.release.splice(0)) {
      release();
    }
  }

  private gainFocus = () => {
    if (this.hasFocus) {
      return;
    }
    this.hasFocus = true;
    this.takeFocus();
    this.isResume = true;
    this.isInPlace = this.rememberPlace();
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
    this.dropFocus();
    this.onStop();
  };

  protected takeFocus() {}

  protected dropFocus() {}

  protected rememberPlace() {
    return rememberPlace(this.props.navigation);
  }

  /**
   * Whether the user is still on this screen, or comes back to it by closing push messages. Check this before an answer opens
   * another screen: see `rememberPlace`.
   */
  isStillHere() {
    return !this.isUnmount && this.isInPlace();
  }

  /**
   * Runs each time the screen comes into sight; `isInit` is true for the first time.
   *
   * A screen that needs a signed-in user must check `isLogin()` here before it loads anything. When a session ends, the login
   * page opens above the screen. If the user closes that page without a login, this runs, and a request without a session would
   * open the login page again at once.
   */
  onResume(_isInit: boolean) {}

  /** Runs when another screen covers this one, and when this one closes. */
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

  protected get route() {
    return this.props.route ?? (this.context as Route | undefined);
  }

  /**
   * A parameter that the screen was opened with. A push message or a web page may send anything under that name. So with a
   * `defaultValue`, a value of another kind counts as missing, such as a record in place of a text. Rows that are null are taken
   * out of a list.
   */
  getParam<Name extends keyof (Params & AnyParams)>(name: Name): (Params & AnyParams)[Name] | undefined;
  getParam<Name extends keyof Params>(name: Name, defaultValue: NonNullable<Params[Name]>): NonNullable<Params[Name]>;
  getParam(name: PropertyKey, defaultValue?: unknown) {
    const given = (this.route?.params as Record<PropertyKey, unknown> | undefined)?.[name] ?? defaultValue;
    const value = Array.isArray(given) && given.includes(null) ? given.filter((row) => row !== null) : given;
    return defaultValue == null || kindOf(value) === kindOf(defaultValue) ? value : defaultValue;
  }

  // These open a screen without the checks that `gotoPage` makes. Functions that open a certain screen take one of them: see
  // `Navigate`.
  navigate: Navigate = (...page) => openers(this.props.navigation).navigate(...page);
  push: Navigate = (...page) => openers(this.props.navigation).push(...page);
  replace: Navigate = (...page) => openers(this.props.navigation).replace(...page);

  /**
   * Opens a screen by its name, as `navigate` does, after the checks that it needs. With `needLogin` the user has to sign in first.
   * With `orgAuth`, the code of a permission, the user's institution must have that permission. Without `orgAuth`, some product
   * screens first ask the user to agree to a risk statement (`riskOf`).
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
    const open: Open = isReplace ? this.replace : this.navigate;
    const params = data ?? undefined;
    if (pageName === 'ChaoJiPage') {
      this.enterContest();
    } else if (!needLogin || isLogin()) {
      this.passGates(pageName, params, orgAuth, open);
    } else {
      openLoginPage(this.props, (loginPage) => {
        loginCallback?.();
        // The new screen takes the login page's place, unless another one that has waited did. A tab can't, nor can a screen that
        // only a newer version of the app has. And a user who doesn't agree to a risk statement must not return to the login page.
        const asksFirst = !orgAuth && riskOf(pageName, params);
        if (loginPage.isFocused() && loginPage.getState().routeNames.includes(pageName) && !asksFirst) {
          this.passGates(pageName, params, orgAuth, openers(loginPage).replace, () => loginPage.goBack());
        } else {
          loginPage.goBack();
          this.passGates(pageName, params, orgAuth, open);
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
    const riskConfig = riskOf(pageName, data);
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
      const isStillHere = this.rememberPlace();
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
    const isStillHere = this.rememberPlace();
    checkModuleAuthorityAll((isSucc, data) => {
      if (!isStillHere()) {
        refused?.();
      } else if (isSucc) {
        decide();
      } else {
        refuse(String(data));
      }
    });
  }

  private enterContest() {
    if (!isLogin()) {
      openLoginPage(this.props, () => this.enterContest(), true);
      return;
    }
    const isStillHere = this.rememberPlace();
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
   * Gives a result to the screen that opened this one, by calling the function that it passed as the parameter `name`. An error
   * in that function is only logged, and a push message may have passed something else than a function: this screen can close all
   * the same. A base class whose subclasses have parameters of their own must tell the compiler which parameters it means:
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
    // An answer that comes late may want to close a screen that has closed already. The user is somewhere else by then.
    if (this.isUnmount) {
      return;
    }
    this.props.navigation?.goBack();
    if (this.getParam('gobackToFirstPage')) {
      showTab('FirstPage');
    }
  }
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value === 'object' ? 'record' : 'plain');

/** The parameters as text for the log. Some can't be written as JSON, as they refer to themselves. */
const loggable = (data: object) => {
  try {
    return JSON.stringify(data);
  } catch {
    return '[object]';
  }
};
