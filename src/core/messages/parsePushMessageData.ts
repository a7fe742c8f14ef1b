import {Logger} from '../Logger';
import {mayOpenFromOutside} from '../mayOpenFromOutside';
import type {ScreenName} from '../navigation';
import {isRecord} from '../texts/json';

/** What a push message, or a row of the message centre, carries. */
export type PushMessage = {sid?: string; url?: string; action?: string};

/**
 * The screen that a message opens. Its parameters are of any kind, as the screen is, and may ask for the gates of `gotoPage` with
 * `needLogin` and `orgAuth`.
 */
export type PushTarget = {pageName: ScreenName; params?: any};

/** An action reads "zeda://ventaro/PageName?params=", with the parameters as JSON in Base64. */
const ACTION = /^zeda:\/\/ventaro\/([^?]+)(?:\?(.*))?$/s;
const PARAMS = /(?:^|&)params=([^&]+)/;

/** Those about performance reports. */
export const PERFORMANCE_PAGES: ScreenName[] = ['YejiWorkMainPage', 'YejiDianPingDetailPage'];

export const parsePushMessageData = (message: PushMessage | null | undefined): PushTarget | null => {
  Logger.log('PushUtils', 'parsePushMessageData', JSON.stringify(message));
  if (message?.sid) {
    return {pageName: 'ChatPage', params: {sid: message.sid, orgAuth: 'AIMP', needLogin: true}};
  }
  if (message?.url) {
    return {pageName: 'BrowserPage', params: {url: message.url, hideHead: false}};
  }
  const [, pageName, query = ''] = ACTION.exec(message?.action ?? '') ?? [];
  if (!pageName || !mayOpenFromOutside(pageName)) {
    return null;
  }
  const encoded = PARAMS.exec(query)?.[1];
  const params = encoded ? decodeParams(encoded) : undefined;
  return params === null ? null : {pageName, params: withGates(pageName, params)};
};

const withGates = (pageName: ScreenName, params: PushTarget['params']) => {
  if (pageName === 'ChatPage') {
    return {...params, needLogin: true};
  }
  // Whoever isn't signed in has no permission, and would be refused in place of being asked who they are.
  return PERFORMANCE_PAGES.includes(pageName) ? {orgAuth: 'YJHB', needLogin: true, ...params} : params;
};

/** Null for what can't be read: a screen without its parameters would show nothing, or something else. */
const decodeParams = (encoded: string): Record<string, unknown> | null => {
  try {
    // On its way a "+" may have turned into a blank. The phone's engine has no decoder for UTF-8 but this one.
    const bytes = atob(encoded.replaceAll(' ', '+'));
    const text = decodeURIComponent(
      bytes.replace(/./gs, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`),
    );
    Logger.log('PushUtils', 'decodeBase64', text);
    const params = JSON.parse(text);
    return isRecord(params) && !Array.isArray(params) ? params : null;
  } catch {
    return null;
  }
};
