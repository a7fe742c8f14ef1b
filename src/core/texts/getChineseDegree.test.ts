import {getChineseDegree} from './getChineseDegree';

test.each([
  [0, '零'],
  ['2', '二'],
  [10, '十'],
  [19, '十九'],
  [20, '二十'],
  [99, '九十九'],
  [100, 100],
  [-1, -1],
  ['', ''],
])('%s is %s', (value, numeral) => {
  expect(getChineseDegree(value)).toBe(numeral);
});
