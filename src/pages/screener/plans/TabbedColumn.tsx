import {Component, createRef, type ReactNode} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View} from 'react-native';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {Colors} from '../../../core/Colors';

type Props = {
  titles: string[];
  /** One for each title. */
  children: ReactNode[];
};

const GAP = 12;
/** How long the column scrolls after a tap on a tab. Meanwhile the tabs of the sections that it passes aren't marked. */
const SCROLLING_MS = 800;

/** Sections below each other, and a tab for each. The tab of the section in sight is marked. */
export class TabbedColumn extends Component<Props> {
  private heights: number[] = [];
  private strip = createRef<TypeTabBar>();
  private column = createRef<ScrollView>();
  private pressedAt = 0;

  /** The sections' places, computed from their heights: a section that only moves, because one above it grows, doesn't tell. */
  private get tops() {
    let next = 0;
    return this.heights.map((height) => {
      const top = next;
      next += height + GAP;
      return top;
    });
  }

  private openTab = (index: number) => {
    this.pressedAt = Date.now();
    this.column.current?.scrollTo({y: this.tops[index] ?? 0, animated: true});
  };

  private follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent;
    if (Date.now() - this.pressedAt < SCROLLING_MS) {
      return;
    }
    const {tops} = this;
    const isAtEnd = contentOffset.y > 0 && contentOffset.y + layoutMeasurement.height >= contentSize.height - 1;
    const passed = isAtEnd ? tops.length : tops.filter((top) => top <= contentOffset.y + 1).length;
    const place = Math.max(0, passed - 1);
    if (place !== this.strip.current?.getIndex()) {
      this.strip.current?.selLineScrollToIndex(place);
      this.strip.current?.setSelectedIndex(place);
    }
  };

  override render() {
    const {titles, children} = this.props;
    return (
      <View style={styles.page}>
        <TypeTabBar
          ref={this.strip}
          typeArray={titles}
          itemWidth={96}
          itemHeight={44}
          selLineWidth={32}
          selLineColor={Colors.blue_3377FF}
          selectTextColor={Colors.blue_3377FF}
          onSelected={this.openTab}
        />
        <ScrollView
          ref={this.column}
          scrollEventThrottle={16}
          onScroll={this.follow}
          contentContainerStyle={styles.column}
        >
          {children.map((section, i) => (
            <View
              key={titles[i]}
              style={styles.section}
              onLayout={({nativeEvent}) => {
                this.heights[i] = nativeEvent.layout.height;
              }}
            >
              {section}
            </View>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  column: {paddingTop: GAP},
  section: {marginBottom: GAP, padding: 16, paddingTop: 8, backgroundColor: Colors.white},
});
