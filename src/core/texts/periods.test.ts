import {getEndDate} from './periods';

test.each([
  ['今日', '2026-12-17', 'TODAY'],
  ['近7日', '2026-12-11', 'NEARLY_7D'],
  ['近30日', '2026-11-18', 'NEARLY_30D'],
  ['近半年', '2026-06-21', 'NEARLY_180D'],
  ['2026-01-01~2026-02-01', '2026-12-11', 'NEARLY_7D'],
])('%s began on %s', (period, day, code) => {
  jest.setSystemTime(new Date(2026, 11, 17, 9));
  expect([getEndDate(period), getEndDate(period, true)]).toEqual([day, code]);
});
