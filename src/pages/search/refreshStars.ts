import {checkSelfPick} from '../../core/api/favourites';
import type {SearchHit} from '../../core/api/products';
import {doSelfPickList, type SentimentKind} from '../../core/api/sentiment';
import {type Asked, askUntilKnown} from '../../core/asking/askUntilKnown';
import {isLogin} from '../../core/GlobalData';

/** A search screen, whose list shows the stars. */
type Search = {lv: {updateView(): void} | null; isUnmount: boolean};

/** Asks again which of these products are starred, as that may have changed on another page. */
type RefreshStars = (kind: string, hits: SearchHit[], search: Search) => void;

/**
 * Asks, and shows the stars that `read` finds in the answer, one for each hit. If a star has changed since the request, the user
 * has pressed it, and it stays.
 */
const refresh = <Data>(
  hits: SearchHit[],
  search: Search,
  ask: () => Asked<Data>,
  read: (data: Data) => SearchHit['has_selected'][],
) => {
  const before = hits.map((hit) => hit.has_selected);
  const load = askUntilKnown(
    ask,
    (data) => {
      const stars = read(data);
      hits.forEach((hit, i) => {
        if (hit.has_selected === before[i]) {
          hit.has_selected = stars[i];
        }
      });
      search.lv?.updateView();
    },
    // Without a user, the request would open the login page, from which they may have just come back.
    () => isLogin() && !search.isUnmount,
  );
  load();
};

/** For what is watched for bad news. */
export const refreshWatched: RefreshStars = (kind, hits, search) =>
  refresh(
    hits,
    search,
    () => doSelfPickList(kind as SentimentKind),
    (picks) => {
      const codes = picks[kind as SentimentKind].map(({code}) => code);
      return hits.map(({code}) => codes.includes(code));
    },
  );

export const refreshFavourites: RefreshStars = (kind, hits, search) => {
  const codes = hits.map(({code}) => code);
  refresh(
    hits,
    search,
    () => checkSelfPick(kind, codes),
    // The answers have no codes, only the order of the question.
    (picks) =>
      picks.length === codes.length ? picks.map((pick) => pick.self_pick) : hits.map((hit) => hit.has_selected),
  );
};
