import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {BaseDialog, renderDialogTitleView} from '../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import type {Settings} from './calculations';

const ROWS: {field: keyof Settings; title: string}[] = [
  {field: 'startDateIsFirstPay', title: '开始日为首次扣款日'},
  {field: 'showTogether', title: '定投费用合计显示'},
];

/** Lets the user choose how calculations are done: all of them, or those of one template. */
export class CalculatorSettingDialog extends BaseDialog<{callback: (settings: Settings) => void}, Settings> {
  override state: Settings = {showTogether: false, startDateIsFirstPay: false};

  override show(settings: Settings) {
    this.setState(settings);
    super.show();
  }

  private confirm = () => {
    this.hide();
    this.props.callback({...this.state});
  };

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({
          title: '计算设置',
          onLeftPress: () => this.hide(),
          onRightPress: this.confirm,
        })}
        {ROWS.map(({field, title}) => (
          <TouchableOpacity
            key={field}
            style={styles.row}
            accessibilityRole="checkbox"
            aria-checked={this.state[field]}
            onPress={() => this.setState((state) => ({...state, [field]: !state[field]}))}
          >
            <Text style={styles.title}>{title}</Text>
            <Image source={this.state[field] ? Images.selected : Images.unselected} />
          </TouchableOpacity>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 24 + IOSBottomBarHeight, backgroundColor: Colors.white},
  row: {
    height: 56,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 16, color: Colors.black_262626},
});
