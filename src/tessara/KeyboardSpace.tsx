import {useContext, useEffect, useState} from 'react';
import {Animated, Keyboard, type StyleProp, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

/** Where the keyboard begins, or infinity while it is away. */
export const useKeyboardTop = () => {
  const [keyboardTop, setKeyboardTop] = useState(Number.POSITIVE_INFINITY);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({endCoordinates}) => setKeyboardTop(endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardTop(Number.POSITIVE_INFINITY)),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, []);
  return keyboardTop;
};

/**
 * Put it last in a column that is as high as the window. It takes up the room that the keyboard or the system's bottom bar
 * covers. Newer phones draw the app under both. Older ones make the window smaller instead, and then this has no height.
 */
export const KeyboardSpace = ({style}: {style?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>}) => {
  const bar = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const [windowBottom, setWindowBottom] = useState(0);
  const keyboardTop = useKeyboardTop();
  return (
    <Animated.View
      style={[style, {height: Math.max(windowBottom - keyboardTop, bar)}]}
      onLayout={({nativeEvent: {layout}}) => setWindowBottom(layout.y + layout.height)}
    />
  );
};
