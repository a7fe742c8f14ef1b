import type {ReactNode} from 'react';
import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Switch} from '../../commonView/fields/Switch';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  insertReview,
  queryDeptYejiComment,
  type ReportTask,
  type ReviewItem,
  type ReviewRecord,
  reportTask,
  type StoredReview,
} from '../../core/api/performance';
import {partOf} from '../../core/api/shapes';
import {saving} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {REVIEW_PUBLISHED} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {CountedField} from './CountedField';
import {ReviewActions} from './ReviewActions';
import {refusalOf} from './refusalOf';
import {YejiPraiseSwipeList} from './YejiPraiseSwipeList';

type State = {
  /** Missing until it is known whether the server has a review already. */
  review?: ReviewRecord;
  hasFailed?: boolean;
};

type Items = 'praise' | 'remind';

const NEW_REVIEW: ReviewRecord = {
  overview: '',
  praise: [],
  remind: [],
  deployment: '',
  display_detail: 'Y',
  submit: false,
};

const MOST = 1000;

/** After this time the keyboard has slid away. */
const KEYBOARD_MS = 300;
/** After this time the published review has slid in. */
const OPENING_MS = 1000;

/** Whether the server may have a review already. A `review_store_time` of 0 stands for a try to save it that got no answer. */
const mayBeStored = (task?: ReportTask) =>
  task?.review_submit || task?.review_push_time != null || task?.review_store_time != null;

type Params = {
  deptData: Partial<ReportTask>;
  /** Called at once when the review was saved or published, with the changes in its task. */
  callBackData: (change: Partial<ReportTask>) => void;
  /** Called afterwards, when the opener may load its list again. */
  callback: () => void;
};

const tellPublished = () => raiseEvent(REVIEW_PUBLISHED);

/** Where a leader writes the review of a department's report. */
export class AddCommentsPage extends BasePage<State, Params> {
  private given = partOf(reportTask)(this.getParam('deptData'));
  private task = this.given?.date ? (this.given as ReportTask) : undefined;
  override pageTitle = mayBeStored(this.task) ? '修改点评' : '添加点评';
  override state: State = {review: mayBeStored(this.task) ? undefined : NEW_REVIEW};
  /** Whether the user has entered something, or has opened a screen to do so. */
  private hasEdit = false;
  /** What was published without getting an answer. If it has arrived, it mustn't be saved as a draft. */
  private sent?: ReviewRecord;

  override componentDidMount() {
    super.componentDidMount();
    if (!this.state.review) {
      this.request();
    }
  }

  private queryStored = () => {
    const {dept_id, plan_id, date} = this.task as ReportTask;
    return queryDeptYejiComment(dept_id, plan_id, date);
  };

  private request = () => {
    const {review_submit, review_push_time, review_store_time} = this.task as ReportTask;
    askFirst(this, this.queryStored, (review) => {
      if (review) {
        this.setState({review: {...review, display_detail: review.display_detail || 'Y'}});
      } else if (review_submit || review_push_time || review_store_time) {
        // The task says that there is a review. With an empty form, the user would save a new one over it.
        this.setState({hasFailed: true});
      } else {
        this.setState({review: NEW_REVIEW});
      }
    });
  };

  /** Whether the review has been published. It can't be saved as a draft then. */
  private get isPublished() {
    return this.task?.review_submit || this.state.review?.submit || false;
  }

  private edit(change: (review: ReviewRecord) => Partial<ReviewRecord>) {
    this.hasEdit = true;
    this.setState(({review}) => ({review: review && {...review, ...change(review)}}));
  }

  private addItem(kind: Items) {
    Keyboard.dismiss();
    setTimeout(() => {
      if (this.isResume) {
        this.openItem(kind, {data: {}}, (item) => this.edit((review) => ({[kind]: [...review[kind], item]})));
      }
    }, KEYBOARD_MS);
  }

  private editItem(kind: Items, item: ReviewItem) {
    this.hasEdit = true;
    this.openItem(kind, {data: item, isAdd: false}, (edited) =>
      this.edit((review) => ({[kind]: review[kind].map((one) => (one === item ? edited : one))})),
    );
  }

  private openItem(
    kind: Items,
    params: {data: Partial<ReviewItem>; isAdd?: boolean},
    callback: (item: ReviewItem) => void,
  ) {
    const {plan_id, dept_id} = this.task as ReportTask;
    this.navigate('YejiAddPersonCommentPage', {...params, isPraise: kind === 'praise', plan_id, dept_id, callback});
  }

  private save = () => {
    if (!this.sent) {
      this.addComments(true);
      return;
    }
    askBlocking(this, this.queryStored, (stored) => {
      if (stored?.submit) {
        this.hasEdit &&= this.sent !== this.state.review;
        this.takePublished();
        this.showAsKnown();
        Toast.show('点评已生成，如有修改请重新生成');
      } else {
        this.sent = undefined;
        this.addComments(true);
      }
    });
  };

