import {act, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {NEW_DAY} from '../../core/EventNames';
import {MessageCenterPage} from './MessageCenterPage';

// Before the world is made, whose newest message is of the last hours.
beforeEach(() => {
  jest.setSystemTime(new Date(2026, 11, 30, 20));
});

playSandbox();

test('rows that were loaded yesterday say so', async () => {
  render(<MessageCenterPage navigation={playNavigation().navigation} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  const [time = ''] = screen.getAllByText(/^\d\d:\d\d$/).map(({props}) => props.children);
  jest.setSystemTime(new Date(2026, 11, 31, 8));
  act(() => void DeviceEventEmitter.emit(NEW_DAY, '2026-12-31'));
  expect(screen.getByText(`昨天 ${time}`)).toBeOnTheScreen();
});
