/**
 * A day or moment as text, in local time: "2024-03-05", "2024/03/05", "20240305", each with or without a time behind it;
 * "2024-03" is the month's first day. The phone's engine reads only some of these, and some as Greenwich time, so the
 * parts are taken one by one.
 */
export const parseDate = (text: string) => {
  const parts = /^\s*(\d{4})([-/.]?)(\d{1,2})(?:\2(\d{1,2}))?(?!\d)(?:[T\s]+(\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(
    text,
  );
  if (!parts) {
    return new Date(Number.NaN);
  }
  const [, year, , month, day = 1, hour = 0, minute = 0, second = 0] = parts;
  return new Date(Number(year), Number(month) - 1, Number(day), Number(hour), Number(minute), Number(second));
};

/** A moment as servers tell it, in milliseconds or seconds since 1970, or as a date's text, which becomes milliseconds. */
export const readTime = (time: number | string) => {
  const written = typeof time === 'string' ? parseDate(time).getTime() : Number.NaN;
  return Number.isNaN(written) ? Number(time) : written;
};

/** What stands for a time that is missing or can't be read. */
export const NO_TIME = '--';

const PARTS = {
  y: (date) => date.getFullYear(),
  M: (date) => date.getMonth() + 1,
  d: (date) => date.getDate(),
  h: (date) => date.getHours(),
  m: (date) => date.getMinutes(),
  s: (date) => date.getSeconds(),
  q: (date) => Math.floor(date.getMonth() / 3) + 1,
  S: (date) => date.getMilliseconds(),
} satisfies Record<string, (date: Date) => number>;

/**
 * Writes a date by a pattern such as "yyyy-MM-dd hh:mm": y year, M month, d day, h hour of 24, m minute, s second,
 * q quarter, S milliseconds. A letter written twice has two digits.
 */
export const writeDate = (date: Date, pattern: string) =>
  Number.isNaN(date.getTime())
    ? NO_TIME
    : pattern.replace(/([yMdhmsqS])\1*/g, (run, letter: keyof typeof PARTS) => {
        const value = PARTS[letter](date);
        return letter === 'y' ? String(value).slice(-run.length) : run.length > 1 ? addZero(value) : String(value);
      });

/** At least two digits. */
export const addZero = (value: number) => (value < 10 ? `0${value}` : String(value));

export const formatDateTime = (time: number | Date) => writeDate(new Date(time), 'yyyy年M月d日');

export const pointFormatDateTime = (time: number | Date) => writeDate(new Date(time), 'yyyy.M.d');

export const formatDateTime2 = (date = new Date()) => writeDate(date, 'yyyy-MM-dd hh:mm:ss');

export const formatDateTime3 = (date = new Date()) => writeDate(date, 'yyyy.MM.dd hh:mm');

/** "20240305" as "2024-03-05"; any other text stays. */
export const formartDateString = (text: string) =>
  text.length === 8 ? `${text.slice(0, 4)}-${text.slice(4, 6)}-${text.slice(6)}` : text;

/** Today, with the time of day on request. */
export const getCurrentDate = (showTime = false) => writeDate(new Date(), showTime ? 'yyyy-MM-dd hh:mm' : 'yyyy-MM-dd');

const daysFromNow = (days: number) => {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date;
};

/** This hour of tomorrow, as "2024030509". */
export const getNextDate = () => writeDate(daysFromNow(1), 'yyyyMMddhh');

/** The day so many days ago, or ahead with `later`. */
export const getDayBeforeOrLater = (days: number, later = false) =>
  writeDate(daysFromNow(later ? days : -days), 'yyyy-MM-dd');

const dayOf = (text?: string) => (text ? parseDate(text) : new Date());

/** The day, today without a text, as "2024-03-05". */
export const getZeroTime = (text?: string) => writeDate(dayOf(text), 'yyyy-MM-dd');

export const getDayMilliSeconds = (text: string) => parseDate(text).getTime();

const monthBeside = (date: number | string, months: number) => {
  const day = typeof date === 'string' ? parseDate(date) : new Date(date);
  return Date.UTC(day.getFullYear(), day.getMonth() + months);
};

/** When the previous month began. The server counts months from midnight in Greenwich. */
export const getLastMonth = (date: number | string = Date.now()) => monthBeside(date, -1);

/** When the next month begins, counted in the same way. */
export const getNextMonth = (date: number | string = Date.now()) => monthBeside(date, 1);

const withWeekday = (date: Date, before: string) => {
  const weekday = '日一二三四五六'[date.getDay()];
  return weekday ? before + weekday : NO_TIME;
};

/** "2024年3月5日 星期二" */
export const getWeekDay = (text?: string) => {
  const day = dayOf(text);
  return withWeekday(day, `${formatDateTime(day)} 星期`);
};

/** "周二" */
export const getWeekDay2 = (text?: string) => withWeekday(dayOf(text), '周');

/** Whether a text that begins with its year is of the current one. */
export const CheckYearTime = (text: string) => text.slice(0, 4) === String(new Date().getFullYear());
