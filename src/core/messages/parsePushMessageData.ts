import {Logger} from '../Logger';
import {mayOpenFromOutside, paramsFromOutside} from '../mayOpenFromOutside';
import type {ScreenName} from '../navigation';
import {riskOf} from '../products/riskPrompts';
import {isRecord} from '../texts/json';

/** What a push message, or a row of the message centre, carries. */
export type PushMessage = {sid?: string; url?: string; action?: string};

/**
 * The screen that a message opens, with its parameters. Two of these are meant for `gotoPage`: `needLogin` and `orgAuth` ask for
 * a login and a permission first.
 */
export type PushTarget = {
  pageName: ScreenName;
  params?: any;
  /** Some messages want the message centre to show this first. It isn't for the screen, which may take less from outside. */
  summary?: {abstract?: unknown; isOrg?: unknown; time?: unknown};
  /** The message centre shows a message about performance reports in full, on `YejiSubmissionReminderPage`, which gets this. */
  reminder?: any;
};

/** An action reads "zeda://ventaro/PageName?params=", with the parameters as JSON in Base64. */
const ACTION = /^zeda:\/\/ventaro\/([^?]+)(?:\?(.*))?$/s;
const PARAMS = /(?:^|&)params=([^&]+)/;

/** The screens about performance reports. */
const PERFORMANCE_PAGES: ScreenName[] = ['YejiWorkMainPage', 'YejiDianPingDetailPage'];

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
  if (params === null) {
    return null;
  }
  const {fromPushServer, abstract, isOrg, time} = params ?? {};
  return {
    pageName,
    params: withGates(pageName, paramsFromOutside(pageName, params)),
    summary: fromPushServer === true ? {abstract, isOrg, time} : undefined,
    reminder: PERFORMANCE_PAGES.includes(pageName)
      ? withGates(pageName, paramsFromOutside('YejiSubmissionReminderPage', params))
      : undefined,
  };
};

const withGates = (pageName: ScreenName, params: PushTarget['params']) => {
  // Private funds and trusts are only for users who have signed in, as everywhere in the app.
  if (pageName === 'ChatPage' || riskOf(pageName, params)) {
    return {...params, needLogin: true};
  }
  // Without `needLogin`, a user who isn't signed in would be told that the permission is missing, instead of getting the login
  // page.
  return PERFORMANCE_PAGES.includes(pageName) ? {orgAuth: 'YJHB', needLogin: true, ...params} : params;
};

/** Null for what can't be read: a screen without its parameters would show nothing, or something else. */
const decodeParams = (encoded: string): Record<string, unknown> | null => {
  try {
    // A "+" may have become a space on its way. `decodeURIComponent` decodes UTF-8, as the phone's engine has no `TextDecoder`.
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
