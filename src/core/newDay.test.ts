import {AppState} from 'react-native';
import {NEW_DAY} from './EventNames';
import {hearEvent} from './events';
import {watchDay} from './newDay';

const MINUTE = 60_000;

let days: string[] = [];
const subscription = hearEvent(NEW_DAY, (day) => days.push(day));
afterAll(() => subscription.remove());

/** Runs the app from 23:50 on. */
const start = () => {
  jest.setSystemTime(new Date(2026, 11, 30, 23, 50));
  days = [];
  const end = watchDay();
  const [, turn] = jest.mocked(AppState.addEventListener).mock.lastCall ?? [];
  return {end, turn: (state: 'active' | 'background') => turn?.(state)};
};

test('midnight begins another day, each time', () => {
  const {end} = start();
  jest.advanceTimersByTime(9 * MINUTE);
  expect(days).toEqual([]);
  jest.advanceTimersByTime(MINUTE);
  expect(days).toEqual(['2026-12-31']);
  jest.advanceTimersByTime(24 * 60 * MINUTE);
  expect(days).toEqual(['2026-12-31', '2027-01-01']);
  end();
  jest.advanceTimersByTime(24 * 60 * MINUTE);
  expect(days).toHaveLength(2);
});

test('whoever comes back learns of it once, and nobody while the app is out of sight', () => {
  const {end, turn} = start();
  turn('background');
  turn('active');
  turn('background');
  jest.advanceTimersByTime(3 * 24 * 60 * MINUTE);
  expect(days).toEqual([]);
  turn('active');
  turn('background');
  turn('active');
  expect(days).toEqual(['2027-01-02']);
  end();
});

test('a phone whose timers rested while it slept is right as soon as it wakes', () => {
  const {end, turn} = start();
  jest.setSystemTime(new Date(2026, 11, 31, 8));
  turn('active');
  expect(days).toEqual(['2026-12-31']);
  jest.advanceTimersByTime(16 * 60 * MINUTE);
  expect(days).toEqual(['2026-12-31', '2027-01-01']);
  end();
});
