import type {Id} from '../ids';
import {type MarketingClue, marketingClue, timeStatistics} from './marketing';
import {newsPreference} from './news';
import {post} from './request';
import type {Callback} from './requestTypes';
import {eachOf, flag, id, list, maybe, moment, number, type Of, record, recordOrNothing, text} from './shapes';

/** Days are "yyyy-MM-dd", here and below. */
export const marketingClueVisitorList = (
  visitor_id: Id,
  start: string,
  end: string,
  page: number,
  count: number,
  callback?: Callback<MarketingClue[]>,
) =>
  post(
    '/bank/promotion/user/visitor_detail/clue_list',
    {visitor_id, start, end, page, count},
    list(marketingClue),
    callback,
  );

const clueStat = record({
  view_num: number,
  forward_num: number,
  /** In seconds. */
  duration: number,
  visitor_image: text,
  remark_name: text,
});
export type ClueStat = Of<typeof clueStat>;

/** Empty days mean all time. */
export const marketingClueStat = (visitor_id: Id, start: string, end: string, callback?: Callback<ClueStat>) =>
  post('/bank/promotion/user/visitor_detail/clue_stat', {visitor_id, start, end}, clueStat, callback);

export const browseRecord = record({
  /** "LL" for reading, all others for forwarding. */
  clue_type: text,
  content_type: text,
  content_title: text,
  /** In seconds. */
  duration: number,
  time: moment,
  page_address: text,
});
export type BrowseRecord = Of<typeof browseRecord>;

const browseRecords = recordOrNothing({
  day_browse_records: list(record({date: text, browse_records: list(browseRecord)})),
  /** "Y" when older ones exist. */
  show_history: maybe(text),
});
export type BrowseRecords = Of<typeof browseRecords>;

/** An empty `content_type` means all kinds. */
export const marketingVisitorBrowseRecord = (
  visitor_id: Id,
  page: number,
  count: number,
  start_date: string,
  end_date: string,
  content_type: string,
  callback?: Callback<BrowseRecords>,
) =>
  post(
    '/bank/promotion/user/visitor_detail/browse_record',
    {visitor_id, page, count, start_date, end_date, content_type},
    browseRecords,
    callback,
  );

/** The kinds of content that managers share, as `content_type_statistics` names them. */
export const CONTENT_SHARES = [
  'report',
  'news',
  'market_analysis',
  'product_analysis',
  'product_detail',
  'product_comparision',
  'ai_card',
  'life_curve',
  'ipo_calendar',
] as const;

const visitorClueAnalysis = recordOrNothing({
  /** Shares in percent of what is looked at. */
  content_type_statistics: record(eachOf(CONTENT_SHARES, number)),
  time_statistics: timeStatistics,
  news_label_statistics: list(newsPreference),
});
export type VisitorClueAnalysis = Of<typeof visitorClueAnalysis>;

export const queryVisitorClueAnalysis = (visitor_id: Id, callback?: Callback<VisitorClueAnalysis>) =>
  post('/bank/promotion/visitor/clue_analysis', {visitor_id}, visitorClueAnalysis, callback);

const personaLabel = record({
  label_name: text,
  /** How much it weighs. */
  level: number,
  label_type: text,
  second_label: list(record({label_name: text})),
});
export type PersonaLabel = Of<typeof personaLabel>;

/** What the visitor's reading says about them, in words. */
export const queryAIPersonaDescription = (visitor_id: Id, callback?: Callback<{first_label: PersonaLabel[]}>) =>
  post(
    '/bank/promotion/visitor/ai_persona',
    {visitor_id},
    recordOrNothing({first_label: list(personaLabel)}),
    callback,
  );

const dealIntentionProduct = record({
  /** A kind key of `EventNames`, such as "bank". */
  product_type: text,
  product_code: text,
  product_name: text,
  custom: flag,
  /** 0.5, 1, 2 or 3. */
  star_level: number,
  monetary: flag,
});
export type DealIntentionProduct = Of<typeof dealIntentionProduct>;

/** The products in which the visitor showed an interest. */
export const searchDealUsersAllProduct = (
  page: number,
  count: number,
  visitor_id: Id,
  callback?: Callback<DealIntentionProduct[]>,
) =>
  post(
    '/bank/promotion/user/visitor_detail/deal_intention/product_list',
    {page, count, visitor_id},
    list(dealIntentionProduct),
    callback,
  );

/** Questions that the visitor answered beside an article. */
const kycDialog = record({
  clue_id: id,
  dialog_title: text,
  access_time: moment,
  news_title: text,
});
export type KycDialog = Of<typeof kycDialog>;

/** The visitor's dialogues; `show_history` is "Y" when older ones exist. */
export const queryClueList = (
  query: string,
  page: number,
  count: number,
  visitor_id: Id,
  callback?: Callback<{dialogs: KycDialog[]; show_history?: string}>,
) =>
  post(
    '/bank/promotion/user/visitor/kyc_dialog/clue_list',
    {page, count, visitor_id, query: query || undefined},
    recordOrNothing({dialogs: list(kycDialog), show_history: maybe(text)}),
    callback,
  );

const dialogDetail = record({
  dialog_title: text,
  news_title: text,
  questions: list(
    record({
      question: text,
      answer: text,
      access_time: moment,
      /** "Y" when the visitor answered it before. */
      has_history: text,
    }),
  ),
});
export type KycDialogDetail = Of<typeof dialogDetail>;

export const kycDialogDetail = (clue_id: Id, visitor_id: Id, callback?: Callback<KycDialogDetail>) =>
  post('/bank/promotion/user/visitor/kyc_dialog/detail', {clue_id, visitor_id}, dialogDetail, callback);

export const kycDialogHistoryAnswers = (
  visitor_id: Id,
  question: string,
  callback?: Callback<{answer: string; access_time: number}[]>,
) =>
  post(
    '/bank/promotion/user/visitor/kyc_dialog/history_answers',
    {visitor_id, question},
    list(record({answer: text, access_time: moment})),
    callback,
  );

/** What is known of the visitor's situation. Money is in yuan. */
const lifeCurveLabel = record({
  /** As a person would call it. */
  indicator: text,
  label: text,
  /** The field of the life curve, such as "client_age". */
  life_curve_index: text,
});
export type LifeCurveLabel = Of<typeof lifeCurveLabel>;

export const queryLabels = (visitor_id: Id, callback?: Callback<LifeCurveLabel[]>) =>
  post('/bank/promotion/user/visitor/label/life_curve/query_labels', {visitor_id}, list(lifeCurveLabel), callback);

/** What one of these labels was before, `label` being what it is now. */
export const queryIndicatorHistoryLabels = (
  visitor_id: Id,
  indicator: string,
  page: number,
  count: number,
  label: string,
  life_curve_index: string,
  callback?: Callback<{label: string}[]>,
) =>
  post(
    '/bank/promotion/user/visitor/label/life_curve/query_indicator_history_labels',
    {indicator, visitor_id, page, count, label, life_curve_index},
    list(record({label: text})),
    callback,
  );
