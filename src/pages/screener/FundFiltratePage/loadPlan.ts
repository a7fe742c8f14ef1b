import {type FundFilterPlan, obtainFundFiltrateDetail} from '../../../core/api/screener';
import type {BasePage} from '../../../core/BasePage';
import type {Id} from '../../../core/ids';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {Toast} from '../../../tessara/Toast';
import type {FiltrateResult} from '../plans/plans';
import type {PlanEditor} from './PlanEditor';

export type PlanParams = {
  /** The saved plan to begin with. */
  planId: Id | null;
  planName: string;
  /** `FILTRATE_CONFITION_TYPE` or `FILTRATE_FUND_TYPE`. */
  filtrateType: number;
  /** What to begin with where no plan is saved. */
  filtrateData: FundFilterPlan;
  /** What the editor is for, one of `OPERATE_*`. */
  operate: number;
  /** Gets what was chosen; of a plan that was changed, its funds, if it names any. */
  callback: ((result: FiltrateResult) => void) | ((funds?: FundFilterPlan) => void);
};

/** Fetches the saved plan with which an editor begins, if there is one of its kind. `begin` gets null when that fails. */
export const loadPlan = (
  editor: Pick<BasePage<any, PlanParams>, 'getParam' | 'showLoading' | 'hideLoading' | 'isUnmount'>,
  isMine: boolean,
  begin: (plan: FundFilterPlan | null | undefined) => void,
) => {
  const planId = editor.getParam('planId');
  if (!planId || !isMine) {
    begin(undefined);
    return;
  }
  editor.showLoading(false);
  obtainFundFiltrateDetail(planId, (isSucc, answer) => {
    editor.hideLoading();
    if (editor.isUnmount) {
      return;
    }
    if (!isSucc) {
      Toast.show(answer);
    }
    begin(isSucc ? (answer.categories ?? {}) : null);
  });
};

export const renderPlanFailure = (editor: PlanEditor) =>
  renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, undefined, () => editor.initData());
