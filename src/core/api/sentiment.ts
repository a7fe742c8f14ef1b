import {GlobalData} from '../GlobalData';
import type {SearchAnswer} from './products';
import {type Callback, get, post} from './request';

/** What can be watched for bad news. */
export type SentimentKind = 'fund' | 'bond' | 'stock';

/** Searches what can be watched; without a `type` in all kinds, else in "公募基金", "债券" or "股票". */
export const queryProducts = (
  size: number,
  query: string,
  type: string | undefined,
  page: number | undefined,
  callback?: Callback<SearchAnswer>,
) => post('/bank/sentiment/common/search/products', {size, query, type, page}, callback);

export type SentimentNewsRecord = {
  uid: string;
  title: string;
  tag: string;
  /** 0 to 3. */
  importance: number;
  /** In seconds. */
  publishTime: number;
  /** Of the article, or of a bulletin's PDF file. */
  url: string;
  companyList: {companyNameC: string; companyCode: string}[];
};

/** `codes` joined by ",". `type` "NEG" asks for bad news only. */
export const queryFundYuqing = (
  limit: number,
  page: number,
  type: string,
  codes: string,
  org_type: string,
  callback?: Callback<SentimentNewsRecord[]>,
  returnPromise = false,
) => get('/bank/sentiment/common/information', {limit, page, type, codes, org_type}, callback, returnPromise);

/**
 * News about the companies behind products. `org_type` is "fundCompany", "bond" or "stock"; `date_type` 1 a day, 2 a week,
 * 3 two weeks, 4 a month.
 */
export const queryInformationWarning = (
  limit: number | string,
  page: number,
  org_type: string,
  type: string | null | undefined,
  date_type: number | null | undefined,
  codes: string | null | undefined,
  callback?: Callback<SentimentNewsRecord[]>,
) => get('/bank/sentiment/common/information', {limit, page, org_type, type, date_type, codes}, callback);

/** Official announcements with bad news. */
export const queryNegativeBulletin = (
  limit: number | string,
  page: number,
  org_type: string,
  type: string | null | undefined,
  date_type: number | null | undefined,
  codes: string | null | undefined,
  callback?: Callback<SentimentNewsRecord[]>,
) => get('/bank/sentiment/common/negative_bulletin', {limit, page, org_type, type, date_type, codes}, callback);

export type ManagerChangeRecord = {
  /** Of the fund. */
  code: string;
  name: string;
  manager: string;
  /** "现任" while the manager is in office. */
  status: string;
  start: string;
  end: string;
};

export const queryFundManagerChange = (
  limit: number | string,
  page: number,
  org_type: string,
  date_type: number | null | undefined,
  codes: string | null | undefined,
  callback?: Callback<ManagerChangeRecord[]>,
) => get('/bank/sentiment/fund/manage_change', {limit, page, org_type, date_type, codes}, callback);

export type SelfPick = {
  code: string;
  name: string;
};

/** What the user watches of one kind. */
export const doSelfPickList = <Kind extends SentimentKind>(type: Kind, callback?: Callback<Record<Kind, SelfPick[]>>) =>
  post('/bank/sentiment/user/self_pick_list', {type, page: 1, limit: 50, uid: GlobalData.userInfo.userId}, callback);

/** The code of a refused `doAddPickList`: the user watches 50 already. */
export const SELF_PICKS_FULL = 'QRK12120000009';

export const doAddPickList = (type: SentimentKind, text: SelfPick[], callback?: Callback) =>
  post('/bank/sentiment/user/self_pick_add', {text, type}, callback);

/** `code` may hold several, each followed by ",". */
export const doRemovePickList = (type: SentimentKind, code: string, callback?: Callback) =>
  post('/bank/sentiment/user/self_pick_remove', {code, type}, callback);

export type SelfPickAlert = {
  code: string;
  name: string;
  /** What happened, such as "GLRFMZX": bad news of the fund's manager. */
  sentiment_type: string;
  /** In seconds. */
  time: number;
};

/** The latest that happened to what the user watches. */
export const allSelfPickData = (callback?: Callback<Record<SentimentKind, SelfPickAlert[]>>) =>
  post('/bank/sentiment/user/all_self_pick_data', {uid: GlobalData.userInfo.userId, limit: 5}, callback);
