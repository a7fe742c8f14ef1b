import type {Host, PushPayload} from '../../src/core/native/host.types';
import {CONNECT_FAIL, SEND_MESSAGE_FAIL} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';

/** `/?push={"url": …}` starts the app as a push message does. */
const pushInAddress = (): PushPayload | null => {
  if (typeof location === 'undefined') {
    return null;
  }
  const text = new URLSearchParams(location.search).get('push');
  return text ? JSON.parse(text) : null;
};

export const createTLIMModule = ({emit}: Surroundings): Host['TLIMModule'] => ({
  loginMQTT: () => emit('status_change', CONNECT_FAIL),
  logoutMQTT: (answer) => answer(),
  getConersationList: (answer) => answer([]),
  delConersation: () => {},
  openConversion: (_rid, answer) => answer(),
  closeConversion: (_cid, answer) => answer(),
  getMessageList: (_cid, _count, _oldestTime, answer) => answer([]),
  sendTextMessage: (_rid, _text, answer) => answer(SEND_MESSAGE_FAIL),
  sendImgMessage: (_rid, _path, answer) => answer(SEND_MESSAGE_FAIL),
  getAllUnread: (answer) => answer(0),
  getPushData: (answer) => answer(pushInAddress()),
});
