import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {type FundSearchPlan, getSearchPlanList} from '../../core/api/screener';
import type {ListRequest} from '../../tessara/CommonListView';
import {PlansPage} from './plans/PlansPage';

/** Opened when there are too many plans. The user deletes some, to make room for a new one. */
export class FundFilterPlanListManagerPage extends PlansPage {
  override pageTitle = '管理';
  override canGoback = false;
  override state = {isSetting: true, ticked: [] as string[]};
  protected words = {deleted: '操作成功，继续创建组合吧', all: '全选'};

  protected request: ListRequest<FundSearchPlan> = (_page, _size, done) => getSearchPlanList(done);

  protected open() {}

  /** There is room now, so the user goes back and saves the new plan. */
  protected override deleted() {
    this.closePage();
  }

  override renderRightView() {
    return <RightViewTextButton buttonText="取消" onButtonPress={() => this.closePage()} />;
  }
}
