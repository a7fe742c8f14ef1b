import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {PendingView} from '../../../commonView/lists/PendingView';
import {type CustomerRemark, editCustomerRemark, getCustomerRemark, type ReportKind} from '../../../core/api/reports';
import {list, type Of, record, text} from '../../../core/api/shapes';
import {askBlocking} from '../../../core/asking/askBlocking';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import type {Id} from '../../../core/ids';
import {deleteReportDir, isFileName} from '../../../core/native/ZCJSReportModule';
import {GAIN} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {AddTile, ItemActions} from '../itemViews';
import {changing, forgetLost, undoLost} from '../lostChanges';
import {jumpFirstReport} from '../open';
import {kindOfType} from '../reportKinds';

type Question = {
  /** The field of the memo that holds the answer. */
  type: string;
  title: string;
  /** A heading above this question and those that follow. */
  heading?: string;
  isMain?: boolean;
  /** The height of the answer's box. */
  height?: number;
};

/** A question with its answer, as it is handed to the page that edits it. */
const memoItem = record({type: text, title: text, value: text});
export type Memo = Of<typeof memoItem>;
export const memoItems = list(memoItem);

type Params = {
  report_id: Id;
  /** Missing if a message has opened the memo. The report's own screen then asks for it. */
  report_name: string;
  /** Called when the proposal is written again. */
  callback: () => void;
};

/** `shown` is the memo before the change. */
export const saveMemo = (reportId: Id, memo: CustomerRemark, shown: CustomerRemark) =>
  changing(reportId, 'memo', editCustomerRemark(reportId, memo), () => editCustomerRemark(reportId, shown));

/** The memo of a talk with the client. The proposal can be written again to include it. */
export abstract class NotesPage extends BasePage<{remark?: CustomerRemark; hasFailed: boolean}, Params> {
  override pageTitle = '客户备忘';
  override state: {remark?: CustomerRemark; hasFailed: boolean} = {hasFailed: false};

  protected abstract readonly kind: ReportKind;
  protected abstract questions: Question[];

  private reportId = String(this.getParam('report_id', ''));

  override componentDidMount() {
    super.componentDidMount();
    if (isFileName(this.reportId)) {
      this.load();
    }
  }

  override getCustomDialogProps() {
    return {rightBtnColor: GAIN};
  }

  private load = () =>
    askFirst(
      this,
      () => getCustomerRemark(this.reportId),
      (remark) => {
        forgetLost(this.reportId, 'memo');
        const blank = Object.fromEntries(this.questions.map(({type}) => [type, '']));
        this.setState({remark: {...blank, ...remark}});
      },
    );

  private edit(remark: CustomerRemark, isEdit: boolean, index: number) {
    const items = this.questions.map(({type, title}): Memo => ({type, title, value: remark[type] ?? ''}));
    this.push('EditNotePage', {
      value: items.slice(index, isEdit ? index + 1 : undefined),
      isEdit,
      data: remark,
      report_id: this.reportId,
      callback: (changed: CustomerRemark) => this.setState({remark: changed}),
    });
  }

  private clear(remark: CustomerRemark, type: string) {
    const cleared = {...remark, [type]: ''};
    this.showTwoBtnDialog(null, '确定清空该备忘？', '取消', '清空备忘', null, () =>
      askBlocking(
        this,
        () => saveMemo(this.reportId, cleared, remark),
        () => {
          this.setState({remark: cleared});
          Toast.show('操作成功');
        },
      ),
    );
  }

  /** Deletes the report's files. The report's web page then makes new ones. */
  private regenerate = () =>
    askBlocking(
      this,
      () => undoLost(this.reportId),
      () =>
        deleteReportDir(this.reportId, () => {
          if (this.isStillHere()) {
            this.callback();
            const {isZCJY} = kindOfType(this.kind);
            jumpFirstReport(this.navigate, this.reportId, this.getParam('report_name'), undefined, isZCJY);
          }
        }),
    );

  override renderPage() {
    const {remark, hasFailed} = this.state;
    if (!isFileName(this.reportId)) {
      return null;
    }
    return (
      <View style={styles.page}>
        <ScrollView>
          <Text style={styles.caption}>客户备忘</Text>
          {remark ? (
            this.questions.map((question, i) => this.renderQuestion(question, i, remark))
          ) : (
            <PendingView hasFailed={hasFailed} onRetry={this.load} />
          )}
        </ScrollView>
        <WideButton text="重新生成" style={styles.button} onPress={this.regenerate} />
      </View>
    );
  }

  private renderQuestion(
    {type, title, heading, isMain, height = 120}: Question,
    index: number,
    remark: CustomerRemark,
  ) {
    const answer = remark[type];
    return (
      <View key={type} style={styles.block}>
        {heading ? <Text style={styles.heading}>{heading}</Text> : null}
        <Text style={[styles.question, isMain && styles.main]}>{title}</Text>
        {answer ? (
          <>
            <TouchableOpacity
              style={[styles.box, {height}]}
              accessibilityRole="button"
              onPress={() => this.edit(remark, true, index)}
            >
              <Text style={styles.answer} numberOfLines={Math.floor((height - 2 * PADDING) / LINE_HEIGHT)}>
                {answer}
              </Text>
            </TouchableOpacity>
            <ItemActions
              deleteText="清空"
              onEdit={() => this.edit(remark, true, index)}
              onDelete={() => this.clear(remark, type)}
            />
          </>
        ) : (
          <AddTile text="添加" style={{height}} onPress={() => this.edit(remark, false, index)} />
        )}
      </View>
    );
  }
}

const LINE_HEIGHT = 20;
const PADDING = 10;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  caption: {padding: 16, paddingBottom: 8, fontSize: 13, color: Colors.gray_9FA9BA},
  block: {marginBottom: 10, padding: 16, paddingBottom: 16, gap: 12, backgroundColor: Colors.white},
  heading: {fontSize: 16, lineHeight: 24, fontWeight: '600', color: Colors.black_262626},
  question: {fontSize: 14, lineHeight: 22, color: Colors.black_262626},
  main: {fontSize: 16, lineHeight: 24, fontWeight: '600'},
  box: {padding: PADDING, borderRadius: 8, backgroundColor: Colors.gray_F5F5F7},
  answer: {fontSize: 14, lineHeight: LINE_HEIGHT, color: Colors.black_595959},
  button: {margin: 16},
});
