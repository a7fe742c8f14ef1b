import {checkSelfPick} from './api/favourites';
import type {SearchHit} from './api/products';
import {doSelfPickList, type SentimentKind} from './api/sentiment';

/** Asks anew which of these products are starred, as that may have changed on another page. */
export type RefreshStars = (kind: string, hits: SearchHit[], done: () => void) => void;

/** For what is watched for bad news. */
export const refreshWatched: RefreshStars = (kind, hits, done) =>
  doSelfPickList(kind as SentimentKind, (isSucc, picks) => {
    if (isSucc) {
      const codes = picks[kind as SentimentKind].map(({code}) => code);
      for (const hit of hits) {
        hit.has_selected = codes.includes(hit.code);
      }
      done();
    }
  });

export const refreshFavourites: RefreshStars = (kind, hits, done) => {
  const codes = hits.map(({code}) => code);
  checkSelfPick(kind, codes, (isSucc, picks) => {
    // The answers have no codes, only the order of the question.
    if (isSucc && picks.length === codes.length) {
      hits.forEach((hit, i) => {
        hit.has_selected = picks[i]?.self_pick;
      });
      done();
    }
  });
};
