import {Component, type ReactNode} from 'react';
import {Animated, Easing, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {contentHeight, IOSBottomBarHeight, statusBarHeight} from '../../../tessara/ScreenMetrics';

const STEP_MS = 200;
/** The panel below the picture. The rows for the business card are a part of it. */
const PANEL_HEIGHT = 171 + IOSBottomBarHeight + 98;
const CARD_ROWS_HEIGHT = 96;
/** The title bar, the gaps and the panel without those rows. */
const AROUND_PICTURE = 251;
const GAP = 15;
/** Above and below a picture that fills the screen. An enlarged one has no gaps. */
const FULL_SCREEN_GAP = 60;

const heightBeside = (others: number, hasCard: boolean) => contentHeight() - others - (hasCard ? CARD_ROWS_HEIGHT : 0);

/** How high a picture is that fills the screen. */
export const fullScreenHeight = (hasCard: boolean) => heightBeside(2 * FULL_SCREEN_GAP, hasCard);

type Props = {
  picture: string;
  /** How much the picture grows with a double tap. */
  scale: number;
  /** Whether the panel below has rows for the business card. It is higher with them. */
  hasCard: boolean;
  header: ReactNode;
  /** The panel below the picture. */
  children: ReactNode;
};

/** A picture that a tap spreads over the whole screen, and a double tap enlarges there. */
export class AnimatedPreview extends Component<Props> {
  /** 0: the picture lies between the title bar and the panel. 1: it fills the screen. */
  private fullScreenAnimation = new Animated.Value(0);
  /** 0: the picture fits on the screen. 1: it is enlarged by `scale`. */
  private scaleAnimation = new Animated.Value(0);
  private isFullScreen = false;
  private isZoom = false;
  private doubleTapWait = false;
  private tapIgnore = false;
  private timer?: ReturnType<typeof setTimeout>;

  override componentWillUnmount() {
    clearTimeout(this.timer);
  }

  private slide(value: Animated.Value, toValue: number) {
    Animated.timing(value, {
      toValue,
      duration: STEP_MS,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: false,
    }).start();
  }

  private after(run: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(run, STEP_MS);
  }

  private fill(isFullScreen: boolean) {
    this.isFullScreen = isFullScreen;
    this.slide(this.fullScreenAnimation, Number(isFullScreen));
  }

  private onPicPress = () => {
    if (this.isFullScreen) {
      this.handleTap();
    } else {
      this.fill(true);
    }
  };

  private handleTap() {
    if (this.tapIgnore) {
      this.ignoreTaps();
    } else if (this.doubleTapWait) {
      this.onDoubleTap();
    } else {
      this.doubleTapWait = true;
      this.after(() => {
        this.doubleTapWait = false;
        if (!this.isZoom) {
          this.fill(false);
        }
      });
    }
  }

  private onDoubleTap() {
    this.doubleTapWait = false;
    this.ignoreTaps();
    this.isZoom = !this.isZoom;
    this.slide(this.scaleAnimation, Number(this.isZoom));
  }

  private ignoreTaps() {
    this.tapIgnore = true;
    this.after(() => {
      this.tapIgnore = false;
    });
  }

  override render() {
    const {picture, scale, hasCard, header, children} = this.props;
    const full = <Value extends number | string>(from: Value, to: Value) =>
      this.fullScreenAnimation.interpolate({inputRange: [0, 1], outputRange: [from, to] as number[] | string[]});
    const zoomed = (from: number, to: number) =>
      this.scaleAnimation.interpolate({inputRange: [0, 1], outputRange: [from, to]});
    const barHeight = titleBarHeight();
    const height = Animated.multiply(
      full(heightBeside(AROUND_PICTURE, hasCard), fullScreenHeight(hasCard)),
      zoomed(1, scale),
    );
    const spacer = (bar: number) => ({
      height: Animated.add(full(GAP, bar + FULL_SCREEN_GAP), zoomed(0, scale > 1 ? -FULL_SCREEN_GAP : 0)),
    });
    return (
      <Animated.View
        style={[
          styles.page,
          {
            backgroundColor: full('rgba(200, 200, 200, 0.99)', 'rgba(0, 0, 0, 0.99)'),
            marginBottom: full(0, -PANEL_HEIGHT),
          },
        ]}
      >
        <Animated.View style={{height: full(barHeight, 0), transform: [{translateY: full(0, -barHeight)}]}}>
          {header}
        </Animated.View>
        <ScrollView style={styles.scroll} showsVerticalScrollIndicator={false} overScrollMode="never">
          <Animated.View style={spacer(statusBarHeight())} />
          <Pressable onPress={this.onPicPress} accessibilityRole="image" aria-label="预览图片">
            <Animated.Image
              source={{uri: addressOf(picture)}}
              style={[styles.picture, {marginHorizontal: full(50, 0), height}]}
            />
          </Pressable>
          <Animated.View style={spacer(IOSBottomBarHeight)} />
        </ScrollView>
        <View>{children}</View>
      </Animated.View>
    );
  }
}

/** A captured picture is named by its path on the phone, and by an address in a browser. */
const addressOf = (path: string) => (path.includes(':') ? path : `file://${path}`);

const styles = StyleSheet.create({
  page: {flex: 1},
  scroll: {flex: 1},
  picture: {resizeMode: 'contain'},
});
