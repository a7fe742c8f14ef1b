import type {FundFilterPlan} from '../../../core/api/screener';
import type {Id} from '../../../core/ids';

/** A plan finds funds by conditions, or is a list of funds. */
export const FILTRATE_CONFITION_TYPE = 0;
export const FILTRATE_FUND_TYPE = 1;

/** What the editor is opened for: to find funds now, to make a plan, or to change one. */
export const OPERATE_FILTRATE = 0;
export const OPERATE_CREATE = 1;
export const OPERATE_MODIFY = 2;

export const MOST_PLAN_FUNDS = 100;

/** What the editor hands back. */
export type FiltrateResult = {
  /** The name of a new plan. Empty if no plan was saved. */
  name: string;
  /** Null when nothing was chosen. */
  plan: FundFilterPlan | null;
  filtrateType: number;
  /** Set only for a new plan. */
  planId?: Id;
};

export const typeOfPlan = (plan: FundFilterPlan | null | undefined) =>
  plan?.fund_codes?.length ? FILTRATE_FUND_TYPE : FILTRATE_CONFITION_TYPE;
