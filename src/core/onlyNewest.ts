import {forSameUser} from './GlobalData';

/**
 * For what is asked again while the last answer may still be on its way: an answer that comes late must not take the place of
 * a newer one. Each thing that is asked for has its own:
 *
 *     private newest = onlyNewest();
 *     queryFund(code, this.newest((isSucc, fund) => …));
 */
export const onlyNewest = (): typeof forSameUser => {
  let newest = 0;
  return (use) => {
    newest += 1;
    const question = newest;
    return forSameUser(
      (...answer: any[]) => question === newest && (use as ((...answer: any[]) => void) | null)?.(...answer),
    );
  };
};
