import {PATH_CLIENT, PATH_PORTFOLIO} from '../environment';
import {type Callback, post} from './request';

type Figure = string | number | null;

export type PortfolioProfile = {
  /** What is held, in yuan. */
  position_assets?: Figure;
  accumulated_income?: Figure;
  float_profit?: Figure;
  float_profit_rate?: Figure;
  /** In percent. */
  float_proportion?: Figure;
};

export const queryJijinZuheGaikuang = (
  portfolio_code: string,
  callback?: Callback<PortfolioProfile>,
  returnPromise = false,
) => post(`${PATH_CLIENT}query_client_portfolio_assets_profile`, {portfolio_code}, callback, returnPromise);

export type PortfolioFund = {fund_code: string; fund_name: string};

/** The funds of a portfolio: "Y" those held, "N" those redeemed. */
export const queryJijinZuheFundCodeList = (
  portfolio_code: string,
  is_position: 'Y' | 'N',
  callback?: Callback<PortfolioFund[]>,
  returnPromise = false,
) =>
  post(`${PATH_CLIENT}query_client_portfolio_fund_assets_code`, {portfolio_code, is_position}, callback, returnPromise);

export type PortfolioFundAsset = PortfolioFund & {
  position_assets?: Figure;
  float_profit?: Figure;
  /** In percent. */
  float_proportion?: Figure;
  /** Of the last valuation. */
  price_date?: string;
  /** "Y" for a fund bought by a plan, "M" for one still being subscribed. */
  is_auto?: string;
};

/** The holdings of a portfolio. The server knows no pages here; lists pass theirs all the same. */
export const queryJijinZichanList = (
  portfolio_code: string,
  _page: number,
  count: number,
  is_position: 'Y' | 'N',
  callback?: Callback<PortfolioFundAsset[]>,
  returnPromise = false,
) =>
  post(
    `${PATH_CLIENT}query_client_portfolio_fund_assets`,
    {portfolio_code, count, is_position},
    callback,
    returnPromise,
  );

export type FundAssetDetail = {
  product_abbreviation?: string;
  qrk_code?: string;
  classification?: string;
  latest_price?: Figure;
  /** Of the latest price. */
  date?: string;
  /** Shares. */
  holding_number?: Figure;
  holding_value?: Figure;
  holding_profit_loss?: Figure;
  float_proportion?: Figure;
  /** "Y" for a money fund. */
  is_hb?: string;
  /** "Y" when the client has plans for this fund. */
  has_fix_invest?: string;
  /** How many plans run for the client in all. */
  fix_invest_size?: number;
};

export const queryFundAssetsDetail = (
  portfolio_code: string,
  fund_code: string,
  callback?: Callback<FundAssetDetail>,
  returnPromise = false,
) =>
  post(`${PATH_CLIENT}query_client_portfolio_fund_assets_detail`, {portfolio_code, fund_code}, callback, returnPromise);

/** Removes a fund with all its records from the portfolio. */
export const deleteFundAssets = (
  portfolio_code: string,
  fund_code: string,
  callback?: Callback,
  returnPromise = false,
) =>
  post(`${PATH_CLIENT}delete_client_portfolio_fund_investment`, {portfolio_code, fund_code}, callback, returnPromise);

/** A client's plan to buy a fund periodically. */
export type DtPlan = {
  pid: string;
  fund_code: string;
  fund_name: string;
  state: 'pending' | 'processing' | 'finished';
  invest_cycle: string;
  /** "Mon" to "Fri", or the day of the month. */
  invest_day: string;
  /** yyyy-MM-dd */
  invest_start_date: string;
  invest_end_date: string;
  invest_amount: Figure;
  /** The fee for subscribing, in percent. */
  rate: Figure;
};

/** A client's plans for one fund, with null in every state. */
export const queryJijinDingtouList = (
  client_id: string,
  fund_code: string,
  state: string | null,
  page: number,
  count: number,
  callback?: Callback<DtPlan[]>,
  returnPromise = false,
) => post(`${PATH_CLIENT}assets/query_investment`, {client_id, fund_code, state, page, count}, callback, returnPromise);

export type DtPlanOverview = PortfolioFund & {
  fund_type?: string;
  /** How often was bought. */
  periods?: Figure;
  /** For how much so far. */
  cost?: Figure;
  invest_start_date?: string;
  invest_end_date?: string;
};

/** A client's plans in these states, such as "pending,processing". */
export const queryJijinDingtouOverview = (
  client_id: string,
  state: string,
  page: number,
  count: number,
  callback?: Callback<DtPlanOverview[]>,
  returnPromise = false,
) => post(`${PATH_CLIENT}assets/query_investment_overview`, {client_id, state, page, count}, callback, returnPromise);

