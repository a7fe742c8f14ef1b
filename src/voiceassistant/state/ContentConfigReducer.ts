/*
 * Holds the questions that each card in the chat shows, in a list of entries found by the id of
 * the card's bubble. A card is first added with the default content or with that of the last card,
 * and gets its own once they have loaded. Later actions change just its open tab or the position
 * within a tab. Contents are copied deeply when they are added or loaded, so no two cards share
 * one object. The newest loaded content is also kept in `VAGlobalStatus.contentConfig`.
 */
import type {Id} from '../../core/ids';
import {deepCopy} from '../../core/texts/json';
import {
  ADD_CONTENT_CONFIG,
  ADD_CONTENT_CONFIG_BY_PREV_DATA,
  UPDATE_CONTENT_CONFIG,
  UPDATE_CONTENT_CONFIG_LOCAL_INDEX,
  UPDATE_CONTENT_CONFIG_TAB_INDEX,
} from '../language/VAActionTypes';
import {type LoadState, STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAGlobalStatus} from './VAGlobalStatus';

export type CardQuestion = {
  title: string;
  /** "1" for a new one, "2" for a hot one. */
  note?: string;
  /** "2" opens `url` in place of asking. */
  type?: string;
  url?: string;
  /** Whether a stock's name comes before the title. */
  otherqueryinfo?: unknown;
};

/** The questions of a card: its tabs, and the pages of each. */
export type ContentConfig = {
  tabIndex: number;
  successfulRequest: LoadState;
  stocklist: string[];
  titles: string[];
  /**
   * One entry for each tab. `data` holds the pages, each a list of questions. `localPos` belongs
   * to the tab, so each tab keeps its own, and it is -1 in the default content.
   */
  assistantcontent: {id?: number; title: string; data: CardQuestion[][]; localPos: number}[];
};

/** What a card shows until its own questions have loaded. Copy it before use. */
export const DEFAULT_CONTENT_CONFIG_CONTENT: ContentConfig = {
  tabIndex: 0,
  successfulRequest: STATE_REQUEST_SENDING,
  stocklist: ['朔岚'],
  titles: ['智能控制', '搜股票', '查数据', '客服'],
  assistantcontent: ['诊股', '选股', '百科', '客服'].map((title) => ({title, data: [], localPos: -1})),
};

export const doAddContentConfig = (bubbleId: Id) => ({type: ADD_CONTENT_CONFIG, bubbleId}) as const;
/** The new card begins with what the last one shows. */
export const doAddContentConfigByPrevData = (bubbleId: Id) =>
  ({type: ADD_CONTENT_CONFIG_BY_PREV_DATA, bubbleId}) as const;
export const doUpdateContentConfig = (contentConfig: ContentConfig, bubbleId: Id) =>
  ({type: UPDATE_CONTENT_CONFIG, contentConfig, bubbleId}) as const;
export const doUpdateContentConfigTabIndex = (bubbleId: Id, tabIndex: number) =>
  ({type: UPDATE_CONTENT_CONFIG_TAB_INDEX, bubbleId, tabIndex}) as const;
export const doUpdateContentConfigLocalIndex = (bubbleId: Id, tabIndex: number, localPos: number) =>
  ({type: UPDATE_CONTENT_CONFIG_LOCAL_INDEX, bubbleId, tabIndex, localPos}) as const;

type Action = ReturnType<
  | typeof doAddContentConfig
  | typeof doAddContentConfigByPrevData
  | typeof doUpdateContentConfig
  | typeof doUpdateContentConfigTabIndex
  | typeof doUpdateContentConfigLocalIndex
>;

type CardContent = {bubbleId: Id; contentConfig: ContentConfig};
type State = {contentConfigList: CardContent[]};

export const ContentConfigReducer = (state: State = {contentConfigList: []}, action: Action): State => {
  const {contentConfigList: cards} = state;
  // The copy keeps `DEFAULT_CONTENT_CONFIG_CONTENT` and the previous card apart from the new one.
  // It does not look for an entry with the same id, so an id should be added once.
  const add = (contentConfig: ContentConfig, bubbleId: Id) => ({
    contentConfigList: [...cards, {bubbleId, contentConfig: deepCopy(contentConfig)}],
  });
  // Cards that are not meant stay the same objects.
  const change = (isMeant: (card: CardContent) => boolean, next: (config: ContentConfig) => ContentConfig) => ({
    contentConfigList: cards.map((card) => (isMeant(card) ? {...card, contentConfig: next(card.contentConfig)} : card)),
  });
  switch (action.type) {
    case ADD_CONTENT_CONFIG:
      return add(DEFAULT_CONTENT_CONFIG_CONTENT, action.bubbleId);
    case ADD_CONTENT_CONFIG_BY_PREV_DATA: {
      // Without an earlier card there is nothing to copy, and no entry is made for the new bubble.
      const last = cards.at(-1);
      return last ? add(last.contentConfig, action.bubbleId) : state;
    }
    // With card A loaded, B still loading and C the target, B and C get the new content and A
    // keeps its own. B takes over `successfulRequest` too, so after a success it counts as loaded,
    // and later updates for other cards pass it by. The copy is made anew for each card.
    case UPDATE_CONTENT_CONFIG:
      VAGlobalStatus.contentConfig = deepCopy(action.contentConfig);
      // Cards whose own questions are still loading, or have failed to load, show the newest ones too.
      return change(
        ({bubbleId, contentConfig}) =>
          bubbleId === action.bubbleId || contentConfig.successfulRequest !== STATE_REQUEST_SUCCESS,
        () => deepCopy(action.contentConfig),
      );
    case UPDATE_CONTENT_CONFIG_TAB_INDEX:
      return change(
        ({bubbleId}) => bubbleId === action.bubbleId,
        (config) => ({...config, tabIndex: action.tabIndex}),
      );
    // An index that fits no tab changes none. The open tab, `tabIndex` of the config, is not
    // touched.
    case UPDATE_CONTENT_CONFIG_LOCAL_INDEX:
      return change(
        ({bubbleId}) => bubbleId === action.bubbleId,
        (config) => ({
          ...config,
          assistantcontent: config.assistantcontent?.map((tab, i) =>
            i === action.tabIndex ? {...tab, localPos: action.localPos} : tab,
          ),
        }),
      );
    default:
      return state;
  }
};
