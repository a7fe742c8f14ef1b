import {Toast} from '../tessara/Toast';
import {openPdf} from './native/FileManagerModule';
import {FILE_NOT_EXIST, OPEN_PDF_SUCC} from './native/NativeResultCodes';
import {type Navigation, openers, rememberPlace} from './navigation';

const tellOpened = (code: number) => {
  if (code !== OPEN_PDF_SUCC) {
    Toast.show('文件已下载，但无法打开，请确认手机已安装PDF阅读器');
  }
};

/** Opens a file that was just downloaded. */
export const openDownloadedPdf = (url: string) => openPdf(url, tellOpened);

/** Stands for the newest call of `showPdf`. The host may answer an older call after it, which no longer counts. */
let newest: object | undefined;

/** Shows a PDF file in the phone's viewer. For one that isn't on the phone yet it opens the screen that fetches it. */
export const showPdf = (navigation: Navigation | undefined, url: string, title: string) => {
  const ours = {};
  newest = ours;
  const isStillHere = rememberPlace(navigation);
  openPdf(url, (code) => {
    if (newest !== ours || !isStillHere()) {
      return;
    }
    if (code === FILE_NOT_EXIST) {
      openers(navigation).push('DownloadPdfPage', {url, title});
    } else {
      tellOpened(code);
    }
  });
};
