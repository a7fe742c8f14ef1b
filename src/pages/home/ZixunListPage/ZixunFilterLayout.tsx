import {Component} from 'react';
import {Animated, Easing, Image, Pressable, StyleSheet, View} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {Logger} from '../../../core/Logger';
import {ID_FENLEI, ID_HUATI, ID_SHIJIAN, ID_SHUXING, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {clearGroup, groupAt, isGroupChecked} from './newsFilter';

export const ZIXUN_HEIGHT = 44;
export const DURATION = 300;
export const RESET_ICON_WIDTH = 50;

const TABS = [
  {title: '属性', eventId: ID_SHUXING},
  {title: '分类', eventId: ID_FENLEI},
  {title: '话题', eventId: ID_HUATI},
  {title: '时间', eventId: ID_SHIJIAN},
];

/** Called when the panel has closed. `changed` is true if the user has confirmed a choice. */
type FilterClosed = (changed: boolean) => void;

/** Opens the panel on a group. Call `closed` when it closes. */
export type OnPressFilter = (isVipFilter: boolean, groupIndex: number, closed: FilterClosed) => void;

type Props = {
  onPressFilter: OnPressFilter;
  parent?: {pressZixunResetIcon: () => void};
  isShowDialog?: boolean;
  /** The tab whose panel is open; -1 for none. */
  showIndex?: number;
};

type State = {isShowDialog: boolean; showIndex: number};

/**
 * The four groups of the news filter side by side, and a button that clears them. Shows the filter that is applied, not what the
 * user is just choosing in the panel.
 */
export class ZixunFilterLayout extends Component<Props, State> {
  override state: State = {isShowDialog: this.props.isShowDialog ?? false, showIndex: this.props.showIndex ?? -1};

  private isResetShown = false;
  /** How far the reset control has come in, from 0 to 1. */
  private reset = new Animated.Value(0);

  static resetAll() {
    GlobalData.zixunFilterData?.forEach(clearGroup);
  }

  override componentDidMount() {
    this.jumpReset();
  }

  override componentDidUpdate(previous: Props) {
    if (previous !== this.props) {
      this.jumpReset();
    }
  }

  override componentWillUnmount() {
    this.reset.stopAnimation();
  }

  update(done?: () => void) {
    this.forceUpdate(done);
  }

  isTabChecked(groupIndex: number) {
    return isGroupChecked(groupAt(GlobalData.zixunFilterData, groupIndex));
  }

  hasTabChecked() {
    return TABS.some((_, index) => this.isTabChecked(index));
  }

  showOrHideReset() {
    const hasTabChecked = this.hasTabChecked();
    const [showReset, hideReset] = [hasTabChecked && !this.isResetShown, !hasTabChecked && this.isResetShown];
    Logger.log('ZixunFilterLayout', `hasTabChecked=${hasTabChecked}, opacity=${Number(this.isResetShown)}`);
    Logger.log('ZixunFilterLayout', `showReset=${showReset}, hideReset=${hideReset}`);
    if (showReset || hideReset) {
      this.startAnimate(showReset);
    }
  }

  /** No code waits for the end of the animation, as the strip may be removed before that. */
  startAnimate(show: boolean) {
    this.isResetShown = show;
    this.update();
    Animated.timing(this.reset, {
      toValue: Number(show),
      duration: DURATION,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
  }

  /**
   * The filter may have changed elsewhere before the owner redraws this strip. The reset button then appears or disappears
   * without an animation.
   */
  private jumpReset() {
    const hasTabChecked = this.hasTabChecked();
    if (hasTabChecked !== this.isResetShown && !(hasTabChecked && this.state.isShowDialog)) {
      this.isResetShown = hasTabChecked;
      this.reset.setValue(Number(hasTabChecked));
      this.update();
    }
  }

  private pressTab(index: number) {
    postEvent(TABS[index]?.eventId ?? '', PAGE_VENTARO_INDEX);
    if (index !== this.state.showIndex) {
      this.setState({isShowDialog: true, showIndex: index});
    }
    this.props.onPressFilter(GlobalData.isVipZinxunFilter, index, this.closed);
  }

  private closed: FilterClosed = () => {
    this.setState({isShowDialog: false, showIndex: -1});
    this.showOrHideReset();
  };

  private pressReset = () => {
    if (this.hasTabChecked()) {
      this.startAnimate(false);
      this.props.parent?.pressZixunResetIcon();
    }
  };

  override render() {
    const {reset} = this;
    const marginRight = reset.interpolate({inputRange: [0, 1], outputRange: [0, RESET_ICON_WIDTH]});
    return (
      <View style={styles.strip}>
        <Animated.View style={[styles.tabs, {marginRight}]}>
          {TABS.map((_, index) => this.renderTab(index))}
        </Animated.View>
        <Animated.View
          style={[styles.reset, {opacity: reset, pointerEvents: this.isResetShown ? 'auto' : 'none'}]}
          aria-hidden={!this.isResetShown}
        >
          <Pressable style={styles.resetTouch} onPress={this.pressReset} accessibilityRole="button">
            <Image source={Images.chongzhi} style={styles.resetIcon} />
            <Text style={styles.resetText}>重置</Text>
          </Pressable>
        </Animated.View>
      </View>
    );
  }

  private renderTab(index: number) {
    const isOpen = index === this.state.showIndex;
    const title = TABS[index]?.title;
    return (
      <Pressable
        key={title}
        style={styles.tab}
        onPress={() => this.pressTab(index)}
        accessibilityRole="button"
        aria-expanded={isOpen}
      >
        <View style={styles.label}>
          <Text style={[styles.title, isOpen && styles.open]}>{title}</Text>
          {this.isTabChecked(index) ? <View style={styles.dot} role="img" aria-label="已筛选" /> : null}
        </View>
        <Image source={isOpen ? Images.yxzs_arrow_up_selected : Images.icon_down} style={styles.arrow} />
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  strip: {
    height: ZIXUN_HEIGHT,
    backgroundColor: '#ffffff',
    borderBottomWidth: onePx,
    borderBottomColor: '#EAECF2',
  },
  tabs: {flex: 1, flexDirection: 'row'},
  tab: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  label: {paddingHorizontal: 6},
  title: {fontSize: 14 * adjustScale, color: '#1b1b28'},
  open: {color: '#1379ff'},
  dot: {position: 'absolute', top: 0, right: 0, width: 6, height: 6, borderRadius: 3, backgroundColor: '#1379ff'},
  arrow: {width: 10, height: 10, resizeMode: 'contain'},
  reset: {position: 'absolute', right: 0, top: 0, width: RESET_ICON_WIDTH, height: ZIXUN_HEIGHT},
  resetTouch: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2},
  resetIcon: {width: 16, height: 16},
  resetText: {fontSize: 10, color: '#828894'},
});
