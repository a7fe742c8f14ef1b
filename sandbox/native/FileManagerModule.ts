import type {Host} from '../../src/core/native/host.types';
import {DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED, FILE_NOT_EXIST} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';

export const createFileManagerModule = (_surroundings: Surroundings): Host['FileManagerModule'] => ({
  downloadPdf: (_url, answer) => answer(DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED),
  stopDownloadPdf: (_url, answer) => answer(),
  openPdf: (_url, answer) => answer(FILE_NOT_EXIST),
  downloadAndInstallApk: () => {},
  getBase64FromPdf: (_path, answer) => answer(''),
});
