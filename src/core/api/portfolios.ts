import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  figure,
  id,
  isSet,
  list,
  mapOf,
  maybe,
  number,
  type Of,
  oneOf,
  record,
  recordOrNothing,
  text,
  textOrNumber,
} from './shapes';

export const portfolioProfile = recordOrNothing({
  /** What is held, in yuan. */
  position_assets: maybe(figure),
  accumulated_income: maybe(figure),
  float_profit: maybe(figure),
  float_profit_rate: maybe(figure),
  /** In percent. */
  float_proportion: maybe(figure),
});
export type PortfolioProfile = Of<typeof portfolioProfile>;

export const queryJijinZuheGaikuang = (portfolio_code: string, callback?: Callback<PortfolioProfile>) =>
  post('/bank/client/query_client_portfolio_assets_profile', {portfolio_code}, portfolioProfile, callback);

const portfolioFund = record({fund_code: text, fund_name: text});
export type PortfolioFund = Of<typeof portfolioFund>;

/** The funds of a portfolio: "Y" those held, "N" those redeemed. */
export const queryJijinZuheFundCodeList = (
  portfolio_code: string,
  is_position: 'Y' | 'N',
  callback?: Callback<PortfolioFund[]>,
) =>
  post(
    '/bank/client/query_client_portfolio_fund_assets_code',
    {portfolio_code, is_position},
    list(portfolioFund),
    callback,
  );

const portfolioFundAsset = record({
  ...portfolioFund.fields,
  position_assets: maybe(figure),
  float_profit: maybe(figure),
  /** In percent. */
  float_proportion: maybe(figure),
  /** Of the last valuation. */
  price_date: maybe(text),
  /** "Y" for a fund bought by a plan, "M" for one still being subscribed. */
  is_auto: maybe(text),
});
export type PortfolioFundAsset = Of<typeof portfolioFundAsset>;

/** The holdings of a portfolio. The server doesn't divide them into pages. `_page` is only there because lists pass it. */
export const queryJijinZichanList = (
  portfolio_code: string,
  _page: number,
  count: number,
  is_position: 'Y' | 'N',
  callback?: Callback<PortfolioFundAsset[]>,
) =>
  post(
    '/bank/client/query_client_portfolio_fund_assets',
    {portfolio_code, count, is_position},
    list(portfolioFundAsset),
    callback,
  );

const fundAssetDetail = record({
  product_abbreviation: maybe(text),
  qrk_code: maybe(text),
  classification: maybe(text),
  latest_price: maybe(figure),
  /** Of the latest price. */
  date: maybe(text),
  /** Shares. */
  holding_number: maybe(figure),
  holding_value: maybe(figure),
  holding_profit_loss: maybe(figure),
  float_proportion: maybe(figure),
  /** "Y" for a money fund. */
  is_hb: maybe(text),
  /** "Y" when the client has plans for this fund. */
  has_fix_invest: maybe(text),
  /** How many plans run for the client in all. */
  fix_invest_size: maybe(number),
});
export type FundAssetDetail = Of<typeof fundAssetDetail>;

export const queryFundAssetsDetail = (
  portfolio_code: string,
  fund_code: string,
  callback?: Callback<FundAssetDetail>,
) =>
  post(
    '/bank/client/query_client_portfolio_fund_assets_detail',
    {portfolio_code, fund_code},
    fundAssetDetail,
    callback,
  );

/** Removes a fund with all its records from the portfolio. */
export const deleteFundAssets = (portfolio_code: string, fund_code: string, callback?: Callback) =>
  post('/bank/client/delete_client_portfolio_fund_investment', {portfolio_code, fund_code}, anything, callback);

/** A client's plan to buy a fund periodically. */
const dtPlan = record({
  pid: id,
  fund_code: text,
  fund_name: text,
  state: oneOf<'pending' | 'processing' | 'finished'>(),
  invest_cycle: text,
  /** "Mon" to "Fri", or the day of the month. */
  invest_day: textOrNumber,
  /** yyyy-MM-dd */
  invest_start_date: text,
  invest_end_date: text,
  invest_amount: figure,
  /** The fee for subscribing, in percent. */
  rate: figure,
});
export type DtPlan = Of<typeof dtPlan>;

/** A client's plans for one fund, with null in every state. */
export const queryJijinDingtouList = (
  client_id: Id,
  fund_code: string,
  state: string | null,
  page: number,
  count: number,
  callback?: Callback<DtPlan[]>,
) => post('/bank/client/assets/query_investment', {client_id, fund_code, state, page, count}, list(dtPlan), callback);

const dtPlanOverview = record({
  ...portfolioFund.fields,
  fund_type: maybe(text),
  /** How often was bought. */
  periods: maybe(figure),
  /** For how much so far. */
  cost: maybe(figure),
  invest_start_date: maybe(text),
  invest_end_date: maybe(text),
});
export type DtPlanOverview = Of<typeof dtPlanOverview>;

/** A client's plans in these states, such as "pending,processing". */
export const queryJijinDingtouOverview = (
  client_id: Id,
  state: string,
  page: number,
  count: number,
  callback?: Callback<DtPlanOverview[]>,
) =>
  post(
    '/bank/client/assets/query_investment_overview',
    {client_id, state, page, count},
    list(dtPlanOverview),
    callback,
  );

