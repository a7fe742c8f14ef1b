/*
 * Draws the money flow cards through drawAnswer and compares the texts, colours and stored orders
 * with what is expected. Cards pass through drawLater, which draws at one date, moves the clock by
 * a week and draws again, so a date that was worked out anew would show up as a wrong text. The
 * tables of cases cover today's money, the last days, large orders and key figures, with gaps and
 * nulls among the data.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {answerOf, pieces} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {parseDate} from '../../../core/texts/dates';

/** Draws an answer, and draws it again a week later. */
const drawLater = (answer: object) => {
  // The date of the first drawing is the one that DAY expects, also after the second drawing.
  jest.setSystemTime(parseDate('2031-11-20 14:30'));
  const drawn = drawAnswer(answer, {showFeedBackView: false});
  jest.setSystemTime(parseDate('2031-11-27 14:30'));
  drawn.again();
  return drawn;
};
const draw = (card: object) => drawLater(answerOf('zhengu', [{content: card}]));

const DAY = '更新于：2031-11-20';
const CAPTIONS = ['大小单资金流向', '个股与行业资金流向'];
/**
 * Inflow, outflow and net in that order. The empty middle one is drawn as "--".
 */
const triple = ['1亿', '', '-1亿'];

// With two cells instead of three in one column, the table is left out and just the captions
// remain.
test.each<[string, object, string[]]>([
  [
    'today',
    {dde: {superddje: '3', ddeddje: -1, zdje: null}, table: [triple, triple]},
    [
      ...['大小单资金流向', '3', '特大单', '-1', '大单', '中单', '小单', '个股与行业资金流向', '流向', '个股', '行业'],
      ...['主力流入', '1亿', '1亿', '主力流出', '--', '--', '主力净流入', '-1亿', '-1亿'],
    ],
  ],
  ['today, with a table of two columns', {table: [triple.slice(1), triple]}, CAPTIONS],
])('the money of %s', (_, result, texts) => {
  const drawn = draw({
    show_type: 'realtime_funds',
    title: '实时资金',
    data: {result, show_info: {unit: '万元'}},
  });
  // The unit is joined to the title in parentheses: "实时资金" and "万元" give "实时资金(万元)".
  expect(drawn.texts()).toEqual(['资金面分析', '实时资金(万元)', DAY, ...texts]);
});

/**
 * A zero is a figure and is drawn as "0", while the missing outflow becomes "--".
 */
const inout = [{fundsIn: 0, fundsFlowTo: '3亿'}];
const FLOWS = ['0', '主力流入', '--', '主力流出', '3亿', '主力净流入'];

// A day without a value keeps its date but gets no figure. Without a timeline, inout isn't drawn
// either.
test.each<[object | undefined, string[]]>([
  [{timeline: [{time: '11-27', value: '-2'}, {time: '11-28'}], inout}, ['-2', '11-27', '11-28', ...FLOWS]],
  [{timeline: [{time: 1127, value: 5}], inout: []}, ['5', '1127']],
  [{inout}, []],
  [undefined, []],
])('the money of the last days: %j', (fiveDayData, texts) => {
  const drawn = draw({show_type: 'history_funds', title: '资金', data: {result: {fiveDayData}}});
  expect(drawn.texts()).toEqual(['资金', '近五日资金', ...texts]);
});

const [RED, GREEN, DARK] = ['#e93030', '#009900', '#323232'];

// The sign decides the colour, also in a text with a unit such as "-1.2亿". Zero counts as red, a
// missing value as dark.
test.each<[unknown, string]>([
  [-120, GREEN],
  ['-1.2亿', GREEN],
  [0, RED],
  ['35', RED],
  [null, DARK],
])('what remains of large orders: %j', (realBuy, color) => {
  draw({show_type: 'dde_amount', data: {result: {totalBuy: 1, totalSell: 2, realBuy}}});
  expect(screen.getByText(String(realBuy ?? '--'))).toHaveStyle({color});
});

const order = {time: '14:56', dealMoney: 5, dealCount: 6, direction: '买入', avaCost: 7};
const table = (...list: unknown[]) => ({box_detail: {table: {list}}});
/**
 * A row becomes an order by position, so the 8 after the fifth value is ignored. The row of four
 * values and the null are dropped.
 */
const PIECES = [
  {label: '买', value: 0, color: RED, ...table(['09:30', 1, 2, '卖出', 3])},
  {label: '卖', value: '2万'},
  {label: '净', value: '1万', color: GREEN, ...table(['14:56', 5, 6, '买入', 7, 8], ['14:57', 1, 2, 3], null)},
];

test.each<[string, object, string[], unknown[]]>([
  [
    'a card',
    answerOf('zhengu', [
      {content: {show_type: 'dde_amount', title: '大单', data: {result: {level: '百万', detail: [order, null]}}}},
    ]),
    ['大单(百万)', DAY, '主动买入', '--', '主动卖出', '--', '净买卖', '--'],
    [order],
  ],
  ['a card without any', answerOf('zhengu', [{content: {show_type: 'dde_amount', title: '大单'}}]), ['大单', DAY], []],
  ['a piece', pieces({show_type: 'special1', data: {list: PIECES}}), ['买', '0', '净', '1万'], [order]],
  [
    'a piece like the card',
    pieces({show_type: 'special1', data: {result: {totalSell: 3, detail: [order]}}}),
    ['主动卖出', '3'],
    [order],
  ],
])('the large orders of %s can be seen one by one', (_, answer, texts, orders) => {
  const drawn = drawLater(answer);
  expect(drawn.texts()).toEqual(expect.arrayContaining(texts));
  // toContain compares whole texts, so "主动卖出" doesn't count as "卖".
  expect(drawn.texts()).not.toContain('卖');
  fireEvent.press(screen.getByText('查看明细'));
  expect(drawn.store.getState().BottomSuggestionReducer.currentModal.data).toEqual(orders);
});

test('key figures are only shown if there are at least four', () => {
  const badges = [{label: '市盈率', name: '46.3', nameColor: RED}, {label: '市净率', name: null}, {name: 0}, {}];
  // The first four texts are cut off, and what remains are the figures, label before value.
  const figures = (count: number) => {
    const drawn = drawLater(pieces({show_type: 'circlelist1', data: badges.slice(0, count)}));
    return drawn.texts().slice(4);
  };
  expect(figures(3)).toEqual([]);
  // The third badge has no label but a value of 0, so it reads "--" and "0".
  expect(figures(4)).toEqual(['市盈率', '46.3', '市净率', '--', '--', '0', '--', '--']);
  expect(screen.getByText('46.3')).toHaveStyle({color: RED});
});
