import {formatDate, parseDate} from '../../src/core/dates';

const DAY = 24 * 3600 * 1000;

/** A day as the servers write it, counted from today. */
export const dayFromToday = (days: number, pattern = 'yyyy-MM-dd') => {
  const today = new Date();
  return formatDate(new Date(today.getFullYear(), today.getMonth(), today.getDate() + days), pattern);
};

/** The days on which prices were made, the oldest first. The last one is before today: today's prices come at night. */
export const tradingDays = (count: number) => {
  const days: string[] = [];
  for (let back = 1; days.length < count; back++) {
    const day = dayFromToday(-back);
    if (parseDate(day).getDay() % 6) {
      days.push(day);
    }
  }
  return days.reverse();
};

/** yyyyMMdd, as the servers write the dates of prices. */
export const shortDay = (day: string) => day.replaceAll('-', '');

export const yearsSince = (day: string) => (Date.now() - parseDate(day).getTime()) / (365.25 * DAY);
