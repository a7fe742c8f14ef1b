/*
 * Checks the width of the drawing and its first, second and last centres, written as one short
 * text per case.
 */
import {slotsOf} from './slots';

// Eleven labels of 30 need 330, more than 300, so the width is 330 + 2 * 16 = 362 and the first
// centre 16 + 15 = 31.
test.each([
  ['few bars spread', {count: 3, width: 300, textRoom: 34}, '300: 17 150 283'],
  ['as many as have room', {count: 10, width: 300, textRoom: 0}, '300: 15 45 285'],
  ['more than have room', {count: 11, width: 300, textRoom: 0}, '362: 31 61 331'],
  ['long figures', {count: 5, width: 300, textRoom: 80}, '432: 56 136 376'],
  ['long texts at the ends', {count: 9, width: 300, textRoom: 0, endRoom: 40}, '300: 20 52.5 280'],
  ['long texts at the ends, without room', {count: 10, width: 300, textRoom: 0, endRoom: 40}, '342: 36 66 306'],
  ['lines that fit all the same', {count: 16, width: 300, textRoom: 34, fits: true}, '300: 17 34.7 283'],
  ['one', {count: 1, width: 300, textRoom: 34}, '300: 150 150'],
  ['none', {count: 0, width: 300, textRoom: 34}, '300:'],
])('%s', (_, options, places) => {
  const {width, centres} = slotsOf(options);
  const [first, second, last] = [centres[0], centres[1], centres.at(-1)];
  // A single label has no second centre, so its only one appears twice, as first and last.
  const shown = [first, second, last].flatMap((x) => (x === undefined ? [] : Number(x.toFixed(1))));
  expect([`${width}:`, ...shown].join(' ')).toBe(places);
});
