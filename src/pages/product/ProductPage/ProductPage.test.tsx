/*
 * Runs the whole data tab against a sandboxed server and fake timers. One test records the
 * requests for bank yields while tabs are pressed and the server fails for a while; the other
 * raises the permission event and checks whether the calculator's card appears and goes.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {ProductPage} from './ProductPage';

// Charts are drawn by a web view, which tests don't have.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

/**
 * Moves the fake clock on by a second inside `act`, so that pending answers arrive and are drawn
 * before the next check.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async () => {
  render(<ProductPage navigation={playNavigation().navigation} route={{key: 'a', name: 'ProductPage'}} />);
  await pass();
};

test('the yields of each kind of bank load when they are first shown, and again only after a failure', async () => {
  const asked: (string | null)[] = [];
  let isDown = false;
  // Kept so that requests the test doesn't care about, and those made while the server is up,
  // still get the sandbox's answers.
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {pathname, searchParams} = new URL(request.url);
    if (!pathname.endsWith('/get_rate')) {
      return fetch(request);
    }
    asked.push(searchParams.get('type'));
    return isDown ? new Response('', {status: 500}) : fetch(request);
  };
  await open();
  const select = async (bankType: string) => {
    fireEvent.press(screen.getByText(bankType));
    await pass();
  };
  isDown = true;
  await select('城商行');
  isDown = false;
  await select('全市场');
  // QSC was asked for on opening, without a press. Coming back to it asks nothing, as its rates
  // are already there.
  expect(asked).toEqual(['QSC', 'CSH']);
  await select('城商行');
  await select('全市场');
  await select('城商行');
  // The failed CSH is asked for once more on its second visit. The third visit adds nothing, since
  // the second one succeeded.
  expect(asked).toEqual(['QSC', 'CSH', 'CSH']);
});

test('the calculator is there as long as the institution grants it', async () => {
  const grant = (functions: Record<string, unknown>) =>
    act(() => {
      GlobalData.orgFuctionList = functions;
      raiseEvent(ORG_POWER_CHANGE);
    });
  const isThere = () => screen.queryByText('金账户模拟计算器') !== null;
  // Set before the page opens, because the card reads the permission when it is first drawn.
  GlobalData.orgFuctionList = null;
  await open();
  const seen = [isThere()];
  grant({YCZH: true});
  seen.push(isThere());
  grant({});
  expect([...seen, isThere()]).toEqual([false, true, false]);
});
