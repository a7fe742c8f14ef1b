/*
 * Runs the page through lists of steps, such as choosing a member or writing a text, then presses
 * save and compares what the callback got. A case that expects null means that the press must have
 * no effect.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {YejiAddPersonCommentPage} from './YejiAddPersonCommentPage';

playSandbox();

/**
 * Moves the fake clock on by 500 ms and lets promises settle in between, so that answers have
 * arrived and are rendered before the next step.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

const PRAISED = {staff_id: '0401', name: '周若溪', content: '面访记录完整', post: '客户经理'};

const chooseMember = async () => {
  // The button shows either the request to choose or the name of the member in `PRAISED`, so the
  // pattern accepts both.
  fireEvent.press(screen.getByText(/^请选择|^周若溪$/));
  await pass();
  fireEvent.press(screen.getByText('孙悦'));
  await pass();
};

/**
 * Returns a step without running it, so that the table can list it beside `chooseMember`.
 */
const write = (text: string) => async () => {
  fireEvent.changeText(screen.getByPlaceholderText('请输入表扬内容'), text);
};

const open = async (given: object) => {
  const callback = jest.fn();
  // `given` comes last so that a case can replace `data`. Without `isAdd` in it, the page takes
  // its default and adds.
  const params = {data: {}, plan_id: 'P-7', dept_id: 20, callback, ...given};
  const {navigation} = playNavigation();
  render(<YejiAddPersonCommentPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return callback;
};

test.each([
  // The ids are sent back exactly as the server sent them.
  ['a member without a text can be saved', {}, [chooseMember], {name: '孙悦', staff_id: '0403'}],
  ['a text without a member can’t be saved', {}, [write('好')], null],
  ['without a change there is nothing to save', {isAdd: false, data: PRAISED}, [], null],
  [
    'the text stays when another member is chosen',
    {isAdd: false, data: PRAISED},
    [chooseMember],
    {name: '孙悦', staff_id: '0403', content: '面访记录完整'},
  ],
  [
    'a deleted text is left out',
    {isAdd: false, data: PRAISED},
    [write(' ')],
    {staff_id: '0401', name: '周若溪', post: '客户经理'},
  ],
])('%s', async (_, given, steps, saved) => {
  const callback = await open(given);
  for (const step of steps) {
    await step();
  }
  fireEvent.press(screen.getByText('保存'));
  expect(callback.mock.calls).toEqual(saved ? [[saved]] : []);
});
