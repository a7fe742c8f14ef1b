import {COOKIE_INVALID, FIX_ING, GET_USER_INFO} from '../EventNames';
import {hearEvent} from '../events';
import {GlobalData} from '../GlobalData';
import settings from '../settings';
import {buildGetUrl} from '../texts/buildGetUrl';
import {ERROR_TYPE_BUSINESS, ERROR_TYPE_USER_GONE, sendRequestInner} from './NetWorkUtils';
import type {RequestCallback} from './requestTypes';

const URL = 'http://bank.example/bank/x';
const FORM = {'Content-Type': 'application/x-www-form-urlencoded'};

type Fetch = Parameters<typeof sendRequestInner>[0];

const answering =
  (body: unknown, status = 200): Fetch =>
  async () =>
    new Response(status === 304 ? null : typeof body === 'string' ? body : JSON.stringify(body), {status});

/** The four values that the caller got, and what the whole app was told before. */
const ask = async (transport: Fetch) => {
  const told: unknown[] = [];
  const listeners = [FIX_ING, COOKIE_INVALID, GET_USER_INFO].map((name) =>
    hearEvent(name, (...payload) => told.push([name, ...payload])),
  );
  const callback: RequestCallback = (...outcome) => told.push(outcome);
  const request = sendRequestInner(transport, URL, 'GET', null, null, callback);
  await jest.advanceTimersByTimeAsync(10000);
  await request;
  for (const listener of listeners) {
    listener.remove();
  }
  return told;
};

let log: jest.SpyInstance;
const logged = () => log.mock.calls.map((values) => values.join(' ')).join('\n');

beforeEach(() => {
  GlobalData.openLog = true;
  log = jest.spyOn(console, 'log').mockImplementation(() => {});
});

afterEach(() => jest.restoreAllMocks());

test.each<[string, Fetch, unknown[]]>([
  ['an old success', answering({status_code: 'QRK12120000000', data: [1]}), [[true, [1], null, 0]]],
  ['a new success', answering({status_code: '000', data: null}), [[true, null, null, 0]]],
  ['a success without data', answering({status_code: '000'}), [[true, undefined, null, 0]]],
  ['a refusal', answering({status_code: '900', status_msg: 'no', biz_msg: ''}), [[false, 'no', '900', -1]]],
  [
    'its better reason',
    answering({status_code: '900', status_msg: 'no', biz_msg: 'full'}),
    [[false, 'full', '900', -1]],
  ],
  ['a record for a reason', answering({status_code: '900', status_msg: {text: 'no'}}), [[false, '', '900', -1]]],
  ['a number for a code', answering({status_code: 0, status_msg: 'no'}), [[false, 'no', 0, -1]]],
  ['a server error', answering({status_code: '999', biz_msg: 'x'}), [[false, '服务器异常，请重试', '999', -1]]],
  ['wrong parameters', answering({status_code: '100', biz_msg: 'x'}), [[false, '参数异常', '100', -1]]],
  [
    'maintenance',
    answering({status_code: '800', status_msg: 'later', data: {end: '6'}}),
    [
      [FIX_ING, {end: '6'}],
      [false, 'later', '800', -1],
    ],
  ],
  ['an ended session', answering({status_code: '101', status_msg: 'no'}), [[COOKIE_INVALID], [false, 'no', '101', -1]]],
  [
    'a user without a name',
    answering({status_code: '102', status_msg: null}),
    [[GET_USER_INFO], [false, '', '102', -1]],
  ],
  ['no envelope', answering({list: []}), [[true, {list: []}, null, 0]]],
  ['no JSON', answering('<html>'), [[true, '<html>', null, 0]]],
  ['nothing new', answering('', 304), [[true, '', null, 0]]],
  ['a broken server', answering({status_code: '000'}, 500), [[false, '服务异常500', 500, -3]]],
  ['no answer', () => new Promise(() => {}), [[false, '网络异常 Error: request timeout', null, -2]]],
  [
    'an answer that never ends',
    async () => ({ok: true, status: 200, text: () => new Promise(() => {})}),
    [[false, '网络异常 Error: request timeout', null, -2]],
  ],
  [
    'no network',
    () => Promise.reject(new TypeError('Failed to fetch')),
    [[false, '网络异常 TypeError: Failed to fetch', null, -2]],
  ],
])('%s', async (_, transport, told) => {
  expect(await ask(transport)).toEqual(told);
});

test('an answer after the time-out changes nothing', async () => {
  const late: Fetch = (...request) =>
    new Promise((resolve) => setTimeout(() => resolve(answering({status_code: '000'})(...request)), 10001));
  const told = await ask(late);
  await jest.advanceTimersByTimeAsync(10000);
  expect(told).toEqual([[false, '网络异常 Error: request timeout', null, -2]]);
});

