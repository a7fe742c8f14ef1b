import {parseDate, writeDate} from '../../src/core/texts/dates';

const DAY = 24 * 3600 * 1000;

const fromToday = (days: number) => {
  const today = new Date();
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days);
};

/** A day as the servers write it, counted from today. */
export const dayFromToday = (days: number, pattern = 'yyyy-MM-dd') => writeDate(fromToday(days), pattern);

/** The days on which prices were made, the oldest first. The last one is before today: today's prices come at night. */
export const tradingDays = (count: number) => {
  const days: string[] = [];
  const day = fromToday(-1);
  for (; days.length < count; day.setDate(day.getDate() - 1)) {
    if (day.getDay() % 6) {
      days.push(writeDate(day, 'yyyy-MM-dd'));
    }
  }
  return days.reverse();
};

/** Like `tradingDays`, but the last day is today, for prices that change during the day. */
export const daysUntilNow = (count: number) => [...tradingDays(count).slice(1), dayFromToday(0)];

/** yyyyMMdd, as the servers write the dates of prices. */
export const shortDay = (day: string) => day.replaceAll('-', '');

export const yearsSince = (day: string) => (Date.now() - parseDate(day).getTime()) / (365.25 * DAY);
