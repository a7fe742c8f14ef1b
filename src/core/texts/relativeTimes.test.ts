import {parseDate} from './dates';
import {
  formatVisitDuration,
  getDateShowText,
  getNotExactTimeDiff,
  getTimeCount,
  getTimeDiff,
  getTimeDiff2,
  getTimeDiffFormatter,
  getTimeTitleDiff,
} from './relativeTimes';

beforeEach(() => {
  jest.setSystemTime(parseDate('2026-03-01 14:30'));
});

test.each([
  ['2026-03-01 14:31', '刚刚', '刚刚', '刚刚'],
  ['2026-03-01 14:20:30', '9分钟前', '9分钟前', '9分钟前'],
  ['2026-03-01 13:30', '13:30', '13:30', '1小时前'],
  ['2026-03-01 00:00', '00:00', '00:00', '14小时前'],
  ['2026-02-28 23:50', '昨天 23:50', '02-28 23:50', '昨天 '],
  ['2026-02-27 08:05', '02-27 08:05', '02-27 08:05', '02-27'],
  ['2025-12-31 08:05', '2025-12-31 08:05', '2025-12-31 08:05', '2025-12-31'],
])('%s', (text, ...expected) => {
  const time = parseDate(text).getTime();
  expect([getTimeDiff(time), getTimeDiff2(time), getNotExactTimeDiff(time)]).toEqual(expected);
  expect([getTimeDiff(time / 1000), getTimeDiff(text)]).toEqual([expected[0], expected[0]]);
});

test.each([Number.NaN, 'abc'])('the time %s, which should be there and is not, reads "--"', (time) => {
  const written = [
    getTimeDiff,
    getTimeDiff2,
    getNotExactTimeDiff,
    getTimeTitleDiff,
    getTimeDiffFormatter,
    getDateShowText,
  ];
  expect(written.map((write) => write(time))).toEqual(written.map(() => '--'));
  expect([getTimeTitleDiff('abc', 2, true), getTimeCount(Number(time)), formatVisitDuration(Number(time))]).toEqual([
    '--',
    '--',
    '--',
  ]);
});

test('the year and the distance can be left out', () => {
  expect(getTimeDiff(parseDate('2025-12-31 08:05').getTime(), true)).toBe('12-31 08:05');
  expect(getTimeDiff(parseDate('2026-03-01 14:29').getTime(), false, true)).toBe('14:29');
  expect([getTimeDiff(0), getTimeDiff2(null), getNotExactTimeDiff('')]).toEqual(['', '', '']);
});

test("on a year's first day, yesterday is still yesterday", () => {
  jest.setSystemTime(parseDate('2026-01-01 00:10'));
  expect(getTimeDiff(parseDate('2025-12-31 23:59').getTime())).toBe('昨天 23:59');
});

test.each([
  ['2026-03-01', '今日', '03-01'],
  ['2026年02月28日', '02月28日', '02-28'],
  ['2025-03-01', '2025年03月01日', '2025-03-01'],
])('the title of %s', (day, relative, plain) => {
  expect([getTimeTitleDiff(day, 1, true), getTimeTitleDiff(day, 2)]).toEqual([relative, plain]);
});

test.each([
  ['2026-03-01 09:05', '09:05', '09:05'],
  ['2026-03-31 09:05', '03-31', '2026-03-31'],
  ['2026-02-28 09:05', '2026-02-28', '2026-02-28'],
  ['2025-03-01 09:05', '2025-03-01', '2025-03-01'],
])('the short form of %s', (text, shown, formatted) => {
  const time = parseDate(text).getTime();
  expect([getDateShowText(String(time)), getTimeDiffFormatter(time / 1000)]).toEqual([shown, formatted]);
});

test.each([
  [0, '0s', '', ''],
  [59, '59s', '59秒', '59秒'],
  [3600, '1h', '1小时', '1小时'],
  [3725, '1h2m5s', '1小时2分钟5秒', '1小时以上'],
  [7201, '2h1s', '2小时1秒', '1小时以上'],
])('%d seconds', (seconds, ...expected) => {
  expect([getTimeCount(seconds), getTimeCount(seconds, true), getTimeCount(seconds, true, true)]).toEqual(expected);
});

test.each([
  [0, '0s'],
  [59, '59s'],
  [60, '1m0s'],
  [125, '2m5s'],
  [3600, '1h'],
  [3725, '1h2m'],
  [7230, '2h'],
])('a visit of %d seconds', (seconds, text) => {
  expect(formatVisitDuration(seconds)).toBe(text);
});
