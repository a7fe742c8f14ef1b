import {COMMON_BUSS_SYSTEM_ERROR, ERROR_TYPE_BUSINESS, ERROR_TYPE_USER_GONE} from '../api/NetWorkUtils';
import type {Failure} from '../api/requestTypes';
import type {Guard} from './onlyNewest';

/** How long a failure waits for the next try. Each further pause is twice as long, up to the longest. */
const FIRST_PAUSE_MS = 2000;
const LONGEST_PAUSE_MS = 5 * 60_000;

/** What waits for another try. */
const waiting = new Set<() => void>();

/** The app is looked at again, or has another network: nobody waits any longer. */
export const askAgainNow = () => {
  for (const tryAgain of [...waiting]) {
    tryAgain();
  }
};

/** Another try changes nothing about a refusal, and may open the login once more. */
export const mayPass = ({errorType, code}: Pick<Failure, 'errorType' | 'code'>) =>
  errorType !== ERROR_TYPE_USER_GONE && (errorType !== ERROR_TYPE_BUSINESS || code === COMMON_BUSS_SYSTEM_ERROR);

/**
 * For what the app asks by itself, where nobody would think of another try: after a failure `ask` runs again, until an answer
 * comes or nobody wants it any more. It asks for whoever is signed in by then. What a screen needs comes by `need`, which does this
 * and more; what it saves, and what no screen asks for, has its own:
 *
 *     const again = keepAsking(() => registerPhone());
 *     const registerPhone = () => postPhone(again((isSucc, phone) => …));
 */
export const keepAsking = (ask: () => void, isWanted = () => true): Guard => {
  let question = {};
  let pause = FIRST_PAUSE_MS;
  let nextPause = FIRST_PAUSE_MS;
  let timer: ReturnType<typeof setTimeout>;

  const stop = () => {
    clearTimeout(timer);
    waiting.delete(tryAgain);
  };
  const tryAgain = () => {
    stop();
    if (isWanted()) {
      nextPause = Math.min(2 * pause, LONGEST_PAUSE_MS);
      ask();
    }
  };

  return (use) => {
    stop();
    pause = nextPause;
    // Whoever asks without having waited, such as a pull at the screen, begins anew.
    nextPause = FIRST_PAUSE_MS;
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
