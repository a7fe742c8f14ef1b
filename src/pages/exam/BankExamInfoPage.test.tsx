/*
 * Plays whole sittings of an exam against the sandbox and compares what the server holds with what
 * the candidate sees. `sit` opens a paper, `move` carries out one step written as text, and `line`
 * decides what happens to requests from then on. The table lists steps together with the expected
 * answers and place; the tests after it cover the warning, closing without a dialog, a lost
 * session and screenshots. Time is faked, so each step uses up a known part of the exam.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {ConnectionLost} from '../../../sandbox/scenarios';
import {createExamPaper} from '../../core/api/formalExams';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host.web';
import {setLogout} from '../../core/session';
import {BankExamInfoPage, type BankExamInfoParam} from './BankExamInfoPage';

const play = playSandbox();

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

/**
 * What happens to requests. "busy": the servers refuse to save. "deaf": they do what is asked, but their answer gets lost.
 * "hotel": the login page of a hotel's network answers instead.
 */
const LINES = ['good', 'slow', 'down', 'busy', 'deaf', 'hotel'];
let line = 'good';

beforeEach(() => {
  line = 'good';
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    // Noted when the request starts, so a later change of `line` doesn't touch a request that is
    // already on its way.
    const its = line;
    if (its === 'slow') {
      await new Promise((resolve) => setTimeout(resolve, 3000));
    }
    // Only requests to save or hand in are refused. Others still pass.
    if (its === 'busy' && request.url.includes('/submit_')) {
      return Response.json(envelope(null, '900', '系统繁忙，请稍后再试'));
    }
    if (its === 'hotel') {
      // This has the status 200, so only its content shows that it isn't an answer of the bank.
      return new Response('<html>Wi-Fi</html>');
    }
    // When the line is "down", the request never reaches the server. When it is "deaf", the server
    // has already done the work before the error is thrown, so it holds an answer that the page
    // must treat as unsaved.
    const answer = its === 'down' ? undefined : await fetch(request);
    if (!answer || its === 'deaf') {
      throw new ConnectionLost();
    }
    return answer;
  };
});

const tellApp = (state: string) =>
  act(() => {
    // Calls the listeners directly that were registered with the mocked `AppState`.
    for (const [, handle] of jest.mocked(AppState.addEventListener).mock.calls) {
      handle(state as 'active');
    }
  });

/** Opens a paper with three questions. The second one has several right answers. */
const sit = async (seconds: number) => {
  // Forgets the listeners of earlier tests, or `tellApp` would call those of pages that are long
  // gone.
  jest.mocked(AppState.addEventListener).mockClear();
  const made = await createExamPaper('E601');
  if (!made.isSucc) {
    throw new Error(made.data);
  }
  const {paper_id, questions} = made.data;
  // Takes only three questions, while `allIndex` announces five, so the page has to go by the list
  // itself. `index` and `minutes` are left out, and the page counts missing minutes as 0.
  const questionsList = questions.slice(3, 6);
  const param: Partial<BankExamInfoParam> = {exam_id: 'E601', paper_id, questionsList, allIndex: 5, seconds};
  const {navigation, cover, uncover} = playNavigation();
  render(<BankExamInfoPage navigation={navigation} route={{key: 'a', name: 'the page', params: {param}}} />);
  await pass(0);

  // Looks the paper up anew at each call. In `held`, a question without an answer gives "-", but
  // an answer that was taken back is an empty list and gives nothing. That is why "B  -" has two
  // spaces.
  const paper = () => play.world().managers[0].examPapers.get(paper_id);
  return {
    cover,
    uncover,
    /** The letters that the server has for each question. */
    held: () =>
      questionsList
        .map(({question_id, option}) =>
          (paper()?.answers.get(question_id) ?? ['-']).map((text) => 'ABCD'[option.indexOf(text)] ?? text).join(''),
        )
        .join(' '),
    /** The number of the question in sight, the name of the next screen, or "left" if the exam was closed. */
    place: () =>
      navigation.goBack.mock.calls.length > 0
        ? 'left'
        : (navigation.dispatch.mock.lastCall?.[0].payload.name ??
          screen.getByText(/、\(5分\)/, {includeHiddenElements: true}).props.children[1][0]),
  };
};

const move = async (step: string) => {
  // "away 70 -3600" means 70 seconds in the background, with the phone's clock set back by an
  // hour. Without a third part the clock isn't shifted.
  const [word = '', amount, clock = 0] = step.split(' ');
  if (LINES.includes(word)) {
    line = word;
  } else if (word === 'wait') {
    await pass(Number(amount));
  } else if (word === 'away') {
    tellApp('background');
    // Shifts the date without firing timers. The seconds that really pass follow in the next line.
    jest.setSystemTime(Date.now() + Number(clock) * 1000);
    await pass(Number(amount));
    tellApp('active');
    await pass(0);
  } else {
    // The label is tried first, as the back arrow and the circles of the sheet are found by it.
    // Each tap takes 0.4 seconds of the exam. In a sitting of 3 seconds, "B, wait 0.5, slow, 下一题,
    // wait 2.1" ends at 3.4, while the save begun at 0.9 is under way until 3.9.
    fireEvent.press(screen.queryByLabelText(step) ?? screen.getByText(step, {includeHiddenElements: true}));
    await pass(0.4);
  }
};

