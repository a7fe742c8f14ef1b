/*
 * Presses one button and then both again, and redraws before the animation is over. The choice
 * must have been stored in the bubble by then, and only the first press may have been sent.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {answerOf} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {collectQuestionId} from '../../conversation/questionIds';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';

const play = playSandbox();
// Puts back the `hostConfig` that the test replaces.
afterEach(() => jest.restoreAllMocks());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each([
  {name: '有用', evaluate: 'support', left: ['有用']},
  {name: '没用', evaluate: 'against', left: []},
])('"$name" counts once, also when the answer goes out of sight meanwhile', async ({name, evaluate, left}) => {
  const hostConfig = {...VAGlobalStatus.hostConfig, userid: 'u-1', username: '王&李#1'};
  jest.replaceProperty(VAGlobalStatus, 'hostConfig', hostConfig);
  collectQuestionId('bubble-1', 'q-1');
  const {again} = drawAnswer(answerOf('kefu', [{content: '您好'}]));
  fireEvent.press(screen.getByText(name));
  fireEvent.press(screen.getByText('有用'));
  fireEvent.press(screen.getByText('没用'));
  // 50 ms is less than the fade of 150 ms, so the redraw comes while the row is still moving.
  await pass(50);
  again();
  expect(screen.queryAllByText(/用/).map(({props}) => props.children)).toEqual(left);
  expect(screen.queryAllByRole('button')).toEqual([]);
  await pass(2000);
  const {verdicts} = play.world().assistant.of('u-1');
  // An array must match in length too, so a second verdict would fail here.
  expect(verdicts).toMatchObject([{pre_question_id: 'q-1', evaluate}]);
});
