import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {handedIn, PAPERS, type PaperBank} from '../../../sandbox/world/exams';
import type {ReviewState} from '../../core/api/exams';
import {SHIJUAN_LIST_WRONG_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {WrongQuestionsPage} from './WrongQuestionsPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};

/** Gives the user a paper in which all answers were wrong. `finished` of them have been answered right since. */
const review = (bank: PaperBank, place: number, state: ReviewState, finished: number) => {
  const paper = PAPERS.filter((one) => one.subject === 0 && one.bank === bank)[place] as (typeof PAPERS)[number];
  const answers = paper.questions.map(({id}, i) => ({question_id: id, order: i + 1, user_answer: null, right: null}));
  const progress = handedIn(answers, 60);
  progress.review = {
    details: progress.review.details.map((one, i) => ({...one, right: i < finished})),
    state,
    current: finished + 1,
  };
  play.world().managers[0].papers.set(paper.id, progress);
  return paper;
};

const open = async () => {
  const {navigation} = playNavigation();
  const params = {param: {subject_id: 101}};
  render(<WrongQuestionsPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return navigation;
};

beforeEach(() => play.world().managers[0].papers.clear());

test.each<[ReviewState, number, string, object]>([
  ['未温习', 0, 'ExamInfoPage', {index: 1, allIndex: 10}],
  ['温习中', 3, 'ExamInfoPage', {index: 4, allIndex: 10}],
  ['已温习', 3, 'QuestionListPage', {}],
  ['已温习', 10, 'ExamSuccPage', {}],
])('a paper that is %s, with %i questions answered right since, opens %s', async (state, finished, page, param) => {
  const {id, name} = review('ZT', 0, state, finished);
  const {dispatch} = await open();
  await press(state);
  await press(name);
  const {payload} = dispatch.mock.calls[0][0];
  expect(payload).toMatchObject({name: page, params: {param: {exam_paper_id: id, title: name, ...param}}});
});

test('each bank has its own papers, and a group stays open when a review has changed', async () => {
  const [real, mock] = [review('ZT', 0, '未温习', 0), review('MN', 0, '未温习', 0)];
  await open();
  await press('未温习');
  expect(screen.getByText(real.name)).toBeOnTheScreen();
  const other = review('ZT', 1, '未温习', 0);
  act(() => raiseEvent(SHIJUAN_LIST_WRONG_CHANGE));
  await pass();
  expect(screen.getByText(other.name)).toBeOnTheScreen();
  expect(screen.queryByText(mock.name)).toBeNull();
});
