import {type FundFilterPlan, obtainFundFiltrateDetail} from '../../../core/api/screener';
import type {BasePage} from '../../../core/BasePage';
import type {Id} from '../../../core/ids';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {Toast} from '../../../tessara/Toast';
import type {PlanEditor} from './PlanEditor';

/** What is edited: a saved plan, or what is searched for now. */
export type PlanParams = {
  planId: Id | null;
  planName: string;
  /** By conditions, or by names. */
  filtrateType: number;
  filtrateData: FundFilterPlan;
  /** Whether a search is settled, a plan made, or changed. */
  operate: number;
  /** Gets what was settled. */
  callback: (result: any) => void;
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
