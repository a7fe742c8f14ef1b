import {checkSelfPick} from '../../core/api/favourites';
import type {SearchHit} from '../../core/api/products';
import {doSelfPickList, type SentimentKind} from '../../core/api/sentiment';

/** Asks anew which of these products are starred, as that may have changed on another page. */
type RefreshStars = (kind: string, hits: SearchHit[], done: () => void) => void;

/** Takes the answer to a question that is asked now. A star that is pressed meanwhile is newer. */
const takeStars = (hits: SearchHit[], done: () => void) => {
  const before = hits.map((hit) => hit.has_selected);
  return (isStarred: (hit: SearchHit, index: number) => boolean | undefined) => {
    hits.forEach((hit, i) => {
      if (hit.has_selected === before[i]) {
        hit.has_selected = isStarred(hit, i);
      }
    });
    done();
  };
};

/** For what is watched for bad news. */
export const refreshWatched: RefreshStars = (kind, hits, done) => {
  const take = takeStars(hits, done);
  doSelfPickList(kind as SentimentKind, (isSucc, picks) => {
    if (isSucc) {
      const codes = picks[kind as SentimentKind].map(({code}) => code);
      take(({code}) => codes.includes(code));
    }
  });
};

export const refreshFavourites: RefreshStars = (kind, hits, done) => {
  const take = takeStars(hits, done);
  const codes = hits.map(({code}) => code);
  checkSelfPick(kind, codes, (isSucc, picks) => {
    // The answers have no codes, only the order of the question.
    if (isSucc && picks.length === codes.length) {
      take((_, i) => picks[i]?.self_pick);
    }
  });
};
