import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host.web';
import {OPERATION_APP_QUESTION} from '../language/RobotOperations';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import {doUpdateMuted, secretOf} from '../state/GlobalConfigReducer';
import {reducers} from '../state/reducers';
import {type HostConfig, VAGlobalStatus} from '../state/VAGlobalStatus';
import {
  doChangePicture,
  doChangeUser,
  doOpenAssistant,
  doPageLoadedInit,
  doUpdateInit,
  updateSessionId,
} from './NativeInitActions';
import {doQuery} from './VARobotMessageBridge';

playSandbox();

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const openStore = () => createStore(reducers, applyMiddleware(thunk));
type Store = ReturnType<typeof openStore>;

/** What the page gets, once it listens. */
const heard = (store: Store) => {
  const {isReady, messages} = store.getState().VARobotReducer;
  return isReady ? messages.map(({operation, content}) => [operation, content as HostConfig] as const) : [];
};
const operations = (store: Store) => heard(store).map(([operation]) => operation);

afterEach(() => jest.restoreAllMocks());

const later = <Answer>(ms: number, answer: Answer) =>
  new Promise<Answer>((resolve) => setTimeout(() => resolve(answer), ms));

test.each<[string, () => Promise<string | null>, number]>([
  ['late', () => later(1500, '{"muted":"true"}'), 1500],
  ['never', () => new Promise(() => {}), 4000],
  ['with an error', () => Promise.reject(new Error('host')), 0],
])('a host that answers %s: the page gets one configuration, of whoever is signed in', async (_, answer, ms) => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(host.TalvoHost, 'getDatafromApp').mockImplementation(answer);
  const store = openStore();
  store.dispatch(doOpenAssistant());
  store.dispatch(doPageLoadedInit());
  store.dispatch(doQuery('哪些基金今年抗跌'));
  expect(heard(store)).toEqual([]);
  await pass(ms);
  expect(operations(store)).toEqual(['initComeFrom', OPERATION_APP_QUESTION]);
  const {userId} = GlobalData.userInfo;
  expect(heard(store)[0]?.[1]).toMatchObject({userid: userId, secret: secretOf(userId), platform: 'android'});
});

test('a stock that the host shows during the start stays', async () => {
  jest.spyOn(host.TalvoHost, 'getDatafromApp').mockImplementation(() => later(500, null));
  const store = openStore();
  store.dispatch(doOpenAssistant());
  store.dispatch(doPageLoadedInit());
  const {userId} = GlobalData.userInfo;
  const stockInfo = {stockName: '远岫股份', stockCode: '600888'};
  store.dispatch(doUpdateInit({userid: userId, stockInfo} as HostConfig));
  await pass(500);
  expect(operations(store)).toEqual(['initComeFrom', 'updateInitComeFrom']);
  expect(VAGlobalStatus.hostConfig.stockInfo).toEqual(stockInfo);
});

test('who signs in next asks in their own name, and finds nothing of the last user', async () => {
  const store = openStore();
  store.dispatch(doOpenAssistant());
  await pass();
  store.dispatch(doPageLoadedInit());
  await pass();
  store.dispatch(doQuery('A的问题'));
  GlobalData.userInfo = {userId: 'B', userName: 'b'};
  store.dispatch({type: RESET_FOR_NEXT_USER});
  store.dispatch(doChangeUser());
  await pass();
  expect(operations(store)).toEqual(['updateInitComeFrom']);
  expect(VAGlobalStatus.hostConfig).toMatchObject({userid: 'B', secret: secretOf('B')});
  expect(JSON.stringify(store.getState().VARobotReducer)).not.toContain('A的问题');
});

test('the page gets the picture of a user who has just signed in, as soon as it is known', async () => {
  GlobalData.userInfo = {userId: 'C', userName: 'c'};
  const store = openStore();
  store.dispatch(doOpenAssistant());
  store.dispatch(doPageLoadedInit());
  await pass();
  store.dispatch(doChangePicture());
  GlobalData.userInfo.avatar = 'https://pictures/c.png';
  store.dispatch(doChangePicture());
  store.dispatch(doChangePicture());
  await pass();
  expect(heard(store).map(([operation, {userid, headUrl}]) => [operation, userid, headUrl])).toEqual([
    ['initComeFrom', 'C', ''],
    ['updateInitComeFrom', 'C', 'https://pictures/c.png'],
  ]);
});

test('a start that ends after that of the next user changes nothing', async () => {
  jest.spyOn(host.TalvoHost, 'getDatafromApp').mockImplementationOnce(() => later(1500, null));
  const store = openStore();
  store.dispatch(doOpenAssistant());
  store.dispatch(doPageLoadedInit());
  GlobalData.userInfo = {userId: 'B', userName: 'b'};
  store.dispatch({type: RESET_FOR_NEXT_USER});
  store.dispatch(doChangeUser());
  await pass(3000);
  expect(heard(store).map(([, content]) => content)).toEqual([
    expect.objectContaining({userid: 'B'}),
    expect.objectContaining({userid: 'B'}),
  ]);
  expect(VAGlobalStatus.hostConfig).toMatchObject({userid: 'B', secret: secretOf('B')});
});

test('an assistant that is closed during its start and opened again starts once', async () => {
  jest.spyOn(host.TalvoHost, 'getDatafromApp').mockImplementationOnce(() => later(1500, '{"muted":"true"}'));
  const store = openStore();
  store.dispatch(doOpenAssistant())();
  store.dispatch(doOpenAssistant());
  store.dispatch(doPageLoadedInit());
  await pass(3000);
  expect(operations(store)).toEqual(['initComeFrom']);
  expect(store.getState().GlobalConfigReducer.muted).toBe(false);
});

test('each opening has a conversation of its own', async () => {
  const store = openStore();
  const close = store.dispatch(doOpenAssistant());
  await pass();
  VAGlobalStatus.hostConfig.sessionId = 7;
  store.dispatch(doUpdateMuted({muted: false}));
  expect(VAGlobalStatus.hostConfig.sessionId).toBe(7);
  const answer = globalThis.fetch;
  globalThis.fetch = (address) => later(500, null).then(() => answer(address));
  updateSessionId();
  close();
  store.dispatch(doOpenAssistant());
  await pass(1000);
  expect(VAGlobalStatus.hostConfig.sessionId).toBeUndefined();
});

test('a setting that the user changes during the start stays', async () => {
  jest.spyOn(host.TalvoHost, 'getDatafromApp').mockImplementation(() => later(500, '{"muted":"true"}'));
  const store = openStore();
  store.dispatch(doOpenAssistant());
  store.dispatch(doUpdateMuted({muted: false}));
  await pass(500);
  expect(store.getState().GlobalConfigReducer.muted).toBe(false);
});
