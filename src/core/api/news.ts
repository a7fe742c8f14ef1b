import {GlobalData, type ZixunFilterGroup, type ZixunTag} from '../GlobalData';
import type {Id} from '../ids';
import {get, post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  flag,
  id,
  isSet,
  later,
  list,
  maybe,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  type Shape,
  text,
  textOrNumber,
} from './shapes';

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

const zixunTag: Shape<ZixunTag> = record({
  id: maybe(id),
  name: orNull(text),
  children_tag: maybe(later(() => list(zixunTag))),
});

/** The labels of news, by group. Web pages hand them over in the same form. */
export const zixunGroups: Shape<ZixunFilterGroup[]> = list(record({type: text, tag: list(zixunTag)}));

/** Loads the news filter into `GlobalData.zixunFilterData`, where it stays for all news screens. */
export const conditionInfo = (
  callback?: (...outcome: [isSucc: true, data: ZixunFilterGroup[]] | [isSucc: false, data: string]) => void,
) => {
  const known = GlobalData.zixunFilterData;
  return post<ZixunFilterGroup[]>('/bank/news/condition_info', {}, zixunGroups, (isSucc, data) => {
    if (!isSucc) {
      callback?.(false, data);
      return;
    }
    // Another answer may have come first, and the user may have chosen from it already. Then that one stays.
    if (GlobalData.zixunFilterData === known) {
      GlobalData.zixunFilterData = completeFilter(data);
    }
    callback?.(true, GlobalData.zixunFilterData);
  });
};

export type ZixunListQuery = {
  /** From 1. */
  page: number;
  size: number;
  under_review?: 'N';
  topic_id?: Id;
  /** Within a topic: the hottest rather than the newest. Elsewhere: the recommended, when nothing is filtered. */
  flag?: boolean;
  /** Tags and sub-tags that the news must carry. */
  ids?: Id[];
  /** 0 today, 1 a week, 2 a month, 3 three months, 4 a year. */
  date_type?: number;
};

const zixunItem = record({
  /** Identifies the article. */
  seq: text,
  title: text,
  source: text,
  /** In seconds. */
  create_time: textOrNumber,
  picture: text,
  type: text,
  /** "Y": the article asks its reader questions that tell the manager more about them. */
  is_kyc: text,
});
export type ZixunItem = Of<typeof zixunItem>;

export const queryZixunList = (params: ZixunListQuery, callback?: Callback<{news_list: ZixunItem[]; total?: number}>) =>
  post(
    '/bank/banknews/homepage/query_news_list',
    params,
    recordOrNothing({news_list: list(zixunItem), total: maybe(number)}),
    callback,
  );

const zixunTopic = record({
  id,
  topic_name: text,
  picture: text,
  /** How many news the topic has, how many of them are featured, and how many came today. */
  total: number,
  recommend_num: number,
  today_num: number,
});
export type ZixunTopic = Of<typeof zixunTopic>;

export const querySubjectList = (
  page: number,
  size: number,
  query: string | undefined,
  callback?: Callback<{data: ZixunTopic[]}>,
) =>
  post(
    '/bank/banknews/homepage/query_topics_list',
    {page, size, query},
    recordOrNothing({data: list(zixunTopic)}),
    callback,
  );

const zixunTopicDetail = record({
  title: text,
  pic: maybe(text),
  total: number,
  recommend_num: number,
  today_num: number,
});
export type ZixunTopicDetail = Of<typeof zixunTopicDetail>;

export const querySubject = (subject_id: Id, callback?: Callback<ZixunTopicDetail>) =>
  post('/bank/news/query_subject', {subject_id}, zixunTopicDetail, callback);

const sharePicItem = record({
  /** "link" for an article; all others are pictures with a text. */
  type: maybe(text),
  title: maybe(text),
  content: maybe(text),
  /** Of the publisher. */
  icon: maybe(text),
  pictures: maybe(list(text)),
  link_url: maybe(text),
  link_title: maybe(text),
  linkPicUrl: maybe(text),
  /** The last row's `time` is the `offset` of the next page. It's sent back exactly as it came. */
  time: maybe(textOrNumber),
});
export type SharePicItem = Of<typeof sharePicItem>;

