import {playSandbox} from '../../../sandbox/playSandbox';
import type {SearchHit} from '../../core/api/products';
import {refreshFavourites, refreshWatched} from './refreshStars';

const play = playSandbox();

test.each([
  ['watched', 'fund', refreshWatched, () => play.world().managers[0].watched.fund],
  ['favourite', 'private', refreshFavourites, () => play.world().managers[0].favourites.private],
])('a star pressed while asking what is %s is newer than the answer', async (_name, kind, refresh, starred) => {
  const [first = '', second = ''] = starred() ?? [];
  const hits: SearchHit[] = [first, second].map((code) => ({code, name: code, has_selected: false}));
  const other = {code: 'none', name: 'none', has_selected: false};
  await new Promise<void>((done) => {
    refresh(kind, [...hits, other], {lv: {updateView: done}, isUnmount: false});
    other.has_selected = true;
  });
  expect([...hits, other].map((hit) => hit.has_selected)).toEqual([true, true, true]);
});
