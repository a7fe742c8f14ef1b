import {Image, Pressable, StyleSheet, View} from 'react-native';
import {urlWrapScheme} from '../../../core/addresses';
import {type MarketingClue, marketingLastClueProfile} from '../../../core/api/marketing';
import {MSG_CLUES_SEEN} from '../../../core/EventNames';
import {isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {KYC, KYC_DEED, titleOf} from '../../../core/people/clues';
import {nameOf} from '../../../core/people/nameOf';
import {type PersonChange, watchPeople} from '../../../core/people/people';
import {visitorAfter} from '../../../core/people/visitors';
import {ID_MARKETINGASSISTANT, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {Banner} from '../../../tessara/Banner';
import {ImageView} from '../../../tessara/ImageView';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {adjustScale, narrowScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const MINUTE = 60_000;
/** While the user looks at the home tab, the card loads its data again after so many minutes. */
const RELOAD_EVERY = 5;
const ROW_HEIGHT = 50;

/** "基金 | 稳健理财" is a kind and a name. In "基金 | " the name is missing. */
export const splitSubType = (text = '') => {
  const bar = text.indexOf('|');
  if (bar <= 0) {
    return {tag: '', name: ''};
  }
  const name = text.slice(bar + 1);
  return {tag: text.slice(0, bar - 1), name: name === ' ' ? '' : name};
};

/** What the visitor has done, in words. Every other action is a way of forwarding. */
const actionOf = ({action}: MarketingClue) => ({0: '浏览了', [KYC]: KYC_DEED})[action] ?? '转发了';

type State = {
  allCount: number;
  /** Undefined until the server has told them. */
  clues?: MarketingClue[];
  /** Whether the user has opened the clues since the server last counted the new ones. The old count is hidden then. */
  isOpened: boolean;
};

/** What visitors have done lately with what the manager shared. */
export class HomeMarketingCard extends PageView<State> {
  override isPage = false;
  override state: State = {allCount: 0, isOpened: false};

  private timer?: ReturnType<typeof setInterval>;
  private times = 0;
  /**
   * Whether the user has opened the clues since the server was asked. Its answer then still counts clues that the user has seen.
   */
  private hasLooked = false;

  private requestData = this.need(
    () => {
      this.hasLooked = false;
      return isLogin() && marketingLastClueProfile();
    },
    ({new_post_count, clues}) =>
      this.setState({isOpened: this.hasLooked, allCount: new_post_count ?? 0, clues: clues ?? []}),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_CLUES_SEEN, () => this.refresh());
    this.whenGone(watchPeople(this.follow));
  }

  private follow = (change: PersonChange) => {
    if (change.type === 'edited') {
      this.requestData();
    } else {
      this.setState(({clues}) => ({clues: clues?.map((clue) => visitorAfter(clue, change))}));
    }
  };

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearInterval(this.timer);
  }

  refresh() {
    clearInterval(this.timer);
    if (isLogin()) {
      this.requestData();
      this.times = 0;
      this.timer = setInterval(this.tick, MINUTE);
    } else {
      this.setState({allCount: 0, clues: undefined});
    }
  }

  private tick = () => {
    this.times = (this.times + 1) % RELOAD_EVERY;
    if (this.times === 0 && this.isResume) {
      this.requestData();
    }
  };

  private onPressAction = () => {
    this.hasLooked = true;
    this.setState({isOpened: true});
    this.postEvent(ID_MARKETINGASSISTANT, PAGE_VENTARO_INDEX);
    this.gotoPage('MAMainPage', null, true);
  };

  private get newCount() {
    return this.state.isOpened ? 0 : this.state.allCount;
  }

  override render() {
    return (
      <View style={styles.strip}>
        <Pressable
          style={({pressed}) => [styles.card, pressed && styles.pressed]}
          onPress={this.onPressAction}
          accessibilityRole="button"
        >
          <View style={styles.head}>
            <Image source={Images.yxzs} style={styles.title} accessibilityLabel="营销助手" />
            {this.renderAccessStatusView()}
          </View>
          <View style={styles.line} />
          {this.renderRecordView()}
        </Pressable>
      </View>
    );
  }

  private renderAccessStatusView() {
    const {newCount} = this;
    if (!newCount) {
      return null;
    }
    const width = newCount > 99 ? 34 : newCount > 9 ? 25 : 20;
    return (
      <LinearGradientView startColor="#fe6d4a" endColor="#e93030" style={[styles.badge, {width}]}>
        <Text style={styles.count}>{newCount > 99 ? '99+' : newCount}</Text>
      </LinearGradientView>
    );
  }

  private renderRecordView() {
    const {clues} = this.state;
    if (clues?.length) {
      return (
        <Banner
          data={clues}
          renderItem={this.recordItem}
          itemWidOrHei={ROW_HEIGHT}
          scrollEnabled={false}
          timeInterval={5000}
          hasCircularPoint={false}
          style={styles.carousel}
        />
      );
    }
    return clues || !isLogin() ? <Text style={styles.empty}>暂无访客数据,快去分享资讯或产品吧～</Text> : null;
  }

  private recordItem = (clue: MarketingClue) => {
    const {time, icon, unread} = clue;
    const subType = splitSubType(clue.action === KYC ? '' : clue.sub_type_desc);
    return (
      <View style={styles.clue}>
        <View style={styles.line1}>
          <ImageView
            source={{uri: icon ? urlWrapScheme(icon) : undefined}}
            defImg={Images.head_unlogin}
            style={styles.avatar}
          />
          <Text style={styles.name} numberOfLines={1}>
            {nameOf(clue)}
          </Text>
          <Text style={styles.action} numberOfLines={1}>
            {actionOf(clue)}
          </Text>
          <Text style={styles.time}>{getTimeDiff(time, true)}</Text>
          {unread && this.newCount ? <View style={styles.dot} /> : null}
        </View>
        {subType.name ? (
          <View style={styles.line2}>
            {subType.tag ? <Text style={styles.tag}>{subType.tag}</Text> : null}
            <Text style={styles.subTitle} numberOfLines={1}>
              {subType.name}
            </Text>
          </View>
        ) : (
          <Text style={styles.article} numberOfLines={1}>
            {titleOf(clue)}
          </Text>
        )}
      </View>
    );
  };
}

const styles = StyleSheet.create({
  strip: {backgroundColor: '#ffffff', paddingTop: 2, paddingBottom: 12, paddingHorizontal: 15},
  card: {
    height: 120,
    // With the border 12, so that the rows end where the line above them does.
    paddingHorizontal: 11.5,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: '#f0f0f0',
    backgroundColor: '#ffffff',
  },
  pressed: {backgroundColor: '#fafbfc'},
  head: {height: 28, marginTop: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {width: 72, height: 18},
  badge: {height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center', elevation: 2},
  count: {fontSize: 12, color: '#ffffff'},
  line: {height: onePx, marginTop: 8, backgroundColor: '#EBEBEB'},
  empty: {marginTop: 25, fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#666666'},
  carousel: {marginTop: 8},
  clue: {height: ROW_HEIGHT, paddingTop: 2},
  line1: {height: 20, flexDirection: 'row', alignItems: 'center'},
  avatar: {width: 20, height: 20, borderRadius: 10},
  name: {flexShrink: 1, maxWidth: 120 * narrowScale, marginLeft: 8, fontSize: 13, fontWeight: 'bold', color: '#1B1B28'},
  action: {flex: 1, marginHorizontal: 12 * narrowScale, fontSize: 14, color: '#A6A9B2'},
  time: {fontSize: 14, textAlign: 'right', color: '#A6A9B2'},
  dot: {
    position: 'absolute',
    left: 14,
    top: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '#ffffff',
    backgroundColor: '#e93030',
  },
  line2: {height: 20, marginTop: 8, flexDirection: 'row', alignItems: 'center'},
  tag: {
    height: 20,
    lineHeight: 20,
    marginRight: 7,
    paddingHorizontal: 8,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11 * adjustScale,
    color: '#595959',
    backgroundColor: '#F5F5F5',
  },
  subTitle: {flex: 1, fontSize: 14 * adjustScale, color: '#262626'},
  article: {height: 20, marginTop: 8, fontSize: 14, lineHeight: 20, color: '#1B1B28'},
});
