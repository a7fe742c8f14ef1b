import {
  Image,
  type ImageSourcePropType,
  type LayoutChangeEvent,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import {keepFocus} from '../../tessara/keepFocus';
import {pxToDim} from '../language/VALayoutUtils';

const HEIGHT = pxToDim(80);

type Props = {
  /** Of the round button beside the field. */
  picture: ImageSourcePropType;
  onPress: () => void;
  onFieldLayout?: (event: LayoutChangeEvent) => void;
  children: React.ReactNode;
};

/** The field in its white box, and the button that sends what stands there. */
export const QuestionRow = ({picture, onPress, onFieldLayout, children}: Props) => (
  <View style={styles.row}>
    <View style={[styles.white, styles.box]} onLayout={onFieldLayout}>
      {children}
    </View>
    <View {...keepFocus}>
      <TouchableOpacity
        style={[styles.white, styles.button]}
        accessibilityRole="button"
        accessibilityLabel="question_send"
        onPress={onPress}
      >
        <Image source={picture} />
      </TouchableOpacity>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', gap: 10, paddingHorizontal: 12, paddingTop: 8, paddingBottom: 12},
  white: {
    borderRadius: HEIGHT / 2,
    backgroundColor: '#ffffff',
    boxShadow: '0 2px 10px rgba(29, 36, 51, 0.08)',
  },
  box: {flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: HEIGHT, paddingHorizontal: 14},
  button: {width: HEIGHT, height: HEIGHT, alignItems: 'center', justifyContent: 'center'},
});

/** For the field itself. */
export const questionField = {
  flex: 1,
  paddingVertical: 10,
  fontSize: pxToDim(30),
  lineHeight: 20,
  color: '#323232',
} as const;
