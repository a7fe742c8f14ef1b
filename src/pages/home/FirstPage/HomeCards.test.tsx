import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {createRef} from 'react';
import {Dimensions} from 'react-native';
import {drag} from '../../../../sandbox/drag';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_CHANGE_VISITOR_REMARKNAME, MSG_CLUES_SEEN, MSG_LOGOUT, ORG_STATUS_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData, INST_CHECK_SUCC, resetInstitution} from '../../../core/GlobalData';
import {allTool, KAOSHI, XUEXI} from '../../../core/HomeToolCatalog';
import {initGlobalValues} from '../../../core/session';
import {statusBarHeight, windowWidth} from '../../../tessara/ScreenMetrics';
import {HomeCards} from './HomeCards';
import {splitSubType} from './HomeMarketingCard';
import {formatCardDate, HomeReportCards} from './HomeReportCards';
import '../../../app/routes';

const play = playSandbox();

const BANNERS = '/bank/banner/list';
const TOOLS = '/bank/user/personalization/utility_menu/list';
const PERMISSIONS = '/bank/inst/check_inst_module_authority';
const CLUES = '/bank/promotion/user/visitor_list/last_clue_profile';
const TOPICS = '/bank/banknews/homepage/query_topics_list';
const REPORT = '/bank/topnews/report/summary';
const SUBSCRIPTIONS = '/bank/ipo_calendar/latest/abstract';

/** What the servers say in place of their own answer; an error when they can't be reached. */
let answers: Record<string, unknown> = {};
let asked: string[] = [];

