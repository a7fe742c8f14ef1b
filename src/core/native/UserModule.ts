import {isAndroid, isIPhone} from '../../tessara/ScreenMetrics';
import {list, text} from '../api/shapes';
import {hostEvent} from '../events';
import {askHost, PATIENCE, tellHost} from './askHost';
import type {CropResult} from './host.types';

/** Raised when the user copied a text. */
export const MSG_PASTEBOARDURL = hostEvent('pasteboardUrl');

export const cookiesValid = (url: string, callback: (isValid: boolean) => void) =>
  askHost('UserModule', 'cookiesValid', [url], [false], callback);

export const getCookies = (url: string, callback: (cookies: Record<string, string>) => void) =>
  askHost('UserModule', 'getCookies', [url], [{}], callback, PATIENCE.work);

const SILENCE = {};

/** The id of the user whose session the cookies hold: empty if there is none, undefined if the host doesn't say. */
export const getSessionOwner = (url: string) =>
  new Promise<string | undefined>((resolve) => {
    const answer = (cookies: Record<string, string>) =>
      resolve(cookies === SILENCE ? undefined : (cookies.userid ?? ''));
    askHost('UserModule', 'getCookies', [url], [SILENCE], answer, PATIENCE.atOnce);
  });

export const setCookies = (url: string, cookies: string[]) => tellHost('UserModule', 'setCookies', url, cookies);

export const syncCookies = () => tellHost('UserModule', 'syncCookies');

/**
 * For iPhones, whose requests don't have the cookies of web pages. Hands over `cookies`, which a page has given as one text.
 */
export const setLoginCookies = (cookies: string, url: string, callback: (cookies: Record<string, string>) => void) =>
  askHost('UserModule', 'setLoginCookies', [cookies, url], [{}], callback, PATIENCE.work);

export const clearWebviewCookies = (callback?: () => void) =>
  askHost('UserModule', 'clearWebviewCookies', [], [], callback, PATIENCE.atOnce);

/** In milliseconds. The album takes a moment to cover the screen. Until then, another tap would open a second one. */
const OPENING_MS = 3000;
let albumAskedAt: number | undefined;

/**
 * Lets the user choose or take pictures. `sourceType` 1 means the camera. The answer is an empty list when the user chooses
 * nothing. A second call while the album is opening is ignored, and its `callback` is never called.
 */
export const chooseImage = (
  count: number,
  sizeType: unknown,
  sourceType: unknown,
  callback: (paths: string[]) => void,
) => {
  const now = performance.now();
  if (albumAskedAt !== undefined && now - albumAskedAt < OPENING_MS) {
    return;
  }
  albumAskedAt = now;
  askHost('UserModule', 'chooseImage', [count, sizeType, sourceType], [[]], (paths) => {
    albumAskedAt = undefined;
    callback((list(text)(paths) ?? []).filter(Boolean));
  });
};

export const getLocalImgData = (localId: string, callback: (data: string) => void) =>
  askHost('UserModule', 'getLocalImgData', [localId], [''], callback, PATIENCE.largeFile);

/** Lets the user crop a picture, given by its address, its path or its data, to the proportion `width` : `height`. */
export const cropImage = (
  url: string | undefined,
  imagePath: string | undefined,
  imageBase64: string | undefined,
  width: number,
  height: number,
  isShade: boolean,
  callback: (result: CropResult) => void,
) =>
  askHost(
    'UserModule',
    'cropImage',
    [url, imagePath, imageBase64, width, height, isShade],
    [{statusCode: 1, statusMsg: '无法裁剪图片'}],
    callback,
  );

export const killApp = () => tellHost('UserModule', 'killApp');

/** For iPhones. Elsewhere the platform's own `Keyboard.dismiss` does it. */
export const hideKeyBoard = () => tellHost('UserModule', 'hideKeyBoard');

/** "wx" opens the chat app. */
export const openThirdApp = (name: string) => tellHost('UserModule', 'openThirdApp', name);

/** The host doesn't tell whether the pictures were saved. So a screen can only say that they are being saved. */
export const downloadImagesToAlbum = (urls: string[]) =>
  tellHost('UserModule', 'downloadImagesToAlbum', [...new Set(urls)]);

/**
 * Asks the user for permissions such as "write_external_storage". `callback` doesn't tell whether they were given: that shows
 * when they are needed. It's called after a short while at the latest, even if the user hasn't decided yet.
 */
export const requestPermission = (names: string[], callback: () => void) => {
  if (isAndroid) {
    askHost('UserModule', 'requestPermission', [[...new Set(names)]], [], callback, PATIENCE.atOnce);
  } else {
    callback();
  }
};

/** Shows the statistics events as they are posted. */
export const showMaidianWindow = () => tellHost('UserModule', 'showMaidianWindow');

export const toast = (text: string) => tellHost('UserModule', 'toast', text);

export const hideSplash = () => {
  if (isAndroid) {
    tellHost('UserModule', 'hideSplash');
  }
};

export const logout = () => tellHost('UserModule', 'logout');

/** From now on the host raises "pasteboardUrl" with what the user copies. */
export const startClipboardListener = () => tellHost('UserModule', 'startClipboardListener');

/** Call it when the copied text was dealt with: the host then doesn't report it again. */
export const recordClipDataItem = () => tellHost('UserModule', 'recordClipDataItem');

export const drakModeValid = (callback: (isValid: boolean) => void) =>
  askHost('UserModule', 'drakModeValid', [], [false], callback);

export const showAppStoreComent = () => tellHost('UserModule', 'showAppStoreComent');

/** Hands the log to the user: 0 this run's, 1 that of earlier ones. Only iPhones keep one. */
export const exportLog = (kind: 0 | 1) => {
  if (isIPhone) {
    tellHost('UserModule', 'exportLog', kind);
  }
};

export const deleteLog = () => {
  if (isIPhone) {
    tellHost('UserModule', 'deleteLog');
  }
};
