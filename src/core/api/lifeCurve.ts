import {type Callback, post} from './request';

const PATH_LIFE_CURVE = '/bank/asset_monitor/life_curve/';

// A client's situation as the server keeps it. Money is in units of 10,000 yuan, a year's flow where it flows; rates are
// percent; every point in time is the client's age, also where the field speaks of a year. Null means not given.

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

type HeldAsset = {assets: Amount; sale_age: Age};

export type LifeCurveAssets = {
  house: HeldAsset[] | null;
  car: HeldAsset[] | null;
  other: HeldAsset[] | null;
  investible_assets: Amount;
  loan:
    | {
        debt_limit: Amount;
        remaining_principal: Amount;
        /** In years. */
        remaining_repayment_term: Age;
        /** "等额本金" or "等额本息". */
        repayment_type: string;
        debt_interest: Amount;
      }[]
    | null;
};

export type LifeCurveIncome = {
  salary: Amount;
  unemployment_age: Age;
  retire_annuity: Amount;
  rental_income: Amount;
  from_age: Age;
  to_age: Age;
  invest_return_rate: Amount;
  disposable_income: Amount;
  disposable_income_age: Age;
};

export type LifeCurveExpenditure = {
  daily_living_expense: Amount;
  amusement_expense: Amount;
  education_expense: Amount;
  education_from_age: Age;
  education_to_age: Age;
  insurance_expense: Amount;
  insurance_from_age: Age;
  insurance_to_age: Age;
  children_study_expense: Amount;
  children_study_age: Age;
  medical_expense: Amount;
  medical_expense_age: Age;
  serious_medical_expense: Amount;
  serious_medical_age: Age;
  persistent_expense: Amount;
  persistent_from_age: Age;
  persistent_to_age: Age;
  disposable_expense: Amount;
  disposable_age: Age;
};

type PlannedPurchase = {
  down_payment_rate: Amount;
  /** In years. */
  repayment_term: Age;
  purchasing_year: Age;
  repayment_type: string;
  repayment_interest: Amount;
  sale_age: null;
  /** Only when a sale is planned. */
  sell_age?: Age;
};

export type LifeCurvePurchases = {
  house_loan_list: (PlannedPurchase & {house_value: Amount})[] | null;
  car_loan_list: (PlannedPurchase & {total_assets: Amount})[] | null;
  decoration_loan_list:
    | {
        total_assets: Amount;
        /** In years. */
        loan_term: Age;
        loan_date: Age;
        repayment_type: string;
        loan_interest: Amount;
        sale_age: null;
        sell_age?: Age;
      }[]
    | null;
};

type EconomicIndicator =
  | 'inflation_rate'
  | 'house_yield'
  | 'loan_rate'
  | 'house_depreciation_rate'
  | 'substance_depreciation_rate'
  | 'salary_growth_rate'
  | 'tuition_growth_rate'
  | 'capite_medical_growth_rate'
  | 'personal_medical_growth_rate'
  | 'premium_growth_rate';

/** Each indicator, and whether it is left at its usual value. */
export type LifeCurveEconomicIndex = Record<EconomicIndicator, Amount> &
  Record<`${EconomicIndicator}_default`, boolean>;

export type LifeCurveModel = {
  client: LifeCurveClient;
  assets: LifeCurveAssets | null;
  income: LifeCurveIncome | null;
  expenditure: LifeCurveExpenditure | null;
  house_purchasing: LifeCurvePurchases | null;
  economic_index: LifeCurveEconomicIndex | null;
  save: 'Y' | 'N';
  /** The saved model; null for a new one. */
  template_id: number | string | null;
};

/** Answers the new model's id. */
export const saveClientBasicData = (params: LifeCurveModel, callback?: Callback<number | string>) =>
  post(`${PATH_LIFE_CURVE}save_client_basic_data`, params, callback);

/** Saves all of a model (`module_name` "ALL") or the one part that was changed. */
export const updateClientBasicData = (params: Partial<LifeCurveModel> & {module_name: string}, callback?: Callback) =>
  post(`${PATH_LIFE_CURVE}update_client_basic_data`, params, callback);

export type SavedModel = {
  model_id: number | string;
  template_name: string;
  /** "yyyy-MM-dd hh:mm:ss". */
  time: string;
};

export const getModelList = (callback?: Callback<SavedModel[]>) =>
  post(`${PATH_LIFE_CURVE}get_model_list`, {}, callback);

/** A saved model, in which the client's fields have other names than in what was sent. */
export type PlanningModelRecord = {
  name: string;
  sex: 'M' | 'F';
  age: Age;
  retire_age: Age;
  house_value: Amount;
  investible_assets: Amount;
  salary: Amount;
  expected_invest_return_rate: Amount;
  daily_expense: Amount;
  life_curve_assets: LifeCurveAssets | null;
  life_curve_income: LifeCurveIncome | null;
  life_curve_expenditure: LifeCurveExpenditure | null;
  life_curve_zy: LifeCurvePurchases | null;
  life_curve_economic_index: LifeCurveEconomicIndex | null;
};

export const loadModelInfo = (model_id: number | string, callback?: Callback<PlanningModelRecord>) =>
  post(`${PATH_LIFE_CURVE}get_model_info`, {model_id}, callback);

export const deleteModel = (ids: (number | string)[], callback?: Callback) =>
  post(`${PATH_LIFE_CURVE}delete_model`, {ids}, callback);

export type OptimizePlan = {
  present_situation: string[];
  suggest: string[];
  principle: string;
};

/** A client's finances at one age. */
export type LifeCurveRow = {
  /** The age. */
  index: number;
  income: number;
  expenditure: number;
  /** Debts, below zero. */
  liable_assets: number;
  investable_assets: number;
  fixed_assets: number;
  total_assets: number;
};

export type OptimizeInfo = {
  rational_planning: OptimizePlan | null;
  early_retirement: OptimizePlan | null;
  family_security: OptimizePlan | null;
  old_security: OptimizePlan | null;
  /** The finances of every year if the advice is followed. */
  draw_data: LifeCurveRow[];
};

export const getOptimizeInfo = (
  params: PlanningModelRecord & {model_id: number | string | null},
  callback?: Callback<OptimizeInfo>,
) => post(`${PATH_LIFE_CURVE}get_optimize_info`, params, callback);

export type TerminologyQuery = {
  insurance_expense: Amount;
  salary: Amount;
  has_purchasing_house: 'Y' | 'N';
  invest_return_rate: Amount;
  unemployment_age: Age;
  daily_living_expense: Amount;
  amusement_expense: Amount;
};

export type Terminology = {
  terminology: string;
  /** The setting that it speaks of, such as "unemployment". */
  module_name: string;
};

/** What the manager could ask the client next: "what if you lost your job?" */
export const getLifeCurveTerminology = (params: TerminologyQuery, callback?: Callback<Terminology[]>) =>
  post(`${PATH_LIFE_CURVE}get_life_curve_terminology`, params, callback);
