/*
 * Checks how `CreatePlanDialog` guards against creating a plan twice. `onCreate` is a mock whose
 * `done` callback the test calls by hand, in place of the server's answer.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {CreatePlanDialog} from './CreatePlanDialog';

const dialog = createRef<CreatePlanDialog>();
const onCreate = jest.fn<void, [name: string, done: (then?: () => void) => void]>();

test('a plan is created only once, and the dialog keeps its name until then', () => {
  render(<CreatePlanDialog ref={dialog} useModal contentHeight={100} onCreate={onCreate} />);
  act(() => dialog.current?.show());
  fireEvent.changeText(screen.getByPlaceholderText(/请输入方案名称/), '养老');
  const create = screen.getByText('创建');
  const answer = (then?: () => void) => act(() => onCreate.mock.lastCall?.[1](then));

  // The second tap and the cancel both fall into the time before `done`, so neither has an effect.
  fireEvent.press(create);
  fireEvent.press(create);
  fireEvent.press(screen.getByText('取消'));
  act(() => jest.advanceTimersByTime(1000));
  expect([onCreate.mock.calls.length, dialog.current?.isShow()]).toEqual([1, true]);

  // Without `then` the attempt has failed: the dialog stays open and the same name can be sent
  // again.
  answer();
  fireEvent.press(create);
  expect(onCreate.mock.calls.map(([name]) => name)).toEqual(['养老', '养老']);

  const then = jest.fn();
  answer(then);
  act(() => jest.advanceTimersByTime(1000));
  expect([onCreate.mock.calls.length, then.mock.calls.length, dialog.current?.isShow()]).toEqual([2, 1, false]);
});
