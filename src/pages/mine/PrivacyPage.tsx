import {StyleSheet, View} from 'react-native';
import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {WideButton} from '../../commonView/bars/WideButton';
import {CommonStyles} from '../../core/CommonStyles';
import {privacy_policy_url} from '../../core/environment';
import {isLogin} from '../../core/GlobalData';
import {killApp} from '../../core/native/UserModule';
import type {PageProps} from '../../core/PageView';
import {setPravacyStatus} from '../../core/StorageUtils';
import {signOut} from '../../core/session';

/** How long the app still runs afterwards, so that the logout is stored completely. */
const PATIENCE_MS = 300;

/** The privacy policy, with a button for users who no longer agree to it. */
export class PrivacyPage extends BrowserPage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    // If the screen was opened without an address, it still has to show the policy that the button is about.
    this.url ||= privacy_policy_url();
  }

  private ask = () =>
    this.showTwoBtnDialog(
      null,
      '撤回同意将退出，我们无法再为您提供服务',
      '撤回并退出',
      '继续使用',
      this.withdraw,
      null,
      false,
    );

  /** After this, the next start asks for consent again before the app sends any data. */
  private withdraw = async () => {
    if (isLogin()) {
      signOut();
    }
    await setPravacyStatus('0');
    setTimeout(killApp, PATIENCE_MS);
  };

  override renderPage() {
    return (
      <View style={CommonStyles.flexContainer}>
        {super.renderPage()}
        <WideButton text="撤回同意并退出" isPlain style={styles.button} onPress={this.ask} />
      </View>
    );
  }
}

const styles = StyleSheet.create({button: {height: 40, marginHorizontal: 15, marginVertical: 12}});
