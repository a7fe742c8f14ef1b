/*
 * Looks through the records of a plan for missing values and broken limits. The generators of type
 * `Faults` yield one entry per test, either a message or something falsy, and `findFault` draws
 * entries until the first message. True therefore means that a fault was found, and a test may
 * rely on the ones before it having passed. `checkAge` works the other way round: it gathers the
 * ages of what is planned, from the parts that exist, and compares them with an age for the
 * client.
 */
import type {PlanningClientInfo} from '../../../core/people/planningClient';
import {Toast} from '../../../tessara/Toast';
import {expenses, incomes} from './flows';
import {
  assetLimits,
  expenditureLimits,
  faultOf,
  incomeLimits,
  indicatorLimit,
  type Limits,
  MOST_HOUSES,
  purchaseLimits,
} from './limits';
import {
  type AssetsInfo,
  type Chosen,
  type Draft,
  type ExpenditureInfo,
  type IncomeInfo,
  type InvestmentInfo,
  isChosen,
  type PlanningParts,
  type PresetNorm,
  sumOfHouses,
} from './wealthInfo';

// Each of these checks looks for a fault in a record: something that is missing, or that breaks a limit. It goes through the
// fields in the order of the form and returns true at the first fault. With `showsMessage` it also tells the user.

type Faults = Iterable<string | false | undefined>;

/**
 * Returning from the loop also ends a generator, so nothing after the first fault is evaluated and
 * at most one message appears. Undefined, false and '' count as no fault.
 */
const findFault = (faults: Faults, showsMessage: boolean) => {
  for (const fault of faults) {
    if (fault) {
      if (showsMessage) {
        Toast.show(fault);
      }
      return true;
    }
  }
  return false;
};

const ASSET_LISTS = [
  ['houses', '请完善现有房产信息'],
  ['mycars', '请完善固定资产-车辆信息'],
  ['others', '请完善固定资产-家具及其他信息'],
] as const;

function* faultsOfAssets(assets: AssetsInfo): Faults {
  for (const [list, incomplete] of ASSET_LISTS) {
    for (const {amout, selled, years} of assets[list]) {
      // `||` binds more tightly than `?:`, so either gap gives the message. The age of a sale is
      // asked for only while `selled` is on.
      yield amout === '' || (selled && !isChosen(years)) ? incomplete : undefined;
      yield faultOf(assetLimits[`${list}.amout`], amout);
    }
    if (list === 'houses' && Number(sumOfHouses(assets)) > MOST_HOUSES) {
      yield '现有房产总价值不能大于2亿';
    }
  }
  yield assets.investableAssets === '' ? '请填写可投资资产' : undefined;
  yield faultOf(assetLimits.investableAssets, assets.investableAssets);
  for (const {amout, capit, years, inest} of assets.debts) {
    yield amout === '' || capit === '' || !isChosen(years) || inest === '' ? '请完善现有负债/贷款信息' : undefined;
    yield faultOf(assetLimits['debts.amout'], amout);
    yield faultOf(assetLimits['debts.capit'], capit);
    yield faultOf(assetLimits['debts.inest'], inest);
  }
}

export const checkAssetsInfo = (assets: AssetsInfo, showsMessage = true) =>
  findFault(faultsOfAssets(assets), showsMessage);

/** Checks the client's name and age, which are entered together with the assets. */
export const checkPerson = ({client_name, client_age}: PlanningClientInfo, showsMessage = true) =>
  findFault([client_name.trim() ? '' : '请填写姓名', isChosen(client_age) ? '' : '请填写年龄'], showsMessage);

/**
 * Only '' is missing here; a typed 0 is an answer. `checkBasics` gets to this list only if
 * `checkPerson` has found nothing, which keeps it to one message.
 */
const BASICS = [
  ['existing_house_value', '请填写现有房产价值'],
  ['investible_assets', '请填写可投资资产'],
  ['salary', '请填写工资等固定收入'],
  ['invest_return_rate', '请填写预期投资收益'],
  ['daily_living_expense', '请填写日常生活支出'],
] as const;

