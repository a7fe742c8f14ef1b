import type {ReportIndicator, ReviewRecord} from '../../src/core/api/performance';
import type {Id} from '../../src/core/ids';
import {parseDate} from '../../src/core/texts/dates';
import {dayFromToday} from './calendar';
import {STAFF} from './managers';
import {createRandom} from './random';

/** The test user, who is the head of the team. */
export const HEAD = {staff_id: 317, name: '林知远'};

/** The team's members. Their ids are texts, because "0403" isn't the same as 403. */
export const MEMBERS = STAFF.map(({name}, i) => ({staff_id: `0${401 + i}`, name}));

export const TEAM = {dept_id: 20, dept_name: '滨江支行', super_dept_name: '江州分行'};
export const BRANCH = {dept_id: 2, dept_name: '江州分行', super_dept_name: '总行财富管理部'};

const INDICATORS = [
  {index_id: 1, name: '新增客户', unit_name: '户', required: true, most: 12},
  {index_id: 2, name: '理财销售额', unit_name: '万元', required: true, most: 900},
  {index_id: 3, name: '基金销售额', unit_name: '万元', required: true, most: 400},
  {index_id: 4, name: '保险保费', unit_name: '万元', required: false, most: 60},
  {index_id: 5, name: '客户面访', unit_name: '次', required: false, most: 25},
];

/** Reports are due every week and every month. */
export const PLANS = [
  {plan_id: 'P-7', name: '周业绩汇报', days: 7},
  {plan_id: 'P-28', name: '月度业绩汇报', days: 28},
];

const DUE_HOUR = 18;

/** How long a plan's reports cover. */
export const daysOf = (plan_id: unknown) => PLANS.find((plan) => plan.plan_id === plan_id)?.days ?? 7;

/** The days of a plan's reports, the next one first. They are Fridays. */
export const reportDays = (plan_id: unknown, count: number) => {
  const days = daysOf(plan_id);
  const now = new Date();
  const isDue = now.getDay() === 5 && now.getHours() >= DUE_HOUR;
  const untilFriday = isDue ? 7 : (12 - now.getDay()) % 7;
  return Array.from({length: count}, (_, i) => dayFromToday(untilFriday - i * days));
};

/** What identifies a report. `staff_id` is 0 in the report of a whole department. */
export type ReportKey = {staff_id: Id; dept_id: Id; date: string; plan_id: Id};

export const keyOf = ({staff_id, dept_id, date, plan_id}: ReportKey) => [staff_id, dept_id, date, plan_id].join(' ');

export const deadlineOf = (date: string) => parseDate(`${date} ${DUE_HOUR}:00`).getTime();

/** The departments that report to the branch. The first one is the test user's team. */
const OFFICES = [TEAM.dept_name, '城东支行', '高新区科技支行', '江北新区自由贸易试验区支行', '私人银行中心'].map(
  (name, i) => ({dept_id: TEAM.dept_id + i, staff_id: 0, name}),
);

type Row = {dept_id: Id; staff_id: Id; name: string};

/** How many indicators are known while a report is still due: some have reported nothing yet, and some only a part. */
const KNOWN_EARLY = [5, 5, 0, 3, 0];

/** The figures of a member, or of a whole department, for one report. */
const valuesOf = ({dept_id, staff_id}: Omit<Row, 'name'>, {date, plan_id}: ReportKey) => {
  const id = Number(staff_id || dept_id);
  const random = createRandom(`${id} ${date} ${plan_id}`);
  const known = Date.now() < deadlineOf(date) ? (KNOWN_EARLY[id % KNOWN_EARLY.length] ?? 0) : INDICATORS.length;
  return INDICATORS.map(({most}, i) => (i < known ? random.whole(0, most * (daysOf(plan_id) / 7)) : null));
};

/**
 * A report as it is before anybody changes it. A member's own report is empty until it is due. For the report of the branch,
 * `ofTeam` is what the test user's team has handed in.
 */
export const freshReport = (key: ReportKey, ofTeam: ReportIndicator[] = []): ReportIndicator[] => {
  const isOver = Date.now() > deadlineOf(key.date);
  const rows: Row[] =
    key.dept_id === BRANCH.dept_id ? OFFICES : MEMBERS.map((member) => ({...member, dept_id: key.dept_id}));
  const members = rows.map((row) => ({
    row,
    values:
      row.dept_id === TEAM.dept_id && !row.staff_id
        ? ofTeam.map(({value}) => (value == null ? null : Number(value)))
        : valuesOf(row, key),
  }));
  return INDICATORS.map(({most, ...indicator}, i) => {
    if (key.staff_id) {
      return {...indicator, value: isOver ? valuesOf(key, key)[i] : null};
    }
    const data = members.map(({row, values}) => ({
      ...row,
      value: values[i],
      replace_value: null,
      reason: null,
    }));
    const known = data.flatMap(({value}) => value ?? []);
    return {...indicator, value: known.length ? known.reduce((sum, value) => sum + value, 0) : null, data};
  });
};

/** Past reports, and their reviews, are numbered by plan and by how many reports ago they were. */
export const pastId = ({plan_id, staff_id}: Pick<ReportKey, 'plan_id' | 'staff_id'>, back: number) =>
  (daysOf(plan_id) / 7) * 1000 + (staff_id ? 100 : 200) + back;

/** What the head of the department wrote about a past report, going by its sales. */
export const pastReview = (key: ReportKey): ReviewRecord => {
  const report = freshReport(key);
  const [clients, sales] = report;
  const ranked = [...(sales?.data ?? [])].sort((one, other) => Number(other.value) - Number(one.value));
  const [best, second] = ranked;
  const last = ranked.at(-1);
  const about = (member: typeof best, content: string) =>
    member ? [{staff_id: member.staff_id, name: member.name, content}] : [];
  return {
    overview: `本期新增客户${clients?.value}户，理财销售额${sales?.value}万元，整体进度符合预期，客户面访的节奏保持得不错。`,
    praise: [
      ...about(best, `理财销售额${best?.value}万元，全行第一，请在周会上分享经验。`),
      ...about(second, '到期客户衔接及时，资金留存率高。'),
    ],
    remind: about(last, '理财销售偏慢，请梳理到期客户名单，逐一联系。'),
    deployment: '下期重点跟进到期理财客户，每人至少完成五次面访，并做好新发基金的预热。',
    submit: true,
    display_detail: 'Y',
  };
};

export type StoredReport = {indicators: ReportIndicator[]; isSubmitted: boolean};
export type StoredReview = {id: number; report: ReportKey; record: ReviewRecord; stored: number; published?: number};
