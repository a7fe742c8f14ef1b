import type {FundFilterPlan} from '../../../core/api/screener';

/** One of the two ways to say which funds are wanted. */
export type PlanEditor = {
  /** Fetches the plan that is edited, when the page is first shown, or again after that has failed. */
  initData: () => void;
  /** Null when nothing is chosen, undefined while it isn't known what was saved. */
  getPlan: () => FundFilterPlan | null | undefined;
  clear: () => void;
  /** Something has been chosen or given up, one by one: who clears all at once knows what is lost. */
  hasEdit: () => boolean;
};
