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

test('a question whether to leave disappears when the result of the calculation opens', async () => {
  const pass = () => act(() => jest.advanceTimersByTimeAsync(500));
  const data = play.world().managers[0].calculations.find(({content}) => content.length > 1);
  const {navigation} = playNavigation();
  render(<MoBanDetailsPage navigation={navigation} route={{key: 'a', name: 'a', params: {data}}} />);
  fireEvent.press(screen.getAllByText('删除')[0] as never);
  await pass();
  fireEvent.press(screen.getAllByText('删除').at(-1) as never);
  await pass();
  fireEvent.press(screen.getByText('重新计算'));
  fireEvent.press(screen.getByLabelText('返回'));
  expect(screen.getByText('当前内容未保存，是否离开？')).toBeOnTheScreen();
  await pass();
  expect(screen.queryByText('当前内容未保存，是否离开？')).toBeNull();
  expect(navigation.dispatch).toHaveBeenCalled();
});
