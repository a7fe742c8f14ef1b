import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';
import {cropPicture} from './cropPicture';
import {answerWith, dataOf, download, isPage, notice, pathOf, read} from './page';
import {choosePictures} from './pictures';

const CAMERA = 1;
const LAST_COPIED = 'native clipboard';

export const createUserModule = ({cookies, emit}: Surroundings): Host['UserModule'] => ({
  cookiesValid: (_url, answer) => answer(Boolean(cookies.read().userid)),
  getCookies: (_url, answer) => answer(cookies.read()),
  setCookies: (_url, texts) => {
    for (const text of texts) {
      cookies.write(text);
    }
  },
  // A browser has only one place for cookies, so there is nothing to copy.
  syncCookies: () => {},
  clearWebviewCookies: (answer) => {
    for (const name of Object.keys(cookies.read())) {
      if (name !== 'scenario') {
        cookies.write(`${name}=; path=/; Max-Age=0`);
      }
    }
    answer();
  },

  chooseImage: (count, _sizeType, sourceType, answer) =>
    answerWith(answer, [], () => choosePictures(count, sourceType === CAMERA)),
  getLocalImgData: (localId, answer) => answerWith(answer, '', async () => dataOf(await read(localId))),
  cropImage: (url, imagePath, imageBase64, width, height, _isShade, answer) =>
    answerWith(answer, {statusCode: 1, statusMsg: '无法裁剪图片'}, async () => {
      const data = imageBase64 && `data:image/png;base64,${imageBase64.replace(/^data:.*?,/, '')}`;
      const picture = await cropPicture(url || imagePath || data || '', width / height);
      return picture
        ? {statusCode: 0, imageData: await dataOf(picture), imagePath: pathOf(picture)}
        : {statusCode: 2, statusMsg: '已取消裁剪'};
    }),
  downloadImagesToAlbum: async (urls) => {
    try {
      for (const url of urls) {
        await download(url, url.replace(/.*\//, ''));
      }
    } catch {
      notice('图片保存失败');
    }
  },

  killApp: () => {
    if (isPage) {
      location.replace(`/pages/closed.html${location.search}`);
    }
  },
  openThirdApp: () => notice('浏览器无法打开其他应用'),
  // A browser asks the user by itself, when the permission is needed.
  requestPermission: (_names, answer) => answer(),
  showMaidianWindow: () => {
    window.open('/sandbox/received');
  },
  toast: notice,
  // A browser has no splash picture, no session of the native part, and no app store.
  hideSplash: () => {},
  logout: () => {},
  showAppStoreComent: () => {},
  drakModeValid: (answer) => answer(false),

  /** A browser tells nobody when something is copied. So this looks whenever the page gets the focus, if the user allows it. */
  startClipboardListener: () => {
    if (isPage) {
      window.addEventListener('focus', async () => {
        const text = await navigator.clipboard.readText().catch(() => '');
        if (text && text !== localStorage.getItem(LAST_COPIED)) {
          localStorage.setItem(LAST_COPIED, text);
          emit('pasteboardUrl', text);
        }
      });
    }
  },
  // `startClipboardListener` remembers by itself what it has reported.
  recordClipDataItem: () => {},
});
