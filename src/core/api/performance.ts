import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  figure,
  flag,
  id,
  list,
  maybe,
  moment,
  number,
  type Of,
  oneOf,
  orNull,
  record,
  recordOrNothing,
  text,
} from './shapes';

// A report belongs to a member of staff (0 for a whole department), a department, a day and a plan.

export const reportTask = record({
  name: text,
  dead_line: moment,
  /** 0 for a team's report. */
  staff_id: number,
  dept_id: id,
  dept_name: text,
  plan_id: id,
  date: text,
  /** "P": the user's own; "T": of the team that the user leads; "V": of a team, only to look at. */
  type: oneOf<'P' | 'T' | 'V'>(),
  report_level: number,
  report_enable: flag,
  report_submit: flag,
  /** Whether the leader comments on it. */
  review_enable: flag,
  review_push_time: maybe(orNull(moment)),
  review_store_time: maybe(orNull(moment)),
  /** It was published. */
  review_submit: flag,
});
export type ReportTask = Of<typeof reportTask>;

export const queryYejihuibaoList = (callback?: Callback<ReportTask[]>) =>
  post('/bank/performance/report/query_list', {}, list(reportTask), callback);

export const queryYejihuibaoState = (
  staff_id: Id,
  dept_id: Id,
  date: string,
  plan_id: Id,
  callback?: Callback<'pending' | 'submitted' | 'expired'>,
) =>
  post(
    '/bank/performance/report/query_state',
    {staff_id, dept_id, date, plan_id},
    oneOf<'pending' | 'submitted' | 'expired'>(),
    callback,
  );

const memberEntry = record({
  dept_id: id,
  /** Null if the row is a branch, and not a person. */
  staff_id: orNull(id),
  name: text,
  value: maybe(orNull(number)),
  /** What the leader entered in the member's place. */
  replace_value: maybe(orNull(number)),
  /** Why the member didn't report. */
  reason: maybe(orNull(text)),
});
export type MemberEntry = Of<typeof memberEntry>;

export const reportIndicator = record({
  index_id: id,
  name: text,
  unit_name: text,
  required: flag,
  /** A text while somebody types it. */
  value: maybe(figure),
  /** The members' values in a team's report. */
  data: maybe(list(memberEntry)),
  /** The team's value was typed: it no longer follows the members'. */
  edit: maybe(flag),
  /** A member's value was entered by the leader. */
  replaced: maybe(flag),
});
export type ReportIndicator = Of<typeof reportIndicator>;

export const queryYejihuibaoReport = (
  staff_id: Id,
  dept_id: Id,
  date: string,
  plan_id: Id,
  callback?: Callback<ReportIndicator[]>,
) => post('/bank/performance/report/query_report', {staff_id, dept_id, date, plan_id}, list(reportIndicator), callback);

/** The code of a refused report or review: the report was deleted meanwhile. */
export const REPORT_DELETED = 'QRK12123100004';

/** Saves a report, or hands it in. */
export const insertYejihuibaoReport = (
  staff_id: Id,
  dept_id: Id,
  date: string,
  plan_id: Id,
  data: ReportIndicator[],
  submit: boolean,
  callback?: Callback,
) =>
  post('/bank/performance/report/insert_report', {staff_id, dept_id, date, plan_id, data, submit}, anything, callback);

/** Reminds a member to hand in the report. */
export const pushYejihuibaoTips = (staff_id: Id | null, dept_id: Id, date: string, plan_id: Id, callback?: Callback) =>
  post('/bank/performance/report/push_report', {staff_id, dept_id, date, plan_id}, anything, callback);

const teamReportDetail = recordOrNothing({
  /** The days of the reports before and after. */
  previous_date: maybe(text),
  next_date: maybe(text),
  detail: list(reportIndicator),
});
export type TeamReportDetail = Of<typeof teamReportDetail>;

