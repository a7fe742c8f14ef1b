import {Toast} from '../../tessara/Toast';
import type {Answer} from '../api/request';
import type {Failure} from '../api/requestTypes';
import type {BasePage} from '../BasePage';

/**
 * Asks the servers from a screen, which is covered until the answer. One thing is asked at a time, as many saves replace the
 * whole that the servers hold, and nothing while the screen closes or another one lies above it.
 */
export const askCovered = async <Data>(
  page: Pick<BasePage, 'isLoading' | 'isResume' | 'showLoading' | 'hideLoading'>,
  ask: () => Answer<Data>,
  use: (data: Data) => void,
  refused: (message: string, code: Failure['code']) => void = (message) => Toast.show(message),
) => {
  if (page.isLoading || !page.isResume) {
    return;
  }
  page.showLoading(false);
  const answer = await ask();
  page.hideLoading();
  if (answer.isSucc) {
    use(answer.data);
  } else {
    refused(answer.data, answer.code);
  }
};
