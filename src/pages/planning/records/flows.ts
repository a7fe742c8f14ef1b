/*
 * Pairs the field names in the screens' income and expense records with the server's names, as two
 * plain lists without logic. The types take the permitted names from both records, so a misspelt
 * or renamed field fails to compile. The compiler doesn't notice a field that is missing from the
 * lists, so a new amount has to be added by hand.
 */
import type {LifeCurveExpenditure, LifeCurveIncome} from '../../../core/api/lifeCurve';
import type {Chosen, ExpenditureInfo, IncomeInfo} from './wealthInfo';

/**
 * Maps a key to itself or to `never`, and the index at the end joins the results into a union,
 * where `never` vanishes. For `IncomeInfo` and `Chosen` this leaves the ages, as neither a string
 * nor a boolean extends `number | ''`.
 */
type KeysOf<Whole, Value> = {[Key in keyof Whole]: Whole[Key] extends Value ? Key : never}[keyof Whole];

type Age<Ours, Theirs> = [ours: KeysOf<Ours, Chosen>, theirs: keyof Theirs];

/**
 * An income or an expense, and the ages that belong to it. `amount` and `ours` are the names in the screens' records, `theirs`
 * are the names in the server's.
 */
type Flow<Ours, Theirs> = {
  amount: Exclude<KeysOf<Ours, string>, KeysOf<Ours, Chosen>>;
  /**
   * The compiler checks that this name exists, not that it is the right partner. Two swapped names
   * would go through.
   */
  theirs: keyof Theirs;
  /**
   * The order counts: a start comes before its end, as `event` describes the first age.
   */
  ages?: Age<Ours, Theirs>[];
  /** What messages call the amount. `event` is what they call its first age. */
  name?: string;
  event?: string;
};

/**
 * The age that goes with the pension is that of unemployment. `expectedProfitsRate` is a
 * percentage, not money.
 */
export const incomes: Flow<IncomeInfo, LifeCurveIncome>[] = [
  {amount: 'stableIncome', theirs: 'salary'},
  {
    amount: 'retirementPension',
    theirs: 'retire_annuity',
    ages: [['unemploymentTime', 'unemployment_age']],
    event: '可能失业时间点',
  },
  {
    amount: 'rentIncome',
    theirs: 'rental_income',
    ages: [
      ['operatingStartTime', 'from_age'],
      ['operatingEndTime', 'to_age'],
    ],
    event: '租金等营业收入开始时间',
  },
  {amount: 'expectedProfitsRate', theirs: 'invest_return_rate'},
  {
    amount: 'otherIncome',
    theirs: 'disposable_income',
    ages: [['expectedGetTime', 'disposable_income_age']],
    event: '预计其他一次性收入获得时间',
  },
];

export const expenses: Flow<ExpenditureInfo, LifeCurveExpenditure>[] = [
  {amount: 'dailyExpenditure', theirs: 'daily_living_expense'},
  {amount: 'entertainmentExpenditure', theirs: 'amusement_expense'},
  {
    amount: 'eduExpenditure',
    theirs: 'education_expense',
    ages: [
      ['eduStartTime', 'education_from_age'],
      ['eduEndTime', 'education_to_age'],
    ],
    name: '教育支出',
    event: '教育支出开始时间',
  },
  {
    amount: 'insExpenditure',
    theirs: 'insurance_expense',
    ages: [
      ['insStartTime', 'insurance_from_age'],
      ['insEndTime', 'insurance_to_age'],
    ],
    name: '保险支出',
    event: '保险支出开始时间',
  },
  {
    amount: 'studyExpenditure',
    theirs: 'children_study_expense',
    ages: [['studyTime', 'children_study_age']],
    name: '子女留学支出',
    event: '子女留学发生时间',
  },
  {
    amount: 'medExpenditure',
    theirs: 'medical_expense',
    ages: [['medTime', 'medical_expense_age']],
    name: '医疗支出',
    event: '医疗支出发生时间',
  },
  {
    amount: 'serMedExpenditure',
    theirs: 'serious_medical_expense',
    ages: [['serMedTime', 'serious_medical_age']],
    name: '大病医疗支出',
    event: '大病医疗支出开始时间',
  },
  {
    amount: 'otherExpenditure',
    theirs: 'persistent_expense',
    ages: [
      ['otherStartTime', 'persistent_from_age'],
      ['otherEndTime', 'persistent_to_age'],
    ],
    name: '其他持续性支出(非还贷)',
    event: '其他持续性支出（非还贷）开始时间',
  },
  {
    amount: 'otherOnceExpenditure',
    theirs: 'disposable_expense',
    ages: [['otherOnceTime', 'disposable_age']],
    name: '其他一次性支出',
    event: '其他一次性支出发生时间',
  },
];
