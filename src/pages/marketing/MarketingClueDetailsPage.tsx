/*
 * Draws the trail of one clue as a column of avatars joined by lines, one row for each step,
 * starting with the user. The clue id from the page parameters is the key of `Trail` and the
 * argument of its single request. A row also shows what happened in the step before it, so
 * rendering looks up neighbours in the data of the list. A tap opens the visitor of that step or,
 * on the first row, a web page for the user.
 */
import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {Avatar} from '../../commonView/people/Avatar';
import {OwnAvatar} from '../../commonView/people/OwnAvatar';
import {type ClueTrailStep, marketingShareLink} from '../../core/api/marketing';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {getH5Url} from '../../core/environment';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import type {PageProps} from '../../core/PageView';
import {openVisitor, watchVisitors} from '../../core/people/visitors';
import {ID_KEHUDIANJI, ID_TOUXIANG, PAGE_VENTARO_YXZS, PAGE_VENTARO_YXZS_XIANSUOGUIJI} from '../../core/StatIds';
import {contentOf} from '../../core/texts/contentOf';
import {getTimeCount, getTimeDiff} from '../../core/texts/relativeTimes';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';

/**
 * Puts the relative time before the deed, which is looked up by the number in `action`.
 */
const whatHappened = ({time, action, duration}: ClueTrailStep) => {
  // Both entries are built before one is picked, so `getTimeCount` runs for forwarded steps too; a
  // missing duration counts as 0. An action other than 0 or 1 gives an empty deed, and only the
  // time is left.
  const deed = {0: `浏览了 ${getTimeCount(duration || 0, true, true)}`, 1: '转发了'}[action] ?? '';
  return `${getTimeDiff(time)} ${deed}`;
};

type Params = {item: {clue_id: Id}};

/** If the screen is already open and gets another clue, the `key` makes it start again. */
export const MarketingClueDetailsPage = (props: PageProps<Params>) => (
  <Trail key={props.route?.params?.item?.clue_id} {...props} />
);

/** The way of something that the manager shared: who sent it to whom. */
class Trail extends BasePage<object, Params> {
  override pageTitle = '线索明细';

  /**
   * Needed for more than refreshing: `renderStep` reads the loaded steps through it.
   */
  private list = createRef<CommonListView<ClueTrailStep>>();

  override getPageName() {
    return PAGE_VENTARO_YXZS_XIANSUOGUIJI;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchVisitors(() => this.list.current));
  }

  /**
   * Page and size are ignored because the whole trail comes in one answer. This belongs together
   * with `enableLoadMore={false}` below; with loading more, the same steps would be fetched again.
   */
  private request: ListRequest<ClueTrailStep> = (_page, _size, done) => {
    const {clue_id} = this.getParam('item') ?? {};
    if (clue_id) {
      marketingShareLink(clue_id, done);
    } else {
      // Without a clue id, the list ends as a successful empty one, so the user sees the message
      // for no data and not an error.
      done(true, []);
    }
  };

  /**
   * `isOwn` stands for the first row. It returns early, so the client event below is posted for
   * visitors alone, and under the page name that the main page of the assistant uses.
   */
  private open(step: ClueTrailStep, isOwn: boolean) {
    this.postEvent(ID_TOUXIANG);
    if (isOwn) {
      openBrowserPage(this.push, getH5Url('firstknows/aiuser?type=org&origin_name=app'), true);
      return;
    }
    this.postEvent(ID_KEHUDIANJI, PAGE_VENTARO_YXZS);
    openVisitor(this.push, step);
  }

  override renderPage() {
    return (
      <CommonListView<ClueTrailStep>
        ref={this.list}
        request={this.request}
        renderItem={({item, index}) => this.renderStep(item, index)}
        initRefresh
        enablePullTofresh={false}
        enableLoadMore={false}
        separatorHeight={0}
        emptyMsg="暂无访客数据"
      />
    );
  }

  /**
   * The first place is addressed as "you", whatever names the step has. Elsewhere the remark name
   * wins, and an empty one falls back to `name`.
   */
  private nameAt({remark_name, name}: ClueTrailStep, place: number) {
    return place === 0 ? '您' : remark_name || name;
  }

  private renderStep(step: ClueTrailStep, place: number) {
    // A row is given just its own step, so the neighbours come from the list. With three steps,
    // place 0 has no step before it and gets only the line below, place 1 gets both lines, and
    // place 2 gets only the one above. If the ref is not set yet, the row has no lines.
    const steps: ClueTrailStep[] = this.list.current?.getData() ?? [];
    const before = steps[place - 1];
    const content = contentOf(step.content_subtype_desc);
    return (
      <TouchableOpacity style={styles.step} accessibilityRole="link" onPress={() => this.open(step, place === 0)}>
        <View style={styles.trail}>
          <View style={styles.above}>{before ? <Line /> : null}</View>
          {place === 0 ? <OwnAvatar size={32} /> : <Avatar image={step.icon} size={32} />}
          {place < steps.length - 1 ? <Line isBelow /> : null}
        </View>
        <View style={styles.texts}>
          <Text style={styles.head} numberOfLines={1}>
            <Text style={styles.name}>{this.nameAt(step, place)}</Text> {whatHappened(step)}
          </Text>
          <View style={styles.panel}>
            {before ? (
              <Text style={styles.before} numberOfLines={1}>
                {this.nameAt(before, place - 1)} {whatHappened(before)}
              </Text>
            ) : null}
            <Text style={styles.title} numberOfLines={1}>
              {step.title}
            </Text>
            {content ? (
              <Text style={styles.before} numberOfLines={1}>
                {content.category ? `${content.category} · ` : ''}
                {content.name}
              </Text>
            ) : null}
          </View>
        </View>
        <Image source={Images.gray_right_arrow} style={styles.arrow} />
      </TouchableOpacity>
    );
  }
}

/** The line that ends above an avatar. With `isBelow`, the one that starts below it. */
const Line = ({isBelow = false}) => (
  <View style={[styles.join, isBelow && styles.below]}>
    <View style={styles.line} />
    <View style={styles.dot} />
  </View>
);

/**
 * `above` keeps its 16 points even when it is empty, so the first avatar sits as far down as the
 * others. `below` reverses the column of `Line`, which puts the dot next to the avatar in both
 * cases.
 */
const styles = StyleSheet.create({
  step: {paddingHorizontal: 16, flexDirection: 'row', gap: 12, backgroundColor: Colors.white},
  trail: {width: 32, alignItems: 'center'},
  above: {height: 16},
  join: {flex: 1, alignItems: 'center'},
  below: {flexDirection: 'column-reverse'},
  line: {flex: 1, width: 1.5, backgroundColor: Colors.blue_3377FF},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.blue_3377FF},
  texts: {flex: 1, paddingTop: 18, paddingBottom: 14, gap: 10},
  head: {fontSize: 13, color: Colors.gray_9FA9BA},
  name: {fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  panel: {padding: 12, gap: 6, borderRadius: 6, backgroundColor: Colors.gray_F5F5F7},
  before: {fontSize: 12, color: Colors.gray_9FA9BA},
  title: {fontSize: 14, color: Colors.black_262626},
  arrow: {marginTop: 22},
});
