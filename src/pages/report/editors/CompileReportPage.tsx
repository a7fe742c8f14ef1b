import {createRef} from 'react';
import {ActionSheetDialog} from '../../../commonView/sheets/ActionSheetDialog';
import {Colors} from '../../../core/Colors';
import {Toast} from '../../../tessara/Toast';
import {INPUT_ZHENDUAN, type InputType} from '../holdings';
import {HeadRow} from './HeadRow';
import {ReportEditBasePage} from './ReportEditBasePage';

const LEVELS = ['低风险C1', '较低风险C2', '中风险C3', '中高风险C4', '高风险C5'];

/** The editor of a diagnosis of the funds that a client holds. */
export class CompileReportPage extends ReportEditBasePage {
  override pageTitle = '报告编辑';
  protected override reportBtn = '开始诊断';
  protected override lists: [InputType] = [INPUT_ZHENDUAN];

  private levels = createRef<ActionSheetDialog>();

  /** A report that was created just now has only the name it is opened with. `isNeedList` is false for it. */
  protected override load() {
    if (this.head.reportName && this.getParam('isNeedList') === false) {
      this.setState({hasLoaded: true});
    } else {
      super.load();
    }
  }

  protected override onGenerateAnalysisReport() {
    if (this.head.riskLevelValue === null) {
      Toast.show('请选择客户风险等级');
    } else if (this.hasEnoughFunds()) {
      this.generate();
    }
  }

  protected override renderHeadListView() {
    const {reportName, riskLevelValue} = this.head;
    return (
      <>
        <HeadRow label="报告名称" isRequired value={reportName} onPress={() => this.openNameEditor()} />
        <HeadRow
          label="客户风险等级"
          value={LEVELS[(riskLevelValue ?? 0) - 1] ?? '请选择'}
          onPress={() =>
            this.levels.current?.showView(
              LEVELS.map((text) => ({text})),
              (place) => this.saveLevel(place + 1),
            )
          }
        />
      </>
    );
  }

  override renderPageDialog() {
    return <ActionSheetDialog ref={this.levels} useModal showCancelBtn cancelBtnColor={Colors.black_595959} />;
  }
}
