import {Keyboard, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/WideButton';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Toast} from '../../../tessara/Toast';
import type {Done} from './AssetClientForm';
import {faultOfText, type TextField, type TextKey, textFields} from './clientFields';
import {FormSection, InputRow} from './formRows';

/** One text of a client's record. */
export class EditValuePage extends BasePage<{text: string}> {
  private field = this.getParam<TextKey>('field', 'client_name');
  private settings: TextField = textFields[this.field] ?? textFields.client_name;

  override pageTitle = this.settings.title;
  override state = {text: this.getParam<string | undefined>('value') ?? ''};

  private save = () => {
    Keyboard.dismiss();
    // A number gets its decimals when its field is left.
    const {integers} = this.settings;
    const text = integers && this.state.text ? Number(this.state.text).toFixed(2) : this.state.text;
    const fault = faultOfText(this.field, text);
    if (fault) {
      Toast.show(fault);
      return;
    }
    this.showLoading(false);
    this.getParam<((text: string, done: Done) => void) | undefined>('save')?.(text, (isSucc) => {
      this.hideLoading();
      if (isSucc) {
        this.closePage();
      }
    });
  };

  override renderPage() {
    const {text} = this.state;
    return (
      <View style={styles.page}>
        <FormSection>
          <InputRow field={this.field} value={text} onChange={(typed) => this.setState({text: typed})} />
        </FormSection>
        <WideButton text="保存" disabled={this.settings.isMust && !text} style={styles.button} onPress={this.save} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: 10, backgroundColor: Colors.gray_F5F5F7},
  button: {margin: 16},
});
