import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {haveEmojiInstring} from '../../../core/texts/TextAndColorUtils';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {Toast} from '../../../tessara/Toast';

type Props = {
  /** Whether the template is being saved. The sheet can't be closed until the answer comes. */
  isBusy: boolean;
  onSave: (name: string) => void;
};

/** Asks for the name under which a calculation is saved as a template. After that it's calculated. */
export class SaveAndTemplateView extends BaseDialog<Props, {name: string}> {
  override state = {name: ''};

  override show(name = '') {
    this.setState({name});
    super.show();
  }

  private save = () => {
    const name = this.state.name.trim();
    if (!name) {
      Toast.show('请输入模板名称');
    } else if (haveEmojiInstring(name)) {
      Toast.show('模版名称中不能存在特殊字符');
    } else {
      this.props.onSave(name);
    }
  };

  override renderChildren() {
    const {isBusy} = this.props;
    const {name} = this.state;
    const canSave = name !== '' && !isBusy;
    return (
      <View style={styles.sheet}>
        <View style={styles.top}>
          <TouchableOpacity
            style={styles.side}
            disabled={isBusy}
            accessibilityRole="button"
            onPress={() => this.hide()}
          >
            <Text style={[styles.text, isBusy && styles.pale]}>取消</Text>
          </TouchableOpacity>
          <Text style={styles.title}>模板名称</Text>
          <TouchableOpacity style={styles.side} disabled={!canSave} accessibilityRole="button" onPress={this.save}>
            <Text style={[styles.text, styles.right, canSave ? styles.blue : styles.pale]}>
              {isBusy ? '计算中...' : '保存并计算'}
            </Text>
          </TouchableOpacity>
        </View>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          placeholder="模板名称"
          maxLength={14}
          autoFocus
          value={name}
          onChangeText={(text) => this.setState({name: text})}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 40 + IOSBottomBarHeight, backgroundColor: Colors.white},
  top: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  side: {minWidth: 112, height: 48, paddingHorizontal: 16, justifyContent: 'center'},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  text: {fontSize: 15, color: Colors.black_262626},
  right: {textAlign: 'right'},
  blue: {color: Colors.blue_3377FF},
  pale: {color: Colors.gray_BBBBBB},
  field: {height: 48, margin: 16, paddingHorizontal: 12, borderRadius: 6, backgroundColor: Colors.gray_F5F5F7},
});
