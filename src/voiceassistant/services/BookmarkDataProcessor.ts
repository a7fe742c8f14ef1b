import {eachOf, id, list, maybe, needed, record, text, textOrNumber, words} from '../../core/api/shapes';
import {type Id, isSameId} from '../../core/ids';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {isRecord} from '../../core/texts/json';
import {Toast} from '../../tessara/Toast';
import {OPERATION_APP_UPDATE_SUBSCRIBE_DATA} from '../language/RobotOperations';
import {nextTimestamp} from '../language/times';
import {
  BOOKMARK_CLIENT_STATUS_MARKED,
  BOOKMARK_CLIENT_STATUS_UNMARKED,
  BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED,
  SERVER_RESPONSE_CODE_SUCCESS,
} from '../language/VAConstants';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {
  type Bookmark,
  doAddBookmarkData,
  doDeleteBookmarkData,
  doEndBookmarkDeletion,
  doResetBookmarkData,
  doUpdateBookmarkData,
  hasId,
  isSameBookmark,
} from '../state/BottomSuggestionReducer';
import {doUpdateClientMessageBookmark, doUpdateClientMessageBookmarkAuto} from '../state/BubbleMessageReducer';
import {doUpdateLocalDataBookmarkStatusNewlyAdd} from '../state/LocalDataReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {doPostMessage} from '../state/VARobotReducer';
import {getDeviceType, getEdition} from './queryLog';
import {requestByUrl, USER_GONE} from './requestByUrl';

const BOOKMARK_QUERY_URL_OP_GET_QUERY = 'getquery';
const BOOKMARK_QUERY_URL_OP_ADD_QUERY = 'addquery';
const BOOKMARK_QUERY_URL_OP_CANCEL_QUERY = 'cancelquery';
const LIST_IS_FULL = 9999;

type Answer = {code?: number | typeof USER_GONE; result?: unknown};

const readBookmarks = list(
  record({
    question: needed(words),
    question_id: id,
    ...eachOf(['source', 'secondary_source', 'type'], maybe(text)),
    time: maybe(textOrNumber),
  }),
);

/** Sends a request about saved questions. The answer has no `code` if the server couldn't be reached. */
const ask = async (op: string, params?: Record<string, string>): Promise<Answer> => {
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
  // After a success, the server may leave out the code.
  return state === STATE_REQUEST_SUCCESS && isRecord(content)
    ? {...content, code: Number(content.code ?? SERVER_RESPONSE_CODE_SUCCESS)}
    : {code: content === USER_GONE ? USER_GONE : undefined};
};

const askForList = async () => {
  const {code, result} = await ask(BOOKMARK_QUERY_URL_OP_GET_QUERY);
  return {code, bookmarks: readBookmarks(result) ?? []};
};

/** Loads the questions that the user has saved. */
export const queryForBookmarkData = (): Do<Promise<void>> => async (dispatch) => {
  const timestamp = nextTimestamp();
  dispatch(doResetBookmarkData());
  const {code, bookmarks} = await askForList();
  if (code === SERVER_RESPONSE_CODE_SUCCESS) {
    dispatch(doUpdateBookmarkData(bookmarks, STATE_REQUEST_SUCCESS, timestamp));
    dispatch(doUpdateClientMessageBookmarkAuto());
  } else {
    dispatch(doUpdateBookmarkData([], STATE_REQUEST_FAILED, timestamp));
  }
};

/** Saves a question. It looks saved at once. If the list is full or the request fails, that is taken back. */
export const addBookmarkData =
  (bubbleId: Id, question: string): Do<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(doUpdateClientMessageBookmark(bubbleId, BOOKMARK_CLIENT_STATUS_MARKED));
    const {code} = await ask(BOOKMARK_QUERY_URL_OP_ADD_QUERY, {query: question});
    if (code === SERVER_RESPONSE_CODE_SUCCESS) {
      dispatch(doAddBookmarkData(question, nextTimestamp()));
      dispatch(doUpdateLocalDataBookmarkStatusNewlyAdd(true));
      return;
    }
    if (code === USER_GONE) {
      return;
    }
    const isFull = code === LIST_IS_FULL;
    Toast.show(isFull ? '你的问句已经添加到上限' : '收藏失败，请重试');
    const bubble = getState().BubbleMessageReducer.messageList.find((one) => isSameId(one.bubbleId, bubbleId));
    if (bubble?.bookmark === BOOKMARK_CLIENT_STATUS_MARKED) {
      const status = isFull ? BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED : BOOKMARK_CLIENT_STATUS_UNMARKED;
      dispatch(doUpdateClientMessageBookmark(bubbleId, status));
    }
  };

const cancel = async (gone: Bookmark[]) => {
  let known = gone;
  if (!gone.every(hasId)) {
    // A question saved since the list was loaded has no id here. The server's present list has it.
    const {code, bookmarks} = await askForList();
    if (code !== SERVER_RESPONSE_CODE_SUCCESS) {
      return code;
    }
    known = bookmarks.filter((kept) => gone.some((one) => isSameBookmark(one, kept)));
  }
  const questionid = known.map(({question_id}) => `${question_id},`).join('');
  return questionid ? (await ask(BOOKMARK_QUERY_URL_OP_CANCEL_QUERY, {questionid})).code : SERVER_RESPONSE_CODE_SUCCESS;
};

/** Deletes saved questions. They leave the list at once. If the server can't delete them, the list is loaded again. */
export const deleteBookmarkData =
  (gone: Bookmark[]): Do<Promise<void>> =>
  async (dispatch) => {
    if (gone.length === 0) {
      return;
    }
    dispatch(doDeleteBookmarkData(gone));
    dispatch(doUpdateClientMessageBookmarkAuto());
    const code = await cancel(gone);
    dispatch(doEndBookmarkDeletion(gone, nextTimestamp()));
    if (code === USER_GONE) {
      return;
    }
    if (code !== SERVER_RESPONSE_CODE_SUCCESS) {
      Toast.show('删除失败,请重试');
      await dispatch(queryForBookmarkData());
      return;
    }
    dispatch(
      doPostMessage({
        operation: OPERATION_APP_UPDATE_SUBSCRIBE_DATA,
        content: {type: 'delete', data: gone.map(({question}) => ({question}))},
      }),
    );
  };
