import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MyMobanPage} from './MyMobanPage';

const play = playSandbox({scenario: 'large'});

test('a list that fits on one page says at once that this is all', async () => {
  const [user] = play.world().managers;
  user.calculations = user.calculations.filter(({mobanChecked}) => mobanChecked === '1').slice(0, 2);
  render(<MyMobanPage navigation={playNavigation().navigation} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('已显示全部内容')).toBeOnTheScreen();
});

test('“全部选择” means every template of a long list', async () => {
  const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));
  const templates = () => play.world().managers[0].calculations.filter(({mobanChecked}) => mobanChecked === '1');
  render(<MyMobanPage navigation={playNavigation().navigation} />);
  await pass();
  fireEvent.press(screen.getByLabelText('管理'));
  fireEvent.press(screen.getByText('养老定投计划'));
  fireEvent.press(screen.getByText('全部选择'));
  // This tap comes too quickly after the last one, and must do nothing. The question would still be about one template, but the
  // answer would delete all.
  fireEvent.press(screen.getByText('删除'));
  await pass();
  expect(screen.queryByText('确定删除')).toBeNull();
  fireEvent.press(screen.getByText('删除'));
  await pass();
  fireEvent.press(screen.getByText('确定删除全部'));
  await pass();
  expect(templates()).toEqual([]);
  expect(screen.getByText('暂无模版')).toBeOnTheScreen();
});
