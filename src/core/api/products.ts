import {PATH_PRODUCTS} from '../environment';
import {PRODUCT_TYPE_ID_AFFIANCE, PRODUCT_TYPE_ID_BANK_FINANCIAL, PRODUCT_TYPE_ID_INSURANCE} from '../ProductTypeIds';
import {type Callback, get, post} from './request';

export type BankProduct = {
  code: string;
  name: string;
  /** The term as it is shown. */
  commission_period?: string | null;
  income_type?: string;
  /** When its sale ends, in seconds since 1970. */
  end_date?: number;
  issuer_short_name?: string;
  /** The expected yield in percent, one figure or a range, without the last "%". */
  return_rate?: string | number | null;
  product_revenue?: string | number | null;
  /** For products that work like a money fund: the day of the yield, in milliseconds since 1970. */
  income_date?: number | null;
};

export type TrustProduct = {
  code: string;
  name: string;
  /** Months; 999999 for no fixed term. */
  survival_period?: number;
  investment_field?: string;
  /** The highest expected yield, in percent. */
  return_rate?: string | number;
  issuer_short_name?: string;
  status?: string;
};

export type InsuranceProduct = {
  code: string;
  name: string;
  issuer_short_name?: string;
  payment_method?: string;
  /** The kinds of insurance, joined. */
  second_insurance_type?: string;
};

/** The server names these columns in Chinese. */
export type PrivateFund = {
  私募代码: string;
  基金名称: string;
  最新净值?: string | number;
  /** yyyyMMdd */
  最新净值日期?: string;
  /** In percent, over the period that was asked for. */
  区间涨跌幅?: string | number;
  融智评级?: string | number;
};

export type FinancialProduct = BankProduct | TrustProduct | InsuranceProduct | PrivateFund;

const PRODUCT_LISTS: Partial<Record<number, string>> = {
  [PRODUCT_TYPE_ID_AFFIANCE]: 'trust_product/list',
  [PRODUCT_TYPE_ID_INSURANCE]: 'insurance_product/list',
  [PRODUCT_TYPE_ID_BANK_FINANCIAL]: 'bank_product/list',
};

/** One page of the products of a kind. Each kind's list has filters of its own. */
export const queryFinancialProductList = <Product extends FinancialProduct>(
  productTypeId: number,
  params: object,
  callback?: Callback<Product[]>,
) => post(`/bank/products/${PRODUCT_LISTS[productTypeId] ?? 'query_products'}`, params, callback);

export type ProductHit = {
  code: string;
  name: string;
  /** The kind of a fund. */
  type?: string;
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
) => post('/bank/products/search_products', {product_type, size, offset, query}, callback);

/** Those who issue the products of a kind. */
export const searchIssuer = (
  product_type: string,
  offset: number,
  size: number,
  query: string | null | undefined,
  callback?: Callback<{name: string}[]>,
) => post('/bank/products/search_issuer', {product_type, offset, size, ...(query && {query})}, callback);

export type SearchHit = {
  /** A product's name, or the title of news or of a topic. */
  name: string;
  /** A product's code, the number of news or the id of a topic. */
  code: string;
  /** It is in the list that the row's star changes. */
  has_selected?: boolean;
  /** The kind of a fund. */
  type?: string;
  /** Of news, as it is shown. */
  time?: string;
  /** "Y" for news that opens with the questions for a client. */
  is_kyc?: string;
};

export type SearchGroup = {products: SearchHit[]; has_more?: boolean; total?: number};

/** What was found, by kind: the keys are those of `EventNames`, such as "other_fund". */
export type SearchAnswer = Partial<Record<string, SearchGroup>>;

/** Searches one kind, or with null all of them. */
export const searchGlobalProductList = (
  type: string | null,
  query: string,
  page: number,
  size: number,
  callback?: Callback<SearchAnswer>,
) => post('/bank/index/search_products', {type, query, page, size}, callback);

/** The server names these columns in Chinese. */
export type PublicFund = {
  基金代码: string;
  基金简称: string;
  申购状态?: string;
  /** yyyyMMdd */
  最新净值日期?: string;
  单位净值?: string;
  区间涨跌幅?: string;
};

