import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {faultOfText, type TextField, type TextKey, textFields} from './clientFields';
import {FormSection, InputRow} from './formRows';
import {ValueEditorPage} from './ValueEditorPage';

const FIELDS = Object.keys(textFields) as TextKey[];

/** Edits one text of a client's record. */
export class EditValuePage extends ValueEditorPage<string, {text: string; canSave: boolean}, {field: TextKey}> {
  private field = FIELDS.find((field) => field === this.getParam('field')) ?? 'client_name';
  private settings: TextField = textFields[this.field];

  override pageTitle = this.settings.title;
  private before = textOf(this.getParam('value'));
  override state = {text: this.before, canSave: true};

  override hasUnsaved() {
    return this.state.text !== this.before;
  }

  private onEdit = (text: string) => this.setState({text, canSave: !this.settings.isMust || text.trim() !== ''});

  private save = () => {
    // The field itself adds the decimals only when it loses the focus, which it may still have.
    const {integers} = this.settings;
    const typed = this.state.text.trim();
    const text = integers && typed ? Number(typed).toFixed(2) : typed;
    this.finish(text, faultOfText(this.field, text));
  };

  override renderPage() {
    const {text, canSave} = this.state;
    return (
      <View style={styles.page}>
        <FormSection>
          <InputRow field={this.field} value={text} onChange={this.onEdit} />
        </FormSection>
        <WideButton text="保存" disabled={!canSave} style={styles.button} onPress={this.save} />
      </View>
    );
  }
}

/** The page can be opened from outside, with anything for a text. */
const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: 10, backgroundColor: Colors.gray_F5F5F7},
  button: {margin: 16},
});
