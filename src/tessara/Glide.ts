import {Animated, Easing, PanResponder, type PanResponderGestureState} from 'react-native';
import {swallowClick} from './swallowClick';

type Options = {
  isHorizontal?: boolean;
  /** Whether this movement is meant for it. */
  accepts?: (distance: number) => boolean;
  /** Where it comes to rest when it is let go at `at` with a speed of `speed` units a millisecond. */
  rest: (at: number, speed: number) => number;
  /** As far as it goes. Beyond, it gives way reluctantly. */
  range?: () => [from: number, to: number];
  onStart?: () => void;
  onMove?: (at: number) => void;
  /** It was let go and moves to its place of rest. */
  onRelease?: (rest: number) => void;
  /** It has arrived. */
  onRest?: () => void;
};

const THRESHOLD = 6;
/** A notch of a mouse's wheel is 100 units: one row of a wheel of texts. */
const WHEEL = 0.4;

/** Something that is pushed along one axis, by finger or mouse, and glides on to a place where it may rest. */
export class Glide {
  readonly position: Animated.Value;
  private at: number;
  private start = 0;
  private wheelRest?: ReturnType<typeof setTimeout>;

  constructor(
    private options: Options,
    initial = 0,
  ) {
    this.at = initial;
    this.position = new Animated.Value(initial);
    this.position.addListener(({value}) => {
      this.at = value;
      options.onMove?.(value);
    });
  }

  private responder = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, {dx, dy}) => {
      const [along, across] = this.options.isHorizontal ? [dx, dy] : [dy, dx];
      const isMeant = Math.abs(along) > THRESHOLD && Math.abs(along) > Math.abs(across);
      return isMeant && this.options.accepts?.(along) !== false;
    },
    onPanResponderGrant: () => {
      this.stop();
      this.start = this.at;
      this.options.onStart?.();
    },
    onPanResponderMove: (_event, gesture) => this.position.setValue(this.resist(this.start + this.along(gesture, 'd'))),
    onPanResponderRelease: (_event, gesture) => {
      swallowClick();
      this.release(this.along(gesture, 'v'));
    },
    onPanResponderTerminate: () => this.release(0),
    onPanResponderTerminationRequest: () => false,
  });

  readonly handlers = {
    ...this.responder.panHandlers,
    // A browser scrolls even what can't be scrolled, to show a row that the tab key or a test has chosen.
    onScroll: ({currentTarget}: {currentTarget: {scrollLeft: number; scrollTop: number}}) => {
      const side = this.options.isHorizontal ? 'scrollLeft' : 'scrollTop';
      const distance = currentTarget[side];
      if (distance !== 0) {
        currentTarget[side] = 0;
        this.turn(distance);
      }
    },
  };

  /** For what has no page around it that scrolls the same way. Only a browser turns wheels. */
  readonly wheelHandlers = {
    onWheel: ({deltaX, deltaY}: {deltaX: number; deltaY: number}) => {
      const [along, across] = this.options.isHorizontal ? [deltaX, deltaY] : [deltaY, deltaX];
      if (Math.abs(along) > Math.abs(across)) {
        this.turn(along * WHEEL);
      }
    },
  };

  jumpTo(place: number) {
    this.stop();
    this.position.setValue(place);
  }

  moveTo(place: number) {
    this.stop();
    const distance = Math.abs(place - this.at);
    Animated.timing(this.position, {
      toValue: place,
      duration: Math.min(800, 180 + distance),
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start(({finished}) => finished && this.options.onRest?.());
  }

  private stop() {
    clearTimeout(this.wheelRest);
    this.position.stopAnimation();
  }

  private turn(distance: number) {
    this.position.setValue(this.resist(this.at - distance));
    clearTimeout(this.wheelRest);
    this.wheelRest = setTimeout(() => this.release(0), 120);
  }

  private along(gesture: PanResponderGestureState, of: 'd' | 'v') {
    return gesture[`${of}${this.options.isHorizontal ? 'x' : 'y'}`];
  }

  private resist(place: number) {
    const [from, to] = this.options.range?.() ?? [Number.NEGATIVE_INFINITY, Number.POSITIVE_INFINITY];
    const inside = Math.min(to, Math.max(from, place));
    return inside + (place - inside) / 3;
  }

  private release(speed: number) {
    const rest = this.options.rest(this.at, speed);
    this.options.onRelease?.(rest);
    this.moveTo(rest);
  }
}
