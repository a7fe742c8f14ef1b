/*
 * Runs the practice page against simulated servers and checks what they have stored afterwards.
 * Most cases are a string of moves split at spaces: a move is the label or text of something to
 * press, or a word such as "late" or "lost" that disturbs the connection. `open` renders the page,
 * `press` and `pressBack` act on it, and `saved` reads the stored paper. Navigation is checked
 * through the object that `open` returns.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {PAPERS, type Paper} from '../../../../sandbox/world/exams';
import {QUESTIONS, type Question} from '../../../../sandbox/world/questions';
import type {PracticeAnswer} from '../../../core/api/exams';
import {
  type ExamMode,
  type ExamState,
  MODEL_CUOTIJI,
  MODEL_XUNLIAN,
  MODEL_ZHENTI,
  TYPE_END,
  TYPE_GOING,
} from '../examModes';
import {ExamInfoPage} from './ExamInfoPage';

const play = playSandbox();

/** Its fourth question has several right answers: A, B and C. */
const paper = PAPERS[0] as Paper;

/**
 * Lets a second pass after each move, so that requests and timers due by then are done before the
 * next one. `act` applies the state changes they cause.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

/**
 * Labels come first, since a button with only an image has no text. If neither is found,
 * `getAllByText` throws, so a move can't silently do nothing.
 */
const press = async (text: string) => {
  fireEvent.press(screen.queryByLabelText(text) ?? (screen.getAllByText(text)[0] as never));
  await pass();
};

const pressBack = async () => {
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass();
};

/**
 * Builds new records at each call, so a test may change its list and still compare it with a fresh
 * one.
 */
const untouched = (): PracticeAnswer[] =>
  paper.questions.map(({id}, i) => ({question_id: id, order: i + 1, user_answer: null, right: null}));

/**
 * `param` is spread last, so a test can replace any default, such as the list of questions or the
 * subject.
 */
const open = async (param: object = {}, modelType: ExamMode = MODEL_ZHENTI, type: ExamState = TYPE_GOING) => {
  const {navigation} = playNavigation();
  const params = {
    modelType,
    type,
    eType: 'ZT',
    param: {exam_paper_id: paper.id, subject_id: 101, title: paper.name, questionsList: untouched(), ...param},
  };
  render(<ExamInfoPage navigation={navigation} route={{key: 'a', name: 'ExamInfoPage', params}} />);
  await pass();
  return navigation;
};

/** Holds back the servers' answers to one operation until `restore` is called. After `lose`, its requests fail. */
const disturb = (operation: string) => {
  // Remembers the `fetch` in place at this moment, which `restore` puts back. Two disturbances
  // must therefore not overlap.
  const {fetch} = play;
  let fail = false;
  let waiting: (() => void)[] = [];
  play.fetch = async (request: Request) => {
    if (request.url.endsWith(operation)) {
      // Decided when a request arrives: one that is already waiting when `lose` is called still
      // gets through later.
      if (fail) {
        return new Response('', {status: 500});
      }
      // The request waits here before it is passed on, so the servers don't know of it until
      // `restore`.
      await new Promise<void>((resolve) => waiting.push(resolve));
    }
    return fetch(request);
  };
  return {
    lose: () => {
      fail = true;
    },
    restore: () => {
      // Comes before the waiting requests are released, so that requests following from them are
      // no longer held.
      play.fetch = fetch;
      for (const answer of waiting) {
        answer();
      }
      waiting = [];
    },
  };
};

const saved = () => play.world().managers[0].papers.get(paper.id);

/**
 * The saved answers. "1B false!" means that question 1 was answered with B, which is wrong. After an explanation there is a "!":
 * the answer can't be changed any more.
 */
const savedAnswers = () =>
  saved()
    ?.answers.filter(({user_answer, explain_read}) => user_answer || explain_read)
    .map(({order, question_id, user_answer, right, explain_read}) => {
      // The place and the id must belong together. An answer stored under another question's id
      // fails here.
      expect(question_id).toBe(paper.questions[order - 1]?.id);
      return `${order}${user_answer ?? '-'} ${right}${explain_read ? '!' : ''}`;
    })
    .join(', ');