export const obtainPublicFundList = (params: object, callback?: Callback<PublicFund[]>) =>
  post('/bank/products/publicfund/query_publicfund', params, callback);

export type NewIssueFund = {
  fund_code: string;
  fund_name: string;
  /** 1 for a fund whose sale is yet to begin. */
  fund_status: number;
  investment_type?: string;
  /** Between these it can be subscribed; seconds or milliseconds since 1970. */
  start_time?: number;
  end_time?: number;
};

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
  callback?: Callback<{version: string; fund?: NewIssueFund[]} | null>,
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
    callback,
  );

/** Figures by period: "today", "last1_week", "last1_month", "last3_month", "last1_year". */
type ByPeriod = Partial<Record<string, number>>;

export type ThemeRecord = {
  theme_code: string;
  theme_name: string;
  /** Change over the period that was asked for, in percent. */
  range?: number;
  /** Net inflow over that period, in yuan. */
  capital_inflow?: number;
  theme_change?: ByPeriod;
  capital_inflows?: ByPeriod;
};

/** `order` is 1 for descending. The next page is asked for with the `version` of the last one. */
export const queryThemeList = (
  query: string | null | undefined,
  page: number,
  count: number,
  order: number,
  sort: string,
  interval_type: number,
  version: string,
  callback?: Callback<{version: string; themes?: ThemeRecord[]} | null>,
) =>
  post(
    '/bank/products/themefund/query_theme_list',
    {page, count, order, sort, interval_type, version, ...(query && {query})},
    callback,
  );

export type ThemeFund = {
  fund_code: string;
  fund_name: string;
  /** How much of the fund is in the theme, in percent. */
  fund_ratio?: number;
  /** In percent. */
  yield?: number;
};

export const queryThemeFund = (
  theme_code: string,
  page: number,
  count: number,
  order: number,
  sort: string,
  interval_type: number,
  version: string,
  callback?: Callback<{version: string; theme_funds?: ThemeFund[]} | null>,
) =>
  post(
    '/bank/products/themefund/query_theme_fund',
    {theme_code, page, count, order, sort, interval_type, version},
    callback,
  );

/** Since when there has been each of these funds. */
export const queryFundBasic = (fund_code: string[], callback?: Callback<{fund_code: string; start_date: string}[]>) =>
  post('/bank/productmgr/fund/basic', {fund_code}, callback);

export type DiagnosisFund = {fund_code: string; fund_name: string; profit?: number | string};

/** The funds that diagnosis ranks by yield of their strategy. */
export const queryDiagRanking = (
  type: string,
  sort: 'desc' | 'asc',
  page: number,
  size: number,
  callback?: Callback<{data_list?: DiagnosisFund[]}>,
) => post('/bank/productmgr/diagnosis/fund_homepage/query_ranking', {type, page, sort, size, order: 'CLYL'}, callback);

/** Funds that can be diagnosed. */
export const queryFundZhenDanList = (
  query: string,
  page: number,
  size: number,
  callback?: Callback<{total: number; data_list?: DiagnosisFund[]}>,
) => post('/bank/productmgr/diagnosis/fund_homepage/query_fund', {query, page, size}, callback);

/** What bank products of one kind of bank yield, in percent. */
export const getRate = (type: string, callback?: Callback<{date: string; rate: number | string}[]>) =>
  get(`${PATH_PRODUCTS}get_rate`, {type}, callback);

/** What part of the issued bank products has which term ("WTQX") or kind of yield ("SYLX"), in percent. */
export const getFXSCTJ = (type: string, callback?: Callback<Record<string, number>>) =>
  get(`${PATH_PRODUCTS}get_market_statistics`, {type}, callback);

/** What part of the market each kind of fund has, in percent. */
export const getJJLXZB = (callback?: Callback<Record<string, number>>) =>
  get(`${PATH_PRODUCTS}get_latest_scale`, undefined, callback);

/** The size of the fund market over time: net assets ("ZCJZ") or the number of funds ("JJGS"). */
export const getJJGM = (type: string, callback?: Callback<{date: string; value: number}[]>) =>
  get(`${PATH_PRODUCTS}get_market_scale`, {type}, callback);
