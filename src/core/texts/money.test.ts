import {
  asWritten,
  convertUnit,
  gainOf,
  getNonZeroStr,
  toPercent,
  translateCutRMB,
  translateValueObjToShow,
  translateValueToShow,
  withDecimals,
} from './money';

const RED = '#E93030';
const GREEN = '#2DAD3A';
const NEUTRAL = '#151642';

test.each([
  [12345.678, '1.23', '万元', RED],
  ['-1500', '-1,500.00', '元', GREEN],
  [10000, '10,000.00', '元', RED],
  [1000, '1000.00', '元', RED],
  [-123456789012, '-12,345,678.90', '万元', GREEN],
  [0, '0.00', '元', NEUTRAL],
])('the amount %s', (value, toValue, unit, showColor) => {
  expect(translateValueToShow(value)).toMatchObject({toValue, unit, showColor, isDefValue: false});
});

test.each([undefined, null, '', '--', 'abc', Number.NaN])('%s is no amount', (value) => {
  expect(translateValueToShow(value, true, true, '暂无')).toEqual({
    isZero: false,
    overWan: false,
    isDefValue: true,
    toValue: '暂无',
    unit: '元',
    showColor: NEUTRAL,
  });
});

test('a rate has its signs, and no 万', () => {
  const rate = {needToWan: false, needPlusSign: true, needPercentSign: true};
  expect(translateValueObjToShow({value: '12.345', ...rate, dotNum: 1}).toValue).toBe('+12.3%');
  expect(translateValueObjToShow({value: -20000, ...rate}).toValue).toBe('-20,000.00%');
});

test.each([
  [1234567.891, '1,234,567.891'],
  ['-1000', '-1,000'],
  [999.9999, '999.9999'],
  [0, '0'],
  ['', '--'],
  [null, '--'],
  [false as const, '--'],
  [(Number('--') / 100).toFixed(2), '--'],
])('the figure %s keeps its decimals', (value, expected) => {
  expect(translateCutRMB(value)).toBe(expected);
});

test.each([
  ['1.2345', '1.2345', '1.2345'],
  [4672.1235493035, '4672.12', '4672.1235'],
  [-98765432101.12346, '-98765432101.12', '-98765432101.1235'],
  ['-0.0012354930%', '0.00%', '-0.0012%'],
  [0.1 + 0.2, '0.30', '0.3000'],
  [-1.5e-7, '0.00', '0.0000'],
  ['3.1235493035%~4.5%', '3.12%~4.5%', '3.1235%~4.5%'],
  [0, '0', '0'],
  ['--', '--', '--'],
  [undefined, '--', '--'],
])('%s as it is written, and as a price of one share', (value, text, price) => {
  expect([asWritten(value), asWritten(value, 4)]).toEqual([text, price]);
});

test('a price of nothing and no price differ', () => {
  expect(['0.000', 0, '', null, '1.20'].map(getNonZeroStr)).toEqual(['0.00', '0.00', '--', '--', '1.20']);
  expect([withDecimals('1.005', '%', 1), withDecimals(null, '%'), toPercent(Number.NaN)]).toEqual(['1.0%', '--', '--']);
});

test.each([
  [123456, '12.35万'],
  ['-250000000', '-2.50亿'],
  [1.5e12, '1.50万亿'],
  [10000, '1.00万'],
  [-9999.5, '-9999.50'],
  [9999, 9999],
  ['5.0', '5.00'],
  [1e-7, '0.00'],
  ['--', '--'],
  [undefined, undefined],
])('%s with its unit', (value, expected) => {
  expect(convertUnit(value)).toBe(expected);
});

test.each([
  [12.3, '+12.3%', RED, RED],
  ['-0.5', '-0.5%', GREEN, GREEN],
  ['0.00', '0.00%', RED, NEUTRAL],
  [0.6212354930355, '+0.62%', RED, RED],
  [-0.0012354930355, '0.00%', RED, NEUTRAL],
  [undefined, '--', '#323232', NEUTRAL],
  [null, '--', '#323232', NEUTRAL],
  ['', '--', '#323232', NEUTRAL],
  ['--', '--', '#323232', NEUTRAL],
  ['见合同', '--', '#323232', NEUTRAL],
])('a yield of %s reads %s', (value, text, color, ownColor) => {
  expect(gainOf(value)).toEqual({text, color});
  expect(gainOf(value, {neutral: NEUTRAL})).toEqual({text, color: ownColor});
});
