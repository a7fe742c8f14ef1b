/*
 * Plays the coming and going of a keyboard on two kinds of phone, in a window 800 high with the
 * keyboard's top at 500.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {KeyboardSpace} from './KeyboardSpace';

const height = () => (screen.root.props.style as ViewStyle).height;

test.each([
  ['draws the app under keyboard and bar', 24, 800, 300],
  ['makes the window smaller', 0, 500, 0],
])('a phone that %s', (_, bar, windowBottom, covered) => {
  render(
    <SafeAreaInsetsContext.Provider value={{top: 0, left: 0, right: 0, bottom: bar}}>
      <KeyboardSpace />
    </SafeAreaInsetsContext.Provider>,
  );
  fireEvent(screen.root, 'layout', {nativeEvent: {layout: {y: 800 - bar, height: bar}}});
  expect(height()).toBe(bar);

  act(() => DeviceEventEmitter.emit('keyboardDidShow', {endCoordinates: {screenY: 500}}));
  // The window's bottom is `y + height`. If it stays at 800, the keyboard covers 300. If the
  // window has shrunk to 500, it covers nothing.
  fireEvent(screen.root, 'layout', {nativeEvent: {layout: {y: windowBottom - covered, height: covered}}});
  expect(height()).toBe(covered);

  // The keyboard's top is infinite again, so the height falls back to that of the bar.
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(height()).toBe(bar);
});
