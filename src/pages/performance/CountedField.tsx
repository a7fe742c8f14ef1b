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
  /** Below it stands how long the text is. */
  hasCounter?: boolean;
  onChangeText: (text: string) => void;
};

/** A text of several lines, and of no more than `maxLength` characters. The return key ends it. */
export const CountedField = ({value, maxLength, height, hasCounter = true, onChangeText, ...field}: Props) => (
  <View>
    <TextInput
      {...field}
      style={[styles.text, {height}]}
      multiline
      blurOnSubmit
      // Unless somebody listens, browsers break the line before they leave the field.
      onSubmitEditing={() => {}}
      returnKeyType="done"
      // What came longer is shown whole. It can only be kept as it is.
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
