import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {JisuanqiMainPage} from './JisuanqiMainPage';

const play = playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (isFirst: boolean) => {
  GlobalData.localData.is_first_info_dingTou = isFirst;
  render(<JisuanqiMainPage navigation={playNavigation().navigation} />);
  await pass();
};

test('the example stands in for a history that the servers refuse, until it comes', async () => {
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  await open(false);
  expect(screen.getByText('样例')).toBeOnTheScreen();
  play.fetch = fetch;
  await pass(60_000);
  expect(screen.getByText('计算历史')).toBeOnTheScreen();
});

test('after the guide the user sees the example that it has explained', async () => {
  await open(true);
  fireEvent.press(screen.getByText('跳过'));
  await pass();
  expect(screen.getByText('样例')).toBeOnTheScreen();
});