/** For each line of moves: what the server has after them, and where the candidate is. */
test.each<[string, number, [moves: string, held: string, place: string][]]>([
  [
    'each answer is saved for its own question, also one that was taken back',
    900,
    [
      ['B', '- - -', '1'],
      ['下一题', 'B - -', '2'],
      ['A, C, 下一题', 'B AC -', '3'],
      ['上一题, A, C, 上一题', 'B  -', '1'],
      ['题卡, 第3题，未答', 'B  -', '3'],
    ],
  ],
  [
    'a question stays on the screen until its answer can be saved',
    900,
    [
      ['B, down, 下一题', '- - -', '1'],
      ['返回, 确定', '- - -', '1'],
      ['题卡, 第3题，未答', '- - -', '1'],
      ['good, 第3题，未答', 'B - -', '3'],
      ['返回, 确定', 'B - -', 'left'],
    ],
  ],
  [
    'if the servers refuse, the candidate stays in the exam and keeps the choice',
    900,
    [
      ['B, busy, 下一题', '- - -', '1'],
      ['题卡, 提交试卷, 确定', '- - -', '1'],
      ['good, 第2题，未答', 'B - -', '2'],
    ],
  ],
  [
    'only an answer of the bank’s servers counts as saved, and a paper may have fewer questions than announced',
    900,
    [
      ['B, hotel, 下一题', '- - -', '1'],
      ['good, 下一题, 下一题, A, hotel, 提交试卷, 确定', 'B - -', '3'],
      ['good, 提交试卷, 确定', 'B - A', 'BankExamCompletePage'],
    ],
  ],
  [
    'a choice is changed back after a save that arrived, but was not confirmed',
    900,
    [
      ['B, 下一题, 上一题', 'B - -', '1'],
      ['C, deaf, 下一题', 'C - -', '1'],
      ['B, good, 下一题', 'B - -', '2'],
    ],
  ],
  [
    'while an answer is being saved, all taps are ignored',
    900,
    [
      ['B, slow, 下一题, 下一题, C', '- - -', '1'],
      ['wait 3', 'B - -', '2'],
      ['good, D, 上一题, 下一题', 'B D -', '2'],
    ],
  ],
  [
    'the time runs out during a save',
    3,
    [
      ['B, wait 0.5, slow, 下一题, wait 2.1, 提交试卷, wait 1', 'B - -', '1'],
      ['提交试卷, wait 3', 'B - -', 'BankExamCompletePage'],
    ],
  ],
  [
    'the paper can’t be handed in when the time is up',
    2,
    [
      ['B, wait 2, down, 提交试卷', '- - -', '1'],
      ['deaf, 提交试卷', 'B - -', '1'],
      ['good, 提交试卷', 'B - -', 'BankExamCompletePage'],
    ],
  ],
  [
    'the time runs out while the app is away and the phone’s clock is set back',
    60,
    [
      ['B, away 70 -3600, C', 'B - -', '1'],
      ['提交试卷', 'B - -', 'BankExamCompletePage'],
    ],
  ],
  ['the server has closed the paper meanwhile', 3600, [['B, away 1900, C, 下一题', 'B - -', 'BankExamCompletePage']]],
])('%s', async (_name, seconds, lines) => {
  // All lines of a case belong to one sitting, so answers, time and the state of the network carry
  // over from one to the next.
  const {held, place} = await sit(seconds);
  for (const [moves, ...expected] of lines) {
    for (const step of moves.split(', ')) {
      await move(step);
    }
    // The moves stand on both sides so that a failure shows after which line it came.
    expect([moves, held(), place()]).toEqual([moves, ...expected]);
  }
});

test('the candidate is warned when five minutes are left', async () => {
  await sit(301);
  const warning = () => screen.queryByText('考试时间到，将强制交卷！');
  expect([screen.getByText('05:01'), warning()]).toEqual([expect.anything(), null]);
  // The limit itself counts as late: at 301 seconds there is no warning, at 300 there is.
  await pass(1);
  expect([screen.getByText('05:00'), warning()]).toEqual([expect.anything(), expect.anything()]);
});

test.each([
  ['a push message leads elsewhere: what is chosen isn’t lost', 'B - -'],
  ['another user has signed in: nothing is sent in their name', '- - -'],
])('%s', async (event, expected) => {
  const {held} = await sit(900);
  await move('B');
  if (event.startsWith('another user')) {
    // The user must change before the page goes, because the page compares users at the moment it
    // would save.
    GlobalData.userInfo = {userId: 'next', userName: ''};
  }
  // Closes the page without its dialog, so only the save on unmounting can bring the answer to the
  // server.
  screen.unmount();
  await pass(0);
  expect(held()).toBe(expected);
});

test.each([
  ['at the back arrow', 900, '返回'],
  ['at once when the time is up', 1, 'wait 0'],
])('if the session has ended and the login page was closed, the exam closes %s', async (_when, seconds, step) => {
  // With 1 second the time is already up before the page is covered, so coming back closes it.
  // With 900 it stays until the back arrow is pressed, and then closes without a question.
  const {place, cover, uncover} = await sit(seconds);
  await move('B');
  await move('wait 2');
  // The session ends while another screen lies on top. The page looks at the session when it comes
  // back into sight.
  cover();
  act(() => setLogout());
  uncover();
  await move(step);
  expect(place()).toBe('left');
});

test('nobody can take a picture of a question', async () => {
  // Counts the calls that set and clear the flag. Opening must set it once, and leaving must clear
  // it once, or the ban would outlast the exam.
  const flags = [jest.spyOn(host.forbidShot, 'setFlag'), jest.spyOn(host.forbidShot, 'clearFlag')];
  const calls = () => flags.map(({mock}) => mock.calls.length);
  await sit(900);
  expect(calls()).toEqual([1, 0]);
  screen.unmount();
  expect(calls()).toEqual([1, 1]);
});
