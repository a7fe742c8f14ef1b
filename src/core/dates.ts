/**
 * A day or moment as text, in local time: "2024-03-05", "2024/03/05", "20240305", each with or without a time behind it.
 * The phone's engine reads only some of these, and some as Greenwich time, so the parts are taken one by one.
 */
export const parseDate = (text: string) => {
  const parts = /^\s*(\d{4})[-/.]?(\d{1,2})[-/.]?(\d{1,2})(?:[T\s]+(\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(text);
  if (!parts) {
    return new Date(Number.NaN);
  }
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => Number(part ?? 0));
  return new Date(year, month - 1, day, hour, minute, second);
};

/**
 * Writes a date by a pattern such as "yyyy-MM-dd hh:mm": y year, M month, d day, h hour of 24, m minute, s second,
 * q quarter, S milliseconds. A letter written twice has two digits.
 */
export const formatDate = (date: Date, pattern: string) => {
  const values = {
    M: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
  };
  return Object.entries(values)
    .reduce(
      (text, [letter, value]) =>
        text.replace(new RegExp(`${letter}+`), (run) =>
          run.length > 1 ? String(value).padStart(2, '0') : String(value),
        ),
      pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length)),
    )
    .replace('S', String(date.getMilliseconds()));
};
