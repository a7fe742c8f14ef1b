import {GlobalData} from '../GlobalData';
import {type Callback, get, post} from './request';

const PATH_TEMPLATE = '/bank/periodical_investment/template/';

/** How one fund is bought period by period. Days are "yyyyMMdd", rates percent. */
export type DingtouFundSetting = {
  fundCode: string;
  fundName: string;
  cycle: 'daily' | 'weekly' | 'everyTwoWeeks' | 'monthly';
  /** "Mon" to "Fri", or the day of the month. */
  regularDay: string | number;
  regularStartDate: string;
  regularEndDate: string;
  redemptionDate: string;
  regularMoney: string;
  /** Dividends are paid out ("money") or buy more of the fund ("bonus"). */
  method: 'money' | 'bonus';
  rateType: 'front' | 'back';
  applyRate: string;
  redeemRate: string;
  /** "1": both rates are the fund's own. */
  defaultRate: '0' | '1';
  /** The place in its list, where an edited record goes back. */
  index?: number;
};

/** A calculation, saved under a name or run once. */
export type DingtouTemplate = {
  /** The server gives it. */
  templateId?: string;
  templateName?: string;
  content: DingtouFundSetting[];
  /** "1": the result adds up the fees of all funds. */
  showTogether: string;
  /** "1": the first payment is on the start date itself. */
  startDateIsFirstPay: string;
  /** "1": saved under a name. */
  mobanChecked?: '0' | '1';
  preCreate?: '0' | '1';
  /** "1": may replace another template of the same name. */
  cover?: 0 | '0' | '1';
  /** The last change in milliseconds; only in lists. */
  gmtModified?: number;
};

export const getTemplates = (page_num: number, page_size: number, callback?: Callback<DingtouTemplate[]>) =>
  get(`${PATH_TEMPLATE}get_templates`, {uid: GlobalData.userInfo.userId, page_num, page_size}, callback);

const templateOperation = <Data>(params: object, callback: Callback<Data>) =>
  post(`${PATH_TEMPLATE}template_operation`, {params}, callback);

const operation = (type: 0 | 1 | 2) => ({uid: GlobalData.userInfo.userId, type});

/** The code of a refused template: the user has another one of this name. With `cover` "1" the new one replaces it. */
export const TEMPLATE_NAME_TAKEN = 'QRK12121500002';

/** Answers the template's id. */
export const createTemplate = (params: DingtouTemplate, callback?: Callback<string>) =>
  templateOperation({...params, ...operation(0)}, callback);

export const modifyTemplate = (params: DingtouTemplate, callback?: Callback<string>) =>
  templateOperation({...params, ...operation(1)}, callback);

/** `templateId` may hold several, joined by ",". */
export const deleteTemplate = (templateId: string, callback?: Callback) =>
  templateOperation({...operation(2), templateId}, callback);

export const updateTemplateName = (cover: '0' | '1', template_id: string, template_name: string, callback?: Callback) =>
  post('/bank/periodical_investment/update_template_name', {cover, template_id, template_name}, callback);

export type DingtouHistoryRecord = {
  templateId: string;
  show_together: string;
  time: number;
  fund_list: {fund_code: string; fund_name: string}[];
};

export const getDingTouHistory = (callback?: Callback<DingtouHistoryRecord[]>) =>
  post('/bank/periodical_investment/query_history', null, callback);

/** "1" for on: add up the fees of all funds; pay first on the start date. */
export type CalculatorSettings = {
  show_together: string;
  start_date_is_first_pay: string;
};

export const getUserSetting = (callback?: Callback<CalculatorSettings>) =>
  post('/bank/periodical_investment/query_config', null, callback);

export const updateUserSetting = (config: CalculatorSettings, callback?: Callback) =>
  post('/bank/periodical_investment/update_config', {config}, callback);

export type CalculatorDates = Pick<
  DingtouFundSetting,
  'fundCode' | 'cycle' | 'regularDay' | 'regularStartDate' | 'regularEndDate' | 'redemptionDate'
>;

/** Answers "success" when the dates suit the fund, else what is wrong with them. */
export const requestCalculatorDate = (params: CalculatorDates, callback?: Callback<string>) =>
  get(`${PATH_TEMPLATE}judge_fund_date`, params, callback);

export type DefaultFeeQuery = {
  /** "0": paid when buying, "1": when selling. */
  pratetype: '0' | '1';
  money: string;
  /** The fund. */
  qrkcode: string;
  /** "yyyyMMdd". */
  sdate: string;
  edate: string;
};

/** The fund's own fees for buying (`sg`) and selling (`sh`), in percent. */
export const requestDefaultFee = (params: DefaultFeeQuery, callback?: Callback<{sg: string; sh: string}>) =>
  get(`${PATH_TEMPLATE}get_fund_default_fee`, params, callback);

export const getFundFoundDate = (fund_code: string, callback?: Callback) =>
  get(`${PATH_TEMPLATE}get_fund_found_date`, {fund_code}, callback);

export type FundStatus = {
  /** "1": open; "2": wound up on `end_date`; else newly issued. */
  status: string;
  /** "yyyy-MM-dd". */
  start_date: string;
  end_date?: string;
};

export const queryFundStatus = (fund_code: string, callback?: Callback<FundStatus>) =>
  post('/bank/products/publicfund/query_fund_status', {fund_code}, callback);

/** All kinds but money-market funds, which nobody buys by plan. */
const DT_FUND_TYPES = [
  'PPGP',
  'BDZS',
  'ZQZS',
  'PGHH',
  'GZPH',
  'PZHH',
  'LHPZ',
  'ZCQCZQ',
  'DQCZQ',
  'HHZQ1',
  'HHZQ2',
  'BDZSZQ',
  'ZQZSXZQ',
  'QDII',
  'FOF',
  'SP',
];

export type DtFund = {
  fund_code: string;
  fund_name: string;
  fund_type: string;
};

/** Funds that can be bought by plan, found by code or name. */
export const dtFundSearchProducts = (
  page: number,
  count: number,
  keyword: string,
  callback?: Callback<{total: number; data: DtFund[]}>,
) =>
  post(
    '/bank/productmgr/fund/search',
    {
      query: {fund_code: keyword, fund_name: keyword},
      page,
      count,
      filter_term: {fund_type: DT_FUND_TYPES, support_otc: 1},
    },
    callback,
  );
