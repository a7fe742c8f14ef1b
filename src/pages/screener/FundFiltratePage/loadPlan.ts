import {type FundFilterPlan, obtainFundFiltrateDetail} from '../../../core/api/screener';
import {askBlocking} from '../../../core/asking/askBlocking';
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
  /** Without a saved plan: the conditions or funds to begin with. */
  filtrateData: FundFilterPlan;
  /** What the editor is for, one of `OPERATE_*`. */
  operate: number;
  /** Gets the result. After `OPERATE_MODIFY` it gets only the plan's list of funds, or nothing if the plan has conditions. */
  callback: ((result: FiltrateResult) => void) | ((funds?: FundFilterPlan) => void);
};

/** Loads the saved plan for an editor. `begin` gets undefined if there is none of the editor's kind, and null after a failure. */
export const loadPlan = (
  editor: BasePage<any, PlanParams>,
  isMine: boolean,
  begin: (plan: FundFilterPlan | null | undefined) => void,
) => {
  const planId = editor.getParam('planId');
  if (!planId || !isMine) {
    begin(undefined);
    return;
  }
  askBlocking(
    editor,
    () => obtainFundFiltrateDetail(planId),
    ({categories}) => !editor.isUnmount && begin(categories ?? {}),
    (message) => {
      Toast.show(message);
      begin(null);
    },
  );
};

export const renderPlanFailure = (editor: PlanEditor) =>
  renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, undefined, () => editor.initData());
