import {parseDate} from '../../core/texts/dates';
import {
  checkTimeSpaceWithTimeStamp,
  getOperateTimeSlotOfTimestamp,
  getWelcomeTextByTimestamp,
  momentOf,
  timeText,
  transformTimestampToText,
} from './times';

const timeOf = (text: string) => parseDate(text).getTime();

beforeEach(() => {
  jest.setSystemTime(timeOf('2026-03-02 14:30'));
});

test.each([
  ['2026-03-03 00:01', '2026-03-03 00:01'],
  ['2026-03-02 23:59', '23:59'],
  ['2026-03-02 00:00', '昨天 00:00'],
  ['2026-03-01 00:01', '昨天 00:01'],
  ['2026-03-01 00:00', '03-01 00:00'],
  ['2026-01-01 00:00', '2026-01-01 00:00'],
  ['2025-12-31 08:00', '2025-12-31 08:00'],
])('%s reads as "%s"', (text, expected) => {
  expect(transformTimestampToText(timeOf(text))).toBe(expected);
});

test.each([
  ['09:29', 0, '早上好'],
  ['09:30', 1, '早上好'],
  ['11:29', 1, '中午好'],
  ['11:30', 2, '中午好'],
  ['13:00', 3, '下午好'],
  ['15:00', 4, '下午好'],
  ['18:00', 4, '晚上好'],
  ['01:59', 0, '晚上好'],
  ['02:00', 0, '早上好'],
])('at %s', (text, type, welcome) => {
  const time = timeOf(`2026-03-05 ${text}`);
  expect(getOperateTimeSlotOfTimestamp(time)).toEqual({year: 2026, month: 2, day: 5, type});
  expect(getWelcomeTextByTimestamp(time)).toBe(welcome);
});

const NINE = timeOf('2024-10-29 09:00');

test.each([
  [NINE / 1000, '2024-10-29 09:00', NINE],
  [String(NINE), '2024-10-29 09:00', NINE],
  ['2024/10/29 09:00', '2024/10/29 09:00', NINE],
  ['20241029', '20241029', timeOf('2024-10-29')],
  ['202403051430', '202403051430', Number.NaN],
  ['刚刚', '刚刚', Number.NaN],
  [null, undefined, Number.NaN],
])('a server that writes %j means "%s"', (time, text, moment) => {
  expect([timeText(time), momentOf(time)]).toEqual([text, moment]);
});

test('tells whether more than ten minutes have passed', () => {
  const passed = (text: string) => checkTimeSpaceWithTimeStamp(timeOf(text), 10);
  expect([passed('2026-03-02 14:19'), passed('2026-03-02 14:21')]).toEqual([true, false]);
  expect(checkTimeSpaceWithTimeStamp(undefined, 10)).toBe(false);
});
