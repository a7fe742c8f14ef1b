import {getCurrentDate, parseDate, writeDate} from '../../core/texts/dates';
import {isNum} from './numbers';
import {wordsOf} from './texts';

/** "14:30", "昨天 14:30", "03-05 14:30" or "2024-03-05 14:30". Midnight counts as the end of the day before. */
export const transformTimestampToText = (time?: number | null) => {
  if (!time) {
    return '';
  }
  const now = new Date();
  const midnight = (days: number) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + days).getTime();
  const patterns: [start: number, pattern: string][] = [
    [midnight(1), 'yyyy-MM-dd hh:mm'],
    [midnight(0), 'hh:mm'],
    [midnight(-1), '昨天 hh:mm'],
    [new Date(now.getFullYear(), 0).getTime(), 'MM-dd hh:mm'],
    [Number.NEGATIVE_INFINITY, 'yyyy-MM-dd hh:mm'],
  ];
  const [, pattern = ''] = patterns.find(([start]) => time > start) ?? [];
  return writeDate(new Date(time), pattern);
};

/**
 * The time that a server writes as seconds or milliseconds since 1970. Other numbers aren't such times: a year, a day such as
 * 20240305, or 202403051430.
 */
const countedTime = (time: unknown) => {
  const count = isNum(time) ? Number(time) : 0;
  const ms = count < 1e11 ? 1000 * count : count;
  return count > 1e8 && ms > 1e12 && ms < 1e13 ? new Date(ms) : undefined;
};

/** A moment that an answer tells, in ms; NaN when it can't be read. */
export const momentOf = (time: unknown) => (countedTime(time) ?? parseDate(wordsOf(time) ?? '')).getTime();

/** The same moment as a text. If the server has written a text, it stays as it is. */
export const timeText = (time: unknown, pattern = 'yyyy-MM-dd hh:mm') => {
  const counted = countedTime(time);
  return counted ? writeDate(counted, pattern) : wordsOf(time);
};

/** When the exchange opens, breaks at noon, goes on and closes, in minutes of the day. */
const EXCHANGE_TIMES = [9 * 60 + 30, 11 * 60 + 30, 13 * 60, 15 * 60];

/** The day, its month counted from 0, and how many of the exchange's times have passed. */
export const getOperateTimeSlotOfTimestamp = (time: number) => {
  const date = new Date(time);
  const minutes = date.getHours() * 60 + date.getMinutes();
  return {
    year: date.getFullYear(),
    month: date.getMonth(),
    day: date.getDate(),
    type: EXCHANGE_TIMES.filter((start) => minutes >= start).length,
  };
};

export const getWelcomeTextByTimestamp = (time = Date.now()) => {
  const hour = new Date(time).getHours();
  if (hour < 2 || hour > 17) {
    return '晚上好';
  }
  if (hour < 11) {
    return '早上好';
  }
  return hour < 13 ? '中午好' : '下午好';
};

export const getCurrentTime = () => getCurrentDate();

export const getMilliTime = () => Date.now();

export const checkIfSameDay = (a: number, b: number) => new Date(a).toDateString() === new Date(b).toDateString();

/** Whether more than so many minutes have passed since then. */
export const checkTimeSpaceWithTimeStamp = (timestamp: unknown, minutes: unknown) =>
  isNum(timestamp) && isNum(minutes) && Date.now() - Number(timestamp) > Number(minutes) * 60_000;

let lastTimestamp = 0;

/** The present time in ms, but always later than the last one given: messages and answers are ordered by it. */
export const nextTimestamp = () => {
  lastTimestamp = Math.max(Date.now(), lastTimestamp + 1);
  return lastTimestamp;
};

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));
