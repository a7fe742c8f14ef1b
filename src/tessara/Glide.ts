import {Animated, Easing, type GestureResponderEvent, PanResponder, type PanResponderGestureState} from 'react-native';
import {scrollsSideways} from './scrollsSideways';
import {swallowClick} from './swallowClick';

type Options = {
  isHorizontal?: boolean;
  /** Whether this movement is meant for it. */
  accepts?: (distance: number) => boolean;
  /** Where it comes to rest when it is let go at `at` with a speed of `speed` units a millisecond. */
  rest: (at: number, speed: number) => number;
  /** How far it can be pushed. Beyond that, it follows the finger only a third of the way. */
  range?: () => [from: number, to: number];
  onStart?: () => void;
  onMove?: (at: number) => void;
  /** It was let go and moves to its place of rest. */
  onRelease?: (rest: number) => void;
  /** It has arrived. */
  onRest?: () => void;
};

/**
 * How far a finger has to move before it pushes. The phone's own scroll views take a finger after 8 units. So a `PickerView`
 * gets it before the page that scrolls around it, and a wide table gets it before the pager around it.
 */
const THRESHOLD = {up: 6, sideways: 9};
/** In milliseconds. If the finger has rested for longer before it lets go, it doesn't throw. */
const REST_MS = 60;
/** One notch of a mouse's wheel is 100 units. Times this, it moves a `PickerView` by one row of 40. */
const WHEEL = 0.4;

type Place = Pick<GestureResponderEvent, 'target' | 'currentTarget'>;

/** Something that is pushed along one axis, by finger or mouse, and glides on to a place where it may rest. */
export class Glide {
  readonly position: Animated.Value;
  private at: number;
  private start = 0;
  private lastMove = 0;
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
    onMoveShouldSetPanResponder: (event, {dx, dy}) => {
      const [along, across] = this.options.isHorizontal ? [dx, dy] : [dy, dx];
      const threshold = this.options.isHorizontal ? THRESHOLD.sideways : THRESHOLD.up;
      const isMeant = Math.abs(along) > threshold && Math.abs(along) > Math.abs(across);
      return isMeant && this.accepts(along, event);
    },
    onPanResponderGrant: ({nativeEvent}) => {
      this.stop();
      this.lastMove = nativeEvent.timestamp;
      this.start = this.at;
      this.options.onStart?.();
    },
    onPanResponderMove: ({nativeEvent}, gesture) => {
      this.lastMove = nativeEvent.timestamp;
      this.position.setValue(this.resist(this.start + this.along(gesture, 'd')));
    },
    onPanResponderRelease: ({nativeEvent}, gesture) => {
      swallowClick();
      const hasRested = nativeEvent.timestamp - this.lastMove > REST_MS;
      this.release(hasRested ? 0 : this.along(gesture, 'v'));
    },
    onPanResponderTerminate: () => this.release(0),
    onPanResponderTerminationRequest: () => false,
  });

  readonly handlers = {
    ...this.responder.panHandlers,
    // To show a row that the tab key or a test has chosen, a browser scrolls even this view, which isn't a scroll view. We
    // undo that and move by the same distance ourselves.
    onScroll: ({currentTarget}: {currentTarget: {scrollLeft: number; scrollTop: number}}) => {
      const side = this.options.isHorizontal ? 'scrollLeft' : 'scrollTop';
      const distance = currentTarget[side];
      if (distance !== 0) {
        currentTarget[side] = 0;
        if (this.options.accepts?.(-distance) !== false) {
          this.turn(distance);
        }
      }
    },
  };

  /** For a mouse's wheel, so only browsers need them. Don't use them inside a page that scrolls in the same direction. */
  readonly wheelHandlers = {
    onWheel: (event: Place & {deltaX: number; deltaY: number}) => {
      const {deltaX, deltaY} = event;
      const [along, across] = this.options.isHorizontal ? [deltaX, deltaY] : [deltaY, deltaX];
      if (Math.abs(along) > Math.abs(across) && this.accepts(-along, event)) {
        this.turn(along * WHEEL);
      }
    },
  };

  /** Whether this movement is meant for it. It isn't when a view inside scrolls sideways itself. */
  private accepts(distance: number, {target, currentTarget}: Place) {
    const {isHorizontal, accepts} = this.options;
    return accepts?.(distance) !== false && !(isHorizontal && scrollsSideways(target, currentTarget));
  }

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
