import {
  MESSAGE_SENDING_TYPE_CLICK,
  MESSAGE_SENDING_TYPE_INPUT,
  MESSAGE_SENDING_TYPE_SUG,
  MESSAGE_SENDING_TYPE_VOICE,
} from '../language/VAConstants';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

/** The assistant's name in the statistics of the query service. The subject of a question may follow. */
export const STAT_ID = 'g_yuyinzhushou.';

/** The statistics' event for a suggestion that has led to a question. */
const SUG_EVENT_ID = 'qrk_mobile_yuyinzhushou_xg_recommend_click';

const INPUT_TYPES: Partial<Record<string, string>> = {
  [MESSAGE_SENDING_TYPE_CLICK]: 'click',
  [MESSAGE_SENDING_TYPE_SUG]: 'click',
  [MESSAGE_SENDING_TYPE_VOICE]: 'voice',
  [MESSAGE_SENDING_TYPE_INPUT]: 'typewrite',
};

export const getChannel = () => VAGlobalStatus.hostConfig.enterFrameId;
export const getDeviceType = () => 'android';

/** The host's edition, as the first letters of its version tell. */
export const getEdition = () => {
  const {innerversion} = VAGlobalStatus.hostConfig;
  if (/^[GI]Z/.test(innerversion)) {
    return 'extreme';
  }
  return /^[GI]/.test(innerversion) ? 'normal' : undefined;
};

/** How a question came about, as the query service wants it told. */
export const getlog = (sendType: string, track?: {trackId: string; trackList?: string | null} | null) =>
  JSON.stringify({
    other_info: {eventId: STAT_ID, preQuestionId: VAGlobalStatus.lastQuestionId},
    input_type: INPUT_TYPES[sendType],
    edition: getEdition(),
    entry_type: VAGlobalStatus.hostConfig.entry_type,
    recommend_info: JSON.stringify(
      track ? {event_id: SUG_EVENT_ID, track_id: track.trackId, track_list: track.trackList} : '',
    ),
  });
