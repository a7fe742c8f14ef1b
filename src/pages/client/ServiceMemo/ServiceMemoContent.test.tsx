import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../sandbox/drag';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {host} from '../../../core/native/host.web';
import {ServiceMemoContent} from './ServiceMemoContent';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test('a recording falls silent when its memo is deleted, and not when another one is', async () => {
  jest.spyOn(host.VoiceModule, 'startPlay').mockImplementation();
  const stopPlay = jest.spyOn(host.VoiceModule, 'stopPlay').mockImplementation();
  const [client] = play.world().managers[0].clients;
  if (client) {
    client.memos = ['1', '2'].map((id) => ({id, stage: `阶段${id}`, voice: [{voice_id: id, length: Number(id)}]}));
  }
  let memos: ServiceMemoContent | null = null;
  render(
    <ServiceMemoContent
      ref={(view) => {
        memos ??= view;
      }}
      navigation={playNavigation().navigation}
      client_id={client?.id ?? ''}
      onAddSerMemoIconChange={() => {}}
      refreshFinish={() => {}}
    />,
  );
  act(() => memos?.refresh());
  await pass();
  fireEvent.press(screen.getByLabelText('播放1秒录音'));
  for (const [stage, calls] of [
    ['阶段2', 0],
    ['阶段1', 1],
  ] as const) {
    drag(screen.getByText(stage), {dx: -90});
    await pass();
    fireEvent.press(screen.getByLabelText('删除'));
    await pass();
    expect(screen.queryByText(stage)).toBeNull();
    expect(stopPlay).toHaveBeenCalledTimes(calls);
  }
});
