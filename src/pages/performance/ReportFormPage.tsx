import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  insertYejihuibaoReport,
  queryYejihuibaoReport,
  queryYejihuibaoState,
  type ReportIndicator,
  type ReportTask,
  reportTask,
} from '../../core/api/performance';
import {partOf} from '../../core/api/shapes';
import {askCovered} from '../../core/asking/askCovered';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {typedNumber} from './numberInput';
import {refusalOf} from './refusalOf';
import {renderTianbaoStateView} from './SmallTag';

type ReportFormState = {huibaoData?: ReportIndicator[]; hasFailed?: boolean};

type FormParams = {
  /** A message that reminds of a report knows only some of it. */
  data: Partial<ReportTask>;
  /** Told at once what became of the report. */
  callBackData: (change: Partial<ReportTask>) => void;
  /** Called when it was handed in, or reviewed. What a leader enters for a member isn't sent yet: it gets that. */
  callback: (entries: ReportIndicator[]) => void;
};

/** A report that is filled in, to be kept for later or handed in. */
export abstract class ReportFormPage<Params extends object = object> extends BasePage<
  ReportFormState,
  FormParams & Params
> {
  override pageTitle = '业绩报送';
  override state: ReportFormState = {};
  protected data = partOf(reportTask)(this.getParam('data')) ?? {};
  /** Something was entered, or a screen was opened to enter it. */
  protected hasEdit = false;
  /** What may have been handed in, as the answer was lost: unless it was changed since, nothing would be lost by leaving. */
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
    // A message that reminds of a report can't tell whether it was handed in since.
    if (this.data.report_submit === undefined) {
      this.loadState();
    }
  };

  /** A message may have named half of a report. */
  private get isKnown() {
    return this.key.every((part) => part !== undefined);
  }

  private get key() {
    const {staff_id, dept_id, date, plan_id} = this.data as ReportTask;
    return [staff_id, dept_id, date, plan_id] as const;
  }

  private loadState = this.need(
    () => queryYejihuibaoState(...this.key),
    (state) => {
      this.takeState(state === 'submitted');
      if (this.data.report_submit && this.sent === this.state.huibaoData) {
        this.hasEdit = false;
      }
    },
  );

  /** Opened again as one that was never handed in, the report could be saved as a mere draft. */
  private takeState(report_submit?: boolean) {
    this.data = {...this.data, report_submit};
    (this as BasePage<ReportFormState, FormParams>).callback({report_submit}, 'callBackData');
    this.forceUpdate();
  }

  /** Nothing is saved before it is known whether the report was handed in. */
  private whenKnown(goOn: () => void) {
    if (this.data.report_submit !== undefined) {
      goOn();
      return;
    }
    askCovered(
      this,
      () => queryYejihuibaoState(...this.key),
      (state) => {
        this.takeState(state === 'submitted');
        goOn();
      },
    );
  }

  /** Changes the report, and remembers that somebody did. */
  protected edit(change: (indicators: ReportIndicator[]) => ReportIndicator[]) {
    this.hasEdit = true;
    this.setState(({huibaoData}) => ({huibaoData: huibaoData && change(huibaoData)}));
  }

  /** The report with numbers in place of what was typed. Nothing while there is no report, or a required value is missing. */
  protected completeReport() {
    const report = this.numbers;
    if (!report?.length) {
      return undefined;
    }
    this.setState({huibaoData: report});
    if (report.some(({required, value}) => required && value == null)) {
      Toast.show('请完成所有必填指标');
      return undefined;
    }
    return report;
  }

  private get numbers() {
    return this.state.huibaoData?.map((indicator) => ({...indicator, value: typedNumber(indicator.value)}));
  }

  protected pressSubmit() {
    if (this.completeReport()) {
      this.whenKnown(() => (this.data.report_submit ? this.sumbitOrSaveReport() : this.askToSubmit()));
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
    const {huibaoData} = this.state;
    const refuse = refusalOf(this, leave);
    askCovered(
      this,
      () => insertYejihuibaoReport(...this.key, this.numbers ?? [], submit),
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
        // Only the answer may have been lost.
        if (submit && !this.data.report_submit && typeof code !== 'string') {
          this.takeState(undefined);
          if (!this.isUnmount) {
            this.sent = huibaoData;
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
      // It stays as it was handed in: there are no drafts of it.
      this.showTwoBtnDialog('提示', '内容未提交，确定退出？', '继续编辑', '直接退出', null, leave);
      return;
    }
    const save = () => (this.data.report_submit ? this.askToLeave(leave) : this.sumbitOrSaveReport(false, leave));
    this.showTwoBtnDialog('提示', '是否保存录入?下次进入继续录入', '直接离开', '保存后离开', leave, () =>
      this.whenKnown(save),
    );
  }

  override renderRightView(): ReactNode {
    return <RightViewTextButton buttonText="提交" onButtonPress={() => this.pressSubmit()} />;
  }

  /** Which report it is. */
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

  /** Stands below the card while there are no indicators. */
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
