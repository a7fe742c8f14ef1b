/*
 * Draws whole answers and checks what a user reads and what the host is asked to open. Small
 * builders turn columns and rows into a search result, a general table or a company's tables. The
 * tests then compare the drawn text, positions worked out from styles, and the calls of the mocked
 * host bridge. The window has a fixed size and recorded calls are cleared before each test, so
 * neither widths nor calls depend on what ran earlier.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Dimensions, StyleSheet} from 'react-native';
import {aboutStock, answerOf, pieces} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer, said} from '../../../../sandbox/assistant/drawAnswer';
import {Toast} from '../../../tessara/Toast';
import {VALUE_DETAIL_URL} from '../../language/VAUrls';
import {jumpBrowser, jumpFenshi, jumpToClientAction} from '../../services/VAHostBridge';

// Plays a host that can open charts. This app can't.
jest.mock('../../services/VAHostBridge', () => ({
  ...jest.requireActual('../../services/VAHostBridge'),
  jumpBrowser: jest.fn(),
  jumpFenshi: jest.fn(),
  jumpToClientAction: jest.fn(),
}));
// The widths expected below rest on this size: the card is 343 wide, and 343 / 3.5 gives columns
// of 98.
Dimensions.set({window: {width: 375, height: 812, scale: 2, fontScale: 1}});

// This forgets the recorded calls but leaves the mock functions in place.
beforeEach(() => jest.clearAllMocks());

/**
 * By default a column reads the values under its own title, so `column('甲')` shows each row's 甲.
 */
const column = (title: unknown, data_index: unknown = [title], more: object = {}) => ({title, data_index, ...more});
const over = (title: string, ...title_children: object[]) => ({title: [title], title_children});
/**
 * Two keys in one column make a cell with a name above a code. "left" keeps the column in place
 * while the others move.
 */
const name = column(['名称'], ['股票简称', '股票代码'], {fixed: 'left'});

type Table = {columns: unknown; configuration_data?: object; data?: unknown; analyze_data?: object; url?: string};
/**
 * What remains after `data` and `analyze_data` are taken out, such as `columns`, becomes the
 * table's config. `domain` decides which subject a row opens.
 */
const search = ({data, analyze_data, ...config}: Table, domain = 'stock') =>
  answerOf('iquorra', [{type: 'table', content: {show_type: 'table1', config, data, analyze_data}}], {
    secondary_source: domain,
    outside_url: 'https://example.com/all',
  });
/**
 * `url` goes where the general table looks for its link to more; left undefined, it yields none.
 */
const general = ({data, url, ...config}: Table) => ({
  show_type: 'table2',
  config: {...config, other_info: {footer_info: {url}}},
  data,
});
const draw = (answer: object) => drawAnswer(answer, {showFeedBackView: false});
const TITLE = '远岫医药 600888 78.88 +2.35%';
/**
 * Answers about a stock begin with its name and price. Cutting that off leaves only the table's
 * text to compare.
 */
const told = () => said().replace(`${TITLE} `, '');

/** How far from the left each text's column stands, and how wide that is. */
const columnsOf = () => {
  const places: Record<string, {left: number; width: number}> = {};
  // Returns the width a node takes and notes each text on the way. Children of a row stand side by
  // side, so their widths add up; elsewhere the widest child counts. Padding and margins are
  // ignored. A text that occurs twice keeps only its last place, so the test data must be
  // distinct.
  const lay = (node: any, left: number, around: number): number => {
    if (typeof node === 'string') {
      places[node] = {left, width: around};
      return 0;
    }
    const {flexDirection, width} = StyleSheet.flatten(node.props.style) ?? {};
    const isRow = flexDirection === 'row';
    let inside = 0;
    for (const child of node.children ?? []) {
      // In a row, each child starts where the one before ended: with widths of 98, at 0, 98, 196
      // and so on. A child without a width of its own passes on the one around it.
      const taken = lay(child, isRow ? left + inside : left, width ?? around);
      inside = isRow ? inside + taken : Math.max(inside, taken);
    }
    return typeof width === 'number' ? width : inside;
  };
  for (const node of [screen.toJSON()].flat()) {
    lay(node, 0, 0);
  }
  return places;
};

test('figures stand under their own headers, and long titles widen their columns', () => {
  // Four upper titles make five columns of cells, so both kinds of table take the layout with a
  // fixed column.
  const columns = [name, over('利润', column('甲'), column('乙'), column('丙')), column('最新涨跌幅(%)20240105', '丁')];
  const data = [{股票简称: '松澜生物', 甲: '1', 乙: '2', 丙: '3', 丁: '4'}];
  for (const answer of [search({columns, data}), pieces(general({columns, data}))]) {
    draw(answer);
    const {名称, 利润, 松澜生物, 甲, 乙, 丙, '最新涨跌幅(%)20240105': last, 1: a, 2: b, 3: c, 4: d} = columnsOf();
    // Equal entries mean the same left edge and the same width, so each figure stands exactly
    // under its title.
    expect([松澜生物, a, b, c, d]).toEqual([名称, 甲, 乙, 丙, last]);
    expect(利润?.left).toBe(98);
    expect([名称, 甲, 乙, 丙, last].map((one) => one?.width.toFixed(1))).toEqual([
      '98.0',
      '98.0',
      '98.0',
      '98.0',
      '181.3',
    ]);
  }
});

