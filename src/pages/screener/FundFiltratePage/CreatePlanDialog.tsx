import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../core/ScreenMetrics';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';

type Props = {
  /** Calls `done` once the server has answered: if the plan was made, with what follows when the dialog has gone. */
  onCreate: (name: string, done: (then?: () => void) => void) => void;
};

/** Where a new plan gets its name. */
export class CreatePlanDialog extends BaseDialog<Props> {
  private name = '';
  private isCreating = false;

  override show() {
    this.name = '';
    this.isCreating = false;
    super.show();
  }

  /** It stays while the plan is being made: the name would be lost if that failed. */
  override hide(callback?: () => void) {
    if (!this.isCreating) {
      super.hide(callback);
    }
  }

  private create = () => {
    if (this.name && !this.isCreating) {
      this.isCreating = true;
      this.props.onCreate(this.name, (then) => {
        if (then) {
          // Another tap while it slides out makes no second plan.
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
        <View style={styles.top}>
          <TouchableOpacity style={styles.side} accessibilityRole="button" onPress={() => this.hide()}>
            <Text style={styles.text}>取消</Text>
          </TouchableOpacity>
          <Text style={styles.title}>创建方案</Text>
          <TouchableOpacity
            style={[styles.side, !this.name && styles.pale]}
            disabled={!this.name}
            accessibilityRole="button"
            onPress={this.create}
          >
            <Text style={[styles.text, styles.blue]}>创建</Text>
          </TouchableOpacity>
        </View>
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
  top: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  side: {height: 48, paddingHorizontal: 16, justifyContent: 'center'},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  text: {fontSize: 16, color: Colors.black_262626},
  blue: {color: Colors.blue_3377FF},
  pale: {opacity: 0.4},
  field: {margin: 16},
  input: {height: 44, fontSize: 18},
});
