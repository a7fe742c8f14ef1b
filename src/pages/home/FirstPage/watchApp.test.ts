import {DeviceEventEmitter} from 'react-native';
import type {BasePage} from '../../../core/BasePage';
import {MqttData} from '../../../core/native/MqttData';
import {MSG_CLICK_NOTIFICATION} from '../../../core/native/TLIMModule';
import {watchApp} from './watchApp';

test('a message from the person who is being answered opens no second chat with them', () => {
  const gotoPage = jest.fn();
  const end = watchApp({gotoPage} as unknown as BasePage);
  MqttData.ridOnTop = 'mini_1';
  for (const sid of ['mini_1', 'mini_2']) {
    DeviceEventEmitter.emit(MSG_CLICK_NOTIFICATION, {sid});
  }
  end();
  expect(gotoPage.mock.calls.map(([name, {sid}]) => [name, sid])).toEqual([['ChatPage', 'mini_2']]);
});