const DOUBLE = {type: 'DOUBLE'};
const shownBy = (rules: object) => ({...DOUBLE, display_config: rules});
const rule = (comp_relation: string, comp_with: unknown, effect: unknown) => ({comp_relation, comp_with, effect});
/**
 * The spaces around 涨 and the limit '0' as a text check that effects are trimmed and limits are
 * read as numbers.
 */
const words = {logic_replace: [rule('>', 0, ' 涨 '), rule('<', '0', '跌')]};
const colours = {hl: [rule('>', 2, 'red'), rule('<', 0, 'green')]};
const [DARK, RED, GREEN] = ['#323232', '#e93030', '#009900'];

// Some cases depend on the order of steps. 0.0123 is multiplied by 100 before it is written as
// 1.23. 123456789 stays dark although it exceeds 2, because the colour rule compares the 1.23 of
// "1.23亿". -3 becomes 跌 first, which is no number any more, so the rule for green doesn't apply.
// An accuracy of -1 can't be used and gives two decimals.
test.each<[unknown, object | undefined, string, string?]>([
  ['12.0000', DOUBLE, '12.00'],
  [123456789, DOUBLE, '1.23亿'],
  ['12.345', shownBy({accuracy: [{effect: '1'}]}), '12.3'],
  ['12.345', shownBy({accuracy: [{effect: '-1'}]}), '12.35'],
  ['0.0123', shownBy({percentage: [rule('include', '*', ' 100 ')]}), '1.23'],
  [5, shownBy(words), '涨'],
  [-3, shownBy({...words, ...colours}), '跌'],
  [0, shownBy(words), '0'],
  [123456789, shownBy(colours), '1.23亿'],
  ['1234.5', shownBy(colours), '1234.50', RED],
  ['-0.5', shownBy(colours), '-0.50', GREEN],
  ['2.5', shownBy({hl: [rule('>=', 2.5, '#123456')]}), '2.50', '#123456'],
  [undefined, DOUBLE, '--'],
  [null, shownBy(words), '--'],
  ['', undefined, '--'],
  ['医药生物', undefined, '医药生物'],
])('a stock’s value %p under %j reads %s', (value, config, text, colour = DARK) => {
  draw(search({columns: [column('值')], configuration_data: {值: config}, data: [{值: value}]}));
  expect(said()).toBe(`值 ${text}`);
  // Each config in these cases has the type DOUBLE, so having one is enough to expect alignment at
  // the right.
  expect(StyleSheet.flatten(screen.getByText(text).props.style)).toMatchObject({
    color: colour,
    textAlign: config ? 'right' : 'center',
  });
});

// A name starting with "*ST" changes the market from 17 to 22. "ABC.O" has no known market, so the
// call's second argument is undefined, which `join` turns into nothing after the space.
test.each([
  ['stock', {股票简称: '甲', 股票代码: '600000.SH'}, '600000 17'],
  ['stock', {股票简称: '*ST甲乙', 股票代码: '600000.SH'}, '600000 22'],
  ['usstock', {股票简称: '甲', 股票代码: 'ABC.O'}, 'ABC '],
  ['zhishu', {指数简称: '甲', 指数代码: '399001.SZ'}, '399001 33'],
  ['zhishu', {指数简称: '甲', 指数代码: '399001'}, '暂不支持跳转该类型的详情页'],
  ['fund', {基金简称: '甲', 基金代码: '007316.OF'}, 'client.html?action=vostrel^action=fund,code=007316'],
  ['hkstock', {股票简称: '甲', 股票代码: '00100.HK'}, '暂不支持跳转该类型的详情页'],
])('a row of kind %s about %j opens %s', (domain, row, opened) => {
  const message = jest.spyOn(Toast, 'show').mockImplementation();
  // The keys of the row become one column, name first. `total` has to be above 0, or the link
  // pressed below wouldn't be drawn.
  draw(search({columns: [column('名', Object.keys(row))], data: [row], analyze_data: {total: 1}}, domain));
  fireEvent.press(screen.getByText('甲', {exact: false}));
  // Calls of all three ways out are gathered, so the comparison also shows that the other two
  // stayed silent.
  const calls = [jumpFenshi, jumpToClientAction, message].flatMap((one) => jest.mocked(one).mock.calls as unknown[][]);
  expect(calls.map((call) => call.join(' '))).toEqual([opened]);
  fireEvent.press(screen.getByText('查看更多'));
  expect(jumpBrowser).toHaveBeenCalledWith('https://example.com/all');
});

