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
 * The address that a copied or typed text begins with. What follows, a client's number perhaps, is no server's business: in
 * Chinese it often follows without a blank, behind punctuation that an address only holds escaped.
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
 * A script that tells a web page of ours who looks at it while nobody is signed in; empty when there is no such id. It runs on
 * every page, and strangers' learn nothing.
 */
export const appendingTempUseridCookie = () => {
  const ours = [API.baseUrl.replace(/^\w+:\/\/|:\d+$/g, ''), settings.cookieDomain.replace(/^\./, '')];
  const isOurs = `${JSON.stringify(ours)}.some(function(host){return ("."+location.hostname).endsWith("."+host)})`;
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
