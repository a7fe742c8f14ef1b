/*
 * Drives the page for new funds through presses and checks which panel is open, what was asked of
 * the server and what the full filter gets. A wrapper around the sandbox's fetch records the
 * request bodies, and each press lets a second of fake time pass so that answers have arrived
 * before the next step. The table covers the panels and headings. The last test plays the filter
 * screen's part by calling the callback it was given.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {NewDevelopmentFundPage} from './NewDevelopmentFundPage';

const play = playSandbox();

const BACK_KEY = 'the back key';
const BESIDE = '空白处';

const press = async (name: string) => {
  if (name === BACK_KEY) {
    act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  } else {
    // The name has to match only at its beginning. Without a match by role, the label is searched,
    // and a missing label fails the test there.
    const [found] = ['button', 'checkbox', 'radio'].flatMap((role) =>
      screen.queryAllByRole(role as 'button', {name: new RegExp(`^${name}`)}),
    );
    fireEvent.press(found ?? screen.getByLabelText(name));
  }
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

const START = {fund_status: 0, investment_type: ['NOTHING'], order: -1, page: 1, count: 20, version: ''};

/** Opens the screen. `questions` are its requests after the first one. */
const open = async () => {
  // Two funds remain, far fewer than the 20 of a page.
  play.world().newFunds.splice(2);
  const questions: object[] = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.includes('new_publish_fund')) {
      // A body can be read only once, so a clone is read and the request itself goes on intact.
      questions.push(await request.clone().json());
    }
    return fetch(request);
  };
  const {navigation} = playNavigation();
  render(<NewDevelopmentFundPage navigation={navigation} route={{key: 'a', name: 'NewDevelopmentFundPage'}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // Emptying the array in place leaves the same array, which the wrapper goes on filling, for the
  // later requests.
  expect(questions.splice(0)).toEqual([START]);
  return {questions, handedOver: () => navigation.navigate.mock.lastCall?.[1]};
};

const openPanel = () => {
  // Each panel is recognised by one of its options. The role matters, because the tag in a fund's
  // row can also read 即将发行.
  if (screen.queryByRole('checkbox', {name: '股票型'})) {
    return 'types';
  }
  return screen.queryByRole('radio', {name: '即将发行'}) ? 'states' : 'none';
};

// The full filter also gets types that weren't confirmed, unless the user has closed their panel by a tap beside it or by the
// back key.
test.each<[presses: string[], panel: string, types: string[], asked: object | null]>([
  [['基金状态'], 'states', [], null],
  [['基金状态', '基金状态'], 'none', [], null],
  [['基金状态', '投资类型'], 'types', [], null],
  [['基金状态', '发行日期'], 'none', [], {order: 1}],
  [['基金状态', '即将发行'], 'none', [], {fund_status: 1}],
  [['基金状态', BESIDE], 'none', [], null],
  [['投资类型', '股票型', '投资类型'], 'none', ['GP'], null],
  [['投资类型', '股票型', '基金状态'], 'states', ['GP'], null],
  [['投资类型', '股票型', '发行日期'], 'none', ['GP'], {order: 1}],
  [['投资类型', '股票型', '重置'], 'types', [], null],
  [['投资类型', 'FOF', '股票型', '确定'], 'none', ['GP', 'FOF'], {investment_type: ['GP', 'FOF']}],
  [['投资类型', '股票型', '股票型', '确定'], 'none', [], {}],
  [['投资类型', '股票型', BESIDE], 'none', [], null],
  [['投资类型', '股票型', BACK_KEY], 'none', [], null],
])('after %j', async (presses, panel, types, asked) => {
  const {questions, handedOver} = await open();
  for (const name of presses) {
    await press(name);
  }
  expect(openPanel()).toBe(panel);
  // Null means that nothing was asked, while an empty object means a request with unchanged
  // values, as when a type is ticked, unticked and confirmed. The version '1' comes from the first
  // answer.
  expect(questions).toEqual(asked ? [{...START, version: '1', ...asked}] : []);
  // Ticked types show in no request until they are confirmed, so what the filter screen receives
  // reveals whether they were kept.
  await press('筛选');
  expect(handedOver()).toMatchObject({investType: types});
});

test('a filter from the filter screen keeps the order, and can be reset if it finds nothing', async () => {
  const {questions, handedOver} = await open();
  await press('发行日期');
  await press('筛选');
  // The callback's filter has no order, so the 1 from the heading must survive it.
  act(() => handedOver().callback({fundState: 2, investType: ['HB'], companyList: ['没有这家']}));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(questions.at(-1)).toMatchObject({fund_status: 2, investment_type: ['HB'], company: ['没有这家'], order: 1});
  expect(screen.getByText('当前筛选条件下暂无内容')).toBeOnTheScreen();
  await press('重置');
  // The reset clears the filter and the order but not the version learnt from earlier answers.
  expect(questions.at(-1)).toEqual({...START, version: '1'});
});
