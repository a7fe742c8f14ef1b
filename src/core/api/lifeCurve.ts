import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  eachOf,
  figure,
  flag,
  id,
  list,
  maybe,
  number,
  type Of,
  oneOf,
  orNull,
  record,
  text,
  textOrNumber,
} from './shapes';

// A client's situation as the server keeps it. Money is in units of 10,000 yuan; income and expenses are those of a year.
// Rates are in percent. Every point in time is the client's age, even in a field like `purchasing_year`. Null means not
// given.

type Amount = number | null;
type Age = number | string | null;

export type LifeCurveClient = {
  client_name: string;
  client_sex: 'M' | 'F';
  client_age: Age;
  retire_age: Age;
  existing_house_value: Amount;
  investible_assets: Amount;
  salary: Amount;
  invest_return_rate: Amount;
  daily_living_expense: Amount;
};

const heldAsset = record({assets: orNull(number), sale_age: figure});

const lifeCurveAssets = record({
  house: orNull(list(heldAsset)),
  car: orNull(list(heldAsset)),
  other: orNull(list(heldAsset)),
  investible_assets: orNull(number),
  loan: orNull(
    list(
      record({
        debt_limit: orNull(number),
        remaining_principal: orNull(number),
        /** In years. */
        remaining_repayment_term: figure,
        /** "等额本金" or "等额本息". */
        repayment_type: text,
        debt_interest: orNull(number),
      }),
    ),
  ),
});
export type LifeCurveAssets = Of<typeof lifeCurveAssets>;

const lifeCurveIncome = record({
  salary: orNull(number),
  unemployment_age: figure,
  retire_annuity: orNull(number),
  rental_income: orNull(number),
  from_age: figure,
  to_age: figure,
  invest_return_rate: orNull(number),
  disposable_income: orNull(number),
  disposable_income_age: figure,
});
export type LifeCurveIncome = Of<typeof lifeCurveIncome>;

const lifeCurveExpenditure = record({
  daily_living_expense: orNull(number),
  amusement_expense: orNull(number),
  education_expense: orNull(number),
  education_from_age: figure,
  education_to_age: figure,
  insurance_expense: orNull(number),
  insurance_from_age: figure,
  insurance_to_age: figure,
  children_study_expense: orNull(number),
  children_study_age: figure,
  medical_expense: orNull(number),
  medical_expense_age: figure,
  serious_medical_expense: orNull(number),
  serious_medical_age: figure,
  persistent_expense: orNull(number),
  persistent_from_age: figure,
  persistent_to_age: figure,
  disposable_expense: orNull(number),
  disposable_age: figure,
});
export type LifeCurveExpenditure = Of<typeof lifeCurveExpenditure>;

const plannedPurchase = record({
  down_payment_rate: orNull(number),
  /** In years. */
  repayment_term: figure,
  purchasing_year: figure,
  repayment_type: text,
  repayment_interest: orNull(number),
  sale_age: anything,
  /** Only when a sale is planned. */
  sell_age: maybe(figure),
});

const lifeCurvePurchases = record({
  house_loan_list: orNull(list(record({...plannedPurchase.fields, house_value: orNull(number)}))),
  car_loan_list: orNull(list(record({...plannedPurchase.fields, total_assets: orNull(number)}))),
  decoration_loan_list: orNull(
    list(
      record({
        total_assets: orNull(number),
        /** In years. */
        loan_term: figure,
        loan_date: figure,
        repayment_type: text,
        loan_interest: orNull(number),
        sale_age: anything,
        sell_age: maybe(figure),
      }),
    ),
  ),
});
export type LifeCurvePurchases = Of<typeof lifeCurvePurchases>;

const economicIndicators = [
  'inflation_rate',
  'house_yield',
  'loan_rate',
  'house_depreciation_rate',
  'substance_depreciation_rate',
  'salary_growth_rate',
  'tuition_growth_rate',
  'capite_medical_growth_rate',
  'personal_medical_growth_rate',
  'premium_growth_rate',
] as const;

/** Each indicator, and whether it is left at its usual value. */
const lifeCurveEconomicIndex = record({
  ...eachOf(economicIndicators, orNull(number)),
  ...eachOf(
    economicIndicators.map((name) => `${name}_default` as const),
    flag,
  ),
});
export type LifeCurveEconomicIndex = Of<typeof lifeCurveEconomicIndex>;

