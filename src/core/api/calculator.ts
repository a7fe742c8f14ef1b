import {GlobalData} from '../GlobalData';
import type {Id} from '../ids';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST} from './NetWorkUtils';
import {type Answer, get, post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  id,
  list,
  maybe,
  moment,
  needed,
  number,
  numberOrZero,
  type Of,
  oneOf,
  orNull,
  record,
  recordOrNothing,
  type Shape,
  text,
  textOrNumber,
} from './shapes';

const yesOrNo = oneOf<'0' | '1'>();

/** How one fund is bought period by period. Days are "yyyyMMdd", rates percent. */
export const dingtouFundSetting = record({
  fundCode: text,
  fundName: text,
  cycle: oneOf<'daily' | 'weekly' | 'everyTwoWeeks' | 'monthly'>(),
  /** "Mon" to "Fri", or the day of the month. */
  regularDay: textOrNumber,
  regularStartDate: text,
  regularEndDate: text,
  redemptionDate: text,
  regularMoney: text,
  /** Dividends are paid out ("money") or buy more of the fund ("bonus"). */
  method: oneOf<'money' | 'bonus'>(),
  rateType: oneOf<'front' | 'back'>(),
  applyRate: text,
  redeemRate: text,
  /** "1": both rates are the fund's own. */
  defaultRate: yesOrNo,
  /** The place in its list, where an edited record goes back. */
  index: maybe(number),
});
export type DingtouFundSetting = Of<typeof dingtouFundSetting>;

/** A calculation, saved under a name or run once. */
export const dingtouTemplate = record({
  /** The server gives it. */
  templateId: maybe(id),
  templateName: maybe(text),
  content: list(dingtouFundSetting),
  /** "1": the result adds up the fees of all funds. */
  showTogether: text,
  /** "1": the first payment is on the start date itself. */
  startDateIsFirstPay: text,
  /** "1": saved under a name. */
  mobanChecked: maybe(yesOrNo),
  preCreate: maybe(yesOrNo),
  /** The last change in milliseconds; only in lists. */
  gmtModified: maybe(moment),
});
export type DingtouTemplate = Of<typeof dingtouTemplate> & {
  /** Only sent. "1": may replace another template of the same name. */
  cover?: 0 | '0' | '1';
};

export const getTemplates = (page_num: number, page_size: number, callback?: Callback<DingtouTemplate[]>) =>
  get(
    '/bank/periodical_investment/template/get_templates',
    {uid: GlobalData.userInfo.userId, page_num, page_size},
    list(dingtouTemplate),
    callback,
  );

const templateOperation = <Data>(params: object, shape: Shape<Data>, callback: Callback<Data>) =>
  post('/bank/periodical_investment/template/template_operation', {params}, shape, callback);

const operation = (type: 0 | 1 | 2) => ({uid: GlobalData.userInfo.userId, type});

/** The code of a refused template: the user has another one of this name. With `cover` "1" the new one replaces it. */
export const TEMPLATE_NAME_TAKEN = 'QRK12121500002';

/** Answers the template's id. */
export const createTemplate = (params: DingtouTemplate, callback?: Callback<Id>) =>
  templateOperation({...params, ...operation(0)}, id, callback);

export const modifyTemplate = (params: DingtouTemplate, callback?: Callback<Id>) =>
  templateOperation({...params, ...operation(1)}, id, callback);

/** Saves a calculation in its template. Makes a new template when it has none, or when it was deleted on another phone. */
export const saveTemplate = async (params: DingtouTemplate): Answer<Id> => {
  const modified = params.templateId ? await modifyTemplate(params) : undefined;
  return modified && modified.code !== COMMON_BUSS_CODE_DATA_NOT_EXIST
    ? modified
    : createTemplate({...params, templateId: undefined});
};

/** `templateId` may hold several, joined by ",". */
export const deleteTemplate = (templateId: Id, callback?: Callback) =>
  templateOperation({...operation(2), templateId}, anything, callback);

export const updateTemplateName = (cover: 0 | '1', template_id: Id, template_name: string, callback?: Callback) =>
  post('/bank/periodical_investment/update_template_name', {cover, template_id, template_name}, anything, callback);

const dingtouHistoryRecord = record({
  templateId: id,
  show_together: text,
  time: moment,
  fund_list: list(record({fund_code: text, fund_name: text})),
});
export type DingtouHistoryRecord = Of<typeof dingtouHistoryRecord>;

export const getDingTouHistory = (callback?: Callback<DingtouHistoryRecord[]>) =>
  post('/bank/periodical_investment/query_history', null, list(dingtouHistoryRecord), callback);

/** "1" for on: add up the fees of all funds; pay first on the start date. */
const calculatorSettings = record({
  show_together: text,
  start_date_is_first_pay: text,
});
export type CalculatorSettings = Of<typeof calculatorSettings>;

/** Null means that the user has never changed them. */
export const getUserSetting = (callback?: Callback<CalculatorSettings | null>) =>
  post('/bank/periodical_investment/query_config', null, orNull(calculatorSettings), callback);

export const updateUserSetting = (config: CalculatorSettings, callback?: Callback) =>
  post('/bank/periodical_investment/update_config', {config}, anything, callback);

export type CalculatorDates = Pick<
  DingtouFundSetting,
  'fundCode' | 'cycle' | 'regularDay' | 'regularStartDate' | 'regularEndDate' | 'redemptionDate'
>;

/** Answers "success" when the dates suit the fund, else what is wrong with them. */
export const requestCalculatorDate = (params: CalculatorDates, callback?: Callback<string>) =>
  get('/bank/periodical_investment/template/judge_fund_date', params, text, callback);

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

const fundFees = record({sg: needed(number), sh: needed(number)});

/** The fund's own fees for buying (`sg`) and selling (`sh`), in percent. */
export const requestDefaultFee = (params: DefaultFeeQuery, callback?: Callback<Of<typeof fundFees>>) =>
  get('/bank/periodical_investment/template/get_fund_default_fee', params, fundFees, callback);

export const getFundFoundDate = (fund_code: string, callback?: Callback<string>) =>
  get('/bank/periodical_investment/template/get_fund_found_date', {fund_code}, text, callback);

const fundStatus = record({
  /** "1": open; "2": wound up on `end_date`; else newly issued. */
  status: text,
  /** "yyyy-MM-dd". */
  start_date: text,
  end_date: maybe(text),
});
export type FundStatus = Of<typeof fundStatus>;

export const queryFundStatus = (fund_code: string, callback?: Callback<FundStatus>) =>
  post('/bank/products/publicfund/query_fund_status', {fund_code}, fundStatus, callback);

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

const dtFund = record({
  fund_code: text,
  fund_name: text,
  fund_type: text,
});

const dtFunds = recordOrNothing({total: numberOrZero, data: list(dtFund)});

/** Funds that can be bought by plan, found by code or name. */
export const dtFundSearchProducts = (
  page: number,
  count: number,
  keyword: string,
  callback?: Callback<Of<typeof dtFunds>>,
) =>
  post(
    '/bank/productmgr/fund/search',
    {
      query: {fund_code: keyword, fund_name: keyword},
      page,
      count,
      filter_term: {fund_type: DT_FUND_TYPES, support_otc: 1},
    },
    dtFunds,
    callback,
  );
