import type {NewsPreference} from './news';
import {type Callback, post} from './request';

/** What visitors did today with what the manager shared. */
export type TodayStat = {
  view_count: number;
  share_count: number;
  visitor_count: number;
  visitor_incr: number;
};

export const queryUserTodayStat = (callback?: Callback<TodayStat>) =>
  post('/bank/promotion/user/market_clue_stat', null, callback);

export type ClueInterval = 'TODAY' | 'NEARLY_7D' | 'NEARLY_30D';

export type ClueOverview = {
  total_clues: number;
  total_visitors: number;
  new_visitors: number;
};

export const queryUserOverviewData = (interval: ClueInterval, callback?: Callback<ClueOverview>) =>
  post('/bank/promotion/user/clue_stat', {interval}, callback);

/** Shares in percent, by the time of day: "8时-10时" to "20时-22时", and "22时-8时". */
export type TimeStatistics = Record<string, number>;

export type ClueBehavior = {
  time_statistics: TimeStatistics;
  news_label_statistics: NewsPreference[];
};

/** When all visitors come, and what they read about. */
export const marketingClueBehaviorStat = (callback?: Callback<ClueBehavior>) =>
  post('/bank/promotion/user/clue_behavior_stat', {}, callback);

/** What opening a person's page takes. A visitor whom the manager made a client has the client's fields. */
type PersonLink = {
  client: boolean;
  client_id?: string;
  /** "Y" once the client has seen the manager's card: only then may they chat. */
  is_sent?: 'Y' | 'N';
  portfolio_code?: string;
};

export type VisitorRankRow = PersonLink & {
  visitor_id: string;
  visitor_name: string;
  /** The manager's own name for the visitor. */
  remark_name: string;
  visitor_image: string;
  total_clues: number;
  today_clues: number;
  /** In seconds. */
  duration: number;
  /** How active the visitor usually is, was lately, and the difference. */
  activation_average: number;
  activation_nearly_7d: number;
  activation_compare: number;
};

export type RankListParams = {
  /** Only for new visitors. */
  interval?: ClueInterval;
  sort: 'TOTAL_CLUES' | 'TODAY_CLUES' | 'DURATION' | 'ACTIVATION_NEARLY_7D';
  order: 'ASC' | 'DESC';
};

const PATH_VISITOR_LIST = '/bank/promotion/user/visitor_list/';

export const queryNewVisitorRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<{list: VisitorRankRow[]; new_visitors: number; update_time: number | null}>,
) => post(`${PATH_VISITOR_LIST}user_new_visitor_stat`, {page, count, ...filters}, callback);

export const queryVisitorActivityRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<VisitorRankRow[]>,
) => post(`${PATH_VISITOR_LIST}user_visitor_activation_stat`, {page, count, ...filters}, callback);

export const queryVisitorComprehensiveRankListData = (
  page: number,
  count: number,
  filters: RankListParams,
  callback?: Callback<VisitorRankRow[]>,
) => post(`${PATH_VISITOR_LIST}user_visitor_comprehensive_stat`, {page, count, ...filters}, callback);

/** Something a visitor did with what the manager shared: a lead for the next talk. */
export type MarketingClue = {
  clue_id: string;
  /** "0" read it, "1" forwarded it, "5" answered the questions beside it. */
  action: string;
  time: number;
  /** How long it was read, in seconds. */
  duration?: number;
  title?: string;
  /** Of the questions, for action "5". */
  dialog_title?: string;
  /** The part of the page: its kind, " | ", its name. A name of one blank was taken down. */
  sub_type_desc?: string;
  /** The same, in the lists of one visitor or one shared page. */
  content_subtype_desc?: string;
  /** 1 got it from the manager, 2 from such a visitor, and so on. */
  degree: number;
  icon: string;
  name: string;
  remark_name: string;
  unread: boolean;
};

/** All visitors' clues. Days are "yyyy-MM-dd". */
export const marketingClueList = (
  start: string,
  end: string,
  page: number,
  count: number,
  callback?: Callback<MarketingClue[]>,
) => post('/bank/promotion/user/clue_list', {start, end, page, count}, callback);

export type LastClueProfile = {
  new_post_count: number;
  clues: MarketingClue[];
  visitor_icons: string[];
};

export const marketingLastClueProfile = (callback?: Callback<LastClueProfile>) =>
  post(`${PATH_VISITOR_LIST}last_clue_profile`, {}, callback);

/** A visitor with their latest clue. */
export type VisitorLastClue = Omit<MarketingClue, 'unread'> &
  PersonLink & {
    /** The visitor's. */
    id: string;
    /** How many clues the manager hasn't seen. */
    unread: number;
    /** When the server answered. Marking clues read up to then leaves later ones unread. */
    current_time: number;
  };

