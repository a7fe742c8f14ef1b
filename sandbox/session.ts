import {createHash} from 'node:crypto';
import type {Context} from 'hono';
import {deleteCookie, getCookie, setCookie} from 'hono/cookie';
import type {Manager, World} from './world/createWorld';

const MONTH = 30 * 24 * 3600;
const COOKIES = ['userid', 'u_name', 'ticket'] as const;

/** Proves a session. Made from the user alone, so that whoever is signed in stays so when the sandbox starts anew. */
const ticketOf = ({userId}: Manager) => createHash('sha256').update(`sandbox ${userId}`).digest('hex');

/** The page may read who is signed in, but not what proves it. */
export const signIn = (context: Context, user: Manager) => {
  setCookie(context, 'userid', user.userId, {path: '/', maxAge: MONTH});
  setCookie(context, 'u_name', user.account, {path: '/', maxAge: MONTH});
  setCookie(context, 'ticket', ticketOf(user), {path: '/', maxAge: MONTH, httpOnly: true});
};

export const signOut = (context: Context) => {
  for (const name of COOKIES) {
    deleteCookie(context, name, {path: '/'});
  }
};

export const signedIn = (context: Context, {managers}: World) => {
  const {userid, ticket} = getCookie(context);
  return managers.find((user) => user.userId === userid && ticketOf(user) === ticket);
};
