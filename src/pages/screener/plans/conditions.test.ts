import type {FundFilterPlan} from '../../../core/api/screener';
import {choicesIn, fourRows, hasChoices, manageFundType, planWith, withNames} from './conditions';

const stored: FundFilterPlan = {
  consignment_agent: null,
  fund_type: {
    stock_fund: null,
    hybrid_fund: ['PGHH'],
    bond_fund: [],
    currency_fund: [],
    other_fund: [],
    esg_fund: ['E'],
  },
  search_performance: {last_one_year: 10, since_start: null},
  company: ['C1', 'C2'],
  company_name: ['启衡基金', '越衡基金'],
  fund_managers: [{code: 'M1', name: '林佳'}],
  theme: ['新能源'],
  max_draw_down: {},
  scale: [10],
  etf: false,
  /** A condition that only newer versions of the app know. */
  esg: ['AA'],
};

test('a plan that is saved unchanged is the same', () => {
  const plan = planWith(stored, choicesIn(stored), new Set());
  expect(plan).toEqual({...plan, ...stored});
});

test('a plan from outside may hold anything, and nothing of it is shown that has no name', () => {
  const plan = {
    company: ['C1', null],
    company_name: [{a: 1}],
    theme: [null, {toString: 1}],
    fund_managers: [{code: {}}],
  };
  const {company, theme, fund_managers} = choicesIn(plan as unknown as FundFilterPlan);
  expect([company, theme, fund_managers]).toEqual([[{value: 'C1', name: ''}], [], []]);
});

test('only the tables that the user has changed are written again', () => {
  const changed = {
    company: [{value: 'C2', name: '越衡基金'}],
    'fund_type.hybrid_fund': [],
    'search_performance.last_one_year': [],
    etf: [],
  };
  const plan = planWith(stored, {...choicesIn(stored), ...changed}, new Set(Object.keys(changed)));
  const {etf, ...others} = stored;
  expect(JSON.parse(JSON.stringify(plan))).toEqual({
    ...others,
    industy: [],
    start_date: [],
    fund_rank: [],
    fund_style: [],
    purchase_status: [],
    company: ['C2'],
    company_name: ['越衡基金'],
    fund_type: {stock_fund: null, hybrid_fund: [], bond_fund: [], currency_fund: [], other_fund: [], esg_fund: ['E']},
    search_performance: {since_start: null},
  });
});

test('codes go back as the servers wrote them, and are known as texts and as numbers', () => {
  const plan = {fund_managers: [{code: 7, name: '林佳'}], company: ['8'], scale: ['10']};
  const choices = choicesIn(plan);
  expect(planWith(plan, choices, new Set(['fund_managers'])).fund_managers).toEqual(plan.fund_managers);
  expect(withNames(choices.company ?? [], [{code: 8, name: '越衡基金'}])).toEqual([{value: 8, name: '越衡基金'}]);
  expect(choices.scale).toEqual([{value: 10, name: '1亿-10亿'}]);
});

test('a new plan limits nothing that wasn’t chosen', () => {
  const plan = planWith(null, {'fund_type.stock_fund': [{value: 'PPGP', name: '普通股票型'}]}, new Set(['fund_type']));
  expect(JSON.parse(JSON.stringify(plan))).toEqual({
    consignment_agent: [],
    fund_type: {stock_fund: ['PPGP'], hybrid_fund: [], bond_fund: [], currency_fund: [], other_fund: []},
    search_performance: {},
    company: [],
    company_name: [],
    fund_managers: [],
    theme: [],
    industy: [],
    max_draw_down: {},
    scale: [],
    start_date: [],
    fund_rank: [],
    fund_style: [],
    purchase_status: [],
  });
});

test.each<[boolean, FundFilterPlan]>([
  [true, {etf: false}],
  [true, {search_performance: {last_one_year: 5}}],
  [false, {company: [], search_performance: {}, fund_type: {stock_fund: null}, esg: ['AA']}],
])('%s: a plan with conditions', (has, plan) => {
  expect(hasChoices(choicesIn(plan))).toBe(has);
});

test('the search takes codes in place of records', () => {
  expect(manageFundType(null)).toBeNull();
  expect(
    manageFundType({
      fund_codes: [
        {code: 'A', name: 'a'},
        {code: 'B', name: 'b'},
      ],
    }),
  ).toEqual({fund_codes: ['A', 'B']});
  expect(manageFundType(stored)).toMatchObject({
    fund_type: ['PGHH', 'E'],
    manager_codes: ['M1'],
    fund_managers: stored.fund_managers,
  });
});

const short = (count: number) => Array.from({length: count}, () => '短');
const LONG = '一二三四五六七八九十';

test.each([
  ['eleven short ones', short(11), 11, false],
  ['twelve short ones', short(12), 12, true],
  ['thirteen short ones', short(13), 12, true],
  ['a long one after an open row', [...short(2), LONG], 3, false],
  ['a long one after an open fourth row', [...short(10), LONG], 10, true],
])('four rows hold %s', (_name, names, count, isFull) => {
  const rows = fourRows(names, String);
  expect([rows.shown.length, rows.isFull]).toEqual([count, isFull]);
});
