import {act, render} from '@testing-library/react-native';
import {ORG_STATUS_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {OwnAvatar} from './OwnAvatar';

test('the user’s picture appears when their profile comes', () => {
  const address = 'https://example.com/own.png';
  GlobalData.userInfo = {userId: 'somebody', userName: ''};
  const {toJSON} = render(<OwnAvatar size={40} />);
  const isShown = () => JSON.stringify(toJSON()).includes(address);
  expect(isShown()).toBe(false);
  GlobalData.userInfo.avatar = address;
  act(() => void raiseEvent(ORG_STATUS_CHANGE));
  expect(isShown()).toBe(true);
});
