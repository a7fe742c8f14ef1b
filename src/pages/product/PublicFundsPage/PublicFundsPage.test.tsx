import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../sandbox/drag';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FilterType, type OnFilterTypePerform} from '../../../core/FilterType';
import {PublicFundsPage} from './PublicFundsPage';
import type {PublicFundQuery} from './publicFundQuery';

const play = playSandbox();

const asked: string[] = [];

beforeEach(() => {
  asked.length = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {page_num, filter, sort}: PublicFundQuery & {page_num: number} = await request.clone().json();
    const {基金类型: type, 基金周期: period, 基金排行: rank, 基金公司: companies} = filter;
    if (page_num === 0) {
      asked.push([type, period, sort.sort_name, sort.order, rank, companies].filter(Boolean).join(' '));
    }
    return fetch(request);
  };
});

const pass = async () => {
  await act(() => jest.advanceTimersByTimeAsync(500));
  await act(() => jest.advanceTimersByTimeAsync(500));
};

const open = async () => {
  const {navigation} = playNavigation();
  render(<PublicFundsPage navigation={navigation} route={{key: 'a', name: 'PublicFundsPage'}} />);
  await pass();
  return navigation;
};

/** What the page says that it shows: the tab, the period, and the heading that is sorted. */
const shown = () => {
  const tab = screen
    .getByRole('tab', {selected: true})
    .findAllByType('Text' as never)
    .at(-1)?.props.children;
  const period = screen
    .getByRole('radio', {checked: true})
    .findAllByType('Text' as never)
    .at(-1)?.props.children;
  const label: string = screen.getByLabelText(/(升|降)序$/).props.accessibilityLabel;
  const column = /涨幅|年化/.test(label) ? '涨幅' : '净值';
  return `${tab} ${period} ${column} ${label.endsWith('降序') ? 'DESC' : 'ASC'}`;
};

test.each<[string, string[]]>([
  ['a tab and back', ['货币型', '全部']],
  ['a period for each kind of funds', ['周', '货币型', '年', '全部', '货币型']],
  ['a sort that all tabs share', ['最新净值', '最新净值', '债券型', '货币型', '七日年化']],
  ['a swipe between choices', ['月', 'swipe', '季', 'swipe', 'swipe', '日']],
])('%s: the list asks for what the headings say', async (_name, steps) => {
  await open();
  expect(asked).toEqual([shown()]);
  for (const step of steps) {
    if (step === 'swipe') {
      const [row] = screen.getAllByLabelText('诊断', {includeHiddenElements: true});
      drag(row as never, {dx: -700});
    } else {
      fireEvent.press(screen.getByText(step));
    }
    await pass();
    // A list that shows just this already isn't asked again.
    expect(asked).toContain(shown());
  }
  expect(new Set(asked).size).toBe(asked.length);
});

test('a filter holds for every tab, in whatever order its companies were chosen', async () => {
  const navigation = await open();
  const filter = async (rank: string[], companies: string[]) => {
    fireEvent.press(screen.getByLabelText('筛选'));
    const [, params] = navigation.navigate.mock.lastCall as [string, {onFilterTypePerform: OnFilterTypePerform}];
    act(() => params.onFilterTypePerform([new FilterType('基金排名', '基金排名', rank)], companies, null));
    await pass();
  };
  await filter(['月前1/3'], ['乙', '甲']);
  await filter(['月前1/3'], ['甲', '乙']);
  fireEvent.press(screen.getByText('指数型'));
  await pass();
  expect(asked.slice(1)).toEqual(['全部 今年 涨幅 DESC 月前1/3 乙,甲', '指数型 今年 涨幅 DESC 月前1/3 乙,甲']);
});