/** Dates here are yyyyMMdd. */
export type DtPlanParams = {
  invest_cycle: string;
  invest_day: string | number;
  invest_start_date: string;
  invest_end_date: string;
  invest_amount: string;
  fund_code?: string;
  fund_name?: string;
  client_id: string;
  rate: string;
};

/** Codes of a refused plan: six of the client's run already, or one for this fund does. */
export const TOO_MANY_DT_PLANS = 'QRK12123300001';
export const FUND_HAS_DT_PLAN = 'QRK12123300002';

export const createJijinDingtouPlan = (params: DtPlanParams, callback?: Callback, returnPromise = false) =>
  post(`${PATH_CLIENT}assets/create_investment`, params, callback, returnPromise);

export const modifyJijinDingtouPlan = (
  params: DtPlanParams & {pid: string},
  callback?: Callback,
  returnPromise = false,
) => post(`${PATH_CLIENT}assets/update_investment`, params, callback, returnPromise);

export const deleteJijinDingtouPlanByPlanId = (
  pid: string,
  client_id: string,
  callback?: Callback,
  returnPromise = false,
) => post(`${PATH_CLIENT}assets/delete_investment`, {pid, client_id}, callback, returnPromise);

/** Ends all of the client's plans for the fund. */
export const deleteJijinDingtouPlanByFundCode = (
  fund_code: string,
  client_id: string,
  callback?: Callback,
  returnPromise = false,
) => post(`${PATH_CLIENT}assets/delete_investment`, {fund_code, client_id}, callback, returnPromise);

export type CurvePoint = {
  /** yyyy-MM-dd */
  date: string;
  /** What the portfolio has yielded so far, in percent. */
  total_profit_loss_rate?: Figure;
  /** What the index has. */
  index_data?: Figure;
};

/** How a portfolio has done, oldest point first. */
export const queryJijinZuheYejiBiaoxian = (
  portfolio_code: string,
  cycle: string,
  curve_type: number,
  callback?: Callback<{data?: CurvePoint[]}>,
  returnPromise = false,
) => post(`${PATH_PORTFOLIO}portfolio_curve_data`, {portfolio_code, cycle, curve_type}, callback, returnPromise);

export type PortfolioHolding = {trade_code: string; product_abbreviation: string; holding_value: string};

export const queryPortfolioHoldingDetail = (
  portfolio_code: string,
  callback?: Callback<{items?: PortfolioHolding[]}>,
) => post(`${PATH_PORTFOLIO}portfolio_holding`, {portfolio_code}, callback);

/** The days on which something happened to a holding, by what happened. */
export type PortfolioDates = {
  manual_silo_date?: string[];
  bonus_date?: string[];
  convert_silo_date?: string[];
  fund_expire_date?: string[];
};

export const getPortfolioDate = (portfolio_code: string, fund_code: string, callback?: Callback<PortfolioDates>) =>
  post(`${PATH_PORTFOLIO}portfolio_date`, {portfolio_code, fund_code}, callback);

export type PortfolioPosition = {
  basic?: {total_assets?: Figure; holding_value?: Figure; cash?: Figure};
  items?: {
    trade_code?: string;
    product_abbreviation?: string;
    operate?: string;
    net_turnover?: Figure;
    net_daily_turnover?: string;
    day_business_number?: Figure;
    first_purchase_date?: string;
    bonus_count?: Figure;
    bonus_way?: string;
    count?: Figure;
  }[];
};

/** What a portfolio held on one of its days. `type` is the code of what happened, "1" to "6". */
export const getPortfolioHoldingPosition = (
  portfolio_code: string,
  date: string,
  type: string,
  fund_code: string,
  callback?: Callback<PortfolioPosition>,
) => post(`${PATH_PORTFOLIO}portfolio_holding_position`, {portfolio_code, date, type, fund_code}, callback);

export type PortfolioSummary = {
  portfolio_code: string;
  portfolio_name: string;
  /** "Y" for a client's. */
  is_client?: string;
};

export const queryPortfolioList = (callback?: Callback<PortfolioSummary[]>) =>
  post(`${PATH_CLIENT}query_portfolio_list`, {}, callback);

/** Whether the figures of `queryPortfolioProfit` have been computed. */
export const queryPortfolioCalcStat = (callback?: Callback<boolean>) =>
  post(`${PATH_CLIENT}query_portfolio_calc_stat`, {}, callback);

/** The figures of all the clients' portfolios, by portfolio code. */
export const queryPortfolioProfit = (callback?: Callback<Partial<Record<string, PortfolioProfile>>>) =>
  post(`${PATH_CLIENT}query_portfolio_profit`, {}, callback);
