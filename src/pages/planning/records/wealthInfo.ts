import {anything, flag, list, mapOf, needed, number, oneOf, record, type Shape, text} from '../../../core/api/shapes';
import type {Id} from '../../../core/ids';
import type {PlanningClientInfo} from '../../../core/people/planningClient';
import {MOST_HOUSE, MOST_HOUSES} from './limits';
import {ProcessNum} from './numbers';

// The records that the planning screens hand to each other. They hold what the fields show: money is a text in 万, and a rate is a
// text in percent. A time is an age of the client.

/** A number that is chosen on a wheel. Empty until then. */
export type Chosen = number | '';

export const isChosen = (value: unknown): value is number => typeof value === 'number';

export type AssetItem = {amout: string; selled: boolean; years: Chosen};

export type DebtItem = {
  amout: string;
  /** What is left to be repaid. */
  capit: string;
  /** How many years the repayment still takes. */
  years: Chosen;
  types: string;
  inest: string;
};

export type AssetsInfo = {
  houses: AssetItem[];
  mycars: AssetItem[];
  others: AssetItem[];
  investableAssets: string;
  debts: DebtItem[];
};

export type IncomeInfo = {
  stableIncome: string;
  unemploymentTime: Chosen;
  isUnemploymentTime: boolean;
  retirementPension: string;
  rentIncome: string;
  operatingStartTime: Chosen;
  operatingEndTime: Chosen;
  expectedProfitsRate: string;
  isExpectedProfitsRate: boolean;
  otherIncome: string;
  expectedGetTime: Chosen;
};

export type ExpenditureInfo = {
  dailyExpenditure: string;
  isDailyExpenditure: boolean;
  entertainmentExpenditure: string;
  isEntertainmentExpenditure: boolean;
  eduExpenditure: string;
  eduStartTime: Chosen;
  eduEndTime: Chosen;
  insExpenditure: string;
  insStartTime: Chosen;
  insEndTime: Chosen;
  medExpenditure: string;
  medTime: Chosen;
  studyExpenditure: string;
  studyTime: Chosen;
  serMedExpenditure: string;
  isSerMedExpenditure: boolean;
  serMedTime: Chosen;
  otherExpenditure: string;
  otherStartTime: Chosen;
  otherEndTime: Chosen;
  otherOnceExpenditure: string;
  otherOnceTime: Chosen;
};

/** Something that the client will buy, and the loan for it. An item without `firstPays` is only a loan. */
export type PurchaseItem = {
  allAmouts: string;
  /** What is paid at once, in percent. */
  firstPays?: string;
  startTime: Chosen;
  loanYears: Chosen;
  loanTypes: string;
  loanInest: string;
  loanSelld: boolean;
  loanTimes: Chosen;
};

export type InvestmentInfo = {
  houses: PurchaseItem[];
  isHouses: boolean;
  mycars: PurchaseItem[];
  others: PurchaseItem[];
};

export type PresetNorm = {
  name: string;
  /** Empty if the user hasn't entered a value. */
  val: string;
  isDefault: boolean;
  defaultValue: string;
  /** The place in the list. */
  type: number;
  /** The server's name for the indicator. */
  typeStr: string;
};

export type PlanningParts = {
  assets: AssetsInfo;
  income: IncomeInfo;
  expenditure: ExpenditureInfo;
  house_purchasing: InvestmentInfo;
};

/**
 * Everything that the simulation needs. Fields such as `isHouses` are true while the screen highlights the field that a question
 * from the server is about.
 */
export type WealthInfo = PlanningParts & {
  client: PlanningClientInfo;
  economic_index: PresetNorm[];
  save: 'Y' | 'N';
};

export type Diagnosis = {
  wealthInfo: WealthInfo;
  /** The saved diagnosis in which the settings are saved. Null if they aren't saved. */
  template_id: Id | null;
};

/** The parameters of `AssetsUserNamePage`, and of the settings that it opens. */
export type DiagnosisParams = Diagnosis & {
  /** Called with the edited diagnosis. Its `template_id` is null if the saved one was deleted elsewhere. */
  callback: (edited: Diagnosis) => void;
};

// The screens check the records that they are opened with, as a push message can send anything. Only the lists and a few
// important fields are checked; all others are taken as they come.
const fields = mapOf(anything);
const rows = list(fields);
export const planningClient = record({client_name: text}) as Shape<any> as Shape<PlanningClientInfo>;
export const planningParts = {
  assets: record({houses: rows, mycars: rows, others: rows, debts: rows}) as Shape<any> as Shape<AssetsInfo>,
  income: fields as Shape<any> as Shape<IncomeInfo>,
  expenditure: fields as Shape<any> as Shape<ExpenditureInfo>,
  house_purchasing: record({houses: rows, mycars: rows, others: rows}) as Shape<any> as Shape<InvestmentInfo>,
};
export const presetNorms: Shape<PresetNorm[]> = list(
  record({name: text, val: text, isDefault: flag, defaultValue: text, type: number, typeStr: text}),
);
export const wealthInfo = record({
  // Without the client's age, nothing can be calculated.
  client: needed(record({client_name: text, client_age: needed(number)})) as Shape<any> as Shape<PlanningClientInfo>,
  ...planningParts,
  economic_index: presetNorms,
  save: oneOf<'Y' | 'N'>(),
});

/** A record whose parts are null until they have been entered. */
export type Draft<Whole> = {[Part in keyof Whole]: Whole[Part] | null};

