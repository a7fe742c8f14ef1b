import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {upadteUserInfo} from '../../core/api/account';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_MODIFY_NICKNAME_SUCC} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';

const MAX_LENGTH = 10;

/** The nickname that the user has chosen. Until then the user's id stands in its place, and the field is empty. */
const chosenName = () => {
  const {nickName = '', userId} = GlobalData.userInfo;
  return nickName === userId ? '' : nickName;
};

export class ModifyNicknamePage extends BasePage<{name: string}> {
  override pageTitle = '修改昵称';
  private before = chosenName();
  override state = {name: this.before};
  override asksOnWayBack = false;

  override hasUnsaved() {
    return this.state.name.trim() !== this.before;
  }

  private save = () => {
    const name = this.state.name.trim();
    askBlocking(
      this,
      () => upadteUserInfo(name),
      () => {
        GlobalData.userInfo.nickName = name;
        Toast.show('修改成功');
        raiseEvent(MSG_MODIFY_NICKNAME_SUCC);
        this.closePage();
      },
      () => Toast.show('修改失败'),
    );
  };

  override renderPage() {
    const {name} = this.state;
    return (
      <View style={styles.page}>
        <Text style={styles.hint}>1-10个字符,可由中英文组成</Text>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          value={name}
          placeholder="请输入昵称"
          maxLength={MAX_LENGTH}
          autoFocus
          returnKeyType="done"
          onChangeText={(text) => this.setState({name: text})}
        />
        <WideButton text="保存" disabled={!name.trim()} onPress={this.save} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, padding: 16, gap: 16, backgroundColor: Colors.gray_F5F5F7},
  hint: {fontSize: 13, color: Colors.gray_9FA9BA},
  field: {height: 48, paddingHorizontal: 12, borderRadius: 6, backgroundColor: Colors.white},
});
