import type {FundFilterPlan} from '../../../core/api/screener';

/** What the two editors of a plan have in common. One edits conditions, the other a list of funds. */
export type PlanEditor = {
  /** Loads the saved plan. Called when the editor is first shown, and again after a failure. */
  initData: () => void;
  /** Null if nothing is chosen, undefined until the saved plan has loaded. */
  getPlan: () => FundFilterPlan | null | undefined;
  clear: () => void;
  /** Whether the user has changed something. `clear` doesn't count, as users know then that they lose everything. */
  hasEdit: () => boolean;
};
