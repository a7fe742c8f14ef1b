/*
 * Translates a plan between the texts of the form and the numbers of the server. On the way out ''
 * and empty lists become null, and the `matchTo...` functions turn them back. Incomes and expenses
 * go both ways through the same tables of names, which `sendFlows` and `takeFlows` walk, so a
 * change to a table affects both directions. The round trip isn't exact: an income or expense sent
 * as 0 can come back as missing, and `heldClient` forces the client's ages into a range.
 */
import type {
  LifeCurveAssets,
  LifeCurveClient,
  LifeCurveEconomicIndex,
  LifeCurveExpenditure,
  LifeCurveIncome,
  LifeCurvePurchases,
  PlanningModelRecord,
} from '../../../core/api/lifeCurve';
import type {PlanningClientInfo} from '../../../core/people/planningClient';
import type {PlanningModel} from '../simulation/readPlan';
import {expenses, incomes} from './flows';
import {ProcessNum, ProcessOneNum} from './numbers';
import {
  type AssetItem,
  type AssetsInfo,
  type Chosen,
  type Draft,
  type ExpenditureInfo,
  type IncomeInfo,
  type InvestmentInfo,
  newExpenditure,
  newIncome,
  newIndicators,
  type PresetNorm,
  type PurchaseItem,
  type WealthInfo,
} from './wealthInfo';

// From the screens' records to the server's, which the simulation uses as well.

const numberIn = (text = '') => (text === '' ? null : Number(text));

/** The server wants null for a list without items. */
const listOf = <Item, Sent>(items: Item[], send: (item: Item) => Sent) => (items.length > 0 ? items.map(send) : null);

/**
 * The amounts are texts. An empty one goes out as null rather than as the 0 that Number('') would
 * give, so a gap and a typed 0 stay apart.
 */
export const matchClientInfo = (client: PlanningClientInfo): LifeCurveClient => ({
  client_name: client.client_name.trim(),
  client_sex: client.client_sex,
  client_age: client.client_age,
  retire_age: client.retire_age,
  existing_house_value: numberIn(client.existing_house_value),
  investible_assets: numberIn(client.investible_assets),
  salary: numberIn(client.salary),
  invest_return_rate: numberIn(client.invest_return_rate),
  daily_living_expense: numberIn(client.daily_living_expense),
});

/**
 * `selled` decides, not `years`: an age that is still in the record while the switch is off isn't
 * sent.
 */
const matchAsset = ({amout, selled, years}: AssetItem) => ({assets: numberIn(amout), sale_age: selled ? years : null});

export const matchAssetsInfo = ({houses, mycars, others, investableAssets, debts}: AssetsInfo): LifeCurveAssets => ({
  house: listOf(houses, matchAsset),
  car: listOf(mycars, matchAsset),
  other: listOf(others, matchAsset),
  investible_assets: numberIn(investableAssets),
  loan: listOf(debts, ({amout, capit, years, types, inest}) => ({
    debt_limit: numberIn(amout),
    remaining_principal: numberIn(capit),
    remaining_repayment_term: years,
    repayment_type: types,
    debt_interest: numberIn(inest),
  })),
});

type Fields = Partial<Record<string, unknown>>;
/**
 * `amount` and the first name of each pair in `ages` are fields of the form's record; `theirs` and
 * the second name are the server's.
 */
type Flows = {amount: string; theirs: string; ages?: [string, string][]}[];

/** An age is sent only if its amount is given. */
const sendFlows = (flows: Flows, info: Fields) => {
  const sent: Fields = {};
  for (const {amount, theirs, ages = []} of flows) {
    // An amount of '0' is given, so it goes out as 0 along with its ages. For '' the amount and
    // its ages are all sent as null, even if an age was chosen.
    const isGiven = info[amount] !== '';
    for (const [ours, their] of ages) {
      sent[their] = isGiven ? info[ours] : null;
    }
    sent[theirs] = isGiven ? Number(info[amount]) : null;
  }
  return sent;
};

/**
 * The cast isn't checked against what `sendFlows` builds: a field that the table lacks would be
 * absent from the result without a type error.
 */
export const matchIncomeInfo = (info: IncomeInfo) => sendFlows(incomes, info) as LifeCurveIncome;

export const matchExpenditureInfo = (info: ExpenditureInfo) => sendFlows(expenses, info) as LifeCurveExpenditure;

/**
 * Covers what houses and cars have in common. The caller adds the price, since the server names it
 * differently in the two lists.
 */
