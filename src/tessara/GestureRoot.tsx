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

/** Around all that reacts to gestures. It takes the second tap of a quick pair away from what lies inside. */
export const GestureRoot = (props: ViewProps) => (
  <GestureHandlerRootView
    {...props}
    onStartShouldSetResponderCapture={(event) => {
      const {timestamp, pageX, pageY} = event.nativeEvent;
      return isSecondTap({time: timestamp, x: pageX, y: pageY, ...viewAt(event)});
    }}
    onStartShouldSetResponder={() => {
      forgetTap();
      return false;
    }}
    onMoveShouldSetResponderCapture={({nativeEvent}) => {
      moveTap(nativeEvent.pageX, nativeEvent.pageY);
      return false;
    }}
  />
);
