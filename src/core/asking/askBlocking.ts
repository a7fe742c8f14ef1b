import {Toast} from '../../tessara/Toast';
import type {Answer} from '../api/request';
import type {Failure} from '../api/requestTypes';
import type {BasePage} from '../BasePage';

/**
 * Sends a request, usually a save, and blocks the screen with the loading overlay until the answer comes. Does nothing if the
 * screen is loading already: many saves replace a whole record, and two at once would overwrite each other. Does nothing either
 * if the screen is closing or the user has gone on to another one.
 *
 * `use` and `refused` also run if the screen has closed by the time of the answer, as a message that shows a tab closes it: other
 * screens must hear of what was saved, and the user must hear what wasn't.
 */
export const askBlocking = async <Data>(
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
