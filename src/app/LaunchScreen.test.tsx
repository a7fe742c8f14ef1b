import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../sandbox/playNavigation';
import {playSandbox} from '../../sandbox/playSandbox';
import {host} from '../core/native/host.web';
import {LaunchScreen} from './LaunchScreen';

playSandbox();

test('whoever agrees gets into the app, even if the phone never says what became of the permission', async () => {
  const ask = jest.spyOn(host.UserModule, 'requestPermission').mockImplementation(() => {});
  const {navigation} = playNavigation();
  render(<LaunchScreen navigation={navigation} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  fireEvent.press(screen.getByText('同意并继续'));
  expect(ask).toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(2500));
  expect(navigation.dispatch).toHaveBeenCalledTimes(1);
});
