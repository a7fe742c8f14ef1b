import {ActionSheetDialog} from '../../commonView/sheets/ActionSheetDialog';
import {updateUserImageUrl} from '../../core/api/account';
import {Colors} from '../../core/Colors';
import {takePicture} from './takePicture';

const color = Colors.blue_0081DD;

/** Lets the user choose or take a new profile picture, and saves it. */
export class AvatarPickerDialog extends ActionSheetDialog {
  /** `page` shows the overlay during the upload. `success` gets the address of the saved picture. */
  showModal(page: Parameters<typeof takePicture>[0], success: (address: string) => void) {
    // The place of each row is the source that `takePicture` expects: `BY_ALBUM` and `BY_TAKE_PHOTO`.
    this.showView(
      [
        {text: '我的相册', color},
        {text: '拍照', color},
      ],
      (source) =>
        takePicture(page, source, (address, finish) =>
          updateUserImageUrl('avatar', address, (isSucc, message) => {
            if (isSucc) {
              success(address);
            }
            finish(isSucc ? '上传成功' : (message as unknown as string));
          }),
        ),
      {showCancelBtn: true, cancelBtnColor: color},
    );
  }
}
