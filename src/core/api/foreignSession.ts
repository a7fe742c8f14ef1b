import {COOKIE_INVALID} from '../EventNames';
import {API} from '../environment';
import {raiseEvent} from '../events';
import {GlobalData, isLogin} from '../GlobalData';
import {getSessionOwner, syncCookies} from '../native/UserModule';

/** So long a page counts as open after it has closed: its last request may still be answered, and change the cookies. */
const LAST_ANSWER_MS = 60_000;

let openWebPages = 0;
/** A page was open since the cookies were last compared. */
let mayHaveChanged = false;

/**
 * Says that a web page is open. Returns the function that says that it has closed, or that the cookies were just read after its last
 * request (`isCompared`), as after a login.
 */
export const noteWebPage = () => {
  openWebPages += 1;
  mayHaveChanged = true;
  return (isCompared = false) => {
    if (isCompared) {
      openWebPages -= 1;
      mayHaveChanged = openWebPages > 0;
      return;
    }
    setTimeout(() => {
      openWebPages -= 1;
    }, LAST_ANSWER_MS);
  };
};

/**
 * Requests and web pages share their cookies. So a page that signs in with another account, which it can do unseen, changes the
 * account of all requests: what the user saves would be stored there, and what they see would come from there.
 *
 * Asks whose cookies they are, and ends the session if they are another user's. Fails then, and also if the host doesn't say
 * whose they are: a request that wasn't sent can be sent again, but a client who is stored in a stranger's account stays there.
 */
const compareCookies = async (isSent = false) => {
  const {userId} = GlobalData.userInfo;
  const isLast = openWebPages === 0;
  const owner = await getSessionOwner(API.baseUrl);
  if (GlobalData.userInfo.userId !== userId) {
    throw new Error('the user has changed');
  }
  if (owner === undefined) {
    if (isSent) {
      return;
    }
    throw new Error('the cookies are unknown');
  }
  if (owner && owner !== userId) {
    raiseEvent(COOKIE_INVALID);
    throw new Error('the cookies are of another user');
  }
  if (isLast && openWebPages === 0) {
    mayHaveChanged = false;
  }
};

/** What a request to the address has to wait for before it is sent, and before its answer counts. Usually nothing. */
export const ownSession = (url: string, isSent = false) =>
  mayHaveChanged && isLogin() && url.startsWith(API.baseUrl) ? compareCookies(isSent) : undefined;

/** For moments without a request: the app starts, or shows a web page, which sends requests of its own. */
export const endForeignSession = () => {
  if (isLogin()) {
    syncCookies();
    compareCookies().catch(() => {});
  }
};
