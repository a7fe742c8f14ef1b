import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {turnItem} from '../../../core/turnItem';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {EXPERIENCES} from './clientFields';

/** What a client has invested in before, in the order in which it was chosen. */
export class InvestExperienceDialog extends BaseDialog {
  private chosen: string[] = [];
  private onConfirm?: (chosen: string[]) => void;

  showDialog(chosen: string[], onConfirm: (chosen: string[]) => void) {
    this.chosen = chosen;
    this.onConfirm = onConfirm;
    this.show();
  }

  private turn(one: string) {
    this.chosen = turnItem(this.chosen, one);
    this.update();
  }

  private confirm = () => {
    this.hide();
    this.onConfirm?.(this.chosen);
  };

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({title: '选择投资经验', onLeftPress: () => this.hide(), onRightPress: this.confirm})}
        {EXPERIENCES.map((one) => {
          const isChosen = this.chosen.includes(one);
          return (
            <TouchableOpacity
              key={one}
              style={styles.row}
              accessibilityRole="checkbox"
              aria-checked={isChosen}
              onPress={() => this.turn(one)}
            >
              <Text style={styles.text}>{one}</Text>
              <Image source={isChosen ? Images.icon_kong_blue : Images.icon_kong} />
            </TouchableOpacity>
          );
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: IOSBottomBarHeight, backgroundColor: Colors.white},
  row: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  text: {fontSize: 15, color: Colors.black_262626},
});
