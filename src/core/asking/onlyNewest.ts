import type {Callback, RequestCallback} from '../api/requestTypes';

/** Stands between a question's answer and what uses it. */
export type Guard = <Data>(use: Callback<Data>) => RequestCallback<Data> & ((...answer: any[]) => void);

/**
 * For what is asked anew while an answer may still be on its way: an answer that comes after a newer one no longer counts. Each
 * thing that is asked for has its own. What a screen needs comes by `need`, which minds this, too.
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
