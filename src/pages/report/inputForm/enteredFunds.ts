import type {ChicangItem} from '../../../core/api/reports';
import {type Figure, numberOf} from '../../../core/texts/money';
import {plainNumber} from '../../../tessara/plainFigures';
import {INPUT_JIANYISHU, INPUT_ZPHJIANYISHU, type InputType} from '../holdings';

const MOST_DIGITS = 11;
const MOST_AMOUNT = 99_999_999_999;

/**
 * What is kept of a typed amount. Only a profit may have a minus, in front. On iPhones its field has the keyboard for texts, so a
 * pasted number comes as it was copied.
 */
export const typedAmount = (typed: string, isProfit = false) => {
  const [whole = '', ...decimals] = plainNumber(typed)
    .replace(/^0\d+/, '0')
    .replace(isProfit ? /[^\d.-]|(?!^)-/g : /[^\d.]/g, '')
    .replace(/^\.+/, '')
    .split('.');
  if (whole.length > MOST_DIGITS) {
    return whole.slice(0, MOST_DIGITS);
  }
  return decimals.length > 0 ? `${whole}.${decimals.join('').slice(0, 3)}` : whole;
};

/** An amount as it is saved: with two decimals, or empty where the text is no number yet. */
export const finishedAmount = (typed: Figure) => {
  const amount = numberOf(typed);
  return Number.isNaN(amount) ? '' : amount.toFixed(2);
};

/** `percent` of an amount, but no more than the form accepts. */
export const shareOf = (amount: string, percent: number) =>
  Math.min(Math.round(Number(amount) * percent) / 100, MOST_AMOUNT).toFixed(2);

export const finishedFund = (fund: ChicangItem): ChicangItem => ({
  ...fund,
  holding_value: finishedAmount(fund.holding_value),
  ...(fund.holding_profit_loss && {holding_profit_loss: finishedAmount(fund.holding_profit_loss)}),
});

/** Why a fund can't be saved. With `isLater` its amount may still be missing, but it may never be zero. */
export const faultOf = ({holding_value}: ChicangItem, isLater = false) => {
  const amount = finishedAmount(holding_value);
  if (!amount) {
    return isLater ? undefined : '请录入持仓信息';
  }
  return Number(amount) === 0 ? '持仓金额不能为零' : undefined;
};

const hasOtherAmounts = (fund: ChicangItem, before: ChicangItem) =>
  finishedAmount(fund.holding_value) !== finishedAmount(before.holding_value) ||
  finishedAmount(fund.holding_profit_loss) !== finishedAmount(before.holding_profit_loss);

/** Only the funds that a client holds before a rebalance need a date. They get one when their first days have loaded. */
export const isDated = (type: InputType, {date}: ChicangItem) => type !== INPUT_ZPHJIANYISHU || Boolean(date);

/** Whether the button below a fund can be pressed; `before` is the fund as it is in the list, when it is there already. */
export const canGoOn = (type: InputType, fund: ChicangItem, before?: ChicangItem) => {
  const hasAmount = fund.holding_value !== '';
  const isEntered = hasAmount && isDated(type, fund);
  if (!before) {
    return isEntered;
  }
  const isChanged = hasOtherAmounts(fund, before) || fund.date !== before.date;
  // If the amount of a recommended fund was deleted, the button works as well, and tells what is missing.
  return (isEntered && isChanged) || (type === INPUT_JIANYISHU && !hasAmount);
};

/** Whether leaving now would lose amounts. */
export const isWorthKeeping = (funds: ChicangItem[], before?: ChicangItem) =>
  funds.some(({holding_value}) => holding_value !== '') &&
  !(before && funds.every((fund) => !hasOtherAmounts(fund, before)));

/** The whole list. A fund that was in it before returns to its old `place`; new funds come first. */
export const listWith = (funds: ChicangItem[], others: ChicangItem[], place: number) =>
  place >= 0 ? [...others.slice(0, place), ...funds, ...others.slice(place)] : [...funds, ...others];
