import {act} from '@testing-library/react-native';
import type {ReactTestInstance} from 'react-test-renderer';

/**
 * For tests. Drags a view by `dx` and `dy` with one finger, which waits for `rest` milliseconds before it lets go. Set `isHandle`
 * for a view that reacts as soon as it is touched, and not only when the finger moves.
 */
export const drag = (view: ReactTestInstance, {dx = 0, dy = 0, rest = 0, isHandle = false}) => {
  let time = Date.now();
  let last = {x: 100, y: 100};
  const event = (part: number, passed = 100) => {
    const now = {x: 100 + dx * part, y: 100 + dy * part};
    const previousTimeStamp = time;
    time += passed;
    const touch = {
      touchActive: true,
      startPageX: 100,
      startPageY: 100,
      startTimeStamp: 0,
      currentPageX: now.x,
      currentPageY: now.y,
      currentTimeStamp: time,
      previousPageX: last.x,
      previousPageY: last.y,
      previousTimeStamp,
    };
    last = now;
    return {
      nativeEvent: {touches: [touch], changedTouches: [touch], pageX: now.x, pageY: now.y, timestamp: time},
      touchHistory: {
        touchBank: [touch],
        numberActiveTouches: 1,
        indexOfSingleActiveTouch: 0,
        mostRecentTimeStamp: time,
      },
    };
  };
  act(() => {
    // The innermost view that wants the movement gets it.
    for (let place: ReactTestInstance | null = view; place; place = place.parent) {
      const listeners = place.props;
      listeners.onStartShouldSetResponderCapture?.(event(0));
      listeners.onMoveShouldSetResponderCapture?.(event(0.5));
      const takes = isHandle ? listeners.onStartShouldSetResponder : listeners.onMoveShouldSetResponder;
      const from = isHandle ? 0 : 0.5;
      if (takes?.(event(from))) {
        listeners.onResponderGrant(event(from));
        listeners.onResponderMove(event(1));
        listeners.onResponderRelease(event(1, rest));
        return;
      }
    }
  });
  act(() => jest.runOnlyPendingTimers());
};
