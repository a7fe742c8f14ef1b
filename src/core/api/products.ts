import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
} from '../products/ProductTypeIds';
import {get, post} from './request';
import type {Callback} from './requestTypes';
import {
  figure,
  flag,
  list,
  mapOf,
  maybe,
  moment,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  type Shape,
  text,
} from './shapes';

const bankProduct = record({
  code: text,
  name: text,
  /** The term as it is shown. */
  commission_period: maybe(orNull(text)),
  income_type: maybe(text),
  /** When its sale ends, in seconds since 1970. */
  end_date: maybe(number),
  issuer_short_name: maybe(text),
  /** The expected yield in percent, one figure or a range, without the last "%". */
  return_rate: maybe(figure),
  product_revenue: maybe(figure),
  /** For products that work like a money fund: the day of the yield, in milliseconds since 1970. */
  income_date: maybe(orNull(number)),
});
export type BankProduct = Of<typeof bankProduct>;

const trustProduct = record({
  code: text,
  name: text,
  /** Months; 999999 for no fixed term. */
  survival_period: maybe(number),
  investment_field: maybe(text),
  /** The highest expected yield, in percent. */
  return_rate: maybe(figure),
  issuer_short_name: maybe(text),
  status: maybe(text),
});
export type TrustProduct = Of<typeof trustProduct>;

const insuranceProduct = record({
  code: text,
  name: text,
  issuer_short_name: maybe(text),
  payment_method: maybe(text),
  /** The kinds of insurance, joined. */
  second_insurance_type: maybe(text),
});
export type InsuranceProduct = Of<typeof insuranceProduct>;

/** The server names these columns in Chinese. */
export const privateFund = record({
  私募代码: text,
  基金名称: text,
  最新净值: maybe(figure),
  /** yyyyMMdd */
  最新净值日期: maybe(text),
  /** In percent, over the period that was asked for. */
  区间涨跌幅: maybe(figure),
  融智评级: maybe(figure),
});
export type PrivateFund = Of<typeof privateFund>;

export type FinancialProduct = BankProduct | TrustProduct | InsuranceProduct | PrivateFund;

type ProductList = {path: string; product: Shape<any>};

const PRODUCT_LISTS: Partial<Record<number, ProductList>> = {
  [PRODUCT_TYPE_ID_AFFIANCE]: {path: '/bank/products/trust_product/list', product: trustProduct},
  [PRODUCT_TYPE_ID_INSURANCE]: {path: '/bank/products/insurance_product/list', product: insuranceProduct},
  [PRODUCT_TYPE_ID_BANK_FINANCIAL]: {path: '/bank/products/bank_product/list', product: bankProduct},
};
const OTHER_PRODUCTS: ProductList = {path: '/bank/products/query_products', product: privateFund};

/** One page of the products of a kind. Each kind's list has filters of its own. */
export const queryFinancialProductList = <Product extends FinancialProduct>(
  productTypeId: number,
  params: object,
  callback?: Callback<Product[]>,
) => {
  const {path, product} = PRODUCT_LISTS[productTypeId] ?? OTHER_PRODUCTS;
  return post(path, params, list<Product>(product), callback);
};

const productHit = record({
  code: text,
  name: text,
  /** The kind of a fund. */
  type: maybe(text),
});
export type ProductHit = Of<typeof productHit>;

const SEARCHED_PRODUCTS: Partial<Record<string, Shape<any>>> = {
  银行理财: bankProduct,
  信托: trustProduct,
  保险: insuranceProduct,
};

/**
 * Products of one kind whose name or code matches, with the fields of their kind's list. The first row says how many there
 * are in all.
 */
export const fundSearchProducts = <Product extends object = ProductHit>(
  product_type: string,
  size: number,
  offset: number,
  query: string,
  callback?: Callback<(Product & {total?: number})[]>,
) =>
  post(
    '/bank/products/search_products',
    {product_type, size, offset, query},
    list<Product & {total?: number}>(SEARCHED_PRODUCTS[product_type] ?? (productHit as Shape<any>)),
    callback,
  );

