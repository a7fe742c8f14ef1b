import {tellHost} from './askHost';

/** Has the user choose a picture for the assistant: "sendImage" tells which, "uploadDone" how the sending went. */
export const openImageUpload = (source: string) => tellHost('ImageUpload', 'open', source);
