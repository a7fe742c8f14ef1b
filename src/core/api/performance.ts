import {type Callback, post} from './request';

const PATH = '/bank/performance/';

// A report belongs to a member of staff (0 for a whole department), a department, a day and a plan.

export type ReportTask = {
  name: string;
  dead_line: number;
  staff_id: number;
  dept_id: number;
  dept_name: string;
  plan_id: number;
  date: string;
  /** "P": the user's own; "T": of the team that the user leads; "V": of a team, only to look at. */
  type: 'P' | 'T' | 'V';
  report_level: number;
  report_enable: boolean;
  report_submit: boolean;
  /** Whether the leader comments on it. */
  review_enable: boolean;
  review_push_time?: number | null;
  review_store_time?: number | null;
  review_submit: boolean;
};

export const queryYejihuibaoList = (callback?: Callback<ReportTask[]>) =>
  post(`${PATH}report/query_list`, {}, callback);

export const queryYejihuibaoState = (
  staff_id: number,
  dept_id: number,
  date: string,
  plan_id: number,
  callback?: Callback<'pending' | 'submitted' | 'expired'>,
) => post(`${PATH}report/query_state`, {staff_id, dept_id, date, plan_id}, callback);

export type MemberEntry = {
  dept_id: number;
  staff_id: number;
  name: string;
  value?: number | null;
  /** What the leader entered in the member's place. */
  replace_value?: number | null;
  /** Why the member didn't report. */
  reason?: string | null;
};

export type ReportIndicator = {
  index_id: number;
  name: string;
  unit_name: string;
  required: boolean;
  /** A text while somebody types it. */
  value?: number | string | null;
  /** The members' values in a team's report. */
  data?: MemberEntry[];
};

export const queryYejihuibaoReport = (
  staff_id: number,
  dept_id: number,
  date: string,
  plan_id: number,
  callback?: Callback<ReportIndicator[]>,
) => post(`${PATH}report/query_report`, {staff_id, dept_id, date, plan_id}, callback);

/** The code of a refused report or review: the report was deleted meanwhile. */
export const REPORT_DELETED = 'QRK12123100004';

/** Saves a report, or hands it in. */
export const insertYejihuibaoReport = (
  staff_id: number,
  dept_id: number,
  date: string,
  plan_id: number,
  data: ReportIndicator[],
  submit: boolean,
  callback?: Callback,
) => post(`${PATH}report/insert_report`, {staff_id, dept_id, date, plan_id, data, submit}, callback);

/** Reminds a member to hand in the report. */
export const pushYejihuibaoTips = (
  staff_id: number,
  dept_id: number,
  date: string,
  plan_id: number,
  callback?: Callback,
) => post(`${PATH}report/push_report`, {staff_id, dept_id, date, plan_id}, callback);

export type TeamReportDetail = {
  /** The days of the reports before and after. */
  previous_date?: string;
  next_date?: string;
  detail: ReportIndicator[];
};

export const queryYejihuibaoReportDetail = (
  staff_id: number,
  dept_id: number,
  date: string,
  plan_id: number,
  callback?: Callback<TeamReportDetail>,
) => post(`${PATH}team/query_report_detail`, {staff_id, dept_id, date, plan_id}, callback);

/** The days on which a plan has reports. The range is in milliseconds. */
export const queryYejihuibaoReportDate = (
  plan_id: number,
  start_time: number,
  end_time: number,
  callback?: Callback<string[]>,
) => post(`${PATH}team/query_report_date`, {plan_id, start_time, end_time}, callback);

export type TeamReview = {
  review_id: number;
  name: string;
  date: string;
  review_staff: string;
};

export const queryYejiDianpinList = (page: number, count: number, callback?: Callback<TeamReview[]>) =>
  post(`${PATH}team/query_review_list`, {page, count}, callback);

export type TeamReportData = {
  name: string;
  /** Whether it is a whole team's. */
  is_admin: boolean;
  start_time: number;
  end_time: number;
  date: string;
  dept_id: number;
  plan_id: number;
  staff_id: number;
};

export const queryShujuChaxunList = (page: number, count: number, callback?: Callback<TeamReportData[]>) =>
  post(`${PATH}team/query_report_data`, {page, count}, callback);

/** A member whom a review praises or reminds; goes back with all that came. */
export type ReviewItem = {
  staff_id: number;
  name: string;
  content?: string;
};

/** Whom a review can speak of. */
export const queryYejihuibaoDeptPersonList = (plan_id: number, dept_id: number, callback?: Callback<ReviewItem[]>) =>
  post(`${PATH}review/query_target`, {plan_id, dept_id}, callback);

type ReviewContent = {
  overview: string;
  praise: ReviewItem[];
  remind: ReviewItem[];
  /** What comes next. */
  deployment: string;
  submit: boolean;
};

export type ReviewRecord = ReviewContent & {
  /** "Y": with all members' values, "N": only the totals. */
  display_detail: 'Y' | 'N';
};

export const queryDeptYejiComment = (
  dept_id: number,
  plan_id: number,
  date: string,
  callback?: Callback<ReviewRecord>,
) => post(`${PATH}review/query_review`, {dept_id, plan_id, date}, callback);

export type ReviewRequest = ReviewContent &
  Pick<ReportTask, 'staff_id' | 'dept_id' | 'plan_id' | 'date' | 'name'> & {display_detail: boolean};

export type StoredReview = {
  review_id: number;
  dept_name?: string;
  super_dept_name?: string;
};

/** Saves a review, or publishes it. */
export const insertReview = (params: ReviewRequest, callback?: Callback<StoredReview>) =>
  post(`${PATH}review/insert_review`, params, callback);

export type ReportHistoryItem = {
  report_id: number;
  name: string;
  dead_line: number;
  type: 'P' | 'T';
  dept_name: string;
  date: string;
  review_id?: number;
  review_submit: boolean;
  review_push_time?: number | null;
};

export const queryYejihuibaoHistoryList = (page: number, count: number, callback?: Callback<ReportHistoryItem[]>) =>
  post(`${PATH}report_history/query_list`, {page, count}, callback);

export const queryHistoryReport = (report_id: number, callback?: Callback<ReportIndicator[]>) =>
  post(`${PATH}report_history/query_report`, {report_id}, callback);
