/*
 * Draws a full-coloured or a bordered button from one list of styles, in which later entries win.
 * A disabled plain button therefore gets the pale blue ground but keeps its border and grey text,
 * and the owner's `style` can override all of these.
 */
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type Props = {text: string; onPress: () => void; disabled?: boolean; isPlain?: boolean; style?: StyleProp<ViewStyle>};

/** The button that a form ends with; the plain one stands beside it, or below. */
export const WideButton = ({text, onPress, disabled = false, isPlain = false, style}: Props) => (
  <TouchableOpacity
    style={[styles.button, isPlain && styles.plain, disabled && styles.disabled, style]}
    disabled={disabled}
    accessibilityRole="button"
    accessibilityState={{disabled}}
    onPress={onPress}
  >
    <Text style={[styles.text, isPlain && styles.plainText]}>{text}</Text>
  </TouchableOpacity>
);

/**
 * `plain` must set its own ground and `plainText` its own colour: both are laid over the blue
 * button with white text.
 */
const styles = StyleSheet.create({
  button: {height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 6, backgroundColor: '#3377FF'},
  plain: {borderWidth: 1, borderColor: Colors.gray_D5D5D5, backgroundColor: Colors.white},
  disabled: {backgroundColor: '#ADD1FF'},
  text: {fontSize: 16, fontWeight: '500', color: Colors.white},
  plainText: {fontWeight: '400', color: Colors.black_666666},
});
