import type {Host} from '../../src/core/native/host.types';
import {
  CAPTURE_RESULT_CODE_UNKNOWN_ERROR,
  SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR,
} from '../../src/core/native/NativeResultCodes';

export const createCaptureModule = (): Host['CaptureModule'] => ({
  captureWebView: (answer) => answer({code: CAPTURE_RESULT_CODE_UNKNOWN_ERROR}),
  captureView: (_view, answer) => answer({code: -1, msg: '浏览器中无法生成图片'}),
  composeImg: (_base, _overlay, _left, _top, _right, _baseHeight, answer) => answer({code: -1, path: ''}),
  savePic: (_path, answer) => answer(SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR),
  deletePic: () => {},
});
