import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {reportDays} from '../../../sandbox/world/performance';
import {insertYejihuibaoReport, queryYejihuibaoReport, type ReportIndicator} from '../../core/api/performance';
import {YejiTianbaoAdminPage} from './YejiTianbaoAdminPage';
import {YejiViewSuperAdminPage} from './YejiViewSuperAdminPage';

playSandbox();

const pass = (ms = 500) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (target: Parameters<typeof fireEvent.press>[0]) => {
  fireEvent.press(target);
  await pass();
};

const member = (staff_id: number | string | null, name: string, value?: number) => ({
  dept_id: 20,
  staff_id,
  name,
  value,
});
const REPORT: ReportIndicator[] = [
  {
    index_id: 1,
    name: '新增客户',
    unit_name: '户',
    required: true,
    value: 20,
    data: [member(1, '周若溪', 20), member('0402', '陈景行')],
  },
  {
    index_id: 2,
    name: '客户面访',
    unit_name: '',
    required: true,
    value: 0,
    data: [member(1, '周若溪', 0), member('0402', '陈景行')],
  },
];

const open = async (Page: typeof YejiTianbaoAdminPage, report = REPORT, task: object = {}) => {
  const [date = ''] = reportDays('P-7', 1);
  const key = [0, 20, date, 'P-7'] as const;
  await insertYejihuibaoReport(...key, report, false);
  const {navigation, cover, uncover} = playNavigation();
  const callback = jest.fn();
  const data = {
    name: '周业绩汇报',
    staff_id: 0,
    dept_id: 20,
    date,
    plan_id: 'P-7',
    type: 'T' as const,
    report_submit: false,
    ...task,
  };
  render(<Page navigation={navigation} route={{key: 'a', name: 'the page', params: {data, callback}}} />);
  await pass();
  return {
    navigation,
    cover,
    uncover,
    callback,
    /** Hands back a result in place of the screen that was opened last. */
    answer: (change: (params: any) => unknown) => {
      const [, params] = navigation.navigate.mock.lastCall;
      act(() => params.callback(change(params)));
    },
    /** A member reports a value for the first indicator. */
    report: (staff_id: number, value: number) =>
      insertYejihuibaoReport(
        ...key,
        report.map((indicator) => ({
          ...indicator,
          data: indicator.data?.map((row) => (row.staff_id === staff_id ? {...row, value} : row)),
        })),
        false,
      ),
    /** The servers get another value for the first indicator. */
    store: (value: number) =>
      insertYejihuibaoReport(
        ...key,
        report.map((indicator, i) => (i === 0 ? {...indicator, value} : indicator)),
        false,
      ),
    stored: async () => {
      const answer = await queryYejihuibaoReport(...key);
      return answer.isSucc ? answer.data : [];
    },
  };
};

