import {Component} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {Colors} from '../../core/Colors';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  bottomBtnTxt: string;
  /** A faded red or blue means that the button can't be pressed. */
  bottomBtnBg: string;
  onClickBottom?: () => void;
  onLayout?: ViewProps['onLayout'];
  bottomStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

const FADED: string[] = [Colors.red_FF3D3333, Colors.blue_2E6CFF33];

/** The button across the foot of a screen. To change its text or colour, call `updateBottom`: new props don't. */
export class BottomButtonBar extends Component<Props> {
  private text = this.props.bottomBtnTxt;
  private background = this.props.bottomBtnBg;

  /** Empty values change nothing. Without `rerender`, the change only shows when the bar is next drawn. */
  updateBottom(text?: string, background?: string, rerender = false) {
    this.text = text || this.text;
    this.background = background || this.background;
    if (rerender) {
      this.forceUpdate();
    }
  }

  override render() {
    const {onClickBottom, onLayout, bottomStyle, textStyle} = this.props;
    return (
      <View style={[styles.bar, bottomStyle]} onLayout={onLayout}>
        <TouchableOpacity
          style={[styles.button, {backgroundColor: this.background}]}
          activeOpacity={0.7}
          accessibilityRole="button"
          disabled={FADED.includes(this.background)}
          onPress={onClickBottom}
        >
          <Text style={[styles.text, textStyle]}>{this.text}</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {width: '100%', paddingVertical: 20, paddingHorizontal: 15},
  button: {height: 44, borderRadius: 3, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 17 * adjustScale, color: Colors.white},
});
