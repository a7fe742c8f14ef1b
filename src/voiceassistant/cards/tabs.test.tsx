/*
 * Draws whole answers made of tabs, presses through them as a user would, and checks the text and
 * charts that come out. Small helpers build much of the nested card data. The tests cover folding
 * that is kept per tab, a ranking chart with its link, and tabs that have nothing to show.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {aboutStock, pieces} from '../../../sandbox/assistant/cards/answer';
import {drawAnswer, said} from '../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../core/events';
import {BarOrLine} from '../charts/BarOrLineContainer';
import {KLineContainer} from '../charts/KLineContainer';
import {JUMP_BROWSER} from '../state/chatEvents';

// Renders nothing, yet its elements stay in the tree, so the last test can still find them by type
// and read their `index`.
jest.mock('../charts/KLineContainer', () => ({KLineContainer: () => null}));

/**
 * Moving the clock inside `act` renders what timers change within that second before the next
 * check. This needs Jest's fake timers.
 */
const choose = (name: string) => {
  fireEvent.press(screen.getByRole('tab', {name}));
  act(() => jest.advanceTimersByTime(1000));
};
const tabs = (...data: object[]) => aboutStock({show_type: 'multiple_tabs', data});
const analysis = (text: string, label?: string) => ({
  show_type: 'simpletext',
  data: {result: [{content: [{text, label}]}]},
});

test('what is unfolded under one tab stays folded under another', () => {
  // Both tabs get the same list, so only the tab can tell the two folds apart.
  const managers = [{name: '甲', resume: '生于1971年'}];
  const list = (data_index: number) => [{show_type: 'ften1', data_index}];
  const {again} = drawAnswer(
    pieces({
      show_type: 'tab1',
      tab_list: [{tab_name: '高管', list: list(0)}, {tab_name: '董事', list: list(1)}, {tab_name: '空'}],
      data: [{manager: managers}, {manager: managers}],
    }),
  );
  const isOpen = () => screen.queryByText('生于1971年') !== null;
  choose('董事');
  fireEvent.press(screen.getByText('甲'));
  expect(isOpen()).toBe(true);
  choose('高管');
  expect(isOpen()).toBe(false);
  choose('空');
  expect(screen.queryByText('甲')).toBeNull();
  again();
  expect(isOpen()).toBe(false);
  choose('董事');
  expect(isOpen()).toBe(true);
});

test('a ranking shows its first five bars, its period, and a link to more', () => {
  const opened = jest.fn();
  const subscription = hearEvent(JUMP_BROWSER, ({url}) => opened(new URL(url).searchParams.get('q')));
  const option = {
    title_text: '排名',
    dateRange: {dateFrom: '20240101', dateTo: '20240930'},
    series: [{name: '收入', unit: '元', type: 'bar', data: [8, 7, 6, 5, 4, 3, 2, 1]}, {name: '利润'}],
    xAxis: [[...'甲乙丙丁戊己庚辛']],
  };
  drawAnswer(tabs({title: '行业', data: [{show_type: 'chart', data: {option}, more: {params: {q: 'A & B 50%'}}}]}));
  expect(said()).toMatch(/行业个股排名 行业 排名 \(2024-01-01~2024-09-30\) 收入：元 利润 /);
  expect(screen.UNSAFE_getByType(BarOrLine).props.data).toEqual([...'甲乙丙丁戊'].map((x, i) => ({x, y: 8 - i})));
  fireEvent.press(screen.getByText('查看更多'));
  // An unescaped `&` would end `q` after the `A`, so this also checks how the address is built.
  expect(opened).toHaveBeenCalledWith('A & B 50%');
  subscription.remove();
});

test('a tab with nothing to show is left out', () => {
  const prices = {show_type: 'partial_kchart', data: {show_info: {code: '600888'}}};
  // Equal ends are written as one date, not as a range.
  const day = {dateFrom: '20240930', dateTo: '20240930'};
  drawAnswer(
    tabs(
      {title: '技术面', data: [prices, prices, {show_type: 'partial_kchart'}, analysis('向好')]},
      {title: '空', data: [{show_type: 'table'}, null]},
      {title: '基本面', data: [analysis('稳健', '点评'), {show_type: 'chart', data: {option: {dateRange: day}}}]},
    ),
  );
  // The titles must follow each other directly, so a tab 空 between them would fail here. 向好 has no
  // label, and its heading is the tab's title plus 分析.
  expect(said()).toContain('行业个股排名 技术面 基本面 技术面分析 向好');
  // With the same `index`, both charts would show the prices that came last.
  expect(new Set(screen.UNSAFE_getAllByType(KLineContainer).map(({props}) => props.index)).size).toBe(2);
  choose('基本面');
  expect(said()).toMatch(/基本面 点评 稳健 \(2024-09-30\)/);
});
