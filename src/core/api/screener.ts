import type {Id} from '../ids';
import {AGENT_PATH} from '../products/FundFilterData';
import {getFundSearchFiltrateData, saveFundSearchFiltrateData} from '../StorageUtils';
import {success} from './NetWorkUtils';
import {type Answer, post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  figure,
  flag,
  id,
  list,
  mapOf,
  maybe,
  needed,
  number,
  numberOrZero,
  type Of,
  orNull,
  record,
  recordOrNothing,
  text,
  textOrNumber,
} from './shapes';

const filterOption = record({code: maybe(textOrNumber), name: text, url: maybe(text)});
export type FilterOption = Of<typeof filterOption>;

/** The options of a condition that begin with one letter. */
const filterOptionGroup = record({zimu: text, data: list(filterOption)});
export type FilterOptionGroup = Of<typeof filterOptionGroup>;
export const filterOptionGroups = list(filterOptionGroup);

/**
 * The options of a condition, by the end of the operation's path: /bank/productmgr/fund/agent/all,
 * /bank/productmgr/fund/company/all, /bank/productmgr/fund/industry/all, /bank/productmgr/fund/manager/all or
 * /bank/productmgr/fund/theme/all. They change seldom and are long, so the phone keeps them for the rest of the day.
 */
export const obtainFundFiltrateData = async (path: string): Answer<FilterOptionGroup[]> => {
  const kept = filterOptionGroups(await getFundSearchFiltrateData(path));
  if (kept?.length) {
    return success(kept);
  }
  const body = path === AGENT_PATH ? {type: 'fund_search'} : {};
  const answer = await post(`/bank/productmgr/${path}`, body, filterOptionGroups, null);
  if (answer.isSucc && answer.data.length) {
    saveFundSearchFiltrateData(path, answer.data);
  }
  return answer;
};

const figures = mapOf(figure);

/** A fund that was found. Each tab of the results reads a record of its own, by the keys of its columns. */
const fundSearchRow = record({
  fund_code: text,
  fund_name: text,
  fund_type: maybe(text),
  /** It is one of the user's favourites. */
  self_choose: maybe(flag),
  fund_overview: maybe(
    record({
      net_value: maybe(number),
      net_value_date: maybe(text),
      range_profit: maybe(number),
      similar_rank: maybe(textOrNumber),
      sharpe_ratio: maybe(number),
      /** In 亿. */
      fund_scale: maybe(number),
      established_year: maybe(number),
      fund_manager: maybe(list(text)),
      fund_company: maybe(text),
    }),
  ),
  revenue_rank: maybe(record({range_profit: maybe(figures), year_profit: maybe(figures)})),
  purchase_information: maybe(figures),
  risk_return: maybe(figures),
  asset_allocaion: maybe(figures),
});
export type FundSearchRow = Of<typeof fundSearchRow>;

/** The conditions of a plan, or its funds. A plan that is read back may hold null for what it doesn't limit. */
const fundFilterPlan = recordOrNothing({fund_codes: maybe(list(record({code: text, name: text})))});
export type FundFilterPlan = Of<typeof fundFilterPlan> & Record<string, unknown>;

/** One page of the funds that a saved plan finds. Without `plan_id`, `filter_term` gives the conditions. */
export const queryFunds = (
  page: number,
  count: number,
  plan_id: Id | null | undefined,
  fund_sort: {index: string; order: number},
  search_model: {model_mark: number; attribute_value: number},
  filter_term: FundFilterPlan | null | undefined,
  callback?: Callback<{total: number; data?: FundSearchRow[]} | null>,
) =>
  post(
    '/bank/productmgr/fund/search',
    {
      page,
      count,
      fund_sort,
      search_model,
      self_choose: true,
      ...(plan_id ? {plan_id} : filter_term && {filter_term}),
    },
    orNull(recordOrNothing({total: numberOrZero, data: maybe(list(fundSearchRow))})),
    callback,
  );

/** How many funds a plan finds. */
export const queryFundFiltrateCount = (plan_id: Id, callback?: Callback<{total: number}>) =>
  post('/bank/productmgr/fund/search', {page: 1, count: 1, plan_id}, recordOrNothing({total: numberOrZero}), callback);

const fundSearchPlan = record({
  plan_id: id,
  plan_name: text,
  /** 0 finds funds by conditions, 1 is a list of funds. */
  type: numberOrZero,
});
export type FundSearchPlan = Of<typeof fundSearchPlan>;

export const getSearchPlanList = (callback?: Callback<FundSearchPlan[]>) =>
  post('/bank/asset/fund_search_plan/get_search_plan_list', {}, list(fundSearchPlan), callback);

/** Whether the user has as many plans as there may be. */
export const queryFundFiltrateOver50 = (callback?: Callback<boolean>) =>
  post('/bank/asset/fund_search_plan/is_over_size', {}, flag, callback);

/** Answers the new plan's id. */
export const createFundFiltratePlan = (
  params: {name: string; plan: FundFilterPlan; type: number},
  callback?: Callback<Id>,
) => post('/bank/asset/fund_search_plan/create', params, id, callback);

export const modifyFundFiltratePlan = (
  plan_id: Id,
  name: string,
  plan: FundFilterPlan,
  type: number,
  callback?: Callback,
) => post('/bank/asset/fund_search_plan/edit', {plan_id, name, plan, type}, anything, callback);

export const modifyFundFiltratePlanName = (plan_id: Id, name: string, callback?: Callback) =>
  post('/bank/asset/fund_search_plan/edit_search_plan_name', {plan_id, name}, anything, callback);

/** `categories` may be missing if the plan limits nothing. */
const savedPlan = needed(recordOrNothing({categories: fundFilterPlan}));
type SavedPlan = Of<typeof savedPlan>;

/** A plan as it was saved. */
export const obtainFundFiltrateDetail = (plan_id: Id, callback?: Callback<SavedPlan>) =>
  post('/bank/asset/fund_search_plan/get_search_plan', {plan_id}, savedPlan, callback);

/** A plan with the names of what was chosen in place of the codes. */
export const obtainFundFiltrateValueDetail = (plan_id: Id, callback?: Callback<SavedPlan>) =>
  post('/bank/asset/fund_search_plan/get_search_plan_detail', {plan_id}, savedPlan, callback);

export const deleteFunds = (plan_id: Id[], callback?: Callback) =>
  post('/bank/asset/fund_search_plan/delete', {plan_id}, anything, callback);