const issuer = record({name: text});

/** Those who issue the products of a kind. */
export const searchIssuer = (
  product_type: string,
  offset: number,
  size: number,
  query: string | null | undefined,
  callback?: Callback<Of<typeof issuer>[]>,
) => post('/bank/products/search_issuer', {product_type, offset, size, ...(query && {query})}, list(issuer), callback);

const searchHit = record({
  /** A product's name, or the title of news or of a topic. */
  name: text,
  /** A product's code, the number of news or the id of a topic. */
  code: text,
  /** Whether the row's star is on: the star adds the row to a list, or removes it. */
  has_selected: maybe(flag),
  /** The kind of a fund. */
  type: maybe(text),
  /** Of news, as it is shown. */
  time: maybe(text),
  /** "Y" for news that opens with the questions for a client. */
  is_kyc: maybe(text),
});
export type SearchHit = Of<typeof searchHit>;

const searchGroup = record({products: list(searchHit), has_more: maybe(flag), total: maybe(number)});
export type SearchGroup = Of<typeof searchGroup>;

/** What was found, by kind: the keys are those of `EventNames`, such as "other_fund". */
export const searchAnswer = mapOf(searchGroup);
export type SearchAnswer = Of<typeof searchAnswer>;

/** Searches one kind, or with null all of them. */
export const searchGlobalProductList = (
  type: string | null,
  query: string,
  page: number,
  size: number,
  callback?: Callback<SearchAnswer>,
) => post('/bank/index/search_products', {type, query, page, size}, searchAnswer, callback);

/** The server names these columns in Chinese. */
const publicFund = record({
  基金代码: text,
  基金简称: text,
  申购状态: maybe(text),
  /** yyyyMMdd */
  最新净值日期: maybe(text),
  单位净值: maybe(text),
  区间涨跌幅: maybe(text),
});
export type PublicFund = Of<typeof publicFund>;

export const obtainPublicFundList = (params: object, callback?: Callback<PublicFund[]>) =>
  post('/bank/products/publicfund/query_publicfund', params, list(publicFund), callback);

const newIssueFund = record({
  fund_code: text,
  fund_name: text,
  /** 1 for a fund whose sale is yet to begin. */
  fund_status: number,
  investment_type: maybe(text),
  /** Between these it can be subscribed; seconds or milliseconds since 1970. */
  start_time: maybe(moment),
  end_time: maybe(moment),
});
export type NewIssueFund = Of<typeof newIssueFund>;

const newIssueFunds = recordOrNothing({version: maybe(text), fund: maybe(list(newIssueFund))});

/** Funds being issued. The next page is asked for with the `version` of the last one. */
export const getNewPublishedFundList = (
  fund_status: number,
  investment_type: string[],
  company: string[] | null | undefined,
  order: number,
  page: number,
  count: number,
  version: string,
  query: string | null | undefined,
  callback?: Callback<Of<typeof newIssueFunds>>,
) =>
  post(
    '/bank/products/new_publish_funds/get_new_publish_fund',
    {
      fund_status,
      investment_type,
      order,
      page,
      count,
      version,
      ...(company?.length ? {company} : null),
      ...(query && {query}),
    },
    newIssueFunds,
    callback,
  );

/** Figures by period: "today", "last1_week", "last1_month", "last3_month", "last1_year". */
const byPeriod = mapOf(number);

const themeRecord = record({
  theme_code: text,
  theme_name: text,
  /** Change over the period that was asked for, in percent. */
  range: maybe(number),
  /** Net inflow over that period, in yuan. */
  capital_inflow: maybe(number),
  theme_change: maybe(byPeriod),
  capital_inflows: maybe(byPeriod),
});
export type ThemeRecord = Of<typeof themeRecord>;

