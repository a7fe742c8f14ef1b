import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {Modal, Platform, type TextInput as PlatformTextInput} from 'react-native';
import {playNavigation} from '../../sandbox/playNavigation';
import {BaseDialog, type BaseDialogProps} from './BaseDialog';
import {leaveWindows} from './ModalWindow';
import {Text} from './Text';
import {TextInput} from './TextInput';

// Tests leave animations out, but what happens during one is the point here. Here they take 16 ms.
Object.defineProperty(Platform, 'isDisableAnimations', {value: false});

const dialog = createRef<BaseDialog>();
const onHide = jest.fn();
const onTouchCancel = jest.fn();

beforeEach(() => {
  onHide.mockClear();
  onTouchCancel.mockClear();
});

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

const open = (props: BaseDialogProps = {}, around?: object) => {
  render(
    <NavigationContext.Provider value={around as never}>
      <BaseDialog ref={dialog} contentHeight={100} onHide={onHide} onTouchCancel={onTouchCancel} {...props}>
        {props.children ?? <Text>近一年</Text>}
      </BaseDialog>
    </NavigationContext.Provider>,
  );
  act(() => dialog.current?.show());
  pass(250);
};

const isSeen = () => screen.queryByText('近一年') !== null;

test('a dialog shown again while it closes stays', () => {
  open();
  act(() => dialog.current?.hide());
  pass(10);
  act(() => dialog.current?.show());
  pass(1000);
  expect([isSeen(), dialog.current?.isShow(), onHide.mock.calls.length]).toEqual([true, true, 0]);
});

test('a dialog told to hide before it was drawn goes', () => {
  open();
  act(() => dialog.current?.hide());
  pass(250);
  act(() => {
    dialog.current?.show();
    dialog.current?.hide();
  });
  pass(1000);
  expect(isSeen()).toBe(false);
});

test('what waits for the end is done, even when hiding is asked for twice', () => {
  open();
  const pick = jest.fn();
  act(() => dialog.current?.hide(pick));
  pass(10);
  act(() => dialog.current?.hide());
  pass(250);
  expect([isSeen(), pick.mock.calls.length, onHide.mock.calls.length]).toEqual([false, 1, 1]);
});

test('nothing more is chosen in a closing dialog', () => {
  const choose = jest.fn(() => dialog.current?.hide());
  open({children: <Text onPress={choose}>近一年</Text>});
  fireEvent.press(screen.getByText('近一年'));
  fireEvent.press(screen.getByText('近一年'));
  expect(choose).toHaveBeenCalledTimes(1);
});

test.each([
  [{}, true],
  [{touchOutsideHide: false}, false],
])('a tap outside and the back key with %p', (props, closes) => {
  const ways = [
    () => fireEvent.press(screen.getByLabelText('空白处')),
    () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose'),
  ];
  for (const way of ways) {
    onTouchCancel.mockClear();
    open({useModal: true, ...props});
    way();
    pass(250);
    expect([isSeen(), onTouchCancel.mock.calls.length]).toEqual(closes ? [false, 1] : [true, 0]);
    screen.unmount();
  }
});

test.each([
  [true, false],
  [false, true],
])('when a screen opens by itself, a window that the back key closes (%s) makes way', (touchOutsideHide, isLeft) => {
  open({useModal: true, touchOutsideHide});
  act(leaveWindows);
  pass(1000);
  expect(isSeen()).toBe(isLeft);
});

test.each([
  ['gets the keyboard', false, 1],
  ['gets none when the window is closing already', true, 0],
])('a field in a window %s', (_, isClosing, times) => {
  const field = createRef<PlatformTextInput>();
  open({useModal: true, children: <TextInput ref={field} autoFocus />});
  const focus = jest.spyOn(field.current as PlatformTextInput, 'focus').mockClear();
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  pass(95);
  if (isClosing) {
    act(() => dialog.current?.hide());
  }
  pass(10);
  expect(field.current).not.toBeNull();
  expect(focus).toHaveBeenCalledTimes(times);
});

test('a window waits while another screen covers its own, but closes no later for that', () => {
  const {navigation, cover, uncover} = playNavigation();
  open({useModal: true}, navigation);
  act(leaveWindows);
  cover();
  expect(isSeen()).toBe(false);
  uncover();
  pass(1000);
  expect([isSeen(), onHide.mock.calls.length]).toEqual([true, 0]);
  act(() => dialog.current?.hide());
  cover();
  expect(isSeen()).toBe(true);
  pass(250);
  uncover();
  expect([isSeen(), onHide.mock.calls.length]).toEqual([false, 1]);
});
