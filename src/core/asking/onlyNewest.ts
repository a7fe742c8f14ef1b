import type {Callback, RequestCallback} from '../api/requestTypes';

/** Wraps the callback of a request, and decides which answers reach it. */
export type Guard = <Data>(use: Callback<Data>) => RequestCallback<Data> & ((...answer: any[]) => void);

/**
 * For a request that may be sent again before its first answer has come. If the answers arrive in the wrong order, the older one
 * is dropped, unless the newer was a failure. Each kind of request needs a guard of its own. `need` does this by itself.
 *
 *     private newestLink = onlyNewest();
 *     parseH5UrlTitle(url, this.newestLink((isSucc, article) => …));
 */
export const onlyNewest = (): Guard => {
  let asked = 0;
  let answered = 0;
  return (use) => {
    asked += 1;
    const question = asked;
    return (...answer: any[]) => {
      const [isSucc] = answer;
      if (question > answered) {
        answered = isSucc ? question : answered;
        (use as ((...answer: any[]) => void) | null)?.(...answer);
      }
    };
  };
};
