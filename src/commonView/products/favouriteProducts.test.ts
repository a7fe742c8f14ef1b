import type {FavouriteBankProduct} from '../../core/api/favourites';
import {toBankProduct, toInsuranceProduct} from './favouriteProducts';

const bank = (columns: Partial<FavouriteBankProduct>) => toBankProduct({产品代码: 'B1', 产品名称: '安享', ...columns});

test.each<[Partial<FavouriteBankProduct>, string | null]>([
  [{产品期限: 999999}, '无固定期限'],
  [{产品期限: '999999'}, '无固定期限'],
  [{产品期限: 90}, '90天'],
  [{产品期限: null}, null],
  [{产品期限: '0'}, null],
])('the term of %j is %s', (columns, term) => {
  expect(bank(columns).commission_period).toBe(term);
});

test.each<[FavouriteBankProduct['预期收益率下限'], FavouriteBankProduct['银行理财产品年化收益率汇总'], unknown]>([
  [3.5, 4.2, '3.5%~4.2'],
  [0, 4.2, '0%~4.2'],
  [3.5, 3.5, 3.5],
  [3.5, null, 3.5],
  [null, 4.2, 4.2],
  ['', 4.2, 4.2],
  ['--', 4.2, 4.2],
  [null, '', '--'],
  ['0', '0.00', '--'],
])('a yield from %s to %s reads %s', (low, summary, range) => {
  expect(bank({预期收益率下限: low, 银行理财产品年化收益率汇总: summary}).return_rate).toBe(range);
});

test('a day becomes a time, and a text that is no day becomes 0', () => {
  const {end_date, income_date} = bank({销售截止日期: '20240131', 货币型产品收益率日期: '20240131'});
  expect(end_date).toBe(new Date(2024, 0, 31).getTime() / 1000);
  expect(income_date).toBe(Date.UTC(2024, 0, 31));
  expect(bank({销售截止日期: '2024013'}).end_date).toBe(0);
});

test('a row that has its English fields keeps them', () => {
  const row = {code: 'I1', name: '安屿终身', second_insurance_type: '终身寿险', 产品代码: 'x', 保险类型: 'a||b'};
  expect(toInsuranceProduct(row)).toBe(row);
  expect(
    toInsuranceProduct({产品代码: 'I1', 产品名称: '安屿', 保险类型: '终身寿险||年金保险'}).second_insurance_type,
  ).toBe('终身寿险、年金保险');
});
