import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {TEMPLATE_CHANGED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import type {Id} from '../../../core/ids';
import {JisuanqiMainPage} from './JisuanqiMainPage';

const play = playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (isFirst: boolean, params = {}) => {
  GlobalData.localData.is_first_info_dingTou = isFirst;
  const {navigation} = playNavigation();
  render(<JisuanqiMainPage navigation={navigation} route={{key: 'a', name: 'JisuanqiMainPage', params}} />);
  await pass();
  return navigation;
};

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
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
  await press('跳过');
  expect(screen.getByText('样例')).toBeOnTheScreen();
});

test('a saved calculation closes without a question until its own template is changed or deleted', async () => {
  const [manager] = play.world().managers;
  const navigation = await open(false, {data: {...manager.calculations[0], templateId: undefined}});
  await press('保存至模板后计算');
  fireEvent.changeText(screen.getByPlaceholderText('模板名称'), '养老');
  await press('保存并计算');
  const {templateId} = manager.calculations.find(({templateName}) => templateName === '养老') ?? {};

  const leave = () => fireEvent.press(screen.getByLabelText('返回'));
  const tell = (change: {templateId?: Id; templateName?: string}) =>
    act(() => void raiseEvent(TEMPLATE_CHANGED, change));
  tell({templateId: 'another'});
  leave();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  tell({templateId});
  leave();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(screen.getByText('当前页面内容未保存是否离开')).toBeOnTheScreen();
});
