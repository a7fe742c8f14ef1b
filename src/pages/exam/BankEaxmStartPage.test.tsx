/*
 * Checks how the start page of an exam shows the time used and hands a paper over to the exam
 * page. The sandbox answers the requests, and time moves only when a test lets it pass. `open`
 * draws the page and returns a function that reads what was sent to the navigation so far, so it
 * can be called again after each tap.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {createExamPaper, submitAnswer} from '../../core/api/formalExams';
import {BankEaxmStartPage} from './BankEaxmStartPage';

const play = playSandbox();

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

const open = async () => {
  const {navigation} = playNavigation();
  const params = {exam_id: 'E601'};
  render(<BankEaxmStartPage navigation={navigation} route={{key: 'a', name: 'the page', params}} />);
  await pass(0.5);
  return () => navigation.dispatch.mock.calls.map(([{payload}]) => payload);
};

test('the page tells how long ago a paper was begun, and goes on counting', async () => {
  await createExamPaper('E601');
  // The 65 seconds pass before the page opens, so it must take them from the servers. With 55 more
  // it shows 120 seconds, that is 2 minutes and 0 seconds.
  await pass(65);
  await open();
  expect(screen.getByText('考试时间：30分钟')).toBeOnTheScreen();
  expect(screen.getByText('已用时：1分钟5秒')).toBeOnTheScreen();
  await pass(55);
  expect(screen.getByText('已用时：2分钟0秒')).toBeOnTheScreen();
});

test('a paper that was begun meanwhile continues with its own clock, and no second paper is made', async () => {
  const opened = await open();
  expect(screen.getByText('已用时：0分钟0秒')).toBeOnTheScreen();
  // The paper was begun on another phone, or by a request whose answer got lost.
  const made = await createExamPaper('E601');
  const questions = made.isSucc ? made.data.questions : [];
  await submitAnswer('PE601', questions[6]?.question_id ?? 0, ['C1'], 7);
  await pass(20);
  fireEvent.press(screen.getByText('开始答题'));
  fireEvent.press(screen.getByText('开始答题'));
  await pass(0.5);
  // Two taps lead to a single change of screen. Of the 1800 seconds 20 have passed, and 1780 are
  // 29 minutes and 40 seconds.
  expect(opened()).toMatchObject([
    {name: 'BankExamInfoPage', params: {param: {paper_id: 'PE601', index: 6, allIndex: 20, minutes: 29, seconds: 40}}},
  ]);
});

test('if the servers do not tell the time that is left, the paper does not open', async () => {
  const opened = await open();
  const {fetch} = play;
  // Replaces the time only in an answer that brings questions. A body can be read just once, so a
  // clone is read and the original stays usable.
  play.fetch = async (request: Request) => {
    const answer = await fetch(request);
    const {data} = await answer.clone().json();
    return data.questions ? Response.json(envelope({...data, remain_time: null})) : answer;
  };
  fireEvent.press(screen.getByText('开始答题'));
  await pass(0.5);
  expect(opened()).toEqual([]);
});