/** Whether something is missing that every calculation needs. */
export const checkBasics = (client: PlanningClientInfo, indicators: PresetNorm[] | null) =>
  checkPerson(client) ||
  findFault([...BASICS.map(([field, fault]) => client[field] === '' && fault), !indicators && '请预设经济指标'], true);

/** Whether only one of an amount and its age is given. There must be both or neither. */
const isHalf = (amount: string, age: Chosen) => (amount === '') === isChosen(age);

function* faultsOfIncome(income: IncomeInfo, age: number): Faults {
  const limit = (field: (typeof incomes)[number]['amount']) => faultOf(incomeLimits[field], income[field]);
  yield income.stableIncome === '' ? '请填写工资等固定收入' : undefined;
  yield limit('stableIncome');
  // `isHalf` compares two truths: a pension of '' with the age 55 gives true === true, a fault,
  // and '3000' without an age gives false === false, a fault as well. With both or neither the two
  // sides differ, so the pair as a whole is optional.
  yield isHalf(income.retirementPension, income.unemploymentTime) ? '请完善失业或退休养老金信息' : undefined;
  yield limit('retirementPension');
  const {rentIncome, operatingStartTime} = income;
  yield isHalf(rentIncome, operatingStartTime) ? '请完善租金等营业收入信息' : undefined;
  // `isChosen` has to come first, since '' < 40 is true in JavaScript and an age left out would be
  // reported. For a client of 40, a start at 39 is a fault and one at 40 passes.
  yield isChosen(operatingStartTime) && operatingStartTime < age ? '租金等营业收入开始时间需要大于年龄' : undefined;
  yield limit('rentIncome');
  yield income.expectedProfitsRate === '' ? '请填写预计投资收益率' : undefined;
  yield limit('expectedProfitsRate') && '预计投资收益率的范围为2%～18%';
  yield isHalf(income.otherIncome, income.expectedGetTime) ? '请完善预计其他一次性收入信息' : undefined;
  yield limit('otherIncome');
}

export const checkIncomeInfo = (income: IncomeInfo, age: number, showsMessage = true) =>
  findFault(faultsOfIncome(income, age), showsMessage);

/** In the order in which they are checked, which isn't quite the order of the form. */
const ASKED_EXPENSES = [
  'eduExpenditure',
  'insExpenditure',
  'medExpenditure',
  'studyExpenditure',
  'serMedExpenditure',
  'otherExpenditure',
  'otherOnceExpenditure',
];

function* faultsOfExpenditure(info: ExpenditureInfo, age: number): Faults {
  yield info.dailyExpenditure === '' ? '请填写日常生活支出' : undefined;
  yield faultOf(expenditureLimits.dailyExpenditure, info.dailyExpenditure);
  for (const asked of ASKED_EXPENSES) {
    // Takes the first of the expense's ages, and of that pair the name in our own record. The
    // empty defaults leave `amount` or `time` undefined where the table has no such expense or no
    // age for it, and the condition below then skips it.
    const {amount, ages: [[time] = []] = [], name} = expenses.find((expense) => expense.amount === asked) ?? {};
    if (amount && time) {
      const at = info[time];
      yield isHalf(info[amount], at) ? `请完善${name}信息` : undefined;
      yield isChosen(at) && at < age ? `${name}开始时间需要大于年龄` : undefined;
      yield faultOf(expenditureLimits[amount], info[amount]);
    }
  }
}

export const checkExpenditureInfo = (info: ExpenditureInfo, age: number, showsMessage = true) =>
  findFault(faultsOfExpenditure(info, age), showsMessage);

const PURCHASE_LISTS = [
  ['houses', '请完善预购房产信息', '预计出售时间不能晚于开始时间'],
  ['mycars', '请完善预购车或其他固定资产信息', '预计出售时间不能晚于开始时间'],
  ['others', '请完善装修等其他置业贷款信息', '预计出售时间不能晚于贷款时间'],
] as const;

