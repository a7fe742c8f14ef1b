/*
 * Plays toasts and the loading overlay against fake timers, with both drawn side by side before
 * each test. The times that pass are chosen around a toast's fades and display, and around the
 * first moment of a loading overlay, in which it ignores a press.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {LoadingModal} from './LoadingModal';
import {Overlay} from './Overlay';
import {durations, TOAST_TYPE, Toast} from './Toast';

const loading = createRef<LoadingModal>();
/**
 * Inside `act`, so that what the timers change is drawn before the next check.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  render(
    <>
      <LoadingModal ref={loading} />
      <Overlay />
    </>,
  );
});

// The second toast starts at 900, begins to fade 1150 later and is gone after 1300. So it still
// stands after 1000 and not after 1500. The first one's timer, due at 2150, must not cut it short.
test('the latest toast wins, for its own time', () => {
  act(() => Toast.show('保存中', TOAST_TYPE.NORMAL, {duration: durations.LONG}));
  pass(900);
  act(() => Toast.show('已保存'));
  expect(screen.queryByText('保存中')).toBeNull();
  pass(1000);
  expect(screen.getByText('已保存')).toBeOnTheScreen();
  pass(500);
  expect(screen.queryByText('已保存')).toBeNull();
});

test('a tap takes it away', () => {
  act(() => Toast.show('已保存'));
  fireEvent.press(screen.getByText('已保存'));
  pass(200);
  expect(screen.queryByText('已保存')).toBeNull();
});

// React throws when it has to draw a plain object as a child, and logs that to the console.
test('a message that is no text takes nothing with it, and the next one is shown', () => {
  jest.spyOn(console, 'error').mockImplementation();
  act(() => Toast.show({reason: '余额不足'} as unknown as string));
  act(() => Toast.show('网络不给力'));
  expect(screen.getByText('网络不给力')).toBeOnTheScreen();
});

test('a toast lies above a loading overlay, and outlives it', () => {
  act(() => loading.current?.showModal());
  act(() => Toast.show('网络不给力'));
  expect(screen.getAllByText('网络不给力')).toHaveLength(1);
  pass(500);
  act(() => loading.current?.hideModal());
  expect(screen.getByText('网络不给力')).toBeOnTheScreen();
});

test('a loading overlay that may not be cancelled stays so, until its owner hides it', () => {
  act(() => {
    loading.current?.showModal(false);
    loading.current?.showModal(true);
  });
  // Long enough that the press isn't ignored merely for coming early, as one at 200 is in the next
  // test.
  pass(300);
  fireEvent.press(screen.getByLabelText('正在加载'));
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  act(() => loading.current?.hideModal());
  expect(screen.queryByLabelText('正在加载')).toBeNull();
});

test('a tap ends a wait that can be cancelled, but not the second of the pair that has begun it', () => {
  act(() => loading.current?.showModal());
  pass(200);
  fireEvent.press(screen.getByLabelText('正在加载'));
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  pass(100);
  fireEvent.press(screen.getByLabelText('正在加载'));
  expect(screen.queryByLabelText('正在加载')).toBeNull();
});
