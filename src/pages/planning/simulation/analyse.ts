import type {LifeCurveRow} from '../../../core/api/lifeCurve';
import {LAST_AGE, NEVER, type Plan, type PlanningModel} from './readPlan';

/** Money is in 万, at today's prices. */
export type LifeCurveIndex = {
  retireAge: number;
  /** In percent. */
  investReturnRate: number | null;
  allIncome: number;
  allExpense: number;
  allRemain: number;
  /** How much risk the client can bear. */
  risk: string;
};

export type LifeCurveEvent = {
  age: number;
  /** The sentence that the client reads. */
  word: string;
  /** What the client owns at that age, which is where the chart marks it. */
  value: number;
  type:
    | 'buy_house'
    | 'buy_car'
    | 'unemployment'
    | 'children_study'
    | 'serious_medical'
    | 'disposable'
    | 'bankrupt'
    | 'no_cash_chain'
    | 'asset_forecast';
};

/** What was earned, spent and so on in each year, and what was owned and owed in each row, at the prices of that time. */
type Flows = Record<
  'earned' | 'brought' | 'received' | 'spent' | 'paid' | 'premiums' | 'repaid' | 'invested' | 'fixed' | 'owed',
  number[]
>;

type Computed = {
  model: PlanningModel;
  plan: Plan;
  drawData: LifeCurveRow[];
  flows: Flows;
  /** The salary that the client loses in the year without work. */
  lostSalary: number;
};

const GRADES = ['低', '中低', '中等', '中高', '高', '高'];

/** How much risk the client can bear. Each of five tests on the next two years that is passed raises the grade by one. */
const riskOf = ({plan, flows}: Computed) => {
  if (plan.last < 1) {
    return GRADES[0] ?? '';
  }
  const at = (flow: keyof Flows, year: number) => flows[flow][year] ?? 0;
  const income = at('earned', 0) + at('brought', 0);
  const expense = at('spent', 0);
  const [received, paid] = [at('received', 0), at('paid', 0)];
  const tests = [
    at('invested', 1) / expense > 1,
    (income + expense - paid - received) / (income + expense) > 0.1,
    at('owed', 1) / (at('fixed', 1) + at('invested', 1)) < 0.4,
    at('premiums', 1) / income < 0.4,
    at('repaid', 1) / (income - at('brought', 1)) > 0.1,
  ];
  return GRADES[tests.filter(Boolean).length] ?? '';
};

/** The number with two decimals. All further ones are cut off, not rounded. */
export const cutToTwoDecimals = (number: number) => {
  const size = Math.abs(number);
  // Below a millionth, and from 10^21 on, a number's text has an exponent.
  const text = size < 1e-6 ? '0' : size < 1e21 ? String(size) : String(BigInt(size));
  const [whole, decimals = ''] = text.split('.');
  return `${number < 0 ? '-' : ''}${whole}.${decimals.slice(0, 2).padEnd(2, '0')}`;
};

/** "-0.50" as -50. */
export const hundredthsOf = (text: string) => Number(text.replace('.', ''));

/**
 * What the client will own in ten years. The total is the sum of the three amounts after they were cut to two decimals, so that
 * the sentence adds up.
 */
const forecast = ({
  index,
  total_assets,
  fixed_assets,
  investable_assets,
  liable_assets,
}: LifeCurveRow): LifeCurveEvent => {
  const [fixed, invested, debts] = [fixed_assets, investable_assets, liable_assets].map(cutToTwoDecimals) as [
    string,
    string,
    string,
  ];
  const total = cutToTwoDecimals((hundredthsOf(fixed) + hundredthsOf(invested) + hundredthsOf(debts)) / 100);
  return {
    age: index,
    word: `10年后，我们预估您的资产将达到${total}万，其中固定资产${fixed}万，可投资资产${invested}万，负债${debts.replace('-', '')}万`,
    value: total_assets,
    type: 'asset_forecast',
  };
};

const eventsOf = ({plan, drawData, lostSalary}: Computed): LifeCurveEvent[] => {
  const {age, rates, income, expense} = plan;
  const events: LifeCurveEvent[] = [];
  const add = (type: LifeCurveEvent['type'], year: number, word: string) =>
    events.push({age: age + year, word: `${age + year}${word}`, value: drawData[year]?.total_assets ?? 0, type});

  // `bought` is `-age` for a purchase without an age, which is left out.
  for (const {price, share, bought} of plan.plannedHouses) {
    if (bought > -age) {
      const paid = price * (1 + rates.house) ** bought * share;
      add('buy_house', bought, `岁的您买房了,支出${paid.toFixed(2)}万元`);
    }
  }
  for (const {price, share, bought} of plan.plannedGoods) {
    if (bought > -age) {
      const paid = price * (1 + rates.inflation) ** bought * share;
      add('buy_car', bought, `岁的您买车了,支出${paid.toFixed(2)}万元`);
    }
  }
  const {unemployment} = income;
  if (lostSalary && unemployment < plan.retirement) {
    const lost = lostSalary / (1 + rates.inflation) ** unemployment;
    add('unemployment', unemployment, `岁那年出现了失业危机,那年收入减少${lost.toFixed(2)}万元`);
  }
  const {study, illness, other} = expense;
  if (study.at !== NEVER && study.amount) {
    add('children_study', study.at, `岁的您为子女留学买单, 支出${study.amount}万元`);
  }
  if (illness.at !== NEVER && illness.amount) {
    add('serious_medical', illness.at, `岁您大病医疗支出${illness.amount}万元`);
  }
  if (other.at !== NEVER && other.amount) {
    add('disposable', other.at, `岁开始您为自己活着家庭花钱完成一个目标,那年支出${other.amount}万元`);
  }

  const warn = (type: LifeCurveEvent['type'], row: LifeCurveRow | undefined, before: string, after: string) =>
    row && events.push({age: row.index, word: `${before}${row.index}${after}`, value: row.total_assets, type});
  const bankrupt = drawData.find(({total_assets}) => total_assets < 0);
  warn('bankrupt', bankrupt, '根据您的财务状况,您大概率', '岁破产,迫切需要重新规划');
  const noCash = drawData.find(({investable_assets}) => investable_assets < 0);
  warn('no_cash_chain', noCash, '根据您的财务状况,您将在', '岁出现现金流断裂,您需要重新合理规划');

  // Events at the same age stay in this order.
  events.sort((a, b) => a.age - b.age);
  const inTenYears = age + 10 <= LAST_AGE ? drawData[10] : undefined;
  return inTenYears ? [forecast(inTenYears), ...events] : events;
};

export const analyse = (computed: Computed): {index: LifeCurveIndex; result: LifeCurveEvent[]} => {
  const {model, plan, drawData} = computed;
  const sum = (field: 'income' | 'expenditure') => drawData.reduce((total, row) => total + row[field], 0);
  const [allIncome, allExpense] = [sum('income'), sum('expenditure')];
  return {
    index: {
      retireAge: plan.retirement + plan.age,
      investReturnRate: model.client.invest_return_rate,
      allIncome,
      allExpense,
      allRemain: allIncome - allExpense,
      risk: riskOf(computed),
    },
    result: eventsOf(computed),
  };
};
