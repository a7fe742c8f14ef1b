import {decodeUri, encodeSlash, getQRKColorFromRGB, getTextWidth, unWrapString} from './texts';

test('a text is as wide as its characters: two Latin letters and a Chinese one', () => {
  expect(getTextWidth('ab中', 10)).toBeCloseTo(21);
});

test.each([
  ['%25E5%259F%25BA', '基'],
  ['%E5%9F%BA', '基'],
  ['100%25', '100%'],
  ['涨幅>5%', '涨幅>5%'],
])('%s is decoded as often as it was encoded', (text, expected) => {
  expect(decodeUri(text)).toBe(expected);
});

test('a text can stand between the quotes of JSON', () => {
  const text = '说:"C:\\temp"\r\n\t完';
  expect(JSON.parse(`"${encodeSlash(text)}"`)).toBe(text);
});

test('only the line breaks at both ends go', () => {
  expect(unWrapString('\n\r\n a\nb \r\n\n')).toBe(' a\nb ');
  expect(unWrapString(5)).toBe(5);
});

test.each([
  ['rgb(255,0,0)', '#e93030'],
  ['rgb(200, 10, 200)', '#323232'],
  ['rgba(255,0,0,1)', '#323232'],
  ['#ff0000', '#323232'],
  [null, '#323232'],
])('%s is shown as %s', (color, expected) => {
  expect(getQRKColorFromRGB(color)).toBe(expected);
});
