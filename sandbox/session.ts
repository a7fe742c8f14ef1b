import {createHash} from 'node:crypto';
import type {Context} from 'hono';
import {deleteCookie, getCookie, setCookie} from 'hono/cookie';
import type {World} from './world/createWorld';
import type {Manager} from './world/managers';

const MONTH = 30 * 24 * 3600;

/** Proves a session. It depends only on the user, so users stay signed in when the sandbox starts again. */
const ticketOf = ({userId}: Manager) => createHash('sha256').update(`sandbox ${userId}`).digest('hex');

/** The cookies of a session. Scripts in a page can read who is signed in, but not the ticket that proves it. */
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

/** Ends a session without telling the app: the user is still signed in there, but the servers refuse the requests. */
export const endSession = (context: Context) => setCookie(context, 'ticket', 'expired', {path: '/', httpOnly: true});

export const signedIn = (context: Context, {managers}: World) => {
  const {userid, ticket} = getCookie(context);
  return managers.find((user) => user.userId === userid && ticketOf(user) === ticket);
};
