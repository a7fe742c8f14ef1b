import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {modifyFundFiltratePlanName} from '../../core/api/screener';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';

type Params = {
  planId: Id;
  planName: string;
  /** Gets the new name. */
  callback: (name: string) => void;
};

/** Renames a plan. */
export class ModifyFiltrateNamePage extends BasePage<{name: string; hasEdit: boolean}, Params> {
  override pageTitle = '方案名称';
  override state = {name: this.getParam('planName', ''), hasEdit: false};
  override asksOnWayBack = false;

  override hasUnsaved() {
    return this.state.hasEdit;
  }

  private save = () => {
    const name = this.state.name.trim();
    askBlocking(
      this,
      () => modifyFundFiltratePlanName(this.getParam('planId', ''), name),
      () => {
        Toast.show('保存成功');
        this.callback(name);
        this.closePage();
      },
    );
  };

  override renderPage() {
    const {name, hasEdit} = this.state;
    return (
      <View style={styles.page}>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          style={styles.input}
          maxLength={20}
          placeholder="请输入方案名称"
          value={name}
          onChangeText={(text) => this.setState({name: text, hasEdit: true})}
        />
        <WideButton text="保存" disabled={!hasEdit || !name.trim()} style={styles.button} onPress={this.save} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: 12, backgroundColor: Colors.gray_F5F5F7},
  field: {paddingHorizontal: 16, backgroundColor: Colors.white},
  input: {height: 52, fontSize: 16},
  button: {margin: 16, marginTop: 32},
});
