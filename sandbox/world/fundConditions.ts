import {sorted} from '../operations';
import type {World} from './createWorld';
import {ageOf, type Fund, findFund} from './funds';
import {drawdownOver, gainOver, type Period} from './market';
import {createRandom} from './random';

/** Banks and platforms that sell funds. */
export const AGENTS = [
  '澜桥银行',
  '江州银行',
  '望海银行',
  '川岭银行',
  '恒岳证券',
  '明屿证券',
  '澜桥基金销售',
  '云汀财富',
].map((name, i) => ({code: `A${i + 1}`, name}));

const STYLES = ['大盘', '中盘', '小盘'].flatMap((size) => ['价值', '平衡', '成长'].map((style) => size + style));
const TRADES = ['开放申购开放赎回', '开放申购暂停赎回', '暂停申购开放赎回', '暂停申购暂停赎回'];
const SCALES: Record<number, string> = {
  1: '小于1亿',
  10: '1亿-10亿',
  50: '10亿-50亿',
  100: '50亿-100亿',
  1000: '大于100亿',
};
const AGES: Record<number, string> = {1: '小于1年', 3: '1年-3年', 5: '3年-5年', 10: '大于5年'};

/** How the app shows what was chosen for a condition. */
export const conditionName = ({funds, companies}: World, condition: string, chosen: any): string => {
  const names: Record<string, () => string | undefined> = {
    consignment_agent: () => AGENTS.find(({code}) => code === chosen)?.name,
    fund_type: () => funds.find(({kind}) => kind.code === chosen)?.kind.name.replace('基金', ''),
    company: () => companies.find(({code}) => code === chosen)?.name,
    search_performance: () => `前${chosen}%`,
    max_draw_down: () => `小于${chosen}%`,
    scale: () => SCALES[chosen],
    start_date: () => AGES[chosen],
    fund_rank: () => `海通${chosen}星`,
    fund_style: () => STYLES[chosen - 1] ?? '其他',
    etf: () => (chosen ? '是' : '否'),
    purchase_status: () => TRADES[chosen - 1],
  };
  return names[condition]?.() ?? String(chosen);
};

/** Every agent sells most funds. */
const isSoldBy = (fund: Fund, agent: string) => createRandom(agent + fund.code).chance(0.7);

export const namedPeriods = ({periods}: World): Record<string, Period> => ({
  since_current_year: periods.thisYear,
  last_one_month: periods.month,
  last_three_month: periods.quarter,
  last_six_month: periods.halfYear,
  last_one_year: periods.year,
  last_two_year: periods.twoYears,
  last_three_year: periods.threeYears,
  since_start: periods.sinceStart,
});

/** The app names a range by its upper end. The last range has no upper end: its number is only a name. */
const inRange = (value: number, upper: number, ends: number[]) => {
  const index = ends.indexOf(upper);
  return value >= (ends[index - 1] ?? 0) && (index === ends.length - 1 || value < upper);
};

/** The best funds of each kind over a period, by percent. */
const isAmongBest = (world: World, period: Period, percent: number) => {
  const best = new Set<Fund>();
  for (const kind of new Set(world.funds.map((fund) => fund.kind))) {
    const ranked = sorted(
      world.funds.filter((fund) => fund.kind === kind),
      false,
      (fund) => gainOver(fund.prices, period),
    );
    for (const fund of ranked.slice(0, Math.ceil((ranked.length * percent) / 100))) {
      best.add(fund);
    }
  }
  return (fund: Fund) => best.has(fund);
};

type Test = (fund: Fund) => boolean;
type Chosen = string | number | boolean | {code: string};

const anyOf = (options: readonly Chosen[] | undefined, isRight: (fund: Fund, option: any) => boolean): Test[] =>
  options?.length ? [(fund) => options.some((option) => isRight(fund, option))] : [];

const periodTests = (
  world: World,
  limits: Record<string, number | null> | undefined,
  test: (period: Period, limit: number) => Test,
) =>
  Object.entries(namedPeriods(world)).flatMap(([name, period]) => {
    const limit = limits?.[name];
    return limit ? [test(period, limit)] : [];
  });

/** The funds that meet all conditions of a screener's plan, or that are in its list. */
export const fundsThatMeet = (world: World, plan: Record<string, any> | null | undefined) => {
  if (!plan) {
    return world.funds;
  }
  if (plan.fund_codes) {
    return plan.fund_codes.flatMap(({code}: {code: string}) => findFund(world.funds, code) ?? []) as Fund[];
  }
  const types = Array.isArray(plan.fund_type)
    ? plan.fund_type
    : Object.values(plan.fund_type ?? {}).flatMap((codes) => codes ?? []);
  const tests: Test[] = [
    ...anyOf(plan.consignment_agent, isSoldBy),
    ...anyOf(types, (fund, code) => fund.kind.code === code),
    ...anyOf(plan.company, (fund, code) => fund.company.code === code),
    ...anyOf(plan.fund_managers, (fund, manager) => fund.managers.some(({code}) => code === (manager.code ?? manager))),
    ...anyOf(plan.theme, (fund, name) => fund.theme.name === name),
    ...anyOf(plan.industy, (fund, name) => fund.theme.industry === name),
    ...anyOf(plan.scale, (fund, upper) => inRange(fund.scale, upper, [1, 10, 50, 100, 1000])),
    ...anyOf(plan.start_date, (fund, upper) => inRange(ageOf(fund), upper, [1, 3, 5, 10])),
    ...anyOf(plan.fund_rank, (fund, rating) => fund.rating === rating),
    ...anyOf(plan.fund_style, (fund, style) => fund.style === style),
    ...anyOf(plan.purchase_status, (fund, status) => fund.trade === status),
    ...anyOf(typeof plan.etf === 'boolean' ? [plan.etf] : [], (fund, isEtf) => fund.isEtf === isEtf),
    ...periodTests(world, plan.search_performance, (period, percent) => isAmongBest(world, period, percent)),
    ...periodTests(world, plan.max_draw_down, (period, limit) => (fund) => drawdownOver(fund.prices, period) < limit),
  ];
  return world.funds.filter((fund) => tests.every((test) => test(fund)));
};