const matchPurchase = (item: PurchaseItem) => ({
  down_payment_rate: numberIn(item.firstPays),
  repayment_term: item.loanYears,
  purchasing_year: item.startTime,
  repayment_type: item.loanTypes,
  repayment_interest: numberIn(item.loanInest),
  ...matchSale(item),
});

/**
 * The planned sale travels as `sell_age`, which `toLoan` reads back. Without a sale that key is
 * absent, not null, as spreading null adds nothing. `sale_age` is null in either case.
 */
const matchSale = ({loanSelld, loanTimes}: PurchaseItem) => ({
  sale_age: null,
  ...(loanSelld ? {sell_age: loanTimes} : null),
});

/**
 * The server has other names for the loans in `others` and gets no down payment for them, so they
 * bypass `matchPurchase`. `isHouses` isn't sent, and `matchToInvestmentInfo` sets it to false.
 */
export const matchInvestmentInfo = ({houses, mycars, others}: InvestmentInfo): LifeCurvePurchases => ({
  house_loan_list: listOf(houses, (item) => ({house_value: numberIn(item.allAmouts), ...matchPurchase(item)})),
  car_loan_list: listOf(mycars, (item) => ({total_assets: numberIn(item.allAmouts), ...matchPurchase(item)})),
  decoration_loan_list: listOf(others, (item) => ({
    total_assets: numberIn(item.allAmouts),
    loan_term: item.loanYears,
    loan_date: item.startTime,
    repayment_type: item.loanTypes,
    loan_interest: numberIn(item.loanInest),
    ...matchSale(item),
  })),
});

/**
 * Each indicator gives two entries, its number under `typeStr` and its flag under the same name
 * with '_default' added. An empty `val` is sent as the default value.
 */
export const matchPresetNormInfo = (indicators: PresetNorm[]) =>
  Object.fromEntries(
    indicators.flatMap(({typeStr, val, defaultValue, isDefault}) => [
      [typeStr, Number(val === '' ? defaultValue : val)],
      [`${typeStr}_default`, isDefault],
    ]),
  ) as LifeCurveEconomicIndex;

/** The record that the simulation gets, and that is saved. */
export const matchWealthInfo = (info: WealthInfo): PlanningModel => ({
  client: matchClientInfo(info.client),
  assets: matchAssetsInfo(info.assets),
  income: matchIncomeInfo(info.income),
  expenditure: matchExpenditureInfo(info.expenditure),
  house_purchasing: matchInvestmentInfo(info.house_purchasing),
  economic_index: matchPresetNormInfo(info.economic_index),
});

// From the server's records back to the screens'.

type Figure = number | string | null | undefined;

const textOf = (value: number | null) => ProcessNum(String(value ?? ''));
const rateOf = (value: number | null) => ProcessOneNum(String(value ?? ''));
/** For ages and terms. None of them can be 0, so that counts as not chosen. */
const chosenOf = (value: Figure): Chosen => Number(value) || '';

const toAsset = ({assets, sale_age}: {assets: number | null; sale_age: Figure}): AssetItem => {
  // The switch isn't stored but derived from the age: a `sale_age` of null or 0 becomes '' and
  // leaves it off, while 60 turns it on.
  const years = chosenOf(sale_age);
  return {amout: textOf(assets), selled: years !== '', years};
};

/**
 * `|| null` makes a 0 in `investible_assets` count as missing, whereas a 0 within the lists is
 * passed on to `textOf`. Lists that are null become empty ones.
 */
export const matchToAssetsInfo = ({house, car, other, investible_assets, loan}: LifeCurveAssets): AssetsInfo => ({
  houses: (house ?? []).map(toAsset),
  mycars: (car ?? []).map(toAsset),
  others: (other ?? []).map(toAsset),
  investableAssets: textOf(investible_assets || null),
  debts: (loan ?? []).map((item) => ({
    amout: textOf(item.debt_limit),
    capit: textOf(item.remaining_principal),
    years: chosenOf(item.remaining_repayment_term),
    types: item.repayment_type,
    inest: textOf(item.debt_interest),
  })),
});

/**
 * An amount of 0 counts as missing, and its ages are dropped with it. But a pension of 0 stays if there is an age of
 * unemployment. That age lowers the income whatever the pension is, and the form accepts it only together with a pension.
 */
