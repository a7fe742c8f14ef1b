/*
 * Checks that a drag without momentum and a drag with momentum each report one resting place.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {ScrollView} from 'react-native';
import {PullScrollView} from './PullScrollView';

test('tells once where it came to rest, whatever the platform has made of its event by then', () => {
  const onRest = jest.fn();
  render(
    <PullScrollView refreshing={false} onRefresh={() => {}} onRest={onRest}>
      {null}
    </PullScrollView>,
  );
  const tell = (name: string, y: number) => {
    const event: {nativeEvent: unknown} = {nativeEvent: {contentOffset: {y}}};
    fireEvent(screen.UNSAFE_getByType(ScrollView), name, event);
    // A handler that read the event only in its timer would fail on this null.
    event.nativeEvent = null;
  };
  tell('scrollEndDrag', 120);
  jest.runOnlyPendingTimers();
  expect(onRest.mock.calls).toEqual([[120]]);

  // The momentum's end comes before the drag's timer has run and cancels it, so 300 is never told.
  tell('scrollEndDrag', 300);
  tell('momentumScrollEnd', 480);
  jest.runOnlyPendingTimers();
  expect(onRest.mock.calls).toEqual([[120], [480]]);
});
