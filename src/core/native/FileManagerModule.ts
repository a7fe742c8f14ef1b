import {hostEvent} from '../events';
import {askHost, tellHost} from './askHost';
import {DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR, GET_PDF_RESULT_CODE_UNKNOWN_ERROR} from './NativeResultCodes';

/** Raised while a PDF comes in, with "loaded/total" in bytes. */
export const MSG_UPDATE_PROGRESS = hostEvent('updateProgress');

export const downloadPdf = (url: string, callback: (code: number) => void) =>
  askHost('FileManagerModule', 'downloadPdf', [url], [DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR], callback);

export const stopDownloadPdf = (url: string, callback?: () => void) =>
  askHost('FileManagerModule', 'stopDownloadPdf', [url], [], callback);

/** Opens a downloaded PDF; `FILE_NOT_EXIST` says that it has to be downloaded first. */
export const openPdf = (url: string, callback: (code: number) => void) =>
  askHost('FileManagerModule', 'openPdf', [url], [GET_PDF_RESULT_CODE_UNKNOWN_ERROR], callback);

export const downloadAndInstallApk = (url: string) => tellHost('FileManagerModule', 'downloadAndInstallApk', url);

export const getBase64FromPdf = (path: string, callback: (data: string) => void) =>
  askHost('FileManagerModule', 'getBase64FromPdf', [path], [''], callback);
