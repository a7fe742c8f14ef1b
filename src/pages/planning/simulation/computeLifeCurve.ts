import type {LifeCurveRow} from '../../../core/api/lifeCurve';
import {analyse, type LifeCurveEvent, type LifeCurveIndex} from './analyse';
import {addLoan} from './loans';
import {type Plan, type PlannedPurchase, type PlanningModel, readPlan} from './readPlan';

export type LifeCurveResult = {
  /** One row for each age from today's to 85, in today's money. */
  drawData: LifeCurveRow[];
  /** Null without an analysis. `result`, the events, is empty then. */
  index: LifeCurveIndex | null;
  result: LifeCurveEvent[];
};

/**
 * A sum for each year. What is earned or spent in year `i` shows in row `i + 1`; what is owned or owed in year `i` shows in row
 * `i`.
 */
type Years = number[];

const years = ({last}: Plan) => Array<number>(last + 2).fill(0);

const addOnce = (sums: Years, year: number, amount: number) => {
  if (year >= 0 && year < sums.length) {
    sums[year] = (sums[year] ?? 0) + amount;
  }
};

/** Adds an amount to each year from `from` until before `to`, grown by `rate` a year since `start`. */
const addYearly = (sums: Years, from: number, to: number, amount: number, rate: number, start = 0) => {
  const first = Math.max(0, from);
  let grown = amount && amount * (1 + rate) ** (first - start);
  for (let year = first; year < Math.min(to, sums.length); year += 1) {
    addOnce(sums, year, grown);
    grown *= 1 + rate;
  }
};

const fixedAssetsOf = (plan: Plan) => {
  const {rates} = plan;
  const fixed = years(plan);
  for (const {value, sale} of plan.houses) {
    addYearly(fixed, 0, sale, value, rates.houseValue);
  }
  for (const {value, sale} of plan.goods) {
    addYearly(fixed, 0, sale, value, rates.goodsValue);
  }
  const addPurchase = ({price, bought, sale}: PlannedPurchase, growth: number, rate: number) => {
    const paid = price * (1 + growth) ** bought;
    addOnce(fixed, bought, paid);
    // In the first year, its value stays the same.
    addYearly(fixed, bought + 1, sale, paid, rate, bought + 1);
  };
  for (const house of plan.plannedHouses) {
    addPurchase(house, rates.house, rates.houseValue);
  }
  for (const good of plan.plannedGoods) {
    addPurchase(good, rates.inflation, rates.goodsValue);
  }
  return fixed;
};

/** What is owed in each row, and what is repaid in each year. */
const debtsOf = (plan: Plan) => {
  const owed = years(plan);
  const repaid = years(plan);
  for (const loan of plan.loans) {
    addLoan(loan, owed, repaid);
  }
  return {owed, repaid};
};

/** What is spent year after year. */
const continuousExpenseOf = (plan: Plan, repaid: Years) => {
  const {rates, expense} = plan;
  const premiums = years(plan);
  addYearly(premiums, expense.insurance.from, expense.insurance.to, expense.insurance.amount, rates.premium);
  const spent = premiums.map((premium, year) => premium + (repaid[year] ?? 0));
  const {education, persistent, medical} = expense;
  addYearly(spent, education.from, education.to, education.amount, rates.tuition);
  addYearly(spent, persistent.from, persistent.to, persistent.amount, rates.inflation);
  addYearly(spent, 0, spent.length, expense.living + expense.amusement, rates.inflation);
  // The price of medicine rises for everybody. From the age at which the client needs it, their own costs rise as well, as they
  // get older.
  const rate = (1 + rates.medicalForAll) * (1 + rates.medicalForOne) - 1;
  const first = medical.amount * (1 + rates.medicalForAll) ** medical.from;
  addYearly(spent, medical.from - 1, spent.length, first, rate, medical.from - 1);
  return {spent, premiums};
};

/** What is earned year after year, without the return on investments. */
const continuousIncomeOf = (plan: Plan) => {
  const {rates, income, retirement} = plan;
  const rise = (1 + rates.salary) * (1 + rates.inflation) - 1;
  const work = years(plan);
  addYearly(work, 0, retirement - 1, income.salary * (1 + rise), rise);
  // Until retirement, the pension rises with the prices, and after that with the wages.
  const pension = income.pension * (1 + rates.inflation) ** retirement;
  addYearly(work, retirement - 1, work.length, pension, rise, retirement - 1);

  const lost = work[income.unemployment] ?? 0;
  if (retirement > income.unemployment && income.unemployment < work.length) {
    work[income.unemployment] = UNEMPLOYMENT_BENEFIT * (1 + rates.inflation) ** (income.unemployment + 1);
  }
  const earned = work.slice();
  addYearly(
    earned,
    income.rent.from - 1,
    income.rent.to - 1,
    income.rent.amount,
    rates.inflation,
    income.rent.from - 1,
  );
  return {earned, lost};
};

