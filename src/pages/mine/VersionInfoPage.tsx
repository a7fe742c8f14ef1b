import {View} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {CommonStyles} from '../../core/CommonStyles';
import {hasNewVersion} from '../../core/GlobalData';
import {VersionName} from '../../core/native/DeviceInfo';
import {SettingRow} from './SettingRow';
import {showNewVersionAppDialog} from './showNewVersionAppDialog';
import {versionRightView} from './versionRightView';

export class VersionInfoPage extends BasePage {
  override pageTitle = '版本信息';

  private offerNewVersion = () => showNewVersionAppDialog(this.customDialog);

  override renderPage() {
    return (
      <View style={CommonStyles.flexContainer}>
        <SettingRow title="当前版本">{VersionName()}</SettingRow>
        <SettingRow title="版本信息" onPress={hasNewVersion() ? this.offerNewVersion : undefined}>
          {versionRightView('无新版本')}
        </SettingRow>
      </View>
    );
  }
}
