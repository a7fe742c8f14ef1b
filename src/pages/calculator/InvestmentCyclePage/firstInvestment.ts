import type {Cycle} from '../../../core/products/dingtou';
import {parseDate} from '../../../core/texts/dates';
import {addDays} from './fundDates';

const WEEKDAYS = ['Sun', 'Mon', 'Tues', 'Wed', 'Thur', 'Fri', 'Sat'];

const isPayday = (day: string, cycle: Cycle, on: string | number) => {
  const date = parseDate(day);
  return cycle === 'monthly' ? date.getDate() === Number(on) : WEEKDAYS[date.getDay()] === on;
};

/**
 * The first day on which a plan buys, at the earliest `start` itself. A month that lacks the day, such as the 31st, is skipped.
 */
export const firstInvestment = (start: string, cycle: Cycle, on: string | number) => {
  let day = start;
  // 93 days are enough, as two months in a row never lack the same day.
  for (let i = 0; i < 93 && cycle !== 'daily' && !isPayday(day, cycle, on); i += 1) {
    day = addDays(day, 1);
  }
  return day;
};