export const queryYejihuibaoReportDetail = (
  staff_id: Id,
  dept_id: Id,
  date: string,
  plan_id: Id,
  callback?: Callback<TeamReportDetail>,
) => post('/bank/performance/team/query_report_detail', {staff_id, dept_id, date, plan_id}, teamReportDetail, callback);

/** The days on which a plan has reports. The range is in milliseconds. */
export const queryYejihuibaoReportDate = (
  plan_id: Id,
  start_time: number,
  end_time: number,
  callback?: Callback<string[]>,
) => post('/bank/performance/team/query_report_date', {plan_id, start_time, end_time}, list(text), callback);

const teamReview = record({
  review_id: id,
  name: text,
  date: text,
  review_staff: text,
});
export type TeamReview = Of<typeof teamReview>;

export const queryYejiDianpinList = (page: number, count: number, callback?: Callback<TeamReview[]>) =>
  post('/bank/performance/team/query_review_list', {page, count}, list(teamReview), callback);

const teamReportData = record({
  name: text,
  /** Whether it is a whole team's. */
  is_admin: flag,
  start_time: moment,
  end_time: moment,
  date: text,
  dept_id: id,
  plan_id: id,
  staff_id: orNull(id),
});
export type TeamReportData = Of<typeof teamReportData>;

export const queryShujuChaxunList = (page: number, count: number, callback?: Callback<TeamReportData[]>) =>
  post('/bank/performance/team/query_report_data', {page, count}, list(teamReportData), callback);

/** A member whom a review praises or reminds; goes back with all that came. */
export const reviewItem = record({
  staff_id: maybe(orNull(id)),
  name: text,
  content: maybe(text),
});
export type ReviewItem = Of<typeof reviewItem>;

/** Whom a review can speak of. */
export const queryYejihuibaoDeptPersonList = (plan_id: Id, dept_id: Id, callback?: Callback<ReviewItem[]>) =>
  post('/bank/performance/review/query_target', {plan_id, dept_id}, list(reviewItem), callback);

const reviewContent = record({
  overview: text,
  praise: list(reviewItem),
  remind: list(reviewItem),
  /** What comes next. */
  deployment: text,
  submit: flag,
});
type ReviewContent = Of<typeof reviewContent>;

const reviewRecord = record({
  ...reviewContent.fields,
  /** "Y": with all members' values, "N": only the totals. */
  display_detail: oneOf<'Y' | 'N'>(),
});
export type ReviewRecord = Of<typeof reviewRecord>;

export const queryDeptYejiComment = (
  dept_id: Id,
  plan_id: Id,
  date: string,
  callback?: Callback<ReviewRecord | null>,
) => post('/bank/performance/review/query_review', {dept_id, plan_id, date}, orNull(reviewRecord), callback);

export type ReviewRequest = ReviewContent &
  Pick<ReportTask, 'staff_id' | 'dept_id' | 'plan_id' | 'date' | 'name'> & {display_detail: boolean};

const storedReview = record({
  review_id: id,
  dept_name: maybe(text),
  super_dept_name: maybe(text),
});
export type StoredReview = Of<typeof storedReview>;

/** Saves a review, or publishes it. */
export const insertReview = (params: ReviewRequest, callback?: Callback<StoredReview>) =>
  post('/bank/performance/review/insert_review', params, storedReview, callback);

const reportHistoryItem = record({
  report_id: id,
  name: text,
  dead_line: moment,
  type: oneOf<'P' | 'T'>(),
  dept_name: text,
  date: text,
  review_id: maybe(id),
  review_submit: flag,
  review_push_time: maybe(orNull(moment)),
});
export type ReportHistoryItem = Of<typeof reportHistoryItem>;

export const queryYejihuibaoHistoryList = (page: number, count: number, callback?: Callback<ReportHistoryItem[]>) =>
  post('/bank/performance/report_history/query_list', {page, count}, list(reportHistoryItem), callback);

export const queryHistoryReport = (report_id: Id, callback?: Callback<ReportIndicator[]>) =>
  post('/bank/performance/report_history/query_report', {report_id}, list(reportIndicator), callback);
