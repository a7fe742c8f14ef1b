import {
  eachOf,
  id,
  list,
  maybe,
  needed,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  text,
  words,
} from '../../core/api/shapes';
import {askHostWithin} from '../../core/native/askHost';
import {parseStored} from '../../core/StorageUtils';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {isRecord} from '../../core/texts/json';
import {isNum} from '../language/numbers';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {type HostConfig, VAGlobalStatus} from '../state/VAGlobalStatus';

/** A kind of message that isn't shown. */
export const MESSAGE_CENTER_MSG_MODEL_UNKNOWN = '-1';
/** How many messages the chat shows. The others can only be read in the message centre. */
export const MESSAGE_CENTER_MAX_SHOWING_COUNT = 3;

const message = recordOrNothing({
  id,
  model: maybe(id),
  /** In seconds. */
  time: maybe(id),
  ...eachOf(['name', 'logo', 'title', 'content', 'artpic', 'url', 'comefrom', 'subcomefrom'], maybe(text)),
  style: maybe(recordOrNothing({stockname: maybe(text)})),
});
export type MessageCenterMessage = Of<typeof message> & {
  /** The JSON text of a question that may be asked about it. */
  recommend?: string;
};

/** How many messages each of several senders has. */
const decision = record({
  ...eachOf(['name', 'logo'], maybe(text)),
  time: maybe(id),
  title: list(record({name: needed(words), unread: needed(number)})),
});
export type Decision = Of<typeof decision>;

const answer = recordOrNothing({unread: number, decision: orNull(decision), list: list(message)});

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

/** The messages that the user hasn't read. Undefined if the request has failed. */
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
  const found = answer(content.data);
  return found && found.unread > 0
    ? {unread: found.unread, decision: found.decision, messages: await withQuestions(found.list)}
    : NOTHING;
};
