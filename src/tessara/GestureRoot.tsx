import type {GestureResponderEvent, ViewProps} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {forgetTap, isSecondTap, moveTap} from './tapPairs';

type Fiber = {
  memoizedProps: {accessibilityRole?: string} | null;
  stateNode: {canonical: object};
  return: Fiber | null;
};

/**
 * The nearest view with an accessibility role at the place of the touch. React Native's events don't tell roles, but they
 * hold the React node (`Fiber`) that was touched.
 */
const viewAt = (event: GestureResponderEvent) => {
  let fiber = (event as unknown as {_targetInst: Fiber | null})._targetInst;
  while (fiber && !fiber.memoizedProps?.accessibilityRole) {
    fiber = fiber.return;
  }
  return {view: fiber?.stateNode.canonical, role: fiber?.memoizedProps?.accessibilityRole};
};

/**
 * Lies around everything that reacts to gestures, and keeps the second tap of a quick pair from the views inside. It never
 * takes the touch itself, so a view inside can still take it if it becomes a swipe.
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
    // Only asked when no view inside has taken the touch.
    onStartShouldSetResponder={() => {
      forgetTap();
      return false;
    }}
    onMoveShouldSetResponderCapture={({nativeEvent}) => {
      moveTap(nativeEvent.pageX, nativeEvent.pageY);
      return false;
    }}
    // The phone has used the touch itself, to stop a list that was still moving.
    onTouchCancel={forgetTap}
  />
);
