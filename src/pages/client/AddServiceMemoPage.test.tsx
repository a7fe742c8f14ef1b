import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {NEW_DAY} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {PlayCode} from '../../core/native/host.types';
import {host} from '../../core/native/host.web';
import {PLAY_FAIL, RECORD_SUCC} from '../../core/native/NativeResultCodes';
import {getCurrentDate} from '../../core/texts/dates';
import {Overlay} from '../../tessara/Overlay';
import {AddServiceMemoPage} from './AddServiceMemoPage';

const play = playSandbox();

const pass = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async (memorandumItem?: object, known?: string[]) => {
  const [client] = play.world().managers[0].clients;
  const callback = jest.fn();
  const played = playNavigation();
  const route = {
    key: 'a',
    name: 'AddServiceMemoPage',
    params: {client_id: client?.id, callback, memorandumItem, known},
  };
  render(
    <>
      <AddServiceMemoPage navigation={played.navigation} route={route} />
      <Overlay />
    </>,
  );
  await pass();
  return {...played, client, callback};
};

const recordings = () => screen.queryAllByLabelText(/^播放/).map(({props}) => props.accessibilityLabel);

const textField = () => screen.getByPlaceholderText('您可输入文字或语音转文字');

test('a recording may take long to upload, and after a failure the user can upload it again', async () => {
  const {fetch} = play;
  let sent = 0;
  play.fetch = async (request: Request) => {
    if (request.url.includes('upload_voice')) {
      sent += 1;
      await new Promise((resolve) => setTimeout(resolve, sent === 1 ? 120_000 : 30_000));
    }
    return fetch(request);
  };
  jest.spyOn(host.VoiceModule, 'startSpeech').mockImplementation((answer) => {
    setTimeout(() => answer(RECORD_SUCC, '您好', '/tmp/a.wav'), 3500);
  });
  await open();
  fireEvent(screen.getByLabelText('按住说话'), 'responderGrant', {nativeEvent: {pageY: 700}});
  await pass(64_000);
  // The words are kept, even though the recording couldn't be uploaded.
  expect(screen.getByDisplayValue('您好', {includeHiddenElements: true})).toBeOnTheScreen();
  expect(recordings()).toEqual([]);
  // A message that shows a tab asks whether to leave the memo. The question about the recording must come back after that.
  fireEvent.press(screen.getByText('取消', {includeHiddenElements: true}));
  await pass();
  fireEvent.press(screen.getByText('继续编辑'));
  await pass();
  fireEvent.press(screen.getByText('重新试试'));
  await pass(31_000);
  expect(recordings()).toEqual(['播放3秒录音']);
  expect(sent).toBe(2);
});

test('a recording that is played again stops with the screen, even if the host answers the first playback late', async () => {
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

test('a memo needs a stage and is saved only once, and unsaved changes are not lost without a question', async () => {
  const {client, callback, navigation, cover} = await open();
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
  // A screen that is closing can still be pressed.
  cover();
  fireEvent.press(screen.getByText('保存'));
  await pass();
  expect(client?.memos[0]).toMatchObject({stage: '方案实施阶段', remark_content: '下周面谈'});
  expect(client?.memos).toHaveLength(before + 1);
  expect(callback).toHaveBeenCalledWith(true);
});

test('a new memo has the date on which the user began to write, even if the screen was opened the day before', async () => {
  jest.setSystemTime(new Date(2026, 11, 29, 20));
  await open();
  const beginDay = (day: string) => act(() => void raiseEvent(NEW_DAY, day));
  beginDay('2026-12-30');
  expect(screen.getByText('2026-12-30')).toBeOnTheScreen();
  fireEvent.changeText(textField(), '下周回访');
  beginDay('2026-12-31');
  expect(screen.getByText('2026-12-30')).toBeOnTheScreen();
});

test.each([
  ['had acted', true],
  ['had not acted', false],
])(
  'after a lost answer, when the servers %s, a memo that is saved again is there once, beside an older one that says the same',
  async (_, hasActed) => {
    const [client] = play.world().managers[0].clients;
    const older = {id: '1', date: getCurrentDate(), stage: '方案实施阶段', remark_content: '电话沟通', voice: []};
    const memos = client?.memos ?? [];
    memos.splice(0, memos.length, older);
    await open(undefined, ['1']);
    fireEvent.changeText(textField(), '电话沟通');
    fireEvent.press(screen.getByText('客户所处阶段'));
    await pass();
    fireEvent.press(screen.getByText('方案实施阶段'));
    await pass();
    const {fetch} = play;
    play.fetch = async (request: Request) => {
      if (hasActed) {
        await fetch(request);
      }
      throw new TypeError('Network request failed');
    };
    fireEvent.press(screen.getByText('保存'));
    await pass();
    play.fetch = fetch;
    fireEvent.press(screen.getByText('保存'));
    await pass();
    expect(client?.memos.map(({remark_content}) => remark_content)).toEqual(['电话沟通', '电话沟通']);
  },
);