const themes = recordOrNothing({version: maybe(text), themes: maybe(list(themeRecord))});

/** `order` is 1 for descending. The next page is asked for with the `version` of the last one. */
export const queryThemeList = (
  query: string | null | undefined,
  page: number,
  count: number,
  order: number,
  sort: string,
  interval_type: number,
  version: string,
  callback?: Callback<Of<typeof themes>>,
) =>
  post(
    '/bank/products/themefund/query_theme_list',
    {page, count, order, sort, interval_type, version, ...(query && {query})},
    themes,
    callback,
  );

const themeFund = record({
  fund_code: text,
  fund_name: text,
  /** How much of the fund is in the theme, in percent. */
  fund_ratio: maybe(number),
  /** In percent. */
  yield: maybe(number),
});
export type ThemeFund = Of<typeof themeFund>;

const themeFunds = recordOrNothing({version: maybe(text), theme_funds: maybe(list(themeFund))});

export const queryThemeFund = (
  theme_code: string,
  page: number,
  count: number,
  order: number,
  sort: string,
  interval_type: number,
  version: string,
  callback?: Callback<Of<typeof themeFunds>>,
) =>
  post(
    '/bank/products/themefund/query_theme_fund',
    {theme_code, page, count, order, sort, interval_type, version},
    themeFunds,
    callback,
  );

const fundBasic = record({fund_code: text, start_date: text});

/** Since when there has been each of these funds. */
export const queryFundBasic = (fund_code: string[], callback?: Callback<Of<typeof fundBasic>[]>) =>
  post('/bank/productmgr/fund/basic', {fund_code}, list(fundBasic), callback);

const diagnosisFund = record({fund_code: text, fund_name: text, profit: maybe(figure)});
export type DiagnosisFund = Of<typeof diagnosisFund>;

const diagnosisRanking = recordOrNothing({data_list: maybe(list(diagnosisFund))});

/** The funds that diagnosis ranks by yield of their strategy. */
export const queryDiagRanking = (
  type: string,
  sort: 'desc' | 'asc',
  page: number,
  size: number,
  callback?: Callback<Of<typeof diagnosisRanking>>,
) =>
  post(
    '/bank/productmgr/diagnosis/fund_homepage/query_ranking',
    {type, page, sort, size, order: 'CLYL'},
    diagnosisRanking,
    callback,
  );

const diagnosisFunds = recordOrNothing({total: maybe(number), data_list: maybe(list(diagnosisFund))});

/** Funds that can be diagnosed. */
export const queryFundZhenDanList = (
  query: string,
  page: number,
  size: number,
  callback?: Callback<Of<typeof diagnosisFunds>>,
) => post('/bank/productmgr/diagnosis/fund_homepage/query_fund', {query, page, size}, diagnosisFunds, callback);

const rateOfDay = record({date: text, rate: figure});

/** What bank products of one kind of bank yield, in percent. */
export const getRate = (type: string, callback?: Callback<Of<typeof rateOfDay>[]>) =>
  get('/bank/market/products/get_rate', {type}, list(rateOfDay), callback);

const shares = mapOf(number);

/** What part of the issued bank products has which term ("WTQX") or kind of yield ("SYLX"), in percent. */
export const getFXSCTJ = (type: string, callback?: Callback<Of<typeof shares>>) =>
  get('/bank/market/products/get_market_statistics', {type}, shares, callback);

/** What part of the market each kind of fund has, in percent. */
export const getJJLXZB = (callback?: Callback<Of<typeof shares>>) =>
  get('/bank/market/products/get_latest_scale', undefined, shares, callback);

const valueOfDay = record({date: text, value: number});

/** The size of the fund market over time: net assets ("ZCJZ") or the number of funds ("JJGS"). */
export const getJJGM = (type: string, callback?: Callback<Of<typeof valueOfDay>[]>) =>
  get('/bank/market/products/get_market_scale', {type}, list(valueOfDay), callback);
