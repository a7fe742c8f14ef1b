/*
 * Checks with Jest how the planning records are cleaned while typing, converted for the server and
 * back, filled from the form's basic figures, and checked with messages to the user. The records
 * at the top are complete enough to pass their checks, and the tests spread them into copies that
 * differ in the fields under test. They are shared, so a test must not write to them. Tables of
 * rows cover the borders of the permitted ranges, where a changed comparison would show first.
 */
import {newPlanningClient} from '../../../core/people/planningClient';
import {Toast} from '../../../tessara/Toast';
import {
  checkAge,
  checkAssetsInfo,
  checkExpenditureInfo,
  checkIncomeInfo,
  checkInvestmentInfo,
  checkPreseNormInfo,
} from './checks';
import {
  heldClient,
  matchAssetsInfo,
  matchExpenditureInfo,
  matchIncomeInfo,
  matchInvestmentInfo,
  matchPresetNormInfo,
  matchToAssetsInfo,
  matchToExpenditureInfo,
  matchToIncomeInfo,
  matchToInvestmentInfo,
  matchToPresetNormInfo,
  matchToWealthInfo,
} from './convert';
import {getValWithEditing, ProcessNum, ProcessOneNum} from './numbers';
import {
  EQUAL_INSTALMENTS,
  newAsset,
  newDebt,
  newExpenditure,
  newIncome,
  newIndicators,
  newLoan,
  newPurchase,
  withDetails,
} from './wealthInfo';

const client = {...newPlanningClient('林佳'), client_age: 38, existing_house_value: '', salary: '30.00'};
/**
 * A draft in which nothing has been entered. `withDetails` replaces the nulls with empty records,
 * and the tests of `checkAge` fill in one part at a time.
 */
const nothing = {assets: null, income: null, expenditure: null, house_purchasing: null};
/**
 * The house value of `client` is empty, so the list of houses stays empty too. The investible
 * assets are filled in because `checkAssetsInfo` asks for them.
 */
const {assets, house_purchasing: purchases} = withDetails({...client, investible_assets: '80.00'}, nothing);
const income = {...newIncome(), stableIncome: '30.00', expectedProfitsRate: '5.0'};
const expenditure = {...newExpenditure(), dailyExpenditure: '12.00'};
const loan = {...newLoan(), allAmouts: '20.00', startTime: 45, loanYears: 5} as const;
/**
 * `loan` has to come after `newPurchase()`, or the empty fields would overwrite its values.
 */
const purchase = {...newPurchase(), ...loan, firstPays: '30.00'};

// A text such as "12." is kept, or the user could never get to the decimals. "1e3" is refused
// although `Number` would read it. 0.125 and 7.25 are exact in binary and round up, while 1.005 is
// stored as slightly less and becomes "1.00".
test.each([
  ['', '', '', ''],
  ['12.', '12.', '12.00', '12.0'],
  ['.5', '.5', '0.50', '0.5'],
  ['007', '007', '7.00', '7.0'],
  ['0.125', '0.125', '0.13', '0.1'],
  ['1.005', '1.005', '1.00', '1.0'],
  ['7.25', '7.25', '7.25', '7.3'],
  ['.', '', '', ''],
  ['-3', '', '', ''],
  ['1e3', '', '', ''],
  ['1.2.3', '', '', ''],
])('"%s" is kept as "%s" while it is typed, and then as "%s" or "%s"', (text, typed, amount, rate) => {
  expect([getValWithEditing(text), ProcessNum(text), ProcessOneNum(text)]).toEqual([typed, amount, rate]);
});

// The texts need their usual decimals here, as the server gets numbers: "300" would come back as
// "300.00".
test('a record that is sent to the server and loaded again is the same as before', () => {
  // The debt has the type that `newDebt` doesn't set, so falling back to the default would be
  // noticed.
  const held = {
    ...assets,
    houses: [newAsset('300.00'), {amout: '100.00', selled: true, years: 60} as const],
    debts: [{...newDebt(), amout: '50.00', capit: '20.00', years: 3, types: EQUAL_INSTALMENTS} as const],
  };
  const earned = {
    ...income,
    retirementPension: '5.00',
    unemploymentTime: 50,
    rentIncome: '2.00',
    operatingStartTime: 40,
    operatingEndTime: 50,
  } as const;
  const spent = {
    ...expenditure,
    eduExpenditure: '3.00',
    eduStartTime: 40,
    eduEndTime: 52,
    medExpenditure: '1.00',
    medTime: 55,
  } as const;
  const planned = {
    ...purchases,
    houses: [purchase, {...purchase, loanSelld: true, loanTimes: 60} as const],
    others: [loan],
  };
  // The values differ from the defaults, and one is zero, which must not be taken for an empty
  // field.
  const indicators = newIndicators().map((one) => ({
    ...one,
    val: one.type === 1 ? '0.00' : '4.00',
    isDefault: one.type === 0,
  }));
  expect(matchToAssetsInfo(matchAssetsInfo(held))).toEqual(held);
  expect(matchToIncomeInfo(matchIncomeInfo(earned))).toEqual(earned);
  // A pension of zero counts as entered, so the age of 50 must survive. With an empty pension it
  // would be sent as null.
  const withoutPension = {...earned, retirementPension: '0.00'};
  expect(matchToIncomeInfo(matchIncomeInfo(withoutPension))).toEqual(withoutPension);
  expect(matchToExpenditureInfo(matchExpenditureInfo(spent))).toEqual(spent);
  expect(matchToInvestmentInfo(matchInvestmentInfo(planned))).toEqual(planned);
  expect(matchToPresetNormInfo(matchPresetNormInfo(indicators))).toEqual(indicators);
});

