import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInput} from '../../tessara/TextInput';

type Props = {
  value: string;
  maxLength: number;
  placeholder: string;
  height: number;
  /** Whether the length of the text is shown below it. */
  hasCounter?: boolean;
  onChangeText: (text: string) => void;
};

/** A field for a text of several lines, with at most `maxLength` characters. The return key ends the input. */
export const CountedField = ({value, maxLength, height, hasCounter = true, onChangeText, ...field}: Props) => (
  <View>
    <TextInput
      {...field}
      style={[styles.text, {height}]}
      multiline
      blurOnSubmit
      // Without this handler, the return key in a browser adds a line before it leaves the field.
      onSubmitEditing={() => {}}
      returnKeyType="done"
      // A text that was already longer is shown in full, but can't be changed.
      maxLength={value.length > maxLength ? undefined : maxLength}
      value={value}
      onChangeText={(text) => value.length <= maxLength && onChangeText(text.slice(0, maxLength))}
    />
    {hasCounter ? (
      <Text style={styles.count}>
        {value.length}/{maxLength}
      </Text>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  text: {
    paddingVertical: 10,
    fontSize: 16,
    lineHeight: 22,
    textAlignVertical: 'top',
    color: Colors.black_262626,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  count: {marginTop: 8, fontSize: 12, textAlign: 'right', color: Colors.gray_B3B3B3},
});
