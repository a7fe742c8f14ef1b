/*
 * Plays a user on the report detail page: opens it with params, taps by label or text, and reads
 * what is on the screen. The first three tests set `play.fetch` before `open`, because the page
 * asks for data as soon as it mounts. Requests whose address contains `query_report_date` ask
 * which days have a report, and the others ask for one day's figures. The last test sets no
 * answers of its own and checks which params make the page list members.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {Screens} from '../../core/navigation';
import {YejiDetaiPage} from './YejiDetaiPage';

const play = playSandbox();

/**
 * Half a second of fake time, inside `act`, so that answers arrive and are rendered before the
 * next check.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

/**
 * The label is tried first, since a button may show just an icon. If neither lookup finds
 * anything, `getByText` throws and the test stops there.
 */
const press = async (text: string) => {
  fireEvent.press(screen.queryByLabelText(text) ?? screen.getByText(text));
  await pass();
};

const open = async (params: Screens['YejiDetaiPage']) => {
  const {navigation} = playNavigation();
  render(<YejiDetaiPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
};

/**
 * The children come back unconverted, so a figure is expected as the number 0 and not as '0'.
 */
const texts = () => screen.queryAllByText(/./).map(({props}) => props.children);

/**
 * A 0 counts as a figure: 周若溪 has one of her own despite her reason, 陈景行 has one through
 * `replace_value`. 孙悦 has no figure but a reason, which gives 查看. 何明哲 has neither, which gives
 * 未报送.
 */
const MEMBERS = [
  {staff_id: 1, name: '周若溪', value: 0, replace_value: null, reason: '休假'},
  {staff_id: 2, name: '陈景行', value: null, replace_value: 0},
  {staff_id: 3, name: '孙悦', reason: '休产假，由陈景行代管客户'},
  {staff_id: 4, name: '何明哲', value: null, replace_value: null, reason: null},
];

test('the day in the heading changes only together with the figures', async () => {
  // A day with null here answers with a network error.
  const days: Record<string, object | null> = {
    '2026-03-06': {
      previous_date: '2026-02-27',
      detail: [{index_id: 1, name: '新增客户', unit_name: '', value: 0, data: MEMBERS}],
    },
    '2026-02-27': null,
  };
  const ranges: number[][] = [];
  play.fetch = async (request: Request) => {
    const {date, start_time, end_time} = await request.json();
    if (request.url.includes('query_report_date')) {
      ranges.push([start_time, end_time]);
      return Response.json(envelope(['2026-02-27', '2026-03-06']));
    }
    return days[date] ? Response.json(envelope(days[date])) : Response.error();
  };
  await open({staff_id: 0, dept_id: 20, plan_id: 'P-7', date: '2026-03-06'});
  // Months count from 0 in `Date.UTC`, so a day in March 2026 asks from 1 February to 1 April. The
  // list has one entry, as opening the page asks for the dates once.
  expect(ranges).toEqual([[Date.UTC(2026, 1), Date.UTC(2026, 3)]]);
  await press('新增客户');
  expect(texts()).toEqual(expect.arrayContaining(['周若溪', 0, '陈景行', 0, '孙悦', '查看', '何明哲', '未报送']));
  await press('查看');
  expect(screen.getByText('休产假，由陈景行代管客户')).toBeTruthy();
  await press('关闭');

  // This request fails, so the heading must keep 2026-03-06 along with its members.
  await press('上一个汇报日');
  expect(texts()).toEqual(expect.arrayContaining(['2026-03-06', '周若溪']));
  // From now on the earlier day answers, with an empty report.
  days['2026-02-27'] = {detail: []};
  await press('2026-03-06');
  // March's dates are known by now and the 5th isn't among them, so the page stays on the 6th.
  await press('2026-03-05');
  expect(screen.getByText('2026-03-06')).toBeTruthy();
  await press('2026-03-06');
  await press('上一页');
  await press('2026-02-27');
  expect(texts()).toEqual(expect.arrayContaining(['2026-02-27', '暂无数据']));
  expect(screen.queryByText('周若溪')).toBeNull();
});

test('a day can be opened even if the days with a report couldn’t be loaded', async () => {
  // Without the list March doesn't become a known month, so the page can't rule out the 5th and
  // asks for its report.
  play.fetch = async (request: Request) =>
    request.url.includes('query_report_date') ? Response.error() : Response.json(envelope({detail: []}));
  await open({staff_id: 0, dept_id: 20, plan_id: 'P-7', date: '2026-03-06'});
  await press('2026-03-06');
  await press('2026-03-05');
  expect(screen.getByText('2026-03-05')).toBeTruthy();
});

test('each tap goes one report further, even while another one is loading', async () => {
  // Newest first, so the previous report is at `place + 1`. Past either end the index gives
  // undefined, which JSON leaves out, and the page sees no further report.
  const days = ['2026-03-27', '2026-03-20', '2026-03-13', '2026-03-06'];
  play.fetch = async (request: Request) => {
    const {date} = await request.json();
    const place = days.indexOf(date);
    const report = {previous_date: days[place + 1], next_date: days[place - 1], detail: []};
    return Response.json(envelope(request.url.includes('query_report_date') ? days : report));
  };
  await open({staff_id: 0, dept_id: 20, plan_id: 'P-7', date: days[0]});
  // Nothing is awaited between the taps, so those after the first come while a report is loading.
  const tap = (side: string, times: number) => {
    for (let i = 0; i < times; i += 1) {
      fireEvent.press(screen.getByText(side));
    }
  };
  // The first tap loads 03-20. The other three add up to one more step back, which leads to 03-13.
  tap('上一个汇报日', 3);
  tap('下一个汇报日', 1);
  await pass();
  await pass();
  expect(screen.getByText('2026-03-13')).toBeTruthy();
  // One step reaches 03-06, the oldest report. The two taps left over have nowhere to go and are
  // dropped.
  tap('上一个汇报日', 3);
  await pass();
  await pass();
  expect(screen.getByText('2026-03-06')).toBeTruthy();
});

test.each([
  [{isHistory: true, type: 'P', report_id: 1101}, false],
  [{isHistory: true, type: 'T', report_id: 1201}, true],
  [{staff_id: 317, dept_id: 20, plan_id: 'P-7', date: '2026-03-06'}, false],
  [{staff_id: 0, dept_id: 20, plan_id: 'P-7', date: '2026-03-06'}, true],
])('%j shows members: %s', async (params, hasMembers) => {
  // A team is meant by type 'T' in the history, or else by `staff_id` 0. Pressing the indicator
  // also proves that the figures were loaded, so a missing member isn't just an empty page.
  await open(params);
  await press('新增客户');
  expect(screen.queryByText('周若溪') !== null).toBe(hasMembers);
});