test('a value with a link opens what stands behind it, whatever its row says', () => {
  // `type` is a text and `event` a number, and both count as 1. The copy with event 2 has to be
  // passed over.
  const link = {event: 1, type: '1', label: '查看', url: 'https://example.com/n?c={$股票代码$}&d={$日期$}'};
  // The value itself is null, yet the label of the link is shown. The "&" in the key and the "^"
  // in the date must be encoded, or they would split the command. "600000.SH" loses its market,
  // while "2024.01^05" keeps its ending, as that isn't made of letters.
  draw(
    search({
      columns: [column('公告&')],
      configuration_data: {'公告&': {trace_config: [[], null, [link, {...link, event: 2, label: '不看'}]]}},
      data: [{'公告&': null, 股票代码: '600000.SH', 日期: '2024.01^05'}],
    }),
  );
  fireEvent.press(screen.getByText('查看'));
  expect(jumpToClientAction).toHaveBeenCalledWith(
    `client.html?action=zeda^url=${VALUE_DETAIL_URL}?key=%E5%85%AC%E5%91%8A%26&stockcode=600000` +
      '&api=https://example.com/n?c=600000&d=2024.01%5E05^webid=2804^mode=new^showStatusBar=1^statusBarColor=e93030^hideTitle=1',
  );
  expect(jumpFenshi).not.toHaveBeenCalled();
});

const conditions = (...names: unknown[]) => ({
  columns: [],
  analyze_data: {total: names.length, data: names.map((one) => ({name: one}))},
});
/**
 * Folding shows only in the limit of lines; the text in the tree is whole either way.
 */
const folded = (text: string) => screen.getByText(text).props.numberOfLines === 1;

test('conditions are folded to a line, and stay unfolded when their bubble is drawn anew', () => {
  // The null is dropped from the conditions, but the total still says 3. "(312)" goes because it
  // holds only digits, and "(日)" stays.
  const {again} = draw(search(conditions(' 市盈率<20(312) ', null, '涨幅(日)>5%(8)')));
  const text = '市盈率<20；\n涨幅(日)>5%';
  expect(said()).toBe(`筛选结果(3) ${text} 查看更多`);
  expect(folded(text)).toBe(true);
  fireEvent.press(screen.getByLabelText('展开'));
  again();
  expect(folded(text)).toBe(false);
  fireEvent.press(screen.getByLabelText('收起'));
  expect(folded(text)).toBe(true);
});

test('one condition that fits has no arrow, and isn’t measured again', () => {
  const {again, kept} = draw(search(conditions('市盈率<20')));
  // Until the text has been measured, nobody knows whether it fits, so the arrow is there.
  expect(screen.getByLabelText('展开')).toBeTruthy();
  // The first match is the visible text, and the second is the hidden copy that measures it.
  const ruler = screen.getAllByText('市盈率<20', {includeHiddenElements: true})[1];
  // One line is 22 high here, so this layout reports a single line.
  fireEvent(ruler as never, 'layout', {nativeEvent: {layout: {height: 22}}});
  expect(screen.queryByLabelText('展开')).toBeNull();
  expect(kept()).toMatchObject({StockInfoTableView0: {textLines: 1}});
  again();
  // With the count kept, the measuring copy isn't drawn again, and one match remains.
  expect(screen.getAllByText('市盈率<20', {includeHiddenElements: true})).toHaveLength(1);
});

/**
 * 乙 repeats 甲 with a letter added, so an exact search for 甲 finds only the first column.
 */
const ROWS = ['一', '二', '三', '四', '五', '六', '七'].map((甲) => ({甲, 乙: `${甲}乙`}));
const narrow = {columns: [column('甲'), column('乙')]};
const rowsShown = () => ROWS.filter(({甲}) => screen.queryAllByText(甲).length > 0).length;

// Folding needs four to six rows, at most three cell columns and no link. The case with two
// columns more has four cell columns under two upper titles, so it stays whole.
test.each([
  ['three rows', {...narrow, data: ROWS.slice(0, 3)}, 3, false],
  ['five rows', {...narrow, data: ROWS.slice(0, 5)}, 3, true],
  ['seven rows', {...narrow, data: ROWS}, 7, false],
  ['five rows and a page with all', {...narrow, data: ROWS.slice(0, 5), url: 'https://host/t?a=1&b=2'}, 5, false],
  [
    'two columns more',
    {columns: [column('甲'), over('乙', column('乙'), column('丙'), column('丁'))], data: ROWS.slice(0, 5)},
    5,
    false,
  ],
  ['no rows', narrow, 0, false],
])('a table of %s', (_, table: Table, count, folds) => {
  draw(pieces(general(table)));
  expect(rowsShown()).toBe(count);
  expect(screen.queryAllByLabelText('展开')).toHaveLength(folds ? 1 : 0);
  for (const more of screen.queryAllByText('查看更多')) {
    fireEvent.press(more);
  }
  // The link is encoded twice within another address. `searchParams` undoes the first encoding,
  // and `decodeURIComponent` below the second.
  const pages = jest.mocked(jumpBrowser).mock.calls.map(([address]) => new URL(address).searchParams.get('url') ?? '');
  expect(pages.map(decodeURIComponent)).toEqual(table.url ? [table.url] : []);
});

