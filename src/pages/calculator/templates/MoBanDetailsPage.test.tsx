import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MoBanDetailsPage} from './MoBanDetailsPage';

const play = playSandbox();

test('a template that was deleted on another phone is saved anew when it is calculated', async () => {
  const [user] = play.world().managers;
  const data = user.calculations.find(({mobanChecked}) => mobanChecked === '1');
  user.calculations = [];
  render(<MoBanDetailsPage navigation={playNavigation().navigation} route={{key: 'a', name: 'a', params: {data}}} />);
  fireEvent.press(screen.getByText('重新计算'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(user.calculations.map(({templateName}) => templateName)).toEqual([data?.templateName]);
});
