import {boundsOf, labelInterval} from './yieldCurve';

test.each([
  [['0.00', '8.00'], {max: 10, min: 0, interval: 2}],
  [['-3.00', '12.00', null], {max: 20, min: -10, interval: 6}],
  [['0.00'], {max: 0, min: 0, interval: 0}],
])('the axis for the values %j', (values, bounds) => {
  const {max, min, interval} = boundsOf(values);
  expect({max: max + 0, min: min + 0, interval}).toEqual(bounds);
});

test('how many dates are left out between two labels', () => {
  expect([4, 6, 12, 20].map(labelInterval)).toEqual([1, 3, 7, 10]);
});
