import type {Id} from '../../core/ids';
import {deepCopy} from '../../core/texts/json';
import {ADD_KLINE_DEFAULT_CONFIG, UPDATE_KLINE_CONFIG} from '../language/VAActionTypes';
import {type LoadState, STATE_REQUEST_SENDING} from '../language/VAMessageStates';

/** Date, opening, highest, lowest and closing price; the row's place; the lowest and the highest of these prices as numbers. */
export type KLineRow = (string | number)[];

/** The prices of one card. Only the first `effectDataNum` rows are real. The others fill up the chart. */
type KLineConfig = {successfulRequest: LoadState; data: KLineRow[]; effectDataNum: number};

/** What a card shows until its prices have loaded. Copy it before use. */
export const DEFAULT_KLINE_CONTENT: KLineConfig = {
  successfulRequest: STATE_REQUEST_SENDING,
  data: [],
  effectDataNum: 0,
};

/** Identifies a card by its bubble and its place among the bubble's K-lines. */
type Card = {bubbleId: Id; index: number | string};

export const doAddKLineConfig = (bubbleId: Card['bubbleId'], index: Card['index']) =>
  ({type: ADD_KLINE_DEFAULT_CONFIG, bubbleId, index}) as const;
export const doUpdateKLineConfig = (klineConfig: KLineConfig, bubbleId: Card['bubbleId'], index: Card['index']) =>
  ({type: UPDATE_KLINE_CONFIG, klineConfig, bubbleId, index}) as const;

/** The prices of a card as they stand; nothing for one that has none yet. */
export const klineConfigOf = ({klineConfigList}: State, bubbleId: Card['bubbleId'], index: Card['index']) =>
  klineConfigList.find((card) => card.bubbleId === bubbleId && card.index === index)?.klineConfig;

type Action = ReturnType<typeof doAddKLineConfig | typeof doUpdateKLineConfig>;
type State = {klineConfigList: (Card & {klineConfig: KLineConfig})[]};

export const KLineConfigReducer = (state: State = {klineConfigList: []}, action: Action): State => {
  if (action.type !== ADD_KLINE_DEFAULT_CONFIG && action.type !== UPDATE_KLINE_CONFIG) {
    return state;
  }
  const {bubbleId, index} = action;
  const isMeant = (card: Card) => card.bubbleId === bubbleId && card.index === index;
  const klineConfig = () =>
    action.type === UPDATE_KLINE_CONFIG ? action.klineConfig : deepCopy(DEFAULT_KLINE_CONTENT);
  const cards = state.klineConfigList.map((card) => (isMeant(card) ? {...card, klineConfig: klineConfig()} : card));
  const isNew = action.type === ADD_KLINE_DEFAULT_CONFIG && !cards.some(isMeant);
  return {klineConfigList: isNew ? [...cards, {bubbleId, index, klineConfig: klineConfig()}] : cards};
};
