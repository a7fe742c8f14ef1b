import {list, maybe, needed, record, text, words} from '../../core/api/shapes';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {nextTimestamp} from '../language/times';
import {MESSAGE_SENDING_TYPE_INPUT, QUERY_VERSION} from '../language/VAConstants';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {
  doUpdateLenovoData,
  doUpdateLenovoTimestamp,
  LENOVO_FAIL_CODE,
  LENOVO_SUCCESS_CODE,
  type LenovoAnswer,
} from '../state/InputLenovoReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {getChannel, getDeviceType, getlog, STAT_ID} from './queryLog';
import {requestByUrl} from './requestByUrl';

const suggestions = list(record({display_sug: needed(words), click_sug: maybe(text)}));

const read = (answer: any): LenovoAnswer => {
  if (answer?.status_code !== 0) {
    return {code: LENOVO_FAIL_CODE, lenovoList: []};
  }
  const lenovoList = (suggestions(answer.answer?.[0]?.lenovo) ?? []).map(({display_sug, click_sug = display_sug}) => ({
    display_sug,
    click_sug,
  }));
  return {code: LENOVO_SUCCESS_CODE, lenovoList};
};

/** Loads suggestions for how the typed text may go on. If that fails, nothing happens: the user can do without them. */
export const doLenovoServerQuery =
  (text: string): Do<Promise<void>> =>
  async (dispatch) => {
    const timestamp = nextTimestamp();
    dispatch(doUpdateLenovoTimestamp(timestamp));
    const {pagename, innerversion, userid, stockInfo, source} = VAGlobalStatus.hostConfig;
    const url = buildGetUrl(VAUrls.query_url, {
      query: text,
      lenovo: 1,
      pagename,
      innerversion,
      userid,
      statid: STAT_ID,
      version: QUERY_VERSION,
      stock_code: stockInfo?.stockCode ?? '',
      stock_name: stockInfo?.stockName ?? '',
      pre_answer: text,
      source,
      app: 4,
      channel: getChannel(),
      entity_info: JSON.stringify({device_type: getDeviceType()}),
      add_info: JSON.stringify({command: {needCommand: 'true'}}),
      log_info: getlog(MESSAGE_SENDING_TYPE_INPUT),
    });
    const {state, content} = await requestByUrl(url, 'json');
    if (state === STATE_REQUEST_SUCCESS) {
      dispatch(doUpdateLenovoData(read(content), text, timestamp));
    }
  };
