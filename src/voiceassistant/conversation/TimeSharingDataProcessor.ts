import type {Id} from '../../core/ids';
import {buildGetUrl, type UrlParams} from '../../core/texts/buildGetUrl';
import {checkIfSameDay, checkTimeSpaceWithTimeStamp} from '../language/times';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl, type UrlRequestResult} from '../services/requestByUrl';
import * as Storage from '../services/VAStorage';
import type {Do} from '../state/reducers';
import {type StockInfo, VAGlobalStatus} from '../state/VAGlobalStatus';
import {doShowOperateBubble, readFirstPage} from './startBubbles';

/** How long stored conditions are used before they are loaded again. */
const MOST_MINUTES = 10;

const ask = (op: string, params?: UrlParams) => requestByUrl(buildGetUrl(VAUrls.query_url, {op, ...params}), 'json');

const contentOf = ({state, content}: UrlRequestResult) =>
  state === STATE_REQUEST_SUCCESS && Number(content?.code ?? -1) === 0 ? content : undefined;

/** The price moves that bring questions: "top" or "down" for a price at its limit, or a rise or fall in percent. */
const loadConditions = async (): Promise<unknown[]> => {
  const kept = await Storage.getTimeSharingConditionToStorage();
  const isFresh = kept && !checkTimeSpaceWithTimeStamp(kept.lastTime, MOST_MINUTES);
  const result = isFresh ? kept.recommandData : await ask('getStockRequestConfig');
  const data = contentOf(result)?.data;
  if (!Array.isArray(data)) {
    return [];
  }
  if (!isFresh) {
    Storage.setTimeSharingConditionToStorage(result);
  }
  return data;
};

/** At its limit, a price counts only when nobody sells any more, or buys. */
const isMet = (condition: unknown, stock: StockInfo) => {
  const {currentPrice, limitUp, limitDown, sell, buy, riseValue = ''} = stock;
  if (condition === 'top') {
    return limitUp === currentPrice && String(sell) === '0';
  }
  if (condition === 'down') {
    return limitDown === currentPrice && String(buy) === '0';
  }
  const [, sign, rise] = /^(-?)(.+)%$/.exec(riseValue) ?? [];
  const isFall = String(condition).startsWith('-');
  return isFall === (sign === '-') && Number(rise) >= Math.abs(Number.parseFloat(String(condition)));
};

/**
 * If the stock's price has moved far enough, replaces the dots with questions about that, at most once a day. Returns whether it
 * has.
 */
export const queryTimeSharingConfig =
  (bubbleId: Id): Do<Promise<boolean>> =>
  async (dispatch) => {
    const stock = VAGlobalStatus.hostConfig.stockInfo ?? {};
    const shown = await Storage.getTimeSharingSuccessTimeFromStorage();
    if (shown?.successTime && checkIfSameDay(shown.successTime, Date.now())) {
      return false;
    }
    const requesttype = (await loadConditions()).find((condition) => isMet(condition, stock));
    const {stockCode: stockcode, stockName: stockname} = stock;
    const result =
      requesttype === undefined
        ? undefined
        : contentOf(await ask('getStockRequestConfigContent', {stockcode, stockname, requesttype}))?.result;
    if (!result) {
      return false;
    }
    const first = readFirstPage({labels: result.lables, questions: result.question}) ?? {};
    VAGlobalStatus.timeSharing = (first.questions ?? []).flatMap(({asktitle, showtitle}, i) =>
      asktitle && showtitle ? {asktitle, showtitle, index: i + 1} : [],
    );
    Storage.setTimeSharingRequestSuccessTimeToStorage();
    dispatch(doShowOperateBubble(bubbleId, first, [{type: 'timesharing'}]));
    return true;
  };
