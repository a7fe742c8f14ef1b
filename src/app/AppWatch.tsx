import {Image, Pressable, StyleSheet, View} from 'react-native';
import {fetchUserInfo} from '../core/api/account';
import {fetchVersionInfo} from '../core/api/app';
import {endForeignSession} from '../core/api/foreignSession';
import {record, text} from '../core/api/shapes';
import {postEvent} from '../core/api/statistics';
import {keepAsking} from '../core/asking/keepAsking';
import {BasePage} from '../core/BasePage';
import {Colors} from '../core/Colors';
import {
  COOKIE_INVALID,
  FIX_ING,
  GET_USER_INFO,
  MSG_HAS_NEW_VERSION_APP,
  MSG_MODIFY_USER_FROM_H5,
} from '../core/EventNames';
import {raiseEvent} from '../core/events';
import {GlobalData, hasNewVersion, isLogin, VersionCode} from '../core/GlobalData';
import {Images} from '../core/Images';
import {type PushMessage, parsePushMessageData} from '../core/messages/parsePushMessageData';
import {getPushData, MSG_CLICK_NOTIFICATION} from '../core/native/TLIMModule';
import {killApp, startClipboardListener} from '../core/native/UserModule';
import {navigationInFront, openers, topScreen} from '../core/navigation';
import {openLoginPage} from '../core/openLoginPage';
import {ID_CLICKPUSH} from '../core/StatIds';
import {setLogout} from '../core/session';
import {leaveWindows} from '../tessara/ModalWindow';
import {onePx} from '../tessara/ScreenMetrics';
import {Text} from '../tessara/Text';
import {Toast} from '../tessara/Toast';

const againVersion = keepAsking(() => updateVersionInfo());

const updateVersionInfo = () =>
  fetchVersionInfo(
    againVersion((isSucc, version) => {
      GlobalData.newVersionInfo =
        isSucc && version ? Object.assign(version, {hasNewVersion: Number(version.versionCode) > VersionCode}) : {};
      if (hasNewVersion()) {
        raiseEvent(MSG_HAS_NEW_VERSION_APP);
      }
    }),
  );

/**
 * Handles what concerns no screen in particular: push messages, an expired session, the servers' maintenance, a new version.
 * It is mounted beside the screens for as long as the app runs. It is a `BasePage` so that it can open screens and show dialogs.
 */
export class AppWatch extends BasePage {
  override isPage = false;

  private hasShowFixingDialog = false;
  /** The session in which the user was asked for a nickname. Each login makes a new `userInfo`. */
  private askedSession?: object;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(FIX_ING, this.showFixIngDialog);
    this.listen(COOKIE_INVALID, () => this.loginAgain());
    this.listen(GET_USER_INFO, this.offerNickname);
    this.listen(MSG_MODIFY_USER_FROM_H5, () => fetchUserInfo());
    this.listen(MSG_CLICK_NOTIFICATION, this.clickNotificationPushMessage);
    updateVersionInfo();
    if (!GlobalData.hasOpenedFirstMessage) {
      GlobalData.hasOpenedFirstMessage = true;
      getPushData(this.clickNotificationPushMessage);
    }
    startClipboardListener();
    endForeignSession();
  }

  private showFixIngDialog = (window: unknown) => {
    if (!this.hasShowFixingDialog) {
      this.hasShowFixingDialog = true;
      this.showDialog(<FixingNotice {...maintenance(window)} />, false);
    }
  };

  private clickNotificationPushMessage = (message: PushMessage | null) => {
    const target = parsePushMessageData(message);
    if (target && !this.isUnmount) {
      leaveWindows();
      postEvent(ID_CLICKPUSH, '', {pageName: target.pageName});
      const params = {...target.params, fromNotification: true};
      this.gotoPage(target.pageName, params, target.params?.needLogin, false, null, target.params?.orgAuth);
    }
  };

  /** What a message opens closes earlier messages. So after a late answer it must not open over one that has come meanwhile. */
  protected override rememberPlace() {
    const before = topScreen(this.props.navigation)?.key;
    return () => topScreen(this.props.navigation)?.key === before;
  }

  private loginAgain() {
    // Whoever is signing in has new cookies before the app knows whose they are. Ending the session now would delete them.
    if (topScreen(this.props.navigation)?.name === 'LoginPage') {
      return;
    }
    if (isLogin()) {
      setLogout();
    }
    leaveWindows();
    Toast.show('登录已失效,请重新登录');
    openLoginPage({navigation: navigationInFront(this.props.navigation)});
  }

  /**
   * Some requests are refused while the user has no nickname, and the app repeats some of them every few seconds. So they lead to
   * one question in each session. A web page may ask again: the user has just done something there.
   */
  private offerNickname = (isForWebPage?: boolean) => {
    const {userInfo} = GlobalData;
    if (!this.hasShowFixingDialog && (isForWebPage || this.askedSession !== userInfo)) {
      this.askedSession = userInfo;
      this.askForNickname();
    }
  };

  private askForNickname() {
    this.showTwoBtnDialog(
      '提示',
      '可设置个性化昵称，是否立即前往?',
      '取消',
      '确定',
      () => fetchUserInfo(),
      () => openers(navigationInFront(this.props.navigation)).navigate('ModifyNicknamePage'),
    );
  }

  override getCustomDialogProps() {
    return {outsideCancel: false, isModal: true};
  }

  override render() {
    return this.renderCustomDialog();
  }
}

const maintenance = (window: unknown) => record({start: text, end: text})(window) ?? {start: '', end: ''};

/** Shown while the servers are under maintenance. All that the user can do is quit the app. */
const FixingNotice = ({start, end}: {start: string; end: string}) => (
  <View style={styles.notice}>
    <Image source={Images.icon_fixing} style={styles.picture} resizeMode="contain" />
    <Text style={styles.text}>{start || end ? `系统维护中...\n${start}至${end}` : '系统维护中...'}</Text>
    <Pressable style={styles.quit} accessibilityRole="button" onPress={killApp}>
      <Text style={styles.quitText}>退出</Text>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  notice: {width: '80%', borderRadius: 10, backgroundColor: Colors.white, alignItems: 'center'},
  picture: {width: 112, height: 84, marginTop: 24},
  text: {
    marginTop: 12,
    marginBottom: 24,
    fontSize: 15,
    lineHeight: 24,
    textAlign: 'center',
    color: Colors.black_323232,
  },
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
