import {GlobalData} from '../GlobalData';
import {tellHost} from './askHost';

let chooser: string | undefined;

/** Has the user choose a picture for the assistant: "sendImage" tells which, "uploadDone" how the sending went. */
export const openImageUpload = (source: string) => {
  chooser = GlobalData.userInfo.userId;
  tellHost('ImageUpload', 'open', source);
};

/** Whether that is about a picture of whoever uses the app now. The host may still be choosing or sending for the last user. */
export const isOwnPicture = () => chooser === GlobalData.userInfo.userId;
