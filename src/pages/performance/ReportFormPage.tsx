import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  insertYejihuibaoReport,
  queryYejihuibaoList,
  queryYejihuibaoReport,
  queryYejihuibaoState,
  type ReportIndicator,
  type ReportTask,
  reportTask,
} from '../../core/api/performance';
import type {Answer} from '../../core/api/request';
import {partOf} from '../../core/api/shapes';
import {askBlocking} from '../../core/asking/askBlocking';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {isSameId} from '../../core/ids';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {typedNumber} from './numberInput';
import {refusalOf} from './refusalOf';
import {renderTianbaoStateView} from './SmallTag';

type ReportFormState = {huibaoData?: ReportIndicator[]; hasFailed?: boolean};

type FormParams = {
  /** The report's task. A push message that reminds of the report may send only a part of it. */
  data: Partial<ReportTask>;
  /** Called at once when it becomes known whether the report was handed in, with this change in its task. */
  callBackData: (change: Partial<ReportTask>) => void;
  /**
   * Called after the report was handed in or reviewed. `YejiDailuPage` doesn't send anything, but calls this with what the leader
   * has entered for a member.
   */
  callback: (entries: ReportIndicator[]) => void;
};

const withNumbers = (report: ReportIndicator[]) =>
  report.map((indicator) => ({...indicator, value: typedNumber(indicator.value)}));

/** The form for a report, which the user can save as a draft or hand in. */
export abstract class ReportFormPage<Params extends object = object> extends BasePage<
  ReportFormState,
  FormParams & Params
