import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {keyOf, reportDays} from '../../../sandbox/world/performance';
import {REPORT_DELETED} from '../../core/api/performance';
import type {PageProps} from '../../core/PageView';
import {YejiDailuPage} from './YejiDailuPage';
import {YejiTianbaoPage} from './YejiTianbaoPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

const [date = ''] = reportDays('P-7', 1);
const task = {name: '周业绩汇报', staff_id: 317, dept_id: 20, date, plan_id: 'P-7', report_submit: false};

const open = async (Page: ComponentType<PageProps>, given: object) => {
  const callback = jest.fn();
  const {navigation} = playNavigation();
  render(<Page navigation={navigation} route={{key: 'a', name: 'a', params: {data: task, callback, ...given}}} />);
  await pass();
  return {callback, goBack: navigation.goBack};
};

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};

const pressBack = async () => {
  fireEvent.press(screen.getByLabelText('返回'));
  await pass();
};

const type = (...values: string[]) => {
  const fields = screen.getAllByPlaceholderText('请输入').slice(0, values.length);
  for (const [i, field] of fields.entries()) {
    fireEvent.changeText(field, values[i]);
  }
};

const stored = () => {
  const report = play.world().managers[0].performance.get(keyOf(task));
  return report && [report.isSubmitted, ...report.indicators.map(({value}) => value)];
};

test('a report is handed in as numbers, and not before every required one is there', async () => {
  const callBackData = jest.fn();
  const {callback, goBack} = await open(YejiTianbaoPage, {callBackData});
  type('0', '12.', '1-2', '-');
  await press('提交');
  expect(screen.queryByText('确定提交')).toBeNull();
  type('0', '12.', '-3.456');
  await press('提交');
  expect(stored()).toBeUndefined();
  await press('确定提交');
  expect(stored()).toEqual([true, 0, 12, -3.45, null, null]);
  expect([callback, goBack].map(({mock}) => mock.calls.length)).toEqual([1, 1]);
  expect(callBackData).toHaveBeenCalledWith({report_submit: true});
});

test('an incomplete report can be saved on leaving, and is there again later', async () => {
  const {callback, goBack} = await open(YejiTianbaoPage, {});
  type('3');
  await pressBack();
  await press('保存后离开');
  expect(stored()).toEqual([false, 3, null, null, null, null]);
  expect([callback, goBack].map(({mock}) => mock.calls.length)).toEqual([0, 1]);
  screen.unmount();

  await open(YejiTianbaoPage, {});
  expect(screen.getByDisplayValue('3')).toBeTruthy();
});

test('a report that was handed in before is sent without a question; if it was deleted, the user can only leave', async () => {
  const {callback, goBack} = await open(YejiTianbaoPage, {data: {...task, report_submit: true}});
  type('1', '2', '3');
  await pressBack();
  await press('继续编辑');
  expect(goBack).not.toHaveBeenCalled();
  const {fetch} = play;
  play.fetch = async () => Response.json(envelope(null, REPORT_DELETED));
  await press('提交');
  play.fetch = fetch;
  expect(goBack).not.toHaveBeenCalled();
  await press('我知道了');
  expect([callback, goBack].map(({mock}) => mock.calls.length)).toEqual([0, 1]);
});

test('a report that was handed in without an answer can’t be saved as a draft', async () => {
  const tell = jest.fn();
  const first = await open(YejiTianbaoPage, {callBackData: tell});
  const {fetch} = play;
  /** From now on the report arrives at the server, but its answer is lost. With `isDown` all other answers are lost, too. */
  const lose = (isDown: boolean) => {
    play.fetch = async (request: Request) => {
      const answer = await fetch(request);
      return isDown || request.url.endsWith('/insert_report') ? Response.error() : answer;
    };
  };
  lose(true);
  type('1', '2', '3');
  await press('提交');
  await press('确定提交');
  expect(stored()).toEqual([true, 1, 2, 3, null, null]);
  expect(tell).toHaveBeenLastCalledWith({report_submit: undefined});
  type('4');
  await pressBack();
  await press('保存后离开');
  lose(false);
  await pressBack();
  await press('保存后离开');
  expect(tell).toHaveBeenLastCalledWith({report_submit: true});
  await press('直接退出');
  expect(stored()).toEqual([true, 1, 2, 3, null, null]);
  expect([first.callback, first.goBack].map(({mock}) => mock.calls.length)).toEqual([0, 1]);
  screen.unmount();

  play.world().managers[0].performance.clear();
  const second = await open(YejiTianbaoPage, {callBackData: tell});
  type('1', '2', '3');
  await press('提交');
  await press('确定提交');
  expect(screen.getByText('已提交')).toBeTruthy();
  // Nothing is unsaved, so the screen closes without a question.
  await pressBack();
  expect(second.goBack).toHaveBeenCalled();
});

test('if a report turns out to have been handed in unchanged, the screen closes without saying that it was not', async () => {
  const {goBack} = await open(YejiTianbaoPage, {});
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    await fetch(request);
    return Response.error();
  };
  type('1', '2', '3');
  await press('提交');
  await press('确定提交');
  play.fetch = fetch;
  await pressBack();
  await press('保存后离开');
  expect(screen.queryByText('直接退出')).toBeNull();
  expect(goBack).toHaveBeenCalled();
});

test("a member's values go back to the team's report as numbers, or not at all", async () => {
  const huibaoData = [{index_id: 1, name: '新增客户', unit_name: '户', required: true, value: 4}];
  const given = structuredClone(huibaoData);
  const first = await open(YejiDailuPage, {huibaoData});
  type('5.');
  await pressBack();
  await press('继续代录');
  expect(first.goBack).not.toHaveBeenCalled();
  await pressBack();
  await press('确定');
  expect([first.callback, first.goBack].map(({mock}) => mock.calls.length)).toEqual([0, 1]);
  screen.unmount();

  const second = await open(YejiDailuPage, {huibaoData});
  type('');
  await press('提交');
  expect(second.callback).not.toHaveBeenCalled();
  type('5.');
  await press('提交');
  expect(second.callback.mock.calls).toEqual([[[{...given[0], value: 5}]]]);
  expect(huibaoData).toEqual(given);
});

test('a figure that was only touched is no edit, however the servers write it', async () => {
  const indicators = [{index_id: 1, name: '新增客户', unit_name: '户', required: true, value: '12.50'}];
  play.world().managers[0].performance.set(keyOf(task), {indicators, isSubmitted: false});
  const {goBack} = await open(YejiTianbaoPage, {});
  const field = screen.getByDisplayValue('12.50');
  fireEvent(field, 'focus');
  fireEvent(field, 'blur');
  await pressBack();
  expect(goBack).toHaveBeenCalled();
});

test('a report that a message opens bears the name that the servers know it by', async () => {
  await open(YejiTianbaoPage, {data: {...task, name: '李敏的周业绩汇报', report_submit: undefined}});
  expect(screen.getByText('周业绩汇报')).toBeTruthy();
});
