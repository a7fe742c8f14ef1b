/*
 * Draws a bar with a cancel button, a title and a confirm button, in that order. It holds no state
 * and closes nothing: presses go to `onCancel` and `onConfirm`, and the owner acts on them and
 * decides when confirming is possible.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  title: string;
  confirmText: string;
  /** There is nothing to confirm yet. */
  disabled: boolean;
  onCancel: () => void;
  /**
   * Not called while `disabled` is true, because the button then takes no presses and is drawn
   * pale. `onCancel` works regardless.
   */
  onConfirm: () => void;
};

/** The top of a sheet that asks for something, with the buttons that cancel and confirm. */
export const SheetBar = ({title, confirmText, disabled, onCancel, onConfirm}: Props) => (
  <View style={styles.bar}>
    <TouchableOpacity style={styles.side} accessibilityRole="button" onPress={onCancel}>
      <Text style={styles.cancel}>取消</Text>
    </TouchableOpacity>
    <Text style={styles.title}>{title}</Text>
    <TouchableOpacity
      style={[styles.side, disabled && styles.pale]}
      disabled={disabled}
      accessibilityRole="button"
      onPress={onConfirm}
    >
      <Text style={styles.confirm}>{confirmText}</Text>
    </TouchableOpacity>
  </View>
);

/**
 * `side` repeats the bar's height of 52, so that the buttons can be pressed over the full height.
 */
const styles = StyleSheet.create({
  bar: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  side: {height: 52, paddingHorizontal: 16, justifyContent: 'center'},
  title: {fontSize: 17, fontWeight: 'bold', color: Colors.black_262626},
  cancel: {fontSize: 16, color: Colors.black_262626},
  confirm: {fontSize: 16, color: Colors.blue_3377FF},
  pale: {opacity: 0.4},
});
