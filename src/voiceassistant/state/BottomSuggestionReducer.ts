import {type Id, isSameId} from '../../core/ids';
import * as Types from '../language/VAActionTypes';
import {LABEL_CLICK_TYPE_BUBBLE, LABEL_TYPE_TEMP} from '../language/VAConstants';
import {type LoadState, STATE_REQUEST_SENDING} from '../language/VAMessageStates';
import * as Modals from '../language/VAModalTypes';
import {type AddCondition, type ConditionAction, noConditions, reduceConditions} from './addCondition';
import {VAGlobalStatus} from './VAGlobalStatus';

/** Rows, and when they were requested. The answer to an older request is dropped. */
type Loaded<Row> = {state: LoadState; data: Row[]; timestamp: number};

/**
 * The id of a question that was saved since the list was loaded. The server has given it one, but the app doesn't know it yet.
 */
const NO_ID = '-1';

/** A question that the user has saved, as the query service sends it. */
export type Bookmark = {
  question: string;
  question_id: Id;
  source?: string;
  secondary_source?: string;
  time?: number | string;
  type?: string;
};

/** A stock that the user follows. */
export type FollowedStock = {stockname?: string; stockcode?: string; marketid?: string};

/** A label above the input bar. */
export type InputBarLabel = {
  displaycontent: string;
  /** What a tap asks, if that isn't the label's text. */
  askcontent?: string;
  clickType?: string;
  /** The window that a tap opens. */
  modalType?: string;
  labelType?: string;
  /** The question whose answer brought the label. */
  question?: string;
  secondarySource?: string;
  /** Whether the stock's name is put before what is asked. */
  otherqueryinfo?: unknown;
  /** Whether a tap brings back the ordinary hint. */
  isUpdatePlaceHolder?: boolean;
  sendType?: string;
  url?: string;
  id?: Id;
  /** "1" shows a dot on the label until the user taps it. */
  iscolor?: string;
  type?: string;
};

/** The hint in the empty input field, and the question that is asked if the user sends the field empty. */
export type InputHint = {
  displaycontent: string;
  askcontent: string;
  /** The typed text is added to `askcontent`. Such a hint lasts for one question. */
  isExtra: boolean;
};

type State = {
  currentModal: {type: string; data?: unknown};
  conditionFilterData: unknown;
  /** The standing labels, and those of the last answer. */
  inputBarLabelData: {origin: InputBarLabel[]; query: InputBarLabel[]};
  /** The last two fields hold the ordinary hint. It comes back after a hint that is meant for one question. */
  inputBarPlaceHolder: Partial<InputHint> & {lastDisplaycontent?: string; lastAskcontent?: string};
  labelFilterData: unknown[];
  bookmarkData: Loaded<Bookmark>;
  /** What the user has changed since the list was last requested. The answer may not contain these changes yet. */
  bookmarkChanges: BookmarkChange[];
  reCommendData: unknown[];
  strategyData: Loaded<FollowedStock>;
  addConditionData: AddCondition;
  lastAddConditionData: AddCondition;
};

const nothing = {type: Modals.TYPE_MODAL_NONE};
const notLoaded = {state: STATE_REQUEST_SENDING, data: [], timestamp: 0} as const;

const initial: State = {
  currentModal: nothing,
  conditionFilterData: {},
  inputBarLabelData: {origin: [], query: []},
  inputBarPlaceHolder: {},
  labelFilterData: [],
  bookmarkData: {...notLoaded, data: []},
  bookmarkChanges: [],
  reCommendData: [],
  strategyData: {...notLoaded, data: []},
  addConditionData: noConditions,
  lastAddConditionData: noConditions,
};

/** The window that each of these actions opens. */
const WINDOWS = {
  [Types.MODAL_SHOW_GUIDE]: Modals.TYPE_MODAL_GUIDE,
  [Types.MODAL_SHOW_CONDITION_FILTER]: Modals.TYPE_MODAL_CONDITION_FILTER,
  [Types.MODAL_SHOW_LABEL_FILTER]: Modals.TYPE_MODAL_LABEL_FILTER,
  [Types.MODAL_SHOW_DISAMBIGUATION]: Modals.TYPE_MODAL_DISAMBIGUATION,
  [Types.MODAL_SHOW_DDE]: Modals.TYPE_MODAL_DDE,
  [Types.MODAL_SHOW_FEEDBACK]: Modals.TYPE_MODAL_FEEDBACK,
  [Types.MODAL_SHOW_BOOKMARK]: Modals.TYPE_MODAL_BOOKMARK,
  [Types.MODAL_SHOW_SETTINGS]: Modals.TYPE_MODAL_SETTINGS,
  [Types.DIALOG_SHOW_MISTAKE_SHAKE]: Modals.TYPE_DIALOG_MISTAKE_SHAKE,
  [Types.IMAGE_SHOW_VIEWER]: Modals.TYPE_IMAGE_VIEWER,
} as const;

