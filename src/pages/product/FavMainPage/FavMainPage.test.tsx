/*
 * Drives the favourites tab against a sandbox server and checks what is in sight after taps,
 * logins, failed requests, late answers and visits to other screens. `open` renders the tab,
 * `press` and `STEPS` act on it, and `shown`, `arranged` and `lastSort` read the outcome. The
 * helpers share `held`, `isSlow` and `asked`, which are reset before each test. Time stands still
 * under Jest's fake timers until `pass` moves it on. Favourites that the first load should find
 * must be set before `open`.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {sessionCookies} from '../../../../sandbox/session';
import {PRODUCT_KINDS} from '../../../../sandbox/world/productKinds';
import {MSG_LOGIN, MSG_LOGOUT, MSG_STAR_CHANGED, PRESS_TAB} from '../../../core/EventNames';
import {type AppEvent, raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {favouriteKinds} from '../../../core/products/FavTypeArray';
import {FavMainPage} from './FavMainPage';

const play = playSandbox();

/** While `isSlow` is set, the answers to the app wait here until `arrive` lets them through. */
let held: (() => void)[] = [];
/**
 * Checked when the server has answered, not when the request is sent.
 */
let isSlow = false;
/**
 * The requests under `/self_pick/` in the order they were sent, each with the last part of its
 * path. Tests empty it to look at one action alone.
 */
let asked: {path: string; body: any}[] = [];

/**
 * Falls back to the first manager when the world has none at this index.
 */
const userOf = (index: number) => play.world().managers[index] ?? play.world().managers[0];

