import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState, type AppStateStatus, DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {NEW_DAY} from '../../core/EventNames';
import type {PlayCode, Recording} from '../../core/native/host.types';
import {host} from '../../core/native/host.web';
import {PLAY_FAIL, RECORD_FAIL, RECORD_SUCC} from '../../core/native/NativeResultCodes';
import {Overlay} from '../../tessara/Overlay';
import {AddServiceMemoPage} from './AddServiceMemoPage';

const play = playSandbox();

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

const open = async (memorandumItem?: object) => {
  const [client] = play.world().managers[0].clients;
  const callback = jest.fn();
  const played = playNavigation();
  const route = {key: 'a', name: 'AddServiceMemoPage', params: {client_id: client?.id, callback, memorandumItem}};
  render(
    <>
      <AddServiceMemoPage navigation={played.navigation} route={route} />
      <Overlay />
    </>,
  );
  await pass();
  return {...played, client, callback};
};

const touch = (event: string, pageY = 700) =>
  fireEvent(screen.getByLabelText('按住说话'), event, {nativeEvent: {pageY}});

const recordings = () => screen.queryAllByLabelText(/^播放/).map(({props}) => props.accessibilityLabel);

const textField = () => screen.getByPlaceholderText('您可输入文字或语音转文字');

/** The server answers the upload of a recording. */
const playUpload = (isSucc: boolean) => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (!request.url.includes('upload_voice')) {
      return fetch(request);
    }
    return isSucc ? fetch(request) : new Response('', {status: 500});
  };
};

test.each<[string, () => Promise<void>, {text: string; stopped: number}]>([
  ['let go', async () => touch('responderRelease'), {text: '您好', stopped: 1}],
  [
    'drawn up, even if down again',
    async () => {
      touch('responderMove', 600);
      touch('responderMove', 700);
      touch('responderRelease');
    },
    {text: '', stopped: 1},
  ],
  ['taken away by a question of the system', async () => touch('responderTerminate'), {text: '您好', stopped: 1}],
  [
    'held for longer than a recording lasts',
    async () => {
      await pass(61_000);
      touch('responderRelease');
    },
    {text: '您好', stopped: 1},
  ],
])('a finger that is %s', async (_name, end, {text, stopped}) => {
  playUpload(false);
  await open();
  touch('responderGrant');
  await pass(2000);
  await end();
  // A memo saved before the words have come would lack them.
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  act(() => answer(RECORD_SUCC, '您好', '/tmp/a.wav'));
  await pass();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  // The words are there even though the recording could not be stored.
  expect(textField().props.value).toBe(text);
  expect(recordings()).toEqual([]);
  expect(stopSpeech).toHaveBeenCalledTimes(stopped);
});

test('nobody is listened to once another screen has come in front', async () => {
  const {cover} = await open();
  touch('responderGrant');
  await pass(1000);
  cover();
  expect(stopSpeech).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('请说话,我在听~')).toBeNull();
});

test('the question for the microphone, which takes the finger away, leaves a memo that can be saved and a phone that is deaf', async () => {
  let turn = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, handle) => {
    turn = (state) => {
      AppState.currentState = state;
      act(() => handle(state));
    };
    return {remove: () => {}} as never;
  });
  await open();
  fireEvent.changeText(textField(), '下周面谈');
  touch('responderGrant');
  await pass(700);
  turn('background');
  touch('responderTerminate');
  // The user takes their time to read it.
  await pass(60_000);
  expect(stopSpeech).toHaveBeenCalledTimes(1);
  turn('active');
  expect(stopSpeech).toHaveBeenCalledTimes(2);
  // It may have begun only now.
  await pass(1000);
  expect(stopSpeech).toHaveBeenCalledTimes(3);
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  expect(textField().props.value).toBe('下周面谈');

  // This host begins to listen even later, and there is nothing in what it has heard.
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

