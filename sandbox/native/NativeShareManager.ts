import type {Host} from '../../src/core/native/host.types';
import {SHARE_RESULT_CODE_UNKNOWN_ERROR} from '../../src/core/native/NativeResultCodes';

export const createNativeShareManager = (): Host['NativeShareManager'] => ({
  shareUrl: (_channel, _url, _picUrl, _title, _desc, answer) => answer(SHARE_RESULT_CODE_UNKNOWN_ERROR),
  shareMiniProgram: (_url, _type, _userName, _path, _title, _description, _thumbnail, answer) =>
    answer(SHARE_RESULT_CODE_UNKNOWN_ERROR),
  sharePic: (_channel, _text, _picture, _kind, answer) => answer(SHARE_RESULT_CODE_UNKNOWN_ERROR),
  shareText: (_channel, _text, answer) => answer(SHARE_RESULT_CODE_UNKNOWN_ERROR),
  startSystemShare: () => {},
  shareFile: (...file) => file[5](SHARE_RESULT_CODE_UNKNOWN_ERROR),
});
