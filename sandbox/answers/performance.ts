/*
 * Answers the requests about performance reports, their reviews and their history. What the user
 * saves lives in two maps, `user.performance` and `user.reviews`, both keyed by `keyOf`; only
 * `insert_report` and `insert_review` write to them, and the other handlers read. A report without
 * a saved entry gets its figures from `freshReport`, while past reports are worked out from
 * `PLANS` and `REPORTERS` instead of being stored. Reviews are kept per department, so a key must
 * have `staff_id` 0 before it is used to look one up. List answers are sorted by `latestFirst`
 * before `pageOf` cuts out the page.
 */
import type {
  ReportHistoryItem,
  ReportIndicator,
  ReportTask,
  ReviewItem,
  ReviewRecord,
  ReviewRequest,
  StoredReview,
  TeamReportData,
  TeamReportDetail,
  TeamReview,
} from '../../src/core/api/performance';
import {formatDateTime2, parseDate} from '../../src/core/texts/dates';
import {type Answers, inText, NOT_FOUND, pageOf} from '../operations';
import type {World} from '../world/createWorld';
import type {Manager} from '../world/managers';
import {
  BRANCH,
  daysOf,
  deadlineOf,
  freshReport,
  HEAD,
  keyOf,
  MEMBERS,
  PLANS,
  pastId,
  pastReview,
  type ReportKey,
  reportDays,
  TEAM,
} from '../world/performance';

const DAY = 86400000;

/** Who reports on a plan: the user, the user's team, and the branch above it. */
const REPORTERS = [
  {type: 'P', staff_id: HEAD.staff_id, dept: TEAM},
  {type: 'T', staff_id: 0, dept: TEAM},
  {type: 'V', staff_id: 0, dept: BRANCH},
] as const;

/** Times of reviews come as texts. */
const written = (time?: number) => (time ? inText(formatDateTime2(new Date(time))) : null);

/**
 * The clock is read at each call, so a report can expire between two requests without anything
 * being stored.
 */
const isOver = (date: string) => Date.now() > deadlineOf(date);

/**
 * Saved indicators win over made ones. An unsaved branch report is built from the team's report
 * through one recursive call, which ends at the first return because the team's `dept_id` is not
 * the branch's. If the two ids were ever equal, the recursion would not stop.
 */
const indicatorsOf = (user: Manager, key: ReportKey): ReportIndicator[] => {
  const stored = user.performance.get(keyOf(key));
  if (stored || key.dept_id !== BRANCH.dept_id) {
    return stored?.indicators ?? freshReport(key);
  }
  // A branch key has `staff_id` 0 like the team's own, so swapping the department is enough to get
  // the team's key for the same plan and date.
  const ofTeam = {...key, dept_id: TEAM.dept_id};
  // The branch sees the team's figures once the team has submitted or the deadline has passed.
  // Until then it gets an empty list, even if the team has saved a draft.
  const isHandedIn = isOver(key.date) || user.performance.get(keyOf(ofTeam))?.isSubmitted;
  return freshReport(key, isHandedIn ? indicatorsOf(user, ofTeam) : []);
};

type Reporter = (typeof REPORTERS)[number];
type Plan = (typeof PLANS)[number];

const reportName = ({type, dept}: Reporter, plan: Plan) => (type === 'P' ? plan.name : dept.dept_name + plan.name);

/**
 * Joins the newest report date of a plan with what the user has saved for it. The state is read
 * anew for each request, so a submit or a published review shows in the next list.
 */
const taskOf = (user: Manager, reporter: Reporter, plan: Plan): ReportTask => {
  const {type, staff_id, dept} = reporter;
  // `reportDays` puts the newest date first, so asking for one date gives the current report.
  const [date = ''] = reportDays(plan.plan_id, 1);
  const key = {staff_id, dept_id: dept.dept_id, date, plan_id: plan.plan_id};
  // The user's own report belongs to the same department as the team's, so with `staff_id` set to
  // 0 both tasks show the same review.
  const review = user.reviews.get(keyOf({...key, staff_id: 0}));
  return {
    ...key,
    name: reportName(reporter, plan),
    dead_line: deadlineOf(date),
    dept_name: dept.dept_name,
    type,
    report_level: type === 'P' ? 1 : type === 'T' ? 2 : 3,
    report_enable: type !== 'V' && !isOver(date),
    report_submit: user.performance.get(keyOf(key))?.isSubmitted ?? false,
    // The user reviews all reports of the team, but only the monthly ones of the branch.
    review_enable: type === 'T' || (type === 'V' && plan.days > 7),
    review_store_time: written(review?.stored),
    review_push_time: written(review?.published),
    review_submit: Boolean(review?.published),
  };
};

