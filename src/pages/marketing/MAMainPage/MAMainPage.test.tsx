/*
 * Runs the app's navigator against a sandbox and checks above all when clues lose their unread
 * mark, both in the sandbox's data and on the screen. The `fetch` set up in `beforeEach` looks at
 * `lost` and `user` for each request, so a test can make an operation fail or switch the manager
 * midway by assigning to them. Time is simulated and moves on only through `pass`, which the
 * helpers call after each step.
 */
import {createNavigationContainerRef, type ParamListBase} from '@react-navigation/native';
import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {sessionCookies} from '../../../../sandbox/session';
import type {Manager} from '../../../../sandbox/world/managers';
import {FPStackNavigator} from '../../../app/FPStackNavigator';
import {MSG_MODIFY_CLIENT} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {nameOf} from '../../../core/people/nameOf';
import {HomeMarketingCard} from '../../home/FirstPage/HomeMarketingCard';

// Charts are drawn in web views, which don't exist in tests.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();
const navigator = createNavigationContainerRef<ParamListBase>();

/** The operation that can't be reached. */
let lost = '';
let user: Manager;

/**
 * The async variant also lets promises settle between the timers, and `act` has React apply the
 * updates that follow.
 */
const pass = (time = 2000) => act(() => jest.advanceTimersByTimeAsync(time));

/**
 * Reads the sandbox's own data, not what the app shows. The default is evaluated at each call, so
 * it follows `user` when a test changes it.
 */
const unread = (of = user) => of.visits.filter(({isUnread}) => isUnread).map(({id}) => id);

/** A visitor comes back while the manager looks at the list. */
const visit = async (id: string) => {
  // Time moves on first, so that the visit is later than the last load.
  await pass();
  const [latest] = user.visits;
  user.visits.unshift({...(latest as Manager['visits'][0]), id, time: Date.now(), isUnread: true});
};

const press = async (label: string) => {
  fireEvent.press(screen.getByLabelText(label));
  await pass();
};

const pull = async () => {
  // `fireEvent` climbs from the search box to the nearest parent that handles `refresh`.
  fireEvent(screen.getByLabelText('搜索微信名/客户备注名'), 'refresh');
  await pass(500);
};

/** How many new clues the card on the home tab tells of. */
const told = () => within(screen.UNSAFE_getByType(HomeMarketingCard)).queryByText(/^\d+\+?$/)?.props.children;

const leave = async () => {
  act(() => navigator.goBack());
  await pass();
};

beforeEach(async () => {
  lost = '';
  [user] = play.world().managers;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (lost && request.url.includes(lost)) {
      // `fetch` rejects with this type of error when there is no connection.
      throw new TypeError('Failed to fetch');
    }
    // Built anew for each request, so the session changes as soon as `user` does.
    const cookies = Object.entries(sessionCookies(user)).map((pair) => pair.join('='));
    request.headers.set('cookie', cookies.join('; '));
    return fetch(request);
  };
  render(<FPStackNavigator firstScreen="Main" navigator={navigator} onStart={() => {}} />);
  await pass();
});

test('clues are marked as read when the user loads the list again or leaves it, but not those that came later', async () => {
  const before = unread();
  await press('营销助手');
  expect(unread()).toEqual(before);

  await visit('second');
  await pull();
  // The pull marks what was loaded before it. The second visit came later, so it is still unread
  // although the pull has loaded it.
  expect(unread()).toEqual(['second']);
  expect(screen.getByText('1条未读')).toBeOnTheScreen();

  await visit('third');
  await leave();
  expect(unread()).toEqual(['third']);
  expect(told()).toBe(1);
});

test('clues stay new when the list loads again because somebody was edited', async () => {
  const before = unread();
  await press('营销助手');
  // Changed directly in the sandbox, so the new name can reach the screen only if the list loads
  // again.
  user.visits.forEach(({visitor}) => {
    visitor.remarkName = '王芳';
  });
  act(() => raiseEvent(MSG_MODIFY_CLIENT));
  await pass();
  expect(screen.getAllByText(/^王芳/)).not.toEqual([]);
  expect(unread()).toEqual(before);
});

test('the button marks all clues as read, but not those that came after the list was loaded', async () => {
  await press('营销助手');
  await visit('second');
  fireEvent.press(screen.getByRole('button', {name: '一键已读'}));
  await pass();
  expect(unread()).toEqual(['second']);
  expect(screen.getAllByText(/条未读/)).toHaveLength(1);
});

test('if marking fails, the clues stay new, and the list tells of a failure', async () => {
  const before = unread();
  await press('营销助手');
  const shown = screen.getAllByText(/条未读/).length;
  expect(told()).toBeUndefined();
  lost = 'read_all';
  await pull();
  expect(screen.getByText('数据加载失败，请重试')).toBeOnTheScreen();
  expect(screen.getAllByText(/条未读/)).toHaveLength(shown);
  await leave();
  expect(unread()).toEqual(before);
  // The card gives the exact number up to 99; from 100 on it says `99+`.
  expect(told()).toBe(before.length > 99 ? '99+' : before.length);
});

test('a list that is still loading doesn’t say that it is empty when the user comes back from the search', async () => {
  const {fetch} = play;
  // The promise never settles, so the list is still loading when the search closes.
  play.fetch = (request: Request) => (request.url.endsWith('/last_clue') ? new Promise(() => {}) : fetch(request));
  await press('营销助手');
  await press('搜索微信名/客户备注名');
  fireEvent.press(screen.getByText('取消'));
  await pass();
  expect(screen.getByText('一键已读')).toBeOnTheScreen();
  expect(screen.queryByText('暂无数据')).toBeNull();
});

test('no clue is marked as read if the user leaves before the list has loaded', async () => {
  const before = unread();
  lost = 'last_clue';
  await press('营销助手');
  expect(screen.getByText(/网络出错啦/)).toBeOnTheScreen();
  await leave();
  expect(unread()).toEqual(before);
});

test('the next user’s clues stay new when the last user’s list closes', async () => {
  await press('营销助手');
  const next = play.world().managers[1] as Manager;
  // Each visit is copied, so that the two managers have the same ids but separate unread marks.
  next.visits = user.visits.map((one) => ({...one}));
  const before = unread(next);
  // From here on requests carry the next manager's session, while the open list still holds what
  // the last one loaded.
  user = next;
  GlobalData.userInfo = {userId: next.userId, userName: next.account};
  await leave();
  // Without an unread clue at the start, the comparison below would prove nothing.
  expect(before).not.toEqual([]);
  expect(unread()).toEqual(before);
});

test('a visitor who is made a client on their own page is marked as a client in the list, and can’t be added again', async () => {
  GlobalData.localData.is_first_open_client_detail = false;
  // The visitor to be added must not belong to a client yet, or the button to add them wouldn't be
  // there.
  const linked = new Set(user.clients.map(({record}) => record.related_visitor_id));
  const {visitor} = user.visits.find((one) => !linked.has(one.visitor.id)) as Manager['visits'][0];
  const name = nameOf({name: visitor.name, remark_name: visitor.remarkName});
  await press('营销助手');
  const stars = screen.getAllByLabelText('客户').length;

  fireEvent.press(screen.getByText(name));
  await pass();
  fireEvent.press(screen.getByText('添加至我的客户'));
  await pass();
  await leave();
  expect(screen.getAllByLabelText('客户')).toHaveLength(stars + 1);
  fireEvent.press(screen.getByText(name));
  await pass();
  expect(screen.queryByText('添加至我的客户')).toBeNull();
});
