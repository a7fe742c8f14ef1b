import {isUserTemp} from '../../core/native/SmartOrder';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {nextTimestamp} from '../language/times';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {doUpdateStrategyData, type FollowedStock} from '../state/BottomSuggestionReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {requestByUrl} from './requestByUrl';

const loadFollowedStocks = async (): Promise<FollowedStock[] | undefined> => {
  if (await isUserTemp()) {
    return undefined;
  }
  const {userid, secret} = VAGlobalStatus.hostConfig;
  const {content} = await requestByUrl(buildGetUrl(VAUrls.strategy_data_url, {userid, secret}), 'json');
  return Array.isArray(content?.data) ? content.data : undefined;
};

/** Loads the stocks that the user follows. The guide uses them in its examples. */
export const loadDataSourceFromServer = (): Do<Promise<void>> => async (dispatch) => {
  // A view that waits for this load must not take the result of the last one for it.
  dispatch(doUpdateStrategyData([], STATE_REQUEST_SENDING, nextTimestamp()));
  const timestamp = nextTimestamp();
  const stocks = await loadFollowedStocks();
  dispatch(doUpdateStrategyData(stocks ?? [], stocks ? STATE_REQUEST_SUCCESS : STATE_REQUEST_FAILED, timestamp));
};
