/*
 * Lets a test decide whether its screen has the focus. Both ways to change it go through one
 * function, which sets the flag that the navigation object reports and then runs the handlers
 * added for that event.
 */
import {act} from '@testing-library/react-native';
import type {Navigation} from '../src/core/navigation';

/** Stands in for the navigator around a screen that a test draws alone. */
export const playNavigation = () => {
  const handlers: {event: string; handle: () => void}[] = [];
  let isFocused = true;
  const tell = (event: 'focus' | 'blur') =>
    act(() => {
      // Set before the handlers run, so one that asks isFocused or getState already gets the new
      // state.
      isFocused = event === 'focus';
      for (const {handle} of handlers.filter((one) => one.event === event)) {
        handle();
      }
    });
  const calls = {navigate: jest.fn(), goBack: jest.fn(), dispatch: jest.fn(), setParams: jest.fn()};
  const navigation = {
    ...calls,
    isFocused: () => isFocused,
    getParent: () => undefined,
    // While the screen is covered there are two routes, and the screen is no longer the last.
    getState: () => ({routes: ['the screen', ...(isFocused ? [] : ['another'])].map((name) => ({key: name, name}))}),
    addListener: (event: string, handle: () => void) => {
      handlers.push({event, handle});
      return () => {};
    },
  };
  return {
    navigation: navigation as unknown as Navigation & typeof calls,
    /** The user opens another screen from it. */
    cover: () => tell('blur'),
    uncover: () => tell('focus'),
  };
};
