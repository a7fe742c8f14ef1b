import {Component} from 'react';
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import type {ZixunFilterGroup, ZixunTag} from '../../../core/GlobalData';
import {Logger} from '../../../core/Logger';
import {BackKey} from '../../../tessara/BackKey';
import {statusBarHeight, windowHeight, windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const BESIDE = 75;
const TOP = 44;
const ENTRY_HEIGHT = 48;
const SLIDE_MS = 200;
const TYPES = ['属性', '分类', '话题'];

type Props = {
  data: ZixunFilterGroup[];
  /** Shows only the labels, without their sub-labels. */
  isPub: boolean;
};

/** An article's labels by group, on a panel that comes in from the left. */
export class ReferenceLabelContent extends Component<Props, {isShown: boolean; typeIndex: number}> {
  override state = {isShown: false, typeIndex: 0};

  private appearance = new Animated.Value(0);
  private pane: ScrollView | null = null;
  /** Where the section of each type begins in the pane. */
  private tops: Record<string, number> = {};
  private groups = this.props.data.filter(({tag}) => tag?.length);

  show() {
    this.setState({isShown: true, typeIndex: 0});
    this.slide(1);
  }

  hide = () => this.slide(0, () => this.setState({isShown: false}));

  private goBack = () => {
    this.hide();
    return true;
  };

  private slide(toValue: number, done?: () => void) {
    Animated.timing(this.appearance, {
      toValue,
      duration: SLIDE_MS,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start(({finished}) => finished && done?.());
  }

  /** How far the pane is scrolled for an entry: until the entry's section begins beside it. */
  private topOf(typeIndex: number) {
    const top = this.tops[this.groups[typeIndex]?.type ?? ''] ?? 0;
    return typeIndex === 0 ? 0 : top - TOP - (typeIndex - 1) * ENTRY_HEIGHT;
  }

  private pressEntry(typeIndex: number) {
    this.setState({typeIndex});
    this.pane?.scrollTo({y: this.topOf(typeIndex), animated: true});
  }

  private follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    const typeIndex = Math.max(0, this.groups.filter((_, index) => y >= this.topOf(index)).length - 1);
    if (typeIndex !== this.state.typeIndex) {
      Logger.log('ReferenceLabelContent', `  index  ${typeIndex}   typeIndex   ${this.state.typeIndex}   y  ${y}`);
      this.setState({typeIndex});
    }
  };

  override render() {
    if (!this.state.isShown) {
      return null;
    }
    const {appearance} = this;
    const opacity = appearance.interpolate({inputRange: [0, 1], outputRange: [0, 0.6]});
    const translateX = appearance.interpolate({
      inputRange: [0, 1],
      outputRange: [BESIDE - windowWidth(), 0],
    });
    return (
      <View style={styles.window}>
        <Animated.View style={[styles.backdrop, {opacity}]} />
        <Animated.View style={[styles.panel, {paddingTop: statusBarHeight(), transform: [{translateX}]}]}>
          <View style={styles.names} accessibilityRole="tablist">
            <View style={styles.top} />
            {this.groups.map(({type}, index) => {
              const isCurrent = index === this.state.typeIndex;
              return (
                <Pressable
                  key={type}
                  style={[styles.entry, isCurrent && styles.currentEntry]}
                  onPress={() => this.pressEntry(index)}
                  accessibilityRole="tab"
                  aria-selected={isCurrent}
                >
                  <Text style={[styles.entryText, isCurrent && styles.currentText]}>{type}</Text>
                </Pressable>
              );
            })}
          </View>
          <ScrollView
            ref={(pane) => {
              this.pane = pane;
            }}
            style={styles.labels}
            contentContainerStyle={styles.content}
            scrollEventThrottle={16}
            onScroll={this.follow}
          >
            {this.renderSections()}
          </ScrollView>
        </Animated.View>
        <Pressable style={styles.beside} onPress={this.hide} accessibilityRole="button" aria-label="关闭" />
        <BackKey onPress={this.goBack} />
      </View>
    );
  }

  private renderSections() {
    const groups = TYPES.flatMap((type) => this.groups.filter((group) => group.type === type));
    return groups.map((group) => this.renderSection(group, group === groups.at(-1)));
  }

  private renderSection({type, tag}: ZixunFilterGroup, isLast: boolean) {
    const keepTop = ({nativeEvent}: LayoutChangeEvent) => {
      this.tops[type] = nativeEvent.layout.y;
    };
    // The last section is at least this high, so that it can be scrolled up to its entry.
    const minHeight = isLast ? windowHeight() - statusBarHeight() - TOP - TOP : 0;
    return (
      <View key={type} style={[styles.section, {minHeight}]} onLayout={keepTop}>
        <Text style={styles.heading}>{type}</Text>
        {this.props.isPub ? (
          <Chips labels={tag} />
        ) : (
          tag.map((label, i) => (
            <View key={i}>
              <Text style={styles.label}>{label.name}</Text>
              {label.children_tag?.length ? <Chips labels={label.children_tag} isOutlined /> : null}
            </View>
          ))
        )}
      </View>
    );
  }
}

const Chips = ({labels, isOutlined}: {labels: ZixunTag[]; isOutlined?: boolean}) => (
  <View style={styles.chips}>
    {labels.map(({name}, i) => (
      <Text key={i} style={[styles.chip, isOutlined && styles.outlined]}>
        {name}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  window: StyleSheet.absoluteFill,
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: '#000000'},
  panel: {
    position: 'absolute',
    left: 0,
    right: BESIDE,
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    backgroundColor: '#ffffff',
  },
  beside: {position: 'absolute', right: 0, top: 0, bottom: 0, width: BESIDE},
  names: {width: 72, backgroundColor: '#F5F6F8'},
  top: {height: TOP, backgroundColor: '#ffffff'},
  entry: {height: ENTRY_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  currentEntry: {backgroundColor: '#ffffff'},
  entryText: {fontSize: 14, color: '#333849'},
  currentText: {color: '#1379FF'},
  labels: {flex: 1, marginTop: TOP},
  content: {paddingLeft: 12},
  section: {paddingBottom: 16},
  heading: {marginTop: 12, fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: '#1b1b28'},
  label: {marginTop: 14, fontSize: 14, color: '#333849'},
  chips: {flexDirection: 'row', flexWrap: 'wrap'},
  chip: {marginTop: 8, marginRight: 6, paddingHorizontal: 12, paddingVertical: 4, fontSize: 14, color: '#333849'},
  outlined: {borderWidth: 1, borderColor: '#E1E4EB', borderRadius: 4, fontSize: 13},
});
