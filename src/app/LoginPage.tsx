import {CommonActions} from '@react-navigation/native';
import {StyleSheet} from 'react-native';
import {BrowserPage} from '../commonView/BrowserPage/BrowserPage';
import type {NavState} from '../commonView/BrowserPage/VAWebView.types';
import {WebTitleBar} from '../commonView/BrowserPage/WebTitleBar';
import {fetchUserInfo} from '../core/api/account';
import {postClient} from '../core/api/statistics';
import {refreshInstCertification} from '../core/checkInstCertification';
import {MSG_LOGIN} from '../core/EventNames';
import {API, API_LOGIN_PAGE} from '../core/environment';
import {raiseEvent} from '../core/events';
import {GlobalData} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import {getImsAndLoginMQTT} from '../core/messages/MqttMgr';
import {getCookies, syncCookies} from '../core/native/UserModule';
import {type Navigation, shownIn} from '../core/navigation';
import {saveValueWithTime, USER_INFO_KEY} from '../core/StorageUtils';
import {
  checkModuleAuthorityAll,
  forgetChoicesOfOther,
  hasTakenOver,
  initGlobalValues,
  initInstPermission,
  obtainTypes,
} from '../core/session';
import settings from '../core/settings';
import type {Entry} from '../core/stack';
import {Toast} from '../tessara/Toast';

type Params = {
  /** Called after a login that went well, with the page's own navigation. It closes the page, or puts another in its place. */
  callback: ((loginPage: Navigation) => void) | null;
};

/**
 * The account service's own login page. The app never sees the password. It knows that the login has worked when the page goes to
 * `loginSuccessUrl`.
 */
export class LoginPage extends BrowserPage<Params> {
  private isDone = false;

  /** Always this address, whatever the opener passes: no other page may ask for a password here. */
  protected override get params() {
    return {url: API_LOGIN_PAGE()};
  }

  override webNavigationStateChange(state: NavState) {
    Logger.log('LoginPage', 'webNavigationStateChange', state.url);
    // One login may be reported twice: when the success page starts to load, and when it has loaded.
    if (state.url === settings.loginSuccessUrl && !this.isDone) {
      this.isDone = true;
      syncCookies();
      getCookies(API.baseUrl, (cookies) => this.finishLogin(cookies));
    }
  }

  override renderHeader() {
    return <WebTitleBar hideBaseLine onBackPress={() => this.handleHardwareBackPress()} backgroundStyle={styles.bar} />;
  }

  /** Other web pages call `callback` when they close. Here it is only for a successful login. */
  override tellClosed() {}

  /** Always goes back one screen, never on to the home tab. */
  override closePage() {
    this.props.navigation?.goBack();
  }

  /**
   * For a user who follows another one. New tabs take the place of the old ones, which hold the other's clients, drafts and open
   * questions. The screens above them close as well, unless all were opened since nobody was signed in: then they hold what the
   * new user has just done, and one of them may wait for this login. Returns whether whoever waits is still there.
   */
  private replaceScreensBeneath() {
    let isAwaited = true;
    this.props.navigation?.dispatch((state) => {
      const [main, ...above] = state.routes as [(typeof state.routes)[number], ...Entry[]];
      const own = above.filter(({key}) => key === this.props.route?.key);
      const isOfOther = above.some((entry) => entry.userId && !own.includes(entry));
      const isNew = hasTakenOver();
      const {userId} = GlobalData.userInfo;
      const tabs = isNew ? {name: main.name, params: {screen: shownIn(main)}} : main;
      isAwaited = !(isNew && isOfOther);
      const kept = isAwaited ? above : own;
      const routes = [tabs, ...kept.map((entry) => ({...entry, userId}))] as typeof state.routes;
      return CommonActions.reset({...state, routes, index: routes.length - 1});
    });
    return isAwaited;
  }

  /** Loads the login form again, in place of the success page. */
  private showLoginAgain() {
    this.webView.current?.injectJavaScript(`location.replace(${JSON.stringify(this.url)})`);
  }

  private finishLogin(cookies: Record<string, string>) {
    if (this.isUnmount) {
      return;
    }
    if (!cookies.userid) {
      Toast.show('登录失败,请重试');
      this.isDone = false;
      this.showLoginAgain();
      return;
    }
    Toast.show('登录成功');
    this.endNote(true);
    this.endNote = () => {};
    initGlobalValues();
    GlobalData.userInfo = {userId: cookies.userid, userName: cookies.u_name ?? ''};
    forgetChoicesOfOther();
    const isAwaited = this.replaceScreensBeneath();
    getImsAndLoginMQTT();
    postClient();
    initInstPermission();
    obtainTypes();
    // Other tabs need to know what the user may do as well, and the home tab of a new user may not be open yet.
    refreshInstCertification();
    checkModuleAuthorityAll();
    saveValueWithTime(USER_INFO_KEY, GlobalData.userInfo);
    fetchUserInfo();
    // Whoever waits closes the page. A push message, for example, opens it for nobody.
    if (isAwaited && typeof this.getParam('callback') === 'function') {
      this.callback(this.props.navigation);
    } else {
      this.closePage();
    }
    raiseEvent(MSG_LOGIN);
  }
}

const styles = StyleSheet.create({
  bar: {position: 'absolute', left: 0, right: 0, top: 0},
});