const show = (type: keyof typeof WINDOWS, data?: unknown) => ({type, data});
const isWindow = (action: {type: string}): action is ReturnType<typeof show> => action.type in WINDOWS;

export const doShowModalGuide = () => show(Types.MODAL_SHOW_GUIDE);
export const doShowModalConditionFilter = () => show(Types.MODAL_SHOW_CONDITION_FILTER);
/** `label` is the text of the label that was tapped. */
export const doShowModalLabelFilter = (label: string) => show(Types.MODAL_SHOW_LABEL_FILTER, label);
export const doShowModalDisambiguation = (choices: unknown) => show(Types.MODAL_SHOW_DISAMBIGUATION, choices);
export const doShowModalDde = (rows: unknown) => show(Types.MODAL_SHOW_DDE, rows);
export const doShowModalBookmark = () => show(Types.MODAL_SHOW_BOOKMARK);
export const doShowFeedBackModal = (bubbleId: Id, source: string) =>
  show(Types.MODAL_SHOW_FEEDBACK, {source, bubbleId});
export const doShowSettingsModal = () => show(Types.MODAL_SHOW_SETTINGS);
export const doShowDialogMistakeShake = () => show(Types.DIALOG_SHOW_MISTAKE_SHAKE);
export const doShowImageViewer = (address: string) => show(Types.IMAGE_SHOW_VIEWER, address);
export const doHideModal = () => ({type: Types.MODAL_HIDE}) as const;

export const doUpdateConditionFilterData = (content: unknown) =>
  ({type: Types.MODAL_UPDATE_CONDITION_FILTER_DATA, content}) as const;
export const doUpdateLabelFilterData = (content: unknown[]) =>
  ({type: Types.MODAL_UPDATE_LABEL_FILTER_DATA, content}) as const;
export const doUpdateRecommendData = (content: unknown[]) =>
  ({type: Types.MODAL_UPDATE_RECOMMEND_DATA, content}) as const;

export const doClearInputBarLabelData = () => ({type: Types.MODAL_CLEAR_INPUTBAR_LABEL_DATE}) as const;
export const doUpdateInputBarLabelOriginData = (labels: InputBarLabel[]) =>
  ({type: Types.MODAL_UPDATE_INPUTBAR_LABEL_ORIGIN_DATA, labels}) as const;
export const doUpdateInputBarLabelQueryData = (labels: InputBarLabel[]) =>
  ({type: Types.MODAL_UPDATE_INPUTBAR_LABEL_QUERY_DATA, labels}) as const;
export const doAddExtraInputBarLabelOriginData = (labels: InputBarLabel[]) =>
  ({type: Types.MODAL_ADD_EXTRA_TOPBAR_LABEL_ORIGIN_DATA, labels}) as const;
export const doRemoveExtraInputBarLabelOriginData = () =>
  ({type: Types.MODAL_REMOVE_EXTRA_TOPBAR_LABEL_ORIGIN_DATA}) as const;
/** Without arguments the ordinary hint comes back. */
export const doUpdateInputBarPlaceHolderData = (displaycontent = '', askcontent = '', isExtra = false) =>
  ({type: Types.MODAL_UPDATE_INPUTBAR_PLACE_HOLDER_DATA, hint: {displaycontent, askcontent, isExtra}}) as const;

export const doResetBookmarkData = () => ({type: Types.MODAL_RESET_BOOKMARK_DATA}) as const;
export const doUpdateBookmarkData = (data: Bookmark[], state: LoadState, timestamp: number) =>
  ({type: Types.MODAL_UPDATE_BOOKMARK_DATA, loaded: {state, data, timestamp}}) as const;
export const doAddBookmarkData = (question: string, timestamp: number) =>
  ({
    type: Types.MODAL_ADD_BOOKMARK_DATA,
    change: {
      timestamp,
      added: {source: '', time: timestamp, question, type: 'subscribe', question_id: NO_ID, secondary_source: ''},
    },
  }) as const;
