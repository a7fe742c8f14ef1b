/*
 * Shows a short message by handing a `Message` to the overlay, and takes it away by handing over
 * null. `show` makes the opacity and starts the clock, `Message` fades itself in once mounted, and
 * `disappear` fades it out before `hide` empties the overlay. One timer, shared by all calls,
 * drives these steps, so whoever starts a new step has to clear the old one first.
 */
import {useEffect} from 'react';
import {
  Animated,
  Image,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {setOverlay} from './Overlay';
import {Text} from './Text';

/** Distances: from the window's top, from its bottom when negative; 0 is its middle. */
export const positions = {TOP: 20, BOTTOM: -20, CENTER: 0};
/**
 * In milliseconds, at full strength: the fades at either end come on top.
 */
export const durations = {LONG: 2000, SHORT: 1000};
export const TOAST_TYPE = {NORMAL: 0, SUCCESS: 1, FAIL: 2, WARNING: 3};

const FADE = 150;

type ToastOptions = {
  position: number;
  duration: number;
  visible: boolean;
  animation: boolean;
  hideOnPress: boolean;
};

const defaultOptions: ToastOptions = {
  position: positions.CENTER,
  duration: durations.SHORT,
  visible: true,
  animation: true,
  hideOnPress: true,
};

/**
 * `NORMAL` has no entry, so its icon is undefined and `Message` draws the plain text box.
 */
const icons: Record<number, ImageSourcePropType> = {
  [TOAST_TYPE.SUCCESS]: require('./pictures/success.png'),
  [TOAST_TYPE.FAIL]: require('./pictures/fail.png'),
  [TOAST_TYPE.WARNING]: require('./pictures/warning.png'),
};

/**
 * Waits first for the start of the fade out, then for its end.
 */
let timer: ReturnType<typeof setTimeout>;

const show = (text: string, type = TOAST_TYPE.NORMAL, options?: Partial<ToastOptions>) => {
  // The message of a failed request is empty when its user has signed out meanwhile.
  if (!text) {
    return;
  }
  // Without this, the timer of an earlier toast would take the new one away too soon. It comes
  // before the check of `visible`, so a call with `visible: false` still removes what is shown,
  // whereas an empty text leaves it.
  hide();
  const {position, duration, visible, animation, hideOnPress} = {...defaultOptions, ...options};
  if (!visible) {
    return;
  }
  const fade = animation ? FADE : 0;
  // Made here and not in `Message`, which is made anew when a modal window opens or closes meanwhile, and would fade in
  // again.
  const opacity = new Animated.Value(animation ? 0 : 1);
  // Runs when the time is up or at a tap. After a tap the first timer is still pending, and would
  // start a second fade if it weren't cleared.
  const disappear = () => {
    clearTimeout(timer);
    fadeTo(opacity, 0, fade);
    timer = setTimeout(hide, fade);
  };
  // With the defaults the fade out starts after 150 + 1000 = 1150 ms, and the overlay is emptied
  // at 1300. Without animation these are 1000 and, with a timeout of 0, right after.
  timer = setTimeout(disappear, fade + duration);
  setOverlay(
    <Message
      text={text}
      icon={icons[type]}
      position={position}
      opacity={opacity}
      onPress={hideOnPress ? disappear : undefined}
    />,
  );
};

const hide = () => {
  clearTimeout(timer);
  setOverlay(null);
};

/** A short message above everything. There is no queue: the latest one wins. */
export const Toast = {show, hide};

const fadeTo = (opacity: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(opacity, {toValue, duration, useNativeDriver: true}).start();

type MessageProps = {
  text: string;
  icon?: ImageSourcePropType;
  position: number;
  opacity: Animated.Value;
  onPress?: () => void;
};

const Message = ({text, icon, position, opacity, onPress}: MessageProps) => {
  // Starts from the value that `opacity` has: a message mounted anew at full strength goes from 1
  // to 1, which nobody sees. `fadeTo` returns nothing, so the effect has no cleanup.
  useEffect(() => fadeTo(opacity, 1, FADE), [opacity]);
  return (
    <Animated.View style={[styles.window, placeAt(position), {opacity}]} aria-live="polite">
      <Pressable style={icon ? styles.square : styles.box} onPress={onPress} disabled={!onPress}>
        {icon ? <Image source={icon} style={styles.icon} /> : null}
        {icon ? (
          <View style={styles.band}>
            <Text style={styles.caption} numberOfLines={2}>
              {text}
            </Text>
          </View>
        ) : (
          <Text style={styles.text}>{text}</Text>
        )}
      </Pressable>
    </Animated.View>
  );
};

/**
 * The sign picks the edge and the size becomes the padding there: -20 puts the message 20 above
 * the bottom.
 */
const placeAt = (position: number): StyleProp<ViewStyle> => {
  if (position === 0) {
    return {justifyContent: 'center'};
  }
  return position > 0
    ? {justifyContent: 'flex-start', paddingTop: position}
    : {justifyContent: 'flex-end', paddingBottom: -position};
};

/**
 * `window` covers everything, so it needs `box-none` to let touches beside the message through to
 * what lies beneath.
 */
const styles = StyleSheet.create({
  window: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingHorizontal: 40,
    pointerEvents: 'box-none',
  },
  box: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.88)',
    opacity: 0.96,
  },
  text: {fontSize: 14, lineHeight: 20, color: '#ffffff', textAlign: 'center'},
  square: {width: 90, height: 90, borderRadius: 12, backgroundColor: '#3A3A3A', alignItems: 'center'},
  icon: {marginTop: 12, marginBottom: 6},
  band: {height: 32, justifyContent: 'center'},
  caption: {fontSize: 13, lineHeight: 16, color: '#ffffff', textAlign: 'center'},
});