const takeFlows = (flows: Flows, stored: Fields) => {
  // Holds just the fields that were found. The callers lay it over a new record, so whatever is
  // left out here keeps that record's starting value.
  const info: Fields = {};
  for (const {amount, theirs, ages = []} of flows) {
    const value = stored[theirs];
    // A pension of 0 with an `unemployment_age` of 50 keeps both, and without that age it is
    // dropped. Null and absent values already fail the test for a number.
    if (typeof value === 'number' && (value || (theirs === 'retire_annuity' && stored.unemployment_age))) {
      info[amount] = amount === 'expectedProfitsRate' ? rateOf(value) : textOf(value);
      for (const [ours, their] of ages) {
        info[ours] = chosenOf(stored[their] as Figure);
      }
    }
  }
  return info;
};

export const matchToIncomeInfo = (stored: LifeCurveIncome): IncomeInfo =>
  Object.assign(newIncome(), takeFlows(incomes, stored));

export const matchToExpenditureInfo = (stored: LifeCurveExpenditure): ExpenditureInfo =>
  Object.assign(newExpenditure(), takeFlows(expenses, stored));

type Stored = {repayment_type: string; sell_age?: Figure};

/**
 * The amount and the interest come as arguments because their names differ between the stored
 * lists. As with assets, the age alone decides whether a sale is planned.
 */
const toLoan = ({repayment_type, sell_age}: Stored, amount: number | null, interest: number | null) => {
  const loanTimes = chosenOf(sell_age);
  return {
    allAmouts: textOf(amount),
    loanTypes: repayment_type,
    loanInest: textOf(interest),
    loanSelld: loanTimes !== '',
    loanTimes,
  };
};

type StoredPurchase = NonNullable<LifeCurvePurchases['house_loan_list' | 'car_loan_list']>[number];

/**
 * `in` tells the two kinds apart: a house has its price in `house_value`, a car in `total_assets`.
 */
const toPurchase = (item: StoredPurchase): PurchaseItem => ({
  ...toLoan(item, 'house_value' in item ? item.house_value : item.total_assets, item.repayment_interest),
  firstPays: textOf(item.down_payment_rate),
  startTime: chosenOf(item.purchasing_year),
  loanYears: chosenOf(item.repayment_term),
});

export const matchToInvestmentInfo = (stored: LifeCurvePurchases): InvestmentInfo => ({
  houses: (stored.house_loan_list ?? []).map(toPurchase),
  isHouses: false,
  mycars: (stored.car_loan_list ?? []).map(toPurchase),
  others: (stored.decoration_loan_list ?? []).map((item) => ({
    ...toLoan(item, item.total_assets, item.loan_interest),
    startTime: chosenOf(item.loan_date),
    loanYears: chosenOf(item.loan_term),
  })),
});

/**
 * Starts from the list of `newIndicators`, so the order, the names and the default values come
 * from there, and the stored record supplies only the number and the flag.
 */
export const matchToPresetNormInfo = (stored: LifeCurveEconomicIndex): PresetNorm[] =>
  newIndicators().map((indicator) => ({
    ...indicator,
    val: textOf(stored[indicator.typeStr]),
    isDefault: stored[`${indicator.typeStr}_default`],
  }));

/** Keeps an age between 1 and 84, so that the simulation has years to show. */
const within = (age: Chosen): Chosen => (age === '' ? '' : Math.max(1, Math.min(84, Math.trunc(age))));

/**
 * A client who comes from another screen or the server, with their ages brought into the range that the simulation can handle.
 * The age of retirement may have passed already.
 */
export const heldClient = (client: PlanningClientInfo): PlanningClientInfo => ({
  ...client,
  client_age: within(chosenOf(client.client_age)),
  retire_age: Math.min(85, Number(client.retire_age) || 60),
});

/** A saved model, as the form's record. */
export const matchToWealthInfo = (model: PlanningModelRecord): Draft<WealthInfo> & {client: PlanningClientInfo} => ({
  client: heldClient({
    client_name: model.name,
    client_sex: model.sex,
    client_age: chosenOf(model.age),
    retire_age: Number(model.retire_age),
    existing_house_value: textOf(model.house_value),
    investible_assets: textOf(model.investible_assets),
    salary: textOf(model.salary),
    invest_return_rate: rateOf(model.expected_invest_return_rate),
    daily_living_expense: textOf(model.daily_expense),
  }),
  assets: model.life_curve_assets && matchToAssetsInfo(model.life_curve_assets),
  income: model.life_curve_income && matchToIncomeInfo(model.life_curve_income),
  expenditure: model.life_curve_expenditure && matchToExpenditureInfo(model.life_curve_expenditure),
  house_purchasing: model.life_curve_zy && matchToInvestmentInfo(model.life_curve_zy),
  economic_index: model.life_curve_economic_index && matchToPresetNormInfo(model.life_curve_economic_index),
  save: 'Y',
});