test.each([
  ['if only one choice is possible, the last one counts', 'B C C', '1C true', 1],
  ['several choices are saved in order, and can be taken back', '题卡 第4题，未答 C A B C C', '4A,B,C true', 4],
  ['if all choices are taken back, there is no answer', '题卡 第4题，未答 C C', '', 4],
  ['a choice belongs to the question that was shown', 'C 下一题 A 上一题 B', '1B false, 2A false', 1],
  ['a choice counts for the old question until the next one has loaded', 'B late 下一题 C arrive', '1C true', 2],
  ['a second tap on the way to the next question skips none', 'late 下一题 下一题 arrive B', '2B false', 2],
  ['a choice counts after the next question failed to load', 'lost 下一题 C arrive', '1C true', 1],
  ['a question that failed to load opens at another try', 'C lost 下一题 arrive 下一题 C', '1C true, 2C true', 2],
  ['an answer cannot be changed after it was explained', 'B 查看解析 确定 C 下一题 上一题 C', '1B false!', 1],
  ['an explained question without a choice is wrong', '查看解析 确定 C 下一题', '1- false!', 2],
])('answers: %s', async (_what, moves, answers, place) => {
  await open();
  let trouble: ReturnType<typeof disturb> | undefined;
  // In "B late 下一题 C arrive", question 2 is held back, so C still replaces B on question 1. Then
  // question 2 arrives, which gives "1C true" and place 2.
  for (const move of moves.split(' ')) {
    if (move === 'late' || move === 'lost') {
      trouble = disturb('get_question_detail');
      if (move === 'lost') {
        trouble.lose();
      }
    } else if (move === 'arrive') {
      trouble?.restore();
      await pass();
    } else {
      await press(move);
    }
  }
  await pressBack();
  await press('确定');
  expect([savedAnswers(), saved()?.current]).toEqual([answers, place]);
});

test('an answer that was explained in an earlier visit stays locked', async () => {
  const questionsList = untouched();
  Object.assign(questionsList[1] as PracticeAnswer, {user_answer: 'A', right: false, explain_read: true});
  await open({questionsList});
  await press('下一题');
  expect(screen.getByText('解析：')).toBeOnTheScreen();
  expect(screen.getByRole('radio', {name: /^A/})).toBeDisabled();
  // The page must leave the caller's list as it was.
  expect(questionsList[0]).toEqual(untouched()[0]);
});

test('a review explains every question, and closes without asking', async () => {
  await open({}, MODEL_ZHENTI, TYPE_END);
  // The record has neither a choice nor a verdict, and a missing answer counts as wrong.
  expect(screen.getByText('错误')).toBeOnTheScreen();
  await press('C');
  await press('下一题');
  expect(screen.getByText('解析：')).toBeOnTheScreen();
  await pressBack();
  expect(screen.queryByText(/确定退出/)).toBeNull();
  // The tap on C above must not have reached the stored answers.
  expect(saved()?.answers).not.toContainEqual(expect.objectContaining({order: 1, user_answer: 'C'}));
});

test.each([
  ['B', '1B false'],
  ['题卡 第4题，未答 A B', '4A,B false'],
  ['查看解析 确定', '1- false!'],
  ['B late 下一题 A 上一题 C arrive', '1C true, 2A false'],
  ['B lost 下一题 A', '1B false'],
  ['lost B arrive wait', '1B false'],
])('each answer is saved at once, and not only when the user leaves the paper: %s', async (moves, answers) => {
  await open();
  let trouble: ReturnType<typeof disturb> | undefined;
  for (const move of moves.split(' ')) {
    if (move === 'late' || move === 'lost') {
      // Here the saving is disturbed, not the loading of questions as above.
      trouble = disturb('submit_exam_user_answer');
      if (move === 'lost') {
        trouble.lose();
      }
    } else if (move === 'arrive') {
      trouble?.restore();
      await pass();
    } else if (move === 'wait') {
      // No move follows, so the page has to send the failed answer again by itself within these
      // five seconds.
      await act(() => jest.advanceTimersByTimeAsync(5000));
    } else {
      await press(move);
    }
  }
  // Checked while the page is still open. In "B lost 下一题 A", B was stored before the connection
  // failed and A was not, so only "1B false" is there.
  expect(savedAnswers()).toBe(answers);
});

test('the page closes when the progress is saved, and lets the user stay if that fails', async () => {
  const {goBack} = await open({minutes: 1, seconds: 30});
  await press('C');
  const leave = async () => {
    await pressBack();
    await press('确定');
  };
  const lost = disturb('submit_exam_user_answer');
  lost.lose();
  await leave();
  await press('继续答题');
  // Must come before the next `disturb`, which would otherwise remember the failing `fetch` and
  // put it back.
  lost.restore();
  const late = disturb('submit_exam_user_answer');
  await leave();
  // The saving is still held back, and the page must wait for it.
  expect(goBack).not.toHaveBeenCalled();
  late.restore();
  await pass();
  expect(goBack).toHaveBeenCalledTimes(1);
  // The page was opened with 1 minute and 30 seconds, and the clock goes on from these 90 seconds.
  expect(saved()?.seconds).toBeGreaterThan(90);
});

test('a paper that couldn’t be handed in can be handed in again', async () => {
  // Opens the last question, where the paper can be handed in.
  const {dispatch} = await open({index: paper.questions.length});
  await press('A');
  const handIn = async () => {
    await press('提交试卷');
    await press('确定');
  };
  const lost = disturb('submit_exam_user_answer');
  lost.lose();
  await handIn();
  expect(dispatch).not.toHaveBeenCalled();
  lost.restore();
  await handIn();
  expect(dispatch.mock.calls[0][0].payload).toMatchObject({name: 'QuestionListPage', params: {eType: 'ZT'}});
  expect(saved()).toMatchObject({isHandedIn: true, current: 0});
});

