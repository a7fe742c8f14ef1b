import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host.web';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import {reducers} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {handleCommandData} from './CommandDataProcessor';
import {doOpenAssistant} from './NativeInitActions';
import {doOnMessage} from './VARobotMessageBridge';

const play = playSandbox();

const openStore = () => createStore(reducers, applyMiddleware(thunk));
type Store = ReturnType<typeof openStore>;

const STOCK = {stockname: '远岫&医药', stockcode: '600888', marketId: '33'};
/** What the sandbox's alarm service says of that stock. */
const PRICE = 78.88;

beforeEach(() => {
  jest.spyOn(host.SmartOrder, 'isUserTemp').mockResolvedValue({result: false});
});
afterEach(() => jest.restoreAllMocks());

/** Has a command carried out, and reads what the page is told. */
const run = async (functionsName: string[] | undefined, params?: object) => {
  const store = openStore();
  store.dispatch(doOpenAssistant());
  await jest.advanceTimersByTimeAsync(2000);
  const display_answer = JSON.stringify({action: 'act', functionsName, params});
  const command = JSON.stringify({id: 7, data: JSON.stringify({display_answer, other: 'x'})});
  const done = store.dispatch(handleCommandData({command}));
  await jest.advanceTimersByTimeAsync(2000);
  await done;
  const [message]: any[] = store.getState().VARobotReducer.messages;
  const {id, data} = message.content.content;
  const {other, commandAction, commandType, commandDisplayText} = JSON.parse(data);
  expect([id, other, commandAction]).toEqual([7, 'x', functionsName ? 'act' : 'jump']);
  return [commandType, commandDisplayText];
};

const alarms = () =>
  play
    .world()
    .assistant.of(VAGlobalStatus.hostConfig.userid)
    .alarms.map(({arr0}) => arr0);

test.each<[string, unknown, string, string | undefined]>([
  ['a', 100, '已成功设置预警', 'a,100'],
  ['a', '9.80', '价格低于当前价,请尝试重新添加', undefined],
  ['b', '10.5', '已成功设置预警', 'b,10.5'],
  ['c', 44, '已成功设置预警', 'c,44'],
  ['c', 45, '涨幅过高,请尝试重新添加', undefined],
  ['e', 3, '已成功设置预警', 'e,5,3'],
  ['f', 51, '跌幅过低,请尝试重新添加', undefined],
  ['g', undefined, '已成功设置预警', 'g'],
  // An alarm without a price would ring at once.
  ['a', 0, '设置预警失败', undefined],
  ['a', undefined, '设置预警失败', undefined],
  ['d', '很多', '设置预警失败', undefined],
])(`an alarm "%s" at %j, where the price is ${PRICE}: %s`, async (alarmType, value, text, sent) => {
  expect(await run(['AddAlarm'], {...STOCK, alarmType, value})).toEqual(['AddAlarm', text]);
  expect(alarms()).toEqual(sent ? [sent] : []);
});

test('a name with special characters arrives complete', async () => {
  await run(['AddAlarm'], {...STOCK, alarmType: 'g'});
  const [alarm] = play.world().assistant.of(VAGlobalStatus.hostConfig.userid).alarms;
  expect(alarm).toMatchObject({stockname: '远岫&医药', stockcode: '600888'});
});

test('only a user who is signed in can set an alarm', async () => {
  jest.spyOn(host.SmartOrder, 'isUserTemp').mockResolvedValue({result: true});
  expect(await run(['AddAlarm'], {...STOCK, alarmType: 'g'})).toEqual(['AddAlarm', '设置预警失败,请重试']);
  expect(alarms()).toEqual([]);
});

test.each<[string, string[] | undefined, object | undefined, string[]]>([
  ['one of several', ['Index', 'AddSelfStock'], STOCK, ['AddSelfStock', '加入自选股失败，请重试']],
  ['a stock without a name', ['AddSelfStock'], undefined, ['', '加入自选股失败，请重试']],
  ['an indicator that could be set', ['Index'], {indexName: 'kljx', indexStatus: '1'}, ['Index', '']],
  ['an indicator without a status', ['Index'], {indexName: 'kljx'}, ['', '']],
  ['something else', ['OpenPage'], {}, ['OpenPage', '']],
  ['nothing', undefined, undefined, ['', '']],
])('%s is answered, though this host trades nothing', async (_, names, params, told) => {
  expect(await run(names, params)).toEqual(told);
});

test.each([null, {command: '打开'}, {command: JSON.stringify({data: '{"display_answer":"打开"}'})}])(
  'a command that cannot be read is dropped: %j',
  async (data) => {
    const store = openStore();
    await store.dispatch(doOnMessage({operation: 'commandHandleData', content: {type: 'kefuCommand', data}}));
    expect(store.getState().VARobotReducer.messages).toEqual([]);
  },
);

test.each<[string, (close: () => void, store: Pick<Store, 'dispatch'>) => void]>([
  [
    'of the next visit',
    (close, {dispatch}) => {
      close();
      dispatch(doOpenAssistant());
    },
  ],
  [
    'once its user has gone',
    (_, {dispatch}) => {
      GlobalData.userInfo = {userId: 'B', userName: 'b'};
      dispatch({type: RESET_FOR_NEXT_USER});
    },
  ],
])('the result of an order is not told to the page %s', async (_, goOn) => {
  const store = openStore();
  const close = store.dispatch(doOpenAssistant());
  await jest.advanceTimersByTimeAsync(2000);
  const display_answer = JSON.stringify({functionsName: ['AddAlarm'], params: {...STOCK, alarmType: 'a', value: 100}});
  const done = store.dispatch(handleCommandData({command: JSON.stringify({data: JSON.stringify({display_answer})})}));
  goOn(close, store);
  await jest.advanceTimersByTimeAsync(2000);
  await done;
  expect(store.getState().VARobotReducer.messages).toEqual([]);
});
