import {buildIntroduceData} from './IntroduceBar';

const named = (name: string, display_value?: unknown, more: object = {}) => ({name, display_value, ...more});

test.each<[string, unknown, string[][]]>([
  ['no list', null, []],
  ['a sign and a unit', [named('涨跌', '3.2', {flag: '+', unit: '%'})], [['涨跌', '+3.2%']]],
  ['zero, and nothing', [named('涨跌', 0), named('净值')], [['涨跌', '0'], ['净值']]],
  ['a hidden name, and none', [named('类型', '混合', {hide_name: true}), {display_value: '1'}], [['', '混合'], ['1']]],
  ['a name that a text says is not hidden', [named('类型', '混合', {hide_name: '0'})], [['类型', '混合']]],
  [
    'five',
    ['一', '二', '三', '四', '五'].map((name, i) => named(name, i)),
    [
      ['一', '0'],
      ['二', '1'],
      ['2', '3'],
    ],
  ],
])('%s', (_, sections, columns) => {
  expect(buildIntroduceData(sections).map((lines) => lines.map(({text}) => text))).toEqual(columns);
});

test('only rising and falling have colours of their own', () => {
  const colours = ['red', 'green', 'blue'].map(
    (color) => buildIntroduceData([named('', '1', {color})])[0]?.[0]?.colour,
  );
  expect(colours).toEqual(['#e93030', '#009900', '#323232']);
});
