import {cutToTwoDecimals, hundredthsOf} from './analyse';
import {computeLifeCurve} from './computeLifeCurve';
import type {PlanningModel} from './readPlan';
import {returnPath} from './returnPath';

const noRates = {
  inflation_rate: 0,
  house_yield: 0,
  loan_rate: 0,
  house_depreciation_rate: 0,
  substance_depreciation_rate: 0,
  salary_growth_rate: 0,
  tuition_growth_rate: 0,
  capite_medical_growth_rate: 0,
  personal_medical_growth_rate: 0,
  premium_growth_rate: 0,
};

const noExpenses = {
  amusement_expense: null,
  education_expense: null,
  medical_expense: null,
};

type Parts = {
  client?: Partial<PlanningModel['client']>;
  rates?: Partial<typeof noRates>;
  assets?: object;
  income?: object;
  expenditure?: object | null;
  house_purchasing?: object;
};

/** A client of 40 who earns 20, spends 10, and has nothing invested. Everything else in a row comes from the test's case. */
const modelOf = ({client, rates, expenditure, ...parts}: Parts = {}) =>
  ({
    client: {
      client_name: '',
      client_sex: 'M',
      client_age: 40,
      retire_age: 60,
      existing_house_value: 0,
      investible_assets: 0,
      salary: 20,
      invest_return_rate: 5,
      daily_living_expense: 10,
      ...client,
    },
    assets: null,
    income: null,
    house_purchasing: null,
    ...parts,
    expenditure: expenditure === null ? null : {...noExpenses, ...expenditure},
    economic_index: {...noRates, ...rates},
  }) as unknown as PlanningModel;

const rowsOf = (parts?: Parts) => {
  const {drawData} = computeLifeCurve(modelOf(parts));
  const at = (age: number) => drawData.find(({index}) => index === age);
  return {drawData, at};
};

const loan = {remaining_principal: 30, remaining_repayment_term: 3, debt_interest: 10};
const house = {
  house_value: 100,
  down_payment_rate: 30,
  purchasing_year: 45,
  repayment_term: 10,
  repayment_type: '等额本金',
  repayment_interest: 5,
};

test('there is one row a year from today to 85, and the first one shows the present state', () => {
  const {drawData, at} = rowsOf({client: {investible_assets: 50}, assets: {house: [{assets: 200}], loan: [loan]}});
  expect(drawData.map(({index}) => index)).toEqual(Array.from({length: 46}, (_, i) => 40 + i));
  expect(at(40)).toEqual({
    index: 40,
    income: 0,
    expenditure: 0,
    liable_assets: -30,
    investable_assets: 50,
    fixed_assets: 200,
    total_assets: 220,
  });
  expect(rowsOf({client: {client_age: 85}}).drawData).toHaveLength(1);
});

// Each figure was worked out by hand, in today's money.
test.each<
  [string, Parts, [age: number, field: 'income' | 'expenditure' | 'fixed_assets' | 'liable_assets', value: number][]]
