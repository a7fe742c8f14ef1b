import {Toast} from '../../tessara/Toast';
import type {Answer} from '../api/request';
import type {Failure} from '../api/requestTypes';
import type {BasePage} from '../BasePage';

/**
 * Sends a request, usually a save, and covers the screen with the loading overlay until the answer comes. Does nothing if the
 * screen is loading already: many saves replace a whole record, and two at once would overwrite each other. Does nothing either
 * if the screen is closing or the user has gone on to another one.
 */
export const askCovered = async <Data>(
  page: Pick<BasePage, 'isLoading' | 'isStillHere' | 'showLoading' | 'hideLoading'>,
  ask: () => Answer<Data>,
  use: (data: Data) => void,
  refused: (message: string, code: Failure['code']) => void = (message) => Toast.show(message),
) => {
  if (page.isLoading || !page.isStillHere()) {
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
