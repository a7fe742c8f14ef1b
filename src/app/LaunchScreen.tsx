import {StackActions} from '@react-navigation/native';
import {postClient} from '../core/api/statistics';
import {BasePage} from '../core/BasePage';
import {getH5RouterAndSet} from '../core/getH5RouterAndSet';
import {killApp, requestPermission} from '../core/native/UserModule';
import {isAndroid} from '../core/ScreenMetrics';
import {getValue, KEY_PRAVACY_STATUS, setPravacyStatus} from '../core/StorageUtils';
import {PrivacyConsentDialog} from './PrivacyConsentDialog';
import {restoreSession} from './restoreSession';

/** Stands at the start, empty, until the session is restored and the tabs can show. */
export class LaunchScreen extends BasePage {
  override componentDidMount() {
    super.componentDidMount();
    getH5RouterAndSet();
    this.checkPrivacy();
  }

  private async checkPrivacy() {
    // On Android the host has asked for the user's consent before the app starts.
    if (isAndroid || (await getValue(KEY_PRAVACY_STATUS)) === '1') {
      this.start();
      return;
    }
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
    postClient();
    this.props.navigation?.dispatch(StackActions.replace('Main'));
  }

  override getCustomDialogProps() {
    return {outsideCancel: false};
  }
}
