import {Component, createRef, type ReactNode} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View} from 'react-native';
import {windowWidth} from './ViewsScreenMetrics';

type Props = {
  children: ReactNode[];
  initialPage?: number;
  /** Whether a finger may turn the pages. */
  scrollEnabled?: boolean;
  width?: number;
  /** A finger has turned to another page. */
  onPageSelected?: (index: number, previous: number) => void;
};

/** Pages side by side. It is as high as the page in sight, where that has told its height, and else fills its parent. */
export class ViewPager extends Component<Props, {index: number; heights: Partial<Record<number, number>>}> {
  override state = {index: this.props.initialPage ?? 0, heights: {}};

  private scroll = createRef<ScrollView>();
  /** Where it is on its way to without a finger. */
  private target?: number = this.state.index;

  override componentDidMount() {
    this.setPage(this.state.index, false);
  }

  getIndex() {
    return this.state.index;
  }

  setPage(index: number, animated = true) {
    this.target = index;
    this.setState({index});
    this.scroll.current?.scrollTo({x: index * this.width, animated});
  }

  setHeight(height: number, index: number) {
    this.setState(({heights}) => ({heights: {...heights, [index]: height}}));
  }

  private get width() {
    return this.props.width ?? windowWidth;
  }

  private onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const place = nativeEvent.contentOffset.x / this.width;
    const index = Math.round(place);
    if (Math.abs(place - index) * this.width > 1) {
      return;
    }
    if (this.target !== undefined) {
      this.target = this.target === index ? undefined : this.target;
      return;
    }
    const previous = this.state.index;
    if (index !== previous) {
      this.setState({index});
      this.props.onPageSelected?.(index, previous);
    }
  };

  override render() {
    const {children, scrollEnabled = true} = this.props;
    const height = (this.state.heights as Partial<Record<number, number>>)[this.state.index];
    return (
      <ScrollView
        ref={this.scroll}
        horizontal
        pagingEnabled
        scrollEnabled={scrollEnabled}
        onScrollBeginDrag={() => {
          this.target = undefined;
        }}
        onScroll={this.onScroll}
        scrollEventThrottle={16}
        contentOffset={{x: this.state.index * this.width, y: 0}}
        showsHorizontalScrollIndicator={false}
        style={height === undefined ? styles.whole : {height, flexGrow: 0}}
      >
        {children.map((page, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place.
          <View key={index} style={{width: this.width, height}} aria-hidden={index !== this.state.index}>
            {page}
          </View>
        ))}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({whole: {flex: 1}});