export const marketingLastClue = (query: string, page: number, count: number, callback?: Callback<VisitorLastClue[]>) =>
  post(`${PATH_VISITOR_LIST}last_clue`, {page, count, query: query || undefined}, callback);

export type FoundVisitor = {
  visitor_id: string;
  name: string;
  remark_name: string;
  image_url: string;
};

export const marketingVisitorClue = (query: string, page: number, count: number, callback?: Callback<FoundVisitor[]>) =>
  post(`${PATH_VISITOR_LIST}visitor_clue`, {query, page, count}, callback);

export const marketingUnreadMsgReadSingle = (visitor_id: string, callback?: Callback) =>
  post('/bank/promotion/user/visitor/unread_msg/read_single', {visitor_id}, callback);

/** Without a time all clues become read. */
export const marketingUnreadMsgReadAll = (read_time?: number | null, callback?: Callback) =>
  post('/bank/promotion/user/visitor/unread_msg/read_all', read_time ? {read_time} : {}, callback);

export type SharedContent = {
  content_id: string;
  /** Such as "ZX" for news; "CJZB" and "JGZB" are morning reports, whose modules are counted one by one. */
  content_type: string;
  title: string;
  /** In milliseconds. */
  time: number;
  page_address?: string;
  total_view_visitor: number;
  total_forward_visitor: number;
  total_clue: number;
};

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
    callback,
  );

const PATH_SHARE_DETAIL = '/bank/promotion/user/shared_content/detail/';

export type ShareModule = {
  content_subtype: string;
  content_subtype_desc: string;
};

/** The modules of a morning report. */
export const marketingShareSubtypeList = (content_id: string, callback?: Callback<ShareModule[]>) =>
  post(`${PATH_SHARE_DETAIL}subtype_list`, {content_id}, callback);

export type ShareVisitor = PersonLink & {
  id: string;
  icon: string;
  name: string;
  remark_name: string;
  total_view: number;
  total_forward: number;
  /** In seconds. */
  duration: number;
  last_access_time: number;
};

/** Who read (`type` 0) or forwarded (1) a shared page or one of its modules. */
export const marketingShareVisitorList = (
  content_id: string,
  page: number,
  count: number,
  content_subtype: string | null | undefined,
  type: 0 | 1,
  callback?: Callback<ShareVisitor[]>,
) =>
  post(
    `${PATH_SHARE_DETAIL}visitor_list`,
    {content_id, page, count, type, content_subtype: content_subtype || undefined},
    callback,
  );

export const marketingShareVisitorClueList = (
  content_id: string,
  page: number,
  count: number,
  content_subtype: string | null | undefined,
  visitor_id: string,
  callback?: Callback<MarketingClue[]>,
) =>
  post(
    `${PATH_SHARE_DETAIL}visitor_clue_list`,
    {content_id, page, count, visitor_id, content_subtype: content_subtype || undefined},
    callback,
  );

export type ClueTrailStep = PersonLink &
  Pick<
    MarketingClue,
    'action' | 'time' | 'duration' | 'title' | 'content_subtype_desc' | 'icon' | 'name' | 'remark_name'
  > & {
    visitor_id: string;
  };

/** From whom to whom a page was forwarded until the clue arose, beginning with the manager. */
export const marketingShareLink = (clue_id: string, callback?: Callback<ClueTrailStep[]>) =>
  post('/bank/promotion/clue/trace/link', {clue_id}, callback);

/** Somebody who may buy a product. */
export type IntentionVisitor = {
  client_id?: string;
  client_name: string;
  visitor_id: string;
  visitor_name: string;
  visitor_image: string;
  is_visitor: 'Y' | 'N';
  portfolio_code?: string;
  /** How likely: 0.5, 1, 2 or 3. Not known of potential buyers. */
  star_level?: number;
};

export type IntentionProduct = {
  product_code: string;
  product_name: string;
  /** A kind key of `EventNames`, such as "bank". */
  product_type: string;
  product_type_desc: string;
  /** Whether it is a money-market fund. */
  monetary: boolean;
  /** Whether the institution entered it; such a product has no page. */
  custom: boolean;
  intention_visitors: number;
  top_visitors: IntentionVisitor[];
};

const PATH_PRODUCT = '/bank/promotion/user/product/';

/** Products in which visitors showed an interest, each with the most interested. */
export const searchProductDealUsers = (page: number, count: number, callback?: Callback<IntentionProduct[]>) =>
  post(`${PATH_PRODUCT}deal_intention/list`, {page, count}, callback);

/** Who showed an interest in the product. */
export const searchProductYiXiangUsers = (
  product_code: string,
  page: number,
  count: number,
  callback?: Callback<IntentionVisitor[]>,
) => post(`${PATH_PRODUCT}deal_intention/visitor_list`, {product_code, page, count}, callback);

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
    `${PATH_PRODUCT}potential_intention/visitor_list`,
    {product_code, product_type, product_label_code, page, count},
    callback,
  );