beforeEach(() => {
  resetInstitution();
  answers = {};
  asked = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {pathname} = new URL(request.url);
    asked.push(pathname);
    if (!(pathname in answers)) {
      return fetch(request);
    }
    const answer = await answers[pathname];
    if (answer instanceof Error) {
      throw answer;
    }
    return Response.json(envelope(answer));
  };
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async () => {
  const {navigation, cover, uncover} = playNavigation();
  const cards = createRef<HomeCards>();
  render(<HomeCards ref={cards} navigation={navigation} />);
  const refresh = async () => {
    act(() => cards.current?.refresh());
    await pass(100);
  };
  await refresh();
  return {refresh, navigate: navigation.navigate, cover, uncover};
};

const menu = (codes: string) => ({utility_menu: codes.split(' ').map((code) => ({code}))});

test('the marketing card tells what a visitor did, and calls them by the name that the manager gave them', async () => {
  const clue = {clue_id: '1', visitor_id: 8801, action: '5', dialog_title: '了解您的理财需求', name: '听雨'};
  answers[CLUES] = {new_post_count: 1, clues: [clue]};
  await open();
  expect(screen.getByText('通过KYC助手录入了新消息')).toBeOnTheScreen();
  expect(screen.getByText('了解您的理财需求')).toBeOnTheScreen();
  act(() => raiseEvent(MSG_CHANGE_VISITOR_REMARKNAME, '王芳', '8801'));
  expect(screen.getByText('王芳(听雨)')).toBeOnTheScreen();
});

const tools = () => {
  const names = screen.getAllByRole('button').map((tile) => within(tile).queryAllByText(/./)[0]?.props.children);
  return names.slice(0, names.indexOf('更多') + 1).join(' ');
};

test('the tools are in the order of the user, without those that the institution refuses', async () => {
  answers[TOOLS] = menu('KAOSHI GONE CCZD JJJS YHLC JJPH SMJJ XTJJ BXJJ ZTJJ XFJJ CFGL');
  answers[PERMISSIONS] = {INST: true};
  const {refresh} = await open();
  expect(tools()).toBe('客户报告 银行理财 基金排行 私募基金 信托 保险 主题基金 新发基金 财务诊断 更多');
  expect([allTool.includes(KAOSHI), XUEXI.includes(KAOSHI)]).toEqual([false, false]);

  answers[TOOLS] = {utility_menu: [{code: 'KAOSHI', name: '考试中心'}, {code: 'CCZD'}]};
  answers[PERMISSIONS] = {INST: true, CYKS: true};
  await refresh();
  expect(tools()).toBe('考试中心 客户报告 更多');
  expect([allTool.includes(KAOSHI), XUEXI[0]]).toEqual([true, KAOSHI]);

  answers[TOOLS] = answers[PERMISSIONS] = new Error();
  await refresh();
  expect(tools()).toBe('考试中心 客户报告 更多');

  initGlobalValues();
  // The next user doesn't see the names that the server had for the last user's tools.
  expect(KAOSHI.toolName).toBe('从业考试');
});

test('a late answer and the tools of the user before are not shown', async () => {
  answers[TOOLS] = new Promise((resolve) => setTimeout(() => resolve(menu('YHLC')), 3000));
  const {refresh} = await open();
  answers[TOOLS] = menu('BXJJ');
  await refresh();
  await pass(5000);
  expect(tools()).toBe('保险 更多');

  GlobalData.userInfo.userId = '';
  answers[TOOLS] = {};
  await refresh();
  expect(tools()).toContain('客户报告 基金诊断 财富微店');
});

test('members of an institution see only pictures that lead to web pages, and each picture opens its own', async () => {
  answers[BANNERS] = [{url: 'ExamMainPage'}, {url: 'https://example.com/?a=1'}, {}].map((item) => ({
    ...item,
    new_picture: 'https://example.com/a.png',
  }));
  GlobalData.institution.type = INST_CHECK_SUCC;
  const {navigate} = await open();
  const opened = () => {
    fireEvent.press(screen.getByRole('imagebutton'));
    const [route, params] = navigate.mock.lastCall ?? [];
    return params?.url ?? route;
  };
  const webPage = `https://example.com/?a=1&statusHeight=${statusBarHeight()}`;
  expect(opened()).toBe(webPage);

  resetInstitution();
  act(() => raiseEvent(ORG_STATUS_CHANGE));
  expect(opened()).toBe('ExamMainPage');
  drag(screen.getByRole('imagebutton'), {dx: -windowWidth()});
  expect(opened()).toBe(webPage);
  expect(asked.filter((path) => path === BANNERS)).toHaveLength(1);
});

test('the clues are loaded again every five minutes, while the user is signed in and looks at them', async () => {
  const {refresh, cover, uncover} = await open();
  const minutes = async (count: number) => {
    asked = [];
    await pass(count * 60_000);
    return asked.filter((path) => path === CLUES).length;
  };
  expect([await minutes(4), await minutes(1), await minutes(10)]).toEqual([0, 1, 2]);
  cover();
  expect(await minutes(10)).toBe(0);
  uncover();
  expect(await minutes(5)).toBe(1);
  GlobalData.userInfo.userId = '';
  await refresh();
  expect(await minutes(10)).toBe(0);
  expect(screen.queryByText('暂无访客数据,快去分享资讯或产品吧～')).not.toBeNull();
});

test('the card says that there were no visitors only after the server has said so', async () => {
  const hasNone = () => screen.queryByText('暂无访客数据,快去分享资讯或产品吧～') !== null;
  answers[CLUES] = new Error();
  const {refresh} = await open();
  expect(hasNone()).toBe(false);
  answers[CLUES] = {new_post_count: 0, clues: []};
  await refresh();
  expect(hasNone()).toBe(true);
});

test('the number of new clues disappears when they are opened, until the server has counted again', async () => {
  answers[CLUES] = {new_post_count: 100, clues: [{name: '王五', remark_name: '老王', action: '5', unread: true}]};
  const {navigate} = await open();
  const comeBack = async (answer: unknown) => {
    fireEvent.press(screen.getByRole('button', {name: /老王/}));
    expect(navigate.mock.lastCall?.[0]).toBe('MAMainPage');
    expect(screen.queryByText('99+')).toBeNull();
    answers[CLUES] = answer;
    act(() => raiseEvent(MSG_CLUES_SEEN));
    await pass(100);
  };
  await comeBack(new Error());
  expect(screen.queryByText('99+')).toBeNull();
  answers[CLUES] = {new_post_count: 7, clues: []};
  await pass(2000);
  expect(screen.queryByText('7')).not.toBeNull();
});

test('a number that was asked for before the clues were opened isn’t shown', async () => {
  answers[CLUES] = new Promise((resolve) => setTimeout(() => resolve({new_post_count: 100, clues: []}), 3000));
  await open();
  fireEvent.press(screen.getByRole('button', {name: /营销助手/}));
  await pass(3000);
  expect(screen.queryByText('暂无访客数据,快去分享资讯或产品吧～')).not.toBeNull();
  expect(screen.queryByText('99+')).toBeNull();
});

test('cards whose first request failed load by themselves later', async () => {
  const paths = [BANNERS, TOOLS, PERMISSIONS, CLUES, TOPICS];
  const clue = {clue_id: '1', visitor_id: 8801, action: '5', name: '听雨'};
  answers = Object.fromEntries(paths.map((path) => [path, new Error()]));
  await open();
  const shown = () => [
    screen.queryAllByRole('imagebutton').length > 0,
    screen.queryByText('听雨') !== null,
    screen.queryByText('热点话题') !== null,
    tools(),
  ];
  expect(shown()).toEqual([false, false, false, expect.stringContaining('基金诊断')]);
  answers = {[TOOLS]: menu('YHLC JJJS'), [CLUES]: {new_post_count: 1, clues: [clue]}, [PERMISSIONS]: {JJJS: true}};
  await pass(2500);
  expect(shown()).toEqual([true, true, true, '银行理财 基金检索 更多']);
});

test('a tap on a failed report card loads it again, and doesn’t open the report', async () => {
  const failures = () => screen.queryAllByText(/获取失败，请点击刷新！/).map(({props}) => props.children.slice(0, 2));
  answers[REPORT] = answers[SUBSCRIPTIONS] = new Promise((resolve) => setTimeout(() => resolve(null), 3000));
  const {navigate, refresh} = await open();
  expect(failures()).toEqual([]);
  await pass(3000);
  expect(failures()).toEqual(['新闻', '打新']);

  answers[SUBSCRIPTIONS] = {exist: true, stocks: 2, bonds: 0};
  asked = [];
  fireEvent.press(screen.getByText('打新信息获取失败，请点击刷新！'));
  await pass(100);
  expect(asked).toEqual([SUBSCRIPTIONS]);
  expect([failures(), navigate.mock.calls]).toEqual([['新闻'], []]);
  expect(screen.queryByText('新股：2  新债：0')).not.toBeNull();

  // A number that the server doesn't send is unknown, not 0.
  answers[SUBSCRIPTIONS] = {exist: '1'};
  await refresh();
  expect(screen.queryByText('今日无打新')).toBeNull();
});

test("an institution's report disappears as soon as its manager signs out", async () => {
  answers[REPORT] = {org_type: 'Y', head_title: '内部早报'};
  const cards = createRef<HomeReportCards>();
  render(<HomeReportCards ref={cards} />);
  cards.current?.refresh();
  await pass(50);
  expect(screen.getByText('内部早报')).toBeTruthy();
  act(() => void raiseEvent(MSG_LOGOUT));
  expect(screen.queryByText('内部早报')).toBeNull();
});

test('a card that crashes leaves a gap, and is drawn again with the next refresh', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const {refresh} = await open();
  const draw = jest.spyOn(HomeReportCards.prototype, 'render').mockImplementation(() => {
    throw new Error('an answer that nobody expects');
  });
  await refresh();
  expect([screen.queryByText('热点话题'), screen.queryByLabelText('今日打新')]).toEqual([expect.anything(), null]);
  draw.mockRestore();
  await refresh();
  expect(screen.queryByText('宜')).not.toBeNull();
});

test.each([
  ['2026-12-17', '17 / 12月 2026 星期四'],
  ['2025-01-05', '5 / 1月 2025 星期日'],
  [String(new Date(2025, 0, 5, 9).getTime()), '5 / 1月 2025 星期日'],
  [String(new Date(2025, 0, 5, 9).getTime() / 1000), '5 / 1月 2025 星期日'],
  ['今天', '--'],
])('the date %s is written as %s', (text, shown) => {
  expect(formatCardDate(text)).toBe(shown);
});

test.each([
  ['基金 | 稳健理财', {tag: '基金', name: ' 稳健理财'}],
  ['基金 | ', {tag: '基金', name: ''}],
  ['基金 |', {tag: '基金', name: ''}],
  ['| 稳健理财', {tag: '', name: ''}],
  ['稳健理财', {tag: '', name: ''}],
  [undefined, {tag: '', name: ''}],
])('the kind and the name in %j', (text, parts) => {
  expect(splitSubType(text)).toEqual(parts);
});

test('the pictures stay as wide as the window when the phone is turned', async () => {
  await open();
  act(() => Dimensions.set({window: {width: 812, height: 375, scale: 2, fontScale: 1}}));
  expect(JSON.stringify(screen.toJSON())).toContain('"width":812');
});
