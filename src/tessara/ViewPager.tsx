import {Component, type ReactNode} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {Glide} from './Glide';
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
export class ViewPager extends Component<Props> {
  private index = this.props.initialPage ?? 0;
  private heights: Partial<Record<number, number>> = {};

  private glide = new Glide(
    {
      isHorizontal: true,
      accepts: () => this.props.scrollEnabled !== false,
      range: () => [-(this.props.children.length - 1) * this.width, 0],
      rest: (at, speed) => {
        const {index} = this;
        const wanted = Math.round(-(at + speed * 200) / this.width);
        const last = this.props.children.length - 1;
        // The finger may still have been moving when it was no longer allowed to.
        const reach = this.props.scrollEnabled === false ? 0 : 1;
        return -Math.max(0, index - reach, Math.min(last, index + reach, wanted)) * this.width;
      },
      onRelease: (rest) => {
        const previous = this.index;
        const index = Math.round(-rest / this.width);
        if (index !== previous) {
          this.index = index;
          this.forceUpdate();
          this.props.onPageSelected?.(index, previous);
        }
      },
    },
    -this.index * this.width,
  );

  getIndex() {
    return this.index;
  }

  setPage(index: number, animated = true) {
    this.index = index;
    this.forceUpdate();
    if (animated) {
      this.glide.moveTo(-index * this.width);
    } else {
      this.glide.jumpTo(-index * this.width);
    }
  }

  setHeight(height: number, index: number) {
    if (height !== this.heights[index]) {
      this.heights[index] = height;
      this.forceUpdate();
    }
  }

  private get width() {
    return this.props.width ?? windowWidth;
  }

  override render() {
    const {index} = this;
    const height = this.heights[index];
    return (
      <View
        {...this.glide.handlers}
        {...this.glide.wheelHandlers}
        style={[styles.window, {width: this.width}, height === undefined ? styles.whole : {height}]}
      >
        <Animated.View style={[styles.pages, {transform: [{translateX: this.glide.position}]}]}>
          {this.props.children.map((page, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place.
            <View key={i} style={{width: this.width}} aria-hidden={i !== index}>
              {page}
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
  pages: {flex: 1, flexDirection: 'row'},
});
