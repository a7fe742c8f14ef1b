import {useEffect, useRef} from 'react';
import {Animated, type GestureResponderEvent, Image, PanResponder, Pressable, StyleSheet} from 'react-native';
import {windowHeight, windowWidth} from '../../core/ScreenMetrics';

const LARGEST = 4;
const DOUBLE_TAP_SCALE = 2;
const DOUBLE_TAP_MS = 250;
/** A picture that is drawn down so far goes away. */
const FAR_DOWN = 80;

type Props = {url: string; onClick: () => void; onSwipeDown: () => void; onLongPress: () => void};

const fingersApart = ({nativeEvent: {touches}}: GestureResponderEvent) => {
  const [one, other] = touches;
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
};

const between = (value: number, limit: number) => Math.max(-limit, Math.min(limit, value));

/** A picture that two fingers or a double tap enlarge, and one finger moves then. */
class Zoom {
  readonly scale = new Animated.Value(1);
  readonly x = new Animated.Value(0);
  readonly y = new Animated.Value(0);

  private now = {scale: 1, x: 0, y: 0};
  private start = {...this.now, apart: 0};

  get isLarge() {
    return this.now.scale > 1;
  }

  begin(event: GestureResponderEvent) {
    this.start = {...this.now, apart: fingersApart(event)};
  }

  move(event: GestureResponderEvent, dx: number, dy: number) {
    const apart = fingersApart(event);
    if (apart && !this.start.apart) {
      this.begin(event);
    }
    const {start} = this;
    const scale = apart ? Math.max(0.8, Math.min(LARGEST, (start.scale * apart) / start.apart)) : this.now.scale;
    this.place({scale, x: start.x + dx, y: start.y + dy});
  }

  /** Brings it back to where it may rest. */
  settle(scale = this.now.scale) {
    const rest = Math.max(1, scale);
    const to = {
      scale: rest,
      x: between(this.now.x, ((rest - 1) * windowWidth) / 2),
      y: between(this.now.y, ((rest - 1) * windowHeight) / 2),
    };
    this.now = to;
    const spring = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, {toValue, duration: 200, useNativeDriver: true});
    Animated.parallel([spring(this.scale, to.scale), spring(this.x, to.x), spring(this.y, to.y)]).start();
  }

  private place(to: {scale: number; x: number; y: number}) {
    this.now = to;
    this.scale.setValue(to.scale);
    this.x.setValue(to.x);
    this.y.setValue(to.y);
  }
}

export const ZoomPicture = ({url, onClick, onSwipeDown, onLongPress}: Props) => {
  const zoom = useRef(new Zoom()).current;
  const tap = useRef<ReturnType<typeof setTimeout>>(undefined);
  const swipeDown = useRef(onSwipeDown);
  swipeDown.current = onSwipeDown;
  useEffect(() => () => clearTimeout(tap.current), []);

  const responder = useRef(
    PanResponder.create({
      // Sideways, an unenlarged picture gives way to the next one.
      onMoveShouldSetPanResponderCapture: (event, {dx, dy}) =>
        event.nativeEvent.touches.length > 1 || (zoom.isLarge ? Math.hypot(dx, dy) > 4 : dy > 8 && dy > Math.abs(dx)),
      onPanResponderGrant: (event) => zoom.begin(event),
      onPanResponderMove: (event, {dx, dy}) => zoom.move(event, dx, dy),
      onPanResponderRelease: (_event, {dy}) => {
        if (!zoom.isLarge && dy > FAR_DOWN) {
          swipeDown.current();
        } else {
          zoom.settle();
        }
      },
      onPanResponderTerminate: () => zoom.settle(),
      onPanResponderTerminationRequest: () => false,
    }),
  ).current;

  const press = () => {
    if (tap.current) {
      clearTimeout(tap.current);
      tap.current = undefined;
      zoom.settle(zoom.isLarge ? 1 : DOUBLE_TAP_SCALE);
    } else {
      tap.current = setTimeout(() => {
        tap.current = undefined;
        onClick();
      }, DOUBLE_TAP_MS);
    }
  };

  const {scale, x, y} = zoom;
  return (
    <Animated.View
      {...responder.panHandlers}
      style={[styles.page, {transform: [{translateX: x}, {translateY: y}, {scale}]}]}
    >
      <Pressable style={styles.page} onPress={press} onLongPress={onLongPress} accessibilityLabel="图片">
        <Image source={{uri: url}} style={styles.picture} resizeMode="contain" />
      </Pressable>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  page: {width: windowWidth, height: windowHeight, touchAction: 'none'} as object,
  picture: {width: windowWidth, height: windowHeight},
});
