import type {TrackSection} from '../../../commonView/BrowseTracks/tracks';
import {statusBarHeight, windowHeight} from '../../../tessara/ScreenMetrics';
import {talkReadTo, trackReadTo} from './readingPlace';

/** How much of the list of dialogues can be seen at once. */
const inSight = windowHeight() + statusBarHeight() - 533;

test.each([
  [0, 0, 0],
  [1, 900, 0],
  [20, 242 - inSight, 1],
  [20, 243 - inSight, 2],
  [20, 100_000, 19],
])('of %i dialogues, a user who has scrolled down %i has read up to number %i', (count, depth, place) => {
  expect(talkReadTo(count, depth)).toBe(place);
});

test('a track is named by its day and its index within that day', () => {
  const days = [2, 3].map((count, i) => ({date: `2026-12-2${i}`, data: Array(count).fill({})}) as TrackSection);
  expect(trackReadTo([], 100)).toEqual({date: '', index: 0, scrollY: 0});
  expect(trackReadTo(days, 196 - inSight - 10)).toEqual({date: '2026-12-20', index: 1, scrollY: 196});
  expect(trackReadTo(days, 100_000)).toEqual({date: '2026-12-21', index: 2, scrollY: 456});
});
