import {Component, type ReactNode} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {Glide} from './Glide';
import {windowWidth} from './ScreenMetrics';
import {watchWidth} from './watchWidth';

type Props = {
  children: ReactNode[];
  initialPage?: number;
  /** Whether a finger may turn the pages. */
  scrollEnabled?: boolean;
  /** The window's width, when not given. */
  width?: number;
  /** For a pager in a page that scrolls: it is as high as the page in sight, and no lower than this. */
  minHeight?: number;
  /** Draws all pages at once. Otherwise each is drawn when it first comes into sight. */
  drawsAll?: boolean;
  /**
   * A finger has turned to another page. It may still be on its way into sight, but it's drawn already, so the owner can tell
   * it to load.
   */
  onPageSelected?: (index: number, previous: number) => void;
  /**
   * Called whenever the pager moves, by finger or by `setPage`. `position` is a page, and `offset` how much of the way to the
   * next page is done, from 0 to 1.
   */
  onPageScroll?: (position: number, offset: number) => void;
};

/** Pages side by side. Without a `minHeight` it fills its parent. */
export class ViewPager extends Component<Props> {
  private index = this.props.initialPage ?? 0;
  private drawn = new Set([this.index]);
  private endWatch?: () => void;
  /**
   * The page width for which the pager last took its place. It's compared at each drawing, as the owner's new `width` comes
   * later than the event that the window has changed.
   */
  private placedFor = this.width;

  private glide = new Glide(
    {
      isHorizontal: true,
      accepts: () => this.props.scrollEnabled !== false,
      range: () => [-this.last * this.width, 0],
      rest: (at, speed) => {
        const {index, last} = this;
        const wanted = Math.round(-(at + speed * 200) / this.width);
        // `scrollEnabled` may have become false while the finger was moving.
        const reach = this.props.scrollEnabled === false ? 0 : 1;
        return -Math.max(0, index - reach, Math.min(last, index + reach, wanted)) * this.width;
      },
      onMove: (at) => this.moveTo(Math.max(0, Math.min(this.last, -at / this.width))),
      onRelease: (rest) => {
        const previous = this.index;
        const index = Math.round(-rest / this.width);
        if (index !== previous) {
          this.index = index;
          this.drawn.add(index);
          this.forceUpdate(() => this.props.onPageSelected?.(index, previous));
        }
      },
    },
    -this.index * this.width,
  );

  override componentDidMount() {
    this.endWatch = watchWidth(() => this.forceUpdate());
  }

  override componentDidUpdate() {
    if (this.placedFor !== this.width) {
      this.placedFor = this.width;
      this.glide.jumpTo(-this.index * this.width);
    }
  }

  override componentWillUnmount() {
    this.endWatch?.();
  }

  getIndex() {
    return this.index;
  }

  /**
   * Calls `done` as soon as the page is drawn, which may be for the first time. From then on, the owner can tell it to load.
   */
  setPage(index: number, animated = true, done?: () => void) {
    this.index = index;
    this.drawn.add(index);
    this.forceUpdate(done);
    if (animated) {
      this.glide.moveTo(-index * this.width);
    } else {
      this.glide.jumpTo(-index * this.width);
    }
  }

  private get width() {
    return this.props.width ?? windowWidth();
  }

  private get last() {
    return this.props.children.length - 1;
  }

  private moveTo(place: number) {
    const position = Math.floor(place);
    const inSight = [position, Math.ceil(place)];
    if (inSight.some((index) => !this.drawn.has(index))) {
      this.drawn = new Set([...this.drawn, ...inSight]);
      this.forceUpdate();
    }
    this.props.onPageScroll?.(position, place - position);
  }

  override render() {
    const {index, width} = this;
    const {children, drawsAll, minHeight} = this.props;
    return (
      <View
        {...this.glide.handlers}
        {...this.glide.wheelHandlers}
        style={[styles.window, {width}, minHeight === undefined ? styles.whole : {minHeight}]}
      >
        <Animated.View style={[styles.pages, {transform: [{translateX: this.glide.position}]}]}>
          {children.map((page, i) => (
            <View
              key={i}
              style={[i === index ? styles.inSight : styles.beside, {width, left: i * width, minHeight}]}
              aria-hidden={i !== index}
            >
              {drawsAll || this.drawn.has(i) ? page : null}
            </View>
          ))}
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  window: {overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none'} as object,
  whole: {flex: 1},
  pages: {flex: 1},
  inSight: {flex: 1},
  beside: {position: 'absolute', top: 0, bottom: 0},
});
