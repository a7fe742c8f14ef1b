import {StackActions} from '@react-navigation/native';
import {BasePage} from '../core/BasePage';
import {hideSplash, killApp, requestPermission} from '../core/native/UserModule';
import {getValue, KEY_PRAVACY_STATUS, setPravacyStatus} from '../core/StorageUtils';
import {PrivacyConsentDialog} from './PrivacyConsentDialog';
import {greetServers, restoreSession} from './restoreSession';

/**
 * Asks for consent to the privacy terms before anything else starts. On Android the host asks for it, so there this screen only
 * appears after the user has withdrawn their consent.
 */
export class LaunchScreen extends BasePage {
  override componentDidMount() {
    super.componentDidMount();
    this.checkPrivacy();
  }

  private async checkPrivacy() {
    if ((await getValue(KEY_PRAVACY_STATUS)) === '1') {
      this.start();
      return;
    }
    // Without this question, the home tab hides the splash picture once it is drawn.
    hideSplash();
    this.showDialog(
      <PrivacyConsentDialog
        navigation={this.props.navigation}
        disAgree={killApp}
        agree={() => {
          this.dimissDialog();
          requestPermission(['write_external_storage'], () => {
            setPravacyStatus('1');
            this.start();
          });
        }}
      />,
      false,
    );
  }

  private async start() {
    await restoreSession();
    greetServers();
    this.props.navigation?.dispatch(StackActions.replace('Main'));
  }

  override getCustomDialogProps() {
    return {outsideCancel: false};
  }
}
