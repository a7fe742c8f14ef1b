import type {PrivateFund, SearchAnswer} from './products';
import {type Callback, post} from './request';

type Figure = string | number | null;

/** The server names the columns of all favourites in Chinese. */
export type FavouriteFund = {
  基金代码: string;
  基金简称: string;
  估算净值?: Figure;
  估算净值涨幅?: Figure;
  估算净值日期?: string;
  最新净值?: Figure;
  /** yyyyMMdd */
  最新净值日期?: string;
  日涨幅?: Figure;
  万份收益?: Figure;
  七日年化?: Figure;
};

export type FavouriteBankProduct = {
  产品代码: string;
  产品名称: string;
  /** Days; 999999 for no fixed term. */
  产品期限?: Figure;
  收益类型?: string;
  /** yyyyMMdd */
  销售截止日期?: string;
  发行机构?: string;
  预期收益率下限?: Figure;
  银行理财产品年化收益率汇总?: Figure;
  /** yyyyMMdd */
  货币型产品收益率日期?: string;
};

export type FavouriteTrust = {
  产品代码: string;
  产品名称: string;
  /** Months; 999999 for no fixed term. */
  产品期限?: Figure;
  投资领域?: string;
  预期最高收益?: Figure;
  发行机构?: string;
  产品状态?: string;
};

export type FavouriteInsurance = {
  产品代码: string;
  产品名称: string;
  保险公司?: string;
  缴费方式?: string;
  /** Joined with "||". */
  保险类型?: string;
};

export type FavouritePortfolio = {
  portfolio_code: string;
  portfolio_name: string;
  benchmark?: string;
  return_value?: Figure;
};

export type Favourite =
  FavouriteFund | PrivateFund | FavouriteBankProduct | FavouriteInsurance | FavouriteTrust | FavouritePortfolio;

/** By the title of a column. */
export type FavouriteSort = {sort_name: string; order: 'DESC' | 'ASC'};

/** One page of the user's favourites of a kind, such as "other_fund". */
export const obtainFavProductList = <Row extends Favourite>(
  type: string,
  sort: FavouriteSort | null,
  page: number,
  size: number,
  callback?: Callback<Row[]>,
) => post('/bank/products/self_pick/list', {type, sort, page, size}, callback);

/** Products that can become favourites, of one kind or with null of all. */
export const searchProductList = (
  type: string | null,
  query: string,
  page: number,
  size: number,
  callback?: Callback<SearchAnswer>,
) => post('/bank/products/self_pick/search_products', {type, query, page, size}, callback);

/** Whether these products are favourites, in the order of their codes. */
export const checkSelfPick = (type: string, code: string[], callback?: Callback<{self_pick: boolean}[]>) =>
  post('/bank/products/self_pick/check_self_pick', {type, code}, callback);

/** The code of a refused `addFavProduct`: there are as many favourites as there may be. */
export const FAVOURITES_FULL = 'QRK12120000009';

export const addFavProduct = (type: string, code: string, name: string, callback?: Callback) =>
  post('/bank/products/self_pick/add', {type, code, name}, callback);

/** Without a code (null) every favourite of the kind goes. */
export const removeFavProduct = (type: string, code: string | null, callback?: Callback) =>
  post('/bank/products/self_pick/remove', {type, code}, callback);

/** Keeps these favourites of the kind, in this order. */
export const modifyFavProductList = (type: string, codes: string[], callback?: Callback) =>
  post('/bank/products/self_pick/update_list', {type, codes}, callback);

/** Has the server compute the profits of the favourite portfolios again. */
export const calculatePortfolioProfit = (callback?: Callback) =>
  post('/bank/products/self_pick/calculate_portfolio_profit', null, callback);
