import {Component} from 'react';
import {Animated, type EmitterSubscription, Image, Pressable, StyleSheet, View} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {MSG_GOBACK_HOME, ORG_POWER_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {hearEvent, raiseEvent} from '../../../core/events';
import {hasFuncPermission} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {ID_ZIXUNCLOSE, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {checkModuleAuthorityAll} from '../../../core/session';
import {Text} from '../../../tessara/Text';
import {type OnPressFilter, ZIXUN_HEIGHT, ZixunFilterLayout} from '../ZixunListPage/ZixunFilterLayout';

const BUTTON_WIDTH = 40;

type Home = {
  /** Whether the user is reading the news. These stay selected then, when the tab "推荐" appears beside them. */
  isReading: boolean;
  setPage: (index: number, previous: number) => void;
  /** Called when a change of the user's permissions has changed the tabs. */
  takeTabs: (tabs: State) => void;
  pressZixunResetIcon: () => void;
};

type Props = {
  /** Whether the close and search buttons are there from the start. */
  showSearch: boolean;
  onPressSearch: () => void;
  onPressFilter: OnPressFilter;
  /** Whether there is a tab "推荐" with the institution's material for its clients. By default the user's permissions decide. */
  showTj?: boolean;
  selTabIndex?: number;
  parent: Home;
};

type State = {showTj: boolean; selTabIndex: number};

/** The tabs above the feeds, with the news filter below them. */
export class FirstTabLayout extends Component<Props, State> {
  override state: State = {
    showTj: this.props.showTj ?? hasFuncPermission('ZFZQ'),
    selTabIndex: this.props.selTabIndex ?? 0,
  };

  /**
   * How far the close and search buttons have faded in, from 0 to 1. They appear, and push the tabs aside, while the user scrolls
   * from home mode to news mode.
   */
  private ratio = this.props.showSearch ? 1 : 0;
  private shown = new Animated.Value(this.ratio);
  private filter: ZixunFilterLayout | null = null;
  private subscriptions: EmitterSubscription[] = [];

  override componentDidMount() {
    this.subscriptions = [
      hearEvent(ZAOBAO_HEAD_TITLE_CHANGE, () => this.refresh()),
      hearEvent(ORG_POWER_CHANGE, this.followRights),
    ];
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) {
      subscription.remove();
    }
  }

  updateOpacityAndMarginLeft(scrollY: number, zixunTitleY: number, isHomeMode: boolean) {
    const ratio = Math.max(0, Math.min(1, (scrollY - zixunTitleY) / ZIXUN_HEIGHT));
    if (!isHomeMode || ratio === this.ratio) {
      return;
    }
    const hasAppeared = ratio > 0 !== this.ratio > 0;
    this.ratio = ratio;
    this.shown.setValue(ratio);
    if (hasAppeared) {
      this.forceUpdate();
    }
  }

  refresh() {
    checkModuleAuthorityAll(() => {});
  }

  private followRights = () => {
    const showTj = hasFuncPermission('ZFZQ');
    if (showTj !== this.state.showTj) {
      const tabs = {showTj, selTabIndex: showTj && this.props.parent.isReading ? 1 : 0};
      this.setState(tabs);
      this.props.parent.takeTabs(tabs);
    }
  };

  updateSelTab(selTabIndex: number) {
    if (selTabIndex !== this.state.selTabIndex) {
      this.setState({selTabIndex});
    }
  }

  isZixunTabSeled() {
    return !this.state.showTj || this.state.selTabIndex === 1;
  }

  hideReset() {
    this.filter?.startAnimate(false);
  }

  private pressTab(index: number) {
    const {selTabIndex} = this.state;
    if (index !== selTabIndex) {
      this.setState({selTabIndex: index});
      this.props.parent.setPage(index, selTabIndex);
    }
  }

  private pressClose = () => {
    postEvent(ID_ZIXUNCLOSE, PAGE_VENTARO_INDEX);
    raiseEvent(MSG_GOBACK_HOME);
  };

  private pressSearch = () => {
    if (this.ratio === 1) {
      this.props.onPressSearch();
    }
  };

  override render() {
    const {onPressFilter, parent} = this.props;
    const {showTj, selTabIndex} = this.state;
    // Even when they are transparent, the buttons would catch taps that are meant for the tabs.
    const hidden = this.ratio === 0 && styles.hidden;
    const shift = {translateX: this.shown.interpolate({inputRange: [0, 1], outputRange: [0, BUTTON_WIDTH]})};
    return (
      <View style={styles.strip}>
        <View style={styles.row}>
          <Animated.View style={[styles.tabs, {transform: [shift]}]} accessibilityRole="tablist">
            {(showTj ? ['推荐', '资讯'] : ['资讯']).map((title, index) => (
              <Pressable
                key={title}
                style={styles.tab}
                onPress={() => this.pressTab(index)}
                accessibilityRole="tab"
                aria-selected={index === selTabIndex}
              >
                <Text style={[styles.title, index === selTabIndex && styles.selected]}>{title}</Text>
              </Pressable>
            ))}
          </Animated.View>
          <Animated.View style={[styles.button, styles.left, {opacity: this.shown}, hidden]}>
            <Pressable style={styles.touch} onPress={this.pressClose} accessibilityRole="button" aria-label="关闭资讯">
              <Image source={Images.icon_close} style={styles.icon} />
            </Pressable>
          </Animated.View>
          <Animated.View style={[styles.button, styles.right, {opacity: this.shown}, hidden]}>
            <Pressable style={styles.touch} onPress={this.pressSearch} accessibilityRole="button" aria-label="搜索">
              <Image source={Images.icon_search_gray} style={styles.icon} />
            </Pressable>
          </Animated.View>
        </View>
        {this.isZixunTabSeled() ? (
          <ZixunFilterLayout
            ref={(filter) => {
              this.filter = filter;
            }}
            onPressFilter={onPressFilter}
            parent={parent}
          />
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  strip: {backgroundColor: Colors.white},
  row: {height: ZIXUN_HEIGHT, flexDirection: 'row', alignItems: 'center'},
  tabs: {flexDirection: 'row', paddingLeft: 4},
  tab: {width: 67, height: ZIXUN_HEIGHT, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: 18, fontWeight: 'bold', color: '#828894'},
  selected: {fontSize: 22, color: '#1b1b28'},
  button: {position: 'absolute', top: 0, width: BUTTON_WIDTH, height: ZIXUN_HEIGHT},
  hidden: {display: 'none'},
  left: {left: 4},
  right: {right: 4},
  touch: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  icon: {width: 20, height: 20},
});
