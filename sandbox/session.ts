import {createHash} from 'node:crypto';
import type {Context} from 'hono';
import {deleteCookie, getCookie, setCookie} from 'hono/cookie';
import type {World} from './world/createWorld';
import type {Manager} from './world/managers';

const MONTH = 30 * 24 * 3600;

/** Proves a session. Made from the user alone, so that whoever is signed in stays so when the sandbox starts anew. */
const ticketOf = ({userId}: Manager) => createHash('sha256').update(`sandbox ${userId}`).digest('hex');

/** The page may read who is signed in, but not what proves it. */
export const sessionCookies = (user: Manager) => ({userid: user.userId, u_name: user.account, ticket: ticketOf(user)});

export const signIn = (context: Context, user: Manager) => {
  for (const [name, value] of Object.entries(sessionCookies(user))) {
    setCookie(context, name, value, {path: '/', maxAge: MONTH, httpOnly: name === 'ticket'});
  }
};

export const signOut = (context: Context) => {
  for (const name of ['userid', 'u_name', 'ticket']) {
    deleteCookie(context, name, {path: '/'});
  }
};

/** The phone still believes in its session, and the servers don't. */
export const endSession = (context: Context) => setCookie(context, 'ticket', 'expired', {path: '/', httpOnly: true});

export const signedIn = (context: Context, {managers}: World) => {
  const {userid, ticket} = getCookie(context);
  return managers.find((user) => user.userId === userid && ticketOf(user) === ticket);
};
