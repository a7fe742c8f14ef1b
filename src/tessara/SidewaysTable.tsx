import {Component, createRef, type ReactNode} from 'react';
import {
  Animated,
  Dimensions,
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

type TableProps = {
  /** How far the columns are moved. The rows follow it, and titles that stand elsewhere. */
  scrollX: Animated.Value;
  /** Of all columns together: 0 without rows, as there is nothing to move. New rows then begin with the first column. */
  columnsWidth: number;
  /** Of the table itself. */
  width?: number;
  onMove?: (x: number) => void;
  /** A finger that comes down on so much of its left moves no columns: that is left to the page around the table. */
  stillWidth?: number;
  /** A finger has come down, there or on what it moves. */
  onTouch?: (isStill: boolean) => void;
  children: ReactNode;
};

/**
 * A finger moves its columns sideways. What it holds, a list or a few rows, stands still and is as wide as the table: only
 * the `MovingColumns` in it move.
 */
export class SidewaysTable extends Component<TableProps, {isHeld: boolean}> {
  override state = {isHeld: false};

  private view = createRef<ScrollView>();
  private follow = Animated.event([{nativeEvent: {contentOffset: {x: this.props.scrollX}}}], {
    useNativeDriver: true,
    listener: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      this.props.onMove?.(nativeEvent.contentOffset.x),
  });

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
    // In a browser only the single touches know their place.
    const [touch] = nativeEvent.touches;
    const isHeld = touch !== undefined && touch.pageX < (this.props.stillWidth ?? 0);
    this.setState({isHeld});
    this.props.onTouch?.(isHeld);
  };

  private free = () => this.setState({isHeld: false});

  override render() {
    const {scrollX, columnsWidth, width = Dimensions.get('window').width, children} = this.props;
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

/** The first columns of a row, which stay. They need a ground of their own: the others slide under them. */
export const FixedColumns = ({style, children}: FixedProps) => <View style={[styles.fixed, style]}>{children}</View>;

const styles = StyleSheet.create({fixed: {zIndex: 1}});
