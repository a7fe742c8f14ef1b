/*
 * Connects the server's questions with the settings forms, in both directions. `topicsQuery`
 * reduces a wealth record to the figures the server gets, and the `module_name` of a question that
 * comes back leads to its caption, form and field.
 */
import type {TerminologyQuery} from '../../../core/api/lifeCurve';
import {matchClientInfo, matchExpenditureInfo} from '../records/convert';
import type {WealthInfo} from '../records/wealthInfo';
import type {SettingScreen} from './AssetsSetView';

/** What a question from the server is about: the screen with the settings, and the field there. `mark` highlights that field. */
type Topic = {
  /**
   * Not unique: two topics share the same text.
   */
  caption: string;
  pageName: SettingScreen;
  /**
   * Must return a new record, because it is given the one in the page's state.
   */
  mark: (info: WealthInfo) => WealthInfo;
};

/**
 * `field` is a plain string, so the compiler won't notice a misspelt flag.
 */
const expense = (caption: string, field: string): Topic => ({
  caption,
  pageName: 'ExpenditureInfoSetPage',
  // Copies the record and the group in it, then sets one flag, such as `isSerMedExpenditure`.
  mark: (info) => ({...info, expenditure: {...info.expenditure, [field]: true}}),
});

const income = (caption: string, field: string): Topic => ({
  caption,
  pageName: 'IncomeInfoSetPage',
  mark: (info) => ({...info, income: {...info.income, [field]: true}}),
});

/**
 * `Partial` makes a lookup possibly undefined, so callers have to handle names that aren't listed.
 */
const topics: Partial<Record<string, Topic>> = {
  seriousMedicalExpense: expense('模拟大额大病医疗支出的状况', 'isSerMedExpenditure'),
  housePurchasing: {
    caption: '模拟改变购房支出状况对财富曲线的影响',
    pageName: 'InvestmentInfoSetPage',
    mark: (info) => ({...info, house_purchasing: {...info.house_purchasing, isHouses: true}}),
  },
  investReturnRate: income('模拟预期收益率调整效果', 'isExpectedProfitsRate'),
  unemployment: income('模拟失业发生对财富曲线的改变', 'isUnemploymentTime'),
  dailyLivingExpense: expense('模拟查找合适的支出范围', 'isDailyExpenditure'),
  amusementExpense: expense('模拟查找合适的支出范围', 'isEntertainmentExpenditure'),
};

export const topicOf = (module_name: string) => topics[module_name];

/**
 * An unknown name gives an empty caption.
 */
export const checkModuleName = (module_name: string) => topicOf(module_name)?.caption ?? '';

/** What the server must know about the client to choose questions. */
export const topicsQuery = ({client, income: earned, expenditure, house_purchasing}: WealthInfo): TerminologyQuery => {
  const {salary, invest_return_rate, daily_living_expense} = matchClientInfo(client);
  const {insurance_expense, amusement_expense} = matchExpenditureInfo(expenditure);
  // `||` sends null for an unemployment age that is empty or 0.
  return {
    insurance_expense,
    salary,
    has_purchasing_house: house_purchasing.houses.length > 0 ? 'Y' : 'N',
    invest_return_rate,
    unemployment_age: earned.unemploymentTime || null,
    daily_living_expense,
    amusement_expense,
  };
};
