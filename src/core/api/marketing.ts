import type {Id} from '../ids';
import {newsPreference} from './news';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  flag,
  id,
  list,
  mapOf,
  maybe,
  moment,
  number,
  numberOrZero,
  type Of,
  oneOf,
  orNull,
  record,
  recordOrNothing,
  text,
  textOrNumber,
} from './shapes';

/** What visitors did today with what the manager shared. */
const todayStat = record({
  view_count: number,
  share_count: number,
  visitor_count: number,
  visitor_incr: number,
});
export type TodayStat = Of<typeof todayStat>;

export const queryUserTodayStat = (callback?: Callback<TodayStat>) =>
  post('/bank/promotion/user/market_clue_stat', null, todayStat, callback);

export type ClueInterval = 'TODAY' | 'NEARLY_7D' | 'NEARLY_30D';

const clueOverview = record({
  total_clues: number,
  total_visitors: number,
  new_visitors: number,
});
export type ClueOverview = Of<typeof clueOverview>;

export const queryUserOverviewData = (interval: ClueInterval, callback?: Callback<ClueOverview>) =>
  post('/bank/promotion/user/clue_stat', {interval}, clueOverview, callback);

/** Shares in percent, by the time of day: "8时-10时" to "20时-22时", and "22时-8时". */
export const timeStatistics = mapOf(number);

const clueBehavior = recordOrNothing({
  time_statistics: timeStatistics,
  news_label_statistics: list(newsPreference),
});
export type ClueBehavior = Of<typeof clueBehavior>;

/** When all visitors come, and what they read about. */
export const marketingClueBehaviorStat = (callback?: Callback<ClueBehavior>) =>
  post('/bank/promotion/user/clue_behavior_stat', {}, clueBehavior, callback);

/** What is needed to open a person's page. The client's fields are only there if the manager has made the visitor a client. */
const personLink = record({
  client: flag,
  client_id: maybe(id),
  /** "Y" once the client has seen the manager's card: only then may they chat. */
  is_sent: maybe(oneOf<'Y' | 'N'>()),
  portfolio_code: maybe(text),
});

const visitorRankRow = record({
  ...personLink.fields,
  visitor_id: id,
  visitor_name: text,
  /** The manager's own name for the visitor. */
  remark_name: text,
  visitor_image: text,
  total_clues: number,
  today_clues: number,
  /** In seconds. */
  duration: number,
  /** How active the visitor usually is, was lately, and the difference. */
  activation_average: number,
  activation_nearly_7d: number,
  activation_compare: number,
});
export type VisitorRankRow = Of<typeof visitorRankRow>;

export type RankListParams = {
  /** Only for new visitors. */
  interval?: ClueInterval;
  sort: 'TOTAL_CLUES' | 'TODAY_CLUES' | 'DURATION' | 'ACTIVATION_NEARLY_7D';
  order: 'ASC' | 'DESC';
};

const newVisitors = recordOrNothing({
  list: list(visitorRankRow),
  new_visitors: numberOrZero,
  update_time: orNull(text),
});
export type NewVisitors = Of<typeof newVisitors>;

export const queryNewVisitorRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<NewVisitors>,
) => post('/bank/promotion/user/visitor_list/user_new_visitor_stat', {page, count, ...filters}, newVisitors, callback);

export const queryVisitorActivityRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<VisitorRankRow[]>,
) =>
  post(
    '/bank/promotion/user/visitor_list/user_visitor_activation_stat',
    {page, count, ...filters},
    list(visitorRankRow),
    callback,
  );

export const queryVisitorComprehensiveRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<VisitorRankRow[]>,
) =>
  post(
    '/bank/promotion/user/visitor_list/user_visitor_comprehensive_stat',
    {page, count, ...filters},
    list(visitorRankRow),
    callback,
  );

