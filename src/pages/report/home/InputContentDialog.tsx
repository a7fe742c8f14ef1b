import {StyleSheet, View} from 'react-native';
import {SheetBar} from '../../../commonView/sheets/SheetBar';
import {Colors} from '../../../core/Colors';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {Toast} from '../../../tessara/Toast';

type Props<Type> = {
  title: string;
  rightTitle?: string;
  placeHolder?: string;
  valueSize?: number;
  value?: string;
  /** Asks for a number from `minValue` to `maxValue`. */
  isNumeric?: boolean;
  minValue?: number;
  maxValue?: number;
  unit?: string;
  /** What the text is for. `surePress` gets it back together with the text. */
  type: Type;
  /** The dialog stays until its owner hides it. */
  surePress: (type: Type, value: string) => void;
};

/** Asks for a single text. */
export class InputContentDialog<Type> extends BaseDialog<Props<Type>> {
  private value = '';

  override show(value = this.props.value ?? '') {
    this.value = value;
    super.show();
  }

  /** Whether the dialog is open and the user would lose text with it. */
  hasText() {
    return this.isShow() && this.value.trim() !== '';
  }

  private edit = (value: string) => {
    this.value = value;
    this.update();
  };

  private confirm = () => {
    const {title, isNumeric, minValue = 0, maxValue = Number.POSITIVE_INFINITY, unit = '', type} = this.props;
    const value = this.value.trim();
    const number = Number(value);
    if (isNumeric && !(number >= minValue && number <= maxValue)) {
      Toast.show(`${title}的输入范围为${minValue}${unit}~${maxValue}${unit}`);
    } else {
      this.props.surePress(type, value);
    }
  };

  override renderChildren() {
    const {title, rightTitle = '完成', placeHolder = title, valueSize = 24, isNumeric, unit = ''} = this.props;
    const {minValue, maxValue} = this.props;
    return (
      <View style={styles.sheet}>
        <SheetBar
          title={title}
          confirmText={rightTitle}
          disabled={!this.value.trim()}
          onCancel={() => this.hide()}
          onConfirm={this.confirm}
        />
        <View style={styles.row}>
          <TextInputWithClearIcon
            wrapStyle={styles.field}
            style={{height: 56, fontSize: valueSize}}
            autoFocus
            keyboardType={isNumeric ? 'numeric' : undefined}
            placeholder={placeHolder}
            value={this.value}
            onChangeText={this.edit}
          />
          {isNumeric && unit ? <Text style={styles.text}>{unit}</Text> : null}
        </View>
        {isNumeric ? <Text style={styles.hint}>{`可输入范围：${minValue}~${maxValue}${unit}`}</Text> : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {
    paddingBottom: 24 + IOSBottomBarHeight,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: Colors.white,
  },
  text: {fontSize: 16, color: Colors.black_262626},
  row: {height: 56, marginHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8},
  field: {flex: 1},
  hint: {
    marginHorizontal: 16,
    paddingTop: 10,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
    fontSize: 13,
    color: Colors.gray_9FA9BA,
  },
});
