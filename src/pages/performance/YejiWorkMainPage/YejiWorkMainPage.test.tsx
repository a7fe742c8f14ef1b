import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {ReportTask} from '../../../core/api/performance';
import {REVIEW_PUBLISHED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {YejiWorkMainPage} from './YejiWorkMainPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};

const open = async () => {
  const {navigation} = playNavigation();
  render(<YejiWorkMainPage navigation={navigation} />);
  await pass();
  return () => navigation.dispatch.mock.lastCall?.[0].payload;
};

/** Answers every request with these tasks, or not at all. */
const answer = (tasks?: Partial<ReportTask>[]) => {
  play.fetch = async () => (tasks ? Response.json(envelope(tasks)) : Response.error());
};

const TASK = {
  name: '周业绩汇报',
  date: '2026-03-06',
  dead_line: 0,
  staff_id: 317,
  dept_id: 20,
  plan_id: 1,
  type: 'P',
} as const;

const NINE = new Date(2026, 2, 6, 9, 5).getTime();

const LOADED = '已显示最新内容';

test('each list loads when it is first shown, and again only after a new review', async () => {
  const asked: string[] = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {page = 1} = await request.clone().json();
    asked.push(`${request.url.replace(/.*\//, '')} ${page}`);
    return fetch(request);
  };
  await open();
  for (const text of ['团队中心', '数据查询', '业绩点评', '业绩工作台', '团队中心', '数据查询']) {
    await press(text);
  }
  const loaded = ['query_list 1', 'query_review_list 1', 'query_report_data 1'];
  const first = () => asked.filter((one) => /^query.* 1$/.test(one));
  expect(first()).toEqual(loaded);
  act(() => raiseEvent(REVIEW_PUBLISHED));
  await pass();
  expect(first()).toEqual([...loaded, 'query_review_list 1']);
});

test.each<[Partial<Record<keyof ReportTask, unknown>>, shown: string[]]>([
  [{report_enable: true}, ['暂未提交', '填报']],
  [{report_enable: true, report_submit: true}, ['已提交', '修改填报']],
  [{review_enable: true}, ['暂未提交', '未点评', '点评']],
  [{type: 'T', review_enable: true, review_store_time: NINE}, ['暂未提交', '点评保存于：03.06 09:05', '修改点评']],
  // A time may also be a text, or missing.
  [
    {type: 'T', review_enable: true, review_push_time: '2026-03-06 09:05:00'},
    ['暂未提交', '点评生成于：03.06 09:05', '修改点评'],
  ],
  [{type: 'T', review_enable: true, review_submit: true}, ['暂未提交', '点评生成于：--', '修改点评']],
  [{type: 'V'}, ['查看汇报']],
])('the state and the buttons of a task with %j', async (task, shown) => {
  answer([{...TASK, ...task} as ReportTask]);
  await open();
  const texts = /^(暂未提交|已提交|填报|修改填报|查看汇报|未点评|点评|修改点评|点评.成于.*|点评保存于.*)$/;
  expect(screen.getAllByText(texts).map(({props}) => props.children)).toEqual(shown);
});

test('after a report was handed in, its row changes without a message', async () => {
  answer([{...TASK, report_enable: true}]);
  const opened = await open();
  await press('填报');
  expect(opened()).toMatchObject({name: 'YejiTianbaoPage', params: {data: TASK}});
  answer([{...TASK, report_enable: true, report_submit: true}]);
  act(() => opened().params.callback());
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('修改填报')).toBeOnTheScreen();
  expect(screen.queryByText(LOADED)).toBeNull();
});

test('a report that was handed in from elsewhere changes its row when the list is shown again', async () => {
  answer([{...TASK, report_enable: true}]);
  const {navigation, cover, uncover} = playNavigation();
  render(<YejiWorkMainPage navigation={navigation} />);
  await pass();
  cover();
  answer([{...TASK, report_enable: true, report_submit: true}]);
  uncover();
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('修改填报')).toBeOnTheScreen();
});

test('a row shows its new review even if the list can’t be loaded', async () => {
  answer([{...TASK, type: 'T', staff_id: 0, review_enable: true}]);
  const opened = await open();
  await press('点评');
  const {deptData, callBackData, callback} = opened().params;
  act(() => callback());
  await pass();
  answer();
  act(() => {
    callBackData({review_store_time: 1});
    callback();
  });
  await pass();
  expect(deptData.review_store_time).toBeUndefined();
  await press('修改点评');
  expect(opened().params.deptData).toMatchObject({review_store_time: 1});
});

test('if an answer has no tasks, the list keeps the ones that it has', async () => {
  answer([{...TASK, report_enable: true}]);
  const opened = await open();
  await press('填报');
  answer([]);
  act(() => opened().params.callback());
  await pass();
  expect(screen.getByText('填报')).toBeOnTheScreen();
});