test('empty fields are sent as null, and an age is sent only with its amount', () => {
  // `toEqual` tells null from a missing key, so the empty lists really have to be sent as null.
  expect(matchAssetsInfo({...assets, investableAssets: ''})).toEqual({
    house: null,
    car: null,
    other: null,
    investible_assets: null,
    loan: null,
  });
  expect(matchIncomeInfo({...income, unemploymentTime: 50})).toMatchObject({
    salary: 30,
    unemployment_age: null,
    retire_annuity: null,
  });
  // An indicator without a value is sent with its default, here "6.00" as 6, while its flag stays
  // false.
  expect(matchPresetNormInfo(newIndicators())).toMatchObject({inflation_rate: 6, inflation_rate_default: false});
  // The house isn't going to be sold, so the age of the sale is left out altogether instead of
  // being null.
  const {house_loan_list} = matchInvestmentInfo({...purchases, houses: [purchase]});
  expect(house_loan_list?.[0]).not.toHaveProperty('sell_age');
});

/**
 * The total is "300.30". The sale at 60 is also the limit for the client's age in the rows for
 * `checkAge` below.
 */
const two = {...assets, houses: [newAsset('100.10'), {amout: '200.20', selled: true, years: 60} as const]};

// "300.3" becomes "300.30" before it is compared, so both houses stay. "350.00" differs and
// replaces them, which drops the planned sale. "10000.5" needs three houses, as 10000.5 / 5000 is
// rounded up, and the last one gets the remaining 0.50.
test.each([
  ['300.30', two, two.houses],
  ['300.3', two, two.houses],
  ['350.00', two, [newAsset('350.00')]],
  ['0.00', two, []],
  ['', two, two.houses],
  ['350.00', null, [newAsset('350.00')]],
  ['10000.5', null, [newAsset('5000.00'), newAsset('5000.00'), newAsset('0.50')]],
  ['0.00', {...two, houses: []}, []],
])('the houses in the details, if the form has "%s" as their total value', (existing_house_value, held, houses) => {
  const details = withDetails({...client, existing_house_value}, {...nothing, assets: held});
  expect(details.assets.houses).toEqual(houses);
  expect(details.income.stableIncome).toBe('30.00');
});

