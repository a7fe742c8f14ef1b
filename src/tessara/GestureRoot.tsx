import type {GestureResponderEvent, ViewProps} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {forgetTap, isSecondTap, moveTap} from './tapPairs';

type Fiber = {
  memoizedProps: {accessibilityRole?: string} | null;
  stateNode: {canonical: object};
  return: Fiber | null;
};

/** The nearest view with a role. React Native tells no roles, but its events remember what React drew there. */
const viewAt = (event: GestureResponderEvent) => {
  let fiber = (event as unknown as {_targetInst: Fiber | null})._targetInst;
  while (fiber && !fiber.memoizedProps?.accessibilityRole) {
    fiber = fiber.return;
  }
  return {view: fiber?.stateNode.canonical, role: fiber?.memoizedProps?.accessibilityRole};
};

/**
 * Around all that reacts to gestures. What lies inside doesn't hear of the second tap of a quick pair. When it becomes a swipe,
 * that is still anybody's: so nobody holds the finger, not even this view.
 */
export const GestureRoot = (props: ViewProps) => (
  <GestureHandlerRootView
    {...props}
    onStartShouldSetResponderCapture={(event) => {
      const {timestamp, pageX, pageY} = event.nativeEvent;
      if (isSecondTap({time: timestamp, x: pageX, y: pageY, ...viewAt(event)})) {
        event.stopPropagation();
      }
      return false;
    }}
    onStartShouldSetResponder={() => {
      forgetTap();
      return false;
    }}
    onMoveShouldSetResponderCapture={({nativeEvent}) => {
      moveTap(nativeEvent.pageX, nativeEvent.pageY);
      return false;
    }}
    // The phone took the finger for itself: it stopped a list that still moved.
    onTouchCancel={forgetTap}
  />
);