test('a tap is no recording, and says what to do', async () => {
  await open();
  touch('responderGrant');
  await pass(100);
  touch('responderRelease');
  act(() => answer(RECORD_SUCC, '', '/tmp/a.wav'));
  await pass();
  expect(recordings()).toEqual([]);
  expect(screen.getByText('请按住说话')).toBeOnTheScreen();
});

test('whoever taps first and then holds the button is heard, however long the phone takes to open its microphone', async () => {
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

test('a recording that is still being sent keeps nobody from the screen that has come in front', async () => {
  const {cover, uncover} = await open();
  touch('responderGrant');
  await pass(2000);
  cover();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  uncover();
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
});

test('a sheet that covers a recording can be closed, and the words are awaited after that', async () => {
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

test('a recording may take long to send, and is sent again when it failed', async () => {
  const {fetch} = play;
  let sent = 0;
  play.fetch = async (request: Request) => {
    if (request.url.includes('upload_voice')) {
      sent += 1;
      await new Promise((resolve) => setTimeout(resolve, sent === 1 ? 120_000 : 30_000));
    }
    return fetch(request);
  };
  await open();
  touch('responderGrant');
  await pass(3000);
  touch('responderRelease');
  act(() => answer(RECORD_SUCC, '您好', '/tmp/a.wav'));
  await pass(60_000);
  await pass();
  fireEvent.press(screen.getByText('重新试试'));
  await pass(31_000);
  expect(recordings()).toEqual(['播放3秒录音']);
  expect(textField().props.value).toBe('您好');
  expect(sent).toBe(2);
});

test('what is played again ends with the screen, also when the host answers the first playback late', async () => {
  const answers: ((code: PlayCode) => void)[] = [];
  jest.spyOn(host.VoiceModule, 'startPlay').mockImplementation((_id, _url, done) => void answers.push(done));
  const stopPlay = jest.spyOn(host.VoiceModule, 'stopPlay').mockImplementation();
  const {cover} = await open({voice: [{voice_id: '7', length: 4}]});
  for (const label of ['播放4秒录音', '停止4秒录音', '播放4秒录音']) {
    fireEvent.press(screen.getByLabelText(label));
    await pass(1000);
  }
  act(() => answers[0]?.(PLAY_FAIL));
  expect(screen.getByLabelText('停止4秒录音')).toBeOnTheScreen();
  expect(screen.queryByText('播放失败')).toBeNull();
  stopPlay.mockClear();
  cover();
  expect(stopPlay).toHaveBeenCalledTimes(1);
  expect(recordings()).toEqual(['播放4秒录音']);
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

test('a memo is saved with its stage, and what was edited is not left unasked', async () => {
  const {client, callback, navigation} = await open();
  fireEvent.changeText(textField(), '下周面谈');
  fireEvent.press(screen.getByText('保存'));
  expect(screen.getByText('请选择客户所处阶段')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('取消'));
  await pass();
  expect(navigation.goBack).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('继续编辑'));
  fireEvent.press(screen.getByText('客户所处阶段'));
  await pass();
  fireEvent.press(screen.getByText('方案实施阶段'));
  await pass();
  const before = client?.memos.length ?? 0;
  fireEvent.press(screen.getByText('保存'));
  fireEvent.press(screen.getByText('保存'));
  await pass();
  fireEvent.press(screen.getByText('保存'));
  await pass();
  expect(client?.memos[0]).toMatchObject({stage: '方案实施阶段', remark_content: '下周面谈'});
  expect(client?.memos).toHaveLength(before + 1);
  expect(callback).toHaveBeenCalledWith(true);
});

test('a memo is of the day on which it was begun, also when the screen was opened the day before', async () => {
  jest.setSystemTime(new Date(2026, 11, 29, 20));
  await open();
  const beginDay = (day: string) => act(() => void DeviceEventEmitter.emit(NEW_DAY, day));
  beginDay('2026-12-30');
  expect(screen.getByText('2026-12-30')).toBeOnTheScreen();
  fireEvent.changeText(textField(), '下周回访');
  beginDay('2026-12-31');
  expect(screen.getByText('2026-12-30')).toBeOnTheScreen();
});
