/*
 * Runs the contest's main page against the sandbox and checks how it deals with sign-ups and pulls
 * that overlap. The sign-up screen itself is never drawn: `open` takes the callback from the
 * navigation call, and the tests call it with the result they need. Jest's clock moves only when a
 * test moves it, so a test decides what happens before an answer arrives.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {RefreshControl} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {authCompetition} from '../../../core/api/contest';
import {MoniChaojiMainPage} from './MoniChaojiMainPage';

// The web view for the contest's description is replaced by nothing, as the tests only look at the
// page's own texts.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

/**
 * Runs inside `act`, so the state changes that the answers cause are drawn before the next check.
 */
const answers = () => act(() => jest.advanceTimersByTimeAsync(100));

/** The home of a contest that the user has entered with its pass code, but not signed up to. */
const open = async () => {
  await authCompetition('qingnian');
  const {navigation} = playNavigation();
  render(<MoniChaojiMainPage navigation={navigation} route={{key: 'a', name: 'a', params: {match_code: 'QN2026'}}} />);
  await answers();
  fireEvent.press(screen.getByText('立即报名'));
  // The last dispatch is the one that the tap has just caused.
  const [{payload}] = navigation.dispatch.mock.calls.at(-1);
  return {signedUp: (result: object) => act(() => payload.params.callback(result)), form: payload.name, navigation};
};

/**
 * Doesn't wait for the answer, so a test can act in between.
 */
const pull = () => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');

test('an answer from before the sign-up does not undo it', async () => {
  const {signedUp, form} = await open();
  expect(form).toBe('GameUserInfoPage');
  // The order matters: the question leaves while the user isn't signed up, and the sign-up is
  // reported before the answer comes.
  pull();
  signedUp({participate_status: '2', portfolio_code: 'QN1'});
  await answers();
  expect(screen.getByText('我的竞赛')).toBeOnTheScreen();
  expect(screen.getByText('我的资料')).toBeOnTheScreen();
});

test('if a sign-up takes long, the user can pull the page to see whether it has succeeded', async () => {
  const {signedUp} = await open();
  signedUp({participate_status: '1', portfolio_code: ''});
  expect(screen.getByText('正在报名中，请稍后下拉刷新获取报名结果!')).toBeOnTheScreen();
  expect(screen.getByText('报名中...', {includeHiddenElements: true})).toBeOnTheScreen();
  // The dialog takes no tap while it appears.
  await act(() => jest.advanceTimersByTimeAsync(200));
  fireEvent.press(screen.getByText('我知道了'));
  // Gives the entry a portfolio in the sandbox's data, so the next pull learns that the sign-up
  // has succeeded.
  const [entry] = play.world().managers[0].entries;
  if (entry) {
    entry.portfolio = play.world().managers[0].entries[1]?.portfolio;
  }
  pull();
  await answers();
  expect(screen.getByText('我的竞赛')).toBeOnTheScreen();
});

test('a contest that has begun since its page was opened can be entered', async () => {
  const real = globalThis.fetch;
  let match_status = '1';
  // Passes each request on, and changes only `match_status` in the contest's details. The variable
  // is read per answer, so a later assignment affects the next one.
  globalThis.fetch = async (address, options) => {
    const response = await real(address, options);
    if (!String(address).includes('query_match_detail')) {
      return response;
    }
    const {data, ...others} = await response.json();
    return Response.json({...others, data: {...data, match_status}});
  };
  const {signedUp, navigation} = await open();
  signedUp({participate_status: '2', portfolio_code: 'QN1'});
  const opened = async () => {
    // Forgets earlier navigation, so that only what this tap opens is returned.
    navigation.dispatch.mockClear();
    fireEvent.press(screen.getByText('我的竞赛'));
    await answers();
    return navigation.dispatch.mock.calls.map(([{payload}]) => payload.params.url);
  };
  expect(await opened()).toEqual([]);
  // The page isn't opened again in between, so the second tap must find out the new status by
  // itself.
  match_status = '2';
  expect(await opened()).toEqual([expect.stringContaining('portfolio_code=QN1')]);
});
