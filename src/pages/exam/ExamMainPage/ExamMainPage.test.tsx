/*
 * Drives the main page through taps, with the servers' replies set by path in answers. A test sets
 * the replies, opens the page, taps, lets a second pass and then reads the navigation's dispatched
 * payloads. Changing answers between these steps makes a later request differ from the first.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {initGlobalValues} from '../../../core/session';
import {ExamMainPage} from './ExamMainPage';

const play = playSandbox();

const EXAMS = '/bank/exam/fin_manage/get_exam_list';
const SUBJECTS = '/bank/exam/query_subject_info';

/** The servers' answers by path. With null, they can't be reached. */
let answers: Record<string, unknown> = {};

beforeEach(() => {
  // The sandbox's own fetch is kept, so that paths without an entry in answers still get its
  // reply.
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {pathname} = new URL(request.url);
    if (!(pathname in answers)) {
      return fetch(request);
    }
    // An empty list is truthy and so arrives as a normal reply; null becomes a network error.
    return answers[pathname] ? Response.json(envelope(answers[pathname])) : Response.error();
  };
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async () => {
  const play = playNavigation();
  render(<ExamMainPage navigation={play.navigation} />);
  await pass();
  return {...play, opened: () => play.navigation.dispatch.mock.calls.map(([{payload}]) => payload)};
};

/**
 * Months count from 0, so (2024, 2, 5, 9) is 5 March at 09:00 local time.
 */
const exam = (status: string, exam_id = 'E1') => ({
  exam_id,
  title: '上岗考试',
  status,
  begin_time: String(new Date(2024, 2, 5, 9).getTime()),
  end_time: new Date(2024, 2, 6, 18, 30).getTime(),
});

// A row without opens expects no navigation, and one without reason expects no dialog.
test.each([
  {now: '未考试', opens: 'BankEaxmStartPage'},
  {now: '进行中', opens: 'BankEaxmStartPage'},
  {now: '已考试', opens: 'BankExamCompletePage'},
  {now: '未开始', reason: '当前考试未开始'},
  {now: '已结束', reason: '当前考试已结束'},
  {now: 'another exam', reason: '当前考试不存在，请退出当前页面重试'},
  {now: 'no answer'},
  {now: '未考试, with the user gone elsewhere'},
])('a tap on an exam asks for its status, and opens what fits that: $now', async ({now, opens, reason}) => {
  // The first list says 未开始, so a screen can open only by the status from the second request.
  answers = {[EXAMS]: [exam('未开始')]};
  const {opened, cover} = await open();
  expect(screen.getByText('开始时间：2024.03.05 09:00')).toBeOnTheScreen();
  expect(screen.getByText('结束时间：2024.03.06 18:30')).toBeOnTheScreen();

  // The part before the comma is the status, so the last row gets 未考试 like the first.
  const [status = ''] = now.split(',');
  answers[EXAMS] = now === 'no answer' ? null : [exam(status, now === 'another exam' ? 'E2' : 'E1')];
  fireEvent.press(screen.getByText('上岗考试'));
  // The page is covered while the request is under way, so its reply must open nothing.
  if (now.endsWith('elsewhere')) {
    cover();
  }
  await pass();
  expect(opened()).toEqual(opens ? [{name: opens, params: {exam_id: 'E1'}}] : []);
  expect(screen.queryByText(/^当前考试/)?.props.children).toBe(reason);
  expect(screen.getByText('上岗考试')).toBeOnTheScreen();
});

test('a subject opens only when both of its ids are known, and never with those of another user', async () => {
  answers = {
    [EXAMS]: [],
    [SUBJECTS]: [
      {subject_name: 'FUND_BASIC', train_sub_id: 7, common_sub_id: 8},
      {subject_name: 'FUND_LAW', train_sub_id: 9},
    ],
  };
  const first = await open();
  // This subject lacks common_sub_id, so the tap does nothing, and only the second subject shows
  // up below.
  fireEvent.press(screen.getByText('法律法规'));
  fireEvent.press(screen.getByText('基础知识'));
  expect(first.opened()).toEqual([
    {
      name: 'ExamSubjectPage',
      params: {
        title: '基础知识',
        subTitle: '基金从业考试',
        train_sub_id: 7,
        common_sub_id: 8,
        razorPageName: 'jijinjichu',
      },
    },
  ]);
  screen.unmount();

  // The next user's subjects fail to load, so a tap that opened anything would show ids left from
  // before.
  const {userId} = GlobalData.userInfo;
  initGlobalValues();
  GlobalData.userInfo = {userId: `${userId}-next`, userName: ''};
  answers[SUBJECTS] = null;
  const next = await open();
  fireEvent.press(screen.getByText('基础知识'));
  expect(next.opened()).toEqual([]);

  // The retry in the dialog gets the new ids, and opens the tapped subject without another tap.
  answers[SUBJECTS] = [{subject_name: 'FUND_BASIC', train_sub_id: 17, common_sub_id: 18}];
  await pass();
  fireEvent.press(screen.getByText('重新试试'));
  await pass();
  expect(next.opened()).toMatchObject([{params: {train_sub_id: 17}}]);
});