> {
  override pageTitle = '业绩报送';
  override state: ReportFormState = {};
  /**
   * The report's task. `report_submit` is undefined while we don't know whether the report was handed in: when a push message has
   * opened the form, and when the user has handed the report in without getting an answer.
   */
  protected data = partOf(reportTask)(this.getParam('data')) ?? {};
  /** Whether the user has entered something, or has opened a screen to do so. */
  protected hasEdit = false;
  /**
   * The values that were handed in without getting an answer. If it turns out that they have arrived, and the user hasn't changed
   * them since, nothing is unsaved.
   */
  private sent?: ReportIndicator[];

  override componentDidMount() {
    super.componentDidMount();
    this.request();
  }

  protected request = () => {
    const {key} = this;
    if (!this.isKnown) {
      return;
    }
    askFirst(
      this,
      () => queryYejihuibaoReport(...key),
      (huibaoData) => this.setState({huibaoData}),
    );
    if (this.data.report_submit === undefined) {
      this.loadState();
      this.loadName();
    }
  };

  /** Whether it is known which report this is. A push message may name it only in part. */
  private get isKnown() {
    return this.key.every((part) => part !== undefined);
  }

  protected get key() {
    const {staff_id, dept_id, date, plan_id} = this.data as ReportTask;
    return [staff_id, dept_id, date, plan_id] as const;
  }

  private loadState = this.need(
    () => queryYejihuibaoState(...this.key),
    (state) => this.takeState(state === 'submitted'),
  );

  /** A push message may call the report something else than what is saved here, so the name comes from the user's own list. */
  private loadName = this.need(
    () => queryYejihuibaoList(),
    (tasks) => {
      const task = tasks.find(({staff_id, dept_id, date, plan_id}) =>
        [staff_id, dept_id, date, plan_id].every((part, i) => isSameId(part, this.key[i])),
      );
      if (task) {
        this.data = {...this.data, name: task.name};
        this.forceUpdate();
      }
    },
  );

  /**
   * Remembers whether the report was handed in, and tells the opener. Otherwise the opener could open it again as one that
   * wasn't, and it could be saved as a draft.
   */
  private takeState(report_submit: boolean | undefined) {
    this.data = {...this.data, report_submit};
    if (report_submit && this.sent === this.state.huibaoData) {
      this.hasEdit = false;
    }
    (this as BasePage<ReportFormState, FormParams>).callback({report_submit}, 'callBackData');
    this.forceUpdate();
  }

  /** Calls `goOn` when it is known whether the report was handed in. Nothing may be saved before that. */
  private whenKnown(goOn: (isSubmitted: boolean) => void) {
    const {report_submit} = this.data;
    if (report_submit !== undefined) {
      goOn(report_submit);
      return;
    }
    askBlocking(
      this,
      () => queryYejihuibaoState(...this.key),
      (state) => {
        const isSubmitted = state === 'submitted';
        this.takeState(isSubmitted);
        goOn(isSubmitted);
      },
    );
  }

  /** Changes the report, and remembers that the user has edited it. */
  protected edit(change: (indicators: ReportIndicator[]) => ReportIndicator[]) {
    this.hasEdit = true;
    this.setState(({huibaoData}) => ({huibaoData: huibaoData && change(huibaoData)}));
  }

  /**
   * The report with numbers in place of the typed texts. Undefined if there is no report yet, or if a required value is missing.
   */
  protected completeReport() {
    const report = withNumbers(this.state.huibaoData ?? []);
    if (report.length === 0) {
      return undefined;
    }
    this.setState({huibaoData: report});
    if (report.some(({required, value}) => required && value == null)) {
      Toast.show('请完成所有必填指标');
      return undefined;
    }
    return report;
  }

  protected send(submit: boolean, report: ReportIndicator[]): Answer {
    return insertYejihuibaoReport(...this.key, withNumbers(report), submit);
  }

  protected pressSubmit() {
    if (this.completeReport()) {
      this.whenKnown((isSubmitted) => (isSubmitted ? this.sumbitOrSaveReport() : this.askToSubmit()));
    }
  }

  private askToSubmit() {
    this.showTwoBtnDialog(
      '提示',
      '确定提交?提交后上级将收到你的汇报,本期汇报截止前可继续修改',
      '暂不提交仅保存',
      '确定提交',
      () => this.sumbitOrSaveReport(false),
      () => this.sumbitOrSaveReport(),
    );
  }

  protected sumbitOrSaveReport(submit = true, leave = () => this.closePage()) {
    const refuse = refusalOf(this, leave);
    askBlocking(
      this,
      () => this.send(submit, this.state.huibaoData ?? []),
      () => {
        Toast.show(submit ? '数据提交成功' : '数据保存成功');
        leave();
        if (submit) {
          this.takeState(true);
          this.callback();
        }
      },
      (message, code) => {
        refuse(message, code);
        // Without an answer, the report may have been handed in all the same, so we ask whether it was.
        if (submit && !this.data.report_submit && typeof code !== 'string') {
          this.takeState(undefined);
          if (!this.isUnmount) {
            this.sent = this.state.huibaoData;
            this.loadState();
          }
        }
      },
    );
  }

  override hasUnsaved() {
    return this.hasEdit;
  }

  override askToLeave(leave: () => void) {
    if (this.data.report_submit) {
      // A report that was handed in can't be saved as a draft, so the user isn't offered that.
      this.showTwoBtnDialog('提示', '内容未提交，确定退出？', '继续编辑', '直接退出', null, leave);
      return;
    }
    const save = (isSubmitted: boolean) => {
      if (!isSubmitted) {
        this.sumbitOrSaveReport(false, leave);
      } else if (this.hasEdit) {
        this.askToLeave(leave);
      } else {
        leave();
      }
    };
    this.showTwoBtnDialog('提示', '是否保存录入?下次进入继续录入', '直接离开', '保存后离开', leave, () =>
      this.whenKnown(save),
    );
  }

  override renderRightView(): ReactNode {
    return <RightViewTextButton buttonText="提交" onButtonPress={() => this.pressSubmit()} />;
  }

  /** The card that tells which report this is. */
  protected renderTopView() {
    const {name, date} = this.data;
    return (
      <View style={styles.card}>
        <View style={styles.what}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.date}>{date}</Text>
        </View>
        {renderTianbaoStateView(this.data)}
      </View>
    );
  }

  /** Shown below the card while there are no indicators. */
  protected renderPending() {
    const {huibaoData, hasFailed = false} = this.state;
    return this.isKnown && !huibaoData ? <PendingView hasFailed={hasFailed} onRetry={this.request} /> : null;
  }
}

const styles = StyleSheet.create({
  card: {
    margin: 15,
    marginBottom: 10,
    padding: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 12px rgba(38, 38, 38, 0.1)',
  },
  what: {flex: 1, gap: 6},
  name: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  date: {fontSize: 14, color: Colors.gray_999999},
});
