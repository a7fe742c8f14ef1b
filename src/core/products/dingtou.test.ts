import {frequency, getDate} from './dingtou';

test.each([
  ['20240305', '2024-03-05'],
  ['20240231', '2024-02-31'],
  ['2024-03-05', '未知日期 '],
  ['20241301', '未知日期 '],
  ['', '未知日期 '],
])('%s reads %s', (date, expected) => {
  expect(getDate(date)).toBe(expected);
});

test.each([
  ['daily', 'Mon', '每日'],
  ['weekly', 'Thur', '每周四'],
  ['everyTwoWeeks', 'Tues', '每两周周二'],
  ['weekly', '3', ''],
  ['monthly', '05', '每月5日'],
  ['monthly', 31, '每月31日'],
  ['monthly', 32, ''],
  ['monthly', 'Mon', ''],
])('%s on %s is %s', (cycle, day, expected) => {
  expect(frequency(cycle, day)).toBe(expected);
});
