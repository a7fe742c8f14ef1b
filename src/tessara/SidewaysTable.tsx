import {Component, createRef, type ReactNode} from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {KeptInSight} from './MovingColumns';
import {windowWidth} from './ScreenMetrics';
import {watchWidth} from './watchWidth';

type TableProps = {
  /** How far the columns are moved. The table's rows follow it, and so can titles outside of the table. */
  scrollX: Animated.Value;
  /**
   * The width of all columns together. Give 0 while there are no rows: when rows come after that, the table begins at the
   * first column again.
   */
  columnsWidth: number;
  /** Of the table itself. */
  width?: number;
  onMove?: (x: number) => void;
  /**
   * The width of a strip at the table's left. A finger that comes down there moves the page around the table, and not the
   * columns.
   */
  stillWidth?: number;
  /** A finger has come down on the table. `isStill` tells whether it was on the strip of `stillWidth`. */
  onTouch?: (isStill: boolean) => void;
  children: ReactNode;
};

/**
 * A table whose columns a finger moves sideways. Its children, a list or a few rows, are as wide as the table and stay where
 * they are: only the `MovingColumns` in them move.
 */
export class SidewaysTable extends Component<TableProps, {isHeld: boolean}> {
  override state = {isHeld: false};

  private view = createRef<ScrollView>();
  private follow = Animated.event([{nativeEvent: {contentOffset: {x: this.props.scrollX}}}], {
    useNativeDriver: true,
    listener: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      this.props.onMove?.(nativeEvent.contentOffset.x),
  });

  private endWatch?: () => void;

  override componentDidMount() {
    this.endWatch = watchWidth(() => this.forceUpdate());
  }

  override componentWillUnmount() {
    this.endWatch?.();
  }

  override componentDidUpdate({columnsWidth}: TableProps) {
    if (columnsWidth > 0 && this.props.columnsWidth === 0) {
      this.moveTo(0);
    }
  }

  moveTo(x: number) {
    this.view.current?.scrollTo({x, animated: false});
    this.props.scrollX.setValue(x);
  }

  private hold = ({nativeEvent}: GestureResponderEvent) => {
    // In a browser, the event itself has no position. Only the entries of `touches` do.
    const [touch] = nativeEvent.touches;
    const isHeld = touch !== undefined && touch.pageX < (this.props.stillWidth ?? 0);
    this.setState({isHeld});
    this.props.onTouch?.(isHeld);
  };

  private free = () => this.setState({isHeld: false});

  override render() {
    const {scrollX, columnsWidth, width = windowWidth(), children} = this.props;
    return (
      <Animated.ScrollView
        ref={this.view as never}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={1}
        scrollEnabled={!this.state.isHeld}
        onTouchStart={this.hold}
        onTouchEnd={this.free}
        onTouchCancel={this.free}
        onScroll={this.follow}
        contentContainerStyle={{width: Math.max(width, columnsWidth)}}
      >
        <KeptInSight scrollX={scrollX} width={width}>
          {children}
        </KeptInSight>
      </Animated.ScrollView>
    );
  }
}

type FixedProps = {style?: StyleProp<ViewStyle>; children: ReactNode};

/** The first columns of a row, which don't move. Give them a background, as the other columns slide under them. */
export const FixedColumns = ({style, children}: FixedProps) => <View style={[styles.fixed, style]}>{children}</View>;

const styles = StyleSheet.create({fixed: {zIndex: 1}});