test('a leader enters figures for a member, explains one instead, and hands all in', async () => {
  const {navigation, callback, answer, stored} = await open(YejiTianbaoAdminPage);
  await press(screen.getByText(/^新增客户/));
  await press(screen.getByLabelText('陈景行未报送'));
  await press(screen.getByText('业绩代录'));
  answer(({huibaoData}) => huibaoData.map((entry: ReportIndicator) => ({...entry, value: 5 * Number(entry.index_id)})));
  expect(screen.getByLabelText('修改新增客户 25')).toBeOnTheScreen();
  expect(screen.getByLabelText('修改客户面访 10')).toBeOnTheScreen();

  await press(screen.getByText('5'));
  expect(screen.getByText('修改业绩代录')).toBeOnTheScreen();
  await press(screen.getByText('备注未报送原因'));
  answer(() => ({reason: '休假', forAll: true}));
  expect(screen.getByLabelText('修改新增客户 20')).toBeOnTheScreen();
  await press(screen.getByText('查看'));
  expect(screen.getByText('休假')).toBeOnTheScreen();

  await press(screen.getByText('提交'));
  await press(screen.getByText('确定提交'));
  expect((await stored()).map(({value, data}) => [value, data?.[1]])).toMatchObject([
    [20, {reason: '休假'}],
    [10, {replace_value: 10}],
  ]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(callback).toHaveBeenCalledTimes(1);
});

test('a leader enters figures for a branch, which has no number of staff', async () => {
  const report = REPORT.map((indicator) => ({...indicator, data: [{...member(null, '城南支行'), dept_id: 31}]}));
  const {answer, stored} = await open(YejiTianbaoAdminPage, report);
  await press(screen.getByText(/^新增客户/));
  await press(screen.getByLabelText('城南支行未报送'));
  await press(screen.getByText('业绩代录'));
  answer(({huibaoData}) => huibaoData.map((entry: ReportIndicator) => ({...entry, value: 5})));
  await press(screen.getByText('提交'));
  await press(screen.getByText('确定提交'));
  expect((await stored()).map(({data}) => data)).toMatchObject(
    REPORT.map(() => [{dept_id: 31, staff_id: null, replace_value: 5}]),
  );
});

test('a leader who comes back finds what members have reported meanwhile, but keeps what they have entered', async () => {
  const watchApp = jest.spyOn(AppState, 'addEventListener');
  const {store, cover, uncover} = await open(YejiTianbaoAdminPage);
  const comeBack = async (value: number) => {
    await store(value);
    for (const [, hear] of watchApp.mock.calls) {
      act(() => void hear('active'));
    }
    await pass();
  };
  await comeBack(26);
  expect(screen.getByLabelText('修改新增客户 26')).toBeOnTheScreen();
  // A message has opened another screen.
  cover();
  await comeBack(27);
  uncover();
  await pass();
  expect(screen.getByLabelText('修改新增客户 27')).toBeOnTheScreen();
  await press(screen.getByLabelText(/^修改客户面访/));
  fireEvent.changeText(screen.getByPlaceholderText('请输入数值'), '12');
  await press(screen.getByRole('button', {name: '确定'}));
  await comeBack(30);
  expect(screen.getByLabelText('修改新增客户 27')).toBeOnTheScreen();
  expect(screen.getByLabelText('修改客户面访 12')).toBeOnTheScreen();
});

test('a leader who comes back and hands in before the new figures have come hands in the new ones', async () => {
  const watchApp = jest.spyOn(AppState, 'addEventListener');
  const {store, stored} = await open(YejiTianbaoAdminPage);
  await store(27);
  const line = jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  for (const [, hear] of watchApp.mock.calls) {
    act(() => void hear('active'));
  }
  await pass();
  line.mockRestore();
  expect(screen.getByLabelText('修改新增客户 20')).toBeOnTheScreen();
  await press(screen.getByText('提交'));
  await press(screen.getByText('确定提交'));
  expect((await stored())[0]?.value).toBe(27);
});

test('what a member reports while the leader enters figures for another is handed in as well', async () => {
  const {answer, report, stored} = await open(YejiTianbaoAdminPage, [
    {...(REPORT[0] as ReportIndicator), data: [member(1, '周若溪', 20), member(2, '陈景行'), member(3, '孙悦')]},
  ]);
  await press(screen.getByText(/^新增客户/));
  await press(screen.getByLabelText('陈景行未报送'));
  await press(screen.getByText('业绩代录'));
  answer(({huibaoData}) => huibaoData.map((entry: ReportIndicator) => ({...entry, value: 5})));
  await report(3, 8);
  await press(screen.getByText('提交'));
  await report(3, 9);
  await press(screen.getByText('确定提交'));
  expect(await stored()).toMatchObject([{value: 34, data: [{value: 20}, {replace_value: 5}, {value: 9}]}]);
});

test('a team value of 0 is kept, or replaced by what is typed, a 0 included', async () => {
  await open(YejiTianbaoAdminPage);
  const sure = () => screen.getByRole('button', {name: '确定'});
  await press(screen.getByLabelText(/^修改客户面访/));
  expect(sure()).toBeDisabled();
  const field = screen.getByPlaceholderText('请输入数值');
  fireEvent.changeText(field, '-');
  expect(sure()).toBeDisabled();
  fireEvent.changeText(field, '0');
  expect(sure()).toBeEnabled();
  fireEvent.changeText(field, '12.');
  await press(sure());
  expect(screen.getByLabelText('修改客户面访 12')).toBeOnTheScreen();
});

test('leaving a report that was handed in before takes a confirmation, unless it has just been handed in again', async () => {
  const {navigation} = await open(YejiTianbaoAdminPage, REPORT, {report_submit: true});
  await press(screen.getByLabelText('返回'));
  await press(screen.getByText('继续编辑'));
  expect(navigation.goBack).not.toHaveBeenCalled();
  await press(screen.getByText('提交'));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('a user who may only look at a report sees the values that count, and can’t change them', async () => {
  const data = [
    member(1, '周若溪', 0),
    {...member(2, '陈景行', 8), replace_value: 10},
    {...member(3, '孙悦'), reason: '休假'},
  ];
  await open(YejiViewSuperAdminPage, [{...(REPORT[0] as ReportIndicator), value: null, data}], {type: 'V'});
  expect(screen.getByText('--')).toBeOnTheScreen();
  await press(screen.getByText(/^新增客户/));
  for (const text of ['0', '10', '未报送']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  expect(screen.queryByText('提交')).toBeNull();
  expect(screen.queryByText('点评')).toBeNull();
});
