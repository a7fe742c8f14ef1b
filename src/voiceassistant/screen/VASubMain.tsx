/*
 * Shows the industry radar in a head that fades as the user scrolls and, if the record has
 * `ggdata`, a row of tabs that sticks to the top above a pager of charts. A tapped tab moves the
 * pager and then calls `showPage`, while a page selected in the pager first updates the tabs and
 * then calls it too. `ListPlaces` is shared by these paths: it is told of scrolling, of the head's
 * height and of the page shown, and it supplies the shift of each page and the position to scroll
 * to.
 */
import {createRef} from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {TypeTabBar} from '../../commonView/bars/TypeTabBar';
import {ListPlaces} from '../../commonView/lists/ListPlaces';
import {BasePage} from '../../core/BasePage';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {statusBarHeight, windowHeight} from '../../tessara/ScreenMetrics';
import {StickyTop} from '../../tessara/StickyTop';
import {Text} from '../../tessara/Text';
import {ViewPager} from '../../tessara/ViewPager';
import {type DetailRecord, fundamentalPages, PAGE_TITLES} from '../charts/fundamentals';
import {type IndustryCard, IndustryRadar} from '../charts/RadarContainer';
import {TouchableChart} from '../charts/TouchableChart';
import {VASectionTitle} from '../charts/titles';
import {PlayMark} from '../charts/VideoView';
import {getHitSlopWithSize, pxToDim} from '../language/VALayoutUtils';

/**
 * Used for the tabs' height and again in the pager's minimum height, so that both change together.
 */
const TABS_HEIGHT = pxToDim(84);

type Params = {
  extraData: IndustryCard;
  /** The screen can't load it by itself. */
  data: DetailRecord;
};

/** A company's fundamentals: its place in the industry and, if `data` was passed, the figures behind it. */
export class VASubMain extends BasePage<{headHeight: number}, Params> {
  override pageTitle = '基本面分析';

  /**
   * Both parameters are read once, when the page is created. Without them the empty object stands
   * in, so `record.ggdata` is undefined and the empty view takes the place of tabs and pager.
   */
  private card = this.getParam('extraData', {});
  private record = this.getParam('data', {});
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private scroll = createRef<ScrollView>();
  /**
   * Has one place for each title. The pages take their `translateY` from `shifts` by the same
   * index, so titles and pages must keep the same order.
   */
  private places = new ListPlaces(PAGE_TITLES.length);
  /**
   * Must be declared before `follow`, whose initializer reads it at once.
   */
  private scrolled = new Animated.Value(0);
  /**
   * The native driver moves `scrolled`, so the head can fade without a render for each scroll
   * event. The listener gets the same offset in JavaScript for `places`.
   */
  private follow = Animated.event([{nativeEvent: {contentOffset: {y: this.scrolled}}}], {
    useNativeDriver: true,
    listener: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      this.places.follow(nativeEvent.contentOffset.y),
  });
  /**
   * Stands until the first layout, so that the fade's input range runs from 0 to 1 and has a width
   * from the start.
   */
  override state = {headHeight: 1};

  /** Shows a page from its beginning. The tabs above it stay in their place. */
  private showPage = (index: number) => {
    // Must come first: `reset()` below gets no index, and its result is the position to scroll to.
    this.places.show(index);
    this.places.scrollTo(this.places.reset(), this.scroll.current);
  };

  override renderPage() {
    const {record} = this;
    // With a head of 400, an offset of 100 gives an opacity of 0.75, and 400 or more gives 0.
    // Clamping also keeps it at 1 when the list is pulled down past its start.
    const opacity = this.scrolled.interpolate({
      inputRange: [0, this.state.headHeight],
      outputRange: [1, 0],
      extrapolate: 'clamp',
    });
    // The sticky index 1 means the second child, the tabs. A child put before them would shift it.
    // Without `ggdata` the second child is the empty view, which must not stick.
    return (
      <Animated.ScrollView
        ref={this.scroll}
        style={styles.page}
        stickyHeaderIndices={record.ggdata ? [1] : []}
        scrollEventThrottle={16}
        onScroll={this.follow}
      >
        <Animated.View
          style={[styles.head, {opacity}]}
          onLayout={({nativeEvent: {layout}}) => {
            // Takes the true height, while the state is kept at 1 or more for the fade. It is set
            // before `setState`, so the render that follows finds it in place.
            this.places.top = layout.height;
            this.setState({headHeight: Math.max(1, layout.height)});
          }}
        >
          <View style={styles.title}>
            <VASectionTitle title="行业内竞争力排行" style={styles.section} />
            <Pressable
              hitSlop={getHitSlopWithSize(30)}
              accessibilityRole="link"
              accessibilityLabel="基本面教学视频"
              onPress={() => this.push('VideoListPage')}
            >
              <PlayMark size={18} />
            </Pressable>
          </View>
          <IndustryRadar card={this.card} />
        </Animated.View>
        {record.ggdata ? (
          <StickyTop>
            <TypeTabBar
              ref={this.tabs}
              typeArray={PAGE_TITLES}
              itemHeight={TABS_HEIGHT}
              selLineColor="#e93030"
              selectTextColor="#e93030"
              selectTextSize={14}
              onSelected={(index) => this.pager.current?.setPage(index, false, () => this.showPage(index))}
            />
          </StickyTop>
        ) : (
          renderEmptyComponent()
        )}
        {record.ggdata ? (
          <ViewPager
            ref={this.pager}
            minHeight={windowHeight() - statusBarHeight() - 44 - TABS_HEIGHT}
            onPageScroll={(position, offset) => {
              // Runs while the pager is still moving, before a page is selected, as a neighbouring
              // page can already be in sight then.
              this.places.align();
              this.tabs.current?.scrollSelLine(position, offset);
            }}
            onPageSelected={(index) => {
              this.tabs.current?.setSelectedIndex(index);
              this.showPage(index);
            }}
          >
            {fundamentalPages(record).map((charts, page) => (
              <Animated.View
                key={PAGE_TITLES[page]}
                style={[styles.charts, {transform: [{translateY: this.places.shifts[page] ?? 0}]}]}
              >
                {record.description?.[page] ? <Text style={styles.text}>{record.description[page]}</Text> : null}
                {charts.map((chart) => (
                  <TouchableChart key={chart.index} {...chart} />
                ))}
              </Animated.View>
            ))}
          </ViewPager>
        ) : null}
      </Animated.ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  head: {paddingHorizontal: pxToDim(32)},
  title: {flexDirection: 'row', alignItems: 'center', gap: 10},
  section: {marginVertical: 16},
  charts: {paddingHorizontal: 16, paddingBottom: 24},
  text: {marginVertical: pxToDim(24), fontSize: pxToDim(30), lineHeight: pxToDim(45), color: '#323232'},
});
