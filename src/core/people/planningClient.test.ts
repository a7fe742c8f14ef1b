import {labelInWan, planningFieldOf, storedLabelOf} from './planningClient';

test.each([
  ['salary', '150000', '15 万元', {salary: '15.00'}],
  ['salary', '1234567.891', '123.4568 万元', {salary: '123.46'}],
  ['salary', '50万', '50万 ', {}],
  ['salary', '未知', '未知 ', {}],
  ['expected_invest_return_rate', '6', '6 %', {invest_return_rate: '6.0'}],
  ['retire_age', '55', '55 岁', {retire_age: 55}],
  ['retire_age', '60岁左右', '60 岁', {retire_age: 60}],
  ['retire_age', '不清楚', '不清楚 ', {}],
  ['client_sex', 'F', '女 ', {client_sex: 'F'}],
  ['client_sex', '女', '女 ', {client_sex: 'F'}],
  ['hobby', '钓鱼', '钓鱼 ', {hobby: '钓鱼'}],
])('the label %s %s', (life_curve_index, label, shown, field) => {
  const read = planningFieldOf({life_curve_index, label});
  expect(`${read.shown} ${read.unit}`).toBe(shown);
  expect(read.field).toEqual(field);
});

test.each([
  ['salary', '300000', '30'],
  ['salary', '未知', '未知'],
  // The server writes a sex in one way or the other, and must get it back as it was.
  ['client_sex', '女', '女'],
  ['client_sex', 'F', 'F'],
  ['retire_age', '60岁左右', '60岁左右'],
])('the %s %s is handed on as %s, and back', (life_curve_index, label, handed) => {
  expect(labelInWan({life_curve_index, label})).toBe(handed);
  expect(storedLabelOf(life_curve_index, handed)).toBe(label);
});