/** Something a visitor did with what the manager shared: a lead for the next talk. */
export const marketingClue = record({
  clue_id: id,
  /** The visitor. Only given in lists with the clues of several people. */
  visitor_id: maybe(id),
  /** "0" read it, "1" forwarded it, "5" answered the questions beside it. */
  action: text,
  time: moment,
  /** How long it was read, in seconds. */
  duration: maybe(number),
  title: maybe(text),
  /** Of the questions, for action "5". */
  dialog_title: maybe(text),
  /**
   * The part of the page that was read: its kind, " | " and its name. The name is one blank if the part was taken down since.
   */
  sub_type_desc: maybe(text),
  /** The same, in the lists of one visitor or one shared page. */
  content_subtype_desc: maybe(text),
  /** 1: the visitor got the page from the manager. 2: from a visitor of degree 1. And so on. */
  degree: number,
  icon: text,
  name: text,
  remark_name: text,
  unread: flag,
});
export type MarketingClue = Of<typeof marketingClue>;

/** All visitors' clues. Days are "yyyy-MM-dd". */
export const marketingClueList = (
  start: string,
  end: string,
  page: number,
  count: number,
  callback?: Callback<MarketingClue[]>,
) => post('/bank/promotion/user/clue_list', {start, end, page, count}, list(marketingClue), callback);

const lastClueProfile = recordOrNothing({
  new_post_count: numberOrZero,
  clues: list(marketingClue),
  visitor_icons: list(text),
});
export type LastClueProfile = Of<typeof lastClueProfile>;

export const marketingLastClueProfile = (callback?: Callback<LastClueProfile>) =>
  post('/bank/promotion/user/visitor_list/last_clue_profile', {}, lastClueProfile, callback);

/** A visitor with their latest clue. */
const visitorLastClue = record({
  ...marketingClue.fields,
  ...personLink.fields,
  /** The visitor's. */
  id,
  /** How many clues the manager hasn't seen. */
  unread: number,
  /** When the server answered. Given to `marketingUnreadMsgReadAll`, it leaves the clues unread that have come since. */
  current_time: textOrNumber,
});
export type VisitorLastClue = Of<typeof visitorLastClue>;

export const marketingLastClue = (query: string, page: number, count: number, callback?: Callback<VisitorLastClue[]>) =>
  post(
    '/bank/promotion/user/visitor_list/last_clue',
    {page, count, query: query || undefined},
    list(visitorLastClue),
    callback,
  );

const foundVisitor = record({
  visitor_id: id,
  name: text,
  remark_name: text,
  image_url: text,
});
export type FoundVisitor = Of<typeof foundVisitor>;

export const marketingVisitorClue = (query: string, page: number, count: number, callback?: Callback<FoundVisitor[]>) =>
  post('/bank/promotion/user/visitor_list/visitor_clue', {query, page, count}, list(foundVisitor), callback);

export const marketingUnreadMsgReadSingle = (visitor_id: Id, callback?: Callback) =>
  post('/bank/promotion/user/visitor/unread_msg/read_single', {visitor_id}, anything, callback);

/** Without a time all clues become read. */
export const marketingUnreadMsgReadAll = (read_time?: string | number | null, callback?: Callback) =>
  post('/bank/promotion/user/visitor/unread_msg/read_all', read_time ? {read_time} : {}, anything, callback);

export const sharedContent = record({
  content_id: id,
  /** Such as "ZX" for news; "CJZB" and "JGZB" are morning reports, whose modules are counted one by one. */
  content_type: text,
  title: text,
  /** In milliseconds. */
  time: moment,
  page_address: maybe(text),
  total_view_visitor: number,
  total_forward_visitor: number,
  total_clue: number,
});
export type SharedContent = Of<typeof sharedContent>;

/** What the manager shared. Days are "yyyy-MM-dd". */
export const marketingShareList = (
  page: number,
  count: number,
  query: string,
  start: string,
  end: string,
  callback?: Callback<SharedContent[]>,
) =>
  post(
    '/bank/promotion/user/shared_content/list',
    {page, count, query: query || undefined, start: start || undefined, end: end || undefined},
    list(sharedContent),
    callback,
  );

const shareModule = record({
  content_subtype: text,
  content_subtype_desc: text,
});
export type ShareModule = Of<typeof shareModule>;

/** The modules of a morning report. */
export const marketingShareSubtypeList = (content_id: Id, callback?: Callback<ShareModule[]>) =>
  post('/bank/promotion/user/shared_content/detail/subtype_list', {content_id}, list(shareModule), callback);