// The checks are wrapped in functions so that they run after the spy is in place. Several rows sit
// on a border: four houses of 5000 reach exactly 20000 and pass, rent may start at the client's
// age of 38 but not at 37, and a sale may fall in the year of the purchase, 45, but not in 44.
// `checkAge` is stricter: the age must be below that of the sale or purchase, so 59 passes and 60
// doesn't. A purchase without a time sets no limit.
test.each<[string | undefined, () => boolean]>([
  [undefined, () => checkAssetsInfo(two)],
  ['请完善现有房产信息', () => checkAssetsInfo({...assets, houses: [{...newAsset('100.00'), selled: true}]})],
  [undefined, () => checkAssetsInfo({...assets, houses: Array(4).fill(newAsset('5000.00'))})],
  ['现有房产总价值不能大于2亿', () => checkAssetsInfo({...assets, houses: Array(5).fill(newAsset('5000.00'))})],
  ['现有房产价值不能大于5000万', () => checkAssetsInfo({...assets, houses: [newAsset('5000.01')]})],
  ['请填写可投资资产', () => checkAssetsInfo({...assets, investableAssets: ''})],
  [
    '负债利息范围为2% ～ 36%',
    () => checkAssetsInfo({...assets, debts: [{...newDebt(), amout: '9.00', capit: '9.00', years: 3, inest: '1.99'}]}),
  ],
  [undefined, () => checkIncomeInfo(income, 38)],
  ['工资等固定收入不能为零', () => checkIncomeInfo({...income, stableIncome: '0.00'}, 38)],
  ['请完善失业或退休养老金信息', () => checkIncomeInfo({...income, unemploymentTime: 50}, 38)],
  [
    '租金等营业收入开始时间需要大于年龄',
    () => checkIncomeInfo({...income, rentIncome: '1.00', operatingStartTime: 37}, 38),
  ],
  [undefined, () => checkIncomeInfo({...income, rentIncome: '1.00', operatingStartTime: 38}, 38)],
  ['预计投资收益率的范围为2%～18%', () => checkIncomeInfo({...income, expectedProfitsRate: '18.1'}, 38)],
  ['日常生活支出范围为2万 ～ 1000万', () => checkExpenditureInfo({...expenditure, dailyExpenditure: '1.99'}, 38)],
  ['请完善医疗支出信息', () => checkExpenditureInfo({...expenditure, studyTime: 50, medTime: 50}, 38)],
  [
    '保险支出不能大于100万',
    () => checkExpenditureInfo({...expenditure, insExpenditure: '100.50', insStartTime: 40}, 38),
  ],
  [undefined, () => checkInvestmentInfo({...purchases, houses: [purchase], others: [loan]})],
  ['请完善预购房产信息', () => checkInvestmentInfo({...purchases, houses: [{...purchase, loanYears: ''}]})],
  [
    '预计出售时间不能晚于开始时间',
    () => checkInvestmentInfo({...purchases, houses: [{...purchase, loanSelld: true, loanTimes: 44}]}),
  ],
  [undefined, () => checkInvestmentInfo({...purchases, houses: [{...purchase, loanSelld: true, loanTimes: 45}]})],
  [
    '预购资产总额不能大于1000万',
    () => checkInvestmentInfo({...purchases, mycars: [{...purchase, allAmouts: '1000.01'}]}),
  ],
  ['首付比例不能大于100%', () => checkInvestmentInfo({...purchases, houses: [{...purchase, firstPays: '100.01'}]})],
  ['负债利息范围为2% ～ 36%', () => checkInvestmentInfo({...purchases, others: [{...loan, loanInest: '37.00'}]})],
  [undefined, () => checkInvestmentInfo({...purchases, others: [{...loan, allAmouts: '1000.01'}]})],
  ['请填写通货膨胀率', () => checkPreseNormInfo(newIndicators())],
  [
    '请填写房产收益率设置范围为0%～20%',
    () => checkPreseNormInfo(newIndicators().map((one) => ({...one, val: one.type === 1 ? '20.01' : '20'}))),
  ],
  ['年龄应小于现有房产预售时间', () => checkAge(60, {...nothing, assets: two})],
  [undefined, () => checkAge(59, {...nothing, assets: two})],
  [undefined, () => checkAge(59, {...nothing, house_purchasing: {...purchases, houses: [newPurchase()]}})],
  [
    '年龄应小于预购房产购买时间',
    () => checkAge(45, {...nothing, house_purchasing: {...purchases, houses: [purchase]}}),
  ],
])('the user reads %s', (message, check) => {
  const show = jest.spyOn(Toast, 'show');
  // A check returns true if something is wrong, not if the record is fine.
  expect(check()).toBe(message !== undefined);
  // Comparing the whole list of calls also catches a second message, or one for a correct record.
  expect(show.mock.calls).toEqual(message === undefined ? [] : [[message]]);
  // Without this, the calls of one row would still be counted in the next.
  show.mockRestore();
});

test('ages from elsewhere are brought into the range that the simulation can handle', () => {
  const held = (client_age: number, retire_age: number) => {
    const {client_age: age, retire_age: retirement} = heldClient({...client, client_age, retire_age});
    return [age, retirement];
  };
  // An age of 0 becomes empty, while a retirement age of 0 becomes 60. Ages that are too high are
  // lowered to 84 and 85. Being older than the retirement age is permitted, so 62 and 60 stay.
  expect([held(0, 60), held(38, 0), held(62, 60), held(99, 120)]).toEqual([
    ['', 60],
    [38, 60],
    [62, 60],
    [84, 85],
  ]);
});

test('a retired client is still retired when the saved model is opened', () => {
  // The parts with details are null, so the client has to come from the basic figures alone.
  const model = {
    name: '林佳',
    sex: 'F',
    age: 58,
    retire_age: 55,
    house_value: 300,
    investible_assets: 0,
    salary: 30,
    expected_invest_return_rate: 5,
    daily_expense: 12.5,
    life_curve_assets: null,
    life_curve_income: null,
    life_curve_expenditure: null,
    life_curve_zy: null,
    life_curve_economic_index: null,
  } as const;
  // The zero has to appear as "0.00", not as an empty field. Money gets two decimals and the rate
  // of return one.
  expect(matchToWealthInfo(model).client).toEqual({
    client_name: '林佳',
    client_sex: 'F',
    client_age: 58,
    retire_age: 55,
    existing_house_value: '300.00',
    investible_assets: '0.00',
    salary: '30.00',
    invest_return_rate: '5.0',
    daily_living_expense: '12.50',
  });
});
