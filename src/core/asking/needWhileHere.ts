import type {Failure} from '../api/requestTypes';
import {MSG_LOGIN, NEW_DAY} from '../EventNames';
import {hearEvent} from '../events';
import {type Asked, askUntilKnown} from './askUntilKnown';

/**
 * Like `askUntilKnown`, for data that a screen or view shows until it closes and calls `end`. Once `load` was called, the data is also
 * loaded again on each new day, and after a login if the last request failed or is still waiting.
 */
export const needWhileHere = <Data>(
  ask: () => Asked<Data>,
  use: (data: Data) => void,
  missed?: (failure: Failure) => void,
) => {
  let isHere = true;
  let isAsked = false;
  let hasCome = false;
  const take = (data: Data) => {
    hasCome = true;
    use(data);
  };
  const request = askUntilKnown(ask, take, () => isHere, missed);
  const load = (byItself: boolean) => {
    isAsked = true;
    hasCome = false;
    return request(byItself);
  };
  const events = [
    hearEvent(NEW_DAY, () => isAsked && load(true)),
    hearEvent(MSG_LOGIN, () => isAsked && !hasCome && load(true)),
  ];
  const end = () => {
    isHere = false;
    for (const event of events) {
      event.remove();
    }
  };
  return {load: () => load(false), end};
};
