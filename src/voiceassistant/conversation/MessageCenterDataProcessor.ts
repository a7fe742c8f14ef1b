import type {Id} from '../../core/ids';
import {askHostWithin} from '../../core/native/askHost';
import {parseStored} from '../../core/StorageUtils';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {isRecord, recordOf, recordsOf} from '../../core/texts/json';
import {isNum} from '../language/numbers';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {type HostConfig, VAGlobalStatus} from '../state/VAGlobalStatus';

/** A kind of message that isn't shown. */
export const MESSAGE_CENTER_MSG_MODEL_UNKNOWN = '-1';
/** More than that stand in the message centre only. */
export const MESSAGE_CENTER_MAX_SHOWING_COUNT = 3;

export type MessageCenterMessage = {
  id: Id;
  model?: Id;
  name?: string;
  logo?: string;
  /** In seconds. */
  time?: Id;
  title?: string;
  content?: string;
  artpic?: string;
  url?: string;
  comefrom?: string;
  subcomefrom?: string;
  style?: {stockname?: string};
  /** The JSON text of a question that may be asked about it. */
  recommend?: string;
};

/** How many messages each of several senders has. */
export type Decision = {name?: string; logo?: string; time?: Id; title?: {name: string; unread: number}[]};

export type MessageCenterQueryResult = {unread: number; decision: Decision | null; messages: MessageCenterMessage[]};

const NOTHING: MessageCenterQueryResult = {unread: 0, decision: null, messages: []};

const readIdsOf = ({readPushIds}: HostConfig) => {
  const ids = typeof readPushIds === 'string' ? parseStored(readPushIds) : undefined;
  return Array.isArray(ids) ? ids.map((id) => `${id},`).join('') : '';
};

/** In seconds. */
const timeOf = ({lastUnreadMsgTime}: HostConfig) =>
  isNum(lastUnreadMsgTime) ? String(lastUnreadMsgTime).slice(0, -3) : '';

const withQuestions = async (messages: MessageCenterMessage[]) => {
  const sources = messages.map(({comefrom = '', subcomefrom = ''}) => ({comefrom, subcomefrom}));
  const questions = await askHostWithin('PushModule', 'getPushRecommend', JSON.stringify(sources));
  return questions ? messages.map((message, i) => ({...message, recommend: questions[i]})) : messages;
};

/** Messages that the user hasn't read. Undefined when nobody could be asked, which is not the same as none. */
export const queryMessages = async (config = VAGlobalStatus.hostConfig) => {
  const {state, content} = await requestByUrl(
    buildGetUrl(VAUrls.push_query_url, {
      mod: 'msgCenter',
      req: 'assistant',
      appid: 1,
      userid: config.userid,
      platform: 'gphone',
      time: timeOf(config),
      pushid: readIdsOf(config),
      type: 'new',
    }),
    'json',
  );
  if (state !== STATE_REQUEST_SUCCESS || !isRecord(content) || Number(content.code ?? -1) !== 0) {
    return undefined;
  }
  const {unread, decision = null, list} = recordOf(content.data);
  if (!(Number(unread) > 0)) {
    return NOTHING;
  }
  const messages = await withQuestions(recordsOf(list) as MessageCenterMessage[]);
  return {unread: Number(unread), decision: decision as Decision | null, messages};
};
