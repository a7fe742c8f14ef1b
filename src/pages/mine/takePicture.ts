import {uploadImgFile} from '../../core/api/account';
import type {BasePage} from '../../core/BasePage';
import {deletePic} from '../../core/native/CaptureModule';
import {chooseImage, cropImage} from '../../core/native/UserModule';
import {Toast} from '../../tessara/Toast';

export const BY_ALBUM = 0;
export const BY_TAKE_PHOTO = 1;

/** How long the overlay stays after the answer, so that it doesn't flash. */
const OVERLAY_MS = 1000;

/** Removes the overlay and shows the message, if there is one. */
type Finish = (message?: string) => void;

/**
 * Lets the user choose or take a picture, crops it to a square and uploads it, while `page` shows its overlay. `save` then gets
 * the picture's address, and must call `finish` when it has saved it.
 */
export const takePicture = (
  page: Pick<BasePage, 'isResume' | 'showLoading' | 'hideLoading'>,
  source: number,
  save: (address: string, finish: Finish) => void,
) => {
  const finish: Finish = (message) => {
    setTimeout(() => {
      page.hideLoading();
      if (message) {
        Toast.show(message);
      }
    }, OVERLAY_MS);
  };
  chooseImage(1, 0, source, ([path, ...others]) => {
    if (!path || others.length > 0) {
      Toast.show('取消上传');
      return;
    }
    if (!page.isResume) {
      // A push message has opened another screen in the meantime.
      return;
    }
    cropImage('', path, '', 1, 1, false, ({statusCode, statusMsg, imagePath}) => {
      if (statusCode !== 0 || !imagePath) {
        Toast.show(statusMsg || '图片裁剪失败');
        return;
      }
      page.showLoading(false);
      uploadImgFile(imagePath, (isSucc, picture) => {
        deletePic(imagePath);
        if (isSucc && picture?.url) {
          save(picture.url, finish);
        } else {
          finish(isSucc ? '上传失败' : picture);
        }
      });
    });
  });
};
