import {playSandbox} from '../../../sandbox/playSandbox';
import type {SearchHit} from '../../core/api/products';
import {GlobalData} from '../../core/GlobalData';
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

test('nobody’s stars are asked for: the refusal would open the login page each time the user comes back to the search', async () => {
  GlobalData.userInfo = {userId: '', userName: ''};
  const asked = jest.spyOn(play, 'fetch');
  const hits: SearchHit[] = [{code: '000001', name: '000001', has_selected: false}];
  refreshWatched('fund', hits, {lv: null, isUnmount: false});
  refreshFavourites('other_fund', hits, {lv: null, isUnmount: false});
  await jest.advanceTimersByTimeAsync(100);
  expect(asked).not.toHaveBeenCalled();
});
