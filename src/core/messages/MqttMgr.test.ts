import {envelope} from '../../../sandbox/operations';
import {playSandbox} from '../../../sandbox/playSandbox';
import {hearEvent} from '../events';
import {GlobalData} from '../GlobalData';
import {host} from '../native/host';
import {MqttData} from '../native/MqttData';
import {CONNECT_FAIL} from '../native/NativeResultCodes';
import {EVENT_STATUS_CHANGE, logoutMQTT} from '../native/TLIMModule';
import {getConersationListAndUserInfo, getImsAndLoginMQTT, isConnectFail, isConnecting} from './MqttMgr';

playSandbox();

/** Waits until all requests are answered. */
const answers = () => jest.advanceTimersByTimeAsync(50);

const {TLIMModule} = host as Required<typeof host>;
const login = jest.spyOn(TLIMModule, 'loginMQTT').mockImplementation();

beforeEach(() => {
  login.mockClear();
  Object.assign(MqttData, {userId: '', loginName: '', loginPwd: ''});
});

test('a second login while one is under way does nothing, and the next needs no new credentials', async () => {
  const {userId, userName} = GlobalData.userInfo;
  getImsAndLoginMQTT();
  // The user signs out and in again before the server answers.
  logoutMQTT();
  getImsAndLoginMQTT();
  expect(isConnecting()).toBe(true);
  await answers();
  expect(login.mock.calls).toEqual([[userId, `app_${userId}`, expect.stringMatching(/./), userName, true]]);

  const asked = jest.spyOn(globalThis, 'fetch');
  getImsAndLoginMQTT();
  expect(login).toHaveBeenCalledTimes(2);
  expect(asked).not.toHaveBeenCalled();
});

test('credentials that come late never reach the next user', async () => {
  const first = GlobalData.userInfo.userId;
  getImsAndLoginMQTT();
  GlobalData.userInfo = {userId: 'next', userName: 'next'};
  await answers();
  expect(login).not.toHaveBeenCalled();
  expect(MqttData.loginName).toBe('');

  // The first user comes back, and needs new credentials.
  GlobalData.userInfo = {userId: first, userName: ''};
  getImsAndLoginMQTT();
  expect(isConnecting()).toBe(true);
  await answers();
  expect(login).toHaveBeenCalledTimes(1);
});

test('empty credentials are a failed link, and whoever shows its state hears of it', async () => {
  const hear = jest.fn();
  const subscription = hearEvent(EVENT_STATUS_CHANGE, hear);
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json(envelope({})));
  getImsAndLoginMQTT();
  await answers();
  expect(isConnectFail()).toBe(true);
  expect(hear.mock.calls).toEqual([[CONNECT_FAIL]]);
  subscription.remove();
  expect(login).not.toHaveBeenCalled();
});

test('credentials that got lost are asked for again, and link the user without their doing', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  getImsAndLoginMQTT();
  await answers();
  expect([isConnectFail(), login.mock.calls.length]).toEqual([true, 0]);
  await jest.advanceTimersByTimeAsync(2000);
  expect([isConnecting(), login.mock.calls.length]).toEqual([true, 1]);
});

test('the people whom the list knows stay in it when the others cannot be looked up', async () => {
  const row = (rid: string) => ({rid, cid: `private_${rid}`, unread: 1, time: '1', msg: '在吗？'});
  jest
    .spyOn(TLIMModule, 'getConersationList')
    .mockImplementation((answer) => answer([row('mini_V8801'), row('mini_V8802'), row('mini_nobody')]));
  const names = async () => {
    const callback = jest.fn();
    getConersationListAndUserInfo([{...row('mini_V8802'), name: '沈晓燕'}], callback);
    await answers();
    const [[list]] = callback.mock.calls;
    expect(MqttData.currConersationList).toBe(list);
    return list.map(({name, unread}: {name: string; unread: number}) => `${name} ${unread}`);
  };
  expect(await names()).toEqual([expect.stringMatching(/.+ 1/), '沈晓燕 1']);
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  expect(await names()).toEqual(['沈晓燕 1']);
});
