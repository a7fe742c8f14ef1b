import {report} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import type {Failure, RequestOutcome} from '../api/requestTypes';
import {isLogin} from '../GlobalData';
import {keepAsking} from './keepAsking';

/** What is asked, or nothing for as long as there is nothing to ask: `() => id && queryFund(id)`. */
export type Asked<Data> = Answer<Data> | false | '' | 0 | null | undefined;

/**
 * Something that is needed from the servers. Gives what asks for it. One lost request takes nothing away: see `keepAsking`. Only
 * the newest question counts, as an older one may have been about somebody else. `missed` hears when it couldn't be had, for what
 * has to be said meanwhile, and not again of each further try.
 */
export const need = <Data>(
  ask: () => Asked<Data>,
  use: (data: Data) => void,
  isWanted: () => boolean,
  missed?: (failure: Failure) => void,
) => {
  let newest = {};
  /** Somebody was signed in. Once they have gone, a refusal would open the login, which nobody has asked for. */
  let isForUser = false;
  const load = async (byItself = false) => {
    if (byItself && isForUser && !isLogin()) {
      return;
    }
    isForUser = isLogin();
    const question = {};
    newest = question;
    const take = again<Data>((...[isSucc, data, code, errorType]: RequestOutcome<Data>) => {
      if (question !== newest || !isWanted()) {
        return;
      }
      if (isSucc) {
        use(data);
      } else if (!byItself) {
        missed?.({isSucc, data, code, errorType});
      }
    });
    const answer = await ask();
    if (answer) {
      const {isSucc, data, code, errorType} = answer;
      report(take, ...([isSucc, data, code, errorType] as RequestOutcome<Data>));
    }
  };
  const again = keepAsking(() => load(true), isWanted);
  return load;
};