/** All past reports of the user and the team. `back` is how many reports ago it was. */
const PAST = PLANS.flatMap((plan) =>
  REPORTERS.filter(({type}) => type !== 'V').flatMap((reporter) =>
    Array.from({length: 14}, (_, i) => ({
      ...reporter,
      id: pastId({...plan, ...reporter}, i + 1),
      name: reportName(reporter, plan),
      plan_id: plan.plan_id,
      back: i + 1,
    })),
  ),
);

/**
 * A user's world without report plans has no past either, so the history lists stay empty there.
 */
const pastOf = ({reportPlans}: World) => (reportPlans.length > 0 ? PAST : []);

/**
 * Index 0 of `reportDays` is the current report, so a report `back` steps ago is at index `back`
 * and needs `back + 1` dates. For `back` 3, four dates are asked for and the last is taken.
 */
const pastKey = ({staff_id, dept, plan_id, back}: (typeof PAST)[number]): ReportKey => ({
  staff_id,
  dept_id: dept.dept_id,
  plan_id,
  date: reportDays(plan_id, back + 1)[back] ?? '',
});

const deptOf = ({dept_id}: ReportKey) => (dept_id === BRANCH.dept_id ? BRANCH : TEAM);

const reviewedName = (report: ReportKey) =>
  `${deptOf(report).dept_name}${PLANS.find(({plan_id}) => plan_id === report.plan_id)?.name.replace('业绩汇报', '')}`;

/** A review that the user has published, or one of the past. */
export const findReview = (user: Manager, review_id?: string) => {
  // The id may come as text, and `PAST` and the reviews hold numbers. A missing id becomes NaN,
  // which equals nothing, so the result is undefined.
  const id = Number(review_id);
  // Only team reports count as reviewed in the past; the id of a personal report finds nothing
  // here.
  const past = PAST.find((one) => one.id === id && one.type === 'T');
  // Within this function the name hides the `written` helper above. Drafts are left out because
  // they have no `published` time.
  const written = [...user.reviews.values()].find((one) => one.id === id && one.published);
  const report = written?.report ?? (past && pastKey(past));
  return (
    report && {
      name: `${reviewedName(report)}业绩点评`,
      date: report.date,
      record: written?.record ?? pastReview(report),
      indicators: indicatorsOf(user, report),
    }
  );
};

/**
 * Sorts the given array in place, so callers must pass a new one, as they do with `map`. Rows of
 * the same date keep their order, which puts the user's own reviews ahead of past ones. Comparing
 * as text needs dates written year first.
 */
const latestFirst = <Row extends {date: string}>(rows: Row[]) =>
  rows.sort((one, other) => other.date.localeCompare(one.date));

