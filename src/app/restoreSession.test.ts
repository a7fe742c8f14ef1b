import AsyncStorage from '@react-native-async-storage/async-storage';
import {playSandbox} from '../../sandbox/playSandbox';
import {API, setApi} from '../core/environment';
import {GlobalData, hasFuncPermission, isLogin} from '../core/GlobalData';
import {host} from '../core/native/host';
import type {Host} from '../core/native/host.types';
import {clearWebviewCookies, getCookies, setCookies} from '../core/native/UserModule';
import {initGlobalValues} from '../core/session';
import {restoreSession} from './restoreSession';

playSandbox();

const user = {userId: '528100317', userName: 'linzhiyuan'};
const stored = (value: object) => JSON.stringify({value, saveTime: 1});
const COOKIES = 'userid=528100317; u_name=linzhiyuan;';

beforeEach(async () => {
  await AsyncStorage.clear();
  clearWebviewCookies();
  initGlobalValues();
});

test.each<[string, {storage: Record<string, string>; hasCookies?: boolean; isSignedIn: boolean}]>([
  ['nothing stored', {storage: {}, isSignedIn: false}],
  ['a user with a session', {storage: {userInfo: stored(user)}, hasCookies: true, isSignedIn: true}],
  ['a user without a session', {storage: {userInfo: stored(user)}, isSignedIn: false}],
  ['a copy of the cookies', {storage: {userInfo: stored({...user, cookie: COOKIES})}, isSignedIn: true}],
  [
    'a user of another server',
    {storage: {userInfo: stored(user), lastServer: '0'}, hasCookies: true, isSignedIn: false},
  ],
  [
    'rubbish for the server',
    {storage: {userInfo: stored(user), lastServer: '[object Object]'}, hasCookies: true, isSignedIn: true},
  ],
  ['rubbish for a user', {storage: {userInfo: '{"value":'}, hasCookies: true, isSignedIn: false}],
  ['rubbish for the copy', {storage: {userInfo: stored({...user, cookie: {}})}, isSignedIn: false}],
  [
    'rubbish for everything else',
    {
      storage: {
        userInfo: stored({...user, nickName: {}}),
        newLastTools: '[{',
        localData: 'null',
        TuwenNewestTime: '?',
        lastServer: '2',
      },
      hasCookies: true,
      isSignedIn: true,
    },
  ],
])('with %s', async (_name, {storage, hasCookies, isSignedIn}) => {
  await AsyncStorage.multiSet(Object.entries(storage));
  if (hasCookies) {
    setCookies('', ['userid=528100317']);
  }
  await restoreSession();
  expect(isLogin()).toBe(isSignedIn);
  expect(GlobalData.userInfo.nickName ?? '').toBe('');
  expect(GlobalData.lastTools).toEqual([]);
  expect(GlobalData.localData.is_first_open_aimp).toBe(true);
  expect(await AsyncStorage.getItem('lastServer')).toBe('2');
  // Nothing of the session stays where it could be read.
  expect(String(await AsyncStorage.getItem('userInfo'))).not.toMatch(/cookie/);
});

test.each([
  ['their own', user.userId, true],
  ["another's", '528100318', false],
])('whoever comes back has %s rights until the server tells them anew: %s', async (_whose, userId, isKnown) => {
  await AsyncStorage.multiSet([
    ['userInfo', stored(user)],
    ['orgFunctions', JSON.stringify({userId, functions: {YJHB: true}})],
  ]);
  setCookies('', ['userid=528100317']);
  await restoreSession();
  expect(hasFuncPermission('YJHB')).toBe(isKnown);
});

test.each([
  ['over HTTPS alone in production', 2, true],
  ['over plain HTTP too where the servers speak it', 1, false],
])('cookies that were stored with the user go back to the host one by one, %s', async (_how, server, isSecure) => {
  const {domain_index} = API;
  const handed = jest.spyOn(host.UserModule as Host['UserModule'], 'setCookies').mockClear();
  setApi(server);
  await AsyncStorage.setItem('userInfo', stored({...user, cookie: COOKIES}));
  await restoreSession();
  setApi(domain_index);
  const answer = jest.fn();
  getCookies('', answer);
  expect(answer).toHaveBeenCalledWith({userid: '528100317', u_name: 'linzhiyuan'});
  expect(handed.mock.calls.flatMap(([, texts]) => texts.map((text) => /; ?secure(;|$)/i.test(text)))).toEqual([
    isSecure,
    isSecure,
  ]);
});
