import type {Fund} from './funds';
import type {SearchPlan} from './managers';

/** Conditions as the screener saves them: whatever isn't limited is an empty list. */
const conditions = {
  consignment_agent: [],
  fund_type: {stock_fund: [], hybrid_fund: [], bond_fund: [], currency_fund: [], other_fund: []},
  search_performance: {},
  company: [],
  fund_managers: [],
  theme: [],
  industy: [],
  max_draw_down: {},
  scale: [],
  start_date: [],
  fund_rank: [],
  fund_style: [],
  purchase_status: [],
  company_name: [],
};

/** The plans that the manager has saved for the fund screener. */
export const createSearchPlans = (funds: readonly Fund[]): SearchPlan[] => [
  {
    plan_id: 'S1',
    plan_name: '回撤小的偏股基金',
    type: 0,
    categories: {
      ...conditions,
      fund_type: {...conditions.fund_type, hybrid_fund: ['PGHH', 'LHPZ']},
      max_draw_down: {last_one_year: 20},
      start_date: [5, 10],
    },
  },
  {
    plan_id: 'S2',
    plan_name: '重点跟踪',
    type: 1,
    categories: {fund_codes: funds.slice(40, 52).map(({code, name}) => ({code, name}))},
  },
];
