import {COMMON_BUSS_CODE_COOKIE_INVALID, ERROR_TYPE_BUSINESS} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {MSG_LOGIN, NEW_DAY} from '../EventNames';
import {hearEvent, raiseEvent} from '../events';
import {GlobalData} from '../GlobalData';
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
  raiseEvent(MSG_LOGIN);
  await jest.advanceTimersByTimeAsync(0);
  expect(missed).toHaveBeenCalledTimes(1);

  // Nobody waits for this one.
  raiseEvent(MSG_LOGIN);
  await jest.advanceTimersByTimeAsync(0);
  expect(missed).toHaveBeenCalledTimes(1);
  end();
});

test('a screen that loads its data itself at a login asks once', async () => {
  const ask = jest.fn(() => false as const);
  const {load, end} = needWhileHere(ask, jest.fn());
  const login = hearEvent(MSG_LOGIN, load);
  load();
  await null;
  raiseEvent(MSG_LOGIN);
  await null;
  expect(ask).toHaveBeenCalledTimes(2);
  login.remove();
  end();
});

test('what was refused for want of a session is asked for again after a login, not on a new day', async () => {
  const {userId} = GlobalData.userInfo;
  GlobalData.userInfo.userId = '';
  const [code = null] = COMMON_BUSS_CODE_COOKIE_INVALID;
  const ask = jest.fn(async (): Answer<string> => ({isSucc: false, data: '', code, errorType: ERROR_TYPE_BUSINESS}));
  const {load, end} = needWhileHere(ask, jest.fn());
  const tries: number[] = [];
  const happen = async (event: () => void) => {
    event();
    await jest.advanceTimersByTimeAsync(0);
    tries.push(ask.mock.calls.length);
  };
  await happen(load);
  await happen(() => raiseEvent(NEW_DAY, '2026-12-31'));
  GlobalData.userInfo.userId = 'somebody';
  await happen(() => raiseEvent(MSG_LOGIN));
  expect(tries).toEqual([1, 1, 2]);
  GlobalData.userInfo.userId = userId;
  end();
});
