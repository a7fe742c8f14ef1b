/*
 * Shows one text in a field and saves it on the server. The constructor's parameters fill plain
 * instance fields, each edit goes through `onEdit`, which decides whether the button works, and
 * `editReport` sends the trimmed text. After a success the opener gets the text through
 * `callback`, and the page closes. As the fields aren't React state, a change to them shows only
 * after `update`.
 */
import {StyleSheet, View} from 'react-native';
import {updateChaoJiUserInfo} from '../../core/api/contest';
import {text} from '../../core/api/shapes';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {PageProps} from '../../core/PageView';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';
import {WideButton} from '../bars/WideButton';

type FieldParams = {
  /** The server's name of the field. */
  key: string;
  /** Its label. */
  name: string;
  /** What stands there now. */
  participant: string;
  match_code: string;
  /** Gets the new text. */
  callback: (result: any) => void;
};

/**
 * Edits one text: a field of a contest's participant. A screen for another text derives from this one, sets the fields
 * after the base constructor, and saves in its own `editReport`.
 */
export class ChangeInfoPage<Params extends object = object> extends BasePage<object, FieldParams & Params> {
  key = text(this.getParam('key')) ?? '';
  type = text(this.getParam('name')) ?? '';
  value = text(this.getParam('participant')) ?? '';
  /**
   * The text as it was at the start. `hasUnsaved` and `checkSaveStatus` compare with it, so a
   * subclass that sets `value` must set this too.
   */
  formalData = this.value;
  canSave = false;
  maxLength?: number;
  placeholder = '输入文字';

  /**
   * The title is built here from `type`, before a subclass sets its fields. One that changes
   * `type` has to set `pageTitle` again.
   */
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.pageTitle = `编辑${this.type}`;
  }

  override asksOnWayBack = false;

  /**
   * Compares the text untrimmed, unlike `checkSaveStatus`: when "abc" becomes "abc ", there is an
   * unsaved change, yet nothing to save.
   */
  override hasUnsaved() {
    return this.value !== this.formalData;
  }

  onEdit = (value: string) => {
    this.value = value;
    this.canSave = this.checkSaveStatus(value, this.canSave);
    this.update();
  };

  /**
   * Blank text can't be saved. The second argument is the previous result, which an override may
   * use.
   */
  checkSaveStatus(text: string, _canSave: boolean) {
    return text.trim() !== this.formalData && text.trim() !== '';
  }

  update() {
    this.forceUpdate();
  }

  /**
   * Trimmed once, so that the server and the opener get the same text.
   */
  editReport() {
    const value = this.value.trim();
    askBlocking(
      this,
      () => updateChaoJiUserInfo(text(this.getParam('match_code')) ?? '', this.key, value),
      () => {
        (this as BasePage<object, FieldParams>).callback(value);
        this.closePage();
        Toast.show('修改成功');
      },
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <Text style={styles.label}>{this.type}</Text>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          maxLength={this.maxLength}
          placeholder={this.placeholder}
          value={this.value}
          onChangeText={this.onEdit}
        />
        <WideButton text="保存" disabled={!this.canSave} onPress={() => this.editReport()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, padding: 16, gap: 16, backgroundColor: Colors.gray_F5F5F7},
  label: {fontSize: 13, color: Colors.gray_9FA9BA},
  field: {height: 48, paddingHorizontal: 12, borderRadius: 6, backgroundColor: Colors.white},
});
