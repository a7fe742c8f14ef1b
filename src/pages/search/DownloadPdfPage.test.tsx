import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {hostEvent, raiseEvent} from '../../core/events';
import {host} from '../../core/native/host';
import type {DownloadCode} from '../../core/native/host.types';
import {
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED as FAILED,
  GET_PDF_RESULT_CODE_UNKNOWN_ERROR as NO_VIEWER,
  OPEN_PDF_SUCC as OPENED,
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS as SUCCESS,
} from '../../core/native/NativeResultCodes';
import {Toast} from '../../tessara/Toast';
import {DownloadPdfPage} from './DownloadPdfPage';

const files = host.FileManagerModule as NonNullable<typeof host.FileManagerModule>;
const downloads: ((code: DownloadCode) => void)[] = [];

const open = () => {
  downloads.length = 0;
  jest.spyOn(files, 'downloadPdf').mockImplementation((_url, answer) => downloads.push(answer));
  const stop = jest.spyOn(files, 'stopDownloadPdf').mockClear();
  globalThis.fetch = async () => new Response(null, {headers: {'content-length': '2048'}});
  const {navigation, cover, uncover} = playNavigation();
  const params = {url: 'https://example.com/a.pdf', title: '公告'};
  render(<DownloadPdfPage navigation={navigation} route={{key: 'a', name: 'DownloadPdfPage', params}} />);
  return {navigation, stop, cover, uncover};
};

const button = () => screen.getByRole('button', {name: /下载/});
const tell = (code: DownloadCode, download: number) => act(() => downloads[download]?.(code));

test('the end of a download that was stopped doesn’t end the next one', async () => {
  const {navigation, stop} = open();
  await act(() => jest.advanceTimersByTimeAsync(100));
  fireEvent.press(button());
  fireEvent.press(button());
  expect(stop).toHaveBeenCalledTimes(1);
  fireEvent.press(button());
  tell(FAILED, 0);
  act(() => raiseEvent(hostEvent('updateProgress'), '512/1024'));
  expect(button()).toHaveProp('accessibilityLabel', '已下载50%');
  tell(SUCCESS, 1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  screen.unmount();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('of two downloads, each shows only its own progress', async () => {
  const sizes = [1000, 2000];
  open();
  globalThis.fetch = async () => new Response(null, {headers: {'content-length': String(sizes.pop())}});
  const its = (name: string) => ({key: name, name, params: {url: `https://example.com/${name}.pdf`, title: name}});
  const {navigation} = playNavigation();
  render(['a', 'b'].map((name) => <DownloadPdfPage key={name} navigation={navigation} route={its(name)} />) as never);
  await act(() => jest.advanceTimersByTimeAsync(100));
  for (const one of screen.getAllByRole('button', {name: /下载/})) {
    fireEvent.press(one);
  }
  act(() => raiseEvent(hostEvent('updateProgress'), '500/1000'));
  const labels = screen.getAllByRole('button', {name: /下载/}).map(({props}) => props.accessibilityLabel);
  expect(labels).toEqual(['已下载0%', '已下载50%']);
  screen.unmount();
});

test.each(['1536/', '1536/-1'])('a file of unknown size shows how much has come: %s', async (progress) => {
  open();
  await act(() => jest.advanceTimersByTimeAsync(100));
  fireEvent.press(button());
  act(() => raiseEvent(hostEvent('updateProgress'), progress as never));
  expect([button().props.accessibilityLabel, screen.getByText(/正在下载/).props.children]).toEqual([
    '已下载',
    '正在下载... (1.50KB)',
  ]);
  tell(FAILED, 0);
  expect(button()).toHaveProp('accessibilityLabel', '下载PDF报告');
});

test.each([
  [OPENED, 0],
  [NO_VIEWER, 1],
] as const)('when the viewer answers %d, the screen closes with %d messages', async (result, messages) => {
  const {navigation} = open();
  await act(() => jest.advanceTimersByTimeAsync(100));
  const toast = jest.spyOn(Toast, 'show').mockReset();
  jest.spyOn(files, 'openPdf').mockImplementation((_url, answer) => answer(result));
  fireEvent.press(button());
  tell(SUCCESS, 0);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(toast).toHaveBeenCalledTimes(messages);
});

test('a file that arrives while another screen is in front opens when its own is in sight again', async () => {
  const {navigation, cover, uncover} = open();
  await act(() => jest.advanceTimersByTimeAsync(100));
  const show = jest.spyOn(files, 'openPdf').mockReset();
  fireEvent.press(button());
  cover();
  tell(SUCCESS, 0);
  expect(show).not.toHaveBeenCalled();
  uncover();
  expect(show).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