  private addComments(isSave: boolean) {
    const {review} = this.state;
    const {praise, remind, display_detail, ...typed} = review as ReviewRecord;
    const [overview, deployment] = [typed.overview.trim(), typed.deployment.trim()];
    if (!overview && !praise.length && !remind.length && !deployment) {
      Toast.show('请填写信息');
      return;
    }
    const {staff_id, dept_id, plan_id, date, name} = this.task as ReportTask;
    const refuse = refusalOf(this, () => this.closePage());
    askBlocking(
      this,
      () =>
        saving(
          insertReview({
            staff_id,
            dept_id,
            plan_id,
            date,
            name,
            overview,
            praise,
            remind,
            deployment,
            display_detail: display_detail === 'Y',
            submit: !isSave,
          }),
          tellPublished,
        ),
      (stored) => (isSave ? this.finish() : this.showPublished(stored)),
      (message, code) => {
        refuse(message, code);
        if (typeof code !== 'string' && !isSave) {
          this.sent = review;
        }
        // Without an answer, the review may have been saved all the same. The 0 makes this screen ask for it when it is opened
        // again.
        if (typeof code !== 'string' && !mayBeStored(this.task)) {
          this.tellOpener({review_store_time: 0});
        }
      },
    );
  }

  private finish() {
    this.tellOpener({review_store_time: Date.now()});
    this.callback();
    Toast.show('保存成功');
    this.closePage();
  }

  private showPublished(stored: StoredReview) {
    this.takePublished();
    // Not in `showAsKnown`: a push message may replace the published review, and then that is never called.
    this.hasEdit = false;
    if (this.isStillHere()) {
      const data = {...stored, super_dept_name: stored.super_dept_name ?? '', from: 'SCDP'};
      this.push('YejiDianPingDetailPage', {data, showShare: 1, callBack: this.showAsKnown});
    } else {
      this.showAsKnown();
    }
    setTimeout(() => this.callback(), OPENING_MS);
  }

  private takePublished() {
    this.tellOpener({review_push_time: Date.now(), review_submit: true});
    tellPublished();
    this.setState(({review}) => ({review: review && {...review, submit: true}}));
  }

  private showAsKnown = () => {
    this.pageTitle = '修改点评';
    this.forceUpdate();
  };

  /**
   * Tells the opener about the review at once. Otherwise it might open this screen for a new one, which would be saved over it.
   */
  private tellOpener(change: Partial<ReportTask>) {
    this.callback(change, 'callBackData');
  }

  override hasUnsaved() {
    return this.hasEdit;
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '内容未保存，确定离开', '直接离开', '继续编辑', leave, null, false);
  }

  override renderPage() {
    const {task} = this;
    const {review, hasFailed = false} = this.state;
    if (!task) {
      return renderEmptyComponent();
    }
    if (!review) {
      return <PendingView hasFailed={hasFailed} onRetry={this.request} />;
    }
    return (
      <>
        <ScrollView
          style={styles.page}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <Text style={styles.title}>{task.name}业绩点评</Text>
          <Text style={styles.date}>{translateShowDate(task.date)}</Text>
          <View style={styles.card}>{this.renderForm(review)}</View>
        </ScrollView>
        <ReviewActions canSave={!this.isPublished} onSave={this.save} onPublish={() => this.addComments(false)} />
      </>
    );
  }

  private renderForm({overview, deployment, display_detail}: ReviewRecord) {
    const isDetailed = display_detail === 'Y';
    return (
      <>
        <View style={styles.line}>
          <Text style={styles.question}>点评是否显示明细</Text>
          <Text style={styles.option}>{isDetailed ? '点评展示明细' : '仅展示指标总数'}</Text>
          <Switch
            label="点评是否显示明细"
            isOn={isDetailed}
            onPress={() =>
              this.setState(({review}) => ({review: review && {...review, display_detail: isDetailed ? 'N' : 'Y'}}))
            }
          />
        </View>
        <Heading text="点评概述" />
        <CountedField
          value={overview}
          maxLength={MOST}
          placeholder="请输入点评..."
          height={120}
          hasCounter={false}
          onChangeText={(typed) => this.edit(() => ({overview: typed}))}
        />
        {this.renderItems('praise', '表扬')}
        {this.renderItems('remind', '提醒')}
        <Heading text="下步部署" />
        <CountedField
          value={deployment}
          maxLength={MOST}
          placeholder="请输入下步部署..."
          height={120}
          onChangeText={(typed) => this.edit(() => ({deployment: typed}))}
        />
      </>
    );
  }

  private renderItems(kind: Items, name: string) {
    const items = this.state.review?.[kind] ?? [];
    return (
      <>
        <Heading text={name}>
          <TouchableOpacity
            hitSlop={12}
            accessibilityRole="button"
            accessibilityLabel={`添加${name}`}
            onPress={() => this.addItem(kind)}
          >
            <Image source={Images.add_dianping} />
          </TouchableOpacity>
        </Heading>
        <YejiPraiseSwipeList
          data={items}
          onPress={(item) => this.editItem(kind, item)}
          onDelete={(item) => this.edit((review) => ({[kind]: review[kind].filter((one) => one !== item)}))}
        />
      </>
    );
  }
}

/** "2020-03-05" as "2020年03月05日"; any other text stays. */
const translateShowDate = (date: string) =>
  date.length === 10 ? `${date.slice(0, 4)}年${date.slice(5, 7)}月${date.slice(8)}日` : date;

const Heading = ({text, children}: {text: string; children?: ReactNode}) => (
  <View style={styles.line}>
    <Text style={styles.heading}>{text}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.blue_1379FF},
  content: {flexGrow: 1, padding: 15},
  title: {marginTop: 5, fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: Colors.white},
  date: {marginTop: 4, marginBottom: 15, fontSize: 14, color: Colors.white},
  card: {flexGrow: 1, paddingHorizontal: 15, paddingBottom: 20, borderRadius: 8, backgroundColor: Colors.white},
  line: {height: 48, marginTop: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  question: {flex: 1, fontSize: 14, color: Colors.black_262626},
  option: {marginRight: 8, fontSize: 12, color: Colors.gray_999999},
  heading: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
});
