import {amountOf} from './figures';

test.each([
  [12.5, 12.5],
  ['1e-7', 1e-7],
  ['-1.29亿', -129_000_000],
  ['12,345.60', 12_345.6],
  ['27条', 27],
  ['2024-10-29', undefined],
  ['3/5', undefined],
  ['--', undefined],
  [null, undefined],
])('%j amounts to %j', (value, amount) => expect(amountOf(value)).toBe(amount));
