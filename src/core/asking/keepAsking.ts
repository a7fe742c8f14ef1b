import {COMMON_BUSS_SYSTEM_ERROR, ERROR_TYPE_BUSINESS, ERROR_TYPE_USER_GONE} from '../api/NetWorkUtils';
import type {Failure} from '../api/requestTypes';
import type {Guard} from './onlyNewest';

/** How long a failure waits for the next try. Each further pause is twice as long, up to the longest. */
const FIRST_PAUSE_MS = 2000;
const LONGEST_PAUSE_MS = 5 * 60_000;

/** The requests that have failed and wait until they are repeated. */
const waiting = new Set<() => void>();

/** Repeats all waiting requests at once. For when the app comes back to the front or has a network again. */
export const askAgainNow = () => {
  for (const tryAgain of [...waiting]) {
    tryAgain();
  }
};

/** Whether another try may succeed. If the server has refused, it would refuse again, and the login page might open once more. */
export const mayPass = ({errorType, code}: Pick<Failure, 'errorType' | 'code'>) =>
  errorType !== ERROR_TYPE_USER_GONE && (errorType !== ERROR_TYPE_BUSINESS || code === COMMON_BUSS_SYSTEM_ERROR);

/** Whether the servers may have done what failed. If the session has ended meanwhile, their answer reaches nobody. */
export const mayHaveActed = (failure: Pick<Failure, 'errorType' | 'code'>) =>
  failure.errorType === ERROR_TYPE_USER_GONE || mayPass(failure);

/**
 * Repeats a request that the app sends by itself, and that no user would think of repeating. Returns a wrapper for the request's
 * callback. After a failure `ask` runs again, with ever longer pauses, until an answer comes or `isWanted` returns false. If
 * another user has signed in by then, the request is sent for them.
 *
 * For data that a screen needs use `need`, which does this and more. Use this for what a screen saves, and for requests that
 * belong to no screen:
 *
 *     const again = keepAsking(() => registerPhone());
 *     const registerPhone = () => postPhone(again((isSucc, phone) => …));
 */
export const keepAsking = (ask: () => void, isWanted = () => true): Guard => {
  let question = {};
  let pause = FIRST_PAUSE_MS;
  /** Whether it is `tryAgain` that sends the next request. */
  let isRepeated = false;
  let timer: ReturnType<typeof setTimeout>;

  const stop = () => {
    clearTimeout(timer);
    waiting.delete(tryAgain);
  };
  const tryAgain = () => {
    stop();
    if (isWanted()) {
      isRepeated = true;
      ask();
    }
  };

  return (use) => {
    stop();
    // When somebody else asks, such as a user who pulls to refresh, the pauses start anew.
    pause = isRepeated ? Math.min(2 * pause, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS;
    isRepeated = false;
    const ours = {};
    question = ours;
    return (...outcome: any[]) => {
      const [isSucc, , code, errorType] = outcome;
      if (!isSucc && question === ours && mayPass({errorType, code})) {
        waiting.add(tryAgain);
        timer = setTimeout(tryAgain, pause);
      }
      (use as ((...outcome: any[]) => void) | null)?.(...outcome);
    };
  };
};
