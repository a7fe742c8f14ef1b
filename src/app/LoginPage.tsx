import {CommonActions} from '@react-navigation/native';
import {DeviceEventEmitter, StyleSheet} from 'react-native';
import {BrowserPage} from '../commonView/BrowserPage/BrowserPage';
import type {NavState} from '../commonView/BrowserPage/VAWebView.types';
import {WebTitleBar} from '../commonView/BrowserPage/WebTitleBar';
import {fetchUserInfo} from '../core/api/account';
import {postClient} from '../core/api/statistics';
import {MSG_LOGIN_PAGE_SUCC} from '../core/EventNames';
import {API, API_LOGIN_PAGE} from '../core/environment';
import {GlobalData} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import {getImsAndLoginMQTT} from '../core/messages/MqttMgr';
import {getCookies, syncCookies} from '../core/native/UserModule';
import type {Navigation} from '../core/navigation';
import {saveValueWithTime, USER_INFO_KEY} from '../core/StorageUtils';
import {hasTakenOver, initGlobalValues, initInstPermission, obtainTypes} from '../core/session';
import settings from '../core/settings';
import {Toast} from '../tessara/Toast';

type Params = {
  /** The page closes itself before it calls back. */
  loginAndClose: boolean;
  /** Called after a login that went well, with the page's own navigation. */
  callback: ((loginPage: Navigation) => void) | null;
};

/** The account service's own login page. The app sees no password: it waits for the address that says it went well. */
export class LoginPage extends BrowserPage<Params> {
  private isDone = false;

  /** Whoever opens it: no other page may stand where users enter their passwords. */
  protected override get params() {
    return {url: API_LOGIN_PAGE()};
  }

  override webNavigationStateChange(state: NavState) {
    Logger.log('LoginPage', 'webNavigationStateChange', state.url);
    // One login may be reported twice, when the page begins and when it ends to load.
    if (state.url === settings.loginSuccessUrl && !this.isDone) {
      this.isDone = true;
      syncCookies();
      getCookies(API.baseUrl, (cookies) => this.finishLogin(cookies));
    }
  }

  override renderHeader() {
    return <WebTitleBar hideBaseLine onBackPress={() => this.handleHardwareBackPress()} backgroundStyle={styles.bar} />;
  }

  /** Goes back without the `callback`, which is there for a login that went well. */
  override closePage() {
    this.props.navigation?.goBack();
  }

  /** Nobody may look at another's clients, or write to them. The tabs follow the user by themselves. */
  private closeScreensBeneath() {
    this.props.navigation?.dispatch((state) => {
      const routes = state.routes.filter(({name, key}) => name === 'Main' || key === this.props.route?.key);
      return CommonActions.reset({...state, routes, index: routes.length - 1});
    });
  }

  /** From the success address back to the form. */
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
    initGlobalValues();
    GlobalData.userInfo = {userId: cookies.userid, userName: cookies.u_name ?? ''};
    if (hasTakenOver()) {
      this.closeScreensBeneath();
    }
    getImsAndLoginMQTT();
    postClient();
    initInstPermission();
    obtainTypes();
    saveValueWithTime(USER_INFO_KEY, GlobalData.userInfo);
    fetchUserInfo(true);
    if (this.getParam('loginAndClose')) {
      this.closePage();
    }
    this.callback(this.props.navigation);
    DeviceEventEmitter.emit(MSG_LOGIN_PAGE_SUCC);
  }
}

const styles = StyleSheet.create({
  bar: {position: 'absolute', left: 0, right: 0, top: 0},
});
