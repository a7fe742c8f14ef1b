import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_MODIFY_CLIENT, MSG_UPDATE_TO_CLIENT, NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {AllDataPage} from './AllDataPage';
import {MADataOverviewPage} from './MADataOverviewPage';

// The tests need visitors of today. Right after midnight there would be none.
beforeEach(() => void jest.setSystemTime(new Date().setHours(12)));

const play = playSandbox();

const NAMES: Record<string, string> = {
  clue_stat: 'figures',
  user_new_visitor_stat: 'new',
  user_visitor_activation_stat: 'activity',
  user_visitor_comprehensive_stat: 'all',
};

/** What was asked for, such as "new 1 TODAY TOTAL_CLUES DESC": the list, the page and the parameters. */
let asked: string[] = [];
let isBroken = false;

beforeEach(() => {
  asked = [];
  isBroken = false;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const name = NAMES[request.url.split('/').at(-1) ?? ''];
    if (name) {
      const {page, interval, sort, order} = await request.clone().json();
      asked.push([name, page, interval, sort, order].filter(Boolean).join(' '));
    }
    return name && isBroken ? new Response('', {status: 500}) : fetch(request);
  };
});

const pass = async (ms = 600) => {
  await act(() => jest.advanceTimersByTimeAsync(ms));
};

const open = async (Page = MADataOverviewPage, params?: object) => {
  const {navigation} = playNavigation();
  render(<Page navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return navigation;
};

const press = async (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.queryAllByText(text).at(-1) ?? screen.getByLabelText(text));
    await pass();
  }
};

const takeAsked = () => asked.splice(0);

/** The page is as long as its rows, and is scrolled to their end. */
const scrollToEnd = (height: number) => {
  const page = screen.UNSAFE_getByType(PullScrollView);
  fireEvent(page, 'contentSizeChange', 375, height);
  fireEvent.scroll(page, {nativeEvent: {contentOffset: {x: 0, y: height - windowHeight() + 44}}});
};

const visitors = () => screen.queryAllByRole('link');

test('each list loads when it is first shown, and again whenever the user changes its interval or order', async () => {
  await open();
  expect(takeAsked()).toEqual(['new 1 TODAY TOTAL_CLUES DESC', 'figures TODAY']);

  await press('活跃度异动');
  expect(takeAsked()).toEqual(['activity 1 ACTIVATION_NEARLY_7D DESC']);
  await press('近7日活跃度 降序');
  expect(takeAsked()).toEqual(['activity 1 ACTIVATION_NEARLY_7D ASC']);

  // The figures and the new visitors have an interval, and no other list.
  await press('今日', '近7日');
  expect(takeAsked()).toEqual(['new 1 NEARLY_7D TOTAL_CLUES DESC', 'figures NEARLY_7D']);
  await press('近7日', '近7日', '关闭');
  expect(takeAsked()).toEqual([]);

  await press('新客排行', '访问时长');
  expect(takeAsked()).toEqual(['new 1 NEARLY_7D DURATION DESC']);
  await press('综合排行', '累计线索', '累计线索');
  expect(takeAsked()).toEqual(['all 1 TODAY_CLUES DESC', 'all 1 TOTAL_CLUES DESC']);
});

test('after a failure the rows stay if they are still in the chosen order, and go if they aren’t', async () => {
  await open();
  await press('综合排行');
  isBroken = true;
  act(() => screen.UNSAFE_getByType(PullScrollView).props.onRefresh());
  await pass();
  expect(screen.getByText('数据加载失败，请重试')).toBeOnTheScreen();
  expect(visitors()).toHaveLength(20);

  await press('累计线索');
  expect(visitors()).toHaveLength(0);
  isBroken = false;
  await press('重新试试');
  expect(visitors()).toHaveLength(20);
  expect(takeAsked().at(-1)).toBe('all 1 TOTAL_CLUES DESC');

  // The figures above the list fail together with it, and are loaded again by themselves.
  isBroken = true;
  await press('新客排行', '今日', '近7日');
  isBroken = false;
  takeAsked();
  await pass(2000);
  expect(takeAsked()).toEqual(['figures NEARLY_7D']);
});

