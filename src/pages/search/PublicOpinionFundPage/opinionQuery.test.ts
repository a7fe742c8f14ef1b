/*
 * Checks the number sent for a period, and that the key of a filter ignores the order of its codes
 * but not their repetition.
 */
import {setApi} from '../../../core/environment';
import {dateTypeOf, keyOf} from './opinionQuery';

test.each([
  [undefined, false, undefined],
  ['近1日', false, 1],
  ['近2周', true, 3],
  ['近1月', false, 4],
  ['去年', false, 4],
  [undefined, true, 6],
])('period %s, of bulletins: %s', (period, isBulletin, expected) => {
  // The last row needs this, since 6 is given just when `isTest()` holds.
  setApi(1);
  expect(dateTypeOf(period, isBulletin)).toBe(expected);
});

test('the same products in another order are the same question', () => {
  const filter = {isWarning: true, codes: ['B', 'A']};
  expect(keyOf(filter)).toBe(keyOf({...filter, codes: ['A', 'B']}));
  expect(keyOf(filter)).not.toBe(keyOf({...filter, codes: ['A', 'A', 'B']}));
  expect(filter.codes).toEqual(['B', 'A']);
});
