import {ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {privacy_policy_url, user_server_url} from '../../core/environment';
import {isLogin} from '../../core/GlobalData';
import {VersionName} from '../../core/native/DeviceInfo';
import {signOut} from '../../core/session';
import {Toast} from '../../tessara/Toast';
import {SettingRow} from './SettingRow';
import {versionRightView} from './versionRightView';

export class SystemSetupPage extends BasePage {
  override pageTitle = '系统设置';

  /** The user may have signed in meanwhile. */
  override onResume(isInit: boolean) {
    if (!isInit) {
      this.forceUpdate();
    }
  }

  private askToSignOut = () =>
    this.showTwoBtnDialog('退出登录', '确定退出登录当前账号?', '点错了', '确定', null, this.leave, false);

  private leave = () => {
    signOut();
    this.closePage();
    Toast.show('退出登录成功');
  };

  private openWebPage(url: string, title: string, pageName: 'BrowserPage' | 'PrivacyPage' = 'BrowserPage') {
    this.gotoPage(pageName, {url, title, showShare: 0});
  }

  override renderPage() {
    return (
      <ScrollView style={styles.page}>
        <SettingRow title="推送设置" onPress={() => this.gotoPage('PushSettingPage')} />
        <View style={styles.gap} />
        <SettingRow title="修改密码" onPress={() => Toast.show('该功能即将上线')} />
        <SettingRow title="版本信息" onPress={() => this.gotoPage('VersionInfoPage')}>
          {versionRightView(VersionName())}
        </SettingRow>
        <SettingRow
          title="隐私设置"
          onPress={() => this.openWebPage(privacy_policy_url(), '隐私政策', 'PrivacyPage')}
        />
        <SettingRow title="投诉举报" onPress={() => this.openWebPage(user_server_url(), '投诉举报')} />
        <SettingRow title="注销账号" onPress={() => this.gotoPage('CancellationPage')} />
        {isLogin() ? <WideButton text="退出登录" isPlain style={styles.leave} onPress={this.askToSignOut} /> : null}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  gap: {height: 20},
  leave: {marginTop: 30, borderRadius: 0, borderWidth: 0},
});
