import type {DingtouFundSetting} from '../api/calculator';

/** How money is invested period by period, in the app's words and the server's. */

export type Cycle = DingtouFundSetting['cycle'];

export const CYCLES: Record<Cycle, string> = {
  daily: '每日',
  weekly: '每周',
  everyTwoWeeks: '每两周',
  monthly: '每月',
};

export const WEEKDAYS: Partial<Record<string | number, string>> = {
  Mon: '周一',
  Tues: '周二',
  Wed: '周三',
  Thur: '周四',
  Fri: '周五',
};

/** What becomes of dividends. */
export const METHODS: Record<DingtouFundSetting['method'], string> = {money: '现金分红', bonus: '红利再投'};

/** Whether a fee is due when buying or when selling. */
export const RATE_TYPES: Record<DingtouFundSetting['rateType'], string> = {front: '前端', back: '后端'};

export const fenhongType = (method: string) =>
  Object.hasOwn(METHODS, method) ? METHODS[method as keyof typeof METHODS] : '';

/** "20240305" as "2024-03-05". */
export const getDate = (date: string) => {
  const [, year, month, day] = /^(\d{4})(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])$/.exec(date) ?? [];
  return year ? `${year}-${month}-${day}` : '未知日期 ';
};

/** "每周三", "每两周周三", "每月15日" */
export const frequency = (cycle: string, day: string | number) => {
  if (cycle === 'daily') {
    return CYCLES.daily;
  }
  if (cycle === 'weekly' || cycle === 'everyTwoWeeks') {
    const weekday = WEEKDAYS[day] ?? '';
    return weekday && (cycle === 'weekly' ? `每${weekday}` : `${CYCLES.everyTwoWeeks}${weekday}`);
  }
  const dayOfMonth = Number(day);
  return Number.isInteger(dayOfMonth) && dayOfMonth >= 0 && dayOfMonth <= 31 ? `每月${dayOfMonth}日` : '';
};

/** The same on a form, where the cycle and its day are chosen one by one: "每周周三". */
export const cycleAndDay = (cycle: Cycle, day: string | number) =>
  cycle === 'weekly' ? `${CYCLES.weekly}${WEEKDAYS[day] ?? ''}` : frequency(cycle, day);
