/*
 * Checks which values get a slice, and where labels end up when they may not overlap.
 */
import {slicesOf, spread} from './slices';

test('only values above 0 have slices', () => {
  const slices = slicesOf([30, '--', null, -5, '70']);
  expect(slices.map(({place, share}) => [place, share])).toEqual([
    [0, 0.3],
    [4, 0.7],
  ]);
  expect(slices[1]?.endAngle).toBeCloseTo(2 * Math.PI);
});

test.each([[[]], [['--']], [[0, 0]]])('%j has no slices', (values) => expect(slicesOf(values)).toEqual([]));

const labels = (...tops: number[]) => tops.map((top, i) => ({top, share: 1 / (i + 1)}));

// Each label takes 30 of 120, so four fit. 80, 85, 95 is first pushed down to 80, 110, 140, then
// up from the foot to 30, 60, 90.
test.each([
  ['that have room stay', labels(10, 50, 90), [10, 50, 90]],
  ['that cover each other move apart', labels(10, 15, 90), [10, 40, 90]],
  ['at the foot move up', labels(80, 85, 95), [30, 60, 90]],
  ['above the top move down', labels(-20, 0), [0, 30]],
  ['without room leave the largest', labels(10, 20, 30, 40, 50), [0, 30, 60, 90]],
])('labels %s', (_, given, tops) => expect(spread(given, 30, 120).map(({top}) => top)).toEqual(tops));
