/*
 * Checks with fixed days, so that no result depends on today, where a plan's first purchase falls
 * and how a day is moved inside its limits.
 */
import {firstInvestment} from './firstInvestment';
import {within} from './fundDates';

// Days of the month come as numbers and as texts, since both forms must match.
test.each([
  // A Monday, and the Tuesday after it.
  ['2024-04-01', 'weekly', 'Mon', '2024-04-01'],
  ['2024-04-02', 'weekly', 'Mon', '2024-04-08'],
  ['2024-04-06', 'everyTwoWeeks', 'Fri', '2024-04-12'],
  ['2024-04-10', 'monthly', 31, '2024-05-31'],
  ['2024-01-31', 'monthly', '15', '2024-02-15'],
  ['2024-04-10', 'monthly', 30, '2024-04-30'],
  ['2023-01-30', 'monthly', 29, '2023-03-29'],
  ['2024-01-30', 'monthly', 29, '2024-02-29'],
  ['2024-12-31', 'monthly', 30, '2025-01-30'],
  ['2024-04-06', 'daily', 'Mon', '2024-04-06'],
] as const)('from %s on, %s on %s buys first on %s', (start, cycle, on, expected) => {
  expect(firstInvestment(start, cycle, on)).toBe(expected);
});

// In the last row the limits cross, and the first one wins.
test.each([
  ['2024-05-05', '2024-01-01', undefined, '2024-05-05'],
  ['2023-05-05', '2024-01-01', undefined, '2024-01-01'],
  ['2024-05-05', '2024-01-01', '2024-02-01', '2024-02-01'],
  ['2024-05-05', '2024-03-01', '2024-02-01', '2024-03-01'],
])('%s between %s and %s', (day, first, last, expected) => {
  expect(within(day, first, last)).toBe(expected);
});
