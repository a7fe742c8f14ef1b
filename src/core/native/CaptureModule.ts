import type {RefObject} from 'react';
import type {View} from 'react-native';
import {askHost, PATIENCE, tellHost} from './askHost';
import {handleOf} from './handleOf';
import type {ViewCapture, WebCapture} from './host.types';
import {CAPTURE_RESULT_CODE_UNKNOWN_ERROR, SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR} from './NativeResultCodes';

/** The paths of the pictures made here since the app started. A screen that gets a path from outside shows only these. */
const pictures = new Set<string>();

export const isCapturedPicture = (path: unknown): path is string => pictures.has(path as string);

/** Hands the answer on, and remembers the picture that came with it. */
const remember =
  <Result extends {path?: string}>(callback: (result: Result) => void) =>
  (result: Result) => {
    if (result.path) {
      pictures.add(result.path);
    }
    callback(result);
  };

/** Makes one long picture of the web page that is shown. */
export const captureWebView = (callback: (result: WebCapture) => void) =>
  askHost(
    'CaptureModule',
    'captureWebView',
    [],
    [{code: CAPTURE_RESULT_CODE_UNKNOWN_ERROR}],
    remember(callback),
    PATIENCE.largeFile,
  );

/** Takes a picture of one view, given by a reference, itself, or its native handle. */
export const captureView = (view: RefObject<View | null> | View | number, callback: (result: ViewCapture) => void) => {
  const fail = (msg: string) => callback({code: -1, msg});
  const held = typeof view === 'object' && 'current' in view ? view.current : view;
  if (held === null) {
    fail('ref.current is null');
    return;
  }
  const handle = typeof held === 'number' ? held : handleOf(held);
  if (handle === null) {
    fail('findNodeHandle failed to resolve view');
    return;
  }
  askHost(
    'CaptureModule',
    'captureView',
    [handle],
    [{code: -1, msg: '无法生成图片'}],
    remember(callback),
    PATIENCE.work,
  );
};

/** Puts the picture `overlay` under the picture `base`, which is `baseHeight` high. */
export const composeImg = (
  base: string,
  overlay: string,
  left: number,
  top: number,
  right: number,
  baseHeight: number,
  callback: (result: {code: number; path: string}) => void,
) =>
  askHost(
    'CaptureModule',
    'composeImg',
    [base, overlay, left, top, right, baseHeight],
    [{code: -1, path: ''}],
    remember(callback),
    PATIENCE.largeFile,
  );

export const savePic = (path: string, callback: (code: number) => void) =>
  askHost('CaptureModule', 'savePic', [path], [SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR], callback);

export const deletePic = (path: string) => {
  pictures.delete(path);
  tellHost('CaptureModule', 'deletePic', path);
};
