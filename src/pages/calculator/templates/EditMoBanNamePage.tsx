import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {TEMPLATE_NAME_TAKEN, updateTemplateName} from '../../../core/api/calculator';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {TEMPLATE_CHANGED, TEMPLATE_RENAMED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import type {Id} from '../../../core/ids';
import {haveEmojiInstring} from '../../../core/texts/TextAndColorUtils';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {Toast} from '../../../tessara/Toast';

const MAX_LENGTH = 14;

/** How long the message about the saved name is shown before the screen closes. */
const CLOSE_MS = 200;

type Params = {
  TemplateName: string;
  TemplateId: Id;
  /** Gets the new name. */
  callback: (name: string) => void;
};

/** Gives a saved calculation another name. */
export class EditMoBanNamePage extends BasePage<{name: string; isBusy: boolean}, Params> {
  override pageTitle = '编辑模版名称';

  private before = String(this.getParam('TemplateName', ''));
  override state = {name: this.before, isBusy: false};
  override asksOnWayBack = false;

  override hasUnsaved() {
    return this.state.name.trim() !== this.before;
  }

  private get canSave() {
    const {name, isBusy} = this.state;
    return name.trim() !== '' && this.hasUnsaved() && !isBusy;
  }

  private saveName(cover: 0 | '1') {
    const name = this.state.name.trim();
    if (haveEmojiInstring(name)) {
      Toast.show('模版名称中不能存在特殊字符');
      return;
    }
    const id = this.getParam('TemplateId', '');
    this.setState({isBusy: true});
    updateTemplateName(cover, id, name, (isSucc, message, code) => {
      if (isSucc) {
        Toast.show('保存成功');
        this.before = name;
        if (cover) {
          raiseEvent(TEMPLATE_CHANGED, {templateName: name});
        }
        raiseEvent(TEMPLATE_RENAMED, id, name);
        // We call this even if the user has left already. Otherwise the screen below would save the template with its old name
        // again.
        this.callback(name);
        if (!this.isUnmount) {
          const timer = setTimeout(() => this.closePage(), CLOSE_MS);
          this.whenGone(() => clearTimeout(timer));
        }
        return;
      }
      this.setState({isBusy: false});
      if (code === TEMPLATE_NAME_TAKEN) {
        this.showTwoBtnDialog(
          null,
          '该模版名称已存在，是否覆盖?',
          '取消',
          '确定',
          null,
          () => this.saveName('1'),
          false,
        );
      } else {
        Toast.show(message as string);
      }
    });
  }

  override renderPage() {
    const {name, isBusy} = this.state;
    return (
      <View style={styles.page}>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          placeholder="请输入模版名称"
          maxLength={MAX_LENGTH}
          value={name}
          onChangeText={(text) => this.setState({name: text})}
        />
        <WideButton text={isBusy ? '保存中...' : '保存'} disabled={!this.canSave} onPress={() => this.saveName(0)} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, padding: 16, gap: 24, backgroundColor: Colors.gray_F5F5F7},
  field: {height: 48, paddingHorizontal: 12, borderRadius: 6, backgroundColor: Colors.white},
});
