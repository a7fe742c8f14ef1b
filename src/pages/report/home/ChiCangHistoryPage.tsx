import {StyleSheet, View} from 'react-native';
import {EditableListPage} from '../../../commonView/lists/EditableListPage';
import {deleteAnalysisReport, getAnalysisReportHistoryList, type ReportRecord} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {Logger} from '../../../core/Logger';
import {deleteReportDir} from '../../../core/native/ZCJSReportModule';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {Header} from '../../../tessara/Header';
import {openReport} from '../open';
import {type KindInfo, reportKinds} from '../reportKinds';
import {HistroyReportItem, reportCard} from './HistroyReportItem';
import {DELETE_WIDTH, ReportDeleteBar} from './ReportDeleteBar';

type Params = {
  /** The place of the kind of report in `reportKinds`. */
  index: number;
};

/** All reports of one kind. */
export class ChiCangHistoryPage extends EditableListPage<ReportRecord, Params> {
  protected words = {deleted: '已删除报告'};
  protected override hasPages = true;
  protected override managesFromTop = true;
  protected override rowStyle = reportCard;
  private kind = reportKinds[this.getParam('index', 0)] ?? (reportKinds[0] as KindInfo);

  protected request: ListRequest<ReportRecord> = (page, size, done) =>
    getAnalysisReportHistoryList(page, size, this.kind.type, done);

  protected idOf({report_id}: ReportRecord) {
    return report_id;
  }

  protected remove(ids: Id[]) {
    Logger.log('ChiCangHistoryPage', `delete ${ids}`);
    // The request could also say "all". That would delete reports that were created after these were ticked.
    return deleteAnalysisReport(ids, false, this.kind.type);
  }

  protected override deleted(ids: Id[]) {
    for (const id of ids) {
      deleteReportDir(id);
    }
    super.deleted(ids);
  }

  protected open(report: ReportRecord) {
    openReport(this.push, this.kind, report);
  }

  protected override listSettings(): Partial<CommonListViewProps<ReportRecord>> {
    const {isSetting} = this.state;
    return {
      initRefresh: true,
      pageStart: 1,
      enableLoadMore: !isSetting,
      ListHeaderComponent: <View style={styles.gap} />,
      separatorHeight: 12,
      separatorColor: Colors.gray_F5F5F7,
      emptyMsg: this.kind.history.emptyMsg,
      rightOpenValue: -DELETE_WIDTH,
      renderHiddenItem: (data, rowMap) =>
        isSetting ? null : <ReportDeleteBar data={data} rowMap={rowMap} onRowDelete={this.onRowDelete} />,
    };
  }

  protected override manage() {
    Logger.log('ChiCangHistoryPage', `isSetting=${!this.state.isSetting} rows=${this.rows.length}`);
    super.manage();
  }

  override renderPageTitle() {
    const {isSetting} = this.state;
    return (
      <Header
        title={isSetting ? '管理' : this.kind.history.title}
        canGoBack={!isSetting}
        onLeftViewPress={() => this.closePage()}
        rightView={this.hasData() ? this.renderManageButton('完成', Images.icon_guanli) : null}
      />
    );
  }

  protected renderRow(report: ReportRecord) {
    return <HistroyReportItem item={report} isEditable={this.state.isSetting} />;
  }
}

const styles = StyleSheet.create({
  gap: {height: 12},
});
