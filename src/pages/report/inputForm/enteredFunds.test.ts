/*
 * Checks the rules for entered amounts without rendering a page: what a field keeps of a typed
 * text, when the button below a fund works, when leaving needs a question and how a percentage is
 * worked out.
 */
import type {ChicangItem} from '../../../core/api/reports';
import {INPUT_JIANYISHU, INPUT_ZHENDUAN, INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU, type InputType} from '../holdings';
import {canGoOn, isWorthKeeping, shareOf, typedAmount} from './enteredFunds';

// A second digit after a leading zero is dropped, and so is a leading point. Later points are
// removed, three decimals stay, and a whole part of twelve digits is cut to eleven, while eleven
// digits keep their decimals.
test.each([
  ['0123', '0'],
  ['0.5', '0.5'],
  ['.5', '5'],
  ['1..2.3', '1.23'],
  ['12.3456', '12.345'],
  ['1,234元', '1234'],
  ['-12', '12'],
  ['123456789012', '12345678901'],
  ['12345678901.25', '12345678901.25'],
])('typing "%s" leaves "%s" in the field', (typed, kept) => expect(typedAmount(typed)).toBe(kept));

// A minus counts only in front. Pasted numbers may have a typographic minus or full-width
// characters, which must become plain ones.
test.each([
  ['-12', '-12'],
  ['12-', '12'],
  ['1-2', '12'],
  ['-', '-'],
  ['-.5', '-.5'],
  ['\u22121,234', '-1234'],
  ['－１２．５', '-12.5'],
])('typing the loss "%s" leaves "%s" in the field', (typed, kept) => expect(typedAmount(typed, true)).toBe(kept));

const fund = (holding_value: string, others: Partial<ChicangItem> = {}): ChicangItem => ({
  hold_product_code: 'A',
  hold_product_name: '基金A',
  holding_value,
  ...others,
});
const day = {date: '2024-03-05'};

// Amounts are compared with two decimals, so "5" and "5.00" are no change. The first value is the
// expected answer; the last is the saved fund, or undefined for a new one.
test.each<[string, boolean, InputType, ChicangItem, ChicangItem | undefined]>([
  ['a diagnosed fund with the same amount', false, INPUT_ZHENDUAN, fund('5'), fund('5.00')],
  ['one with another profit', true, INPUT_ZHENDUAN, fund('5', {holding_profit_loss: '-1'}), fund('5')],
  ['one without an amount', false, INPUT_ZHENDUAN, fund('', {holding_profit_loss: '-1'}), fund('5')],
  ['a recommended fund without an amount', true, INPUT_JIANYISHU, fund(''), fund('5')],
  ['one with the same amount', false, INPUT_JIANYISHU, fund('5'), fund('5')],
  ['a held fund with another date', true, INPUT_ZPHJIANYISHU, fund('5', day), fund('5')],
  ['one without a date', false, INPUT_ZPHJIANYISHU, fund('6'), fund('5')],
  ['a newly recommended fund without an amount', false, INPUT_ZPHXJJIANYISHU, fund(''), fund('5')],
  ['a new fund with an amount', true, INPUT_ZPHXJJIANYISHU, fund('5'), undefined],
  ['a new held fund without a date', false, INPUT_ZPHJIANYISHU, fund('5'), undefined],
])('the button below %s: %s', (_what, can, type, now, before) => expect(canGoOn(type, now, before)).toBe(can));

// In the third case the date differs as well, but only amounts count here, so the user isn't
// asked.
test.each([
  ['nothing was entered', false, [fund(''), fund('')], undefined],
  ['something was', true, [fund(''), fund('5')], undefined],
  ['the amount is as it was', false, [fund('5', day)], fund('5.00')],
  ['the profit is another', true, [fund('5', {holding_profit_loss: '1'})], fund('5')],
])('whether the user is asked before leaving when %s: %s', (_what, is, funds, before) =>
  expect(isWorthKeeping(funds, before)).toBe(is),
);

test('a share of an amount is exact to the cent, and no larger than the field takes', () => {
  // Half is 76283.355, which is rounded up to the next cent.
  expect(shareOf('152566.71', 50)).toBe('76283.36');
  // Double would be 120 billion, above the limit of eleven digits.
  expect(shareOf('60000000000.00', 200)).toBe('99999999999.00');
});
