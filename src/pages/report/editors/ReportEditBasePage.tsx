import {createRef, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {PendingView} from '../../../commonView/lists/PendingView';
import {type ChicangItem, generateAnalysisReport} from '../../../core/api/reports';
import {askBlocking} from '../../../core/asking/askBlocking';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GOTO_ZICHAN_MAIN_PAGE} from '../../../core/EventNames';
import {type Id, isSameId} from '../../../core/ids';
import {hasUnsavedAbove} from '../../../core/openPages';
import {ID_BIANJI, ID_SHENGCHENGJIEGUO, PAGE_VENTARO_JIJINJIANSHI} from '../../../core/StatIds';
import {GAIN} from '../../../core/texts/money';
import {IOSBottomBarHeight} from '../../../tessara/ScreenMetrics';
import {Toast} from '../../../tessara/Toast';
import {
  INPUT_ZPHJIANYISHU,
  type InputType,
  inputWays,
  loadReport,
  openInputPage,
  type ReportContent,
  type ReportHead,
  saveHoldings,
  sendHoldings,
} from '../holdings';
import {finishedAmount} from '../inputForm/enteredFunds';
import {forgetLost, undoLost} from '../lostChanges';
import {jumpFirstReport} from '../open';
import {kindOfType} from '../reportKinds';
import {FundColumn} from './FundColumn';
import {fundLists} from './fundLists';

/** Each list needs at least so many funds before the report can be written. */
const LEAST_FUNDS = 3;

const fieldOf = (type: InputType) => (type === INPUT_ZPHJIANYISHU ? 'origin' : 'funds');

/** What the editors of all kinds of report are opened with. */
type EditorParams = {
  reportId: Id;
  name: string;
  /** False for a report that was created just now: there is nothing to load. */
  isNeedList: boolean;
};

type State = {
  report: ReportContent;
  hasLoaded: boolean;
  hasFailed: boolean;
};

/**
 * What the editors of the three kinds of report share: rows about the report, its lists of funds, and the button that asks the
 * server to write it. Each change is saved at once, together with the whole report. So the report must have loaded before
 * anything can be changed.
 */
export abstract class ReportEditBasePage extends BasePage<State, EditorParams> {
  override pageTitle = '编辑建议书';
  protected reportBtn = '生成建议书';
  /** The report's lists of funds, from top to bottom. */
  protected abstract lists: [InputType, ...InputType[]];

  override state: State = {
    report: {
      reportId: this.getParam('reportId', ''),
      reportName: this.getParam('name', ''),
      riskLevelValue: null,
      funds: [],
      origin: [],
    },
    hasLoaded: false,
    hasFailed: false,
  };

  protected column = createRef<FundColumn>();

  private get kind() {
    return kindOfType(inputWays[this.lists[0]].kind);
  }

  override getPageName() {
    return `${PAGE_VENTARO_JIJINJIANSHI}.${this.kind.eventId}.${ID_BIANJI}`;
  }

  override componentDidMount() {
    super.componentDidMount();
    for (const type of this.lists) {
      this.listen(inputWays[type].event, ({reportId, choosedData}) => {
        if (isSameId(reportId, this.state.report.reportId)) {
          this.change({[fieldOf(type)]: choosedData});
        }
      });
    }
    // The user has closed the finished report, and doesn't want to return to its editor. But a push message may have shown the report
    // while they were typing a change to it.
    this.listen(GOTO_ZICHAN_MAIN_PAGE, (id) => {
      if (isSameId(id, this.state.report.reportId) && !hasUnsavedAbove(this.props.navigation, this.route?.key)) {
        this.closePage();
      }
    });
    if (this.state.report.reportId) {
      this.load();
    }
  }

  protected load() {
    askFirst(
      this,
      () => loadReport(this.kind.type, this.state.report.reportId),
      (report) => {
        forgetLost(report.reportId, 'funds');
        this.setState({report, hasLoaded: true});
      },
    );
  }

  /** Shows a change that the server has saved. */
  protected change(part: Partial<ReportContent>, done?: () => void) {
    this.setState(({report}) => ({report: {...report, ...part}}), done);
  }

  protected get head(): ReportHead {
    const {reportId, reportName, riskLevelValue} = this.state.report;
    return {reportId, reportName, riskLevelValue};
  }

  protected fundsOf(type: InputType) {
    return this.state.report[fieldOf(type)];
  }

  /** The report's other list, which is always saved together with this one. Empty if the report has only one. */
  private otherThan(type: InputType) {
    const {funds, origin} = this.state.report;
    return fieldOf(type) === 'funds' ? origin : funds;
  }

