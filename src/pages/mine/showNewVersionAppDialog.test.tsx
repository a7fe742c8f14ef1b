import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host';
import {CommonDialog} from '../../tessara/CommonDialog';
import {Toast} from '../../tessara/Toast';
import {showNewVersionAppDialog} from './showNewVersionAppDialog';

const files = host.FileManagerModule as NonNullable<typeof host.FileManagerModule>;

test.each([
  ['https://example.com/ventaro.apk', ['https://example.com/ventaro.apk'], '正在后台下载安装'],
  [undefined, [], '暂时无法下载新版本，请稍后再试'],
  [' ', [], '暂时无法下载新版本，请稍后再试'],
])('a new version at the address %p', (url, loaded, told) => {
  const download = jest.spyOn(files, 'downloadAndInstallApk').mockReset();
  const toast = jest.spyOn(Toast, 'show').mockReset();
  GlobalData.newVersionInfo = {versionName: '9.9', url};
  const dialog = createRef<CommonDialog>();
  render(<CommonDialog ref={dialog} />);
  act(() => showNewVersionAppDialog(dialog.current));
  // The dialog ignores taps while it appears.
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByText('立即升级'));
  expect(download.mock.calls.flat()).toEqual(loaded);
  expect(toast.mock.calls).toEqual([[told]]);
});
