/*
 * Drives the dialog through its ref, as a screen would, and checks what stays visible. `open`
 * prepares a message, shows it and lets it finish appearing; `pass` moves Jest's fake timers on,
 * so the tests decide whether a tap falls within an animation or after it.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {CommonDialog, type CommonDialogProps} from './CommonDialog';
import {Text} from './Text';

const dialog = createRef<CommonDialog>();

const open = (props: CommonDialogProps = {}, ...asked: [outsideCancel?: boolean]) => {
  render(<CommonDialog ref={dialog} {...props} />);
  act(() => {
    dialog.current?.titleContent(null, '确定删除吗？');
    dialog.current?.leftBtn('取消');
    dialog.current?.show(...asked);
  });
  pass();
};

/**
 * Half a second outlasts the 150 ms in which the dialog appears or closes.
 */
const pass = () => act(() => jest.advanceTimersByTime(500));

test('a button closes the dialog, with or without a handler', () => {
  open();
  fireEvent.press(screen.getByText('取消'));
  pass();
  expect(screen.queryByText('确定删除吗？')).toBeNull();
});

test.each([
  ['by default', {}, [], true],
  ['where the screen forbids it', {outsideCancel: false}, [true], false],
  ['where this showing forbids it', {}, [false], false],
] as const)('a tap beside it and the back key, %s', (_, props, asked, closes) => {
  const ways = [
    () => fireEvent.press(screen.getByLabelText('空白处')),
    () => act(() => DeviceEventEmitter.emit('hardwareBackPress')),
  ];
  for (const way of ways) {
    open(props, ...asked);
    way();
    pass();
    expect(screen.queryByText('确定删除吗？') === null).toBe(closes);
    // The next way to close needs a dialog that is open again.
    screen.unmount();
  }
});

test('a question that follows another at once stays', () => {
  open();
  act(() => {
    dialog.current?.reset();
    dialog.current?.titleContent('删除', '客户的持仓也会删除。');
    dialog.current?.rightBtn('删除', () => {
      // The press has already begun to close the dialog. This `show` stops that animation, so its
      // callback can't clear the new content.
      dialog.current?.reset();
      dialog.current?.setContentView(<Text>已删除</Text>);
      dialog.current?.show();
    });
    dialog.current?.show();
  });
  pass();
  // Title and button both say 删除, so the role has to tell them apart.
  fireEvent.press(screen.getByRole('button', {name: '删除'}));
  pass();
  expect(screen.getByText('已删除')).toBeOnTheScreen();
});

test('a message that still appears is answered by no tap', () => {
  open();
  act(() => {
    dialog.current?.rightBtn('删除', () => {
      dialog.current?.reset();
      dialog.current?.midBtn('我知道了');
      dialog.current?.show();
    });
    dialog.current?.show();
  });
  // The dialog was just shown again and is still appearing, so this tap must not run the handler.
  fireEvent.press(screen.getByText('删除'));
  expect(screen.queryByText('我知道了')).toBeNull();
  pass();
  fireEvent.press(screen.getByText('删除'));
  // The tap before has put up the next message, which in turn is still appearing.
  fireEvent.press(screen.getByText('我知道了'));
  pass();
  expect(screen.queryByText('我知道了')).not.toBeNull();
  fireEvent.press(screen.getByText('我知道了'));
  pass();
  expect(screen.queryByText('我知道了')).toBeNull();
});
