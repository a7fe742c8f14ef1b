import {GlobalData, type ZixunFilterGroup, type ZixunTag} from '../GlobalData';
import {type Callback, get, post} from './request';

const TIME_GROUP: ZixunFilterGroup = {
  type: '时间',
  tag: ['今天', '1周', '1月', '3月', '1年', ''].map((name, id) => ({id, name})),
};

const withAll = (children: ZixunTag[]) => {
  const tags = [{name: '全部'}, ...children];
  return tags.length % 2 ? [...tags, {name: null}] : tags;
};

/** Adds what the server's filter lacks (the time, "all" in front of sub-tags) and fills up the rows of the panel's grids. */
const completeFilter = (groups: ZixunFilterGroup[]) =>
  [...groups, TIME_GROUP].map((group) => {
    const tag = group.tag.map((one) =>
      one.children_tag ? {...one, children_tag: withAll(one.children_tag)} : {...one},
    );
    while (tag.length % 3) {
      tag.push({name: ''});
    }
    return {...group, tag};
  });

/** Loads the news filter into `GlobalData.zixunFilterData`, where it stays for all news screens. */
export const conditionInfo = (
  callback?: (...outcome: [isSucc: true, data: ZixunFilterGroup[]] | [isSucc: false, data: string]) => void,
) => {
  const known = GlobalData.zixunFilterData;
  return post<ZixunFilterGroup[]>('/bank/news/condition_info', {}, (isSucc, data) => {
    if (!isSucc) {
      callback?.(false, data);
      return;
    }
    // Another answer may have come first, and the user have chosen from it.
    if (Array.isArray(data) && GlobalData.zixunFilterData === known) {
      GlobalData.zixunFilterData = completeFilter(data);
    }
    callback?.(true, Array.isArray(data) ? GlobalData.zixunFilterData : data);
  });
};

export type ZixunListQuery = {
  /** From 1. */
  page: number;
  size: number;
  under_review?: 'N';
  topic_id?: string;
  /** Within a topic: the hottest rather than the newest. Elsewhere: the recommended, when nothing is filtered. */
  flag?: boolean;
  /** Tags and sub-tags that the news must carry. */
  ids?: (number | string)[];
  /** 0 today, 1 a week, 2 a month, 3 three months, 4 a year. */
  date_type?: number;
};

export type ZixunItem = {
  /** Identifies the article. */
  seq: string;
  title: string;
  source: string;
  /** In seconds. */
  create_time: number | string;
  picture: string;
  type: string;
  /** "Y": the article asks its reader questions that tell the manager more about them. */
  is_kyc: string;
};

export const queryZixunList = (params: ZixunListQuery, callback?: Callback<{news_list: ZixunItem[]; total: number}>) =>
  post('/bank/banknews/homepage/query_news_list', params, callback);

export type ZixunTopic = {
  id: string;
  topic_name: string;
  picture: string;
  /** How many news the topic has, how many of them are featured, and how many came today. */
  total: number;
  recommend_num: number;
  today_num: number;
};

export const querySubjectList = (
  page: number,
  size: number,
  query: string | undefined,
  callback?: Callback<{data: ZixunTopic[]}>,
) => post('/bank/banknews/homepage/query_topics_list', {page, size, query}, callback);

export type ZixunTopicDetail = {
  title: string;
  pic?: string;
  total: number;
  recommend_num: number;
  today_num: number;
};

export const querySubject = (subject_id: string, callback?: Callback<ZixunTopicDetail>) =>
  post('/bank/news/query_subject', {subject_id}, callback);

export type SharePicItem = {
  /** "link" for an article; all others are pictures with a text. */
  type?: string;
  title?: string;
  content?: string;
  /** Of the publisher. */
  icon?: string;
  pictures?: string[];
  link_url?: string;
  link_title?: string;
  linkPicUrl?: string;
  /** In milliseconds; the next page begins behind the last row's. */
  time?: number;
};

/**
 * Pictures and texts made for forwarding to clients, the newest first. `offset` is the last row's `time`. Who belongs to no
 * institution names none.
 */
export const querySharePicLists = (
  offset: number | undefined,
  size: number,
  inst_id: string,
  callback?: Callback<SharePicItem[]>,
) => post('/bank/index/query_shared_contents', {offset, size, inst_id: inst_id || undefined}, callback);

export const queryHasNewSharePic = (latest_time: number | null, inst_id: string, callback?: Callback<boolean>) =>
  post('/bank/index/query_has_shared_contents_updated', {latest_time, inst_id}, callback);

export type ReportCard = {
  head_title: string;
  icon: string;
  /** "yyyy-MM-dd". */
  date: string;
  /** Whether the user's institution wrote it. */
  org_type: boolean;
};

/** The morning report, as its card on the home tab shows it. */
export const queryReportCard = (callback?: Callback<ReportCard | null>) =>
  post('/bank/topnews/report/summary', {}, callback);

export type DaxinCard = {
  /** Whether anything can be subscribed today. */
  exist: boolean;
  bonds: number;
  stocks: number;
  /** "yyyy-MM-dd". */
  date: string;
};

/** The new shares and bonds of the day. */
export const queryDaxinCard = (callback?: Callback<DaxinCard | null>) =>
  post('/bank/ipo_calendar/latest/abstract', {}, callback);

export type HomeBannerItem = {
  /** A web address or a route. */
  url: string;
  new_picture: string;
  /** A picture of the app's own, shown in its place. */
  defaultImage?: number;
};

export const getFirstPageBanner = (callback?: Callback<HomeBannerItem[]>) =>
  get('/bank/banner/list', undefined, callback);

export type ParsedArticle = {
  title: string;
  /** Names the copy that the manager may edit. */
  token: string;
};

/** Makes an editable copy of the article at an address that the user pasted. */
export const parseH5UrlTitle = (url: string, callback?: Callback<ParsedArticle>) =>
  post('/bank/forward_wizard/parse_news', {url, pre_parse: true}, callback);

/** Tells the editors what was looked for in vain. */
export const submitFeedBack = (content: string, callback?: Callback) =>
  post('/bank/news/add_user_serach', {content}, callback);

/** What somebody reads about, in percent by subject. */
export type NewsPreference = {
  type: string;
  statistics: {name: string; ratio: number}[];
};

export const queryNewsAnalysis = (visitor_id: string | undefined, callback?: Callback<NewsPreference[]>) =>
  post('/bank/assistant/news/query_news_analysis', visitor_id ? {visitor_id} : {}, callback);

export const queryUserAllAnalysis = (callback?: Callback) =>
  post('/bank/assistant/news/query_user_all_analysis', {}, callback);

export type SharedPage = {
  content_title: string;
  content_type: string;
  url: string;
  /** What the page asks the server for, with the answers as they were when it was shared. */
  interfaces: {address: string; param: unknown; content: unknown}[];
};

/** Registers a page before it is shared, so that its visitors are known. The answer goes into the shared address. */
export const shareCallBack = (params: SharedPage, callback?: Callback<{version_id: string; token: string}>) =>
  post('/bank/assistant/content_share_callback', params, callback);
