import {buildGetUrl, type UrlParams} from '../../core/texts/buildGetUrl';
import {
  MESSAGE_SENDING_TYPE_CLICK,
  MESSAGE_SENDING_TYPE_INPUT,
  MESSAGE_SENDING_TYPE_SUG,
  MESSAGE_SENDING_TYPE_VOICE,
  QUERY_ANS_TYPE_DOUBLE_CHECK,
  QUERY_VERSION,
} from '../language/VAConstants';
import {IQUORRA, RECOMMEND, TOPIC} from '../language/VASources';
import {VAUrls} from '../language/VAUrls';
import {getChannel, getDeviceType, getlog, STAT_ID} from '../services/queryLog';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

type Track = {trackId: string; trackList?: string | null};

export type RequestOptions = {
  /** Further parameters of the address, not yet encoded. */
  params?: UrlParams;
  /** If the user has tapped a suggestion: its id and those of the whole list, for the statistics. */
  track?: Track | null;
  /** The only engine that may answer. Redirects, topics and the news name one. */
  directSource?: string;
  /** Whether the question narrows the last one. */
  isFurther?: boolean;
};

/** Which engine the question is for. With `direct_mode` only that one may answer, with `prefer_mode` it is asked first. */
const modeOf = (sendType: string, {directSource, isFurther}: RequestOptions) => {
  if (isFurther) {
    return {direct_mode: RECOMMEND};
  }
  if (directSource) {
    return {direct_mode: directSource};
  }
  const {ansType, source} = VAGlobalStatus.duolunStatus;
  if (ansType !== QUERY_ANS_TYPE_DOUBLE_CHECK) {
    // The last answer didn't ask back, so this question begins something new.
    VAGlobalStatus.lastQuestionId = undefined;
    return undefined;
  }
  if (sendType === MESSAGE_SENDING_TYPE_INPUT) {
    return {prefer_mode: source};
  }
  const isTapped = [MESSAGE_SENDING_TYPE_CLICK, MESSAGE_SENDING_TYPE_SUG, MESSAGE_SENDING_TYPE_VOICE, TOPIC];
  return isTapped.includes(sendType) ? {direct_mode: source} : undefined;
};

/** The address that answers the question. */
export const assembleRequestUrl = (question: string, sendType: string, options: RequestOptions = {}) => {
  const {hostConfig, isNewUser} = VAGlobalStatus;
  const {pagename, innerversion, userid, stockInfo, source, sessionId} = hostConfig;
  const modes = Object.entries(modeOf(sendType, options) ?? {}).map(([mode, engine]) => [
    mode,
    JSON.stringify([engine]),
  ]);
  return buildGetUrl(VAUrls.query_url, {
    pagename,
    innerversion,
    userid,
    statid: STAT_ID,
    query: question,
    version: QUERY_VERSION,
    stock_code: stockInfo?.stockCode ?? '',
    stock_name: stockInfo?.stockName ?? '',
    source,
    channel: getChannel(),
    entity_info: JSON.stringify({device_type: getDeviceType()}),
    add_info: JSON.stringify({
      command: {needCommand: true},
      talk: {needIdentity: true},
      information: {info_num: 9},
      iquorra: {needFurther: true},
      recommend: options.isFurther ? {type: IQUORRA} : undefined,
    }),
    user_info: JSON.stringify({is_new_user: isNewUser}),
    ...Object.fromEntries(modes),
    ...options.params,
    click_sug: sendType === MESSAGE_SENDING_TYPE_SUG ? '1' : undefined,
    log_info: getlog(sendType, options.track),
    sessionid: sessionId || undefined,
  });
};
