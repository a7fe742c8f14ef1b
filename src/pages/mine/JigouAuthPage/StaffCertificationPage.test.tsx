/*
 * Checks that StaffCertificationPage sends the person its wheel shows, by refusing the mocked
 * final request and reading the arguments of the next attempt.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {instApplicationFinally} from '../../../core/api/institution';
import {report} from '../../../core/api/NetWorkUtils';
import {StaffCertificationPage} from './StaffCertificationPage';

// Only the final request is replaced; the module's other functions, such as staffEntries, stay
// real.
jest.mock('../../../core/api/institution', () => ({
  ...jest.requireActual<object>('../../../core/api/institution'),
  instApplicationFinally: jest.fn(),
}));

const press = (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  act(() => jest.advanceTimersByTime(1000));
};

test('the wheel shows the person who is sent, also after the server has refused a typed name', () => {
  const params = {staff_list: [{name: '周若溪', number: 'A1'}]};
  const {navigation} = playNavigation();
  render(<StaffCertificationPage navigation={navigation} route={{key: 'a', name: 'StaffCertificationPage', params}} />);
  const send = jest.mocked(instApplicationFinally);
  // Arguments 3 to 5 of the latest call are the name, the number and the source; the callback
  // follows at 6.
  const sent = () => send.mock.lastCall?.slice(3, 6);
  const refuse = () => act(() => report(send.mock.lastCall?.[6], false, '不在名单中', null, 1));

  press('点击录入');
  fireEvent.changeText(screen.getByPlaceholderText('请输入姓名'), '新同事');
  fireEvent.changeText(screen.getByPlaceholderText('请输入工号'), 'A9');
  press('提交');
  // The refusal sets isSent back to false, without which the next press would send nothing.
  refuse();
  press('提交');
  expect(sent()).toEqual(['新同事', 'A9', 'SD']);
  refuse();
  press('周若溪    -    A1');
  press('提交');
  expect(sent()).toEqual(['周若溪', 'A1', 'XZ']);
});
