import {StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {EditableListPage} from '../../commonView/lists/EditableListPage';
import type {ChicangItem} from '../../core/api/reports';
import {Colors} from '../../core/Colors';
import {raiseEvent} from '../../core/events';
import {Logger} from '../../core/Logger';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';
import {allShown, barButton} from './fundChoice/importViews';
import {
  headOf,
  INPUT_JIANYISHU,
  INPUT_ZHENDUAN,
  INPUT_ZPHJIANYISHU,
  INPUT_ZPHXJJIANYISHU,
  inputTypeOf,
  inputWays,
  type ListParams,
  loadReport,
  type ReportContent,
  sendHoldings,
} from './holdings';

const EMPTY = {
  [INPUT_ZHENDUAN]: '暂无诊断报告',
  [INPUT_JIANYISHU]: '暂无资产建议书',
  [INPUT_ZPHJIANYISHU]: '暂无原有基金组合',
  [INPUT_ZPHXJJIANYISHU]: '暂无新荐基金组合',
};

/** Deletes funds from a report's list that is full, to make room for others. */
export class ChiCangListManagePage extends EditableListPage<ChicangItem, ListParams> {
  override pageTitle = '管理';
  override state = {isSetting: true, ticked: [] as string[]};
  /** "取消" closes the screen at once. Whoever goes back may take the ticked funds for deleted. */
  override asksOnWayBack = true;
  protected override buttonStyle = barButton;
  protected words = {deleted: '操作成功', all: '全选'};

  private type = inputTypeOf(this.getParam('type'));
  private report: ReportContent = {...headOf(this), funds: [], origin: []};

  /** Other lists load their rows again here, which would remove the ticks. Only this screen can have changed the report. */
  override onResume() {}

  protected request: ListRequest<ChicangItem> = async (_page, _size, done) => {
    const {isSucc, data} = await loadReport(inputWays[this.type].kind, this.report.reportId);
    if (!isSucc) {
      done(false);
      return;
    }
    this.report = data;
    this.setState({ticked: []});
    const choosedData = this.type === INPUT_ZPHJIANYISHU ? data.origin : data.funds;
    if (done(true, choosedData)) {
      // After a lost answer, the report's editor may still show what has gone.
      raiseEvent(inputWays[this.type].event, {reportId: data.reportId, choosedData});
    }
  };

  protected idOf({hold_product_code}: ChicangItem) {
    return hold_product_code;
  }

  protected remove(codes: string[]) {
    const {report, type} = this;
    const rest = this.rows.filter((fund) => !codes.includes(this.idOf(fund)));
    return sendHoldings(type, report, rest, type === INPUT_ZPHJIANYISHU ? report.funds : report.origin);
  }

  protected override deleted() {
    this.callback();
    this.closePage();
  }

  protected open() {}

  protected override listSettings(): Partial<CommonListViewProps<ChicangItem>> {
    return {
      initRefresh: this.report.reportId !== '',
      enablePullTofresh: true,
      emptyMsg: EMPTY[this.type],
      ListFooterComponent: () => allShown(this.rows),
    };
  }

  private clickRightTitle = () => {
    Logger.log('ChiCangListManagePage', `clickRightTitle ${this.rows.length}`);
    this.closePage();
  };

  override renderRightView() {
    return <RightViewTextButton buttonText="取消" onButtonPress={this.clickRightTitle} />;
  }

  protected renderRow({hold_product_name}: ChicangItem) {
    return (
      <View style={styles.row}>
        <Text style={styles.name} numberOfLines={1}>
          {hold_product_name}
        </Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 72, justifyContent: 'center', paddingRight: 16},
  name: {fontSize: 16, color: Colors.black_262626},
});
