import {success} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {mayHaveActed} from './keepAsking';

/**
 * For a form that makes a new record. When a save gets no answer, the record may be there all the same. So `find` then looks for one
 * that says just what the next try would save, and that one is enough. Nothing is changed on the servers because of it: what looks
 * like the user's record may be another.
 */
export const createOnce = <Form, Made>(
  create: (form: Form) => Answer<Made>,
  find: (form: Form) => Answer<Made | undefined>,
) => {
  let isUnsure = false;
  return async (form: Form): Answer<Made> => {
    if (isUnsure) {
      const found = await find(form);
      if (!found.isSucc) {
        return found;
      }
      if (found.data !== undefined) {
        isUnsure = false;
        return success(found.data);
      }
    }
    const answer = await create(form);
    isUnsure = !answer.isSucc && (isUnsure || mayHaveActed(answer));
    return answer;
  };
};
