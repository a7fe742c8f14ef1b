import {Component, type ReactNode} from 'react';
import {
  Animated,
  Easing,
  type GestureResponderEvent,
  type NativeTouchEvent,
  PanResponder,
  Pressable,
  StyleSheet,
  View,
} from 'react-native';

/** A finger may move this far and still press a cell. Only a longer way drags it. */
const TREMBLE = 6;
const HOLD_MS = 300;

type Props<Item> = {
  /**
   * The items in their order. While a cell is dragged, the owner gets each new order by `onReorder`, and must pass it back here.
   */
  items: Item[];
  keyOf: (item: Item) => string;
  columns: number;
  /** The size of a cell, with the room around it. */
  width: number;
  height: number;
  /** Whether a cell can be dragged at once. Otherwise the user has to hold it for a moment first. */
  isEditing: boolean;
  renderCell: (item: Item) => ReactNode;
  onPress: (item: Item) => void;
  /** Called when the user begins to drag a cell. */
  onLift: () => void;
  onReorder: (items: Item[]) => void;
  /** Drawn behind the last cell. */
  children?: ReactNode;
};

/** Cells of one size, arranged by dragging. The others make room for the one that is dragged. */
export class DragGrid<Item> extends Component<Props<Item>> {
  private places = new Map<string, Animated.ValueXY>();
  private touched?: Item;
  private dragged?: Item;
  /**
   * Whether the pressed cell is being dragged. A phone then ends the press, which must not drop the cell. A browser ends the
   * press before the dragging begins.
   */
  private hasMoved = false;
  /** The finger that drags, and where it came down. Other fingers that come later are ignored. */
  private finger?: Pick<NativeTouchEvent, 'identifier' | 'pageX' | 'pageY'>;
  /** Where the dragged cell was at first. */
  private start = {x: 0, y: 0};

  private responder = PanResponder.create({
    onStartShouldSetPanResponderCapture: ({nativeEvent: {identifier, pageX, pageY}}) => {
      this.touched = undefined;
      this.hasMoved = false;
      this.finger = {identifier, pageX, pageY};
      return false;
    },
    onMoveShouldSetPanResponder: (_event, {dx, dy}) =>
      this.dragged !== undefined ||
      (this.props.isEditing && this.touched !== undefined && Math.hypot(dx, dy) > TREMBLE),
    onPanResponderGrant: (event) => {
      this.hasMoved = true;
      this.lift(this.touched);
      this.follow(event);
    },
    onPanResponderMove: (event) => this.follow(event),
    onPanResponderTerminationRequest: () => false,
    onPanResponderRelease: () => this.drop(),
    onPanResponderTerminate: () => this.drop(),
  });

  override componentDidUpdate({items, width}: Props<Item>) {
    if (items !== this.props.items || width !== this.props.width) {
      this.settle();
    }
  }

  private slot(index: number) {
    const {columns, width, height} = this.props;
    return {x: (index % columns) * width, y: Math.floor(index / columns) * height};
  }

  private placeOf(item: Item, index: number) {
    const key = this.props.keyOf(item);
    const place = this.places.get(key) ?? new Animated.ValueXY(this.slot(index));
    this.places.set(key, place);
    return place;
  }

  /** Moves all cells to their places, except the one that is being dragged. */
  private settle() {
    const {items, keyOf} = this.props;
    items.forEach((item, index) => {
      if (item !== this.dragged) {
        const easing = Easing.out(Easing.quad);
        const toValue = this.slot(index);
        Animated.timing(this.placeOf(item, index), {toValue, duration: 160, easing, useNativeDriver: true}).start();
      }
    });
    // Forgets the cells that are gone. If one comes back later, it appears at its new place at once.
    const keys = new Set(items.map(keyOf));
    for (const key of this.places.keys()) {
      if (!keys.has(key)) {
        this.places.delete(key);
      }
    }
  }

  private touch(item: Item) {
    this.touched = item;
    return false;
  }

  private lift(item?: Item) {
    if (item !== undefined && this.dragged === undefined) {
      this.dragged = item;
      this.start = this.slot(this.props.items.indexOf(item));
      this.forceUpdate();
      this.props.onLift();
    }
  }

  private follow({nativeEvent: {touches}}: GestureResponderEvent) {
    const {finger, start} = this;
    const now = touches.find(({identifier}) => identifier === finger?.identifier);
    if (finger && now) {
      this.moveTo(start.x + now.pageX - finger.pageX, start.y + now.pageY - finger.pageY);
    }
  }

  private moveTo(x: number, y: number) {
    const {dragged} = this;
    const {items, columns, width, height, onReorder} = this.props;
    const from = dragged === undefined ? -1 : items.indexOf(dragged);
    if (dragged === undefined || from < 0) {
      return;
    }
    this.placeOf(dragged, from).setValue({x, y});
    const column = Math.max(0, Math.min(columns - 1, Math.round(x / width)));
    const to = Math.min(items.length - 1, Math.max(0, Math.round(y / height)) * columns + column);
    if (to !== from) {
      const others = items.filter((item) => item !== dragged);
      onReorder([...others.slice(0, to), dragged, ...others.slice(to)]);
    }
  }

  private drop() {
    if (this.dragged !== undefined) {
      this.dragged = undefined;
      this.settle();
      this.forceUpdate();
    }
  }

  override render() {
    const {items, keyOf, columns, width, height, renderCell, onPress, children} = this.props;
    const count = items.length + (children ? 1 : 0);
    // The views are drawn in the order of their keys, which never changes. If React moved the dragged view among the others, it
    // would no longer follow the finger.
    const cells = items.map((item, index) => ({item, index, key: keyOf(item)}));
    return (
      <View
        {...this.responder.panHandlers}
        style={{width: columns * width, height: Math.max(1, Math.ceil(count / columns)) * height}}
      >
        {cells
          .sort((a, b) => (a.key < b.key ? -1 : 1))
          .map(({item, index, key}) => (
            <Animated.View
              key={key}
              style={[
                styles.cell,
                {width, height, transform: this.placeOf(item, index).getTranslateTransform()},
                item === this.dragged && styles.lifted,
              ]}
              // The touched cell must be known at once, but in a browser `Pressable` reports a press only after a moment.
              onStartShouldSetResponderCapture={() => this.touch(item)}
              // When a finger comes down soon after a tap, the first event may come only when it moves.
              onMoveShouldSetResponderCapture={() => this.touch(item)}
            >
              <Pressable
                accessibilityRole="button"
                delayLongPress={HOLD_MS}
                // A dropped cell is still under the mouse, and a browser takes that for a press.
                onPress={() => this.hasMoved || onPress(item)}
                onLongPress={() => this.lift(item)}
                onPressOut={() => this.hasMoved || this.drop()}
              >
                {renderCell(item)}
              </Pressable>
            </Animated.View>
          ))}
        {children ? (
          <View style={[styles.cell, {left: this.slot(items.length).x, top: this.slot(items.length).y, width}]}>
            {children}
          </View>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Otherwise a finger that drags a cell in a browser would also scroll the page and select text.
  cell: {position: 'absolute', touchAction: 'none', userSelect: 'none'} as object,
  lifted: {zIndex: 1, opacity: 0.8},
});
