/*
 * Gives the app its chat calls on top of one `Chat`, which belongs to the account that logged in
 * last. Logging in creates or reuses it, and logging out ends and drops it. Without one, lists are
 * empty, counts are 0 and sending fails. Results of connecting and new messages come as events,
 * not as answers.
 */
import type {Host, PushPayload} from '../../src/core/native/host.types';
import {CONNECT_FAIL, SEND_MESSAGE_FAIL} from '../../src/core/native/NativeResultCodes';
import {addressOf} from '../addresses';
import {Chat} from './Chat';
import type {Surroundings} from './createHost';
import {isPage} from './page';

/** `/?push={"url": …}` starts the app as a push message does. Only once: an edit in the code may start it again in the same page. */
const pushInAddress = (): PushPayload | null => {
  const text = isPage && new URLSearchParams(location.search).get('push');
  return text ? JSON.parse(text) : null;
};

const personIn = (cid: string) => cid.replace('private_', '');

export const createTLIMModule = ({emit, fetch, chatAddress}: Surroundings): Host['TLIMModule'] => {
  const address = chatAddress ?? (isPage ? `${location.origin.replace('http', 'ws')}/mqtt` : undefined);
  let chat: Chat | undefined;
  let hasStarted = false;

  if (isPage) {
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'visible') {
        emit('back_to_front');
      }
    });
  }

  /** Puts a picture where the other person can see it too. */
  const upload = async (path: string): Promise<string> => {
    const form = new FormData();
    form.append('picture', await (await fetch(path)).blob(), 'image.jpg');
    const response = await fetch(addressOf('/bank/picture/edit/upload/'), {method: 'POST', body: form});
    const {url} = (await response.json()).data;
    if (!url) {
      throw new Error(`${response.url} has kept no picture`);
    }
    return url;
  };

  return {
    loginMQTT: (_userId, ims_id, ims_token) => {
      if (!address) {
        emit('status_change', CONNECT_FAIL);
        return;
      }
      // Logging in again with the same account keeps the `Chat` with its messages and only
      // reconnects it. Another account or token needs a new one.
      if (chat?.account.ims_id !== ims_id || chat.account.ims_token !== ims_token) {
        chat?.end();
        chat = new Chat({ims_id, ims_token}, address, emit);
      }
      chat.connect();
    },
    logoutMQTT: (answer) => {
      chat?.end();
      chat = undefined;
      answer();
    },
    getConersationList: (answer) => answer(chat?.conversations() ?? []),
    delConersation: (cid) => chat?.delete(personIn(cid)),
    openConversion: (rid, answer) => {
      chat?.look(rid);
      answer();
    },
    closeConversion: (cid, answer) => {
      chat?.lookAway(personIn(cid));
      answer();
    },
    // A time of "0", or one that isn't a number, means no limit, so the answer is the newest page.
    getMessageList: (cid, count, oldestTime, answer) =>
      answer(chat?.history(personIn(cid), count, Number(oldestTime) || Number.POSITIVE_INFINITY) ?? []),
    sendTextMessage: async (rid, msg, answer) =>
      answer((await chat?.send(rid, {mtype: 'txt', msg})) ?? SEND_MESSAGE_FAIL),
    sendImgMessage: async (rid, path, answer) => {
      try {
        // The picture must be uploaded first, because the message carries only its URL. A failed
        // upload sends no message.
        const ext = JSON.stringify({fileUrl: await upload(path)});
        answer((await chat?.send(rid, {mtype: 'img', msg: '', ext})) ?? SEND_MESSAGE_FAIL);
      } catch {
        answer(SEND_MESSAGE_FAIL);
      }
    },
    getAllUnread: (answer) => answer(chat?.unread().length ?? 0),
    getPushData: (answer) => {
      // The first call alone reads the address; later ones answer null.
      const message = hasStarted ? null : pushInAddress();
      hasStarted = true;
      answer(message);
    },
  };
};