/** Takes questions out of the list, and out of every list that comes until `doEndBookmarkDeletion`. */
export const doDeleteBookmarkData = (deleted: Bookmark[]) =>
  ({type: Types.MODAL_DELETE_BOOKMARK_DATA, change: {timestamp: Number.POSITIVE_INFINITY, deleted}}) as const;
/** The server has answered: what is requested after `timestamp` shows what has become of the questions. */
export const doEndBookmarkDeletion = (deleted: Bookmark[], timestamp: number) =>
  ({type: Types.MODAL_END_BOOKMARK_DELETION, change: {timestamp, deleted}}) as const;
export const doUpdateStrategyData = (data: FollowedStock[], state: LoadState, timestamp: number) =>
  ({type: Types.MODAL_UPDATE_STRATEGY_DATA, loaded: {state, data, timestamp}}) as const;

type Action =
  | ConditionAction
  | {type: typeof Types.OPEN_ASSISTANT | typeof Types.FORGET_VAROBOT_PAGE}
  | ReturnType<
      | typeof show
      | typeof doHideModal
      | typeof doUpdateConditionFilterData
      | typeof doUpdateLabelFilterData
      | typeof doUpdateRecommendData
      | typeof doClearInputBarLabelData
      | typeof doUpdateInputBarLabelOriginData
      | typeof doUpdateInputBarLabelQueryData
      | typeof doAddExtraInputBarLabelOriginData
      | typeof doRemoveExtraInputBarLabelOriginData
      | typeof doUpdateInputBarPlaceHolderData
      | typeof doResetBookmarkData
      | typeof doUpdateBookmarkData
      | typeof doAddBookmarkData
      | typeof doDeleteBookmarkData
      | typeof doEndBookmarkDeletion
      | typeof doUpdateStrategyData
    >;

const HOT_QUESTIONS: InputBarLabel = {displaycontent: '热门问句', clickType: LABEL_CLICK_TYPE_BUBBLE};

/** Each text once: the first label that has it stays. */
const eachOnce = (labels: InputBarLabel[]) =>
  labels.filter(({displaycontent}, i) => labels.findIndex((label) => label.displaycontent === displaycontent) === i);

const nextLabels = (held: State['inputBarLabelData'], action: Action): State['inputBarLabelData'] => {
  const {origin, query} = held;
  switch (action.type) {
    case Types.MODAL_UPDATE_INPUTBAR_LABEL_ORIGIN_DATA:
      return {origin: action.labels, query};
    case Types.MODAL_UPDATE_INPUTBAR_LABEL_QUERY_DATA: {
      const {labels} = action;
      return labels.length + query.length === 0 ? held : {origin: withHotQuestions(origin), query: labels};
    }
    case Types.MODAL_ADD_EXTRA_TOPBAR_LABEL_ORIGIN_DATA:
      return {origin: eachOnce([...action.labels, ...origin]), query: []};
    case Types.MODAL_REMOVE_EXTRA_TOPBAR_LABEL_ORIGIN_DATA: {
      const standing = origin.filter(({labelType}) => labelType !== LABEL_TYPE_TEMP);
      return standing.length < origin.length ? {origin: standing, query: []} : held;
    }
    case Types.MODAL_CLEAR_INPUTBAR_LABEL_DATE:
      return {origin: [], query: []};
    default:
      return held;
  }
};

/** Adds the label that leads from an answer's labels back to the hot questions. */
const withHotQuestions = (labels: InputBarLabel[]) =>
  labels.some(({displaycontent}) => displaycontent === HOT_QUESTIONS.displaycontent)
    ? labels
    : [HOT_QUESTIONS, ...labels];

/** The two texts of a hint change together. Otherwise the field would show one question and send another. */
const nextHint = (held: State['inputBarPlaceHolder'], {displaycontent, askcontent, isExtra}: InputHint) => {
  const {lastDisplaycontent, lastAskcontent} = held;
  if (isExtra) {
    return {displaycontent, askcontent, isExtra, lastDisplaycontent, lastAskcontent};
  }
  const [display, ask] = displaycontent ? [displaycontent, askcontent] : [lastDisplaycontent, lastAskcontent];
  return {displaycontent: display, askcontent: ask, isExtra, lastDisplaycontent: display, lastAskcontent: ask};
};

/** A question that the user has saved or deleted here, perhaps while the list was loading. */
type BookmarkChange = {timestamp: number; added?: Bookmark; deleted?: readonly Bookmark[]};

export const hasId = ({question_id}: Bookmark) => !isSameId(question_id, NO_ID);