/** Dates here are yyyyMMdd. */
export type DtPlanParams = {
  invest_cycle: string;
  invest_day: string | number;
  invest_start_date: string;
  invest_end_date: string;
  invest_amount: string;
  fund_code?: string;
  fund_name?: string;
  client_id: Id;
  rate: string;
};

/** Codes of a refused plan: the client has six running plans already, or one for this fund. */
export const TOO_MANY_DT_PLANS = 'QRK12123300001';
export const FUND_HAS_DT_PLAN = 'QRK12123300002';

export const createJijinDingtouPlan = (params: DtPlanParams, callback?: Callback) =>
  post('/bank/client/assets/create_investment', params, anything, callback);

export const modifyJijinDingtouPlan = (params: DtPlanParams & {pid: Id}, callback?: Callback) =>
  post('/bank/client/assets/update_investment', params, anything, callback);

export const deleteJijinDingtouPlanByPlanId = (pid: Id, client_id: Id, callback?: Callback) =>
  post('/bank/client/assets/delete_investment', {pid, client_id}, anything, callback);

/** Ends all of the client's plans for the fund. */
export const deleteJijinDingtouPlanByFundCode = (fund_code: string, client_id: Id, callback?: Callback) =>
  post('/bank/client/assets/delete_investment', {fund_code, client_id}, anything, callback);

const curvePoint = record({
  /** yyyy-MM-dd */
  date: text,
  /** What the portfolio has yielded so far, in percent. */
  total_profit_loss_rate: maybe(figure),
  /** What the index has. */
  index_data: maybe(figure),
});
export type CurvePoint = Of<typeof curvePoint>;

/** How a portfolio has done, oldest point first. */
export const queryJijinZuheYejiBiaoxian = (
  portfolio_code: string,
  cycle: string,
  curve_type: number,
  callback?: Callback<{data?: CurvePoint[]}>,
) =>
  post(
    '/bank/portfolio/portfolio_curve_data',
    {portfolio_code, cycle, curve_type},
    recordOrNothing({data: maybe(list(curvePoint))}),
    callback,
  );

const portfolioHolding = record({trade_code: text, product_abbreviation: text, holding_value: text});
export type PortfolioHolding = Of<typeof portfolioHolding>;

export const queryPortfolioHoldingDetail = (
  portfolio_code: string,
  callback?: Callback<{items?: PortfolioHolding[]}>,
) =>
  post(
    '/bank/portfolio/portfolio_holding',
    {portfolio_code},
    recordOrNothing({items: maybe(list(portfolioHolding))}),
    callback,
  );

/** The days on which something happened to a holding, by what happened. */
const portfolioDates = recordOrNothing({
  manual_silo_date: maybe(list(text)),
  bonus_date: maybe(list(text)),
  convert_silo_date: maybe(list(text)),
  fund_expire_date: maybe(list(text)),
});
export type PortfolioDates = Of<typeof portfolioDates>;

export const getPortfolioDate = (portfolio_code: string, fund_code: string, callback?: Callback<PortfolioDates>) =>
  post('/bank/portfolio/portfolio_date', {portfolio_code, fund_code}, portfolioDates, callback);

const portfolioPosition = recordOrNothing({
  basic: maybe(record({total_assets: maybe(figure), holding_value: maybe(figure), cash: maybe(figure)})),
  items: maybe(
    list(
      record({
        trade_code: maybe(text),
        product_abbreviation: maybe(text),
        operate: maybe(text),
        net_turnover: maybe(figure),
        net_daily_turnover: maybe(text),
        day_business_number: maybe(figure),
        first_purchase_date: maybe(text),
        bonus_count: maybe(figure),
        bonus_way: maybe(text),
        count: maybe(figure),
      }),
    ),
  ),
});
export type PortfolioPosition = Of<typeof portfolioPosition>;

/** What a portfolio held on one of its days. `type` is the code of what happened, "1" to "6". */
export const getPortfolioHoldingPosition = (
  portfolio_code: string,
  date: string,
  type: string,
  fund_code: string,
  callback?: Callback<PortfolioPosition>,
) =>
  post(
    '/bank/portfolio/portfolio_holding_position',
    {portfolio_code, date, type, fund_code},
    portfolioPosition,
    callback,
  );

const portfolioSummary = record({
  portfolio_code: text,
  portfolio_name: text,
  /** "Y" for a client's. */
  is_client: maybe(text),
});
export type PortfolioSummary = Of<typeof portfolioSummary>;

export const queryPortfolioList = (callback?: Callback<PortfolioSummary[]>) =>
  post('/bank/client/query_portfolio_list', {}, list(portfolioSummary), callback);

/** Whether the figures of `queryPortfolioProfit` have been computed. */
export const queryPortfolioCalcStat = (callback?: Callback<boolean>) =>
  post('/bank/client/query_portfolio_calc_stat', {}, isSet, callback);

/** The figures of all the clients' portfolios, by portfolio code. */
export const queryPortfolioProfit = (callback?: Callback<Partial<Record<string, PortfolioProfile>>>) =>
  post('/bank/client/query_portfolio_profit', {}, mapOf(portfolioProfile), callback);
