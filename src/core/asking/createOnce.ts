import {COMMON_BUSS_CODE_DATA_NOT_EXIST, success} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';

/** How far the phone's clock may be ahead of the servers'. */
const CLOCK_ERROR = 10_000;

type Ways<Form, Made> = {
  create: (form: Form) => Answer<Made>;
  /**
   * Looks for the record that `sent` would have become. Where nothing else tells it from older ones, it's the one made after `since`,
   * in milliseconds.
   */
  find: (sent: Form, since: number) => Answer<Made | undefined>;
  change: (made: Made, form: Form) => Answer;
};

/**
 * For a form that makes a new record. When a save gets no answer, the record may be there all the same. So the next save first
 * looks for it, and then changes it in place of making a second one. Once a save has succeeded, the next one makes a new record.
 */
export const createOnce = <Form, Made>({create, find, change}: Ways<Form, Made>) => {
  let sent: {form: Form; since: number} | undefined;
  let made: Made | undefined;
  /** What the last successful save has made. A later one mustn't take it for its own. */
  let known: Made | undefined;
  return async (form: Form): Answer<Made> => {
    if (sent && made === undefined) {
      const found = await find(sent.form, sent.since);
      if (!found.isSucc) {
        return found;
      }
      made = found.data === known ? undefined : found.data;
    }
    if (made !== undefined) {
      const changed = await change(made, form);
      if (changed.isSucc) {
        known = made;
        made = undefined;
        sent = undefined;
        return success(known);
      }
      if (changed.code !== COMMON_BUSS_CODE_DATA_NOT_EXIST) {
        return changed;
      }
      // The user has deleted it meanwhile.
      made = undefined;
    }
    const since = Date.now() - CLOCK_ERROR;
    const answer = await create(form);
    known = answer.isSucc ? answer.data : known;
    // A code in words is a refusal. Otherwise nobody knows.
    sent = answer.isSucc || typeof answer.code === 'string' ? undefined : {form, since};
    return answer;
  };
};
