import {StyleSheet, View} from 'react-native';
import {SheetBar} from '../../../commonView/sheets/SheetBar';
import {Colors} from '../../../core/Colors';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';

type Props = {
  /** Must call `done` once the server has answered. After a success it passes `then`, which runs when the dialog has closed. */
  onCreate: (name: string, done: (then?: () => void) => void) => void;
};

/** Asks for the name of a new plan. */
export class CreatePlanDialog extends BaseDialog<Props> {
  private name = '';
  private isCreating = false;

  override show() {
    this.name = '';
    this.isCreating = false;
    super.show();
  }

  /** Whether the dialog is open and the user would lose the name with it. */
  hasText() {
    return this.isShow() && this.name.trim() !== '';
  }

  /** The dialog can't be closed while the plan is being created. If that fails, the typed name must still be there. */
  override hide(callback?: () => void) {
    if (!this.isCreating) {
      super.hide(callback);
    }
  }

  private create = () => {
    const name = this.name.trim();
    if (name && !this.isCreating) {
      this.isCreating = true;
      this.props.onCreate(name, (then) => {
        if (then) {
          // `isCreating` stays set, so that another tap during the closing animation doesn't create a second plan.
          super.hide(then);
        } else {
          this.isCreating = false;
        }
      });
    }
  };

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        <SheetBar
          title="创建方案"
          confirmText="创建"
          disabled={!this.name.trim()}
          onCancel={() => this.hide()}
          onConfirm={this.create}
        />
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          style={styles.input}
          autoFocus
          maxLength={20}
          placeholder="请输入方案名称，限制1-20个字"
          value={this.name}
          onChangeText={(name) => {
            this.name = name;
            this.update();
          }}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 40, borderTopLeftRadius: 8, borderTopRightRadius: 8, backgroundColor: Colors.white},
  field: {margin: 16},
  input: {height: 44, fontSize: 18},
});