export const shareVisitor = record({
  ...personLink.fields,
  id,
  icon: text,
  name: text,
  remark_name: text,
  total_view: number,
  total_forward: number,
  /** In seconds. */
  duration: number,
  last_access_time: moment,
});
export type ShareVisitor = Of<typeof shareVisitor>;

/** Who read (`type` 0) or forwarded (1) a shared page or one of its modules. */
export const marketingShareVisitorList = (
  content_id: Id,
  page: number,
  count: number,
  content_subtype: string | null | undefined,
  type: 0 | 1,
  callback?: Callback<ShareVisitor[]>,
) =>
  post(
    '/bank/promotion/user/shared_content/detail/visitor_list',
    {content_id, page, count, type, content_subtype: content_subtype || undefined},
    list(shareVisitor),
    callback,
  );

export const marketingShareVisitorClueList = (
  content_id: Id,
  page: number,
  count: number,
  content_subtype: string | null | undefined,
  visitor_id: Id,
  callback?: Callback<MarketingClue[]>,
) =>
  post(
    '/bank/promotion/user/shared_content/detail/visitor_clue_list',
    {content_id, page, count, visitor_id, content_subtype: content_subtype || undefined},
    list(marketingClue),
    callback,
  );

const clueTrailStep = record({
  ...personLink.fields,
  visitor_id: id,
  name: text,
  remark_name: text,
  icon: text,
  /** What the person did, as in `MarketingClue`. */
  action: text,
  time: moment,
  duration: maybe(number),
  title: maybe(text),
  content_subtype_desc: maybe(text),
});
export type ClueTrailStep = Of<typeof clueTrailStep>;

/** From whom to whom a page was forwarded until the clue arose, beginning with the manager. */
export const marketingShareLink = (clue_id: Id, callback?: Callback<ClueTrailStep[]>) =>
  post('/bank/promotion/clue/trace/link', {clue_id}, list(clueTrailStep), callback);

/** Somebody who may buy a product. */
const intentionVisitor = record({
  client_id: maybe(id),
  client_name: text,
  visitor_id: id,
  visitor_name: text,
  visitor_image: text,
  is_visitor: oneOf<'Y' | 'N'>(),
  portfolio_code: maybe(text),
  /** How likely: 0.5, 1, 2 or 3. Not known of potential buyers. */
  star_level: maybe(number),
});
export type IntentionVisitor = Of<typeof intentionVisitor>;

const intentionProduct = record({
  product_code: text,
  product_name: text,
  /** A kind key of `EventNames`, such as "bank". */
  product_type: text,
  product_type_desc: text,
  /** Whether it is a money-market fund. */
  monetary: flag,
  /** Whether the institution entered it; such a product has no page. */
  custom: flag,
  intention_visitors: number,
  top_visitors: list(intentionVisitor),
});
export type IntentionProduct = Of<typeof intentionProduct>;

/** Products in which visitors showed an interest, each with the most interested. */
export const searchProductDealUsers = (page: number, count: number, callback?: Callback<IntentionProduct[]>) =>
  post('/bank/promotion/user/product/deal_intention/list', {page, count}, list(intentionProduct), callback);

/** Who showed an interest in the product. */
export const searchProductYiXiangUsers = (
  product_code: string,
  page: number,
  count: number,
  callback?: Callback<IntentionVisitor[]>,
) =>
  post(
    '/bank/promotion/user/product/deal_intention/visitor_list',
    {product_code, page, count},
    list(intentionVisitor),
    callback,
  );

/** Whom a product may suit, by the kind of products they look at. `product_label_code` is that kind, such as 1 for funds. */
export const searchProductPotentialUsers = (
  product_code: string | null,
  product_type: string | null,
  product_label_code: number | null,
  page: number,
  count: number,
  callback?: Callback<IntentionVisitor[]>,
) =>
  post(
    '/bank/promotion/user/product/potential_intention/visitor_list',
    {product_code, product_type, product_label_code, page, count},
    list(intentionVisitor),
    callback,
  );
