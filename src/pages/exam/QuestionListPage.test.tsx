import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {handedIn, PAPERS, type Paper} from '../../../sandbox/world/exams';
import {type ExamMode, MODEL_CUOTIJI, MODEL_ZHENTI, TYPE_END} from './examModes';
import {QuestionListPage} from './QuestionListPage';

const play = playSandbox();

const paper = PAPERS[0] as Paper;

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

/** Opens a paper that was handed in. The questions 2, 5, 6 and 9 were wrong, and 5 has been answered right since. */
const open = async (modelType: ExamMode) => {
  // Questions 2, 5 and 6 get the option D, and 9 gets none, which also has to count as wrong. That
  // leaves 6 of 10 right.
  const answers = paper.questions.map(({id, right}, i) => ({
    question_id: id,
    order: i + 1,
    user_answer: [2, 5, 6].includes(i + 1) ? 'D' : i === 8 ? null : right,
    right: null,
  }));
  const progress = handedIn(answers, 125);
  // Only the review's details change, so question 5 stays wrong in the paper itself. The paper
  // therefore has four wrong questions and the review three.
  progress.review.details = progress.review.details.map((one) => (one.order === 5 ? {...one, right: true} : one));
  play.world().managers[0].papers.set(paper.id, progress);
  const {navigation} = playNavigation();
  const params = {modelType, param: {exam_paper_id: paper.id, subject_id: 101, title: paper.name}};
  render(<QuestionListPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return navigation;
};

/**
 * Takes the mark out of each cell's label: '第9题，答错' gives '答错'.
 */
const labels = () => screen.getAllByLabelText(/^第/).map(({props}) => props.accessibilityLabel.split('，')[1]);

test('a paper shows its score, and marks each wrong question, also one that was not answered', async () => {
  const {dispatch} = await open(MODEL_ZHENTI);
  expect(screen.getByText('6/10')).toBeOnTheScreen();
  expect(screen.getByText('考试用时：2分5秒')).toBeOnTheScreen();
  expect(labels().join()).toBe('答对,答错,答对,答对,答错,答错,答对,答对,答错,答对');
  fireEvent.press(screen.getByLabelText('第9题，答错'));
  expect(dispatch.mock.calls[0][0].payload.params).toMatchObject({type: TYPE_END, param: {index: 9, allIndex: 10}});
});

test('a review shows the questions that are still wrong, and opens only these', async () => {
  const {dispatch} = await open(MODEL_CUOTIJI);
  expect(labels().filter((label) => label === '答错')).toHaveLength(3);
  fireEvent.press(screen.getByLabelText('第5题，不在错题中'));
  expect(dispatch).not.toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('第6题，答错'));
  const {param} = dispatch.mock.calls[0][0].payload.params;
  // Still wrong are 2, 6 and 9, so question 6 is the second of three, though its place in the
  // paper's list is 5.
  expect([param.index, param.allIndex, param.question_id]).toEqual([2, 3, paper.questions[5]?.id]);
});

test('a paper that begins again loses all answers, a review only its own ones', async () => {
  const {dispatch} = await open(MODEL_CUOTIJI);
  fireEvent.press(screen.getByText('重做错题'));
  await pass();
  fireEvent.press(screen.getByText('确定'));
  await pass();
  const {name, params} = dispatch.mock.calls[0][0].payload;
  // All four wrong questions come back, also question 5, which had been answered right in the
  // review.
  expect([name, params.param.allIndex]).toEqual(['ExamInfoPage', 4]);
  // The first page has to go, or the texts of both would be found. The next open() puts the paper
  // into the world afresh.
  screen.unmount();
  const navigation = await open(MODEL_ZHENTI);
  fireEvent.press(screen.getByText('重新考试'));
  await pass();
  fireEvent.press(screen.getByText('确定'));
  await pass();
  expect(navigation.dispatch.mock.calls[0][0].payload.name).toBe('ExamStartPage');
  expect(play.world().managers[0].papers.has(paper.id)).toBe(false);
});

// With true, the handed-in answers are enough for a score without the servers. With null, an
// answer is not judged yet, so the page can only offer a retry.
test.each([
  [true, '1/1'],
  [null, '重新试试'],
])('if the servers fail, a paper that was just handed in and judged as %s shows %s', async (right, shown) => {
  play.fetch = async () => Response.error();
  const {navigation} = playNavigation();
  const data = [{question_id: 1, order: 1, user_answer: 'A', right}];
  const params = {modelType: MODEL_ZHENTI as ExamMode, param: {exam_paper_id: paper.id, subject_id: 101, data}};
  render(<QuestionListPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  expect(screen.getByText(shown)).toBeOnTheScreen();
});