test.each<[string, () => void, unknown[]]>([
  [
    'of the same user',
    () => Object.assign(GlobalData, {userInfo: {...GlobalData.userInfo}}),
    [false, 'no', '101', ERROR_TYPE_BUSINESS],
  ],
  [
    'of another one',
    () => Object.assign(GlobalData, {userInfo: {userId: '1002', userName: ''}}),
    [false, '', null, ERROR_TYPE_USER_GONE],
  ],
  ['that is over', () => Object.assign(GlobalData.userInfo, {userId: ''}), [false, '', null, ERROR_TYPE_USER_GONE]],
])('an answer to an earlier session does not end a later one %s', async (_, meanwhile, outcome) => {
  GlobalData.userInfo = {userId: '1001', userName: ''};
  const told = await ask(async (...request) => {
    meanwhile();
    return answering({status_code: '101', status_msg: 'no'})(...request);
  });
  expect(told).toEqual([outcome]);
});

test('an answer that is the same for everybody counts also if the session has ended meanwhile', async () => {
  GlobalData.userInfo = {userId: '1001', userName: ''};
  const callback = jest.fn();
  const transport: Fetch = async (...request) => {
    GlobalData.userInfo.userId = '';
    return answering({status_code: '000', data: [1]})(...request);
  };
  await sendRequestInner(transport, 'http://bank.example/bank/market/x?a=1', 'GET', null, null, callback);
  expect(callback.mock.calls).toEqual([[true, [1], null, 0]]);
});

test('whatever throws on the way, the caller hears once and nobody else is hurt', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  const listener = hearEvent(COOKIE_INVALID, () => {
    throw new Error('listener');
  });
  const callback = jest.fn(() => {
    throw new Error('caller');
  });
  await sendRequestInner(answering({status_code: '101', status_msg: 'no'}), URL, 'POST', 'a=%', FORM, callback);
  listener.remove();
  expect(callback.mock.calls).toEqual([[false, 'no', '101', -1]]);
  expect(error.mock.calls).toEqual([
    ['NetWorkUtils', 'exception Error: listener'],
    ['NetWorkUtils', 'exception Error: caller'],
  ]);
});

test('session cookies go with the platform, never with a caller', async () => {
  const transport = jest.fn(answering('{}'));
  await sendRequestInner(transport, URL, 'POST', '{}', {Cookie: 'a=1', cookie: 'b=2', Accept: '*/*'});
  expect(transport).toHaveBeenCalledWith(URL, {
    method: 'POST',
    headers: {accept: 'text/html;charset=utf-8', Accept: '*/*'},
    credentials: 'include',
    body: '{}',
    signal: expect.any(AbortSignal),
  });
});

test('the log tells what was asked and answered, without a secret in any of it', async () => {
  const answer = {status_code: '000', data: {ims_id: 'peer', ims_token: 'SECRET', nested: '{"ticket":"SECRET"}'}};
  const headers = {'Content-Type': 'application/json', 'X-Arsenal-Auth': 'SECRET'};
  const json = JSON.stringify({name: '王', cookies: {u_name: 'SECRET'}, list: [{card_no: 'SECRET'}]});
  await sendRequestInner(answering(answer), `${URL}?page=2&token=SECRET`, 'POST', json, headers);
  await sendRequestInner(
    answering('{"cookie":"SECRET'),
    URL,
    'POST',
    'remark=%E7%8E%8B&password=SECRET%26SECRET',
    FORM,
  );
  expect(logged()).not.toContain('SECRET');
  for (const text of ['page=2', '"name":"王"', 'peer', 'remark=王', 'result: ']) {
    expect(logged()).toContain(text);
  }
});

test('statistics leave no trace in the log', async () => {
  await sendRequestInner(answering(''), `http://${settings.statisticsHost}/razor/index.php?/ums/postEvent`, 'POST');
  expect(logged()).toBe('');
});

test.each([
  ['/a', undefined, '/a'],
  ['/a', {}, '/a?'],
  ['/a', {q: '王 &', page: 0, none: null, unset: undefined, empty: ''}, '/a?q=%E7%8E%8B%20%26&page=0&empty='],
  ['/a?b=1', {c: 2}, '/a?b=1&c=2'],
  ['/a?', {c: 2}, '/a?c=2'],
  ['/a?b=1&', {c: 2}, '/a?b=1&c=2'],
])('buildGetUrl(%s, %j)', (url, params, expected) => {
  expect(buildGetUrl(url, params)).toBe(expected);
});
