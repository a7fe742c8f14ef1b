/*
 * Plays each list of moves on two clocks, one that counts down and one that counts up, and
 * compares what both show at the end with the expected pair. Jest's fake timers and system time
 * stand for the passing of time, so a case with an hour in it doesn't wait.
 */
import {AppState} from 'react-native';
import {ExamClock} from './ExamClock';

/**
 * Calls the handler of the latest registration, which belongs to the clock built last. So each
 * clock must finish its moves before the next is built.
 */
const tellApp = (state: string) => {
  const [, handle] = jest.mocked(AppState.addEventListener).mock.lastCall ?? [];
  handle?.(state as 'active');
};

const leave = () => tellApp('background');
const comeBack = () => tellApp('active');
const wait = (seconds: number) => () => jest.advanceTimersByTime(seconds * 1000);
const setPhoneClock = (seconds: number) => () => jest.setSystemTime(Date.now() + seconds * 1000);
/** While the phone sleeps, only the time of day goes on. */
const sleep = setPhoneClock;

/** After the moves, `left` is on a clock that counts down from 600 seconds, and `used` on one that counts up from 600. */
test.each<[string, (() => void)[], left: number, used: number]>([
  ['in sight', [wait(10)], 590, 610],
  ['in sight, the phone’s clock set forward', [wait(5), setPhoneClock(3600), wait(5)], 590, 610],
  ['in sight, the phone’s clock set back', [wait(5), setPhoneClock(-3600), wait(5)], 590, 610],
  ['away', [wait(10), leave, wait(60), comeBack, wait(1)], 529, 611],
  ['away, between two ticks', [wait(10.4), leave, wait(60.2), comeBack, wait(1.4)], 528, 612],
  ['away while the phone sleeps', [leave, wait(5), sleep(55), comeBack], 540, 600],
  ['away, the phone’s clock set back', [leave, setPhoneClock(-3600), wait(60), comeBack], 540, 600],
  [
    'away twice, and told of it in two steps',
    [leave, wait(10), comeBack, () => tellApp('inactive'), leave, wait(10), comeBack],
    580,
    600,
  ],
  ['away for longer than there is', [leave, wait(700), comeBack, wait(5)], 0, 605],
])('%s', (_name, moves, left, used) => {
  const seconds = [true, false].map((isCountdown) => {
    const clock = new ExamClock(600, isCountdown);
    clock.start();
    for (const move of moves) {
      move();
    }
    clock.end();
    return clock.seconds;
  });
  // In "away, between two ticks", the countdown loses 10.4 + 60.2 + 1.4 = 72 seconds and shows
  // 528. The other clock gains only 10.4 + 1.4 = 11.8, rounded to 612.
  expect(seconds).toEqual([left, used]);
});