beforeEach(() => {
  held = [];
  isSlow = false;
  asked = [];
  const {fetch} = play;
  // The cookie is set from whoever is signed in when the request is sent. An answer that is held
  // back therefore still belongs to that user, even if another one has signed in since.
  play.fetch = async (request: Request) => {
    const user = play.world().managers.find(({userId}) => userId === GlobalData.userInfo.userId);
    if (user) {
      const cookies = Object.entries(sessionCookies(user)).map((pair) => pair.join('='));
      request.headers.set('cookie', cookies.join('; '));
    }
    // Reads a clone, because a body can be read only once and the server still needs it.
    const text = await request.clone().text();
    if (request.url.includes('/self_pick/')) {
      asked.push({path: request.url.replace(/.*\//, ''), body: text ? JSON.parse(text) : null});
    }
    // The server answers before the wait, so a held answer shows the state at the time of the
    // request and can be out of date on arrival.
    const answer = await fetch(request);
    if (isSlow) {
      await new Promise<void>((resolve) => held.push(resolve));
    }
    return answer;
  };
  // Two users have one favourite of each kind, but not the same ones.
  for (const index of [0, 1]) {
    // User A gets the first product of each kind and user B the second, so a name in sight tells
    // whose list it came from.
    for (const {type} of favouriteKinds) {
      userOf(index).favourites[type] = [productOf(type, index).code];
    }
  }
});

const productOf = (type: string, index: number) => PRODUCT_KINDS[type]?.(play.world())[index] as Product;
type Product = {code: string; name: string};

/**
 * Runs inside `act`, so that the timers, the promises they settle and the redraws that follow are
 * done before the test looks.
 */
const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

/** Lets all waiting answers through, beginning with the answer to the latest request. */
const arrive = async () => {
  // Gives requests that are still on their way time to reach `held`.
  await pass();
  // An answer may lead to new requests, whose answers are held too, so this goes on until none is
  // left.
  while (held.length) {
    held.pop()?.();
    await pass();
  }
};

const open = async () => {
  const played = playNavigation();
  render(<FavMainPage navigation={played.navigation} route={{key: 'a', name: 'FavMainPage'}} />);
  await pass(0);
  return played;
};

/**
 * Changes the user without telling the app. An event has to follow, or a return to the tab.
 */
const become = (userId: string) => {
  GlobalData.userInfo = {userId, userName: ''};
};
const tell = (event: AppEvent) => act(() => raiseEvent(event));

/** What a step of a test does. A step that has no name here is a text on the tab, which is pressed. */
const STEPS: Record<string, (played: Played) => void | Promise<void>> = {
  'answers come': () => arrive(),
  'comes back': ({cover, uncover}) => {
    cover();
    uncover();
  },
  'A signs in': () => {
    // The user must change before the event, because the page compares the user ids at the moment
    // it hears it.
    become(userOf(0).userId);
    tell(MSG_LOGIN);
  },
  'B signs in': () => {
    become(userOf(1).userId);
    tell(MSG_LOGIN);
  },
  'B signs in on the login page': ({cover, uncover}) => {
    // The event comes while the tab is covered, so the page must put off loading until it is
    // uncovered.
    cover();
    become(userOf(1).userId);
    tell(MSG_LOGIN);
    uncover();
  },
  'signs out': () => {
    become('');
    tell(MSG_LOGOUT);
  },
};
type Played = Awaited<ReturnType<typeof open>>;

/** The favourites in sight: for each its kind and its owner, such as "理财A". */
const shown = () =>
  favouriteKinds.flatMap(({type, title}) =>
    ['A', 'B'].filter((_, index) => screen.queryByText(productOf(type, index).name)).map((user) => title + user),
  );

test.each([
  [['理财'], '理财A'],
  [['理财', 'comes back', '保险'], '保险A'],
  [['signs out'], ''],
  [['B signs in'], '非货基B'],
  [['理财', 'signs out', 'B signs in'], '理财B'],
  [['理财', 'B signs in on the login page', '非货基'], '非货基B'],
  [['组合', 'B signs in', '产品'], '非货基B'],
  [['signs out', '私募', 'comes back', 'A signs in'], '私募A'],
  [['B signs in', 'signs out', 'comes back'], ''],
  [['B signs in', 'A signs in', '信托'], '信托A'],
  [['answers come', 'signs out'], ''],
  [['answers come', '理财', 'answers come', '非货基', 'B signs in', '理财'], '理财B'],
  [['answers come', 'B signs in on the login page', 'comes back'], '非货基B'],
])('late answers after %j leave "%s"', async (steps, left) => {
  // Set before `open`, so that the answer to the very first load is held as well. In the row "理财,
  // signs out, B signs in", answers for A may then arrive after those for B, and still only "理财B"
  // may be left.
  isSlow = true;
  const played = await open();
  for (const step of steps) {
    if (STEPS[step]) {
      await STEPS[step](played);
    } else {
      fireEvent.press(screen.getByText(step));
    }
    await pass(300);
  }
  // Before the last answers arrive, the list may be empty or already right, but must not show
  // anything else.
  expect(['', left]).toContain(shown().join());
  await arrive();
  expect(shown().join()).toBe(left);
  // The button follows the rows: it is disabled when nothing is left to manage.
  expect(screen.getByLabelText('管理'))[left ? 'toBeEnabled' : 'toBeDisabled']();
});

const press = async (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
    await pass();
  }
};
/** The names in the management panel, from the top. */
const arranged = () => screen.queryAllByLabelText(/^置顶/).map(({props}) => props.accessibilityLabel.slice(2));

/**
 * Null when the latest list was asked for without a sort.
 */
const lastSort = () => asked.filter(({path}) => path === 'list').at(-1)?.body.sort;

test('the headings sort on the server, and stay when the rows fail to load', async () => {
  await open();
  expect(lastSort()).toBeNull();
  await press('理财', '预期收益');
  expect(lastSort()).toEqual({sort_name: '预期收益', order: 'DESC'});
  await press('预期收益');
  expect(lastSort()).toEqual({sort_name: '预期收益', order: 'ASC'});
  const {fetch} = play;
  // This also bypasses the log in `asked`, so the sort checked at the end comes from the retry and
  // not from the failed request.
  play.fetch = async () => new Response('', {status: 500});
  await press('产品期限');
  expect([shown(), screen.getByText('预期收益')]).toEqual([[], expect.anything()]);
  play.fetch = fetch;
  fireEvent.press(screen.getByText(/重新试试/));
  await pass();
  expect([lastSort(), shown()]).toEqual([{sort_name: '产品期限', order: 'DESC'}, ['理财A']]);
});

test('the panel arranges the manager’s own order, even while a column sorts the list', async () => {
  // The manager's own order begins with the lowest yield, the column with the highest.
  const byYield = new Map(play.world().banks.map((bank) => [bank.low, bank]));
  // The map keeps one product per yield, so the order has no ties. These are the four highest
  // yields, lowest first, the reverse of a descending column.
  const own = [...byYield.values()].sort((one, other) => (one.low ?? 0) - (other.low ?? 0)).slice(-4);
  const codes = own.map(({code}) => code);
  userOf(0).favourites.bank = codes;
  await open();
  await press('理财', '预期收益');
  isSlow = true;
  // The user sorts again before the panel has opened, so it must not open any more.
  fireEvent.press(screen.getByLabelText('管理'));
  await press('预期收益');
  await arrive();
  // A second tap on a sorted heading would give ASC. DESC shows that the tap on "管理" had already
  // taken the sort off.
  expect([arranged(), lastSort()]).toEqual([[], {sort_name: '预期收益', order: 'DESC'}]);
  fireEvent.press(screen.getByLabelText('管理'));
  expect(arranged()).toEqual([]);
  await arrive();
  expect(arranged()).toEqual(own.map(({name}) => name));

  isSlow = false;
  fireEvent.press(screen.getByLabelText(`置顶${own[2]?.name}`));
  await press('完成');
  // Moving the third to the top turns 0, 1, 2, 3 into 2, 0, 1, 3. The rest keep their order.
  expect(userOf(0).favourites.bank).toEqual([codes[2], codes[0], codes[1], codes[3]]);
});

test('a favourite that was deleted doesn’t come back when the others can’t be loaded', async () => {
  // Both belong to user A here. `shown` still calls the second one "非货基B", as its letter stands
  // for the product's index.
  const [gone, left] = [productOf('other_fund', 0), productOf('other_fund', 1)];
  userOf(0).favourites.other_fund = [gone.code, left.code];
  await open();
  fireEvent.press(screen.getByLabelText('管理'));
  await pass();
  fireEvent.press(screen.getByLabelText(`删除${gone.name}`));
  await pass();
  fireEvent.press(screen.getAllByText('删除')[0] as never);
  await pass();
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  await press('完成');
  expect(shown()).toEqual([]);
  play.fetch = fetch;
  await press('网络出错啦，重新试试');
  expect(shown()).toEqual(['非货基B']);
});

test('after a search the tab shows the kind that was searched, and the comparison opens with that kind', async () => {
  const {navigation} = await open();
  fireEvent.press(screen.getByLabelText('搜索'));
  const [page, {index, callback}] = navigation.navigate.mock.lastCall ?? [];
  expect([page, index]).toEqual(['SearchFavAllPage', 0]);
  // Without a kind the callback finds no index and the tab stays where it is.
  await act(async () => callback());
  await pass();
  expect(shown()).toEqual(['非货基A']);
  await act(async () => callback('bank'));
  await pass();
  expect(shown()).toEqual(['理财A']);
  await press('产品对比');
  expect(navigation.navigate).toHaveBeenLastCalledWith('ProductComparePage', {initPage: 1, fromFav: true});
  await press('信托');
  // Trusts can't be compared, so the button is gone and not just disabled.
  expect(screen.queryByText('产品对比')).toBeNull();
});

test('portfolios are shown anew when the server has computed what they earned', async () => {
  const {portfolios, favourites} = userOf(0);
  const [portfolio] = portfolios;
  favourites.portfolio = [portfolio?.code ?? ''];
  const {navigation} = await open();
  await press('组合');
  asked = [];
  act(() => raiseEvent(PRESS_TAB, 'FavMainPage'));
  await pass();
  // The order matters: a list loaded before the computation would show the old profits.
  expect(asked.map(({path}) => path)).toEqual(['calculate_portfolio_profit', 'list']);
  await press('修改资料');
  expect(navigation.navigate).toHaveBeenLastCalledWith('BrowserPage', {
    hideHead: true,
    url: expect.stringContaining(`fundcombination/edit?code=${portfolio?.code}`),
  });
});

test('a login on the login page loads the list in sight once', async () => {
  const played = await open();
  await pass();
  asked = [];
  await STEPS['B signs in on the login page']?.(played);
  await pass();
  // The login finds the tab covered and loads no list, coming back loads it once. The computed
  // profit reloads only portfolios, which aren't in sight.
  expect(asked.map(({path}) => path)).toEqual(['list', 'calculate_portfolio_profit']);
  expect(shown()).toEqual(['非货基B']);
});

test('what another screen changed shows in every list after coming back', async () => {
  const {cover, uncover} = await open();
  await press('理财');
  cover();
  // One list is in sight and the other was loaded earlier. Both must be loaded anew, the hidden
  // one when it is opened.
  for (const type of ['bank', 'other_fund']) {
    userOf(0).favourites[type]?.unshift(productOf(type, 1).code);
  }
  uncover();
  await pass();
  expect(shown()).toEqual(['理财A', '理财B']);
  await press('非货基');
  expect(shown()).toEqual(['非货基A', '非货基B']);
});

test('the panel opens with what the server has now, and not at all once the manager has left the tab', async () => {
  const {cover, uncover} = await open();
  const manage = () => fireEvent.press(screen.getByLabelText('管理'));
  await pass();
  cover();
  userOf(0).favourites.other_fund?.push(productOf('other_fund', 1).code);
  isSlow = true;
  uncover();
  manage();
  expect(arranged()).toHaveLength(0);
  // Leaving the tab cancels the waiting panel, so the rows that arrive later must not open it.
  cover();
  uncover();
  await arrive();
  expect(arranged()).toHaveLength(0);
  manage();
  // The rows are there by now, so the panel opens at once, with the favourite added meanwhile.
  expect(arranged()).toHaveLength(2);
});

describe('an order that isn’t saved yet', () => {
  const funds = () =>
    [0, 1, 2, 3].map((index) => productOf('other_fund', index)) as [Product, Product, Product, Product];
  const favourites = (...products: Product[]) => {
    userOf(0).favourites.other_fund = products.map(({code}) => code);
  };

  /** Opens the panel with three favourites, and moves the last one to the top. */
  const arrange = async () => {
    const [one, two, three] = funds();
    favourites(one, two, three);
    const played = await open();
    await pass();
    fireEvent.press(screen.getByLabelText('管理'));
    // The panel now has the order three, one, two, which the server doesn't know yet.
    fireEvent.press(screen.getByLabelText(`置顶${three.name}`));
    return played;
  };

  /** The name of the first favourite in the panel. Its button "置顶" is the only one that is disabled. */
  const first = () => screen.queryByRole('button', {name: /^置顶/, disabled: true})?.props.accessibilityLabel.slice(2);

  test('stays while another screen or a logout covers it, and saving it keeps what has changed meanwhile', async () => {
    const played = await arrange();
    const [one, , three, added] = funds();
    expect(first()).toBe(three.name);
    played.cover();
    // Meanwhile the server has added, one, three: the second fund is gone and a new one is on top.
    favourites(added, one, three);
    played.uncover();
    tell(MSG_STAR_CHANGED);
    await pass();
    expect(first()).toBe(three.name);
    STEPS['signs out']?.(played);
    expect(first()).toBeUndefined();
    STEPS['A signs in']?.(played);
    await pass();
    expect(first()).toBe(three.name);
    await press('完成');
    // The new fund keeps its place, the removed one doesn't return, and three stays ahead of one
    // as arranged.
    expect(userOf(0).favourites.other_fund).toEqual([added, three, one].map(({code}) => code));
  });

  test('is only dropped by the back key if the user agrees', async () => {
    await arrange();
    // "继续编辑" comes first because the panel must survive it for the second round.
    for (const [answer, name] of [
      ['继续编辑', funds()[2].name],
      ['离开', undefined],
    ] as const) {
      await pass();
      act(() => DeviceEventEmitter.emit('hardwareBackPress'));
      await pass();
      await press(answer);
      expect(first()).toBe(name);
    }
  });

  test('is dropped after a tap on the tab', async () => {
    await arrange();
    act(() => raiseEvent(PRESS_TAB, 'FavMainPage'));
    // No question is asked here, unlike with the back key.
    expect(first()).toBeUndefined();
  });
});