/** Questions without an id are compared by their texts. */
export const isSameBookmark = (one: Bookmark, other: Bookmark) =>
  hasId(one) && hasId(other) ? isSameId(one.question_id, other.question_id) : one.question === other.question;

const apply = (rows: Bookmark[], {added, deleted = []}: BookmarkChange) => {
  const left = rows.filter((row) => !deleted.some((gone) => isSameBookmark(gone, row)));
  return added && !left.some(({question}) => question === added.question) ? [...left, added] : left;
};

const nextBookmarks = (state: State, action: Action): State => {
  const take = (bookmarkData: State['bookmarkData'], bookmarkChanges = state.bookmarkChanges) => {
    VAGlobalStatus.bookmarkData = bookmarkData.data;
    return {...state, bookmarkData, bookmarkChanges};
  };
  const {bookmarkData: held, bookmarkChanges} = state;
  switch (action.type) {
    case Types.MODAL_RESET_BOOKMARK_DATA:
      return take({...held, state: STATE_REQUEST_SENDING, data: []});
    case Types.MODAL_UPDATE_BOOKMARK_DATA: {
      const {loaded} = action;
      if (loaded.timestamp <= held.timestamp) {
        return state;
      }
      const later = bookmarkChanges.filter(({timestamp}) => timestamp > loaded.timestamp);
      return take({...loaded, data: later.reduce(apply, loaded.data)}, later);
    }
    case Types.MODAL_ADD_BOOKMARK_DATA:
    case Types.MODAL_DELETE_BOOKMARK_DATA:
      return take({...held, data: apply(held.data, action.change)}, [...bookmarkChanges, action.change]);
    case Types.MODAL_END_BOOKMARK_DELETION: {
      const {change} = action;
      return {...state, bookmarkChanges: bookmarkChanges.map((one) => (one.deleted === change.deleted ? change : one))};
    }
    default:
      return state;
  }
};

/** Which window is open over the assistant, and what the windows, the labels and the input field show. */
export const BottomSuggestionReducer = (state = initial, action: Action): State => {
  if (isWindow(action)) {
    return {...state, currentModal: {type: WINDOWS[action.type], data: action.data}};
  }
  switch (action.type) {
    case Types.MODAL_HIDE:
      return {...state, currentModal: nothing};
    case Types.OPEN_ASSISTANT:
      return {...state, currentModal: nothing, inputBarPlaceHolder: {}};
    case Types.FORGET_VAROBOT_PAGE:
      return {...state, inputBarPlaceHolder: {}};
    case Types.MODAL_UPDATE_CONDITION_FILTER_DATA:
      return {...state, conditionFilterData: action.content};
    case Types.MODAL_UPDATE_LABEL_FILTER_DATA:
      return {...state, labelFilterData: action.content};
    case Types.MODAL_UPDATE_RECOMMEND_DATA:
      return {...state, reCommendData: action.content};
    case Types.MODAL_UPDATE_INPUTBAR_PLACE_HOLDER_DATA:
      return {...state, inputBarPlaceHolder: nextHint(state.inputBarPlaceHolder, action.hint)};
    case Types.MODAL_UPDATE_STRATEGY_DATA:
      return action.loaded.timestamp > state.strategyData.timestamp ? {...state, strategyData: action.loaded} : state;
    case Types.MODAL_RESET_BOOKMARK_DATA:
    case Types.MODAL_UPDATE_BOOKMARK_DATA:
    case Types.MODAL_ADD_BOOKMARK_DATA:
    case Types.MODAL_DELETE_BOOKMARK_DATA:
    case Types.MODAL_END_BOOKMARK_DELETION:
      return nextBookmarks(state, action);
    case Types.MODAL_SHOW_ADDCONDITION:
      return {...state, ...reduceConditions(state, action), currentModal: {type: Modals.TYPE_MODAL_ADDCONDITION}};
    case Types.MODAL_UPDATE_DATA_ADDCONDITION:
    case Types.MODAL_UPDATE_DATA_CLICK_SECTION_CONDITION:
    case Types.MODAL_UPDATE_DATA_CLICK_ITEM_CONDITION:
    case Types.MODAL_DISMISS_ADDCONDITION_SHOW_STATE:
    case Types.MODAL_UPDATE_ADDCONDITION_LAST_DATA:
      return {...state, ...reduceConditions(state, action)};
    default: {
      const inputBarLabelData = nextLabels(state.inputBarLabelData, action);
      return inputBarLabelData === state.inputBarLabelData ? state : {...state, inputBarLabelData};
    }
  }
};
