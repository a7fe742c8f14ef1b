import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState, type AppStateStatus} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Recording} from '../../../core/native/host.types';
import {host} from '../../../core/native/host.web';
import {RECORD_FAIL, RECORD_SUCC} from '../../../core/native/NativeResultCodes';
import {Overlay} from '../../../tessara/Overlay';
import {AddServiceMemoPage} from '../AddServiceMemoPage';

playSandbox();

const pass = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));

let answer: (...result: Recording) => void;
let stopSpeech: jest.SpyInstance;

beforeEach(() => {
  jest.spyOn(host.VoiceModule, 'startSpeech').mockImplementation((done) => {
    answer = done;
  });
  stopSpeech = jest.spyOn(host.VoiceModule, 'stopSpeech').mockImplementation();
  stopSpeech.mockClear();
});

/** Opens a form with the button that records. */
const open = async () => {
  const played = playNavigation();
  render(
    <>
      <AddServiceMemoPage navigation={played.navigation} route={{key: 'a', name: 'AddServiceMemoPage'}} />
      <Overlay />
    </>,
  );
  await pass();
  return played;
};

const touch = (event: string, pageY = 700) =>
  fireEvent(screen.getByLabelText('按住说话'), event, {nativeEvent: {pageY}});

const recordings = () => screen.queryAllByLabelText(/^播放/).map(({props}) => props.accessibilityLabel);

const textField = () => screen.getByPlaceholderText('您可输入文字或语音转文字');

const drawUp = () => {
  touch('responderMove', 600);
  touch('responderMove', 700);
  touch('responderRelease');
};

test.each<[string, () => unknown, string[]]>([
  ['lets go', () => touch('responderRelease'), ['播放2秒录音']],
  ['moves up, even if it comes down again', drawUp, []],
  [
    'moves up, and presses again before the overlay covers the button',
    () => {
      drawUp();
      touch('responderGrant');
    },
    [],
  ],
  ['loses the button to a question of the system', () => touch('responderTerminate'), ['播放2秒录音']],
  [
    'holds the button for longer than a recording can last',
    async () => {
      await pass(61_000);
      touch('responderRelease');
    },
    ['播放60秒录音'],
  ],
])('the recording ends when the finger %s', async (_name, end, recorded) => {
  await open();
  touch('responderGrant');
  await pass(2000);
  await end();
  // The overlay keeps the user from saving the memo before the words have come.
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  act(() => answer(RECORD_SUCC, '您好', '/tmp/a.wav'));
  await pass();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  expect(textField().props.value).toBe(recorded.length > 0 ? '您好' : '');
  expect(recordings()).toEqual(recorded);
  expect(stopSpeech).toHaveBeenCalledTimes(1);
});

test('the recording ends when another screen comes in front', async () => {
  const {cover} = await open();
  touch('responderGrant');
  await pass(1000);
  cover();
  expect(stopSpeech).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('请说话,我在听~')).toBeNull();
});

test('after the system has asked for the microphone, the phone does not listen and the memo can be saved', async () => {
  const handlers: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, handle) => {
    handlers.push(handle as never);
    return {remove: () => {}} as never;
  });
  const turn = (state: AppStateStatus) =>
    act(() => {
      AppState.currentState = state;
      for (const handle of handlers) {
        handle(state);
      }
    });
  await open();
  fireEvent.changeText(textField(), '下周面谈');
  touch('responderGrant');
  await pass(700);
  turn('background');
  touch('responderTerminate');
  // The user takes their time to answer the system's question.
  await pass(60_000);
  expect(stopSpeech).toHaveBeenCalledTimes(1);
  turn('active');
  expect(stopSpeech).toHaveBeenCalledTimes(2);
  // The phone may have begun to listen only now, so it's told again to stop.
  await pass(1000);
  expect(stopSpeech).toHaveBeenCalledTimes(3);
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  expect(textField().props.value).toBe('下周面谈');

  // This phone begins to listen even later. Its recording is empty.
  act(() => answer(RECORD_SUCC, '', '/tmp/a.wav'));
  await pass();
  expect(recordings()).toEqual([]);
  expect(screen.getByText('请按住说话')).toBeOnTheScreen();
  touch('responderGrant');
  await pass(2000);
  touch('responderRelease');
  act(() => answer(RECORD_SUCC, '，带上合同', '/tmp/b.wav'));
  await pass();
  expect(textField().props.value).toBe('下周面谈，带上合同');
  expect(recordings()).toEqual(['播放2秒录音']);
});

test('a tap records nothing, tells the user to hold the button, and leaves the overlay of a save alone', async () => {
  await open();
  fireEvent.press(screen.getByText('客户所处阶段'));
  await pass();
  fireEvent.press(screen.getByText('方案实施阶段'));
  await pass();
  touch('responderGrant');
  await pass(100);
  touch('responderRelease');
  fireEvent.press(screen.getByText('保存'));
  act(() => answer(RECORD_SUCC, '', '/tmp/a.wav'));
  expect(screen.getByText('请按住说话')).toBeOnTheScreen();
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  await pass();
  expect(recordings()).toEqual([]);
});

test('a user who taps first and then holds the button is recorded, however slowly the microphone opens', async () => {
  await open();
  touch('responderGrant');
  await pass(100);
  touch('responderRelease');
  const answerTap = answer;
  await pass(150);
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  touch('responderGrant');
  act(() => answerTap(RECORD_SUCC, '', '/tmp/a.wav'));
  await pass(800);
  touch('responderRelease');
  act(() => answer(RECORD_SUCC, '好', '/tmp/b.wav'));
  await pass();
  expect(textField().props.value).toBe('好');
  expect(recordings()).toEqual(['播放1秒录音']);
});

test('the overlay that waits for the words does not cover another screen that has come in front', async () => {
  const {cover, uncover} = await open();
  touch('responderGrant');
  await pass(2000);
  cover();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  uncover();
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
});

test('a sheet that covers a recording can be closed, and after that the form waits for the words', async () => {
  await open();
  touch('responderGrant');
  await pass(2000);
  fireEvent.press(screen.getByText('客户所处阶段'));
  await pass();
  expect(stopSpeech).toHaveBeenCalledTimes(1);
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  fireEvent.press(screen.getByText('方案实施阶段'));
  await pass();
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  act(() => answer(RECORD_SUCC, '您好', '/tmp/a.wav'));
  await pass();
  expect(textField().props.value).toBe('您好');
});

test('a phone that cannot record says why, and the next try is a new recording', async () => {
  await open();
  touch('responderGrant');
  act(() => answer(RECORD_FAIL, '', '没有麦克风权限'));
  expect(screen.getByText('没有麦克风权限')).toBeOnTheScreen();
  touch('responderRelease');
  touch('responderGrant');
  act(() => answer(RECORD_SUCC, '第二次', '/tmp/b.wav'));
  expect(textField().props.value).toBe('第二次');
  await pass();
});
