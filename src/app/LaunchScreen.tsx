import {StackActions} from '@react-navigation/native';
import {BasePage} from '../core/BasePage';
import {hideSplash, killApp, requestPermission} from '../core/native/UserModule';
import {getValue, KEY_PRAVACY_STATUS, setPravacyStatus} from '../core/StorageUtils';
import {PrivacyConsentDialog} from './PrivacyConsentDialog';
import {greetServers, restoreSession} from './restoreSession';

/** Asks for consent before anything else starts. On Android the host has done it, unless it was withdrawn since. */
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
    // Otherwise the home tab does it, once it can be seen.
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
