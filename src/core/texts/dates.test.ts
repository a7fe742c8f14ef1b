import {
  getDayBeforeOrLater,
  getLastMonth,
  getNextDate,
  getNextMonth,
  getWeekDay,
  getWeekDay2,
  getZeroTime,
  parseDate,
  writeDate,
} from './dates';

test.each([
  ['2024-03-05', '2024-03-05 00:00:00'],
  ['2024/3/5', '2024-03-05 00:00:00'],
  ['20240305', '2024-03-05 00:00:00'],
  ['2024-03-05 09:07', '2024-03-05 09:07:00'],
  ['2024-03-05T21:07:03.500', '2024-03-05 21:07:03'],
  ['2024-12', '2024-12-01 00:00:00'],
  ['202403', '2024-03-01 00:00:00'],
])('"%s" is read in local time', (text, expected) => {
  expect(writeDate(parseDate(text), 'yyyy-MM-dd hh:mm:ss')).toBe(expected);
});

test.each(['', '--', '1700000000', '2024', '03-05'])('"%s" is no date', (text) => {
  expect(parseDate(text).getTime()).toBeNaN();
});

test.each([
  ['yyyy-MM-dd hh:mm', '2024-03-05 21:07'],
  ['yyyy年MM月dd日', '2024年03月05日'],
  ['yy.M.d h:m:s', '24.3.5 21:7:3'],
  ['MM.dd hh:mm q S', '03.05 21:07 1 40'],
])('the pattern "%s"', (pattern, expected) => {
  expect(writeDate(new Date(2024, 2, 5, 21, 7, 3, 40), pattern)).toBe(expected);
});

test('a date that is none reads "--"', () => {
  expect([writeDate(new Date(Number.NaN), 'MM.dd hh:mm'), getWeekDay('--'), getWeekDay2('--')]).toEqual([
    '--',
    '--',
    '--',
  ]);
});

test('days and months around the turn of a year', () => {
  jest.setSystemTime(new Date(2026, 11, 31, 23, 59));
  expect([getNextDate(), getDayBeforeOrLater(365), getDayBeforeOrLater(60, true)]).toEqual([
    '2027010123',
    '2025-12-31',
    '2027-03-01',
  ]);
  expect([getZeroTime(), getZeroTime('2024/3/5')]).toEqual(['2026-12-31', '2024-03-05']);
  expect([getWeekDay('2024-03-05'), getWeekDay2('2024-03-03')]).toEqual(['2024年3月5日 星期二', '周日']);
  expect([getNextMonth(), getLastMonth('2026-01-31')]).toEqual([Date.UTC(2027, 0), Date.UTC(2025, 11)]);
});
