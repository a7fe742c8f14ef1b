import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {changeRemarkName} from '../../core/api/clients';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_CHANGE_VISITOR_REMARKNAME} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {haveEmojiInstring} from '../../core/texts/TextAndColorUtils';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';

const MAX_LENGTH = 10;

type Params = {visitorId: Id; remark: string};

/** Names a visitor as the manager wants to see them. */
export class CustomerRemarkPage extends BasePage<{remark: string}, Params> {
  override pageTitle = '添加备注名';
  private before = String(this.getParam('remark', ''));
  override state = {remark: this.before};
  override asksOnWayBack = false;

  override hasUnsaved() {
    return this.state.remark.trim() !== this.before;
  }

  private save = () => {
    const remark = this.state.remark.trim();
    const visitorId = this.getParam('visitorId', '');
    if (haveEmojiInstring(remark) || remark.includes(' ')) {
      Toast.show('禁止输入表情或空格');
      return;
    }
    if (remark.length > MAX_LENGTH) {
      Toast.show('最多10个字符');
      return;
    }
    askBlocking(
      this,
      () => changeRemarkName(visitorId, remark),
      () => {
        Toast.show('保存成功');
        raiseEvent(MSG_CHANGE_VISITOR_REMARKNAME, remark, visitorId);
        this.closePage();
      },
      () => Toast.show('保存失败，请稍后再试'),
    );
  };

  override renderPage() {
    const {remark} = this.state;
    const canSave = this.hasUnsaved();
    return (
      <View style={styles.page}>
        <Text style={styles.hint}>1-10个字符，可由中英文组成</Text>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          style={styles.text}
          value={remark}
          placeholder="添加备注名"
          autoFocus
          returnKeyType="done"
          onChangeText={(text) => this.setState({remark: text})}
        />
        <TouchableOpacity
          style={[styles.save, !canSave && styles.pale]}
          disabled={!canSave}
          accessibilityRole="button"
          accessibilityState={{disabled: !canSave}}
          onPress={this.save}
        >
          <Text style={styles.saveText}>保 存</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, padding: 16, gap: 16, backgroundColor: Colors.gray_F5F5F7},
  hint: {fontSize: 13, color: Colors.gray_9FA9BA},
  field: {height: 48, paddingHorizontal: 12, borderRadius: 6, backgroundColor: Colors.white},
  text: {flex: 1, fontSize: 16, color: Colors.black_262626},
  save: {
    height: 44,
    marginTop: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.blue_3377FF,
  },
  pale: {backgroundColor: '#3377FF66'},
  saveText: {fontSize: 16, color: Colors.white},
});
