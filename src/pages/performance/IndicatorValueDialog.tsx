/*
 * Holds what the user types into one number field until they confirm or cancel. Until the first
 * change the field shows `value` from the props; after that the typed text takes its place, and
 * `typedNumber` turns it into the number that decides whether the confirm button works. The dialog
 * doesn't hide itself or store a result: its two buttons only call back, and the opener does the
 * rest.
 */
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import type {Figure} from '../../core/texts/money';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {NumberField} from './NumberField';
import {typedNumber} from './numberInput';

type Props = {
  /**
   * Null if there is no value yet. The confirm button then stays disabled until a number is typed.
   */
  value: number | null;
  leftBtnClick: () => void;
  /** Called with the typed number, or with nothing if the user has typed none. */
  rightBtnClick: (typed?: number) => void;
};

/** Asks for the value of a whole team. */
export const IndicatorValueDialog = ({value, leftBtnClick, rightBtnClick}: Props) => {
  // Stays undefined until `NumberField` reports a change. Null is something else: the user has
  // typed, but left the field with a text that is no number, so the field stays empty and doesn't
  // fall back to `value`.
  const [typed, setTyped] = useState<Figure>();
  const isTyped = typed !== undefined;
  // An untouched `value` of 12 gives 12 here, so the button works, but `rightBtnClick` gets
  // undefined and not 12. A typed text that yields null disables the button, even if `value` was a
  // number.
  const number = isTyped ? typedNumber(typed) : value;
  // A 0 can only be confirmed after the user has typed it.
  const isReady = number !== null && (isTyped || number !== 0);
  return (
    <View style={styles.place}>
      <View style={styles.box} role="dialog" aria-modal>
        <Text style={styles.title}>修改指标数值</Text>
        <NumberField
          style={styles.field}
          placeholder="请输入数值"
          autoFocus
          value={isTyped ? typed : value}
          onChange={setTyped}
        />
        <View style={styles.buttons}>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={leftBtnClick}>
            <Text style={styles.label}>取消</Text>
          </TouchableOpacity>
          <TouchableOpacity
            style={[styles.button, styles.right]}
            disabled={!isReady}
            accessibilityRole="button"
            accessibilityState={{disabled: !isReady}}
            onPress={() => rightBtnClick(isTyped ? (number ?? undefined) : undefined)}
          >
            <Text style={[styles.label, styles.sure, !isReady && styles.pale]}>确定</Text>
          </TouchableOpacity>
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  // Somewhat above the middle, where the keyboard leaves more room.
  place: {width: '80%', paddingBottom: 50},
  box: {borderRadius: 12, overflow: 'hidden', backgroundColor: Colors.gray_F5F5F7},
  title: {marginTop: 24, fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: Colors.black_262626},
  field: {
    height: 44,
    marginVertical: 20,
    marginHorizontal: 20,
    paddingHorizontal: 12,
    borderRadius: 6,
    fontSize: 16,
    color: Colors.black_262626,
    backgroundColor: Colors.white,
  },
  buttons: {flexDirection: 'row', borderTopWidth: onePx, borderTopColor: '#D9DBE0'},
  button: {flex: 1, height: 50, alignItems: 'center', justifyContent: 'center'},
  right: {borderLeftWidth: onePx, borderLeftColor: '#D9DBE0'},
  label: {fontSize: 16, color: Colors.black_595959},
  sure: {fontWeight: '500', color: Colors.blue_1379FF},
  pale: {opacity: 0.4},
});
