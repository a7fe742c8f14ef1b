import type {Id} from '../../core/ids';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {isRecord} from '../../core/texts/json';
import {Toast} from '../../tessara/Toast';
import {OPERATION_APP_UPDATE_SUBSCRIBE_DATA} from '../language/RobotOperations';
import {nextTimestamp} from '../language/times';
import {SERVER_RESPONSE_CODE_SUCCESS} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {
  type Bookmark,
  doDeleteBookmarkData,
  doResetBookmarkData,
  doUpdateBookmarkData,
} from '../state/BottomSuggestionReducer';
import {doUpdateClientMessageBookmarkAuto} from '../state/BubbleMessageReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {doPostMessage} from '../state/VARobotReducer';
import {getDeviceType, getEdition} from './queryLog';
import {requestByUrl} from './requestByUrl';

const BOOKMARK_QUERY_URL_OP_GET_QUERY = 'getquery';
const BOOKMARK_QUERY_URL_OP_CANCEL_QUERY = 'cancelquery';

/** Undefined when the server couldn't be asked, or refuses. */
const ask = async (op: string, params?: Record<string, string>) => {
  const {userid, secret, source} = VAGlobalStatus.hostConfig;
  const url = buildGetUrl(VAUrls.query_url, {
    op,
    userid,
    secret,
    ...params,
    entity_info: JSON.stringify({device_type: getDeviceType()}),
    log_info: JSON.stringify({edition: getEdition()}),
    source,
  });
  const {state, content} = await requestByUrl(url, 'json');
  // The server refuses by a code, and says nothing of it where all is well.
  const isAgreed = isRecord(content) && Number(content.code ?? SERVER_RESPONSE_CODE_SUCCESS) === 0;
  return state === STATE_REQUEST_SUCCESS && isAgreed ? content : undefined;
};

/** Loads the questions that the user keeps. */
export const queryForBookmarkData = (): Do<Promise<void>> => async (dispatch) => {
  const timestamp = nextTimestamp();
  dispatch(doResetBookmarkData());
  const answer = await ask(BOOKMARK_QUERY_URL_OP_GET_QUERY);
  if (answer) {
    const questions = (Array.isArray(answer.result) ? answer.result : []).filter(isRecord) as Bookmark[];
    dispatch(doUpdateBookmarkData(questions, STATE_REQUEST_SUCCESS, timestamp));
  } else {
    Toast.show('数据加载失败，请重试');
    dispatch(doUpdateBookmarkData([], STATE_REQUEST_FAILED, timestamp));
  }
  dispatch(doUpdateClientMessageBookmarkAuto());
};

/** They go from the list at once, and come back when the server still has them. */
export const deleteBookmarkData =
  (questionIds: Id[], questions: string[]): Do<Promise<void>> =>
  async (dispatch) => {
    if (questionIds.length === 0) {
      return;
    }
    dispatch(doDeleteBookmarkData(questionIds, nextTimestamp()));
    dispatch(
      doPostMessage({
        operation: OPERATION_APP_UPDATE_SUBSCRIBE_DATA,
        content: {type: 'delete', data: questions.map((question) => ({question}))},
      }),
    );
    const questionid = questionIds.map((id) => `${id},`).join('');
    if (!(await ask(BOOKMARK_QUERY_URL_OP_CANCEL_QUERY, {questionid}))) {
      Toast.show('删除失败,请重试');
      await dispatch(queryForBookmarkData());
    }
  };
