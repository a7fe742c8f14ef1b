import type {Id} from '../../core/ids';
import {Logger} from '../../core/Logger';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS, STATE_RESPONSE_ERROR} from '../language/VAMessageStates';
import {FEEDBACK_DATA_URL} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

/** What the user can think of an answer, and how the server is told. The last three also give a reason. */
const VERDICTS = {
  satisfied: {ending: '_support', feedback: {evaluate: 'support'}},
  notSatisfied: {ending: '_against', feedback: {evaluate: 'against'}},
  notSatisfied_1: {ending: '_against_1', feedback: {feedback_content: '回答不准确', evaluate: 'against'}},
  notSatisfied_2: {ending: '_against_2', feedback: {feedback_content: '听不懂我的问题', evaluate: 'against'}},
  notSatisfied_3: {ending: '_against_3', feedback: {feedback_content: '回答的准确，但是不够详细', evaluate: 'against'}},
};

export type Verdict = keyof typeof VERDICTS;

const OUTCOMES = {
  [STATE_REQUEST_SUCCESS]: '服务器成功',
  [STATE_RESPONSE_ERROR]: '服务器错误',
  [STATE_REQUEST_FAILED]: '网络错误',
};

/** If the request fails, it isn't sent again, and the user doesn't learn of it. */
export const sendFeedbackRequest = async (questionId: Id | undefined, source: string, verdict: Verdict) => {
  const {userid, username, source: hostSource} = VAGlobalStatus.hostConfig;
  const {ending, feedback} = VERDICTS[verdict];
  const eventId = `yuyinzhushou_app_${source}${ending}`;
  const url = buildGetUrl(FEEDBACK_DATA_URL, {
    user_id: userid,
    user_name: username,
    source: 'qrk_mobile_yuyinzhushou',
    direct_mode: JSON.stringify(['feedback']),
    log_info: JSON.stringify({other_info: {pre_question_id: questionId, ct: Date.now(), eventId}}),
    add_info: JSON.stringify({feedback}),
    control: 'ControlCenterV2',
    action: 'getAnswer',
  });
  // The server wants two parameters named `source`. A record can hold only one, so the second is added here.
  const {state} = await requestByUrl(buildGetUrl(url, {source: hostSource}), 'json');
  Logger.log('feedback', OUTCOMES[state]);
};
