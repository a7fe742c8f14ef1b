import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {Text} from './Text';

type Props = {
  promptText: string;
  width: number;
  btnText?: string;
  btnOnPress?: () => void;
  /** Above the bubble and pointing up, else below and pointing down. */
  arrowOnTop?: boolean;
  /** From the bubble's left edge; a quarter of its width without it. */
  arrowLeft?: number;
  style?: StyleProp<ViewStyle>;
};

/** A hint that points at a control. */
export const PromptBubble = (props: Props) => {
  const {promptText, width, btnText, btnOnPress, arrowOnTop, arrowLeft = width / 4, style} = props;
  const arrow = <View style={[styles.arrow, {marginLeft: arrowLeft}, arrowOnTop ? styles.above : styles.below]} />;
  return (
    // Without a handler, a tap is for the layer behind the bubble.
    <View style={[{width, pointerEvents: btnOnPress ? 'box-none' : 'none'}, style]}>
      {arrowOnTop ? arrow : null}
      <View style={styles.body}>
        <Text style={styles.text}>{promptText}</Text>
        {btnText ? (
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={btnOnPress}>
            <Text style={styles.label}>{btnText}</Text>
          </TouchableOpacity>
        ) : null}
      </View>
      {arrowOnTop ? null : arrow}
    </View>
  );
};

const styles = StyleSheet.create({
  body: {padding: 16, borderRadius: 8, backgroundColor: '#3377ff'},
  text: {fontSize: 16, lineHeight: 22, color: '#ffffff'},
  button: {
    height: 32,
    marginTop: 12,
    paddingHorizontal: 16,
    alignSelf: 'flex-end',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: '#ffffff',
  },
  label: {fontSize: 14, color: '#3377ff'},
  arrow: {width: 10, height: 10, backgroundColor: '#3377ff', transform: [{rotate: '45deg'}]},
  above: {marginBottom: -7},
  below: {marginTop: -7},
});
