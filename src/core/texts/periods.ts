import {getDayBeforeOrLater} from './dates';

export const TODAY = 'TODAY';
export const NEARLY_7D = 'NEARLY_7D';
export const NEARLY_30D = 'NEARLY_30D';
export const NEARLY_180D = 'NEARLY_180D';

const WEEK = {days: 7, code: NEARLY_7D};

const periods: Partial<Record<string, {days: number; code: string}>> = {
  今日: {days: 1, code: TODAY},
  近7日: WEEK,
  近30日: {days: 30, code: NEARLY_30D},
  近半年: {days: 180, code: NEARLY_180D},
};

/** The first day of a period that ends today, or what the server calls the period. Any other one counts as a week. */
export const getEndDate = (period: string, asCode = false) => {
  const {days, code} = periods[period] ?? WEEK;
  return asCode ? code : getDayBeforeOrLater(days - 1);
};