export const EQUAL_PARTS = '等额本金';
export const EQUAL_INSTALMENTS = '等额本息';
const USUAL_INTEREST = '4.90';

export const newAsset = (amout = ''): AssetItem => ({amout, selled: false, years: ''});

export const newDebt = (): DebtItem => ({amout: '', capit: '', years: '', types: EQUAL_PARTS, inest: USUAL_INTEREST});

export const newLoan = (): PurchaseItem => ({
  allAmouts: '',
  startTime: '',
  loanYears: '',
  loanTypes: EQUAL_PARTS,
  loanInest: USUAL_INTEREST,
  loanSelld: false,
  loanTimes: '',
});

export const newPurchase = (): PurchaseItem => ({...newLoan(), firstPays: ''});

const newAssets = (): AssetsInfo => ({
  houses: [],
  mycars: [],
  others: [],
  investableAssets: '',
  debts: [],
});

export const newIncome = (): IncomeInfo => ({
  stableIncome: '',
  unemploymentTime: '',
  isUnemploymentTime: false,
  retirementPension: '',
  rentIncome: '',
  operatingStartTime: '',
  operatingEndTime: '',
  expectedProfitsRate: '',
  isExpectedProfitsRate: false,
  otherIncome: '',
  expectedGetTime: '',
});

export const newExpenditure = (): ExpenditureInfo => ({
  dailyExpenditure: '',
  isDailyExpenditure: false,
  entertainmentExpenditure: '',
  isEntertainmentExpenditure: false,
  eduExpenditure: '',
  eduStartTime: '',
  eduEndTime: '',
  insExpenditure: '',
  insStartTime: '',
  insEndTime: '',
  medExpenditure: '',
  medTime: '',
  studyExpenditure: '',
  studyTime: '',
  serMedExpenditure: '',
  isSerMedExpenditure: false,
  serMedTime: '',
  otherExpenditure: '',
  otherStartTime: '',
  otherEndTime: '',
  otherOnceExpenditure: '',
  otherOnceTime: '',
});

const newInvestment = (): InvestmentInfo => ({houses: [], isHouses: false, mycars: [], others: []});

const INDICATORS = [
  ['通货膨胀率', 'inflation_rate', '6.00'],
  ['房产收益率', 'house_yield', '1.50'],
  ['贷款利率', 'loan_rate', '5.50'],
  ['房屋折旧率', 'house_depreciation_rate', '2.50'],
  ['实物折旧率', 'substance_depreciation_rate', '10.00'],
  ['工资增长率', 'salary_growth_rate', '3.00'],
  ['学费增长率', 'tuition_growth_rate', '5.00'],
  ['人均医药费增长率', 'capite_medical_growth_rate', '5.00'],
  ['个人医药费增长率', 'personal_medical_growth_rate', '3.00'],
  ['保费增长率', 'premium_growth_rate', '3.00'],
] as const;

export const newIndicators = () =>
  INDICATORS.map(([name, typeStr, defaultValue], type) => ({
    name,
    val: '',
    isDefault: false,
    defaultValue,
    type,
    typeStr,
  }));

/** The total value of all houses. */
export const sumOfHouses = ({houses}: AssetsInfo) => houses.reduce((sum, {amout}) => sum + Number(amout), 0).toFixed(2);

/** Splits a house that is worth more than `MOST_HOUSE` into several, because all houses together may be worth that much. */
const asHouses = (house: AssetItem): AssetItem[] => {
  const worth = Number(house.amout);
  const count = worth > MOST_HOUSES ? 1 : Math.ceil(worth / MOST_HOUSE);
  return count > 1
    ? Array.from({length: count}, (_, i) => ({
        ...house,
        amout: Math.min(MOST_HOUSE, worth - i * MOST_HOUSE).toFixed(2),
      }))
    : [house];
};

/**
 * The details that belong to the basic figures of the form. If both have a value, the one in the form counts. So if the houses in
 * the details don't have the total value that the form has, they are replaced by one house with that value (or several, see
 * `asHouses`).
 */
export const withDetails = (client: PlanningClientInfo, parts: Draft<PlanningParts>): PlanningParts => {
  const assets = parts.assets ?? newAssets();
  const worth = ProcessNum(client.existing_house_value);
  const isSame = worth === '' || worth === sumOfHouses(assets);
  const houses = isSame ? assets.houses : Number(worth) ? [newAsset(worth)] : [];
  const income = parts.income ?? newIncome();
  const expenditure = parts.expenditure ?? newExpenditure();
  return {
    assets: {...assets, houses: houses.flatMap(asHouses), investableAssets: client.investible_assets},
    income: {...income, stableIncome: client.salary, expectedProfitsRate: client.invest_return_rate},
    expenditure: {...expenditure, dailyExpenditure: client.daily_living_expense},
    house_purchasing: parts.house_purchasing ?? newInvestment(),
  };
};

/** The client with the basic figures that follow from the details. */
export const withTotals = (
  client: PlanningClientInfo,
  {assets, income, expenditure}: PlanningParts,
): PlanningClientInfo => ({
  ...client,
  existing_house_value: sumOfHouses(assets),
  investible_assets: assets.investableAssets,
  salary: income.stableIncome,
  invest_return_rate: income.expectedProfitsRate,
  daily_living_expense: expenditure.dailyExpenditure,
});
