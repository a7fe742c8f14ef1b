/*
 * Draws a labelled touchable whose visibility and enabled state live in the component, not in its
 * props. The owner changes them through a ref with `show`, `hide`, `enable` and `disable`, and
 * `render` reads them from the state.
 */
import {Component} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import {Text} from './Text';

type Props = TouchableOpacityProps & {text: string; style?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle>};

/** The blue button. */
export class Button extends Component<Props> {
  override state = {isEnabled: true, isShown: true};

  show() {
    this.setShown(true);
  }

  hide() {
    this.setShown(false);
  }

  private setShown(isShown: boolean) {
    // Returning null from the updater skips the redraw when nothing changes, so a repeated `show`
    // or `hide` costs nothing.
    this.setState((state: Button['state']) => (state.isShown === isShown ? null : {isShown}));
  }

  disable() {
    this.setState({isEnabled: false});
  }

  enable() {
    this.setState({isEnabled: true});
  }

  override render() {
    const {isEnabled, isShown} = this.state;
    // `others` is spread after the role and `disabled`, so the same props from the owner take
    // precedence.
    const {text, style, textStyle, ...others} = this.props;
    if (!isShown) {
      return null;
    }
    return (
      <TouchableOpacity
        accessibilityRole="button"
        disabled={!isEnabled}
        {...others}
        style={[styles.box, !isEnabled && styles.disabled, style]}
      >
        <Text style={[styles.label, textStyle]}>{text}</Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  box: {
    height: 48,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#3377ff',
  },
  disabled: {opacity: 0.7},
  label: {fontSize: 16, color: '#ffffff'},
});
