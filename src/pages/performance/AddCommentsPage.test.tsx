/*
 * Plays the review editor against the sandbox's server and checks what becomes of a review when an
 * answer is lost, refused or empty. `open` stands in for the opener: it merges what the page
 * reports through `callBackData` into the task, so opening again with the same object passes on
 * what the opener has learned. A test loses an answer by replacing `play.fetch`, and puts the old
 * function back once the server is to answer again. Time moves on through `pass`, which `open` and
 * `press` also use.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {REPORT_DELETED, type ReportTask} from '../../core/api/performance';
import {AddCommentsPage} from './AddCommentsPage';

const play = playSandbox();

/**
 * The default is half of the editor's `OPENING_MS`: after publishing, the first pass leaves
 * `callback` waiting and a second one reaches it.
 */
const pass = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));

/**
 * Nothing here hints at a stored review, as a `review_store_time` of null counts as missing. The
 * editor therefore starts with an empty form and sends no query.
 */
const newTask = () =>
  ({
    name: '周业绩汇报',
    date: '2026-03-06',
    staff_id: 0,
    dept_id: 20,
    plan_id: 'P-7',
    review_store_time: null,
  }) as ReportTask;

/**
 * The page gets a copy of the task, while `callBackData` changes the caller's object. Changes thus
 * reach an editor only when it is opened again.
 */
const open = async (deptData: ReportTask) => {
  const tell = {
    callback: jest.fn(),
    callBackData: jest.fn((change: Partial<ReportTask>) => Object.assign(deptData, change)),
  };
  const {navigation} = playNavigation();
  const params = {deptData: {...deptData}, ...tell};
  const {unmount} = render(<AddCommentsPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return {...tell, navigation, unmount};
};

const overview = () => screen.getByPlaceholderText('请输入点评...');

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};

test('a saved review can’t be replaced by a new one, not even while it can’t be loaded', async () => {
  const task = newTask();
  const first = await open(task);
  // A space alone is trimmed to nothing, so the page asks for input and sends no request.
  fireEvent.changeText(overview(), ' ');
  await press('保存');
  expect(first.callback).not.toHaveBeenCalled();
  fireEvent.changeText(overview(), '整体良好');
  await press('保存');
  expect([first.callback.mock.calls.length, first.navigation.goBack.mock.calls.length]).toEqual([1, 1]);
  first.unmount();

  // The opener failed to load its tasks again, so it opens the editor with the old one.
  const {fetch} = play;
  play.fetch = async () => Response.error();
  await open(task);
  // The title depends on the task, which now has a `review_store_time`, so it already speaks of
  // changing a review while the form is still missing.
  expect([screen.queryByText('修改点评'), screen.queryByText('保存')]).toEqual([expect.anything(), null]);
  // This answer arrives but brings no review. Since the task says that there is one, the page
  // offers another try and not an empty form.
  play.fetch = async () => Response.json(envelope({}));
  await press('重新试试');
  expect(screen.queryByText('保存')).toBeNull();
  play.fetch = fetch;
  await press('重新试试');
  expect(overview().props.value).toBe('整体良好');
});

test('a review that was saved without an answer is there when the editor opens again', async () => {
  const task = newTask();
  const first = await open(task);
  fireEvent.changeText(overview(), '整体良好');
  const {fetch} = play;
  // The sandbox carries out the request first and the answer is lost afterwards, so the review is
  // stored although the page sees a failure.
  play.fetch = async (...asked) => {
    await fetch(...asked);
    throw new TypeError('Failed to fetch');
  };
  await press('保存');
  expect(first.navigation.goBack).not.toHaveBeenCalled();
  first.unmount();

  play.fetch = fetch;
  // The failure left a `review_store_time` of 0 in the task. As 0 isn't null, the editor queries
  // the server and finds the text.
  const second = await open(task);
  expect(overview().props.value).toBe('整体良好');
  second.unmount();

  // It's also possible that the review has never reached the server.
  play.world().managers[0].reviews.clear();
  // The 0 makes the editor ask again, but it is falsy: when no review comes back, the form opens
  // empty and no retry is shown.
  await open(task);
  expect(overview().props.value).toBe('');
});

test('a published review can be published again, but not become a draft', async () => {
  const task = newTask();
  const {navigation, callback, callBackData} = await open(task);
  fireEvent.changeText(overview(), '整体良好');
  await press('生成点评');
  expect(callBackData).toHaveBeenCalledWith(expect.objectContaining({review_submit: true}));
  // The page pushes the published review through `dispatch`, so its params, with the `callBack`
  // used below, are found in the action's payload.
  const [{payload}] = navigation.dispatch.mock.calls[0];
  expect(payload).toMatchObject({name: 'YejiDianPingDetailPage', params: {showShare: 1, data: {from: 'SCDP'}}});
  expect(callback).not.toHaveBeenCalled();
  await pass();
  expect(callback).toHaveBeenCalled();

  expect(screen.getByRole('button', {name: '保存'})).toBeDisabled();
  act(() => payload.params.callBack({backModify: true}));
  expect(screen.getByText('修改点评')).toBeTruthy();
  // Publishing has reset `hasEdit`, so the page closes without asking about unsaved input.
  fireEvent.press(screen.getByLabelText('返回'));
  expect(navigation.goBack).toHaveBeenCalled();
});

test('a review that was published without an answer doesn’t become a draft', async () => {
  const {callBackData} = await open(newTask());
  fireEvent.changeText(overview(), '整体良好');
  const {fetch} = play;
  play.fetch = async (...asked) => {
    await fetch(...asked);
    throw new TypeError('Failed to fetch');
  };
  await press('生成点评');
  play.fetch = fetch;
  // After a publish without an answer, saving first queries the server. It finds the review
  // submitted, so no draft is sent.
  await press('保存');
  expect([...play.world().managers[0].reviews.values()]).toEqual([
    expect.objectContaining({record: expect.objectContaining({overview: '整体良好', submit: true})}),
  ]);
  // The last call matters here: the lost answer had already reported a `review_store_time` of 0.
  expect(callBackData).toHaveBeenLastCalledWith(expect.objectContaining({review_submit: true}));
  expect(screen.getByRole('button', {name: '保存'})).toBeDisabled();
});

test('if it never arrived, it can still be saved as a draft', async () => {
  const {navigation} = await open(newTask());
  fireEvent.changeText(overview(), '整体良好');
  const {fetch} = play;
  // Unlike a lost answer, this fails before the sandbox is asked, so nothing is stored and the
  // query before the draft finds no published review.
  play.fetch = async () => Response.error();
  await press('生成点评');
  play.fetch = fetch;
  await press('保存');
  expect([...play.world().managers[0].reviews.values()][0]?.record.submit).toBe(false);
  expect(navigation.goBack).toHaveBeenCalled();
});

test('if the report has been deleted, the opener isn’t told that the review was published', async () => {
  const {navigation, callback, callBackData} = await open(newTask());
  fireEvent.changeText(overview(), '整体良好');
  play.fetch = async () => Response.json(envelope(null, REPORT_DELETED));
  await press('生成点评');
  await press('我知道了');
  // Longer than `OPENING_MS`, so that a `callback` planned by mistake would have run by now.
  await pass(2000);
  expect([navigation.goBack, callback, callBackData].map(({mock}) => mock.calls.length)).toEqual([1, 0, 0]);
});
