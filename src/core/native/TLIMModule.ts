import {list, maybe, needed, number, oneOf, record, type Shape, text} from '../api/shapes';
import {hostEvent} from '../events';
import {askHost, PATIENCE, tellHost} from './askHost';
import type {Conversation, ImMessage, PushDevice, PushPayload} from './host.types';
import {MqttData} from './MqttData';
import {CONNECT_FAIL, SEND_MESSAGE_FAIL} from './NativeResultCodes';

/** The app has come back to the foreground. */
export const MSG_BACK_TO_FRONT = hostEvent('back_to_front');
/** The user opened a push message, which comes with it. */
export const MSG_CLICK_NOTIFICATION = hostEvent('click_notification');
export const EVENT_RECEIVE_MESSAGE = hostEvent('receive_message');
/** The message that comes with "receive_message", and each message of `getMessageList`. */
export const imMessage: Shape<ImMessage> = record({
  rid: text,
  sid: text,
  time: text,
  mtype: oneOf<ImMessage['mtype']>(),
  msg: text,
  ext: maybe(text),
});
const conversations = list<Conversation>(
  record({rid: needed(text), cid: text, unread: number, time: text, msgState: maybe(text), msg: text}),
);
/** Comes with one of the `CONNECT_*` codes. */
export const EVENT_STATUS_CHANGE = hostEvent('status_change');

/** Logs in to the chat. Whether it went well comes as "status_change". */
export const loginMQTT = (userId: string, loginName: string, loginPwd: string, userName: string, isVersion1: boolean) =>
  tellHost('TLIMModule', 'loginMQTT', userId, loginName, loginPwd, userName, isVersion1);

export const logoutMQTT = (callback?: () => void) => {
  MqttData.currConersationList = [];
  MqttData.connectStatus = CONNECT_FAIL;
  askHost('TLIMModule', 'logoutMQTT', [], [], callback);
};

const NOT_TOLD: Conversation[] = [];

const latestFirst = (talks: Conversation[]) => talks.sort((one, other) => Number(other.time) - Number(one.time));

/** The conversations, the latest first. Undefined when the host gives no answer: that doesn't mean that there are none. */
export const getConersationList = (callback: (list?: Conversation[]) => void) =>
  askHost(
    'TLIMModule',
    'getConersationList',
    [],
    [NOT_TOLD],
    (talks) => callback(talks === NOT_TOLD ? undefined : latestFirst(conversations(talks) ?? [])),
    PATIENCE.work,
  );

export const delConersation = (cid: string) => tellHost('TLIMModule', 'delConersation', cid);

/** Call it when the user opens the conversation. Until it is closed, new messages in it count as read. */
export const openConversion = (rid: string, callback?: () => void) =>
  askHost('TLIMModule', 'openConversion', [rid], [], callback);

export const closeConversion = (cid: string, callback?: () => void) =>
  askHost('TLIMModule', 'closeConversion', [cid], [], callback);

/** Up to `count` messages older than `oldestTime`, the oldest first; "0" asks for the newest. */
export const getMessageList = (cid: string, count: number, oldestTime: string, callback: (list: ImMessage[]) => void) =>
  askHost(
    'TLIMModule',
    'getMessageList',
    [cid, count, oldestTime],
    [[]],
    (messages) => callback(list(imMessage)(messages) ?? []),
    PATIENCE.work,
  );

/**
 * In milliseconds. After this time a message counts as not sent, and the user can send it again. It's long, as the host may
 * still be sending, and the client would get the message twice.
 */
const SENDING_MS = 60_000;
/** Longer, as several pictures may be on their way at once over a slow line. */
const SENDING_PICTURE_MS = 5 * SENDING_MS;

export const sendTextMessage = (rid: string, text: string, callback: (code: number) => void) =>
  askHost('TLIMModule', 'sendTextMessage', [rid, text], [SEND_MESSAGE_FAIL], callback, SENDING_MS);

export const sendImgMessage = (rid: string, path: string, callback: (code: number) => void) =>
  askHost('TLIMModule', 'sendImgMessage', [rid, path], [SEND_MESSAGE_FAIL], callback, SENDING_PICTURE_MS);

export const getAllUnread = (callback: (count: number) => void) =>
  askHost('TLIMModule', 'getAllUnread', [], [0], callback);

/** The push message that started the app, if one did. */
export const getPushData = (callback: (message: PushPayload | null) => void) =>
  askHost('TLIMModule', 'getPushData', [], [null], callback);

/** What the push service needs to reach an iPhone. */
export const getLoginToken = (callback: (device: PushDevice | null) => void) =>
  askHost('TLIMModule', 'getLoginToken', [], [null], callback);
