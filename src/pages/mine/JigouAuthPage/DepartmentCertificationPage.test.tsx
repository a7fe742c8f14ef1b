/*
 * Walks through the department form in the sandbox, opened by a message whose institution name
 * doesn't belong to its id. Both the heading and the parameters for the next screen must carry the
 * name that the server gives for the id.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {paramsFromOutside} from '../../../core/mayOpenFromOutside';
import '../routes';
import {DepartmentCertificationPage} from './DepartmentCertificationPage';

playSandbox();

const press = async (text: string) => {
  // The same text can be on the screen more than once; the last match is pressed.
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

test('the application goes to the institution that is shown, whatever name a message gives it', async () => {
  const message = {institution_name: '澜桥银行', data: {inst_id: 'WH', depart_list: []}};
  const params = paramsFromOutside('DepartmentCertificationPage', message);
  const {navigation} = playNavigation();
  render(<DepartmentCertificationPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // Three presses choose the department, two choose the post, and the last one sends both.
  for (const text of ['请输入部门名称', '总行财富管理部', '确定', '请输入岗位名称', '理财经理', '下一步']) {
    await press(text);
  }
  expect(screen.getByText('望湖农商银行')).toBeOnTheScreen();
  expect(navigation.navigate).toHaveBeenCalledWith(
    'StaffCertificationPage',
    expect.objectContaining({inst_id: 'WH', institution_name: '望湖农商银行', depart_id: 'D1'}),
  );
});
