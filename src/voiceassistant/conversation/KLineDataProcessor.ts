import type {Id} from '../../core/ids';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {QUERY_KLINE_URL} from '../language/VAUrls';
import {requestPostByUrl} from '../services/requestByUrl';
import {doUpdateKLineConfig, type KLineRow, klineConfigOf} from '../state/KLineConfigReducer';
import type {Do} from '../state/reducers';

/** How many candles a card has room for. */
export const KLINE_NUM = 33;

const elementsOf = (text: string, name: string) =>
  [...text.matchAll(new RegExp(`<${name}>(.*?)</${name}>`, 'gis'))].map(([, content = '']) => content);

/** The date and the four prices of each period. Other records are dropped. */
const valuesOf = (text: string) =>
  elementsOf(text, 'Record')
    .map((record) => elementsOf(record, 'Value'))
    .filter(({length}) => length === 5);

const rowOf = (values: string[], place: number): KLineRow => {
  const prices = values.slice(1).map(Number);
  return [...values, place, Math.min(...prices), Math.max(...prices)];
};

const fillerRow = (place: number): KLineRow => ['', '', '', '', '', place, '', ''];

/** Loads the candles of one card. `market` is the exchange's code. */
export const queryKLineData =
  (bubbleId: Id, code: string, market: string, index: number | string): Do<Promise<void>> =>
  async (dispatch, getState) => {
    const configNow = () => klineConfigOf(getState().KLineConfigReducer, bubbleId, index);
    const config = configNow();
    const codelist = `${encodeURIComponent(market)}(${encodeURIComponent(code)})`;
    const {state, content} = await requestPostByUrl(
      QUERY_KLINE_URL,
      `method=quote&datetime=16384(-32-0)&datatype=OPEN,HIGH,LOW,CLOSE&codelist=${codelist}&`,
    );
    // If the user has left the tab and come back meanwhile, the candles were asked for again. Only the newest answer counts.
    if (configNow() !== config) {
      return;
    }
    const rows = state === STATE_REQUEST_SUCCESS ? valuesOf(content).map(rowOf) : [];
    const fillers = Array.from({length: Math.max(0, KLINE_NUM - rows.length)}, (_, i) => fillerRow(rows.length + i));
    dispatch(
      doUpdateKLineConfig(
        rows.length > 0
          ? {successfulRequest: STATE_REQUEST_SUCCESS, data: [...rows, ...fillers], effectDataNum: rows.length}
          : {successfulRequest: STATE_REQUEST_FAILED, data: [], effectDataNum: 0},
        bubbleId,
        index,
      ),
    );
  };
