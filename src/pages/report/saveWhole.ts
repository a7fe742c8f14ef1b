import type {BasePage} from '../../core/BasePage';
import {Toast} from '../../tessara/Toast';

/**
 * Saves from a screen, which is covered until the answer, what replaces the whole that the server holds: two of them must
 * not be on their way at once. Nor is one sent again while the screen closes.
 */
export const saveWhole = (
  page: Pick<BasePage, 'isLoading' | 'isResume' | 'showLoading' | 'hideLoading'>,
  send: (answer: (isSucc: boolean, message: string) => void) => void,
  saved?: () => void,
) => {
  if (page.isLoading || !page.isResume) {
    return;
  }
  page.showLoading(false);
  send((isSucc, message) => {
    page.hideLoading();
    if (isSucc) {
      saved?.();
    } else {
      Toast.show(message);
    }
  });
};
