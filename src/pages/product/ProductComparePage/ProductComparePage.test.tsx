/*
 * Plays the comparison page and its picker in a sandbox, with the navigation replaced by a mock.
 * Nothing really changes screens: the tests read the last `navigate` call, answer for the picker
 * by calling the callback found there, and later take the web address from it. The last group
 * renders the picker by itself, with a mock as the callback. Time is moved by hand, so loading and
 * opening need an awaited `pass`.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Screens} from '../../../core/navigation';
import type {SelectableProduct} from '../comparableProducts';
import {ProductSelectPage} from '../ProductSelectPage/ProductSelectPage';
import {ProductComparePage} from './ProductComparePage';

const play = playSandbox();

/**
 * The async variant also lets promises settle between timers, and `act` applies the state changes
 * that follow.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const fund = (code: string): SelectableProduct => ({code, name: `基金${code}`});

type PickerParams = {didSelectData: SelectableProduct[]; confirmSelect: (selection: SelectableProduct[]) => void};

const openCompare = async (params: Screens['ProductComparePage'] = {}) => {
  const {navigation} = playNavigation();
  render(<ProductComparePage navigation={navigation} route={{key: 'a', name: 'ProductComparePage', params}} />);
  await pass();
  // Looked up anew on each call, because the same mock records first the picker and then the web
  // page.
  const last = () => navigation.navigate.mock.lastCall as [string, PickerParams & {url: string}];
  /** What the picker would hand back. */
  const select = (add: string, ...codes: string[]) => {
    fireEvent.press(screen.getByText(add));
    act(() => last()[1].confirmSelect(codes.map(fund)));
  };
  // A query behind "#/" would count as part of the hash and leave `searchParams` empty, so these
  // two signs are dropped before parsing.
  return {select, query: () => new URL(last()[1].url.replace('#/', '')).searchParams};
};

test('funds are compared with an index, and with the one that is recommended', async () => {
  const {select, query} = await openCompare();
  select('选择基金', '1', '2', '3');
  fireEvent.press(screen.getByText('对比'));
  // The whole query is compared, so a `greate` without a recommendation would fail here.
  expect(Object.fromEntries(query())).toEqual({codes: '1,2,3', base: '000300.SH'});

  fireEvent.press(screen.getByText('设置推荐基金'));
  await pass();
  fireEvent.press(screen.getByRole('radio', {name: /基金2/}));
  // The view has a 对比 of its own. The dialog's comes last in the tree.
  fireEvent.press(screen.getAllByText('对比').at(-1) as never);
  expect(query().get('greate')).toBe('2');
});

test('bank products are compared by the items that were confirmed, in the order of their choice', async () => {
  const {select, query} = await openCompare({initPage: 1});
  select('选择银行理财', '1', '2');
  const choose = async (...texts: string[]) => {
    fireEvent.press(screen.getByText('更换对比项'));
    await pass();
    for (const text of texts) {
      fireEvent.press(screen.getByText(text));
    }
    await pass();
  };
  // 收益类型 is turned off and on again, which moves it to the end, and 目标客户 is turned off for good.
  await choose('收益类型', '收益类型', '目标客户', '确定');
  // A reset that is then cancelled must leave no trace in the query.
  await choose('重置', '取消');
  fireEvent.press(screen.getByText('对比'));
  expect(query().get('show_column')).toMatch(/^MJGM,.*,XSQD,SYLX$/);
});

describe('the picker', () => {
  const open = async (didSelectData: SelectableProduct[], favData: SelectableProduct[] = []) => {
    const {navigation} = playNavigation();
    const confirmSelect = jest.fn();
    const params = {type: '基金' as const, didSelectData, favData, confirmSelect};
    render(<ProductSelectPage navigation={navigation} route={{key: 'a', name: 'ProductSelectPage', params}} />);
    await pass();
    return confirmSelect;
  };
  const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', {name}));

  test('knows a product with and without its market, and takes at most four', async () => {
    // The favourite 1.OF is the selected fund 1, so it shows as ticked. 4 makes the list full and
    // 5 is refused. Unticking 1.OF then removes 1, which leaves 2, 3 and 4.
    const selected = ['1', '2', '3'].map(fund);
    const favourites = ['1.OF', '4', '5'].map(fund);
    const confirmSelect = await open(selected, favourites);
    expect(screen.getByRole('checkbox', {name: '基金1.OF'})).toBeChecked();
    tick('基金4');
    tick('基金5');
    tick('基金1.OF');
    fireEvent.press(screen.getByText('确定'));
    expect(confirmSelect).toHaveBeenCalledWith(['2', '3', '4'].map(fund));
    // The list that was passed in belongs to the caller's state and must not change.
    expect(selected).toEqual(['1', '2', '3'].map(fund));
  });

  test('keeps what it found when a later page fails', async () => {
    await open([]);
    const {fetch} = play;
    // Only requests with an offset other than zero fail. The body is read from a clone, since it
    // can be read just once and the real `fetch` still needs it.
    play.fetch = async (request: Request) =>
      (await request.clone().json()).offset ? new Response('', {status: 500}) : fetch(request);
    fireEvent.changeText(screen.getByPlaceholderText(/简称/), '混合');
    await pass();
    expect([screen.getByText(/条结果/), screen.getAllByRole('checkbox').length]).toEqual([expect.anything(), 20]);
  });
});
