import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {newReport} from '../../../../sandbox/world/reports';
import {ChiCangHistoryPage} from './ChiCangHistoryPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (index: number) => {
  render(
    <ChiCangHistoryPage navigation={playNavigation().navigation} route={{key: 'a', name: 'a', params: {index}}} />,
  );
  await pass();
};

const remove = async (choice: string) => {
  fireEvent.press(screen.getByText('删除'));
  await pass();
  fireEvent.press(screen.getByText(choice));
  await pass();
};

test('what wasn’t scrolled to is deleted only with “全部选择”, and never with another kind', async () => {
  const [manager] = play.world().managers;
  manager.reports = Array.from({length: 25}, (_, i) => newReport(String(i), i < 24 ? 'report' : 'balance', `报告${i}`));
  const {fetch} = play;
  play.fetch = async (request: Request) =>
    (await request.clone().text()).includes('"page":2') ? Response.error() : fetch(request);
  await open(2);
  fireEvent.press(screen.getByLabelText('管理'));
  for (let i = 0; i < 10; i += 1) {
    fireEvent.press(screen.getByText(`报告${i}`));
  }
  await remove('确定删除');
  expect(manager.reports).toHaveLength(15);
  fireEvent.press(screen.getByLabelText('管理'));
  fireEvent.press(screen.getByText('全部选择'));
  await remove('确定删除全部');
  expect(manager.reports.map(({type}) => type)).toEqual(['balance']);
});

test('reports that come after “全部选择” are kept', async () => {
  const [manager] = play.world().managers;
  manager.reports = Array.from({length: 12}, (_, i) => newReport(String(i), 'report', `报告${i}`));
  const {fetch} = play;
  let answer = () => {};
  play.fetch = async (request: Request) => {
    if ((await request.clone().text()).includes('"page":2')) {
      await new Promise<void>((resolve) => {
        answer = resolve;
      });
    }
    return fetch(request);
  };
  await open(2);
  fireEvent.press(screen.getByLabelText('管理'));
  fireEvent.press(screen.getByText('全部选择'));
  answer();
  await pass();
  await remove('确定删除');
  expect(manager.reports.map(({report_name}) => report_name)).toEqual(['报告10', '报告11']);
});
