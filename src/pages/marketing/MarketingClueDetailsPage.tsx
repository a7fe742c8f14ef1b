import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/Avatar';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {mineHeaderImgUrl} from '../../core/api/account';
import {type ClueTrailStep, marketingShareLink} from '../../core/api/marketing';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {contentOf} from '../../core/contentOf';
import {getH5Url} from '../../core/environment';
import {Images} from '../../core/Images';
import {nameOf} from '../../core/nameOf';
import {getTimeCount, getTimeDiff} from '../../core/relativeTimes';
import {ID_KEHUDIANJI, ID_TOUXIANG, PAGE_VENTARO_YXZS, PAGE_VENTARO_YXZS_XIANSUOGUIJI} from '../../core/StatIds';
import {openVisitor} from '../../core/visitors';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';

const whatHappened = ({time, action, duration}: ClueTrailStep) => {
  const deed = {0: `浏览了 ${getTimeCount(duration || 0, true, true)}`, 1: '转发了'}[action] ?? '';
  return `${getTimeDiff(time)} ${deed}`;
};

/** From whom to whom something went that the manager had shared. */
export class MarketingClueDetailsPage extends BasePage {
  override pageTitle = '线索明细';

  override getPageName() {
    return PAGE_VENTARO_YXZS_XIANSUOGUIJI;
  }

  private request: ListRequest = (_page, _rows, done) => {
    const {clue_id} = this.getParam<{clue_id?: string} | undefined>('item') ?? {};
    if (clue_id) {
      marketingShareLink(clue_id, done);
    } else {
      done(true, []);
    }
  };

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

  private steps: ClueTrailStep[] = [];

  private nameAt(step: ClueTrailStep, place: number) {
    return place === 0 ? '您' : nameOf(step);
  }

  private renderStep(step: ClueTrailStep, place: number) {
    this.steps[place] = step;
    const before = this.steps[place - 1];
    const content = contentOf(step.content_subtype_desc);
    return (
      <TouchableOpacity style={styles.step} accessibilityRole="link" onPress={() => this.open(step, place === 0)}>
        <View style={styles.trail}>
          <View style={[styles.line, place === 0 && styles.start]} />
          <Avatar image={place === 0 ? mineHeaderImgUrl() : step.icon} size={32} />
          <View style={[styles.line, styles.on]} />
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
                {content.category} · {content.name}
              </Text>
            ) : null}
          </View>
        </View>
        <Image source={Images.gray_right_arrow} style={styles.arrow} />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  step: {paddingHorizontal: 16, flexDirection: 'row', gap: 12, backgroundColor: Colors.white},
  trail: {width: 32, alignItems: 'center'},
  line: {width: 1.5, height: 14, backgroundColor: Colors.blue_3377FF},
  start: {backgroundColor: Colors.transparent},
  on: {flex: 1},
  texts: {flex: 1, paddingTop: 18, paddingBottom: 14, gap: 10},
  head: {fontSize: 13, color: Colors.gray_9FA9BA},
  name: {fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  panel: {padding: 12, gap: 6, borderRadius: 6, backgroundColor: Colors.gray_F5F5F7},
  before: {fontSize: 12, color: Colors.gray_9FA9BA},
  title: {fontSize: 14, color: Colors.black_262626},
  arrow: {marginTop: 22},
});
