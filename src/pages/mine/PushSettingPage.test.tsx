import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playSandbox} from '../../../sandbox/playSandbox';
import {PushSettingPage} from './PushSettingPage';

const play = playSandbox({scenario: 'slow'});

test('while the change of one switch is being sent, the others can be pressed', async () => {
  const answer = () => act(() => jest.advanceTimersByTimeAsync(5000));
  const switches = () =>
    ['访客推送', '客户进入对话页推送'].map((name) => screen.getByRole('checkbox', {name}).props.accessibilityState);
  render(<PushSettingPage />);
  await answer();
  expect(switches()).toMatchObject([{checked: false}, {checked: true}]);

  fireEvent.press(screen.getByLabelText('访客推送'));
  fireEvent.press(screen.getByLabelText('客户进入对话页推送'));
  expect(switches()).toMatchObject([{disabled: true}, {disabled: true}]);
  await answer();
  expect(switches()).toMatchObject([{checked: true}, {checked: false}]);
  expect(play.world().managers[0].pushCards).toMatchObject({visitor: true, talk_tab: false});
});
