import {createRef} from 'react';
import {View} from 'react-native';
import {OwnAvatar} from '../../commonView/people/OwnAvatar';
import {BasePage} from '../../core/BasePage';
import {CommonStyles} from '../../core/CommonStyles';
import {MSG_MODIFY_NICKNAME_SUCC, ORG_STATUS_CHANGE} from '../../core/EventNames';
import {GlobalData} from '../../core/GlobalData';
import {AvatarPickerDialog} from './AvatarPickerDialog';
import {SettingRow} from './SettingRow';

/** The picture and the name under which others see the user. */
export class PersonalCenterPage extends BasePage {
  override pageTitle = '个人中心';
  private picker = createRef<AvatarPickerDialog>();

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_MODIFY_NICKNAME_SUCC, () => this.forceUpdate());
    this.listen(ORG_STATUS_CHANGE, () => this.forceUpdate());
  }

  private chooseAvatar = () =>
    this.picker.current?.showModal(this, (address) => {
      GlobalData.userInfo.avatar = address;
      this.forceUpdate();
    });

  override renderPage() {
    return (
      <View style={CommonStyles.flexContainer}>
        <SettingRow title="头像" height={44} onPress={this.chooseAvatar}>
          <OwnAvatar size={30} />
        </SettingRow>
        <SettingRow title="昵称" height={44} onPress={() => this.gotoPage('ModifyNicknamePage')}>
          {GlobalData.userInfo.nickName ?? ''}
        </SettingRow>
        <AvatarPickerDialog ref={this.picker} useModal />
      </View>
    );
  }
}
