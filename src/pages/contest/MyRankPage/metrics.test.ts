import {metricValue} from './metrics';
import {placesOf, radarValues} from './radarOption';

test.each([
  ['LJSYL', 12.3, '+12.30%', '#E93030'],
  ['LJSYL', -0.5, '-0.50%', '#2DAD3A'],
  ['LJSYL', 0, '0.00%', '#151642'],
  ['LJSYL', null, '--', '#151642'],
  ['ZDHC', '8.456', '8.46%', '#262626'],
  ['ZZC', 999.996, '1,000.00', '#262626'],
  ['ZZC', -1234567.5, '-1,234,567.50', '#262626'],
  ['XPBL', '-', '--', '#262626'],
  ['RQ', 1200, '1,200', '#262626'],
  ['RQ', 12, '12', '#262626'],
  ['RQ', '', '--', '#262626'],
])('%s of %s reads %s', (type, value, text, color) => {
  expect(metricValue(type, value)).toEqual({text, color});
});

test('the first place reaches the edge of the radar chart, and if a place is missing there is no chart', () => {
  const extra_rate = {income_rate: 1, sharp_rate: 50, max_retreat: 100, alpha_rate: 2};
  const places = placesOf({total: 100, extra_rate});
  expect(places && radarValues(places)).toEqual([100, 51, 1, 99]);
  expect(placesOf({total: 100, extra_rate: {...extra_rate, alpha_rate: Number.NaN}})).toBeUndefined();
});
