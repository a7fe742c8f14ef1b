/*
 * Gives one event at a time to `parseRemindData` and compares the sentence, where undefined stands
 * for an event that has none. The rows for owners, managers and reports spread a common event and
 * change single fields, so each shows what that field does to the sentence.
 */
import {parseRemindData} from './companyEvents';

/**
 * It has no days and no direction. A row that adds neither day reads 近期, and direction 3 adds no
 * word for buying or selling.
 */
const sold = {cate: 'change', name: '甲集团', margin: '减持计划内', changenum: '3万', ratio: '0.12'};
const manager = {cate: 'manager', name: '王一', dir: '增持', num: 1200, price: '9.80'};
/**
 * All that a report needs is here, so the rows differ only by `flag` and the three figures.
 */
const report = {cate: 'disclose', date: '2024.04.20', year: '2023', report: '年报'};

test.each<[string, object, string | undefined]>([
  ['what is missing', {cate: 'event'}, undefined],
  ['a kind that nobody knows', {cate: 'party', content: '年会'}, undefined],
  ['a meeting', {cate: 'meeting', F003V_STK295: '年度股东大会'}, '召开年度股东大会，审议相关议案'],
  ['a manager', {...manager, posi: '董事', ratio: '0.01'}, '王一董事增持1200股，占流通盘比例0.01%，成交价9.80元。'],
  ['a manager with nothing to speak of', manager, '王一增持1200股，成交价9.80元。'],
  ['a manager at no price', {...manager, price: ''}, undefined],
  [
    'an owner who buys',
    {...sold, start: '2024.01.02', end: '2024.02.03', dir: '1'},
    '甲集团2024.01.02至2024.02.03减持计划内增持3万股，变动数量占流通股本比例0.12%。',
  ],
  [
    'an owner who sells, at some time',
    {...sold, start: '1970.01.01', end: '2024.02.03', dir: 2, ratio: '0.00'},
    '甲集团近期减持计划内减持3万股，变动数量占流通股本比例不足0.01%。',
  ],
  ['an owner who does neither', {...sold, dir: 3, ratio: null}, '甲集团近期减持计划内3万股。'],
  ['a report to come', {...report, flag: 1}, '将于2024.04.20披露《2023年年报》'],
  [
    'a worse report',
    {...report, mgsy: 0.5, jlr: '1.2亿', jlrtbzf: -12.5},
    '2023年年报每股收益0.5元，净利润1.2亿元，同比去年下降12.5',
  ],
  [
    'a better report',
    {...report, flag: 0, mgsy: '0.50', jlr: {value: 1.2, unit: '亿'}, jlrtbzf: '8.1'},
    '2023年年报每股收益0.50元，净利润1.2亿元，同比去年增长8.1',
  ],
  ['a report that says too little', {...report, mgsy: '0.50', jlr: '1.2亿'}, undefined],
  [
    'shareholders',
    {cate: 'holdnum', report: '2024.03.31', rdate: '2023.12.31', dir: '减少', poor: 812, ratio: '3.1'},
    '截止2024.03.31，公司股东人数比上期（2023.12.31）减少812户，幅度3.1%',
  ],
  ['no loans', {cate: 'margin'}, '融资余额0元，融资买入额0元'],
])('an event tells of %s', (_, event, sentence) => {
  // The null in front must vanish: the result has one entry, not two.
  expect(parseRemindData([null, event])).toEqual([expect.objectContaining({sentence})]);
});
