import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';

export const createUserModule = ({cookies}: Surroundings): Host['UserModule'] => ({
  cookiesValid: (_url, answer) => answer(Boolean(cookies.read().userid)),
  getCookies: (_url, answer) => answer(cookies.read()),
  setCookies: (_url, texts) => {
    for (const text of texts) {
      cookies.write(text);
    }
  },
  // A browser has but one store.
  syncCookies: () => {},
  clearWebviewCookies: (answer) => {
    for (const name of Object.keys(cookies.read())) {
      if (name !== 'scenario') {
        cookies.write(`${name}=; path=/; Max-Age=0`);
      }
    }
    answer();
  },
  chooseImage: (_count, _sizeType, _sourceType, answer) => answer([]),
  getLocalImgData: (_localId, answer) => answer(''),
  cropImage: (_url, _path, _data, _width, _height, _isShade, answer) =>
    answer({statusCode: 1, statusMsg: '无法裁剪图片'}),
  killApp: () => {},
  openThirdApp: () => {},
  downloadImagesToAlbum: () => {},
  requestPermission: (_names, answer) => answer(),
  showMaidianWindow: () => {},
  toast: () => {},
  hideSplash: () => {},
  logout: () => {},
  startClipboardListener: () => {},
  recordClipDataItem: () => {},
  drakModeValid: (answer) => answer(false),
  showAppStoreComent: () => {},
});
