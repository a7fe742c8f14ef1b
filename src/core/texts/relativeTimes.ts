import {NO_TIME, readTime, writeDate} from './dates';

/**
 * A time in milliseconds, in seconds if the number has ten digits, or as a date's text. Null, "" and 0 mean that there is no
 * time: the functions below return an empty text for them. For NaN and texts that can't be read they return "--".
 */
type Time = number | string | null | undefined;

const isNone = (time: Time): time is null | undefined => time == null || Number(time) === 0;

export const dateOf = (time: number | string) => {
  const count = readTime(time);
  return new Date(count * (String(count).length === 10 ? 1000 : 1));
};

const isSameDay = (a: Date, b: Date) => a.toDateString() === b.toDateString();

const isToday = (date: Date) => isSameDay(date, new Date());

const isYesterday = (date: Date) => {
  const now = new Date();
  return isSameDay(date, new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1));
};

const isThisYear = (date: Date) => date.getFullYear() === new Date().getFullYear();

/** The date by the pattern, with its year in front where that isn't the current one. */
const withYear = (date: Date, pattern: string) => writeDate(date, isThisYear(date) ? pattern : `yyyy-${pattern}`);

/** How long ago, within the last hour; nothing for longer. */
const minutesAgo = (date: Date) => {
  const minutes = Math.floor((Date.now() - date.getTime()) / 60_000);
  if (minutes < 1) {
    return '刚刚';
  }
  return minutes < 60 ? `${minutes}分钟前` : '';
};

const timeOfToday = (date: Date, timeOnly: boolean) => (!timeOnly && minutesAgo(date)) || writeDate(date, 'hh:mm');

/** "刚刚", "5分钟前", "08:15", "昨天 08:15", "03-05 08:15", "2023-03-05 08:15" */
export const getTimeDiff = (time: Time, omitYear = false, timeOnly = false) => {
  if (isNone(time)) {
    return '';
  }
  const date = dateOf(time);
  if (isToday(date)) {
    return timeOfToday(date, timeOnly);
  }
  if (isYesterday(date)) {
    return writeDate(date, '昨天 hh:mm');
  }
  return omitYear ? writeDate(date, 'MM-dd hh:mm') : withYear(date, 'MM-dd hh:mm');
};

/** As `getTimeDiff`, but yesterday is a day like others. */
export const getTimeDiff2 = (time: Time, _omitYear = false, timeOnly = false) => {
  if (isNone(time)) {
    return '';
  }
  const date = dateOf(time);
  return isToday(date) ? timeOfToday(date, timeOnly) : withYear(date, 'MM-dd hh:mm');
};

/** "刚刚", "5分钟前", "3小时前", "昨天 ", "03-05", "2023-03-05" */
export const getNotExactTimeDiff = (time: Time, _omitYear = false, timeOnly = false) => {
  if (isNone(time)) {
    return '';
  }
  const date = dateOf(time);
  if (!isToday(date)) {
    return isYesterday(date) ? '昨天 ' : withYear(date, 'MM-dd');
  }
  if (timeOnly) {
    return writeDate(date, 'hh:mm');
  }
  return minutesAgo(date) || `${Math.floor((Date.now() - date.getTime()) / 3_600_000)}小时前`;
};

/**
 * The title of a day: "03-05", or with `relative` "今日" and "03月05日", each with the year where it isn't the current one.
 * Mode 0 takes a time, 1 and 2 a text such as "2024-03-05" or "2024年03月05日".
 */
export const getTimeTitleDiff = (value: Time, mode: 0 | 1 | 2 = 0, relative = false) => {
  if (isNone(value)) {
    return '';
  }
  const text = mode === 0 ? writeDate(dateOf(value), 'yyyy-MM-dd') : String(value);
  if (!/^\d{4}.\d\d.\d\d/.test(text)) {
    return NO_TIME;
  }
  const [year, month, day] = [text.slice(0, 4), text.slice(5, 7), text.slice(8, 10)];
  const [thisYear, today] = writeDate(new Date(), 'yyyy MM-dd').split(' ');
  if (!relative) {
    return year === thisYear ? `${month}-${day}` : `${year}-${month}-${day}`;
  }
  if (year !== thisYear) {
    return `${year}年${month}月${day}日`;
  }
  return `${month}-${day}` === today ? '今日' : `${month}月${day}日`;
};

export const getTimeToDate = (time: Time) => (isNone(time) ? '' : writeDate(dateOf(time), 'yyyy-MM-dd'));

/** The time of day for today, the day for any other. */
export const getTimeDiffFormatter = (time: Time) => {
  if (isNone(time)) {
    return '';
  }
  const date = dateOf(time);
  return writeDate(date, isToday(date) ? 'hh:mm' : 'yyyy-MM-dd');
};

/** "08:15" today, "03-05" within the current month, else "2024-02-05". */
export const getDateShowText = (milliseconds: number | string) => {
  const date = new Date(Number.parseInt(String(milliseconds), 10));
  if (isToday(date)) {
    return writeDate(date, 'hh:mm');
  }
  const isThisMonth = isThisYear(date) && date.getMonth() === new Date().getMonth();
  return writeDate(date, isThisMonth ? 'MM-dd' : 'yyyy-MM-dd');
};

/** A duration as "1h2m5s" or "1小时2分钟5秒"; `capAtHour` says "1小时以上" for what isn't whole hours. */
export const getTimeCount = (seconds: number | undefined, chineseUnits = false, capAtHour = false) => {
  if (seconds === undefined || Number.isNaN(seconds)) {
    return NO_TIME;
  }
  if (seconds === 0) {
    return chineseUnits ? '' : '0s';
  }
  const hours = Math.floor(seconds / 3600);
  if (capAtHour && hours > 0 && seconds % 3600 > 0) {
    return '1小时以上';
  }
  const units = chineseUnits ? ['小时', '分钟', '秒'] : ['h', 'm', 's'];
  return [hours, Math.floor((seconds % 3600) / 60), seconds % 60]
    .map((count, i) => (count > 0 ? `${count}${units[i]}` : ''))
    .join('');
};

/** "59s", "2m5s", "1h2m": without seconds from one hour on. */
export const formatVisitDuration = (seconds: number | undefined) => {
  if (seconds === undefined || Number.isNaN(seconds)) {
    return NO_TIME;
  }
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  return [hours > 0 && `${hours}h`, minutes > 0 && `${minutes}m`, hours === 0 && `${seconds % 60}s`]
    .filter(Boolean)
    .join('');
};
