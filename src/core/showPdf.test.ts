import {playNavigation} from '../../sandbox/playNavigation';
import {Toast} from '../tessara/Toast';
import {host} from './native/host';
import type {OpenCode} from './native/host.types';
import {FILE_NOT_EXIST, GET_PDF_RESULT_CODE_UNKNOWN_ERROR, OPEN_PDF_SUCC} from './native/NativeResultCodes';
import {showPdf} from './showPdf';

test.each<[string, OpenCode, screens: number, messages: number]>([
  ['opens', OPEN_PDF_SUCC, 0, 0],
  ['has to be downloaded first', FILE_NOT_EXIST, 1, 0],
  ['is there, but no viewer opens it', GET_PDF_RESULT_CODE_UNKNOWN_ERROR, 0, 1],
])('a file that %s', (_what, code, screens, messages) => {
  const files = host.FileManagerModule as NonNullable<typeof host.FileManagerModule>;
  jest.spyOn(files, 'openPdf').mockImplementation((_url, answer) => answer(code));
  const toast = jest.spyOn(Toast, 'show').mockReset();
  const {navigation} = playNavigation();
  showPdf(navigation, 'https://example.com/a.pdf', '公告');
  expect(navigation.dispatch).toHaveBeenCalledTimes(screens);
  expect(toast).toHaveBeenCalledTimes(messages);
});