function* faultsOfInvestment(info: InvestmentInfo): Faults {
  for (const [list, incomplete, soldTooEarly] of PURCHASE_LISTS) {
    const limits: Limits = purchaseLimits[list];
    for (const item of info[list]) {
      const {allAmouts, firstPays, startTime, loanYears, loanInest, loanSelld, loanTimes} = item;
      // An item without `firstPays`, as `convert.ts` builds them for `others`, has undefined here,
      // which `includes('')` doesn't take for a gap.
      const texts = [allAmouts, loanInest, firstPays];
      // Without a planned sale, 0 takes the place of `loanTimes`, so that an empty one isn't
      // reported.
      const times = [startTime, loanYears, loanSelld ? loanTimes : 0];
      yield texts.includes('') || !times.every(isChosen) ? incomplete : undefined;
      // Both ages are chosen by now, because a gap would have ended the search at the entry
      // before. A sale at the age of the purchase is allowed: 45 and 45 pass, a purchase at 45
      // with a sale at 44 doesn't.
      yield loanSelld && startTime > loanTimes ? soldTooEarly : undefined;
      if (list === 'others') {
        yield faultOf(limits.loanInest, loanInest);
      } else {
        yield faultOf(limits.allAmouts, allAmouts);
        yield faultOf(limits.firstPays, firstPays ?? '');
      }
    }
  }
}

export const checkInvestmentInfo = (info: InvestmentInfo, showsMessage = true) =>
  findFault(faultsOfInvestment(info), showsMessage);

function* faultsOfIndicators(indicators: PresetNorm[]): Faults {
  for (const {name, val, isDefault} of indicators) {
    // An indicator left at its default may be empty, as `matchPresetNormInfo` then sends the
    // default value.
    yield !isDefault && val === '' ? `请填写${name}` : undefined;
    yield faultOf(indicatorLimit, val) && `请填写${name}设置范围为0%～20%`;
  }
}

export const checkPreseNormInfo = (indicators: PresetNorm[], showsMessage = true) =>
  findFault(faultsOfIndicators(indicators), showsMessage);

const SALES = {houses: '现有房产预售时间', mycars: '现有车辆预售时间', others: '家具及其他预售时间'};

const PURCHASES = {
  houses: ['预购房产购买时间', '预购房产预计出售时间'],
  mycars: ['预购车或其他固定资产购买时间', '预购车或其他固定资产预计出售时间'],
  others: ['贷款时间', '贷款预计出售时间'],
};

/** The age of everything that is planned, each with its name for messages. */
function* datesOf(parts: Draft<PlanningParts>): Iterable<[Chosen, string | undefined]> {
  // The terms of loans and debts are lengths of time, not ages, so they are left out below.
  const {assets, income, expenditure, house_purchasing} = parts;
  for (const list of ['houses', 'mycars', 'others'] as const) {
    for (const {selled, years} of assets?.[list] ?? []) {
      // Yields '' for an asset that isn't to be sold, and `checkAge` passes over it.
      yield [selled ? years : '', SALES[list]];
    }
  }
  for (const {amount, ages: [[time] = []] = [], event} of incomes) {
    // An age counts only if its amount is filled in. A flow without an age yields ''.
    yield [income && time && income[amount] !== '' ? income[time] : '', event];
  }
  for (const {amount, ages: [[time] = []] = [], event} of expenses) {
    yield [expenditure && time && expenditure[amount] !== '' ? expenditure[time] : '', event];
  }
  for (const list of ['houses', 'mycars', 'others'] as const) {
    for (const {startTime, loanSelld, loanTimes} of house_purchasing?.[list] ?? []) {
      yield [startTime, PURCHASES[list][0]];
      yield [loanSelld ? loanTimes : '', PURCHASES[list][1]];
    }
  }
}

/** Whether something is planned for this age of the client, or for an earlier one. Tells the user what it is. */
export const checkAge = (age: number, parts: Draft<PlanningParts>) => {
  // An event at the very same age counts: with a purchase planned for 50, the ages from 50 on are
  // refused and 49 passes.
  const faults = [...datesOf(parts)].map(([date, event]) =>
    isChosen(date) && date <= age ? `年龄应小于${event}` : undefined,
  );
  return findFault(faults, true);
};