test('of two tables each is unfolded by itself, and stays so', () => {
  const table = general({...narrow, data: ROWS.slice(0, 5)});
  const {again} = draw(pieces(table, table));
  // 三 is the last row of a folded table and 四 the first hidden one, so [2, 1] means that one of
  // the two is unfolded.
  const counts = () => ['三', '四'].map((text) => screen.queryAllByText(text).length);
  expect(counts()).toEqual([2, 0]);
  fireEvent.press(screen.getAllByLabelText('展开')[1] as never);
  expect(counts()).toEqual([2, 1]);
  again();
  expect(counts()).toEqual([2, 1]);
  fireEvent.press(screen.getByLabelText('收起'));
  expect(counts()).toEqual([2, 0]);
});

// A range splits at its hyphen into pieces of eight digits, and a second piece longer than six
// starts a new line. The pieces of "2019-01-01" are short and are simply joined.
test.each<[unknown, string, object, string]>([
  ['20190101-20191231', '甲', {type: 'date'}, '20190101\n-20191231'],
  ['2019-01-01', '甲', {type: 'date'}, '20190101'],
  [undefined, '甲', {type: 'date'}, '--'],
  [123456, '甲', shownBy({accuracy: [{effect: 1}]}), '12.35万'],
  [12.345, '甲', shownBy({accuracy: [{effect: 1}]}), '12.3'],
  [null, '甲', DOUBLE, '--'],
  ['600000.SH', '乙', {}, '浦江银行 600000'],
  ['3.45', '乙', {}, '浦江银行 3.45'],
  ['.5', '乙', {}, '浦江银行 .5'],
  [undefined, '乙', {}, '浦江银行 --'],
])('a general value %p under %s of %j reads %s', (value, key, config, text) => {
  // Under 乙 the value is the lower one of a pair, where a market is cut off: "600000.SH" loses it,
  // but "3.45" and ".5" don't, as digits are no market.
  const columns = [column('值', key === '乙' ? ['名', key] : key)];
  draw(pieces(general({columns, configuration_data: {[key]: config}, data: [{名: '浦江银行', [key]: value}]})));
  expect(told()).toBe(`值 ${text}`);
});

const field = (renameKey: string, fieldType: string, more: object = {}) => ({renameKey, fieldType, ...more});
const multi = (list: unknown, more?: unknown) => aboutStock({show_type: 'multi_table', data: {list, more}});

test('a company’s figures have their units, decimals and codes', () => {
  const fields = [
    field('年度', 'STR', {code: 'x'}),
    field('净利润<br>同比<br>', 'DOUBLE', {unit: '元', code: 'np', accuracy: '3'}),
    field('股本', 'LONG'),
    field('比例', 'DOUBLE', {accuracy: '0'}),
  ];
  // The second row has only an empty 年度, so it reads as four times "--".
  const data = [{年度: '2023', '净利润<br>同比<br>': 12.3456, 股本: 123456789, 比例: '12.6'}, {年度: ''}];
  // The null beside the only table is skipped, so the name and unit stand as a heading. The
  // address without a scheme gets "http:" when it is opened.
  draw(multi([{name: '利润', unit: '元', table: {fields, data}}, null], '//example.com/more'));
  expect(told()).toBe('利润 (元) 年度 净利润同比<br>(元) (np) 股本 比例 2023 12.346 1.23亿 13 -- -- -- -- 查看更多');
  fireEvent.press(screen.getByText('查看更多'));
  expect(jumpBrowser).toHaveBeenCalledWith('http://example.com/more');
});

test('several tables stand under tabs', () => {
  const table = (name: string) => ({name, table: {fields: [field(`${name}数`, 'LONG')], data: [{[`${name}数`]: 7}]}});
  // The entry in the middle has no table but still gets its tab.
  draw(multi([table('甲'), {name: '空'}, table('乙')], 'https://example.com/more'));
  expect(told()).toBe('甲 空 乙 甲数 7 查看更多');
  fireEvent.press(screen.getByText('乙'));
  act(() => jest.advanceTimersByTime(1000));
  // Only the figures of the chosen tab are read, while all three names remain.
  expect(told()).toBe('甲 空 乙 乙数 7 查看更多');
});
