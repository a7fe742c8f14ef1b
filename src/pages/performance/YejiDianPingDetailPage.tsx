import {StyleSheet, TouchableOpacity} from 'react-native';
import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import type {StoredReview} from '../../core/api/performance';
import {getH5Url} from '../../core/environment';
import type {Id} from '../../core/ids';
import type {PageProps} from '../../core/PageView';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** `from` tells the web page where it was opened: in the editor ("SCDP"), the history ("LSJL") or the team centre ("TDZX"). */
type ShownReview = Partial<StoredReview> & {from?: string};

type Params = {
  data: ShownReview;
  /** A push message sends only this, and no `data`. */
  review_id: Id;
  /** Called when the page is left. */
  callBack: (back: {backModify: boolean}) => void;
};

/** The web page with a published review. A user who has just written the review can go back from here to change it. */
export class YejiDianPingDetailPage extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    const review = this.getParam('data', {review_id: this.getParam('review_id')});
    const {review_id, dept_name, super_dept_name, from} = review;
    this.url = getH5Url('performancereport', {review_id, dept_name, super_dept_name, from});
    this.state = {...this.state, title: '点评详情'};
    this.showShare = this.getParam('showShare', 0);
  }

  override tellClosed() {
    this.callback({backModify: true}, 'callBack');
    super.tellClosed();
  }

  override renderTitleRightView(color: string) {
    return this.showShare ? (
      <TouchableOpacity accessibilityRole="button" onPress={() => this.closePage()}>
        <Text style={[styles.modify, {color}]}>修改</Text>
      </TouchableOpacity>
    ) : null;
  }
}

const styles = StyleSheet.create({modify: {fontSize: 16 * adjustScale}});
