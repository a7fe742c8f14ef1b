/*
 * Checks what the page hands to its opener for different typed texts. Each case types a text,
 * presses the option once and saves, then looks at both the callback and the navigation.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {RemarkReasonPage} from './RemarkReasonPage';

test.each([
  ['a long text is cut', undefined, '长'.repeat(150), '长'.repeat(100)],
  ['a text that is already too long stays as it is', '旧'.repeat(120), '旧'.repeat(119), '旧'.repeat(120)],
  ['blanks around the text are removed', '休假', ' 产假\n', '产假'],
  ['a text of blanks is refused', '休假', ' \u3000', undefined],
])('%s', (_what, reason, typed, saved) => {
  const callback = jest.fn();
  const {navigation} = playNavigation();
  render(<RemarkReasonPage navigation={navigation} route={{key: 'a', name: 'a', params: {reason, callback}}} />);
  fireEvent.changeText(screen.getByPlaceholderText('请输入未填报原因...'), typed);
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.press(screen.getByText('保存'));
  // The option starts ticked, so one press makes `forAll` false. A refused text must neither call
  // back nor close the page.
  expect(callback.mock.calls).toEqual(saved ? [[{reason: saved, forAll: false}]] : []);
  expect(navigation.goBack).toHaveBeenCalledTimes(saved ? 1 : 0);
});
