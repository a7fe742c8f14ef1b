import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../sandbox/drag';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FilterType, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {PublicFundsPage} from './PublicFundsPage';
import type {PublicFundQuery} from './publicFundQuery';

const play = playSandbox();

/** Each request: the number of its page, and its query as "kind period column order rank companies". */
const asked: {page: number; question: string}[] = [];

beforeEach(() => {
  asked.length = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {page_num, filter, sort}: PublicFundQuery & {page_num: number} = await request.clone().json();
    const {基金类型: type, 基金周期: period, 基金排行: rank, 基金公司: companies} = filter;
    const question = [type, period, sort.sort_name, sort.order, rank, companies].filter(Boolean).join(' ');
    asked.push({page: page_num, question});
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

const textOf = (role: 'tab' | 'radio', state: {selected: true} | {checked: true}) =>
  screen
    .getByRole(role, state)
    .findAllByType('Text' as never)
    .at(-1)?.props.children;

/** What the screen says it shows: the selected tab and period, and the sorted heading. */
const shown = () => {
  const label: string = screen.getByLabelText(/(升|降)序$/).props.accessibilityLabel;
  const column = /涨幅|年化/.test(label) ? '涨幅' : '净值';
  const order = label.endsWith('降序') ? 'DESC' : 'ASC';
  return [textOf('tab', {selected: true}), textOf('radio', {checked: true}), column, order].join(' ');
};

/** The query of the last request of the list in sight, and so of its rows. */
const answered = () => {
  const tab = textOf('tab', {selected: true});
  return asked.filter(({question}) => question.startsWith(`${tab} `)).at(-1)?.question;
};

// A step is a text to press, a swipe to the next list, or a filter: "筛选", a rank and companies.
test.each<[string, string[], number]>([
  ['a tab and back', ['货币型', '全部'], 2],
  ['a period for each kind of funds', ['周', '货币型', '年', '全部', '货币型'], 4],
  ['a period and back', ['周', '今年', '货币型', '年', '年化'], 6],
  ['a sort that all tabs share', ['最新净值', '最新净值', '债券型', '货币型', '七日年化', '全部'], 7],
  ['a swipe between choices', ['月', 'swipe', '季', 'swipe', 'swipe', '日'], 7],
  ['a filter that all tabs share', ['筛选 月前1/3 乙 甲', '指数型', '筛选 月前1/3', '全部', '筛选', '指数型'], 7],
  ['companies in another order', ['筛选 月前1/3 乙 甲', '筛选 月前1/3 甲 乙'], 2],
  ['all at once', ['筛选 年前1/3', '周', 'swipe', '万份收益', '月', '筛选', 'swipe', '今年', '全部', '货币型'], 10],
])('%s: the list asks for what the headings say, and only once', async (_name, steps, requests) => {
  const navigation = await open();
  let filter = '';
  const expectSame = () => expect(answered()).toBe(shown() + filter);
  expectSame();
  for (const step of steps) {
    const [word = '', rank, ...companies] = step.split(' ');
    if (word === 'swipe') {
      const [row] = screen.getAllByLabelText('诊断', {includeHiddenElements: true});
      // This moves the pager by a whole page, as the first half of the way only begins the swipe. Nothing glides on in a test.
      drag(row as never, {dx: -2 * windowWidth()});
    } else if (word === '筛选') {
      fireEvent.press(screen.getByLabelText(word));
      const [, params] = navigation.navigate.mock.lastCall as [string, {onFilterTypePerform: OnFilterTypePerform}];
      const groups = [new FilterType('基金排名', '基金排名', rank ? [rank] : [])];
      act(() => params.onFilterTypePerform(groups, companies, null));
      filter = [rank && ` ${rank}`, companies.length > 0 && ` ${[...companies].sort().join(',')}`]
        .filter(Boolean)
        .join('');
    } else {
      fireEvent.press(screen.getByText(word));
    }
    await pass();
    expectSame();
  }
  expect(asked).toHaveLength(requests);
});

test.each(['月', '股票型'])(
  '"%s" while more rows are loading: the new list can still load its second page',
  async (next) => {
    await open();
    const scroll = () => {
      const page = screen.UNSAFE_getByType(PullScrollView);
      fireEvent(page, 'contentSizeChange', 375, 900);
      fireEvent.scroll(page, {nativeEvent: {contentOffset: {x: 0, y: 0}}});
    };
    scroll();
    fireEvent.press(screen.getByText(next));
    await pass();
    scroll();
    await pass();
    expect(asked.map(({page}) => page)).toEqual([0, 1, 0, 1]);
    expect(asked.at(-1)?.question).toBe(shown());
  },
);
