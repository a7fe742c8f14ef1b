import {
  Animated,
  Image,
  type ImageSourcePropType,
  type LayoutChangeEvent,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
} from 'react-native';
import {keepFocus} from '../../tessara/keepFocus';
import {pxToDim} from '../language/VALayoutUtils';

const HEIGHT = pxToDim(80);
const EDGE = 12;

type Props = {
  /** Of the round button beside the field. */
  picture: ImageSourcePropType;
  onPress: () => void;
  onFieldLayout?: (event: LayoutChangeEvent) => void;
  /** From 0 to 1, the field fades and the button goes to the middle, where the panel that listens grows out of it. */
  leaving?: Animated.Value;
  children: React.ReactNode;
};

const STAYING = new Animated.Value(0);

/** The field in its white box, and the button that sends what stands there. */
export const QuestionRow = ({picture, onPress, onFieldLayout, leaving = STAYING, children}: Props) => {
  const {width} = useWindowDimensions();
  /** From the button's place to the middle of the window. */
  const toMiddle = EDGE + (HEIGHT - width) / 2;
  return (
    <View style={styles.row}>
      <Animated.View
        style={[styles.white, styles.box, {opacity: leaving.interpolate({inputRange: [0, 1], outputRange: [1, 0]})}]}
        onLayout={onFieldLayout}
      >
        {children}
      </Animated.View>
      <Animated.View {...keepFocus} style={{transform: [{translateX: Animated.multiply(leaving, toMiddle)}]}}>
        <TouchableOpacity
          style={[styles.white, styles.button]}
          accessibilityRole="button"
          accessibilityLabel="question_send"
          onPress={onPress}
        >
          <Image source={picture} />
        </TouchableOpacity>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 10,
    paddingHorizontal: EDGE,
    paddingTop: 8,
    paddingBottom: 12,
  },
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
