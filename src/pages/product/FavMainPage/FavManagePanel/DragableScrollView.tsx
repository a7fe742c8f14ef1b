import {Component, createRef, type ReactNode} from 'react';
import {
  Animated,
  Easing,
  type GestureResponderHandlers,
  PanResponder,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {findPlace} from '../../../../tessara/findPlace';

/** While a row is dragged closer than `EDGE` to the top or the end of the list, the list scrolls by `STEP` in each frame. */
const EDGE = 50;
const STEP = 8;

type Props<Item> = {
  data: Item[];
  viewHeight?: number;
  /** The space between two rows. */
  interval?: number;
  /** `handle` belongs to the view by which the row is dragged. */
  renderRow: (item: Item, index: number, handle: GestureResponderHandlers) => ReactNode;
  onDragStart?: () => void;
};

type Row = {id: number; slot: number; top: Animated.Value; handle: GestureResponderHandlers};

/**
 * A list whose order the user changes by dragging. All rows have the same height. The other rows make room at once for the
 * dragged one, so the order in sight is always the one that `getData` returns.
 */
export class DragableScrollView<Item extends object> extends Component<Props<Item>> {
  private items = [...this.props.data];
  /**
   * The views are drawn in this order, which dragging never changes: a view that moves among its siblings loses the touch.
   * Each view's `slot` tells its place in sight.
   */
  private rows = new Map(this.items.map((item, slot) => [item, this.createRow(item, slot)]));
  private dragged?: Item;

  private scroll = createRef<ScrollView>();
  private frame = createRef<View>();
  private offset = 0;
  private height = 0;
  /** Where the list begins in the window. */
  private listTop = 0;
  /** Where the finger is in the window. The dragged row's place in the list is `fingerY + offset - grip`. */
  private fingerY = 0;
  private grip = 0;
  private edgeTimer?: ReturnType<typeof setInterval>;

  override componentWillUnmount() {
    clearInterval(this.edgeTimer);
  }

  /** The items in the order in sight. */
  getData() {
    return [...this.items];
  }

  stickyTop(item: Item) {
    this.move(item, 0);
    this.forceUpdate();
  }

  removeItem(item: Item) {
    // A scrolled list scrolls back by one row, so that the rows below the removed one don't move on the screen.
    if (this.offset > 0) {
      this.scrollTo(this.offset - this.rowHeight);
    }
    this.items = this.items.filter((one) => one !== item);
    this.rows.delete(item);
    this.settle();
    this.forceUpdate();
  }

  private get rowHeight() {
    return this.props.viewHeight ?? 50;
  }

  /** The distance from the top of one row to the top of the next. */
  private get pitch() {
    return this.rowHeight + (this.props.interval ?? 5);
  }

  private createRow(item: Item, slot: number): Row {
    const isFree = () => this.dragged === undefined;
    const {panHandlers} = PanResponder.create({
      onStartShouldSetPanResponder: isFree,
      // Right after a tap the row still glides back, and the start of the next touch is refused. That touch counts once it moves.
      onMoveShouldSetPanResponder: isFree,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({nativeEvent}) => this.lift(item, nativeEvent.pageY),
      onPanResponderMove: ({nativeEvent}) => this.follow(nativeEvent.pageY),
      onPanResponderRelease: () => this.drop(item),
      onPanResponderTerminate: () => this.drop(item),
    });
    return {id: slot, slot, top: new Animated.Value(slot * this.pitch), handle: panHandlers};
  }

  private move(item: Item, to: number) {
    const from = this.items.indexOf(item);
    if (from >= 0 && from !== to) {
      this.items.splice(from, 1);
      this.items.splice(to, 0, item);
      this.settle();
    }
  }

  /** Moves all rows to their places, except the one that is being dragged. */
  private settle() {
    this.items.forEach((item, slot) => {
      const row = this.rows.get(item);
      if (row && row.slot !== slot) {
        row.slot = slot;
        if (item !== this.dragged) {
          this.glide(row);
        }
      }
    });
  }

  private glide({top, slot}: Row, done?: () => void) {
    const easing = Easing.out(Easing.quad);
    Animated.timing(top, {toValue: slot * this.pitch, duration: 160, easing, useNativeDriver: true}).start(done);
  }

  private lift(item: Item, fingerY: number) {
    this.dragged = item;
    this.fingerY = fingerY;
    this.grip = fingerY + this.offset - (this.rows.get(item)?.slot ?? 0) * this.pitch;
    findPlace(this.frame.current, ({y}) => {
      this.listTop = y;
    });
    this.edgeTimer = setInterval(this.scrollAtEdge, 16);
    this.forceUpdate();
    this.props.onDragStart?.();
  }

  private follow(fingerY: number) {
    const row = this.dragged && this.rows.get(this.dragged);
    if (!this.dragged || !row) {
      return;
    }
    this.fingerY = fingerY;
    const lastTop = (this.items.length - 1) * this.pitch;
    const top = Math.max(0, Math.min(lastTop, fingerY + this.offset - this.grip));
    row.top.setValue(top);
    this.move(this.dragged, Math.round(top / this.pitch));
  }

  private scrollAtEdge = () => {
    const place = this.fingerY - this.listTop;
    const before = this.offset;
    if (place < EDGE) {
      this.scrollTo(before - STEP);
    } else if (place > this.height - EDGE) {
      this.scrollTo(before + STEP);
    }
    if (this.offset !== before) {
      this.follow(this.fingerY);
    }
  };

  private scrollTo(y: number) {
    this.offset = Math.max(0, Math.min(y, this.items.length * this.pitch - this.height));
    this.scroll.current?.scrollTo({y: this.offset, animated: false});
  }

  private drop(item: Item) {
    clearInterval(this.edgeTimer);
    const row = this.rows.get(item);
    const end = () => {
      this.dragged = undefined;
      this.forceUpdate();
    };
    if (row) {
      this.glide(row, end);
    } else {
      end();
    }
  }

  override render() {
    return (
      <View ref={this.frame} style={styles.frame} collapsable={false}>
        <ScrollView
          ref={this.scroll}
          scrollEnabled={this.dragged === undefined}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => {
            // While a row is dragged, only `scrollTo` scrolls the list, and has set the offset already.
            if (this.dragged === undefined) {
              this.offset = nativeEvent.contentOffset.y;
            }
          }}
          onLayout={({nativeEvent}) => {
            this.height = nativeEvent.layout.height;
          }}
          contentContainerStyle={{height: this.items.length * this.pitch}}
        >
          {[...this.rows].map(([item, {id, slot, top, handle}]) => (
            <Animated.View
              key={id}
              style={[
                styles.row,
                {height: this.rowHeight, transform: [{translateY: top}]},
                item === this.dragged && styles.lifted,
              ]}
            >
              {this.props.renderRow(item, slot, handle)}
            </Animated.View>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  frame: {flex: 1},
  row: {position: 'absolute', left: 0, right: 0, top: 0},
  lifted: {zIndex: 1, elevation: 5, boxShadow: '0 4px 12px rgba(38, 38, 38, 0.2)'},
});
