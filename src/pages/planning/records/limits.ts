/** Tells what is wrong with a number, in the words that the user reads. */
type Limit = (value: number) => string | undefined;

export type Limits = Partial<Record<string, Limit>>;

const atMost =
  (most: number, message: string): Limit =>
  (value) =>
    value > most ? message : undefined;

const within =
  (least: number, most: number, message: string): Limit =>
  (value) =>
    value < least || value > most ? message : undefined;

/** What is wrong with the number in a field, if anything. An empty field breaks no limit. */
export const faultOf = (limit: Limit | undefined, text: string) => (text === '' ? undefined : limit?.(Number(text)));

const investible = atMost(1000, '可投资资产不能大于1000万');
const salary: Limit = (value) =>
  value === 0 ? '工资等固定收入不能为零' : atMost(1000, '工资等固定收入不能大于1000万')(value);
const expectedReturn = within(2, 18, '预计投资收益范围为2% ～ 18%');
const daily = within(2, 1000, '日常生活支出范围为2万 ～ 1000万');
const interest = within(2, 36, '负债利息范围为2% ～ 36%');
const thousand = (name: string) => atMost(1000, `${name}不能大于1000万`);

/** The highest value of a single house, and (`MOST_HOUSES`) of all houses of a client together. */
export const MOST_HOUSE = 5000;
export const MOST_HOUSES = 20000;

// The keys are names of fields. "houses.amout" is the field `amout` of each item in the list `houses`.

export const clientLimits: Limits = {
  existing_house_value: atMost(MOST_HOUSES, '现有房产价值不能大于2亿'),
  investible_assets: investible,
  salary,
  invest_return_rate: expectedReturn,
  daily_living_expense: daily,
};

export const assetLimits: Limits = {
  'houses.amout': atMost(MOST_HOUSE, '现有房产价值不能大于5000万'),
  'mycars.amout': thousand('车辆价值'),
  'others.amout': thousand('家具及其他的价值'),
  investableAssets: investible,
  'debts.amout': atMost(5000, '负债额度不能大于5000万'),
  'debts.capit': thousand('负债剩余本金'),
  'debts.inest': interest,
};

export const incomeLimits: Limits = {
  stableIncome: salary,
  retirementPension: thousand('退休养老金'),
  rentIncome: thousand('租金等营业收入'),
  expectedProfitsRate: expectedReturn,
  otherIncome: thousand('预计其他一次性收入'),
};

export const expenditureLimits: Limits = {
  dailyExpenditure: daily,
  entertainmentExpenditure: thousand('娱乐支出'),
  eduExpenditure: thousand('教育支出'),
  insExpenditure: atMost(100, '保险支出不能大于100万'),
  studyExpenditure: thousand('子女留学支出'),
  medExpenditure: thousand('医疗支出'),
  serMedExpenditure: thousand('大病医疗支出'),
  otherExpenditure: thousand('其他持续性支出(非还贷)'),
  otherOnceExpenditure: thousand('其他一次性支出'),
};

const purchase = (name: string): Limits => ({
  allAmouts: thousand(name),
  firstPays: atMost(100, '首付比例不能大于100%'),
  loanInest: interest,
});

/** The keys are names of lists. */
export const purchaseLimits = {
  houses: purchase('预购房产价值'),
  mycars: purchase('预购资产总额'),
  others: purchase('贷款总额'),
};

export const indicatorLimit = atMost(20, '经济指标的范围为0%～20%');
