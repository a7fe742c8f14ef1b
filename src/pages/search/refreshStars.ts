import {checkSelfPick} from '../../core/api/favourites';
import type {SearchHit} from '../../core/api/products';
import {doSelfPickList, type SentimentKind} from '../../core/api/sentiment';
import {need} from '../../core/asking/need';

/** A search screen, whose list shows the stars. */
type Search = {lv: {updateView(): void} | null; isUnmount: boolean};

/** Asks again which of these products are starred, as that may have changed on another page. */
type RefreshStars = (kind: string, hits: SearchHit[], search: Search) => void;

/** Takes over the stars of an answer. If a star has changed since `before` was noted, the user has pressed it, and it stays. */
const takeStars = (
  hits: SearchHit[],
  before: SearchHit['has_selected'][],
  isStarred: (hit: SearchHit, index: number) => boolean | undefined,
) =>
  hits.forEach((hit, i) => {
    if (hit.has_selected === before[i]) {
      hit.has_selected = isStarred(hit, i);
    }
  });

const starsOf = (hits: SearchHit[]) => hits.map((hit) => hit.has_selected);

/** For what is watched for bad news. */
export const refreshWatched: RefreshStars = (kind, hits, search) => {
  const before = starsOf(hits);
  const load = need(
    () => doSelfPickList(kind as SentimentKind),
    (picks) => {
      const codes = picks[kind as SentimentKind].map(({code}) => code);
      takeStars(hits, before, ({code}) => codes.includes(code));
      search.lv?.updateView();
    },
    () => !search.isUnmount,
  );
  load();
};

export const refreshFavourites: RefreshStars = (kind, hits, search) => {
  const before = starsOf(hits);
  const codes = hits.map(({code}) => code);
  const load = need(
    () => checkSelfPick(kind, codes),
    (picks) => {
      // The answers have no codes, only the order of the question.
      if (picks.length === codes.length) {
        takeStars(hits, before, (_, i) => picks[i]?.self_pick);
        search.lv?.updateView();
      }
    },
    () => !search.isUnmount,
  );
  load();
};
