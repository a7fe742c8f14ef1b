import {Component} from 'react';
import {
  Animated,
  type ColorValue,
  type DimensionValue,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
} from 'react-native';
import {Glide} from './Glide';
import {onePx} from './ScreenMetrics';
import {Text} from './Text';

type Props = {
  list: string[];
  /** The wheel moves there when it is shown, and when this or the texts really change. */
  selectedIndex?: number;
  /** Called with the text on which the wheel was left, when it's another one than before. */
  onPickerSelected?: (text: string, index: number) => void;
  itemHeight?: number;
  itemWidth?: DimensionValue;
  itemTextColor?: ColorValue;
  itemSelectedColor?: ColorValue;
  minfontSize?: number;
  maxfontSize?: number;
  minfontWeight?: TextStyle['fontWeight'];
  maxfontWeight?: TextStyle['fontWeight'];
  separatorColor?: ColorValue;
  separatorHeight?: number;
};

/** Rows in sight on each side of the selected one. */
const SIDE = 2;
/** Rows drawn on each side, so that a quick turn shows no gap. */
const DRAWN = 8;
const opacities = [1, 0.85, 0.45];

/** A wheel of texts that comes to rest on one of them. */
export class PickerView extends Component<Props, {index: number}> {
  override state = {index: this.clamp(this.props.selectedIndex)};

  private chosen = this.state.index;
  /**
   * The row that was selected when the finger came down. The rows around it stay drawn: a phone stops reporting a touch when
   * the view that it began on has gone.
   */
  private held = this.state.index;
  private glide = new Glide(
    {
      range: () => [-(this.props.list.length - 1) * this.itemHeight, 0],
      rest: (at, speed) => -this.clamp(-(at + speed * 200) / this.itemHeight) * this.itemHeight,
      onMove: (at) => {
        const index = this.clamp(-at / this.itemHeight);
        if (index !== this.state.index) {
          this.setState({index});
        }
      },
      onRelease: (rest) => {
        this.held = this.state.index;
        this.choose(-rest / this.itemHeight);
      },
    },
    -this.chosen * this.itemHeight,
  );

  override componentDidUpdate({list, selectedIndex}: Props) {
    const isOther = list.join('\n') !== this.props.list.join('\n');
    if (isOther || selectedIndex !== this.props.selectedIndex) {
      const index = this.clamp(this.props.selectedIndex);
      if (isOther || index !== this.chosen) {
        this.chosen = index;
        this.glide.jumpTo(-index * this.itemHeight);
      }
    }
  }

  private get itemHeight() {
    return this.props.itemHeight ?? 40;
  }

  private clamp(index = 0) {
    return Math.max(0, Math.min(this.props.list.length - 1, Math.round(index)));
  }

  private choose(index: number) {
    const text = this.props.list[index];
    if (index !== this.chosen && text !== undefined) {
      this.chosen = index;
      this.props.onPickerSelected?.(text, index);
    }
  }

  private press(index: number) {
    this.glide.moveTo(-index * this.itemHeight);
    this.choose(index);
  }

  override render() {
    const {itemHeight} = this;
    const {list, itemWidth = '100%', separatorColor = '#E1E3EC', separatorHeight = onePx} = this.props;
    const {index} = this.state;
    const first = Math.max(0, Math.min(index, this.held) - DRAWN);
    const last = Math.max(index, this.held) + DRAWN;
    const line = {height: separatorHeight, backgroundColor: separatorColor};
    return (
      <View
        {...this.glide.handlers}
        {...this.glide.wheelHandlers}
        style={[styles.wheel, {width: itemWidth, height: itemHeight * (2 * SIDE + 1)}]}
        onTouchStart={() => {
          this.held = this.state.index;
        }}
        accessibilityRole="adjustable"
        accessibilityValue={{text: list[index]}}
      >
        <View style={[styles.line, line, {top: itemHeight * SIDE}]} />
        <View style={[styles.line, line, {top: itemHeight * (SIDE + 1)}]} />
        <Animated.View style={{top: itemHeight * SIDE, transform: [{translateY: this.glide.position}]}}>
          {list.slice(first, last + 1).map((text, i) => this.renderRow(text, first + i))}
        </Animated.View>
      </View>
    );
  }

  private renderRow(text: string, index: number) {
    const {itemTextColor = '#828182', itemSelectedColor = '#262626', minfontSize = 14, maxfontSize = 16} = this.props;
    const {minfontWeight = '400', maxfontWeight = '500'} = this.props;
    const isSelected = index === this.state.index;
    const look: TextStyle = isSelected
      ? {color: itemSelectedColor, fontSize: maxfontSize, fontWeight: maxfontWeight}
      : {color: itemTextColor, fontSize: minfontSize, fontWeight: minfontWeight};
    const opacity = opacities[Math.abs(index - this.state.index)] ?? 0.3;
    return (
      <TouchableOpacity
        key={index}
        activeOpacity={1}
        style={[styles.row, {top: index * this.itemHeight, height: this.itemHeight}]}
        onPress={() => this.press(index)}
      >
        <Text numberOfLines={1} style={[look, {opacity}]}>
          {text}
        </Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  // In a browser, a finger that moves on the wheel never scrolls the page.
  wheel: {overflow: 'hidden', touchAction: 'none', userSelect: 'none'} as object,
  line: {position: 'absolute', left: 0, right: 0},
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
  },
});
