import {report} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import type {Failure, RequestOutcome} from '../api/requestTypes';
import {keepAsking} from './keepAsking';
import {onlyNewest} from './onlyNewest';

/**
 * Something that is needed from the servers. Gives what asks for it. One lost request takes nothing away: see `keepAsking`. Of
 * several answers only the newest counts. `missed` hears of each failure, for what has to be said meanwhile.
 */
export const need = <Data>(
  ask: () => Answer<Data>,
  use: (data: Data) => void,
  isWanted: () => boolean,
  missed?: (failure: Failure) => void,
) => {
  const newest = onlyNewest();
  const load = async () => {
    const take = again<Data>(
      newest<Data>((...[isSucc, data, code, errorType]: RequestOutcome<Data>) => {
        if (!isWanted()) {
          return;
        }
        if (isSucc) {
          use(data);
        } else {
          missed?.({isSucc, data, code, errorType});
        }
      }),
    );
    const {isSucc, data, code, errorType} = await ask();
    report(take, ...([isSucc, data, code, errorType] as RequestOutcome<Data>));
  };
  const again = keepAsking(load, isWanted);
  return load;
};
