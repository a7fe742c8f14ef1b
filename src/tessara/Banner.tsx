import {NavigationContext} from '@react-navigation/native';
import {Component, type ContextType, type ReactNode} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Glide} from './Glide';

type Props<Item> = {
  data: Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** The size of one element in the direction of movement. */
  itemWidOrHei: number;
  /** Moves sideways rather than up. */
  horizontal?: boolean;
  /** Whether it can be dragged. */
  scrollEnabled?: boolean;
  /** The time from step to step, in milliseconds. */
  timeInterval?: number;
  hasCircularPoint?: boolean;
  /** The element that it begins with. */
  initialIndex?: number;
  /** Whether it waits for a finger, and doesn't go on by itself. */
  standsStill?: boolean;
  /** Called when another element has come into sight. For an owner that draws the points itself. */
  onPage?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Shows one element after the other, round and round. Its pages are counted on after the last element, and below 0 before the
 * first one, so that it can turn without end. `indexOf` gives the element that stands on a page.
 */
export class Banner<Item = any> extends Component<Props<Item>, {pageInSight: number}> {
  static override contextType = NavigationContext;
  override state = {pageInSight: this.props.initialIndex ?? 0};

  private timer?: ReturnType<typeof setInterval>;
  private glide = new Glide(
    {
      isHorizontal: this.props.horizontal,
      accepts: () => this.props.scrollEnabled !== false && this.props.data.length > 1,
      rest: (at, speed) => {
        const {target} = this;
        const wanted = Math.round(-(at + speed * 200) / this.props.itemWidOrHei);
        this.target = Math.max(target - 1, Math.min(target + 1, wanted));
        return -this.target * this.props.itemWidOrHei;
      },
      onStart: () => clearInterval(this.timer),
      onMove: (at) => {
        const page = Math.round(-at / this.props.itemWidOrHei);
        if (page !== this.state.pageInSight) {
          this.setState({pageInSight: page});
          this.props.onPage?.(this.indexOf(page));
        }
      },
      onRelease: () => this.run(),
    },
    -(this.props.initialIndex ?? 0) * this.props.itemWidOrHei,
  );
  /** The page to which it moves, or on which it rests. */
  private target = this.props.initialIndex ?? 0;

  override componentDidMount() {
    this.run();
  }

  override componentDidUpdate({standsStill, itemWidOrHei}: Props<Item>) {
    if (itemWidOrHei !== this.props.itemWidOrHei) {
      this.glide.jumpTo(-this.target * this.props.itemWidOrHei);
    }
    if (standsStill !== this.props.standsStill) {
      this.run();
    }
  }

  override componentWillUnmount() {
    clearInterval(this.timer);
  }

  /** Draws the data anew after it was changed. */
  update() {
    this.forceUpdate();
  }

  /** Moves on by so many elements, or back when `steps` is negative. After that the time to the next step begins anew. */
  moveBy(steps: number) {
    if (this.props.data.length > 1) {
      this.target += steps;
      this.glide.moveTo(-this.target * this.props.itemWidOrHei);
    }
    this.run();
  }

  /** Moves to this element, even while it is still moving to another one. */
  moveTo(index: number) {
    this.moveBy(index - this.indexOf(this.target));
  }

  /** While another screen covers it, it stands still, so that it doesn't disturb the scrolling there. */
  private goOn = () => {
    const navigation = this.context as ContextType<typeof NavigationContext>;
    if (navigation?.isFocused() ?? true) {
      this.moveBy(1);
    }
  };

  private run() {
    clearInterval(this.timer);
    if (!this.props.standsStill) {
      this.timer = setInterval(this.goOn, this.props.timeInterval ?? 4000);
    }
  }

  override render() {
    const {data, itemWidOrHei: size, horizontal, hasCircularPoint = true, style} = this.props;
    const {pageInSight} = this.state;
    const {position} = this.glide;
    const pages = data.length > 1 ? [pageInSight - 1, pageInSight, pageInSight + 1] : [pageInSight];
    const start = (pages[0] ?? 0) * size;
    const transform = horizontal
      ? [{translateX: position}, {translateX: start}]
      : [{translateY: position}, {translateY: start}];
    return (
      <View {...this.glide.handlers} style={[styles.window, horizontal ? {width: size} : {height: size}, style]}>
        <Animated.View style={[horizontal && styles.row, {transform}]}>
          {pages.map((page) => this.renderPage(page))}
        </Animated.View>
        {hasCircularPoint && data.length > 1 ? (
          <View style={styles.points}>
            {data.map((_, i) => (
              <View key={i} style={[styles.point, i === this.indexOf(pageInSight) && styles.current]} />
            ))}
          </View>
        ) : null}
      </View>
    );
  }

  private indexOf(page: number) {
    const {length} = this.props.data;
    return ((page % length) + length) % length;
  }

  private renderPage(page: number) {
    const {data, renderItem, itemWidOrHei, horizontal} = this.props;
    const index = this.indexOf(page);
    const item = data[index];
    const isBeside = page !== this.state.pageInSight;
    return item === undefined ? null : (
      <View
        key={page}
        style={horizontal ? {width: itemWidOrHei} : {height: itemWidOrHei}}
        aria-hidden={isBeside}
        importantForAccessibility={isBeside ? 'no-hide-descendants' : 'auto'}
      >
        {renderItem(item, index)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  window: {overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none'} as object,
  row: {flexDirection: 'row'},
  // The points stand on a ground of their own, so that they show on any picture.
  points: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderRadius: 6,
    backgroundColor: '#26262640',
    pointerEvents: 'none',
  },
  point: {width: 4, height: 4, borderRadius: 2, backgroundColor: '#ffffff80'},
  current: {width: 10, backgroundColor: '#ffffff'},
});