  protected save(type: InputType, list: ChicangItem[]) {
    saveHoldings(this, type, this.head, list, this.otherThan(type));
  }

  protected saveLevel(riskLevelValue: number, saved?: () => void) {
    const [type] = this.lists;
    saveHoldings(this, type, {...this.head, riskLevelValue}, this.fundsOf(type), this.otherThan(type), () =>
      this.change({riskLevelValue}, saved),
    );
  }

  protected openNameEditor() {
    const [type] = this.lists;
    this.push('CompileReportNamePage', {
      ...this.head,
      type,
      chicangData: this.fundsOf(type),
      xjData: this.otherThan(type),
      callback: (reportName: string) => {
        this.change({reportName});
        // The screen that edits the name must have closed first.
        setTimeout(() => Toast.show('保存成功'), 300);
      },
    });
  }

  private gotoSelectPage = (type: InputType) => {
    const {limit} = inputWays[type];
    const [first] = this.lists;
    if (this.fundsOf(type).length === limit) {
      Toast.show(`最多可以选择${limit}支基金`);
    } else {
      this.push(fundLists[type].chooser, {
        ...this.head,
        type,
        choosedData: [...this.fundsOf(first)],
        xjData: [...this.otherThan(first)],
      });
    }
  };

  private gotoEditFundPage = (index: number, type: InputType) => {
    const list = this.fundsOf(type);
    openInputPage(this.push, type, this.head, {
      choosedData: list.slice(index, index + 1),
      otherData: list.filter((_, i) => i !== index),
      other: this.otherThan(type),
      reportIndex: index,
    });
  };

  private deleteReportListItem = (index: number, type: InputType) => {
    const rest = this.fundsOf(type).filter((_, i) => i !== index);
    this.showTwoBtnDialog(null, '确定删除该持仓？', '取消', '删除', null, () => this.save(type, rest));
  };

  /** Asks the server to write the report, or tells the user what is still missing. */
  protected abstract onGenerateAnalysisReport(): void;

  protected hasEnoughFunds() {
    const short = this.lists.find((type) => this.fundsOf(type).length < LEAST_FUNDS);
    if (short) {
      Toast.show(fundLists[short].tooFew);
    }
    return !short;
  }

  protected generate() {
    for (const type of this.lists) {
      const index = this.fundsOf(type).findIndex(({holding_value}) => !finishedAmount(holding_value));
      if (index >= 0) {
        this.column.current?.showFund(index, type);
        Toast.show(fundLists[type].noAmount);
        return;
      }
    }
    const {type, isZCJY, eventId} = this.kind;
    const {reportId, reportName} = this.head;
    const [list] = this.lists;
    const saveShown = () => sendHoldings(list, this.head, this.fundsOf(list), this.otherThan(list));
    askBlocking(
      this,
      async () => {
        const undone = await undoLost(reportId, saveShown);
        return undone.isSucc ? generateAnalysisReport(reportId, type) : undone;
      },
      () => {
        this.postEvent(`${eventId}.${ID_SHENGCHENGJIEGUO}`, PAGE_VENTARO_JIJINJIANSHI);
        if (this.isStillHere()) {
          jumpFirstReport(this.navigate, reportId, reportName, undefined, isZCJY);
        }
      },
    );
  }

  override getCustomDialogProps() {
    return {rightBtnColor: GAIN};
  }

  override renderPage() {
    const {report, hasLoaded, hasFailed} = this.state;
    if (!report.reportId) {
      return null;
    }
    if (!hasLoaded) {
      return <PendingView hasFailed={hasFailed} onRetry={() => this.load()} />;
    }
    return (
      <View style={styles.page}>
        <FundColumn
          ref={this.column}
          head={this.renderHeadListView()}
          lists={this.lists.map((type) => ({type, funds: this.fundsOf(type)}))}
          renderFooter={(fund, type) => this.renderFooterView(fund, type)}
          onAdd={this.gotoSelectPage}
          onEdit={this.gotoEditFundPage}
          onDelete={this.deleteReportListItem}
        />
        <View style={styles.foot}>
          <WideButton text={this.reportBtn} style={styles.button} onPress={() => this.onGenerateAnalysisReport()} />
        </View>
      </View>
    );
  }

  protected abstract renderHeadListView(): ReactNode;

  /** Draws the footer of a fund's card. */
  protected renderFooterView(_fund: ChicangItem, _type: InputType): ReactNode {
    return null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  foot: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    paddingBottom: 12 + IOSBottomBarHeight,
    backgroundColor: Colors.white,
  },
  button: {height: 48},
});
