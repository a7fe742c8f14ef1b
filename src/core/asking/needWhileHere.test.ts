import {DeviceEventEmitter} from 'react-native';
import {ERROR_TYPE_BUSINESS} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {MSG_LOGIN_PAGE_SUCC} from '../EventNames';
import {needWhileHere} from './needWhileHere';

test('whoever waits hears of a failure, even if a login has sent the request again meanwhile', async () => {
  const refuse = async (): Answer<string> => ({
    isSucc: false,
    data: '无权限',
    code: null,
    errorType: ERROR_TYPE_BUSINESS,
  });
  const missed = jest.fn();
  const {load, end} = needWhileHere(refuse, jest.fn(), missed);
  load();
  DeviceEventEmitter.emit(MSG_LOGIN_PAGE_SUCC);
  await jest.advanceTimersByTimeAsync(0);
  expect(missed).toHaveBeenCalledTimes(1);

  // Nobody waits for this one.
  DeviceEventEmitter.emit(MSG_LOGIN_PAGE_SUCC);
  await jest.advanceTimersByTimeAsync(0);
  expect(missed).toHaveBeenCalledTimes(1);
  end();
});