>([
  [
    'inflation changes nothing in today’s money',
    {rates: {inflation_rate: 6}},
    [
      [41, 'income', 20],
      [41, 'expenditure', 10 / 1.06],
    ],
  ],
  [
    'wages grow until the retirement, when 16 % of today’s are left',
    {rates: {salary_growth_rate: 10}},
    [
      [42, 'income', 24.2],
      [59, 'income', 20 * 1.1 ** 19],
      [60, 'income', 3.2],
      [61, 'income', 3.52],
    ],
  ],
  [
    'a given pension',
    {income: {retire_annuity: 8}},
    [
      [59, 'income', 20],
      [60, 'income', 8],
    ],
  ],
  [
    'a year without work',
    {income: {unemployment_age: 45}},
    [
      [45, 'income', 20],
      [46, 'income', 1.2],
      [47, 'income', 20],
    ],
  ],
  ['unemployment of a pensioner', {income: {unemployment_age: 60}}, [[61, 'income', 3.2]]],
  [
    'rent from 50 until 52',
    {income: {rental_income: 6, from_age: 50, to_age: 52}},
    [
      [49, 'income', 20],
      [50, 'income', 26],
      [51, 'income', 26],
      [52, 'income', 20],
    ],
  ],
  [
    'income at one age only',
    {income: {disposable_income: 9, disposable_income_age: 50}},
    [
      [49, 'income', 20],
      [50, 'income', 29],
      [51, 'income', 20],
    ],
  ],
  [
    'education from 45 to 47',
    {expenditure: {education_expense: 4, education_from_age: 45, education_to_age: 47}},
    [
      [45, 'expenditure', 10],
      [46, 'expenditure', 14],
      [47, 'expenditure', 14],
      [48, 'expenditure', 10],
    ],
  ],
  [
    'education without ages ends at 58',
    {expenditure: {education_expense: 4}},
    [
      [41, 'expenditure', 14],
      [58, 'expenditure', 14],
      [59, 'expenditure', 10],
    ],
  ],
  [
    'medicine grows faster once it is needed',
    {
      expenditure: {medical_expense: 1, medical_expense_age: 42},
      rates: {capite_medical_growth_rate: 10, personal_medical_growth_rate: 20},
    },
    [
      [41, 'expenditure', 10],
      [42, 'expenditure', 11.21],
      [43, 'expenditure', 10 + 1.21 * 1.32],
    ],
  ],
  [
    'an illness shows a year later',
    {expenditure: {serious_medical_expense: 30, serious_medical_age: 45}},
    [
      [45, 'expenditure', 10],
      [46, 'expenditure', 40],
    ],
  ],
  [
    'without any expenses given, education and medicine are assumed',
    {expenditure: null},
    [
      [41, 'expenditure', 13],
      [51, 'expenditure', 13.1],
      [59, 'expenditure', 10.1],
    ],
  ],
  [
    'equal parts: interest 3, 2 and 1',
    {assets: {loan: [{...loan, repayment_type: '等额本金'}]}},
    [
      [41, 'liable_assets', -20],
      [42, 'liable_assets', -10],
      [43, 'liable_assets', 0],
      [41, 'expenditure', 23],
      [43, 'expenditure', 21],
      [44, 'expenditure', 10],
    ],
  ],
  [
    'equal instalments',
    {assets: {loan: [{...loan, repayment_type: '等额本息'}]}},
    [
      [41, 'expenditure', 10 + (3 * 1.331) / 0.331],
      [43, 'expenditure', 10 + (3 * 1.331) / 0.331],
      [43, 'liable_assets', 0],
    ],
  ],
  [
    'without interest an instalment is a part',
    {assets: {loan: [{...loan, debt_interest: 0, repayment_type: '等额本息'}]}},
    [
      [41, 'expenditure', 20],
      [42, 'liable_assets', -10],
      [44, 'expenditure', 10],
    ],
  ],
  [
    'a house that is sold at 50 is gone then; its money comes at 51',
    {assets: {house: [{assets: 100, sale_age: 50}]}},
    [
      [49, 'fixed_assets', 100],
      [50, 'fixed_assets', 0],
      [50, 'income', 20],
      [51, 'income', 120],
    ],
  ],
  [
    'houses gain and age, goods only age',
    {
      assets: {house: [{assets: 100}], car: [{assets: 10}]},
      rates: {house_yield: 10, house_depreciation_rate: 5, substance_depreciation_rate: 20},
    },
    [
      [41, 'fixed_assets', 104.5 + 8],
      [42, 'fixed_assets', 109.2025 + 6.4],
    ],
  ],
  [
    'a planned house: paid, owned and owed at 45, repaid from 46 on',
    {house_purchasing: {house_loan_list: [house]}},
    [
      [44, 'fixed_assets', 0],
      [45, 'expenditure', 40],
      [45, 'fixed_assets', 100],
      [45, 'liable_assets', -70],
      [46, 'expenditure', 10 + 7 + 3.5],
      [55, 'liable_assets', 0],
    ],
  ],
  [
    'a planned house gains until it is bought, and keeps its price for a year',
    {house_purchasing: {house_loan_list: [{...house, purchasing_year: 42}]}, rates: {house_yield: 10}},
    [
      [42, 'fixed_assets', 121],
      [43, 'fixed_assets', 121],
      [44, 'fixed_assets', 133.1],
    ],
  ],
  [
    'another loan brings its money',
    {
      house_purchasing: {
        decoration_loan_list: [
          {total_assets: 50, loan_date: 45, loan_term: 5, loan_interest: 0, repayment_type: '等额本金'},
        ],
      },
    },
    [
      [45, 'income', 70],
      [45, 'liable_assets', -50],
      [46, 'expenditure', 20],
    ],
  ],
])('%s', (_name, parts, expected) => {
  // Deep in debt, nothing is earned by investing.
  const {at} = rowsOf({...parts, client: {investible_assets: -1000}});
  for (const [age, field, value] of expected) {
    expect([age, field, at(age)?.[field]]).toEqual([age, field, expect.closeTo(value, 9)]);
  }
});

test('on the day of a purchase, the total of all assets stays the same', () => {
  const plain = rowsOf({client: {investible_assets: 100}}).at(45);
  const bought = rowsOf({client: {investible_assets: 100}, house_purchasing: {house_loan_list: [house]}}).at(45);
  expect(bought?.total_assets).toBeCloseTo(plain?.total_assets ?? 0, 9);
});