test.each([
  ['nothing more is done', ''],
  ['another answer is given', 'B'],
  ['the user leaves', '返回 确定'],
])('a paper stays handed in if the servers have taken it, but their answer was lost, and %s', async (_what, moves) => {
  const {dispatch} = await open({index: paper.questions.length});
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    // Unlike in `disturb`, the servers handle the request first. Only their answer is replaced by
    // a failure, so the paper is handed in without the page knowing.
    const answer = await fetch(request);
    return request.url.endsWith('submit_exam_user_answer') ? new Response('', {status: 500}) : answer;
  };
  for (const move of ['提交试卷', '确定']) {
    await press(move);
  }
  play.fetch = fetch;
  // Splitting an empty string gives one empty move, which `filter` drops.
  for (const move of moves.split(' ').filter(Boolean)) {
    await press(move);
  }
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(saved()?.isHandedIn).toBe(true);
  expect(dispatch.mock.calls[0]?.[0].payload.name).toBe('QuestionListPage');
});

test.each([
  ['C 下一题 C 完成 确定', 'ExamSuccPage', '已温习'],
  ['C 下一题 完成 确定', 'QuestionListPage', '已温习'],
  ['C 下一题 查看解析 back 确定', null, '温习中'],
])('a set of wrong questions after “%s” ends at %s', async (moves, result, state) => {
  // Two questions only, so the moves can reach the end of the set.
  const details = untouched().slice(0, 2);
  const review = {details, state: '未温习' as const, current: 0};
  play.world().managers[0].papers.set(paper.id, {answers: [], seconds: 0, current: 0, isHandedIn: true, review});
  const {dispatch} = await open({questionsList: details}, MODEL_CUOTIJI);
  for (const move of moves.split(' ')) {
    await (move === 'back' ? pressBack() : press(move));
  }
  // A null result means that the page dispatched nothing, as when the user leaves early.
  expect(dispatch.mock.calls[0]?.[0].payload.name ?? null).toBe(result);
  // A finished set starts again from 0, while one left early keeps its place, 2.
  expect(saved()?.review).toMatchObject({state, current: result ? 0 : 2});
  expect(saved()?.review.details[0]).toMatchObject({user_answer: 'C', right: true});
});

test('a training explains the answer, and goes on with another question', async () => {
  const {mastered} = play.world().managers[0];
  mastered.clear();
  await open({subject_id: 201}, MODEL_XUNLIAN);
  // The test doesn't know beforehand which question comes up, so it looks for one whose text is on
  // the screen.
  const question = QUESTIONS.find(({text}) => screen.queryByText(text, {exact: false})) as Question;
  // Without a choice, the button must not explain anything yet.
  await press('确定');
  expect(screen.queryByText('解析：')).toBeNull();
  // A question with several right answers needs a tap for each letter.
  for (const letter of question.right.split(',')) {
    await press(letter);
  }
  await press('确定');
  expect(screen.getByText('正确')).toBeOnTheScreen();
  await press('下一题');
  expect([...mastered]).toEqual([question.id]);
  expect(screen.queryByText(question.text, {exact: false})).toBeNull();
  expect(screen.queryByText('解析：')).toBeNull();
});

test.each([
  ['as soon as it is explained', false],
  ['when the user leaves, if that failed before', true],
])('the last answer of a training is saved %s', async (_when, isLost) => {
  const {mastered} = play.world().managers[0];
  // Emptied first, so that the set can equal just the one question answered here.
  mastered.clear();
  const {goBack} = await open({subject_id: 201}, MODEL_XUNLIAN);
  const question = QUESTIONS.find(({text}) => screen.queryByText(text, {exact: false})) as Question;
  for (const letter of question.right.split(',')) {
    await press(letter);
  }
  const leave = async () => {
    await pressBack();
    // The page has a "确定" of its own, which `press` would find first. The last one is the
    // dialog's.
    fireEvent.press(screen.getAllByText('确定').at(-1) as never);
    await pass();
  };
  if (isLost) {
    const lost = disturb('get_train_question');
    lost.lose();
    await press('确定');
    await press('关闭');
    await leave();
    // While the request fails, the page must not close, or the answer would be gone.
    expect(goBack).not.toHaveBeenCalled();
    lost.restore();
    await press('继续训练');
    await leave();
    expect(goBack).toHaveBeenCalledTimes(1);
  } else {
    // The user doesn't leave in this case, so explaining alone must have stored the answer.
    await press('确定');
  }
  expect([...mastered]).toEqual([question.id]);
});
