import {AppState, type AppStateStatus} from 'react-native';
import type {Navigation} from './navigation';
import {whileInSight} from './whileInSight';

test('what a screen does for its user ends when it is covered, closes, or the app leaves the front', () => {
  const handlers: Record<string, () => void> = {};
  const listen = (event: string, handle: () => void) => {
    handlers[event] = handle;
    return () => {};
  };
  let isFocused = true;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((event, handle) => {
    listen(event, () => handle(AppState.currentState));
    return {remove: () => {}} as never;
  });
  const happen = (event: string, state: AppStateStatus, isUncovered: boolean) => {
    AppState.currentState = state;
    isFocused = isUncovered;
    handlers[event]?.();
  };
  const end = jest.fn();
  const begin = jest.fn(() => end);
  const times = () => [begin.mock.calls.length, end.mock.calls.length];

  AppState.currentState = 'active';
  const stop = whileInSight({isFocused: () => isFocused, addListener: listen} as unknown as Navigation, begin);
  expect(times()).toEqual([1, 0]);
  happen('change', 'background', true);
  expect(times()).toEqual([1, 1]);
  // Another screen has come while nobody looked.
  happen('blur', 'background', false);
  happen('change', 'active', false);
  expect(times()).toEqual([1, 1]);
  happen('focus', 'active', true);
  expect(times()).toEqual([2, 1]);
  stop();
  expect(times()).toEqual([2, 2]);
});
