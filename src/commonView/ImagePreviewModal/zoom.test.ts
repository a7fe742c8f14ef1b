/*
 * Checks the arithmetic of zooming by itself, without gestures or drawing. Positions are measured
 * from the middle of a window of 400 by 800.
 */
import {canPush, contain, doubleTapScale, enlarge, settle, WHOLE} from './zoom';

const WINDOW = {width: 400, height: 800};
/**
 * The smaller ratio decides: 0.5 for both pictures. So `wide` becomes 400 by 200, and `poster` 50
 * by 800.
 */
const wide = contain({width: 800, height: 400}, WINDOW);
const poster = contain({width: 100, height: 1600}, WINDOW);

test('the point between the fingers stays where it is', () => {
  const at = {x: 100, y: -50};
  const once = enlarge(WHOLE, 2, at);
  // For x, 100 - (100 - 0) * 2 = -100.
  expect(once).toEqual({scale: 2, x: -100, y: 50});
  expect(enlarge(once, 0.5, at)).toEqual(WHOLE);
});

// At scale 2, `wide` is 800 by 400: it can move (800 - 400) / 2 = 200 sideways, but not up or
// down. The poster may grow to 2 * 8 = 16, beyond the usual 4.
test.each([
  ['too small', wide, {scale: 0.5, x: 30, y: 30}, WHOLE],
  ['too large', wide, {scale: 9, x: 0, y: 0}, {scale: 4, x: 0, y: 0}],
  ['beyond its sides', wide, {scale: 2, x: 900, y: 900}, {scale: 2, x: 200, y: 0}],
  ['inside', wide, {scale: 4, x: -50, y: 0}, {scale: 4, x: -50, y: 0}],
  ['a long poster, read at full width', poster, {scale: 8, x: 9, y: 2000}, {scale: 8, x: 0, y: 2000}],
])('comes to rest: %s', (_name, fitted, place, rest) => {
  expect(settle(place, fitted, WINDOW)).toEqual(rest);
});

test('a double tap makes a long poster as wide as the window', () => {
  expect([wide, poster].map((fitted) => doubleTapScale(fitted, WINDOW))).toEqual([2, 8]);
});

test('a picture at its edge moves no further, so that the finger can turn to the next one', () => {
  // The limit is 200 here, less a tolerance of 1.
  const push = (x: number, dx: number) => canPush({scale: 2, x, y: 0}, dx, wide, WINDOW);
  expect([push(0, 9), push(0, -9), push(200, 9), push(200, -9), push(-200, -9)]).toEqual([
    true,
    true,
    false,
    true,
    false,
  ]);
});
