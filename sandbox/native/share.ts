import {
  SHARE_RESULT_CODE_SHARE_SUCCESS,
  SHARE_RESULT_CODE_UNKNOWN_ERROR,
  SHARE_RESULT_CODE_USER_CANCELED,
  SHARE_RESULT_CODE_WX_NOT_INSTALL,
} from '../../src/core/native/NativeResultCodes';
import {isPage, notice} from './page';

/** Shares through the system. If the browser can't do that, texts and links go to the clipboard, and files aren't shared. */
export const share = async (content: ShareData) => {
  if (!isPage) {
    return SHARE_RESULT_CODE_UNKNOWN_ERROR;
  }
  if (navigator.canShare?.(content)) {
    try {
      await navigator.share(content);
      return SHARE_RESULT_CODE_SHARE_SUCCESS;
    } catch (error) {
      return (error as Error).name === 'AbortError' ? SHARE_RESULT_CODE_USER_CANCELED : SHARE_RESULT_CODE_UNKNOWN_ERROR;
    }
  }
  if (!content.files) {
    // Only the page with the focus may write to the clipboard. After a press in a web page inside the app, that isn't this one.
    window.focus();
    await navigator.clipboard.writeText([content.title, content.text, content.url].filter(Boolean).join('\n'));
    notice('此浏览器无法分享，内容已复制');
  }
  return SHARE_RESULT_CODE_WX_NOT_INSTALL;
};
