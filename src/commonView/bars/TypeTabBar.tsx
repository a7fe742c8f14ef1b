import {Component, createRef} from 'react';
import {Animated, type ColorValue, Easing, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {adjustScale, onePx, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  typeArray: string[];
  /** Without one, the tabs share the bar's width. */
  itemWidth?: number;
  itemHeight: number;
  /** The tab that is selected at first. */
  selectedIndex: number;
  /** Another tab was pressed, and the line has arrived under it. */
  onSelected?: (index: number) => void;
  selLineWidth: number;
  selLineColor: ColorValue;
  textSize: number;
  selectTextSize: number;
  textColor: ColorValue;
  selectTextColor: ColorValue;
  backgroundColor: ColorValue;
  /** The colour of the thin line on top. */
  topBgColor: ColorValue;
  /** Empty space after the last tab. With it, the tab can scroll out from under the fade at the strip's end. */
  roomAtEnd: number;
};

/** A strip of tabs, most often above a pager, whose scrolling moves the line along. */
export class TypeTabBar extends Component<Props> {
  static defaultProps = {
    itemHeight: 52,
    selectedIndex: 0,
    selLineWidth: 34,
    selLineColor: Colors.black_262626,
    textSize: 14,
    selectTextSize: 16,
    textColor: Colors.black_262626,
    selectTextColor: Colors.black_333333,
    backgroundColor: Colors.white,
    topBgColor: Colors.gray_F5F5F5,
    roomAtEnd: 0,
  };

  /** The bar's width. Until it has been measured, it is taken to be the window's. */
  private width = windowWidth();
  private currIndex = this.props.selectedIndex;
  /** The tab towards which a tap sends the line. */
  private pressed = -1;
  private left = new Animated.Value(this.leftOf(this.currIndex));
  private strip = createRef<ScrollView>();
  private scrollTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    this.scrollSoon(this.currIndex);
  }

  override componentDidUpdate({itemWidth, selLineWidth}: Props) {
    if (itemWidth !== this.props.itemWidth || selLineWidth !== this.props.selLineWidth) {
      this.left.setValue(this.leftOf(this.currIndex));
    }
  }

  override componentWillUnmount() {
    clearTimeout(this.scrollTimer);
    this.pressed = -1;
  }

  private itemWidth() {
    const {itemWidth = this.width / this.props.typeArray.length} = this.props;
    return itemWidth;
  }

  private leftOf(index: number) {
    return (index + 0.5) * this.itemWidth() - this.props.selLineWidth / 2;
  }

  /** Runs when the bar gets another width, for instance because the phone was turned. */
  private fit(width: number) {
    if (width !== this.width) {
      this.width = width;
      this.left.setValue(this.leftOf(this.currIndex));
      this.forceUpdate();
      this.scrollSoon(this.currIndex);
    }
  }

  getIndex() {
    return this.currIndex;
  }

  /** Selects a tab and brings it into view. The line doesn't move: a pager moves it with `scrollSelLine`. */
  setSelectedIndex(index: number) {
    if (index !== this.currIndex) {
      this.currIndex = index;
      this.forceUpdate();
      this.scrollSoon(index);
    }
  }

  private scrollSoon(index: number) {
    clearTimeout(this.scrollTimer);
    this.scrollTimer = setTimeout(() => this.scrollToIndex(index), 200);
  }

  /** Brings a tab as near to the middle of the bar as the strip goes. */
  scrollToIndex(index: number) {
    const {typeArray, roomAtEnd} = this.props;
    const itemWidth = this.itemWidth();
    const end = typeArray.length * itemWidth + roomAtEnd - this.width;
    const x = Math.min((index + 0.5) * itemWidth - this.width / 2, end);
    this.strip.current?.scrollTo({x: Math.max(0, x), animated: true});
  }

  /** Puts the line where the pager is: at the page `position`, and `offset` (0 to 1) of the way to the next one. */
  scrollSelLine(position: number, offset: number) {
    this.left.setValue(this.leftOf(position + offset));
  }

  selLineScrollToIndex(index: number, done?: () => void) {
    Animated.timing(this.left, {
      toValue: this.leftOf(index),
      duration: 200,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start(done);
  }

  /** Selects another tab as a finger does: the line goes there, and the owner hears of it. */
  pressItem(index: number) {
    if (index === this.currIndex) {
      return;
    }
    this.pressed = index;
    this.selLineScrollToIndex(index, () => {
      // Of several quick taps, the last one counts.
      if (this.pressed === index) {
        this.pressed = -1;
        this.setSelectedIndex(index);
        this.props.onSelected?.(index);
      }
    });
  }

  override render() {
    const {typeArray, selLineWidth, selLineColor, backgroundColor, topBgColor, roomAtEnd} = this.props;
    return (
      <View
        style={[styles.bar, {backgroundColor, borderTopColor: topBgColor}]}
        accessibilityRole="tablist"
        onLayout={({nativeEvent}) => this.fit(nativeEvent.layout.width)}
      >
        <ScrollView
          ref={this.strip}
          horizontal
          contentContainerStyle={{paddingRight: roomAtEnd}}
          showsHorizontalScrollIndicator={false}
          bounces={false}
          keyboardShouldPersistTaps="handled"
        >
          {typeArray.map((title, index) => this.renderTab(title, index))}
          <Animated.View
            style={[
              styles.line,
              {width: selLineWidth, backgroundColor: selLineColor, transform: [{translateX: this.left}]},
            ]}
          />
        </ScrollView>
      </View>
    );
  }

  private renderTab(title: string, index: number) {
    const {itemHeight, textSize, selectTextSize, textColor, selectTextColor} = this.props;
    const isSelected = index === this.currIndex;
    return (
      <TouchableOpacity
        key={index}
        style={[styles.tab, {width: this.itemWidth(), height: itemHeight}]}
        activeOpacity={0.7}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => this.pressItem(index)}
      >
        <Text
          style={
            isSelected
              ? {fontSize: selectTextSize * adjustScale, color: selectTextColor, fontWeight: 'bold'}
              : {fontSize: textSize * adjustScale, color: textColor}
          }
          numberOfLines={1}
        >
          {title}
        </Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  bar: {borderTopWidth: onePx},
  tab: {alignItems: 'center', justifyContent: 'center'},
  line: {position: 'absolute', left: 0, bottom: 2, height: 3, borderRadius: 1.5},
});
