/*
 * Pins down how axis labels are thinned out, how dates and figures are written, and how money
 * units are chosen and converted. Each table pairs an input with the exact output, mostly at the
 * limits where a rule changes.
 */
import * as Axis from './VAChartAxisUtils';

test.each([
  [0, []],
  [2, [0, 1]],
  [7, [0, 2, 4, 6]],
  [11, [0, 2, 4, 6, 8, 10]],
  [12, [0, 3, 6, 9]],
  [15, [0, 7, 14]],
  [60, [0, 19, 38, 57]],
])('of %i labels these are drawn', (count, drawn) => {
  // Each label equals its own index, so the result shows directly which places are kept. For 60,
  // 59 gaps divide evenly by none of 5, 4, 3 and 2, so the step is floor(59 / 3) = 19.
  const labels = Array.from({length: count}, (_, i) => i);
  expect(Axis.filterAxisView(labels) ?? []).toEqual(drawn);
});

test.each([
  [['2021/03/05', '2021/03/06'], '03-05'],
  [['20210305', '20210405'], '21-03'],
  [['2021-03-05', '2022-03-05'], '2021'],
  [['2021-3-5'], '2021-3-5'],
  [['1-3年', '3-5年'], '1-3年'],
  [['第一天', '第二天'], '第一天'],
])('of the dates %j the first is written %s', (dates, shown) => {
  expect(Axis.formatDate(dates[0], Axis.computeDateFormat(dates))).toBe(shown);
});

test.each([
  [99.96, '100.0'],
  [0, '0.00'],
  [0.004, '0.004'],
  [0.0004, '0.0004'],
  [-12.34, '-12.3'],
  [0.125, '0.13'],
  [1.005, '1.00'],
  [250.4, '250'],
])('%d is written %s', (value, text) => expect(Axis.formatNum(value)).toBe(text));

test.each([
  [[500_000, 0], '元'],
  [[500_000, 2000], '万元'],
  [[1_000_000, 1000], '元'],
  [[2_000_000, 0], '亿元'],
])('an axis of %j counts in %s', (range, unit) => {
  expect(Axis.getUnitString(Axis.getFormatNum(range), 'money')).toBe(unit);
});

test('only units of money are converted into each other', () => {
  expect([
    Axis.getUnitFactor('万元', '元'),
    Axis.getUnitFactor('元', '亿元'),
    Axis.getUnitFactor('美元', '元'),
  ]).toEqual([10_000, 0.00000001, 1]);
});
