import {act} from '@testing-library/react-native';
import {answerOf} from '../../../sandbox/assistant/cards/answer';
import {drawAnswer, said} from '../../../sandbox/assistant/drawAnswer';
import {playSandbox} from '../../../sandbox/playSandbox';
import {host} from '../../core/native/host.web';
import {externalCheckVersionValid, handleAction, JUMP_FAILED, JUMP_SUCCESS} from '../services/VAHostBridge';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

// Plays a host that trades. This app doesn't.
jest.mock('../services/VAHostBridge', () => ({
  ...jest.requireActual('../services/VAHostBridge'),
  handleAction: jest.fn(),
  externalCheckVersionValid: jest.fn(),
}));

const play = playSandbox();
/** What the sandbox's alarm service says of 600888. */
const PRICE = 78.88;
const STOCK = {stockname: '远岫A&B#1', stockcode: '600888', marketId: '33'};

beforeEach(() => {
  jest.mocked(handleAction).mockReset().mockResolvedValue(JUMP_SUCCESS);
  jest.mocked(externalCheckVersionValid).mockReset().mockResolvedValue(JUMP_SUCCESS);
  jest.spyOn(host.SmartOrder, 'isUserTemp').mockResolvedValue({result: false});
});
afterEach(() => jest.restoreAllMocks());

const orderOf = (functionsName: string[], params?: object, action = 'function') => {
  const display_answer = JSON.stringify({action, functionsName, params});
  return answerOf('command', [{content: {question_type: '掌易功能跳转', display_answer}}]);
};
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const alarms = () => play.world().assistant.of(VAGlobalStatus.hostConfig.userid).alarms;

const ALARMS = '查看我的预警';

test.each<[string, string[], object | undefined, string, string, string[]]>([
  ['a stock', ['AddSelfStock'], STOCK, '已将“远岫A&B#1”加入自选股了', '已将“远岫A&B#1”加入自选股了', []],
  ['a stock without a name', ['AddSelfStock'], undefined, '', '重新打开', []],
  ['a price', ['AddAlarm'], {...STOCK, alarmType: 'a', value: '100'}, `已成功设置预警 ${ALARMS}`, '', ['a,100']],
  ['no price', ['AddAlarm'], {...STOCK, alarmType: 'a'}, `设置预警失败 ${ALARMS}`, '', []],
  ['too much', ['AddAlarm'], {...STOCK, alarmType: 'c', value: 45}, `涨幅过高,请尝试重新添加 ${ALARMS}`, '', []],
  ['one of two', ['Index', 'AddAlarm'], {...STOCK, alarmType: 'g'}, `已成功设置预警 ${ALARMS}`, '', ['g']],
  ['a page', ['OpenPage'], {}, '重新打开', '', []],
])(
  'an order about %s is carried out once, and its result is shown again later',
  async (_, names, params, text, later, sent) => {
    jest.spyOn(host.SmartOrder, 'isAllowAddSelfStock').mockResolvedValue({status: 0});
    const {again} = drawAnswer(orderOf(names, params));
    await pass(2000);
    expect(said()).toBe(text);
    again();
    await pass(2000);
    expect(said()).toBe(later || text);
    expect(handleAction).toHaveBeenCalledTimes(1);
    expect(alarms().map(({arr0}) => arr0)).toEqual(sent);
    expect(alarms().every(({stockname}) => stockname === STOCK.stockname)).toBe(true);
  },
);

test('the result of an alarm appears even if its answer was out of sight while the alarm was set', async () => {
  const {leave, again} = drawAnswer(orderOf(['AddAlarm'], {...STOCK, alarmType: 'a', value: PRICE + 1}));
  await pass(0);
  leave();
  again();
  expect(said()).toBe('');
  await pass(2000);
  expect(said()).toBe(`已成功设置预警 ${ALARMS}`);
  expect(alarms()).toHaveLength(1);
});

test('an order that the host refuses says so, also when it is seen again', async () => {
  jest.mocked(externalCheckVersionValid).mockResolvedValue(JUMP_FAILED);
  const {again} = drawAnswer(orderOf(['OpenPage'], {}));
  await pass(0);
  again();
  await pass(0);
  expect(said()).toBe('暂时不支持跳转');
});

test.each([
  ['null', 'null'],
  ['[1]', '[1]'],
  ['12', '12'],
  ['the answer is 12', 'the answer is 12'],
  ['{"answer": "cut o', '该答案暂不支持'],
  ['{"other": 1}', ''],
])('the text %s reads "%s"', (content, text) => {
  drawAnswer(answerOf('talk', [{content}]));
  expect(said()).toBe(text);
});
