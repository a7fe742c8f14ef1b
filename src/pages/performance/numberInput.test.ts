import {handleNumValue, maxLengthOf, typedNumber} from './numberInput';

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
  // These can be typed on the way to a number, and are none.
  ['-', '-', null],
  ['1-2', '1-2', null],
  ['', null, null],
])('typing "%s" leaves %s, which is %s', (text, shown, number) => {
  expect(handleNumValue(text)).toBe(shown);
  expect(typedNumber(shown)).toBe(number);
});

test.each([
  ['123', 11],
  ['-123', 12],
  ['123.', 6],
  ['-0.5', 5],
])('"%s" may grow to %i characters', (text, length) => {
  expect(maxLengthOf(text)).toBe(length);
});
