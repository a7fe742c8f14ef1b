import type {Host} from '../../src/core/native/host.types';

export const createFirstPageModule = (): Host['FirstPageModule'] => ({
  // Only makes a phone's scrolling smoother.
  startAddObserverScrollView: () => {},
});
