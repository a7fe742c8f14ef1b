import {AGENT_PATH} from '../FundFilterData';
import {report} from '../NetWorkUtils';
import {getFundSearchFiltrateData, saveFundSearchFiltrateData} from '../StorageUtils';
import {type Callback, post} from './request';

export type FilterOption = {code?: string; name: string; url?: string};

/** The options of a condition that begin with one letter. */
export type FilterOptionGroup = {zimu: string; data: FilterOption[]};

/**
 * The options of a condition, such as "fund/company/all". They change seldom and are long, so the phone keeps them for the
 * rest of the day.
 */
export const obtainFundFiltrateData = async (path: string, callback?: Callback<FilterOptionGroup[]>) => {
  const kept = await getFundSearchFiltrateData(path);
  if (kept) {
    report<FilterOptionGroup[]>(callback, true, kept, null, 0);
    return;
  }
  post<FilterOptionGroup[]>(
    `/bank/productmgr/${path}`,
    path === AGENT_PATH ? {type: 'fund_search'} : {},
    (...outcome) => {
      const [isSucc, options] = outcome;
      // A gateway's error page counts as a success too.
      if (isSucc && Array.isArray(options) && options.length) {
        saveFundSearchFiltrateData(path, options);
      }
      report(callback, ...outcome);
    },
  );
};

type Figures = Partial<Record<string, number | string | null>>;

/** A fund that was found. Each tab of the results reads a record of its own, by the keys of its columns. */
export type FundSearchRow = {
  fund_code: string;
  fund_name: string;
  fund_type?: string;
  /** It is one of the user's favourites. */
  self_choose?: boolean;
  fund_overview?: {
    net_value?: number;
    net_value_date?: string;
    range_profit?: number;
    similar_rank?: string | number;
    sharpe_ratio?: number;
    /** In 亿. */
    fund_scale?: number;
    established_year?: number;
    fund_manager?: string[];
    fund_company?: string;
  };
  revenue_rank?: {range_profit?: Figures; year_profit?: Figures};
  purchase_information?: Figures;
  risk_return?: Figures;
  asset_allocaion?: Figures;
};

/** The conditions of a plan, or its funds. A plan that is read back may hold null for what it doesn't limit. */
export type FundFilterPlan = Record<string, unknown> & {fund_codes?: {code: string; name: string}[]};

/** One page of the funds that a saved plan finds, or without one these conditions. */
export const queryFunds = (
  page: number,
  count: number,
  plan_id: string | null | undefined,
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
    callback,
  );

/** How many funds a plan finds. */
export const queryFundFiltrateCount = (plan_id: string, callback?: Callback<{total: number}>, returnPromise = false) =>
  post('/bank/productmgr/fund/search', {page: 1, count: 1, plan_id}, callback, returnPromise);

export type FundSearchPlan = {
  plan_id: string;
  plan_name: string;
  /** 0 finds funds by conditions, 1 is a list of funds. */
  type: number;
};

export const getSearchPlanList = (callback?: Callback<FundSearchPlan[]>) =>
  post('/bank/asset/fund_search_plan/get_search_plan_list', {}, callback);

/** Whether the user has as many plans as there may be. */
export const queryFundFiltrateOver50 = (callback?: Callback<boolean>) =>
  post('/bank/asset/fund_search_plan/is_over_size', {}, callback);

/** Answers the new plan's id. */
export const createFundFiltratePlan = (
  params: {name: string; plan: FundFilterPlan; type: number},
  callback?: Callback<string>,
) => post('/bank/asset/fund_search_plan/create', params, callback);

export const modifyFundFiltratePlan = (
  plan_id: string,
  name: string,
  plan: FundFilterPlan,
  type: number,
  callback?: Callback,
) => post('/bank/asset/fund_search_plan/edit', {plan_id, name, plan, type}, callback);

export const modifyFundFiltratePlanName = (plan_id: string, name: string, callback?: Callback) =>
  post('/bank/asset/fund_search_plan/edit_search_plan_name', {plan_id, name}, callback);

type SavedPlan = {categories?: FundFilterPlan | null};

/** A plan as it was saved. */
export const obtainFundFiltrateDetail = (plan_id: string, callback?: Callback<SavedPlan>) =>
  post('/bank/asset/fund_search_plan/get_search_plan', {plan_id}, callback);

/** A plan with the names of what was chosen in place of the codes. */
export const obtainFundFiltrateValueDetail = (plan_id: string, callback?: Callback<SavedPlan>, returnPromise = false) =>
  post('/bank/asset/fund_search_plan/get_search_plan_detail', {plan_id}, callback, returnPromise);

export const deleteFunds = (plan_id: string[], callback?: Callback) =>
  post('/bank/asset/fund_search_plan/delete', {plan_id}, callback);
