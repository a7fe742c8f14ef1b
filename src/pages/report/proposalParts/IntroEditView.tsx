import {type ComponentRef, createRef, type ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {WideButton} from '../../../commonView/bars/WideButton';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {isEmojiCharacterInstring} from '../../../core/texts/TextAndColorUtils';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {Text} from '../../../tessara/Text';
import {TextInput} from '../../../tessara/TextInput';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';

/** How long a page takes to slide in. The keyboard appears only afterwards, as it would make the animation jerky. */
const TURN_MS = 500;
const FOOT_HEIGHT = 44;

type State = {
  value: string[];
  /** The place of the text that is being typed. */
  page: number;
};

type TextParams<Data> = {
  /** The record that has the texts. */
  data: Data;
  /** One text is corrected, rather than new ones added. */
  isEdit: boolean;
  /** Gets the record each time that it is saved. */
  callback: (changed: Data) => void;
};

/**
 * Edits texts of a record, one after the other. Before the next text comes up, the whole record is saved, and the screen that
 * opened this one gets it at once. Otherwise that screen could later save its older record over it.
 */
export abstract class IntroEditView<Data, Params extends object> extends BasePage<State, TextParams<Data> & Params> {
  protected isEdit = this.getParam('isEdit') === true;
  protected abstract data?: Data;
  protected abstract textInputHeight: number;
  protected abstract maxLength: number;
  protected abstract words: {done: string; next: string; refusal: string};
  /** The texts before the user changed them. */
  protected abstract formalValue: string[];

  private inputs: (ComponentRef<typeof TextInput> | null)[] = [];
  private pager = createRef<ViewPager>();
  private timer?: ReturnType<typeof setTimeout>;

  /** Whether another text comes up once this one is saved. */
  protected abstract get hasNext(): boolean;
  protected abstract withText(data: Data, text: string, page: number): Data;
  /** `shown` is the record before the change. */
  protected abstract save(data: Data, shown: Data, saved: () => void): void;

  override componentDidMount() {
    super.componentDidMount();
    this.focus(0);
    this.whenGone(() => clearTimeout(this.timer));
  }

  private focus(page: number) {
    this.timer = setTimeout(() => this.inputs[page]?.focus(), TURN_MS);
  }

  private get text() {
    return this.textOf(this.state.value);
  }

  override hasUnsaved() {
    return this.text !== this.textOf(this.formalValue);
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog(null, '内容未保存，确定退出编辑', '直接退出', '继续编辑', leave);
  }

  /** The current text without the blanks around it. */
  private textOf(texts: string[]) {
    return (texts[this.state.page] ?? '').trim();
  }

  private get canSave() {
    return this.text !== '' && (this.hasUnsaved() || !this.isEdit);
  }

  /** `page` may differ from the current one: the user can still type in a saved text while it slides away. */
  private onEdit(text: string, page: number) {
    this.setState(({value}) => ({value: value.map((one, i) => (i === page ? text : one))}));
  }

  private saveData(goesOn: boolean) {
    const {text, data} = this;
    if (data === undefined) {
      return;
    }
    if (isEmojiCharacterInstring(text)) {
      Toast.show(this.words.refusal);
      return;
    }
    const changed = this.withText(data, text, this.state.page);
    this.save(changed, data, () => {
      this.data = changed;
      (this as BasePage<State, TextParams<Data>>).callback(changed);
      if (goesOn) {
        this.turn();
      } else {
        this.closePage();
      }
    });
  }

  private turn() {
    const page = this.state.page + 1;
    this.setState(
      ({value}) => ({value: page < value.length ? value : [...value, ''], page}),
      () => this.pager.current?.setPage(page),
    );
    this.focus(page);
  }

  override renderRightView() {
    return this.isEdit || !this.hasText ? null : (
      <RightViewTextButton
        buttonText={this.words.done}
        disabled={!this.canSave}
        onButtonPress={() => this.saveData(false)}
      />
    );
  }

  /** False if the screen was opened from outside without the record or its texts. */
  private get hasText() {
    return this.data !== undefined && this.state.value.length > 0;
  }

  override renderPage() {
    if (!this.hasText) {
      return null;
    }
    const {hasNext} = this;
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <View style={styles.top}>{this.renderTop()}</View>
          <View style={{height: this.textInputHeight + FOOT_HEIGHT}}>
            <ViewPager ref={this.pager} scrollEnabled={false}>
              {this.state.value.map(this.renderInput)}
            </ViewPager>
          </View>
        </ScrollView>
        <WideButton
          text={hasNext ? this.words.next : '保存'}
          disabled={!this.canSave}
          style={styles.button}
          onPress={() => this.saveData(hasNext)}
        />
        <KeyboardSpace />
      </View>
    );
  }

  /** Stands above the text. */
  protected abstract renderTop(): ReactNode;

  private renderInput = (text: string, page: number) => (
    <View key={page} style={styles.input}>
      <TextInput
        ref={(input) => {
          this.inputs[page] = input;
        }}
        style={[styles.text, {height: this.textInputHeight}]}
        multiline
        maxLength={this.maxLength}
        placeholder="请输入"
        accessibilityLabel={this.pageTitle}
        value={text}
        onChangeText={(typed) => this.onEdit(typed, page)}
      />
      <View style={styles.foot}>
        <Text style={styles.count}>
          {text.length}/{this.maxLength}
        </Text>
        {text ? (
          <Text style={styles.clear} accessibilityRole="button" onPress={() => this.onEdit('', page)}>
            清空
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  top: {padding: 16},
  input: {backgroundColor: Colors.white},
  text: {padding: 16, fontSize: 16, lineHeight: 24, textAlignVertical: 'top', color: Colors.black_262626},
  foot: {
    height: FOOT_HEIGHT,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  count: {fontSize: 13, color: Colors.gray_B3B3B3},
  clear: {paddingVertical: 8, fontSize: 14, color: Colors.blue_3377FF},
  button: {margin: 16},
});
