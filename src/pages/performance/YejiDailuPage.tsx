import {type ReportIndicator, reportIndicator} from '../../core/api/performance';
import {list} from '../../core/api/shapes';
import {Toast} from '../../tessara/Toast';
import {YejiTianbaoPage} from './YejiTianbaoPage';

type Params = {
  /** The member's name. */
  name: string;
  /** What the member has entered so far. */
  huibaoData: ReportIndicator[];
};

/** The form in which a leader fills in the report of a member. The values go back to the team's report, and are sent with it. */
export class YejiDailuPage extends YejiTianbaoPage<Params> {
  override pageTitle = '业绩代录';
  override pageSubTitle = this.getParam('name', '');
  override state = {huibaoData: list(reportIndicator)(this.getParam('huibaoData')) ?? []};

  /** There is nothing to load, as the values come as a parameter. */
  protected override request = () => {};

  protected override pressSubmit() {
    const report = this.completeReport();
    if (report && this.isResume) {
      this.callback(report);
      this.closePage();
    }
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '确定离开并取消代录？', '继续代录', '确定', null, () => {
      Toast.show('已取消代录');
      leave();
    });
  }
}
