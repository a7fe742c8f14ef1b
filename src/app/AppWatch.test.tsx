import {render} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../sandbox/playNavigation';
import {playSandbox} from '../../sandbox/playSandbox';
import {MqttData} from '../core/native/MqttData';
import {MSG_CLICK_NOTIFICATION} from '../core/native/TLIMModule';
import {AppWatch} from './AppWatch';

playSandbox();

test('a message from the person who is being answered opens no second chat with them', () => {
  const {navigation} = playNavigation();
  render(<AppWatch navigation={navigation} />);
  // `mini_1` is set as the chat in front before any message arrives, so only `mini_2` may lead to
  // a `ChatPage`.
  MqttData.ridOnTop = 'mini_1';
  for (const sid of ['mini_1', 'mini_2']) {
    DeviceEventEmitter.emit(MSG_CLICK_NOTIFICATION, {sid});
  }
  const opened = navigation.dispatch.mock.calls.map(([{payload}]) => [payload.name, payload.params.sid]);
  expect(opened).toEqual([['ChatPage', 'mini_2']]);
});
