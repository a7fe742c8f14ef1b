import {changeNumber, handleNumValue, typedNumber} from './numberInput';

test.each([
  ['07', '0', 0],
  ['00.5', '0.5', 0.5],
  ['0.5', '0.5', 0.5],
  ['.', null, null],
  ['1..2', '1.2', 1.2],
  ['1.2.3', '1.23', 1.23],
  ['12.345', '12.34', 12.34],
  ['12.', '12.', 12],
  ['-3.456', '-3.45', -3.45],
  ['一万2', '2', 2],
  // The user may type these before a number is complete.
  ['-', '-', null],
  ['1-2', '1-2', null],
  ['', null, null],
])('typing "%s" leaves %s, which is %s', (text, shown, number) => {
  expect(handleNumValue(text)).toBe(shown);
  expect(typedNumber(shown)).toBe(number);
});

test.each([
  ['a digit too many', '12345678901', '123456789012', '12345678901'],
  ['a point behind eleven digits', '12345678901', '12345678901.', '12345678901'],
  ['a third digit behind the point', '123.45', '123.945', '123.45'],
  ['the last digit of a negative number', '-1234567890', '-12345678901', '-12345678901'],
  ['a longer number over a short one', '12.5', '3850.75', '3850.75'],
  ['a number that is too long', '3', '12345678901.23', '12345678901'],
])('%s: "%s" becomes "%s"', (_what, text, typed, left) => {
  expect(changeNumber(text, typed)).toBe(left);
});
