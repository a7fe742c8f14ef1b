import {addZero, getCurrentDate, parseDate, writeDate} from '../../core/texts/dates';

/** What a page shows: the days of a month, the months of a year, or twelve years. */
export const DAYTIME = 0;
export const MONTHTIME = 1;
export const YEARTIME = 2;
export type PageType = typeof DAYTIME | typeof MONTHTIME | typeof YEARTIME;

/** The month that a page shows; January is 1. On a page of twelve years, `year` is the last one. */
export type Month = {year: number; month: number};

/** The month of a day such as "2026-03-05", or the present one where there is no day. */
export const monthOf = (day: string): Month => {
  const date = parseDate(day);
  const shown = Number.isNaN(date.getTime()) ? new Date() : date;
  return {year: shown.getFullYear(), month: shown.getMonth() + 1};
};

export const dayText = ({year, month}: Month, day = 1) => `${year}-${addZero(month)}-${addZero(day)}`;

/** What is shown after turning so many pages. */
export const turned = (type: PageType, {year, month}: Month, pages: number): Month => {
  if (type !== DAYTIME) {
    return {year: year + pages * (type === YEARTIME ? 12 : 1), month};
  }
  const first = new Date(year, month - 1 + pages, 1);
  return {year: first.getFullYear(), month: first.getMonth() + 1};
};

export const pageTitleOf = (type: PageType, {year, month}: Month) => {
  if (type === DAYTIME) {
    return `${year}年${month}月`;
  }
  return type === MONTHTIME ? String(year) : `${year - 11}~${year}`;
};

/** The days of a month by week, from Sunday on. */
export const weeksOf = (month: Month) => {
  const before = new Date(month.year, month.month - 1, 1).getDay();
  const length = new Date(month.year, month.month, 0).getDate();
  const days = Array.from({length}, (_, i) => dayText(month, i + 1));
  return Array.from({length: Math.ceil((before + length) / 7)}, (_, week) =>
    days.slice(Math.max(0, week * 7 - before), (week + 1) * 7 - before),
  );
};

/** Statistics reach back 180 days, today included. */
export const hasStatistics = (day: string) => {
  const first = new Date();
  first.setDate(first.getDate() - 179);
  return day >= writeDate(first, 'yyyy-MM-dd') && day <= getCurrentDate();
};
