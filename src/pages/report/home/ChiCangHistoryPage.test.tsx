import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {newReport} from '../../../../sandbox/world/reports';
import type {ReportKind} from '../../../core/api/reports';
import {reportFileExist, transferReportData} from '../../../core/native/ZCJSReportModule';
import {Toast} from '../../../tessara/Toast';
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

const reports = () => play.world().managers[0].reports;
const create = (count: number, type: ReportKind, name: string) =>
  Array.from({length: count}, (_, i) => newReport(`${name}${i}`, type, `${name}${i}`));

const hasFile = (reportId: string) =>
  new Promise<boolean>((resolve) => reportFileExist('a.pdf', reportId, (code) => resolve(code === 0)));

test('“全部选择” also ticks reports that haven’t loaded yet, and only ticked reports and their files are deleted', async () => {
  const [manager] = play.world().managers;
  manager.reports = [...create(24, 'report', '诊断'), ...create(1, 'balance', '再平衡')];
  for (const id of ['诊断3', '诊断23', '再平衡0']) {
    transferReportData('a', 'a.pdf', id, '', false, () => {});
  }
  await open(2);
  fireEvent.press(screen.getByLabelText('管理'));
  fireEvent.press(screen.getByText('全部选择'));
  await pass();
  expect(screen.getByRole('checkbox', {name: '全部选择'})).toBeChecked();
  fireEvent.press(screen.getByText('诊断3'));
  expect(screen.getByRole('checkbox', {name: '全部选择'})).not.toBeChecked();
  manager.reports.unshift(newReport('新', 'report', '新'));
  await remove('确定删除');
  expect(reports().map(({report_id}) => report_id)).toEqual(['新', '诊断3', '再平衡0']);
  expect(await Promise.all(['诊断3', '诊断23', '再平衡0'].map(hasFile))).toEqual([true, false, true]);
});

test('ticking all loaded reports isn’t ticking all, and a report that is created meanwhile stays', async () => {
  const [manager] = play.world().managers;
  manager.reports = create(14, 'report', '诊断');
  await open(2);
  fireEvent.press(screen.getByLabelText('管理'));
  for (let i = 0; i < 10; i += 1) {
    fireEvent.press(screen.getByText(`诊断${i}`));
  }
  expect(screen.getByRole('checkbox', {name: '全部选择'})).not.toBeChecked();
  await remove('确定删除');
  expect(reports()).toHaveLength(4);
  fireEvent.press(screen.getByLabelText('管理'));
  fireEvent.press(screen.getByText('全部选择'));
  await pass();
  manager.reports.unshift(newReport('新', 'report', '新'));
  await remove('确定删除全部');
  expect(reports().map(({report_id}) => report_id)).toEqual(['新']);
  expect(screen.getByText('新')).toBeOnTheScreen();
});

test('nothing is ticked if the other reports can’t be loaded, or if the user has stopped waiting for them', async () => {
  play.world().managers[0].reports = create(34, 'report', '诊断');
  const toast = jest.spyOn(Toast, 'show');
  const {fetch} = play;
  const answers: (() => void)[] = [];
  let isBroken = true;
  play.fetch = async (request: Request) => {
    if ((await request.clone().text()).includes('"page":3')) {
      await new Promise<void>((resolve) => {
        answers.push(resolve);
      });
      return isBroken ? Response.error() : fetch(request);
    }
    return fetch(request);
  };
  const answer = async () => {
    answers.splice(0).forEach((go) => {
      go();
    });
    await pass();
  };
  await open(2);
  fireEvent.press(screen.getByLabelText('管理'));
  const all = () => screen.getByRole('checkbox', {name: '全部选择'});
  const ticks = () => screen.queryAllByRole('checkbox', {checked: true});

  fireEvent.press(all());
  await pass();
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  await answer();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
  expect(toast).toHaveBeenLastCalledWith('数据加载失败，请重试');
  expect(ticks()).toEqual([]);

  isBroken = false;
  fireEvent.press(all());
  await pass();
  fireEvent.press(screen.getByLabelText('正在加载'));
  await answer();
  expect(ticks()).toEqual([]);

  fireEvent.press(all());
  await pass();
  expect(all()).toBeChecked();
  await remove('确定删除全部');
  expect(reports()).toEqual([]);
});
