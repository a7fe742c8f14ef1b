/*
 * Shows a titled input with two buttons, for typing one number. The text lives with the caller:
 * each change goes out through `onChangeText` and returns as `value`, so confirming has nothing to
 * hand over and only calls `onClose`. `onEnd` follows when the component is unmounted, whatever
 * caused that.
 */
import {useEffect, useRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInput} from '../../../tessara/TextInput';

type Props = {
  title: string;
  value: string;
  placeholder: string;
  maxLength: number;
  onChangeText: (text: string) => void;
  onClose: () => void;
  /** Called when the dialog has closed, in whichever way. */
  onEnd: () => void;
};

/** The dialog in which the user types a number, for rows that only show it. */
export const WealthCurveSetAmtView = ({title, value, placeholder, maxLength, onChangeText, onClose, onEnd}: Props) => {
  // The effect's cleanup runs once, on unmounting, because its list of dependencies is empty. The
  // ref holds the `onEnd` of the first render, so what that callback captured must still be right
  // when the dialog ends.
  const end = useRef(onEnd);
  useEffect(() => () => end.current(), []);
  const isEmpty = value === '';
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{title}</Text>
      <TextInput
        style={styles.input}
        autoFocus
        keyboardType="decimal-pad"
        returnKeyType="done"
        accessibilityLabel={title}
        placeholder={placeholder}
        maxLength={maxLength}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onClose}
      />
      <View style={styles.buttons}>
        <TouchableOpacity
          style={styles.button}
          accessibilityRole="button"
          onPress={() => {
            // The text is cleared before closing, so that `onEnd` comes after the change. With an
            // empty value the same button reads as cancel, and there is nothing left to clear.
            onChangeText('');
            onClose();
          }}
        >
          <Text style={styles.text}>{isEmpty ? '取消' : '清空'}</Text>
        </TouchableOpacity>
        <TouchableOpacity style={styles.button} disabled={isEmpty} accessibilityRole="button" onPress={onClose}>
          <Text style={[styles.text, styles.blue, isEmpty && styles.pale]}>确定</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  box: {width: '80%', borderRadius: 12, overflow: 'hidden', backgroundColor: Colors.white},
  title: {paddingTop: 24, textAlign: 'center', fontSize: 17, fontWeight: 'bold', color: Colors.black_262626},
  input: {height: 48, margin: 20, textAlign: 'center', fontSize: 20, color: Colors.black_262626},
  buttons: {flexDirection: 'row', borderTopWidth: onePx, borderTopColor: Colors.gray_E1E3EC},
  button: {flex: 1, height: 50, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 16, color: Colors.black_595959},
  blue: {color: Colors.blue_3377FF},
  pale: {opacity: 0.4},
});
