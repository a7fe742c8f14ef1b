import type {FundStatus} from '../../../core/api/calculator';
import {parseDate, writeDate} from '../../../core/texts/dates';

/** Days here are texts such as "2024-03-05", which can be compared. */

const FIRST_DAY = '2015-01-01';

/** The dates between which a fund can be bought by a plan. Only a fund that has ended has a last start and a last end. */
export type FundDates = {firstStart: string; lastStart?: string; lastEnd?: string; begin?: string};

export const NO_LIMITS: FundDates = {firstStart: FIRST_DAY};

export const addDays = (day: string, days: number) => {
  const date = parseDate(day);
  date.setDate(date.getDate() + days);
  return writeDate(date, 'yyyy-MM-dd');
};

/** The day itself, or the nearest that the limits allow. */
export const within = (day: string, first: string, last?: string) => {
  if (last !== undefined && day > last) {
    return last < first ? first : last;
  }
  return day < first ? first : day;
};

/** A fund's first day, but none before 2015, as there are no prices from then. */
const firstOf = (begin: string) => {
  const year = Number(begin.slice(0, 4));
  return year > 0 && year < 2015 ? FIRST_DAY : begin;
};

/** Null for a fund that is too new for plans. */
export const datesOf = ({status, start_date: begin, end_date: end}: FundStatus): FundDates | null => {
  if (status === '1' && begin) {
    return {firstStart: firstOf(begin), begin: firstOf(begin)};
  }
  return status === '2' && begin && end
    ? {firstStart: FIRST_DAY, begin: firstOf(begin), lastStart: addDays(end, -1), lastEnd: end}
    : null;
};
