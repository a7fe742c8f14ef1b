/*
 * Checks two timing rules of the tab bar by moving the timers by hand: how quick taps end in one
 * selection, and how a change of width leads to a scroll.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Platform} from 'react-native';
import {TypeTabBar} from './TypeTabBar';

// With animations, so that the second tap comes while the line still moves.
Object.defineProperty(Platform, 'isDisableAnimations', {value: false});

// Each tap starts the line with a callback of its own. The first callback to run resets `pressed`,
// so the other one reports nothing.
test('a tab that is tapped twice is selected once', () => {
  const onSelected = jest.fn();
  render(<TypeTabBar typeArray={['股票型', '债券型', '混合型']} itemWidth={125} onSelected={onSelected} />);
  fireEvent.press(screen.getByText('债券型'));
  // 5 ms is well within the line's 200 ms.
  act(() => jest.advanceTimersByTime(5));
  fireEvent.press(screen.getByText('债券型'));
  act(() => jest.advanceTimersByTime(1000));
  expect(onSelected.mock.calls).toEqual([[1]]);
});

test('the selected tab comes into sight again when the bar gets narrower', () => {
  render(<TypeTabBar typeArray={['画像', '对话', '轨迹', '统计', '备忘']} itemWidth={100} selectedIndex={4} />);
  const scroll = jest.spyOn(TypeTabBar.prototype, 'scrollToIndex');
  for (const width of [812, 375]) {
    fireEvent(screen.getByText('画像'), 'layout', {nativeEvent: {layout: {width}}});
    act(() => jest.advanceTimersByTime(1000));
  }
  expect(scroll).toHaveBeenLastCalledWith(4);
  // One scroll for each width. The first layout replaces the scroll that mounting had scheduled,
  // which would otherwise be a third.
  expect(scroll).toHaveBeenCalledTimes(2);
});
