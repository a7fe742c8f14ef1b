import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {sessionCookies} from '../../../../sandbox/session';
import {PRODUCT_KINDS} from '../../../../sandbox/world/productKinds';
import {MSG_LOGIN, MSG_LOGOUT} from '../../../core/EventNames';
import {favouriteKinds} from '../../../core/FavTypeArray';
import {GlobalData} from '../../../core/GlobalData';
import {FavMainPage} from './FavMainPage';

const play = playSandbox();

/** Answers on their way to the app, and whether they are kept there. */
let held: (() => void)[] = [];
let isSlow = false;
let asked: {path: string; body: any}[] = [];

const userOf = (index: number) => play.world().managers[index] ?? play.world().managers[0];

beforeEach(() => {
  held = [];
  isSlow = false;
  asked = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const user = play.world().managers.find(({userId}) => userId === GlobalData.userInfo.userId);
    if (user) {
      const cookies = Object.entries(sessionCookies(user)).map((pair) => pair.join('='));
      request.headers.set('cookie', cookies.join('; '));
    }
    const text = await request.clone().text();
    if (request.url.includes('/self_pick/')) {
      asked.push({path: request.url.replace(/.*\//, ''), body: text ? JSON.parse(text) : null});
    }
    const answer = await fetch(request);
    if (isSlow) {
      await new Promise<void>((resolve) => held.push(resolve));
    }
    return answer;
  };
  // Each of two users has one favourite of a kind, and not the same one.
  for (const index of [0, 1]) {
    for (const {type} of favouriteKinds) {
      userOf(index).favourites[type] = [productOf(type, index).code];
    }
  }
});

const productOf = (type: string, index: number) => PRODUCT_KINDS[type]?.(play.world())[index] as Product;
type Product = {code: string; name: string};

const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

/** Everything arrives, the latest question's answer first. */
const arrive = async () => {
  while (held.length) {
    held.pop()?.();
    await pass(0);
  }
  await pass();
};

const open = async () => {
  const played = playNavigation();
  render(<FavMainPage navigation={played.navigation} route={{key: 'a', name: 'FavMainPage'}} />);
  await pass(0);
  return played;
};

const become = (userId: string) => {
  GlobalData.userInfo = {userId, userName: ''};
};
const tell = (event: string) => act(() => DeviceEventEmitter.emit(event));

/** What happens to the tab. Anything else is a text on it that is pressed. */
const STEPS: Record<string, (played: Played) => void> = {
  'comes back': ({cover, uncover}) => {
    cover();
    uncover();
  },
  'A signs in': () => {
    become(userOf(0).userId);
    tell(MSG_LOGIN);
  },
  'B signs in': () => {
    become(userOf(1).userId);
    tell(MSG_LOGIN);
  },
  // The app is told only when more is known of the user.
  'B signs in on the login page': ({cover, uncover}) => {
    cover();
    become(userOf(1).userId);
    uncover();
    tell(MSG_LOGIN);
  },
  'signs out': () => {
    become('');
    tell(MSG_LOGOUT);
  },
};
type Played = Awaited<ReturnType<typeof open>>;

/** The favourites in sight, and whose they are. */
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
])('late answers after %j leave "%s"', async (steps, left) => {
  isSlow = true;
  const played = await open();
  for (const step of steps) {
    if (STEPS[step]) {
      STEPS[step](played);
    } else {
      fireEvent.press(screen.getByText(step));
    }
    await pass(300);
  }
  expect(shown()).toEqual([]);
  await arrive();
  expect(shown().join()).toBe(left);
  expect(screen.getByLabelText('管理'))[left ? 'toBeEnabled' : 'toBeDisabled']();
});
