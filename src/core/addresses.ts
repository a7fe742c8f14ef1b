import {Linking} from 'react-native';
import {API, httpOrs} from './environment';
import {GlobalData} from './GlobalData';
import settings from './settings';

/** "a=1;b=2" by name. The values stay as they are, escapes included. */
const readPairs = (text: string, separator: string): Record<string, string> =>
  Object.fromEntries(
    text
      .split(separator)
      .map((piece) => piece.trim())
      .filter((piece) => piece.indexOf('=') > 0)
      .map((piece) => {
        const at = piece.indexOf('=');
        return [piece.slice(0, at).trim(), piece.slice(at + 1).trim()];
      }),
  );

export const parseCookie = (text?: string | null) => (text ? readPairs(text, ';') : null);

/** The cookies without the one that remembers the login name. */
export const fliterCookie = (text?: string | null) =>
  text
    ? text
        .split(';')
        .filter((piece) => !piece.startsWith('qrk_login_uname'))
        .map((piece) => `${piece};`)
        .join('')
    : null;

/** What follows the question mark of a web address, by name; null without one. */
export const getUrlParam = (url?: string | null) => {
  const start = url?.startsWith('http') ? url.indexOf('?') : -1;
  return url && start >= 0 ? readPairs(url.slice(start + 1), '&') : null;
};

/**
 * The web address at the start of a copied or typed text. The rest may be private, such as a client's phone number, and must not
 * be sent to a server. In Chinese it often follows without a space. So the address also ends at Chinese punctuation, which is
 * always escaped inside an address.
 */
export const addressIn = (text: string) => /^[^\s\u2000-\u206f\u3000-\u303f\uff00-\uffef]*/.exec(text)?.[0] ?? '';

/** Servers send some addresses without their scheme, cut at different places. */
export const urlWrapScheme = (url: string) => {
  if (!url || url.startsWith('http')) {
    return url;
  }
  if (url.startsWith(':')) {
    return httpOrs() + url;
  }
  return `${httpOrs()}:${url.startsWith('//') ? '' : '//'}${url}`;
};

/**
 * Compares the ends of two texts in a page that may be anybody's. Such a page can replace every method of texts and lists, and so
 * answer the question itself. It can't replace a text's letters, its length or `===`.
 */
const ENDS_WITH = `function(text,end){
  if(text.length<end.length)return false;
  for(var i=1;i<=end.length;i++)if(text[text.length-i]!==end[end.length-i])return false;
  return true}`;

/**
 * A script that gives web pages the id that stands for a user who isn't signed in; empty when there is no such id. It runs on
 * every page, so it checks the page's host itself: only our own pages may learn the id.
 */
export const appendingTempUseridCookie = () => {
  const ours = [API.baseUrl.replace(/^\w+:\/\/|:\d+$/g, ''), settings.cookieDomain.replace(/^\./, '')];
  const isOurs = ours.map((host) => `(${ENDS_WITH})("."+location.hostname,${JSON.stringify(`.${host}`)})`).join('||');
  return GlobalData.tempUid
    ? `if(${isOurs})document.cookie="tempUserid=${encodeURIComponent(GlobalData.tempUid)}"`
    : '';
};

const orFalse = async <Answer>(ask: () => Promise<Answer>) => {
  try {
    return await ask();
  } catch {
    return false;
  }
};

/** Whether another app can open the address. */
export const canOpenUrl = async (url: string, callback?: (canOpen: boolean) => void) =>
  callback?.(await orFalse(() => Linking.canOpenURL(url)));

/** Opens the address in the app that it belongs to. The answer is false when that failed. */
export const openUrl = async (url: string, callback?: (result: unknown) => void) => {
  const result = await orFalse(() => Linking.openURL(url));
  callback?.(result);
};
