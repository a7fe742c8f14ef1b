import {act, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {NEW_DAY} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {MessageCenterPage} from './MessageCenterPage';

// Must run before `playSandbox`, whose newest messages are only a few hours old then.
beforeEach(() => {
  jest.setSystemTime(new Date(2026, 11, 30, 20));
});

playSandbox();

test('on a new day, rows that were loaded the day before are marked as yesterday’s', async () => {
  render(<MessageCenterPage navigation={playNavigation().navigation} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  const [time = ''] = screen.getAllByText(/^\d\d:\d\d$/).map(({props}) => props.children);
  jest.setSystemTime(new Date(2026, 11, 31, 8));
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  expect(screen.getByText(`昨天 ${time}`)).toBeOnTheScreen();
});
