import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {EditableListPage} from '../../commonView/lists/EditableListPage';
import {deleteFunds, type FundSearchPlan, getSearchPlanList} from '../../core/api/screener';
import type {Id} from '../../core/ids';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {PlanListItem} from './FundFilterPlanListPage';

/** Where plans make room for a new one. */
export class FundFilterPlanListManagerPage extends EditableListPage<FundSearchPlan> {
  override pageTitle = '管理';
  override canGoback = false;
  override state = {isSetting: true, ticked: [] as string[]};
  protected words = {deleted: '操作成功，继续创建组合吧', all: '全选'};

  protected request: ListRequest = (_page, _rows, done) => getSearchPlanList(done);

  protected idOf({plan_id}: FundSearchPlan) {
    return plan_id;
  }

  protected remove(ids: Id[], answer: (isSucc: boolean, message?: string) => void) {
    deleteFunds(ids, (isSucc: boolean, message: string) => answer(isSucc, message));
  }

  protected open() {}

  /** The new one can be saved. */
  protected override deleted() {
    this.closePage();
  }

  protected override listSettings(): Partial<CommonListViewProps<FundSearchPlan>> {
    return {initRefresh: true, pageStart: 1, pageSize: 100, emptyMsg: '暂无筛选方案'};
  }

  override renderRightView() {
    return <RightViewTextButton buttonText="取消" onButtonPress={() => this.closePage()} />;
  }

  protected renderRow(plan: FundSearchPlan) {
    return <PlanListItem plan={plan} isEditable />;
  }
}