/**
 * Pictures and texts made for forwarding to clients, the newest first. `offset` is the last row's `time`. For a user without
 * an institution, `inst_id` is empty.
 */
export const querySharePicLists = (
  offset: SharePicItem['time'],
  size: number,
  inst_id: Id,
  callback?: Callback<SharePicItem[]>,
) => post('/bank/index/query_shared_contents', {offset, size, inst_id}, list(sharePicItem), callback);

export const queryHasNewSharePic = (latest_time: string | number | null, inst_id: Id, callback?: Callback<boolean>) =>
  post('/bank/index/query_has_shared_contents_updated', {latest_time, inst_id}, isSet, callback);

const reportCard = record({
  head_title: text,
  icon: text,
  /** "yyyy-MM-dd". */
  date: text,
  /** Whether the user's institution wrote it. */
  org_type: flag,
});
export type ReportCard = Of<typeof reportCard>;

/** The morning report, as its card on the home tab shows it. */
export const queryReportCard = (callback?: Callback<ReportCard | null>) =>
  post('/bank/topnews/report/summary', {}, orNull(reportCard), callback);

const daxinCard = record({
  /** Whether anything can be subscribed today. */
  exist: flag,
  bonds: number,
  stocks: number,
  /** "yyyy-MM-dd". */
  date: text,
});
export type DaxinCard = Of<typeof daxinCard>;

/** The new shares and bonds of the day. */
export const queryDaxinCard = (callback?: Callback<DaxinCard | null>) =>
  post('/bank/ipo_calendar/latest/abstract', {}, orNull(daxinCard), callback);

const homeBannerItem = record({
  /** A web address or a route. */
  url: text,
  new_picture: text,
  /** A picture of the app's own, shown in its place. */
  defaultImage: maybe(number),
});
export type HomeBannerItem = Of<typeof homeBannerItem>;

export const getFirstPageBanner = (callback?: Callback<HomeBannerItem[]>) =>
  get('/bank/banner/list', undefined, list(homeBannerItem), callback);

const parsedArticle = record({
  title: text,
  /** Names the copy that the manager may edit. */
  token: text,
});
export type ParsedArticle = Of<typeof parsedArticle>;

/** Makes an editable copy of the article at an address that the user pasted. */
export const parseH5UrlTitle = (url: string, callback?: Callback<ParsedArticle>) =>
  post('/bank/forward_wizard/parse_news', {url, pre_parse: true}, parsedArticle, callback);

/** Tells the editors what was looked for in vain. */
export const submitFeedBack = (content: string, callback?: Callback) =>
  post('/bank/news/add_user_serach', {content}, anything, callback);

/** What somebody reads about, in percent by subject. */
export const newsPreference = record({
  type: text,
  statistics: list(record({name: text, ratio: number})),
});
export type NewsPreference = Of<typeof newsPreference>;

export const queryNewsAnalysis = (visitor_id: Id | undefined, callback?: Callback<NewsPreference[]>) =>
  post('/bank/assistant/news/query_news_analysis', visitor_id ? {visitor_id} : {}, list(newsPreference), callback);

export const queryUserAllAnalysis = (callback?: Callback) =>
  post('/bank/assistant/news/query_user_all_analysis', {}, anything, callback);

type SharedPage = {
  content_title: string;
  content_type: string;
  url: string;
  /** What the page asks the server for, with the answers as they were when it was shared. */
  interfaces: {address: string; param: unknown; content: unknown}[];
};

/** Registers a page before it is shared, so that its visitors are known. The answer goes into the shared address. */
export const shareCallBack = (params: SharedPage, callback?: Callback<{version_id: Id; token: string}>) =>
  post('/bank/assistant/content_share_callback', params, record({version_id: id, token: text}), callback);
