/*
 * Checks the arithmetic on one portfolio, and the message for each kind of faulty figure.
 */
import {calcShouyi} from './goldAccount';

const products = (...figures: [string, string][]) => figures.map(([jine, shouyilv]) => ({jine, shouyilv}));

// 100 at 4% and 300 at 2% yield 4 + 6 = 10, which is 2.5% of 400.
test('the yield of the portfolio is weighted by the amounts', () => {
  expect(calcShouyi(products(['100', '4'], ['300', '2']))).toEqual({
    productsData: products(['100.00', '4.00'], ['300.00', '2.00']),
    zuheShouyi: '10.00',
    zuheShouyilv: '2.50',
  });
});

test.each([
  ['', '3', '请输入金额'],
  ['0', '3', '金额需大于0'],
  ['.', '3', '金额需大于0'],
  ['0.001', '3', '金额需大于0'],
  ['10000000.01', '3', '金额不能大于1千万'],
  ['100', '', '请输入收益率'],
  ['100', '-1', '收益率需大于0'],
  ['100', '100.01', '收益率不能大于100%'],
])('an amount of "%s" at "%s" percent: %s', (jine, shouyilv, message) => {
  // The first product sits exactly on both upper limits, which are allowed, so the fault must be
  // at index 1.
  expect(calcShouyi(products(['10000000', '100'], [jine, shouyilv]))).toMatchObject({message, index: 1});
});
