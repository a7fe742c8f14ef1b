import type {Host, PushPayload} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';

/** `/?push={"url": …}` starts the app as a push message does. */
const pushInAddress = (): PushPayload | null => {
  if (typeof location === 'undefined') {
    return null;
  }
  const text = new URLSearchParams(location.search).get('push');
  return text ? JSON.parse(text) : null;
};

export const createTLIMModule = (_surroundings: Surroundings): Host['TLIMModule'] => ({
  getPushData: (answer) => answer(pushInAddress()),
});
