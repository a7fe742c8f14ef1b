import {Toast} from '../../tessara/Toast';
import type {Answer} from '../api/request';

/** A screen that shows a `PendingView` until its data has come. `hasFailed` in its state makes that view offer another try. */
type Waiting = {isUnmount: boolean; setState(change: {hasFailed: boolean}): void};

/** The newest question of each screen. */
const questions = new WeakMap<Waiting, object>();

/**
 * Asks the servers for what a screen can't be drawn without. When that fails, the screen says so and offers another try. An
 * answer that comes after the screen has asked anew no longer counts.
 */
export const askFirst = async <Data>(page: Waiting, ask: () => Answer<Data>, use: (data: Data) => void) => {
  const question = {};
  questions.set(page, question);
  page.setState({hasFailed: false});
  const answer = await ask();
  if (page.isUnmount || questions.get(page) !== question) {
    return;
  }
  if (answer.isSucc) {
    use(answer.data);
  } else {
    Toast.show(answer.data);
    page.setState({hasFailed: true});
  }
};