/** For one year, in 万 at today's prices. */
const UNEMPLOYMENT_BENEFIT = 1.2;

const onceTimeIncomeOf = (plan: Plan) => {
  const {rates, income} = plan;
  const received = years(plan);
  // The money comes in the year after the sale. For everything that is sold, the price follows that of houses.
  for (const {value, sale} of [...plan.houses, ...plan.goods]) {
    addOnce(received, sale, value * (1 + rates.houseValue) ** sale);
  }
  for (const {price, bought, sale} of [...plan.plannedHouses, ...plan.plannedGoods]) {
    addOnce(received, sale, price * (1 + rates.houseValue) ** (sale - bought));
  }
  for (const {amount, taken} of plan.otherLoans) {
    addOnce(received, taken - 1, amount / (1 + rates.inflation));
  }
  const {amount, at} = income.once;
  addOnce(received, at - 1, amount * (1 + rates.inflation) ** (at - 1));
  return received;
};

const onceTimeExpenseOf = (plan: Plan) => {
  const {rates, expense} = plan;
  const paid = years(plan);
  for (const {price, share, bought} of plan.plannedHouses) {
    addOnce(paid, bought - 1, price * (1 + rates.house) ** bought * share);
  }
  for (const {price, share, bought} of plan.plannedGoods) {
    addOnce(paid, bought - 1, price * (1 + rates.inflation) ** bought * share);
  }
  const {illness, study, other} = expense;
  addOnce(paid, illness.at, illness.amount * (1 + rates.medicalForAll) ** illness.at);
  addOnce(paid, study.at, study.amount * (1 + rates.tuition) ** study.at);
  addOnce(paid, other.at, other.amount * (1 + rates.inflation) ** other.at);
  return paid;
};

/**
 * A client's finances from today to the age of 85, year by year. Amounts are in 万. With `isAnalysed`, the result also tells how
 * much risk the client can bear, and what will happen at which age.
 */
export const computeLifeCurve = (model: PlanningModel, isAnalysed = false): LifeCurveResult => {
  const plan = readPlan(model);
  const {age, last, rates} = plan;
  const fixed = fixedAssetsOf(plan);
  const {owed, repaid} = debtsOf(plan);
  const {spent, premiums} = continuousExpenseOf(plan, repaid);
  const {earned, lost} = continuousIncomeOf(plan);
  const received = onceTimeIncomeOf(plan);
  const paid = onceTimeExpenseOf(plan);

  const brought = years(plan);
  const invested = years(plan);
  const drawData: LifeCurveRow[] = [];
  let assets = plan.investable;
  // The income and the expenses of the year before.
  let income = 0;
  let expenditure = 0;
  // Converts the money of the current year into today's.
  let today = 1;
  for (let year = 0; year <= last; year += 1) {
    const houses = fixed[year] ?? 0;
    const debts = owed[year] ?? 0;
    drawData.push({
      index: age + year,
      income: income * today,
      expenditure: expenditure * today,
      liable_assets: debts && -debts * today,
      investable_assets: assets * today,
      fixed_assets: houses * today,
      total_assets: (assets + houses - debts) * today,
    });
    const expense = spent[year] ?? 0;
    // A third of the year's expenses is kept in cash and earns nothing.
    const atWork = assets - expense / 3;
    const gain = atWork > 0 ? atWork * plan.returnAt(age + year) : 0;
    invested[year] = assets;
    brought[year] = gain;
    income = (earned[year] ?? 0) + gain + (received[year] ?? 0);
    expenditure = expense + (paid[year] ?? 0);
    assets += income - expenditure;
    today /= 1 + rates.inflation;
  }
  if (!isAnalysed) {
    return {drawData, index: null, result: []};
  }
  const flows = {earned, brought, received, spent, paid, premiums, repaid, invested, fixed, owed};
  return {drawData, ...analyse({model, plan, drawData, flows, lostSalary: lost})};
};
