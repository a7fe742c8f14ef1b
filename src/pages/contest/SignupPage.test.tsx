import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {authCompetition} from '../../core/api/contest';
import {SignupPage} from './SignupPage';

const play = playSandbox();

const answers = () => act(() => jest.advanceTimersByTimeAsync(100));

const open = async () => {
  await authCompetition('lanqiao');
  const {navigation} = playNavigation();
  const callback = jest.fn();
  const params = {match_code: 'LQ2026', callback};
  render(<SignupPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await answers();
  fireEvent.press(screen.getByText('提交'));
  fireEvent.press(screen.getByText('提交'));
  await answers();
  return {navigation, callback};
};

test('a manager signs up once, and the opener hears of it', async () => {
  const {navigation, callback} = await open();
  expect(callback.mock.calls).toMatchObject([[{participate_status: '2'}]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('nobody signs up for whom the institution has no department', async () => {
  play.world().managers[0].certification.department_id = '';
  const {callback} = await open();
  expect(callback).not.toHaveBeenCalled();
});
