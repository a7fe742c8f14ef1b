import type {MarketingClue, TimeStatistics} from './marketing';
import type {NewsPreference} from './news';
import {type Callback, post} from './request';

const PATH_DETAIL = '/bank/promotion/user/visitor_detail/';

/** Days are "yyyy-MM-dd", here and below. */
export const marketingClueVisitorList = (
  visitor_id: string,
  start: string,
  end: string,
  page: number,
  count: number,
  callback?: Callback<MarketingClue[]>,
) => post(`${PATH_DETAIL}clue_list`, {visitor_id, start, end, page, count}, callback);

export type ClueStat = {
  view_num: number;
  forward_num: number;
  /** In seconds. */
  duration: number;
  visitor_image: string;
  remark_name: string;
};

/** Empty days mean all time. */
export const marketingClueStat = (visitor_id: string, start: string, end: string, callback?: Callback<ClueStat>) =>
  post(`${PATH_DETAIL}clue_stat`, {visitor_id, start, end}, callback);

export type BrowseRecord = {
  /** "LL" for reading, all others for forwarding. */
  clue_type: string;
  content_type: string;
  content_title: string;
  /** In seconds. */
  duration: number;
  time: number;
  page_address: string;
};

export type BrowseRecords = {
  day_browse_records: {date: string; browse_records: BrowseRecord[]}[];
  /** "Y" when older ones exist. */
  show_history: string;
};

/** An empty `content_type` means all kinds. */
export const marketingVisitorBrowseRecord = (
  visitor_id: string,
  page: number,
  count: number,
  start_date: string,
  end_date: string,
  content_type: string,
  callback?: Callback<BrowseRecords>,
) => post(`${PATH_DETAIL}browse_record`, {visitor_id, page, count, start_date, end_date, content_type}, callback);

export type VisitorClueAnalysis = {
  /** Shares in percent of what is looked at. */
  content_type_statistics: Record<
    | 'report'
    | 'news'
    | 'market_analysis'
    | 'product_analysis'
    | 'product_detail'
    | 'product_comparision'
    | 'ai_card'
    | 'life_curve'
    | 'ipo_calendar',
    number
  >;
  time_statistics: TimeStatistics;
  news_label_statistics: NewsPreference[];
};

export const queryVisitorClueAnalysis = (visitor_id: string, callback?: Callback<VisitorClueAnalysis>) =>
  post('/bank/promotion/visitor/clue_analysis', {visitor_id}, callback);

export type PersonaLabel = {
  label_name: string;
  /** How much it weighs. */
  level: number;
  label_type: string;
  second_label: {label_name: string}[];
};

/** What the visitor's reading says about them, in words. */
export const queryAIPersonaDescription = (visitor_id: string, callback?: Callback<{first_label: PersonaLabel[]}>) =>
  post('/bank/promotion/visitor/ai_persona', {visitor_id}, callback);

export type DealIntentionProduct = {
  /** A kind key of `EventNames`, such as "bank". */
  product_type: string;
  product_code: string;
  product_name: string;
  custom: boolean;
  /** 0.5, 1, 2 or 3. */
  star_level: number;
  monetary: boolean;
};

/** The products in which the visitor showed an interest. */
export const searchDealUsersAllProduct = (
  page: number,
  count: number,
  visitor_id: string,
  callback?: Callback<DealIntentionProduct[]>,
) => post(`${PATH_DETAIL}deal_intention/product_list`, {page, count, visitor_id}, callback);

const PATH_KYC_DIALOG = '/bank/promotion/user/visitor/kyc_dialog/';

/** Questions that the visitor answered beside an article. */
export type KycDialog = {
  clue_id: string;
  dialog_title: string;
  access_time: number;
  news_title: string;
};

/** The visitor's dialogues; `show_history` is "Y" when older ones exist. */
export const queryClueList = (
  query: string,
  page: number,
  count: number,
  visitor_id: string,
  callback?: Callback<{dialogs: KycDialog[]; show_history: string}>,
) => post(`${PATH_KYC_DIALOG}clue_list`, {page, count, visitor_id, query: query || undefined}, callback);

export type KycDialogDetail = {
  dialog_title: string;
  news_title: string;
  questions: {
    question: string;
    answer: string;
    access_time: number;
    /** "Y" when the visitor answered it before. */
    has_history: string;
  }[];
};

export const kycDialogDetail = (clue_id: string, visitor_id: string, callback?: Callback<KycDialogDetail>) =>
  post(`${PATH_KYC_DIALOG}detail`, {clue_id, visitor_id}, callback);

export const kycDialogHistoryAnswers = (
  visitor_id: string,
  question: string,
  callback?: Callback<{answer: string; access_time: number}[]>,
) => post(`${PATH_KYC_DIALOG}history_answers`, {visitor_id, question}, callback);

const PATH_LABEL = '/bank/promotion/user/visitor/label/life_curve/';

/** What is known of the visitor's situation. Money is in yuan. */
export type LifeCurveLabel = {
  /** As a person would call it. */
  indicator: string;
  label: string;
  /** The field of the life curve, such as "client_age". */
  life_curve_index: string;
};

export const queryLabels = (visitor_id: string, callback?: Callback<LifeCurveLabel[]>) =>
  post(`${PATH_LABEL}query_labels`, {visitor_id}, callback);

/** What one of these labels was before, `label` being what it is now. */
export const queryIndicatorHistoryLabels = (
  visitor_id: string,
  indicator: string,
  page: number,
  count: number,
  label: string,
  life_curve_index: string,
  callback?: Callback<{label: string}[]>,
) =>
  post(
    `${PATH_LABEL}query_indicator_history_labels`,
    {indicator, visitor_id, page, count, label, life_curve_index},
    callback,
  );
