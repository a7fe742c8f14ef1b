import {GlobalData} from '../src/core/GlobalData';
import {createSandbox} from './createSandbox';
import type {ScenarioName} from './scenarios';
import {sessionCookies} from './session';

type Play = ReturnType<typeof createSandbox>;

/**
 * Puts the servers behind `fetch` for the tests of a file, each test with a world of its own. The test user is signed in
 * unless `signedIn` is false. A test that asks for something that the servers don't know fails.
 */
export const playSandbox = ({scenario, signedIn = true}: {scenario?: ScenarioName; signedIn?: boolean} = {}) => {
  const play = {} as Play;
  const realFetch = globalThis.fetch;

  beforeEach(() => {
    Object.assign(play, createSandbox({scenario}));
    const [user] = play.world().managers;
    const cookie = signedIn
      ? Object.entries(sessionCookies(user))
          .map((pair) => pair.join('='))
          .join('; ')
      : '';
    GlobalData.userInfo = {userId: signedIn ? user.userId : '', userName: signedIn ? user.account : ''};
    globalThis.fetch = async (address, options) => {
      const request = new Request(address, options);
      request.headers.set('cookie', cookie);
      return play.fetch(request);
    };
  });

  afterEach(() => {
    globalThis.fetch = realFetch;
    expect(play.faults).toEqual([]);
  });

  return play;
};
