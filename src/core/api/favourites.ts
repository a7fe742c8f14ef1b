import {type PrivateFund, privateFund, type SearchAnswer, searchAnswer} from './products';
import {post} from './request';
import type {Callback} from './requestTypes';
import {anything, figure, flag, list, maybe, type Of, record, type Shape, text} from './shapes';

/** The server names the columns of all favourites in Chinese. */
const favouriteFund = record({
  基金代码: text,
  基金简称: text,
  估算净值: maybe(figure),
  估算净值涨幅: maybe(figure),
  估算净值日期: maybe(text),
  最新净值: maybe(figure),
  /** yyyyMMdd */
  最新净值日期: maybe(text),
  日涨幅: maybe(figure),
  万份收益: maybe(figure),
  七日年化: maybe(figure),
});
export type FavouriteFund = Of<typeof favouriteFund>;

const favouriteBankProduct = record({
  产品代码: text,
  产品名称: text,
  /** Days; 999999 for no fixed term. */
  产品期限: maybe(figure),
  收益类型: maybe(text),
  /** yyyyMMdd */
  销售截止日期: maybe(text),
  发行机构: maybe(text),
  预期收益率下限: maybe(figure),
  银行理财产品年化收益率汇总: maybe(figure),
  /** yyyyMMdd */
  货币型产品收益率日期: maybe(text),
});
export type FavouriteBankProduct = Of<typeof favouriteBankProduct>;

const favouriteTrust = record({
  产品代码: text,
  产品名称: text,
  /** Months; 999999 for no fixed term. */
  产品期限: maybe(figure),
  投资领域: maybe(text),
  预期最高收益: maybe(figure),
  发行机构: maybe(text),
  产品状态: maybe(text),
});
export type FavouriteTrust = Of<typeof favouriteTrust>;

const favouriteInsurance = record({
  产品代码: text,
  产品名称: text,
  保险公司: maybe(text),
  缴费方式: maybe(text),
  /** Joined with "||". */
  保险类型: maybe(text),
});
export type FavouriteInsurance = Of<typeof favouriteInsurance>;

const favouritePortfolio = record({
  portfolio_code: text,
  portfolio_name: text,
  benchmark: maybe(text),
  return_value: maybe(figure),
});
export type FavouritePortfolio = Of<typeof favouritePortfolio>;

export type Favourite =
  FavouriteFund | PrivateFund | FavouriteBankProduct | FavouriteInsurance | FavouriteTrust | FavouritePortfolio;

const FAVOURITES: Partial<Record<string, Shape<any>>> = {
  private: privateFund,
  bank: favouriteBankProduct,
  insurance: favouriteInsurance,
  trust: favouriteTrust,
  portfolio: favouritePortfolio,
};

/** By the title of a column. */
export type FavouriteSort = {sort_name: string; order: 'DESC' | 'ASC'};

/** One page of the user's favourites of a kind, such as "other_fund". */
export const obtainFavProductList = <Row extends Favourite>(
  type: string,
  sort: FavouriteSort | null,
  page: number,
  size: number,
  callback?: Callback<Row[]>,
) =>
  post(
    '/bank/products/self_pick/list',
    {type, sort, page, size},
    list<Row>(FAVOURITES[type] ?? (favouriteFund as Shape<any>)),
    callback,
  );

/** Products that can become favourites, of one kind or with null of all. */
export const searchProductList = (
  type: string | null,
  query: string,
  page: number,
  size: number,
  callback?: Callback<SearchAnswer>,
) => post('/bank/products/self_pick/search_products', {type, query, page, size}, searchAnswer, callback);

const selfPick = record({self_pick: flag});

/** Whether these products are favourites, in the order of their codes. */
export const checkSelfPick = (type: string, code: string[], callback?: Callback<Of<typeof selfPick>[]>) =>
  post('/bank/products/self_pick/check_self_pick', {type, code}, list(selfPick), callback);

/** The code of a refused `addFavProduct`: there are as many favourites as there may be. */
export const FAVOURITES_FULL = 'QRK12120000009';

export const addFavProduct = (type: string, code: string, name: string, callback?: Callback) =>
  post('/bank/products/self_pick/add', {type, code, name}, anything, callback);

/** Without a code (null) every favourite of the kind goes. */
export const removeFavProduct = (type: string, code: string | null, callback?: Callback) =>
  post('/bank/products/self_pick/remove', {type, code}, anything, callback);

/** Keeps these favourites of the kind, in this order. */
export const modifyFavProductList = (type: string, codes: string[], callback?: Callback) =>
  post('/bank/products/self_pick/update_list', {type, codes}, anything, callback);

/** Has the server compute the profits of the favourite portfolios again. */
export const calculatePortfolioProfit = (callback?: Callback) =>
  post('/bank/products/self_pick/calculate_portfolio_profit', null, anything, callback);
