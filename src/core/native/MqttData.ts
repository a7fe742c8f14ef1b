import type {Id} from '../ids';
import type {Conversation} from './host.types';
import {CONNECT_ING} from './NativeResultCodes';

/** A conversation with the person behind it. */
export type KnownConversation = Conversation & {
  name?: string;
  image?: string;
  visitor_id?: Id;
  client_id?: Id;
  is_visitor?: string;
  /** Tells whether the person may have changed since they were looked up: see `isInDoubt` in `MqttMgr.ts`. */
  lookedUpAt?: number;
};

/** What the app knows of the chat link, which the host keeps. */
export const MqttData = {
  /** One of the `CONNECT_*` codes. */
  connectStatus: CONNECT_ING as number,
  loginName: '',
  loginPwd: '',
  /** Whose credentials these are. They outlast a logout, so that the same user needs no new ones. */
  userId: '',
  version: 1,
  currConersationList: [] as KnownConversation[],
};
