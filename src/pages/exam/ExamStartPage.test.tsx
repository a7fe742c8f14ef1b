import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {SHIJUAN_STATE_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {ExamStartPage} from './ExamStartPage';
import {MODEL_KAOSHI, MODEL_ZHENTI, TYPE_END, TYPE_GOING, TYPE_START} from './examModes';

const play = playSandbox();

const question_ids = [31, 32, 33].map((question_id, i) => ({
  question_id,
  order: i + 1,
  user_answer: null,
  right: null,
}));
const paper = {name: '真题', question_num: 5, question_done_num: 1, question_ids, used_seconds: 125};

const mockExam = {modelType: MODEL_KAOSHI, type: TYPE_START, param: {subject_id: 101}};
const bankPaper = {modelType: MODEL_ZHENTI, type: TYPE_GOING, eType: 'ZT', param: {exam_paper_id: 5, subject_id: 101}};

const start = async (params: object, answer: object, papers: object[] = []) => {
  play.fetch = async ({url}) => Response.json(envelope(url.endsWith('paper_list') ? papers : answer));
  const {navigation} = playNavigation();
  render(<ExamStartPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const button = screen.queryByText('开始答题');
  if (button && navigation.dispatch.mock.calls.length === 0) {
    fireEvent.press(button);
  }
  return navigation.dispatch.mock.lastCall?.[0].payload;
};

test.each([
  {stopped: 0, index: 1, question_id: 31},
  {stopped: 2, index: 2, question_id: 32},
  {stopped: 5, index: 3, question_id: 33},
])('a paper left at question $stopped goes on at $index', async ({stopped, index, question_id}) => {
  const opened = await start(bankPaper, {...paper, current_question_id: stopped});
  expect(opened.name).toBe('ExamInfoPage');
  expect(opened.params).toMatchObject({
    modelType: MODEL_ZHENTI,
    type: TYPE_GOING,
    eType: 'ZT',
    // The paper says that it has five questions, but only three have come.
    param: {index, question_id, allIndex: 3, minutes: 2, seconds: 5, exam_paper_id: 5, subject_id: 101, title: '真题'},
  });
});

test('a paper without questions stays closed', async () => {
  expect(await start(bankPaper, {...paper, question_ids: []})).toBeUndefined();
  expect(screen.getByText('真题')).toBeOnTheScreen();
});

test.each([
  {state: TYPE_GOING, name: 'ExamInfoPage', params: mockExam},
  {state: TYPE_END, name: 'QuestionListPage', params: mockExam},
  // A message names only the subject.
  {state: TYPE_END, name: 'QuestionListPage', params: {param: mockExam.param}},
])('a mock exam with the state $state opens $name', async ({state, name, params}) => {
  const opened = await start(params, {...paper, current_question_id: 0, exam_paper_id: 9, state, type: 'KS'});
  expect(opened).toMatchObject({
    name,
    params: {modelType: MODEL_KAOSHI, type: state, eType: 'KS', param: {exam_paper_id: 9, subject_id: 101}},
  });
});

test.each([
  {state: 'pending', name: 'ExamInfoPage'},
  {state: 'finished', name: 'QuestionListPage'},
])('a paper that a message names opens $name if the servers call it $state', async ({state, name}) => {
  const {modelType, param} = bankPaper;
  const opened = await start({modelType, param}, {...paper, current_question_id: 0}, [{id: '5', name: '真题', state}]);
  expect(opened).toMatchObject({name, params: {eType: 'ZT', param}});
});

test('a paper that was handed in above this screen is not answered again', async () => {
  play.fetch = async () => Response.json(envelope({...paper, current_question_id: 0}));
  const {navigation, cover, uncover} = playNavigation();
  const params: object = bankPaper;
  render(<ExamStartPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  cover();
  act(() => raiseEvent(SHIJUAN_STATE_CHANGE, '5', 'finished'));
  uncover();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(navigation.dispatch.mock.lastCall?.[0].payload.name).toBe('QuestionListPage');
});
