import {success} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';

type Ways<Form, Made> = {
  create: (form: Form) => Answer<Made>;
  /** Looks for the record that `sent` would have become. */
  find: (sent: Form) => Answer<Made | undefined>;
  change: (made: Made, form: Form) => Answer;
};

/**
 * For a form that makes a new record. When a save gets no answer, the record may be there all the same. So the next save first
 * looks for it, and then changes it in place of making a second one.
 */
export const createOnce = <Form, Made>({create, find, change}: Ways<Form, Made>) => {
  let sent: Form | undefined;
  let made: Made | undefined;
  return async (form: Form): Answer<Made> => {
    if (sent && !made) {
      const found = await find(sent);
      if (!found.isSucc) {
        return found;
      }
      made = found.data;
    }
    if (made) {
      const changed = await change(made, form);
      return changed.isSucc ? success(made) : changed;
    }
    const answer = await create(form);
    // A code in words is a refusal. Otherwise nobody knows.
    sent = answer.isSucc || typeof answer.code === 'string' ? undefined : form;
    return answer;
  };
};
