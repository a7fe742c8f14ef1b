import {GlobalData} from '../src/core/GlobalData';
import {createSandbox} from './createSandbox';
import type {ScenarioName} from './scenarios';
import {sessionCookies} from './session';

type Play = ReturnType<typeof createSandbox>;

/**
 * Makes `fetch` ask the sandbox's servers in all tests of a file. Each test gets new servers with fresh data. The test user is
 * signed in unless `signedIn` is false. A test fails if it makes a request that the servers can't answer.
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