export const performance: Answers = {
  '/bank/performance/report/query_list': ({user, world}): ReportTask[] =>
    user.certification.state === 'pass'
      ? REPORTERS.flatMap((reporter) => world.reportPlans.map((plan) => taskOf(user, reporter, plan)))
      : [],
  '/bank/performance/report/query_state': ({user, params}): 'pending' | 'submitted' | 'expired' =>
    user.performance.get(keyOf(params))?.isSubmitted ? 'submitted' : isOver(params.date) ? 'expired' : 'pending',
  '/bank/performance/report/query_report': ({user, params}): ReportIndicator[] =>
    indicatorsOf(user, params as ReportKey),
  '/bank/performance/report/insert_report': ({user, params}) => {
    // Saving replaces the indicators but never takes back a submission: with `submit` false on a
    // report that was submitted, `isSubmitted` stays true.
    const known = user.performance.get(keyOf(params));
    user.performance.set(keyOf(params), {
      indicators: params.data,
      isSubmitted: params.submit || known?.isSubmitted || false,
    });
  },
  '/bank/performance/report/push_report': () => null,

  '/bank/performance/team/query_report_detail': ({user, params}): TeamReportDetail => {
    // The newest date comes first, so the previous report is one place further on and the next one
    // a place before. At the newest date `days[-1]` is undefined, which tells the app that there
    // is no next report.
    const days = reportDays(params.plan_id, 15);
    const place = days.indexOf(params.date);
    return {
      previous_date: days[place + 1],
      next_date: days[place - 1],
      detail: indicatorsOf(user, params as ReportKey),
    };
  },
  '/bank/performance/team/query_report_date': ({params: {plan_id, start_time, end_time}}): string[] =>
    reportDays(plan_id, 60).filter((day) => {
      // Both ends of the range count, and both are compared as milliseconds.
      const time = parseDate(day).getTime();
      return time >= start_time && time <= end_time;
    }),
  '/bank/performance/team/query_review_list': ({user, world, params: {page, count}}): TeamReview[] =>
    pageOf(
      latestFirst(
        [
          ...[...user.reviews.values()].filter(({published}) => published),
          ...pastOf(world)
            .filter(({type}) => type === 'T')
            .map((past) => ({id: past.id, report: pastKey(past)})),
        ].map(({id, report}) => ({
          review_id: id,
          name: reviewedName(report),
          date: report.date,
          review_staff: `点评人：${HEAD.name}`,
        })),
      ),
      page,
      count,
    ),
  '/bank/performance/team/query_report_data': ({world, params: {page, count}}): TeamReportData[] =>
    pageOf(
      latestFirst(
        pastOf(world).map((past) => {
          // The period of a report ends at its deadline and starts as many days earlier as the
          // plan has, so a plan of 7 days starts 604800000 ms before.
          const key = pastKey(past);
          return {
            ...key,
            name: past.name,
            is_admin: past.type === 'T',
            start_time: deadlineOf(key.date) - daysOf(key.plan_id) * DAY,
            end_time: deadlineOf(key.date),
          };
        }),
      ),
      page,
      count,
    ),

  '/bank/performance/review/query_target': (): ReviewItem[] => MEMBERS,
  '/bank/performance/review/query_review': ({user, params}): ReviewRecord | null =>
    user.reviews.get(keyOf({...params, staff_id: 0} as ReportKey))?.record ?? null,
  '/bank/performance/review/insert_review': ({user, params}): StoredReview => {
    // The key fields and `name` are split off, so that `content` holds just what belongs in the
    // record, `submit` included.
    const {staff_id, dept_id, plan_id, date, name, display_detail, ...content} = params as ReviewRequest;
    const report = {staff_id: 0, dept_id, plan_id, date};
    const key = keyOf(report);
    const known = user.reviews.get(key);
    // A review that is saved again keeps its id. A new one counts on from the size of the map: the
    // first gets 9001, the third 9003. This stays unique as long as reviews are not removed from
    // the map.
    const id = known?.id ?? 9001 + user.reviews.size;
    // Saving without `submit` keeps the earlier `published` time, so a published review stays
    // published while its content changes. Publishing again renews the time.
    user.reviews.set(key, {
      id,
      report,
      record: {...content, display_detail: display_detail ? 'Y' : 'N'},
      stored: Date.now(),
      published: content.submit ? Date.now() : known?.published,
    });
    const {dept_name, super_dept_name} = deptOf(report);
    return {review_id: id, dept_name, super_dept_name};
  },

  '/bank/performance/report_history/query_list': ({world, params: {page, count}}): ReportHistoryItem[] =>
    pageOf(
      latestFirst(
        pastOf(world).map((past) => {
          const {date} = pastKey(past);
          // Only team reports carry a review. It has the same id as the report, which is how
          // `findReview` finds it, and counts as pushed three hours after the deadline.
          const isTeam = past.type === 'T';
          return {
            report_id: past.id,
            name: past.name,
            dead_line: deadlineOf(date),
            type: isTeam ? ('T' as const) : ('P' as const),
            dept_name: past.dept.dept_name,
            date,
            review_id: isTeam ? past.id : undefined,
            review_submit: isTeam,
            review_push_time: written(isTeam ? deadlineOf(date) + 3 * 3600000 : undefined),
          };
        }),
      ),
      page,
      count,
    ),
  '/bank/performance/report_history/query_report': ({user, params: {report_id}}): ReportIndicator[] => {
    const past = PAST.find(({id}) => id === Number(report_id));
    if (!past) {
      throw NOT_FOUND('报告');
    }
    return indicatorsOf(user, pastKey(past));
  },
};
