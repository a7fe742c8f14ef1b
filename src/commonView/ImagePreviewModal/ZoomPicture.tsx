import {Component} from 'react';
import {Animated, type GestureResponderEvent, Image, PanResponder, Pressable, StyleSheet} from 'react-native';
import type {Size} from '../../tessara/fitPicture';
import {ImageView} from '../../tessara/ImageView';
import {windowHeight, windowWidth} from '../../tessara/ScreenMetrics';
import {swallowClick} from '../../tessara/swallowClick';
import {watchWidth} from '../../tessara/watchWidth';
import {canPush, contain, doubleTapScale, enlarge, type Place, settle, WHOLE} from './zoom';

const DOUBLE_TAP_MS = 250;
/** When the finger lets go, the picture slides on as far as the finger would have moved it in this time. */
const GLIDE_MS = 150;

type Props = {url: string; onClick: () => void; onLongPress: () => void};

const fromMiddle = ({pageX, pageY}: {pageX: number; pageY: number}) => ({
  x: pageX - windowWidth() / 2,
  y: pageY - windowHeight() / 2,
});

/** A picture that two fingers or a double tap enlarge. One finger moves it then, until its edge is reached. */
export class ZoomPicture extends Component<Props> {
  private place = WHOLE;
  /** The picture's own size, once it is known. */
  private size?: Size;
  private scale = new Animated.Value(1);
  private offset = new Animated.ValueXY();
  private tapTimer?: ReturnType<typeof setTimeout>;
  private endWatch?: () => void;
  /** The gesture at its last event: how far it had moved, and how far apart two fingers were, or 0 for a single finger. */
  private last = {dx: 0, dy: 0, apart: 0};

  override componentDidMount() {
    Image.getSize(
      this.props.url,
      (width, height) => {
        this.size = {width, height};
      },
      () => {},
    );
    this.endWatch = watchWidth(() => this.moveTo(this.place));
  }

  override componentWillUnmount() {
    clearTimeout(this.tapTimer);
    this.endWatch?.();
  }

  /** Shows the whole picture again. */
  reset() {
    this.moveTo(WHOLE);
  }

  /** The size at which all of the picture is seen, and the window's size. */
  private get sizes(): [fitted: Size, window: Size] {
    const window = {width: windowWidth(), height: windowHeight()};
    return [contain(this.size ?? window, window), window];
  }

  private get isLarge() {
    return this.place.scale > 1;
  }

  private responder = PanResponder.create({
    onMoveShouldSetPanResponder: ({nativeEvent}, {dx, dy}) => {
      if (nativeEvent.touches.length > 1) {
        return true;
      }
      const isSideways = Math.abs(dx) > Math.abs(dy);
      return this.isLarge && Math.hypot(dx, dy) > 4 && (!isSideways || canPush(this.place, dx, ...this.sizes));
    },
    onPanResponderGrant: (_event, {dx, dy}) => {
      this.last = {dx, dy, apart: 0};
    },
    onPanResponderMove: (event, {dx, dy}) => this.follow(event, dx, dy),
    onPanResponderRelease: (_event, {vx, vy}) => {
      swallowClick();
      const {scale, x, y} = this.place;
      this.moveTo({scale, x: x + vx * GLIDE_MS, y: y + vy * GLIDE_MS});
    },
    onPanResponderTerminate: () => this.moveTo(this.place),
    onPanResponderTerminationRequest: () => false,
  });

  private follow({nativeEvent: {touches}}: GestureResponderEvent, dx: number, dy: number) {
    const {last, place} = this;
    const [one, other] = touches;
    const apart = one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
    const moved = {...place, x: place.x + dx - last.dx, y: place.y + dy - last.dy};
    this.last = {dx, dy, apart};
    this.place =
      one && other && apart && last.apart
        ? enlarge(
            moved,
            apart / last.apart,
            fromMiddle({pageX: (one.pageX + other.pageX) / 2, pageY: (one.pageY + other.pageY) / 2}),
          )
        : moved;
    this.scale.setValue(this.place.scale);
    this.offset.setValue(this.place);
  }

  private moveTo(wanted: Place) {
    this.place = settle(wanted, ...this.sizes);
    const {scale, x, y} = this.place;
    const settings = {duration: 200, useNativeDriver: true};
    Animated.parallel([
      Animated.timing(this.scale, {toValue: scale, ...settings}),
      Animated.timing(this.offset, {toValue: {x, y}, ...settings}),
    ]).start();
  }

  private press = ({nativeEvent}: GestureResponderEvent) => {
    if (!this.tapTimer) {
      this.tapTimer = setTimeout(() => {
        this.tapTimer = undefined;
        this.props.onClick();
      }, DOUBLE_TAP_MS);
      return;
    }
    clearTimeout(this.tapTimer);
    this.tapTimer = undefined;
    this.moveTo(this.isLarge ? WHOLE : enlarge(WHOLE, doubleTapScale(...this.sizes), fromMiddle(nativeEvent)));
  };

  override render() {
    const {url} = this.props;
    return (
      <Animated.View
        {...this.responder.panHandlers}
        style={[styles.page, {transform: [...this.offset.getTranslateTransform(), {scale: this.scale}]}]}
      >
        <Pressable
          style={styles.page}
          onPress={this.press}
          onLongPress={this.props.onLongPress}
          accessibilityRole="image"
          aria-label="图片"
        >
          <ImageView source={{uri: url, cache: 'force-cache'}} style={styles.picture} />
        </Pressable>
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  // Without this, a browser would scroll or zoom the page itself.
  page: {flex: 1, touchAction: 'none'} as object,
  picture: {flex: 1, resizeMode: 'contain'},
});
