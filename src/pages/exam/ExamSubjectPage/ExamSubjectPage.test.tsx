/*
 * Runs the subject page against the sandbox with replaced fetch functions, to check when it asks
 * before more training and how it shows its progress. Timers are mocked, so each test waits with
 * pass() after rendering or pressing before it looks at the screen.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {ExamSubjectPage} from './ExamSubjectPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(3000));

// The rows lie around the limit of 65: 64.5 still trains at once, 65 asks first. 64.5 comes as a
// string, which must have become a number before the page calls toFixed on it.
test.each([
  {progress: 0, button: '开始训练', asks: false},
  {progress: '64.5', button: '继续训练', asks: false},
  {progress: 65, button: '继续训练', asks: true},
])('at $progress percent the user is asked before more training: $asks', async ({progress, button, asks}) => {
  let known: unknown = progress;
  play.fetch = async () => Response.json(envelope(known));
  const {navigation} = playNavigation();
  const params = {title: '基础知识', subTitle: '基金从业考试', train_sub_id: 201, common_sub_id: 101};
  render(<ExamSubjectPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  fireEvent.press(screen.getByText(button));
  await pass();
  if (asks) {
    expect(navigation.dispatch).not.toHaveBeenCalled();
    fireEvent.press(screen.getByText('确定'));
  }
  const {name, params: given} = navigation.dispatch.mock.lastCall?.[0].payload ?? {};
  expect([name, given.param]).toEqual(['ExamInfoPage', {subject_id: 201}]);

  // Plays the return from training: the callback given to ExamInfoPage must load again and show
  // the new value.
  known = 70;
  act(() => given.callback());
  await pass();
  expect(screen.getByText('70%')).toBeOnTheScreen();
});

test('if the progress fails to load, the page does not say that the user knows nothing', async () => {
  // Keeps the working fetch, so that the retry can succeed.
  const {fetch} = play;
  play.fetch = async () => Response.error();
  const params = {title: '基础知识', train_sub_id: 201, common_sub_id: 101};
  render(<ExamSubjectPage navigation={playNavigation().navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  expect(screen.getByText('--')).toBeOnTheScreen();
  play.fetch = fetch;
  fireEvent.press(screen.getByText('重新试试'));
  await pass();
  expect(screen.getByText(/^\d+%$/)).toBeOnTheScreen();
});
