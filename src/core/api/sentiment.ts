import {GlobalData} from '../GlobalData';
import {type SearchAnswer, searchAnswer} from './products';
import {get, post} from './request';
import type {Callback} from './requestTypes';
import {anything, eachOf, list, moment, number, type Of, record, recordOrNothing, type Shape, text} from './shapes';

/** What can be watched for bad news. */
export type SentimentKind = 'fund' | 'bond' | 'stock';

/** Searches what can be watched; without a `type` in all kinds, else in "公募基金", "债券" or "股票". */
export const queryProducts = (
  size: number,
  query: string,
  type: string | undefined,
  page: number | undefined,
  callback?: Callback<SearchAnswer>,
) => post('/bank/sentiment/common/search/products', {size, query, type, page}, searchAnswer, callback);

const sentimentNewsRecord = record({
  uid: text,
  title: text,
  tag: text,
  /** 0 to 3. */
  importance: number,
  /** In seconds. */
  publishTime: moment,
  /** Of the article, or of a bulletin's PDF file. */
  url: text,
  companyList: list(record({companyNameC: text, companyCode: text})),
});
export type SentimentNewsRecord = Of<typeof sentimentNewsRecord>;

/** `codes` joined by ",". `type` "NEG" asks for bad news only. */
export const queryFundYuqing = (
  limit: number,
  page: number,
  type: string,
  codes: string,
  org_type: string,
  callback?: Callback<SentimentNewsRecord[]>,
) =>
  get('/bank/sentiment/common/information', {limit, page, type, codes, org_type}, list(sentimentNewsRecord), callback);

/** `org_type` is "fundCompany", "bond" or "stock"; `date_type` 1 a day, 2 a week, 3 two weeks, 4 a month. */
const newsOf =
  (path: string) =>
  (
    limit: number | string,
    page: number,
    org_type: string,
    type: string | null | undefined,
    date_type: number | null | undefined,
    codes: string | null | undefined,
    callback?: Callback<SentimentNewsRecord[]>,
  ) =>
    get(path, {limit, page, org_type, type, date_type, codes}, list(sentimentNewsRecord), callback);

/** News about the companies behind products. */
export const queryInformationWarning = newsOf('/bank/sentiment/common/information');
/** Official announcements with bad news. */
export const queryNegativeBulletin = newsOf('/bank/sentiment/common/negative_bulletin');

const managerChangeRecord = record({
  /** Of the fund. */
  code: text,
  name: text,
  manager: text,
  /** "现任" while the manager is in office. */
  status: text,
  start: text,
  end: text,
});
export type ManagerChangeRecord = Of<typeof managerChangeRecord>;

export const queryFundManagerChange = (
  limit: number | string,
  page: number,
  org_type: string,
  date_type: number | null | undefined,
  codes: string | null | undefined,
  callback?: Callback<ManagerChangeRecord[]>,
) =>
  get(
    '/bank/sentiment/fund/manage_change',
    {limit, page, org_type, date_type, codes},
    list(managerChangeRecord),
    callback,
  );

const selfPick = record({
  code: text,
  name: text,
});
export type SelfPick = Of<typeof selfPick>;
export const selfPicks = list(selfPick);

/** What the user watches of one kind. */
export const doSelfPickList = <Kind extends SentimentKind>(type: Kind, callback?: Callback<Record<Kind, SelfPick[]>>) =>
  post(
    '/bank/sentiment/user/self_pick_list',
    {type, page: 1, limit: 50, uid: GlobalData.userInfo.userId},
    recordOrNothing(eachOf([type], selfPicks)) as Shape<any>,
    callback,
  );

/** The code of a refused `doAddPickList`: the user watches 50 already. */
export const SELF_PICKS_FULL = 'QRK12120000009';

export const doAddPickList = (type: SentimentKind, text: SelfPick[], callback?: Callback) =>
  post('/bank/sentiment/user/self_pick_add', {text, type}, anything, callback);

/** `code` may hold several, each followed by ",". */
export const doRemovePickList = (type: SentimentKind, code: string, callback?: Callback) =>
  post('/bank/sentiment/user/self_pick_remove', {code, type}, anything, callback);

const selfPickAlert = record({
  code: text,
  name: text,
  /** What happened, such as "GLRFMZX": bad news of the fund's manager. */
  sentiment_type: text,
  /** In seconds. */
  time: number,
});
export type SelfPickAlert = Of<typeof selfPickAlert>;

/** The latest that happened to what the user watches. */
export const allSelfPickData = (callback?: Callback<Record<SentimentKind, SelfPickAlert[]>>) =>
  post(
    '/bank/sentiment/user/all_self_pick_data',
    {uid: GlobalData.userInfo.userId, limit: 5},
    recordOrNothing(eachOf(['fund', 'bond', 'stock'], list(selfPickAlert))),
    callback,
  );
