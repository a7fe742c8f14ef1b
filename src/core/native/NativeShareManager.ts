import {isPro, isTest} from '../environment';
import {askHost, tellHost} from './askHost';
import type {ShareCode} from './host.types';
import {SHARE_RESULT_CODE_UNKNOWN_ERROR} from './NativeResultCodes';

type ShareCallback = (code: number) => void;

const FAILED: [ShareCode] = [SHARE_RESULT_CODE_UNKNOWN_ERROR];

export const shareUrlWithPic = (
  channel: number,
  url: string,
  picUrl: string,
  title: string,
  desc: string,
  callback?: ShareCallback,
) => askHost('NativeShareManager', 'shareUrl', [channel, url, picUrl, title, desc], FAILED, callback);

export const shareMiniProgram = (
  webpageUrl: string,
  userName: string,
  path: string,
  title: string,
  description: string,
  thumbnail: string,
  callback?: ShareCallback,
) => {
  const type = isPro() ? 0 : isTest() ? 1 : 2;
  askHost(
    'NativeShareManager',
    'shareMiniProgram',
    [webpageUrl, type, userName, path, title, description, thumbnail],
    FAILED,
    callback,
  );
};

/** `picture` is a path for `kind` 1, the address of a web page's picture for 2, and the address of sharing material for 3. */
export const sharePic = (channel: number, text: string, picture: string, kind: 1 | 2 | 3, callback?: ShareCallback) =>
  askHost('NativeShareManager', 'sharePic', [channel, text, picture, kind], FAILED, callback);

export const shareText = (channel: number, text: string, callback?: ShareCallback) =>
  askHost('NativeShareManager', 'shareText', [channel, text], FAILED, callback);

export const startSystemShare = (text: string, url: string, picUrl: string) =>
  tellHost('NativeShareManager', 'startSystemShare', text, url, picUrl);

export const shareFile = (
  ...[first, second, third, fourth, fifth, callback]: [unknown, unknown, unknown, unknown, unknown, ShareCallback?]
) => askHost('NativeShareManager', 'shareFile', [first, second, third, fourth, fifth], FAILED, callback);
