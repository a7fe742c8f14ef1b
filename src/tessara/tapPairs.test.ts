/*
 * Checks which taps count as the second of a quick pair. The last tap lives in the module and
 * outlasts a test, so each test begins with `forgetTap`.
 */
import {everyTap, forgetTap, isSecondTap, moveTap} from './tapPairs';

/**
 * Views are compared by identity, so three empty objects are three different views.
 */
const [row, tick, pager] = [{}, {}, {}];
const tap = (time: number, x = 100, view: object = row, role = 'button') => isSecondTap({time, x, y: 300, view, role});
const press = everyTap(() => {});

const swipeAndReturn = () => {
  // 60 is 40 away from the tap at 100, more than `STILL`, so the tap is forgotten before the
  // finger returns.
  moveTap(60, 300);
  moveTap(100, 300);
};

type Between = () => void;
/**
 * The first tap comes at 1000 and x = 100. So 1400 is just outside of `PAIR_MS`, and 130 lies 30
 * away, beyond `SPOT`.
 */
const cases: [what: string, between: Between, second: Parameters<typeof tap>, isDropped: boolean][] = [
  ['where it meets the same row', () => {}, [1200], true],
  ['where it meets another one', () => {}, [1200, 100, pager], true],
  ['later', () => {}, [1400], false],
  ['elsewhere', () => {}, [1200, 130], false],
  ['in the outer of two windows', () => {}, [1000], false],
  ['when the first became a swipe that came back', swipeAndReturn, [1200], false],
  ['when the first finger trembled', () => moveTap(105, 300), [1200], true],
  ['when nothing heard the first', forgetTap, [1200], false],
  ['on a button that hears every tap', press, [1200], false],
  ['on what such a button has brought there', press, [1200, 100, pager], true],
  ['on a tick that came there', () => {}, [1200, 100, tick, 'checkbox'], true],
];

test.each(cases)('the second tap %s', (_what, between, second, isDropped) => {
  forgetTap();
  expect(tap(1000)).toBe(false);
  between();
  expect(tap(...second)).toBe(isDropped);
});

test('whoever goes on tapping a tick or a pager is heard each time', () => {
  forgetTap();
  const heard = [1000, 1150, 1300].map((time) => !tap(time, 100, tick, 'checkbox'));
  for (const time of [2000, 2150, 2300]) {
    heard.push(!tap(time, 100, pager));
    press();
  }
  expect(heard).toEqual(Array(6).fill(true));
});