test('all investments except a third of the year’s expenses earn the return for the client’s age', () => {
  const {at} = rowsOf({client: {client_age: 30, investible_assets: 100, invest_return_rate: 4}, expenditure: {}});
  // For an expected return of 4 %, the table has 0.046 at the age of 30.
  expect(at(31)?.income).toBeCloseTo(20 + (100 - 10 / 3) * 0.046, 9);
  expect(rowsOf({client: {investible_assets: 3}}).at(41)?.income).toBe(20);
});

test('a client who expects a higher return has more at 85', () => {
  const expected = Array.from({length: 161}, (_, i) => 2 + i / 10);
  const wealth = expected.map(
    (rate) => rowsOf({client: {investible_assets: 100, invest_return_rate: rate}}).at(85)?.total_assets ?? 0,
  );
  expect(wealth.every((one, i) => i === 0 || one >= (wealth[i - 1] ?? 0))).toBe(true);
});

test('an expected return beyond the table counts as its first or last one, and one between two rows is interpolated', () => {
  const at50 = (rate: number) => returnPath(rate)(50);
  expect([at50(1), at50(25), at50(5.34), at50(Number.NaN)]).toEqual([at50(2), at50(18), at50(5.3), at50(2)]);
  expect(returnPath(5)(85)).toBe(returnPath(5)(84));
  expect(returnPath(7.8)(30)).toBe(0.183);
});

describe('the analysis', () => {
  const analysisOf = (parts?: Parts) => computeLifeCurve(modelOf(parts), true);

  test('has the sums of all years, and is missing without `isAnalysed`', () => {
    expect(analysisOf().index).toEqual({
      retireAge: 60,
      investReturnRate: 5,
      allIncome: expect.any(Number),
      allExpense: expect.closeTo(450, 9),
      allRemain: expect.any(Number),
      risk: '中高',
    });
    expect(computeLifeCurve(modelOf())).toMatchObject({index: null, result: []});
  });

  test.each<[string, Parts, string]>([
    ['no row after today', {client: {client_age: 85}}, '低'],
    ['savings above a year’s expenses, no debts', {client: {investible_assets: 100}}, '高'],
    [
      'a debt of half of what is owned, and costly premiums',
      {
        client: {investible_assets: 10},
        assets: {house: [{assets: 10}], loan: [{...loan, remaining_principal: 200, remaining_repayment_term: 30}]},
        expenditure: {insurance_expense: 15, insurance_from_age: 41, insurance_to_age: 60},
      },
      '中等',
    ],
  ])('risk: %s', (_name, parts, risk) => {
    expect(analysisOf(parts).index?.risk).toBe(risk);
  });

  test('lists the events by age, after the forecast for the next ten years', () => {
    const {result} = analysisOf({
      client: {client_age: 35, daily_living_expense: 19},
      rates: {house_yield: 1.5},
      income: {unemployment_age: 50},
      expenditure: {children_study_expense: 12.5, children_study_age: 40},
      house_purchasing: {house_loan_list: [{...house, purchasing_year: 40}]},
    });
    expect(result.map(({type, age}) => [type, age])).toEqual([
      ['asset_forecast', 45],
      ['buy_house', 40],
      ['children_study', 40],
      ['no_cash_chain', 40],
      ['bankrupt', 41],
      ['unemployment', 50],
    ]);
    const words = result.map(({word}) => word);
    expect(words).toContain('40岁的您买房了,支出32.32万元');
    expect(words).toContain('40岁的您为子女留学买单, 支出12.5万元');
    expect(words).toContain('50岁那年出现了失业危机,那年收入减少20.00万元');
  });

  test('the amounts in the forecast’s sentence add up', () => {
    const {result} = analysisOf({
      client: {investible_assets: 0.5, daily_living_expense: 20},
      assets: {house: [{assets: 120.456}], loan: [{...loan, remaining_principal: 0}]},
    });
    expect(result[0]?.word).toMatch(/达到120\.95万，其中固定资产120\.45万，可投资资产0\.50万，负债0\.00万/);
  });
});

test.each([
  [3, '3.00', 300],
  [3.456, '3.45', 345],
  [-3.456, '-3.45', -345],
  [0.3, '0.30', 30],
  [-1e-7, '-0.00', -0],
  [1e21, '1000000000000000000000.00', 1e23],
])('%s is cut to %s', (number, text, hundredths) => {
  expect(cutToTwoDecimals(number)).toBe(text);
  expect(hundredthsOf(text)).toBe(hundredths);
});
