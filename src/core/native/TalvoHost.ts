import {askHostWithin, tellHost} from './askHost';

/** What the host keeps under the key, or nothing. */
export const getDataToHost = (key: string) =>
  key ? askHostWithin('TalvoHost', 'getDatafromApp', key) : Promise.resolve(undefined);

export const saveDataToHost = (key: string, value: string) => {
  if (key && value) {
    tellHost('TalvoHost', 'saveDatatoApp', key, value);
  }
};
