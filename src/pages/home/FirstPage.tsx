import {DeviceEventEmitter, type EmitterSubscription, Pressable, StyleSheet, View} from 'react-native';
import {EmptyTab} from '../../commonView/EmptyTab';
import {fetchUserInfo} from '../../core/api/account';
import {fetchVersionInfo} from '../../core/api/app';
import {postEvent} from '../../core/api/statistics';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {COOKIE_INVALID, FIX_ING, GET_USER_INFO, MSG_HAS_NEW_VERSION_APP} from '../../core/EventNames';
import {GlobalData, hasNewVersion, isLogin, VersionCode} from '../../core/GlobalData';
import {getPushData, MSG_CLICK_NOTIFICATION} from '../../core/native/TLIMModule';
import {hideSplash, killApp, startClipboardListener} from '../../core/native/UserModule';
import {openLoginPage} from '../../core/openLoginPage';
import {onePx, windowWidth} from '../../core/ScreenMetrics';
import {ID_CLICKPUSH, PAGE_VENTARO_INDEX} from '../../core/StatIds';
import {setLogout} from '../../core/session';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {type PushMessage, parsePushMessageData} from './parsePushMessageData';

/**
 * The home tab. It stays for as long as the app runs, and so answers to what concerns no screen in particular: push
 * messages, an expired session, the servers' maintenance, a new version.
 */
export class FirstPage extends BasePage {
  private subscriptions: EmitterSubscription[] = [];
  private hasShowFixingDialog = false;

  override getPageName() {
    return PAGE_VENTARO_INDEX;
  }

  override getCustomDialogProps() {
    return {outsideCancel: false};
  }

  override componentDidMount() {
    super.componentDidMount();
    hideSplash();
    this.updateVersionInfo();
    this.subscriptions = [
      DeviceEventEmitter.addListener(FIX_ING, (window) => this.showFixIngDialog(window)),
      DeviceEventEmitter.addListener(COOKIE_INVALID, () => this.loginAgain()),
      DeviceEventEmitter.addListener(GET_USER_INFO, () => this.askForNickname()),
      DeviceEventEmitter.addListener(MSG_CLICK_NOTIFICATION, (message) => this.clickNotificationPushMessage(message)),
    ];
    getPushData((message) => this.clickNotificationPushMessage(message));
    startClipboardListener();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    for (const subscription of this.subscriptions) {
      subscription.remove();
    }
  }

  private updateVersionInfo() {
    fetchVersionInfo((isSucc, version) => {
      GlobalData.newVersionInfo =
        isSucc && version ? Object.assign(version, {hasNewVersion: Number(version.versionCode) > VersionCode}) : {};
      if (hasNewVersion()) {
        DeviceEventEmitter.emit(MSG_HAS_NEW_VERSION_APP);
      }
    });
  }

  private clickNotificationPushMessage(message: PushMessage | null) {
    const target = parsePushMessageData(message);
    if (target) {
      postEvent(ID_CLICKPUSH, '', {pageName: target.pageName});
      const params = {...target.params, fromNotification: true};
      this.gotoPage(target.pageName, params, target.params?.needLogin, false, null, target.params?.orgAuth);
    }
  }

  private loginAgain() {
    if (isLogin()) {
      setLogout();
    }
    const stack = this.props.navigation?.getParent()?.getState() ?? this.props.navigation?.getState();
    if (stack?.routes[stack.index]?.name !== 'LoginPage') {
      Toast.show('登录已失效,请重新登录');
      openLoginPage(this.props, null, true);
    }
  }

  private askForNickname() {
    this.showTwoBtnDialog(
      '提示',
      '可设置个性化昵称，是否立即前往?',
      '取消',
      '确定',
      () => fetchUserInfo(),
      () => this.gotoPage('ModifyNicknamePage'),
    );
  }

  private showFixIngDialog(window?: {start?: string; end?: string}) {
    if (this.hasShowFixingDialog) {
      return;
    }
    this.hasShowFixingDialog = true;
    this.showDialog(
      <View style={styles.fixing}>
        <Text style={styles.fixingText}>{`系统维护中...\n${window?.start ?? ''}至${window?.end ?? ''}`}</Text>
        <Pressable
          style={styles.quit}
          accessibilityRole="button"
          onPress={() => {
            this.hasShowFixingDialog = false;
            killApp();
          }}
        >
          <Text style={styles.quitText}>退出</Text>
        </Pressable>
      </View>,
      false,
    );
  }

  override renderPage() {
    return <EmptyTab name="首页" navigation={this.props.navigation} />;
  }
}

const styles = StyleSheet.create({
  fixing: {width: windowWidth * 0.8, borderRadius: 10, backgroundColor: Colors.white, alignItems: 'center'},
  fixingText: {marginVertical: 28, fontSize: 15, lineHeight: 24, textAlign: 'center', color: Colors.black_323232},
  quit: {
    alignSelf: 'stretch',
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  quitText: {fontSize: 16, color: Colors.blue_1379FF},
});
