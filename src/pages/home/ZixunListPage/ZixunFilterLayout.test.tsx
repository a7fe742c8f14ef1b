import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {Modal} from 'react-native';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {FirstPage} from '../FirstPage/FirstPage';
import {ZixunListPage} from './ZixunListPage';

const play = playSandbox();

/** The requests for a first page of news, and how many news there were in all. */
const asked: {query: object; total: number}[] = [];
/** Addresses with this end can't be reached. */
let unreachable = '';

beforeEach(() => {
  asked.length = 0;
  unreachable = '';
  GlobalData.zixunFilterData = [];
  GlobalData.isVipZinxunFilter = true;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (unreachable && request.url.endsWith(unreachable)) {
      throw new TypeError('Network request failed');
    }
    if (!request.url.endsWith('/query_news_list')) {
      return fetch(request);
    }
    const {page, ids, date_type} = await request.clone().json();
    const response = await fetch(request);
    if (page === 1) {
      const {total} = (await response.clone().json()).data;
      asked.push({query: date_type === undefined ? {ids} : {ids, date_type}, total});
    }
    return response;
  };
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const pressOne = (found?: ReturnType<typeof screen.getByText>) => {
  if (!found) {
    throw new Error('There is nothing to press');
  }
  fireEvent.press(found);
};

const BACK_KEY = 'the back key';

/** Presses what lies on top: the panel, while it is open. */
const press = async (text: string) => {
  // Waits until the last banner has disappeared.
  await pass(2000);
  const isPanelOpen = screen.queryByText('确认') !== null;
  const found = screen.queryAllByText(text);
  if (text === BACK_KEY) {
    fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  } else if (text === '刷新') {
    fireEvent.press(screen.getByLabelText(text));
  } else {
    pressOne(isPanelOpen ? found.at(-1) : found[0]);
  }
  await pass(400);
};

const pressAll = async (steps: string) => {
  for (const step of steps.split(', ')) {
    await press(step);
  }
};

const banner = () => screen.queryByText(/^(已显示最新|筛选成功|已恢复默认|网络出错)/)?.props.children;

/** The tabs with a dot, as every strip on the screen shows them. */
const dots = () => {
  const [first = '', ...others] = ['属性', '分类', '话题', '时间'].reduce<string[]>(
    (strips, title) =>
      screen
        .getAllByRole('button', {name: title})
        .map((tab, i) => (strips[i] ?? '') + (within(tab).queryByLabelText('已筛选') ? title : '')),
    [],
  );
  expect(others.filter((other) => other !== first)).toEqual([]);
  return first;
};

const openNewsPage = async () => {
  render(<ZixunListPage />);
  await pass(400);
};
const openHome = async () => {
  render(<FirstPage />);
  await pass(400);
  await press('资讯');
};
const openNewsMode = async () => {
  await openHome();
  await pressAll('属性, 属性');
};

const LATEST = '已显示最新内容';
const FILTERED = '筛选成功，已筛选N条相关资讯';
const RESTORED = '已恢复默认数据';

describe.each([
  ['the news page', openNewsPage, RESTORED],
  ['the home tab', openHome, LATEST],
  ['the home tab in news mode', openNewsMode, LATEST],
])('the filter of %s', (_place, open, afterReset) => {
  const stocks = {ids: [1101]};
  const all = {ids: []};

  test.each([
    ['分类, 股票基金, 确认', [stocks], '分类', FILTERED],
    ['时间, 今天, 1月, 1月, 确认', [{ids: [], date_type: 2}], '时间', FILTERED],
    ['分类, 股票基金, the back key', [], '', undefined],
    ['分类, 股票基金, 分类', [], '', undefined],
    ['分类, 股票基金, 时间, 今天, 重置, 确认', [stocks], '分类', FILTERED],
    ['分类, 股票基金, 确认, 话题, 汇率波动, the back key', [stocks], '分类', undefined],
    ['分类, 股票基金, 确认, 分类, 重置, 确认', [stocks, all], '', FILTERED],
    ['分类, 股票基金, 确认, 重置', [stocks, all], '', afterReset],
  ])('after %s', async (steps, queries, dotted, told) => {
    await open();
    asked.length = 0;
    await pressAll(steps);
    expect(asked.map(({query}) => query)).toEqual(queries);
    expect([dots(), banner()]).toEqual([dotted, told?.replace('N', `${asked.at(-1)?.total}`)]);
  });

  test('if no news match the filter, it can be cleared below the empty list', async () => {
    await open();
    await pressAll('属性, 新发产品, 分类, 重疾保险, 确认');
    expect([screen.queryByText('当前筛选条件下暂无内容') !== null, dots()]).toEqual([true, '属性分类']);
    await pass(2000);
    pressOne(screen.getAllByText('重置').at(-1));
    await pass(400);
    expect([asked.at(-1)?.query, dots(), banner()]).toEqual([all, '', RESTORED]);
  });

  test('a tab of the filter opens nothing until the groups are loaded', async () => {
    unreachable = '/condition_info';
    await open();
    await press('分类');
    expect([screen.queryByText('确认'), screen.queryByRole('button', {expanded: true})]).toEqual([null, null]);
    expect(asked.at(-1)?.query).toEqual(all);
    unreachable = '';
    await press('刷新');
    await press('分类');
    expect(screen.queryByText('确认')).not.toBeNull();
  });

  test('after a failure with a new filter, a refresh says that the news are loaded, not that they are filtered', async () => {
    await open();
    await pressAll('分类, 股票基金');
    unreachable = '/query_news_list';
    await press('确认');
    expect([dots(), banner()]).toEqual(['分类', '网络出错啦，下拉刷新试试']);
    unreachable = '';
    await press('刷新');
    expect([asked.at(-1)?.query, banner()]).toEqual([stocks, LATEST]);
  });
});

test('a late answer about the filter doesn’t undo what the user has chosen', async () => {
  const {fetch} = play;
  const delays = [1000, 9000];
  play.fetch = async (request: Request) => {
    if (request.url.endsWith('/condition_info')) {
      await new Promise((resolve) => setTimeout(resolve, delays.shift()));
    }
    return fetch(request);
  };
  await openNewsPage();
  fireEvent.press(screen.getByLabelText('刷新'));
  await pressAll('分类, 股票基金, 确认');
  await pass(9000);
  await press('刷新');
  expect([asked.at(-1)?.query, dots()]).toEqual([{ids: [1101]}, '分类']);
});

test('managers whose institution has not opened sub-tags choose whole tags', async () => {
  await openNewsPage();
  GlobalData.isVipZinxunFilter = false;
  await pressAll('属性, 市场, 投教, 分类, 基金, 基金, 确认');
  expect([asked.at(-1)?.query, dots()]).toEqual([{ids: [100, 300]}, '属性']);
});
