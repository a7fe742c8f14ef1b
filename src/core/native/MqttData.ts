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
  /** See `isInDoubt`. */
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
  /** With whom the chat is that no other screen covers, by their id there. The app may be in the background. */
  ridOnTop: undefined as string | undefined,
};