test('at most one page a second is loaded, up to 50 rows; the screen with the whole list continues from there', async () => {
  const navigation = await open();
  await press('综合排行', '访问时长');
  takeAsked();
  scrollToEnd(1400);
  await pass(100);
  scrollToEnd(2500);
  await pass(100);
  expect(takeAsked()).toEqual(['all 2 DURATION DESC']);
  // The next page comes although the user has stopped scrolling.
  await pass(1000);
  expect(takeAsked()).toEqual(['all 3 DURATION DESC']);
  expect(visitors()).toHaveLength(50);
  await pass(2000);
  scrollToEnd(3000);
  await pass(2000);
  expect(takeAsked()).toEqual([]);

  await press('查看全部');
  const [name, params] = navigation.navigate.mock.lastCall as [string, {data: unknown[]}];
  expect(name).toBe('AllDataPage');
  const before = [...params.data];
  screen.unmount();
  await open(AllDataPage, params);
  expect(takeAsked()).toEqual([]);
  expect(visitors()).toHaveLength(60);
  expect(screen.getByText('刚刚看到这里了')).toBeOnTheScreen();
  scrollToEnd(3500);
  await pass();
  expect(takeAsked()).toEqual(['all 4 DURATION DESC']);
  expect(visitors()).toHaveLength(80);
  expect(params.data).toEqual(before);

  // In another order, no row is marked as read.
  await press('今日线索');
  expect(takeAsked()).toEqual(['all 1 TODAY_CLUES DESC']);
  scrollToEnd(1400);
  await pass(1500);
  scrollToEnd(2500);
  await pass();
  expect(visitors()).toHaveLength(60);
  expect(screen.queryByText('刚刚看到这里了')).toBeNull();
});

test('a visitor who has become a client opens as one, and after an edit each list loads again when it is shown', async () => {
  const navigation = await open();
  await press('活跃度异动', '综合排行');
  const openAt = (place: number) => {
    fireEvent.press(visitors()[place] as never);
    return navigation.dispatch.mock.lastCall?.[0].payload.params;
  };
  const place = visitors().findIndex((_row, i) => openAt(i).is_visitor === 'Y');
  const {visitor_id} = openAt(place);
  isBroken = true;
  takeAsked();
  act(() => {
    raiseEvent(MSG_UPDATE_TO_CLIENT, {client_id: 'C1', visitor_id, zuhe_code: 'Z1'});
    raiseEvent(MSG_MODIFY_CLIENT);
  });
  await pass();
  expect(takeAsked()).toEqual(['all 1 TODAY_CLUES DESC']);
  expect(openAt(place)).toMatchObject({visitor_id, is_visitor: 'N', client_id: 'C1', zuhe_code: 'Z1', index: 1});
  await press('活跃度异动');
  expect(takeAsked()).toEqual(['activity 1 ACTIVATION_NEARLY_7D DESC']);
});

test('if the two counts of new visitors differ, the list’s count is shown, with a notice that the user can close', async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const response = await fetch(request);
    if (!request.url.endsWith('/clue_stat')) {
      return response;
    }
    const answer = await response.json();
    return Response.json({...answer, data: {...answer.data, new_visitors: 777}});
  };
  const notice = '数据存在一定时间滞后，仅做参考';
  await open();
  expect(screen.queryByText('777')).toBeNull();
  expect(screen.getByText(notice)).toBeOnTheScreen();
  await press('关闭');
  expect(screen.queryByText(notice)).toBeNull();
  screen.unmount();
  await open();
  expect(screen.queryByText(notice)).toBeNull();
});

test.each([
  ['the overview', MADataOverviewPage, {}, ['new 1 TODAY TOTAL_CLUES DESC', 'figures TODAY']],
  // This screen starts with the rows that it is given.
  [
    'one whole list',
    AllDataPage,
    {pageIndex: 0, data: [{visitor_id: 'a', visitor_name: '昨日访客'}]},
    ['new 1 TODAY TOTAL_CLUES DESC'],
  ],
])('on a new day the old visitors go and new ones are asked for, in %s', async (_name, Page, params, questions) => {
  await open(Page as typeof MADataOverviewPage, params);
  expect(visitors().length).toBeGreaterThan(0);
  takeAsked();
  isBroken = true;
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  await pass();
  expect(takeAsked()).toEqual(questions);
  expect(visitors()).toEqual([]);
});
