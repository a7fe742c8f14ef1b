/*
 * Checks that the first form of JigouAuthPage keeps its two typed values through a logout and a
 * new sign-in by the same user.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData, resetInstitution} from '../../../core/GlobalData';
import {setLogout} from '../../../core/session';
import {JigouAuthPage} from './JigouAuthPage';

const play = playSandbox();

/**
 * Moves the fake clock on by a second and lets pending promises settle, inside act so that redraws
 * are finished before the next check.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test('after a session has ended and the same user has signed in again, what they had typed is still there', async () => {
  play.world().managers[0].certification = {state: ''};
  resetInstitution();
  const {navigation, cover, uncover} = playNavigation();
  render(<JigouAuthPage navigation={navigation} route={{key: 'a', name: 'JigouAuthPage'}} />);
  await pass();
  fireEvent.changeText(screen.getByLabelText('机构名'), '澜桥银行');
  fireEvent.changeText(screen.getByLabelText('认证码'), 'LQ2024');

  const {userInfo} = GlobalData;
  // Copied before setLogout runs, so that the same user can be put back whatever happens to the
  // original object.
  const user = {...userInfo};
  cover();
  act(() => setLogout());
  GlobalData.userInfo = user;
  uncover();
  await pass();
  expect(screen.getByLabelText('机构名')).toHaveProp('value', '澜桥银行');
  expect(screen.getByLabelText('认证码')).toHaveProp('value', 'LQ2024');
});
