import {GlobalData} from '../GlobalData';
import {tellHost} from './askHost';

let chooser: string | undefined;

/**
 * Has the user choose a picture for the assistant. The event "sendImage" tells which one, and "uploadDone" whether it was
 * sent.
 */
export const openImageUpload = (source: string) => {
  chooser = GlobalData.userInfo.userId;
  tellHost('ImageUpload', 'open', source);
};

/** Whether these events are about a picture of the present user. The host may still be sending one for the user before. */
export const isOwnPicture = () => chooser === GlobalData.userInfo.userId;
