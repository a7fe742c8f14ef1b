import {Component, type ComponentRef, createRef} from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {keepFocus} from './keepFocus';
import {Text} from './Text';
import {TextInput} from './TextInput';

const clearPicture = require('./pictures/clear_text.png');

type Props = TextInputProps & {
  /** Turns what was typed into the text to keep. */
  handleChangeValue?: (text: string) => string;
  /** With the numeric keyboard: a number that grows longer gets its decimal point after so many digits. */
  integerNum?: number;
  /** With the numeric keyboard: a number has so many decimals once the field is left. */
  decimalCount?: number;
  /** Of the hint, while the field is empty. */
  placeholderFontSize?: number;
  /** Of the box around the field and the clear control. */
  wrapStyle?: StyleProp<ViewStyle>;
  hideClearIcon?: boolean;
  /** A text below the field clears it, in place of the icon. */
  showClearTxt?: boolean;
  clearIcon?: ImageSourcePropType;
};

type State = {text: string; isFocused: boolean; props: Props};

/** A text field that can be cleared with one press. */
export class TextInputWithClearIcon extends Component<Props, State> {
  override state: State = {
    text: this.props.value || (this.props.defaultValue ?? ''),
    isFocused: false,
    props: this.props,
  };

  private input = createRef<ComponentRef<typeof TextInput>>();

  /**
   * Takes the owner's `value` whenever the owner draws the field. When the field only redraws itself, it keeps what was
   * typed.
   */
  static getDerivedStateFromProps(props: Props, state: State): Partial<State> | null {
    return props === state.props ? null : {props, text: props.value ?? state.text};
  }

  getTextInputRef() {
    return this.input.current;
  }

  private keep(text: string) {
    this.setState({text});
    this.props.onChangeText?.(text);
  }

  private change = (typed: string) => {
    const {keyboardType, integerNum, handleChangeValue} = this.props;
    const text = keyboardType === 'numeric' && integerNum ? withPoint(typed, integerNum) : typed;
    this.keep(handleChangeValue ? handleChangeValue(text) : text);
  };

  private focus: TextInputProps['onFocus'] = (event) => {
    this.setState({isFocused: true});
    this.props.onFocus?.(event);
  };

  private blur: TextInputProps['onBlur'] = (event) => {
    const {keyboardType, decimalCount, onBlur} = this.props;
    const {text} = this.state;
    this.setState({isFocused: false});
    if (keyboardType === 'numeric' && decimalCount) {
      const kept = withDecimals(text, decimalCount);
      if (kept !== text) {
        this.keep(kept);
      }
    }
    onBlur?.(event);
  };

  override render() {
    const {
      handleChangeValue: _handleChangeValue,
      integerNum: _integerNum,
      decimalCount: _decimalCount,
      defaultValue: _defaultValue,
      placeholder = '请输入',
      placeholderFontSize,
      style,
      wrapStyle,
      hideClearIcon: _hideClearIcon,
      showClearTxt,
      clearIcon: _clearIcon,
      ...others
    } = this.props;
    const {text} = this.state;
    return (
      <View style={[!showClearTxt && styles.row, wrapStyle]}>
        <TextInput
          {...others}
          ref={this.input}
          value={text}
          placeholder={placeholder}
          placeholderTextColor="#b3b3b3"
          underlineColorAndroid="transparent"
          style={[
            styles.field,
            !showClearTxt && styles.wide,
            style,
            !text && placeholderFontSize ? {fontSize: placeholderFontSize} : null,
          ]}
          onChangeText={this.change}
          onFocus={this.focus}
          onBlur={this.blur}
        />
        {this.renderClear()}
      </View>
    );
  }

  private renderClear() {
    const {hideClearIcon, showClearTxt, clearIcon = clearPicture} = this.props;
    const {text, isFocused} = this.state;
    if (hideClearIcon || !text) {
      return null;
    }
    if (showClearTxt) {
      return (
        <Text style={styles.clearText} accessibilityRole="button" onPress={() => this.change('')}>
          清空
        </Text>
      );
    }
    return isFocused ? (
      <TouchableOpacity
        style={styles.clear}
        accessibilityRole="button"
        accessibilityLabel="清空"
        hitSlop={12}
        onPress={() => this.change('')}
        {...keepFocus}
      >
        <Image source={clearIcon} />
      </TouchableOpacity>
    ) : null;
  }
}

const withPoint = (text: string, integers: number) =>
  text.length > integers && !text.includes('.') ? `${text.slice(0, integers)}.${text.slice(integers)}` : text;

const withDecimals = (text: string, count: number) => {
  const [, decimals, more] = text.split('.');
  if (!text || (decimals?.length === count && more === undefined)) {
    return text;
  }
  const value = Number.parseFloat(text);
  return Number.isNaN(value) ? '' : value.toFixed(count);
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  field: {padding: 0, fontSize: 16, color: '#262626'},
  // In browsers a field has a width of its own, which would push the icon out of the row.
  wide: {flex: 1, minWidth: 0},
  clear: {marginLeft: 5},
  clearText: {fontSize: 14, color: '#b3b3b3', textAlign: 'right'},
});
