import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {authCompetition} from '../../core/api/contest';
import {GameUserInfoPage} from './GameUserInfoPage';
import {SignupPage} from './SignupPage';
import {TYPE_BAOMING} from './signUp';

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

test('two quick taps sign a manager up once, and the callback gets the result', async () => {
  const {navigation, callback} = await open();
  expect(callback.mock.calls).toMatchObject([[{participate_status: '2'}]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('a manager without a department cannot sign up', async () => {
  play.world().managers[0].certification.department_id = '';
  const {callback} = await open();
  expect(callback).not.toHaveBeenCalled();
});

test('a name of blanks is refused, and blanks around a name are cut off', async () => {
  await authCompetition('qingnian');
  const callback = jest.fn();
  const params = {match_code: 'QN2026', pageType: TYPE_BAOMING, callback};
  render(<GameUserInfoPage navigation={playNavigation().navigation} route={{key: 'a', name: 'a', params}} />);
  await answers();
  const submit = async (name: string) => {
    fireEvent.changeText(screen.getByLabelText('参赛昵称'), name);
    fireEvent.press(screen.getByText('提交'));
    await answers();
  };
  await submit('   ');
  expect(callback).not.toHaveBeenCalled();
  await submit(' 长风 ');
  const entry = play.world().managers[0].entries.find(({contest}) => contest.code === 'QN2026');
  expect(entry?.participant.nick_name).toBe('长风');
});
