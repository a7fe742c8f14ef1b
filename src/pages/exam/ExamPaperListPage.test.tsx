import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {SHIJUAN_STATE_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {ExamPaperListPage} from './ExamPaperListPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const names = () => screen.queryAllByText(/^第.章$/).map(({props}) => props.children);

test('a paper is under the tab of its newest state, and the list stays when it fails to load again', async () => {
  let papers: object[] | null = null;
  play.fetch = async () => (papers ? Response.json(envelope(papers)) : Response.error());
  const {navigation, cover, uncover} = playNavigation();
  const params = {title: '章节题库', subjectId: 101, type: 'ZJ' as const};
  render(<ExamPaperListPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();

  papers = [
    {id: 1, name: '第一章', state: 'processing'},
    {id: 2, name: '第二章', state: 'pending'},
  ];
  fireEvent.press(screen.getByText('重新试试'));
  await pass();
  expect(names()).toEqual(['第一章', '第二章']);
  fireEvent.press(screen.getByText('第一章'));

  papers = [{id: 1, name: '第一章', state: 'finished'}, papers[1] as object];
  cover();
  uncover();
  await pass();
  papers = null;
  cover();
  uncover();
  await pass();
  fireEvent.press(screen.getByText('已考完'));
  await pass();
  expect(names()).toEqual(['第一章']);
  fireEvent.press(screen.getByText('第一章'));

  // The second paper is handed in, and then the list fails to load. It shows the new state all the same.
  act(() => raiseEvent(SHIJUAN_STATE_CHANGE, 2, 'finished'));
  await pass();
  expect(names()).toEqual(['第一章', '第二章']);

  const given = {modelType: 'model_zhangjieti', eType: 'ZJ', param: {exam_paper_id: 1, subject_id: 101}};
  expect(navigation.dispatch.mock.calls.map(([{payload}]) => payload)).toEqual([
    {name: 'ExamStartPage', params: {...given, type: 'type_going'}},
    {name: 'QuestionListPage', params: {...given, type: 'type_end'}},
  ]);
});
