/*
 * Shows a list of rows in a sheet and reports the index of the pressed one. `showView` stores the
 * rows, the callback and the options in plain fields, which `renderChildren` reads when the sheet
 * is drawn. A press on a row goes through `choose`, which hides the sheet and calls back after a
 * short delay. The cancel row just hides the sheet, and the callback hears nothing.
 */
import {type ColorValue, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {BaseDialog} from '../../tessara/BaseDialog';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Options = {
  /** Adds the row "取消". */
  showCancelBtn?: boolean;
  cancelBtnColor?: ColorValue;
};

type Item = {text: string; color?: ColorValue};

/** A sheet of choices, such as the confirmation before something is deleted. */
export class ActionSheetDialog extends BaseDialog<Options> {
  private entityList: Item[] = [];
  private callback?: (index: number) => void;
  /**
   * The props give the first options. Those passed to `showView` replace them one by one.
   */
  private options: Options = {showCancelBtn: this.props.showCancelBtn, cancelBtnColor: this.props.cancelBtnColor};
  private chooseTimer?: ReturnType<typeof setTimeout>;

  override componentWillUnmount() {
    super.componentWillUnmount();
    // A choice made less than 200 ms before the unmount is dropped, so the callback doesn't run
    // for a sheet that is gone.
    clearTimeout(this.chooseTimer);
  }

  /**
   * Shows the rows. When the user has chosen one and the sheet has nearly closed, `callback` gets its index. The options stay
   * for the next time.
   */
  showView(items: Item[], callback: (index: number) => void, options: Options = {}) {
    this.entityList = items;
    this.callback = callback;
    // With `??`, an explicit `false` turns the cancel row off, while an option left out keeps its
    // last value.
    this.options = {
      showCancelBtn: options.showCancelBtn ?? this.options.showCancelBtn,
      cancelBtnColor: options.cancelBtnColor ?? this.options.cancelBtnColor,
    };
    this.show();
  }

  choose(index: number) {
    // Taken now rather than when the timer fires, so a `showView` in between can't redirect this
    // answer to its own callback.
    const {callback} = this;
    this.hide();
    this.chooseTimer = setTimeout(() => callback?.(index), 200);
  }

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        <ScrollView bounces={false}>
          {this.entityList.map(({text, color}, index) => (
            <View key={index} style={index > 0 && styles.line}>
              {renderRow(text, color, () => this.choose(index))}
            </View>
          ))}
        </ScrollView>
        {this.options.showCancelBtn ? (
          <View style={styles.cancel}>{renderRow('取消', this.options.cancelBtnColor, () => this.hide())}</View>
        ) : null}
      </View>
    );
  }
}

/**
 * A row without a colour of its own passes `undefined` and so gets the default.
 */
const renderRow = (text: string, color: ColorValue = Colors.black_262626, onPress: () => void) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    <Text style={[styles.text, {color}]} numberOfLines={1}>
      {text}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
    paddingBottom: IOSBottomBarHeight,
  },
  line: {borderTopWidth: 0.5, borderTopColor: Colors.gray_EBEBEB},
  row: {height: 56, paddingHorizontal: 15, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 16},
  cancel: {borderTopWidth: 8, borderTopColor: Colors.gray_F5F5F7},
});
