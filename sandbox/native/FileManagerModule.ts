/*
 * Downloads PDF files into the shared file store, and opens or encodes them from there. The URL
 * ties the steps together: it names the running download, the saved file and the file to look up.
 * So a file must be downloaded before `openPdf` or `getBase64FromPdf` can find it.
 */
import type {DownloadCode, Host} from '../../src/core/native/host.types';
import {
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED,
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS,
  FILE_NOT_EXIST,
  GET_PDF_RESULT_CODE_UNKNOWN_ERROR,
  OPEN_PDF_SUCC,
} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';
import {answerWith, dataOf, download, notice, pathOf} from './page';

export const createFileManagerModule = ({emit, fetch, files}: Surroundings): Host['FileManagerModule'] => {
  const running = new Map<string, AbortController>();

  /** Downloads a file, and reports the progress after each piece. */
  const receive = async (url: string, {signal}: AbortController) => {
    const response = await fetch(url, {signal});
    if (!response.ok || !response.body) {
      throw new Error(`${url}: ${response.status}`);
    }
    // Without a `content-length` header this is 0, and no progress is reported, as there is no
    // total to compare with.
    const total = Number(response.headers.get('content-length'));
    const pieces: BlobPart[] = [];
    const reader = response.body.getReader();
    let loaded = 0;
    for (let {done, value} = await reader.read(); !done && value; {done, value} = await reader.read()) {
      pieces.push(value);
      loaded += value.length;
      if (total) {
        // After 50 of 200 bytes the app gets "50/200".
        emit('updateProgress', `${loaded}/${total}`);
      }
    }
    return new Blob(pieces, {type: 'application/pdf'});
  };

  return {
    downloadPdf: (url, answer) =>
      answerWith(answer, DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED, async (): Promise<DownloadCode> => {
        const control = new AbortController();
        running.set(url, control);
        // Saving waits for the last piece, so a stopped or broken download leaves no partial file
        // in the store.
        await files.save(url, await receive(url, control));
        return DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS;
      }),
    stopDownloadPdf: (url, answer) => {
      // Aborting makes the pending request or read reject, so the download itself ends with its
      // failure code.
      running.get(url)?.abort();
      answer();
    },
    openPdf: (url, answer) =>
      answerWith(answer, GET_PDF_RESULT_CODE_UNKNOWN_ERROR, async () => {
        const file = await files.find(url);
        if (!file) {
          return FILE_NOT_EXIST;
        }
        // `window.open` gives null when the browser blocks the new window.
        return window.open(pathOf(file)) ? OPEN_PDF_SUCC : GET_PDF_RESULT_CODE_UNKNOWN_ERROR;
      }),
    downloadAndInstallApk: (url) => download(url, 'ventaro.apk').catch(() => notice('下载失败')),
    getBase64FromPdf: (path, answer) =>
      answerWith(answer, '', async () => {
        const file = await files.find(path);
        // Cuts the data URL up to its comma, since the app wants the bare base64 text.
        return file ? (await dataOf(file)).replace(/.*,/, '') : '';
      }),
  };
};
