/*
 * Pins down which values `amountOf` reads as a number and when `shortAmount` rewrites one.
 */
import {amountOf, shortAmount} from './figures';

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
])('%j is read as %j', (value, amount) => expect(amountOf(value)).toBe(amount));

// 320.5亿元 stays as it is, because its short form would be no shorter.
test.each([
  [12_468_400, '万元', '1246.84亿元'],
  [1246.84, '亿元', '1246.84亿元'],
  [320.5, '亿元', '320.5亿元'],
  [33.333_333_3, '%', '33.33%'],
  ['--', '元', '--元'],
])('%j in %j is written as %j', (value, unit, text) => expect(shortAmount(value, unit)).toBe(text));
