import {COMMON_BUSS_CODE_COOKIE_INVALID, report} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import type {Failure, RequestOutcome} from '../api/requestTypes';
import {isLogin} from '../GlobalData';
import {keepAsking} from './keepAsking';

/** The answer to a request, or nothing if there is nothing to ask yet, as in `() => id && queryFund(id)`. */
export type Asked<Data> = Answer<Data> | false | '' | 0 | null | undefined;

/**
 * Returns a function that loads data from the servers and hands it to `use`. After a failure it tries again by itself: see
 * `keepAsking`. Only the answer to the newest request counts, as an older one may have been about another person. `missed` is
 * called when the first try fails, so that the screen can say something, but not when the repeated ones do.
 */
export const askUntilKnown = <Data>(
  ask: () => Asked<Data>,
  use: (data: Data) => void,
  isWanted: () => boolean,
  missed?: (failure: Failure) => void,
) => {
  let newest = {};
  /**
   * Whether the last request was sent for a signed-in user, or was refused because there was none. While nobody is signed in, a
   * repeated one would open the login page, which the user may have closed before.
   */
  let needsUser = false;
  /** Whether the user waits for an answer. A repeated request may have taken the place of the one that they have caused. */
  let isAwaited = false;
  /** `byItself` is true if the user hasn't caused this request, but an earlier failure, a login or a new day. */
  const load = async (byItself = false) => {
    if (byItself && needsUser && !isLogin()) {
      return;
    }
    needsUser = isLogin();
    isAwaited ||= !byItself;
    const question = {};
    newest = question;
    // A screen may load this at a login, which loads it anyway. What is wanted several times at one moment is asked for once.
    await null;
    if (question !== newest || !isWanted()) {
      return;
    }
    const take = again<Data>((...[isSucc, data, code, errorType]: RequestOutcome<Data>) => {
      if (question !== newest || !isWanted()) {
        return;
      }
      const mustTell = isAwaited;
      isAwaited = false;
      if (isSucc) {
        use(data);
      } else if (mustTell) {
        missed?.({isSucc, data, code, errorType});
      }
    });
    const answer = await ask();
    if (answer) {
      const {isSucc, data, code, errorType} = answer;
      needsUser ||= COMMON_BUSS_CODE_COOKIE_INVALID.includes(code as string);
      report(take, ...([isSucc, data, code, errorType] as RequestOutcome<Data>));
    }
  };
  const again = keepAsking(() => load(true), isWanted);
  return load;
};