export type LifeCurveModel = {
  client: LifeCurveClient;
  assets: LifeCurveAssets | null;
  income: LifeCurveIncome | null;
  expenditure: LifeCurveExpenditure | null;
  house_purchasing: LifeCurvePurchases | null;
  economic_index: LifeCurveEconomicIndex | null;
  save: 'Y' | 'N';
  /** The saved model; null for a new one. */
  template_id: Id | null;
};

/** Answers the new model's id. */
export const saveClientBasicData = (params: LifeCurveModel, callback?: Callback<Id>) =>
  post('/bank/asset_monitor/life_curve/save_client_basic_data', params, id, callback);

/** Saves all of a model (`module_name` "ALL") or the one part that was changed. */
export const updateClientBasicData = (params: Partial<LifeCurveModel> & {module_name: string}, callback?: Callback) =>
  post('/bank/asset_monitor/life_curve/update_client_basic_data', params, anything, callback);

const savedModel = record({
  model_id: id,
  template_name: text,
  /** "yyyy-MM-dd hh:mm:ss", or since 1970. */
  time: textOrNumber,
});
export type SavedModel = Of<typeof savedModel>;

export const getModelList = (callback?: Callback<SavedModel[]>) =>
  post('/bank/asset_monitor/life_curve/get_model_list', {}, list(savedModel), callback);

/** A saved model, in which the client's fields have other names than in what was sent. */
const planningModelRecord = record({
  name: text,
  sex: oneOf<'M' | 'F'>(),
  age: figure,
  retire_age: figure,
  house_value: orNull(number),
  investible_assets: orNull(number),
  salary: orNull(number),
  expected_invest_return_rate: orNull(number),
  daily_expense: orNull(number),
  life_curve_assets: orNull(lifeCurveAssets),
  life_curve_income: orNull(lifeCurveIncome),
  life_curve_expenditure: orNull(lifeCurveExpenditure),
  life_curve_zy: orNull(lifeCurvePurchases),
  life_curve_economic_index: orNull(lifeCurveEconomicIndex),
});
export type PlanningModelRecord = Of<typeof planningModelRecord>;

export const loadModelInfo = (model_id: Id, callback?: Callback<PlanningModelRecord>) =>
  post('/bank/asset_monitor/life_curve/get_model_info', {model_id}, planningModelRecord, callback);

export const deleteModel = (ids: Id[], callback?: Callback) =>
  post('/bank/asset_monitor/life_curve/delete_model', {ids}, anything, callback);

export const optimizePlan = record({
  present_situation: list(text),
  suggest: list(text),
  principle: text,
});
export type OptimizePlan = Of<typeof optimizePlan>;

/** A client's finances at one age. */
const lifeCurveRow = record({
  /** The age. */
  index: number,
  income: number,
  expenditure: number,
  /** Debts, below zero. */
  liable_assets: number,
  investable_assets: number,
  fixed_assets: number,
  total_assets: number,
});
export type LifeCurveRow = Of<typeof lifeCurveRow>;

const optimizeInfo = record({
  rational_planning: orNull(optimizePlan),
  early_retirement: orNull(optimizePlan),
  family_security: orNull(optimizePlan),
  old_security: orNull(optimizePlan),
  /** The finances of every year if the advice is followed. */
  draw_data: list(lifeCurveRow),
});
export type OptimizeInfo = Of<typeof optimizeInfo>;

export const getOptimizeInfo = (
  params: PlanningModelRecord & {model_id: Id | null},
  callback?: Callback<OptimizeInfo>,
) => post('/bank/asset_monitor/life_curve/get_optimize_info', params, optimizeInfo, callback);

export type TerminologyQuery = {
  insurance_expense: Amount;
  salary: Amount;
  has_purchasing_house: 'Y' | 'N';
  invest_return_rate: Amount;
  unemployment_age: Age;
  daily_living_expense: Amount;
  amusement_expense: Amount;
};

const terminology = record({
  terminology: text,
  /** The setting that it speaks of, such as "unemployment". */
  module_name: text,
});
export type Terminology = Of<typeof terminology>;

/** What the manager could ask the client next: "what if you lost your job?" */
export const getLifeCurveTerminology = (params: TerminologyQuery, callback?: Callback<Terminology[]>) =>
  post('/bank/asset_monitor/life_curve/get_life_curve_terminology', params, list(terminology), callback);
