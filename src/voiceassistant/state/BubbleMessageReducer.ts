/*
 * Keeps the chat's bubbles, oldest first, and builds the next state for each action. The `do…`
 * functions make the actions, and a new question or answer gets its time there. The reducer then
 * changes the list through `show`, `addAnswers` or `updateExtraContent`, each of which renews
 * `timestamp` so that the list draws again. On the way it writes to `VAGlobalStatus.history` and
 * reads the saved questions from `VAGlobalStatus.bookmarkData`, so its result depends on more than
 * the state and the action.
 */
import {type Id, isSameId} from '../../core/ids';
import {newId} from '../language/newId';
import {nextTimestamp} from '../language/times';
import * as Types from '../language/VAActionTypes';
import * as Bubbles from '../language/VABubbleTypes';
import {
  BOOKMARK_CLIENT_STATUS_MARKED,
  BOOKMARK_CLIENT_STATUS_UNKNOWN,
  BOOKMARK_CLIENT_STATUS_UNMARKED,
  type BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED,
} from '../language/VAConstants';
import {LOCAL} from '../language/VASources';
import {VAGlobalStatus} from './VAGlobalStatus';
import {isHalfScreen} from './VAModeUtils';

type BookmarkStatus =
  | typeof BOOKMARK_CLIENT_STATUS_UNKNOWN
  | typeof BOOKMARK_CLIENT_STATUS_MARKED
  | typeof BOOKMARK_CLIENT_STATUS_UNMARKED
  | typeof BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED;

type ExtraContent = Record<string, unknown> & {showFeedBackView?: boolean; isClicked?: boolean};

/** One bubble of the chat. What its content is depends on its kind. */
export type BubbleMessage = {
  bubbleId: Id;
  bubbleType: string;
  bubbleState?: string;
  /** The user's bubbles stand at the right, time lines in the middle. */
  direction?: 'left' | 'right' | 'middle';
  /**
   * For a question this is compared with the texts of saved questions. For tips and agents'
   * bubbles it is a list of items, whose first one decides the kind (see `agentItemOf`).
   */
  content?: any;
  source?: string;
  ansType?: string;
  url?: string;
  question?: string;
  questionId?: Id;
  domainType?: string;
  secondarySource?: string;
  table?: unknown;
  timeStamp?: number;
  /** Whether the service that has answered wants the user to rate the answer. */
  showFeedBackView?: boolean;
  /** What its views remember, each under a key of its own. */
  extraContent?: ExtraContent;
  extraContentKey?: string;
  bookmark?: BookmarkStatus;
  /** Restored from an earlier day. */
  isHistory?: boolean;
  /** A question that comes from the history on the server, not from this phone. */
  historyServer?: boolean;
  introContent?: string;
  height?: number;
};

/** The bubble that shows that an answer is on its way. */
type LoadingInfo = {bubbleId: Id; bubbleType: string};
/**
 * An entry without `upcomingMessage` is allowed and adds no bubble.
 */
type HistoryEntry = {type: string; upcomingMessage?: BubbleMessage};

/**
 * Works on a copy, and the new time replaces one that the bubble already has.
 */
const stamped = (bubble: BubbleMessage): BubbleMessage => ({...bubble, timeStamp: nextTimestamp()});

export const doAddClientMessage = (bubble: BubbleMessage) =>
  ({type: Types.ADD_NEW_CLIENT_MESSSAGE, upcomingMessage: stamped(bubble)}) as const;
export const doAddImageMessage = doAddClientMessage;
/**
 * `historyLength` is taken from the caller as it is and becomes `insertHistoryLength`. It is not
 * worked out from `upcomingMessages`.
 */
export const addHistoryAction = (upcomingMessages: HistoryEntry[], historyLength: number) =>
  ({type: Types.ADD_NEW_HISTORY_MESSAGE, historyLength, upcomingMessages}) as const;
export const doUpdateClientMessageBookmark = (bubbleId: Id, bookmark: BookmarkStatus) =>
  ({type: Types.UPDATE_CLIENT_MESSAGE_BOOKMARK, bubbleId, bookmark}) as const;
/** Lets the user save the newest question, unless it is saved already. */
export const doUpdateClientMessageBookmarkAuto = () => ({type: Types.UPDATE_CLIENT_MESSAGE_BOOKMARK_AUTO}) as const;
/**
 * `showFeedBackView` comes after the spread, so it is true here even if the bubble says otherwise.
 */
export const doAddFlowerMessage = (bubble: BubbleMessage) =>
  ({type: Types.ADD_NEW_FLOWER_MESSAGE, upcomingMessage: {...stamped(bubble), showFeedBackView: true}}) as const;
/** A bubble in which the app itself says something. */
export const doAddTip = (text: string) =>
  doAddFlowerMessage({
    content: [{type: Bubbles.TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: text}}],
    direction: 'left',
    bubbleId: newId(),
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT_TIP,
    bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
  });
/** Adds the parts of an answer in place of the bubble that shows that it is on its way (`loadingInfo`). */
export const doAddFlowerMessages = (upcomingMessages: BubbleMessage[], loadingInfo?: LoadingInfo) =>
  ({type: Types.ADD_NEW_FLOWER_MESSAGES, upcomingMessages, loadingInfo, time: nextTimestamp()}) as const;
export const doAddCustomerMessage = (bubble: BubbleMessage) =>
  ({type: Types.ADD_NEW_CUSTOMER_MESSAGE, upcomingMessage: stamped(bubble)}) as const;
/**
 * The id finds the bubble and the kind goes into `timestamp`, so both are required. The other
 * fields may be left out and then keep their old values in the list.
 */
export const doUpdateCustomerMessage = (upcomingMessage: Partial<BubbleMessage> & LoadingInfo) =>
  ({type: Types.UPDATE_CUSTOMER_MESSAGE, upcomingMessage}) as const;
export const doUpdateFlowerMessage = (upcomingMessage: Partial<BubbleMessage> & LoadingInfo) =>
  ({type: Types.UPDATE_FLOWER_MESSAGE, upcomingMessage}) as const;
export const doDeleteFlowerMessage = (targetId: Id) => ({type: Types.DELETE_FLOWER_MESSAGE, targetId}) as const;
/** Changes what a view remembers under `key`. A `targetId` of -1 means the newest answers, back to the last one that had it. */
export const doUpdateFlowerMessageExtraContent = (targetId: Id, bubbleType: string, key: string, value: unknown) =>
  ({type: Types.UPDATE_FLOWER_MESSAGE_EXTRA_CONTENT, content: {targetId, bubbleType, key, value}}) as const;
/** Whether the list scrolls to its end when a bubble becomes higher. */
export const doUpdateBubbleListLayoutScrollLock = (content: boolean) =>
  ({type: Types.UPDATE_BUBBLE_LIST_LAYOUT_UPDATE_SCROLL_LOCK, content}) as const;
export const doDeleteMiddleTipsMessage = () => ({type: Types.DELETE_MIDDLE_TIPS_MESSAGE}) as const;
export const doDeletMessageForCusBubbleTypes = (bubbleTypes: string[]) =>
  ({type: Types.DELETE_MESSAGE_FOR_TYPE, bubbleTypes}) as const;
export const doDeletZXMessage = () => ({type: Types.DELETE_ALL_MESSAGE}) as const;
/** A line that opens the guide again. */
export const doAddReOpenModalGuideBubble = () =>
  ({
    type: Types.ADD_MODAL_HELP_BUBBLE,
    upcomingMessage: {
      content: [
        {
          type: Bubbles.TYPE_SUB_BUBBLE_PLAIN_TXT,
          content: {content: JSON.stringify({question_type: Types.ADD_MODAL_HELP_BUBBLE})},
        },
      ],
      direction: 'left',
      source: LOCAL,
      bubbleId: newId(),
      bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_REOPEN_MODAL_HELP,
      bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
      extraContentKey: 'extraContentKey',
    } as BubbleMessage,
  }) as const;
/** Adds older questions, which load when the user pulls the list down. */
export const doAddServerHistory = (historyMessageList: BubbleMessage[]) =>
  ({type: Types.ADD_HISTORY_SERVER_MESSAGE, historyMessageList}) as const;
export const doEndServerHistory = (
  type: typeof Types.ADD_HISTORY_RESPONSE_ERROR | typeof Types.ADD_HISTORY_RESPONSE_FINISH,
) => ({type});

/**
 * The creators return their objects `as const`, so `type` tells the members of this union apart
 * and each `case` of the reducer sees the right fields. A new creator has to be listed here as
 * well.
 */
type Action = ReturnType<
  | typeof doAddClientMessage
  | typeof addHistoryAction
  | typeof doUpdateClientMessageBookmark
  | typeof doUpdateClientMessageBookmarkAuto
  | typeof doAddFlowerMessage
  | typeof doAddFlowerMessages
  | typeof doAddCustomerMessage
  | typeof doUpdateCustomerMessage
  | typeof doUpdateFlowerMessage
  | typeof doDeleteFlowerMessage
  | typeof doUpdateFlowerMessageExtraContent
  | typeof doUpdateBubbleListLayoutScrollLock
  | typeof doDeleteMiddleTipsMessage
  | typeof doDeletMessageForCusBubbleTypes
  | typeof doDeletZXMessage
  | typeof doAddReOpenModalGuideBubble
  | typeof doAddServerHistory
  | typeof doEndServerHistory
>;

type State = {
  /** The oldest first. */
  messageList: BubbleMessage[];
  /** Something else that has happened and that the list reacts to once, such as a second card of questions. */
  extraInfo?: {infoType?: string; bubbleId?: Id; historyLen?: number} | ExtraContent;
  /** How many bubbles at the top came with the last batch from the history. */
  insertHistoryLength: number;
  /** Changes whenever the list has to draw something new. */
  timestamp: string;
  /**
   * The newest card of questions that was added through an answer action, or an answer that was
   * turned into one by an update. Other bubbles leave it as it is.
   */
  lastSuggestionCardBubbleId?: Id;
  /**
   * Restoring the phone's own history turns it on, and adding older questions from the server
   * turns it off.
   */
  updateLayoutToScrollLock: boolean;
  /** How many bubbles have come as parts of answers. */
  addNewMessagesLength: number;
};

const initial: State = {
  messageList: [],
  insertHistoryLength: -1,
  timestamp: '',
  updateLayoutToScrollLock: true,
  addNewMessagesLength: 0,
};

/**
 * Puts the kind behind a new time: time 1000 and kind "x" give "1000x". The time in front makes
 * the text differ from the last one even when two changes in a row are of the same kind.
 */
const marker = (kind = '') => `${nextTimestamp()}${kind}`;

/**
 * These two texts ask for a card of questions in place of an answer. They are not stored, and are
 * dropped while a card is already the last bubble.
 */
const isHotQuestion = (content: unknown) => content === '热门问句' || content === '推荐问句';
const isCard = (bubble?: BubbleMessage) => bubble?.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION;
const isQuestion = ({bubbleType}: BubbleMessage) => bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT;
/** The kind of the first item in an agent's bubble. */
const agentItemOf = ({content}: BubbleMessage): string | undefined => content?.[0]?.cusType;

/**
 * Half-screen mode and topics come first, so there the question gets no saved or unsaved state,
 * even if it is in `bookmarkData`. Otherwise the text must be exactly equal to a saved one: a
 * space more or less makes it unmarked.
 */
const bookmarkOf = (question: unknown): BookmarkStatus => {
  if (isHalfScreen() || VAGlobalStatus.isInTopicStatus) {
    return BOOKMARK_CLIENT_STATUS_UNKNOWN;
  }
  return VAGlobalStatus.bookmarkData.some((bookmark) => bookmark.question === question)
    ? BOOKMARK_CLIENT_STATUS_MARKED
    : BOOKMARK_CLIENT_STATUS_UNMARKED;
};

/**
 * Does nothing as long as `VAGlobalStatus.history` is not set. The bubble is then shown but not
 * stored.
 */
const remember = (bubble: BubbleMessage) => VAGlobalStatus.history?.insertBubble(bubble.bubbleId, bubble);
/** Stores an answer for the next day. Nobody is asked to rate it then. */
const rememberAnswer = (bubble: BubbleMessage) =>
  remember({...bubble, extraContent: {...bubble.extraContent, showFeedBackView: false}});

/** Removes the save button of the newest question, because another one is being added. Only the newest one has the button. */
const withoutBookmark = (bubbles: BubbleMessage[]) => {
  // Without any question this is undefined, which equals no bubble, so the list comes back with
  // the same bubbles. The comparison below is by object and not by id, so exactly one bubble can
  // change.
  const newest = bubbles.filter(isQuestion).at(-1);
  return bubbles.map(
    (bubble): BubbleMessage => (bubble === newest ? {...bubble, bookmark: BOOKMARK_CLIENT_STATUS_UNKNOWN} : bubble),
  );
};

/**
 * Puts the parts where the loading bubble stood, which need not be the end, because the user may
 * have asked again in the meantime. For [question 1, loading, question 2] the place is 1, and the
 * result is [question 1, parts, question 2].
 */
const addAnswers = (state: State, {upcomingMessages, loadingInfo, time}: ReturnType<typeof doAddFlowerMessages>) => {
  // Gives -1 if there is no loading bubble, or if it has gone from the list. `messageList[-1]` is
  // then undefined, `before` is the whole list, and the parts go to the end.
  const place = loadingInfo
    ? state.messageList
        .map(
          ({bubbleId, bubbleType}) => isSameId(bubbleId, loadingInfo.bubbleId) && bubbleType === loadingInfo.bubbleType,
        )
        .lastIndexOf(true)
    : -1;
  const loading = state.messageList[place];
  const before = loading ? state.messageList.slice(0, place) : state.messageList;
  const after = loading ? state.messageList.slice(place + 1) : [];
  // The last bubble of the list apart from the loading one. A new card is compared with it, as a
  // second card right after a card is left out.
  const last = (after.length > 0 ? after : before).at(-1);
  // The parts take over the time of the loading bubble, so their times fit their place in the
  // list. Each part counts one further: a start of 1000 gives three parts 1000, 1001 and 1002.
  const start = loading?.timeStamp ?? time;

  const isRepeated = (bubble: BubbleMessage) => isCard(bubble) && isCard(last);
  const taken = upcomingMessages.filter((bubble) => !isRepeated(bubble));
  // Only the newest answer asks for a rating. If another question or answer has come after this one, it asks for none.
  const isOvertaken = after.some(({bubbleType}) =>
    [Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT, Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER].includes(bubbleType),
  );
  // The first fitting part is the one to rate, so one batch asks at most once. A missing
  // `showFeedBackView` counts as yes, and just an explicit false says no.
  const judged = taken.find(
    ({bubbleType, showFeedBackView}) =>
      !isOvertaken &&
      [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER, Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU].includes(bubbleType) &&
      showFeedBackView !== false,
  );
  // `extraContent` starts anew here, whatever the part brought along. `judged` is compared with
  // the part itself, before it is copied.
  const added = taken.map((bubble, i) => ({
    ...bubble,
    timeStamp: start + i,
    extraContent: {showFeedBackView: bubble === judged, isClicked: false},
  }));
  // Stores the finished copies, after time and `extraContent` have been set, so that the stored
  // bubbles have the same times as those on the screen.
  for (const bubble of added) {
    rememberAnswer(bubble);
  }
  // The loading bubble leaves the list, hence the one less in `insertHistoryLength`.
  // `addNewMessagesLength` also counts cards that were left out. If one was, `extraInfo` names the
  // card that is already there, so that the list can point to it in place of showing a second one.
  return {
    ...state,
    messageList: [...before, ...added, ...after],
    insertHistoryLength: state.insertHistoryLength - (loading ? 1 : 0),
    addNewMessagesLength: state.addNewMessagesLength + upcomingMessages.length,
    lastSuggestionCardBubbleId: added.filter(isCard).at(-1)?.bubbleId ?? state.lastSuggestionCardBubbleId,
    extraInfo:
      taken.length < upcomingMessages.length ? {infoType: Types.ACTION_JITTER, bubbleId: last?.bubbleId} : undefined,
    timestamp: marker(Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER),
  };
};

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * With a `targetId` of -1 it walks from the newest bubble upwards and changes each answer until it
 * has changed one that already had a value under `key`. If of three answers just the oldest had
 * one, all three change and nothing above them does. With a real id it changes the bubbles that
 * have both that id and that kind.
 */
const updateExtraContent = (
  state: State,
  {targetId, bubbleType, key, value}: ReturnType<typeof doUpdateFlowerMessageExtraContent>['content'],
) => {
  const update = (bubble: BubbleMessage) => {
    const old = bubble.extraContent?.[key];
    // Objects are merged: {a: 1} and {b: 2} give {a: 1, b: 2}. Null or undefined leaves the fields
    // of an old object in place, so it can't be used to clear one. In all other cases the new
    // value replaces the old one.
    const next = isRecord(old) && (isRecord(value) || value == null) ? {...old, ...(value as object | null)} : value;
    const extraContent = {...bubble.extraContent, [key]: next};
    // The stored copy gets the change too, but without a bookmark state and without asking for a
    // rating. The bubble on the screen keeps its own `showFeedBackView`.
    VAGlobalStatus.history?.updateBubble(bubble.bubbleId, {
      bookmark: BOOKMARK_CLIENT_STATUS_UNKNOWN,
      extraContent: {...extraContent, showFeedBackView: false},
    });
    return {...bubble, extraContent};
  };
  const messageList = [...state.messageList];
  for (let i = messageList.length - 1; i >= 0; i -= 1) {
    const bubble = messageList[i] as BubbleMessage;
    if (targetId === -1) {
      // Bubbles from an earlier day end the walk, so "the newest answers" never reaches into
      // restored ones.
      if (bubble.isHistory) {
        break;
      }
      if (bubble.bubbleType === bubbleType && bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER) {
        messageList[i] = update(bubble);
        // Looks at the bubble as it was before the update. The updated one in `messageList[i]`
        // usually has a value under `key`, so testing that one would end the walk at the newest
        // answer.
        if (bubble.extraContent?.[key]) {
          break;
        }
      }
    } else if (isSameId(bubble.bubbleId, targetId) && bubble.bubbleType === bubbleType) {
      messageList[i] = update(bubble);
    }
  }
  return {...state, messageList, extraInfo: undefined, timestamp: marker(bubbleType)};
};

/** The centred tip below the newest question, if one has come since. */
const staleTipOf = (bubbles: BubbleMessage[]) => {
  // `lastIndexOf` gives -1 if there is no question, and the added 1 turns that into 0, so the
  // whole list is searched.
  const since = bubbles.slice(bubbles.map(isQuestion).lastIndexOf(true) + 1);
  return since
    .filter(
      (bubble) =>
        bubble.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_MIDDLE_TIP &&
        [Bubbles.TYPE_CUSTOMER_CLICK_IN, Bubbles.TYPE_TIPS_BUBBLE_PLAIN_TXT].includes(agentItemOf(bubble) ?? ''),
    )
    .at(-1);
};

/** The bubbles of the chat. Most new ones are also stored, and restored the next day. */
export const BubbleMessageReducer = (state = initial, action: Action): State => {
  const {messageList} = state;
  // Clears `extraInfo` by default, because the list should react to it just once. `change` is
  // spread last, so a case that has something to announce can set it again.
  const show = (list: BubbleMessage[], kind?: string, change?: Partial<State>): State => ({
    ...state,
    messageList: list,
    extraInfo: undefined,
    timestamp: marker(kind),
    ...change,
  });
  switch (action.type) {
    case Types.ADD_NEW_CLIENT_MESSSAGE: {
      const {upcomingMessage: bubble} = action;
      // An ordinary question is stored without its bookmark state, which `bookmarkOf` works out
      // for the bubble on the screen. A request for a card is not stored. If a card is already
      // last, it isn't shown either, and `timestamp` stays the same.
      if (!isHotQuestion(bubble.content)) {
        remember({...bubble, bookmark: BOOKMARK_CLIENT_STATUS_UNKNOWN});
      } else if (isCard(messageList.at(-1))) {
        return {...state, extraInfo: undefined};
      }
      // The button has to go from the previous question before the new one is appended, or two
      // questions would have it.
      return show(
        [...withoutBookmark(messageList), {...bubble, bookmark: bookmarkOf(bubble.content)}],
        bubble.bubbleType,
      );
    }
    // Both the id and the right-hand side have to fit, so a bubble on the left with the same id
    // keeps its state.
    case Types.UPDATE_CLIENT_MESSAGE_BOOKMARK:
      return show(
        messageList.map((bubble) =>
          isSameId(bubble.bubbleId, action.bubbleId) && bubble.direction === 'right'
            ? {...bubble, bookmark: action.bookmark}
            : bubble,
        ),
        Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
      );
    case Types.UPDATE_CLIENT_MESSAGE_BOOKMARK_AUTO: {
      const newest = messageList.filter(isQuestion).at(-1);
      const bookmark = bookmarkOf(newest?.content);
      // Returns the same state object if there is nothing to change, which spares the list a new
      // drawing. Questions restored from an earlier day are left alone.
      return !newest || newest.isHistory || newest.bookmark === bookmark
        ? state
        : show(
            messageList.map((bubble) => (bubble === newest ? {...bubble, bookmark} : bubble)),
            newest.bubbleType,
          );
    }
    case Types.ADD_NEW_FLOWER_MESSAGE: {
      const {upcomingMessage} = action;
      const last = messageList.at(-1);
      // A card right after a card is not added. The list stays as it is, and `extraInfo` carries
      // the id of the card that is already there.
      if (isCard(upcomingMessage) && isCard(last)) {
        return show(messageList, upcomingMessage.bubbleType, {
          extraInfo: {infoType: Types.ACTION_JITTER, bubbleId: last?.bubbleId},
        });
      }
      // Unlike in `addAnswers`, the bubble on the screen asks for a rating here in any case.
      // `rememberAnswer` turns that off in the stored copy.
      const bubble = {...upcomingMessage, extraContent: {showFeedBackView: true, isClicked: false}};
      rememberAnswer(bubble);
      return show([...messageList, bubble], bubble.bubbleType, {
        lastSuggestionCardBubbleId: isCard(bubble) ? bubble.bubbleId : state.lastSuggestionCardBubbleId,
      });
    }
    case Types.ADD_NEW_FLOWER_MESSAGES:
      return addAnswers(state, action);
    case Types.ADD_NEW_CUSTOMER_MESSAGE: {
      const {upcomingMessage: bubble} = action;
      // Of the agents' bubbles, those whose first item is a normal chat message are stored. Others
      // last as long as the list does.
      if (agentItemOf(bubble) === Bubbles.TYPE_CUSTOMER_CHAT_NORMAL) {
        remember(bubble);
      }
      return show([...messageList, bubble], bubble.bubbleType);
    }
    case Types.UPDATE_CUSTOMER_MESSAGE: {
      const {upcomingMessage} = action;
      return show(
        messageList.map((bubble) =>
          isSameId(bubble.bubbleId, upcomingMessage.bubbleId) ? {...bubble, ...upcomingMessage} : bubble,
        ),
        upcomingMessage.bubbleType,
      );
    }
    // Changes bubbles on the left that have the id. Fields missing from the update keep their
    // values in the list.
    case Types.UPDATE_FLOWER_MESSAGE: {
      const {upcomingMessage} = action;
      const isMeant = ({bubbleId, direction}: BubbleMessage) =>
        isSameId(bubbleId, upcomingMessage.bubbleId) && direction === 'left';
      const list = messageList.map((bubble) => (isMeant(bubble) ? {...bubble, ...upcomingMessage} : bubble));
      const changed = list.find(isMeant);
      if (changed) {
        // The time comes from the list before the change, so a later update does not move the
        // stored answer to another time.
        rememberAnswer({...upcomingMessage, timeStamp: messageList.find(isMeant)?.timeStamp});
      }
      return show(list, upcomingMessage.bubbleType, {
        lastSuggestionCardBubbleId:
          changed && isCard(upcomingMessage) ? changed.bubbleId : state.lastSuggestionCardBubbleId,
      });
    }
    case Types.ADD_NEW_HISTORY_MESSAGE: {
      const {upcomingMessages, historyLength} = action;
      // The empty array makes `flatMap` skip entries that have no bubble.
      const restored = upcomingMessages.flatMap(({upcomingMessage}) => upcomingMessage ?? []);
      for (const {type, upcomingMessage: bubble} of upcomingMessages) {
        // Time lines and questions are written to the history here. Entries of other types are
        // just shown.
        const isNew = type === Types.ADD_NEW_TIMESTAMP_MESSAGE || type === Types.ADD_NEW_CLIENT_MESSSAGE;
        if (isNew && bubble && !isHotQuestion(bubble.content)) {
          remember(bubble);
        }
      }
      return show([...restored, ...messageList], Bubbles.TYPE_BUBBLE_MESSAGE_HISTORY, {
        insertHistoryLength: historyLength,
        updateLayoutToScrollLock: true,
      });
    }
    case Types.DELETE_FLOWER_MESSAGE:
      return show(
        messageList.filter(
          ({bubbleId, bubbleType}) =>
            !isSameId(bubbleId, action.targetId) || bubbleType !== Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER,
        ),
        Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER,
      );
    case Types.UPDATE_FLOWER_MESSAGE_EXTRA_CONTENT:
      return updateExtraContent(state, action.content);
    case Types.UPDATE_BUBBLE_LIST_LAYOUT_UPDATE_SCROLL_LOCK:
      return {...state, updateLayoutToScrollLock: action.content};
    case Types.DELETE_MIDDLE_TIPS_MESSAGE: {
      // If there is no such tip this is undefined, and the filter keeps every bubble.
      const stale = staleTipOf(messageList);
      return messageList.length === 0
        ? state
        : show(
            messageList.filter((bubble) => bubble !== stale),
            Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU,
          );
    }
    case Types.DELETE_MESSAGE_FOR_TYPE:
      return show(
        messageList.filter(
          (bubble) =>
            bubble.bubbleType !== Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU ||
            !action.bubbleTypes.includes(agentItemOf(bubble) ?? ''),
        ),
      );
    case Types.DELETE_ALL_MESSAGE:
      return show([]);
    case Types.ADD_MODAL_HELP_BUBBLE: {
      // The same object goes into the bubble and into `extraInfo`: the bubble keeps it, while
      // `extraInfo` is gone with the next change of the list.
      const extraContent = {
        talkView0: {
          showFeedBackView: true,
          isClicked: false,
          vaText: {functionName: Types.ADD_MODAL_HELP_BUBBLE},
        },
      };
      const bubble = {...action.upcomingMessage, extraContent};
      return show([...messageList, bubble], bubble.bubbleType, {extraInfo: extraContent});
    }
    // Older questions go on top, and the scroll lock is turned off so that the list does not jump
    // to its end while the user looks at the top. `historyLen` says how many have come.
    case Types.ADD_HISTORY_SERVER_MESSAGE: {
      const {historyMessageList: older} = action;
      return show([...older, ...messageList], undefined, {
        updateLayoutToScrollLock: false,
        extraInfo: {infoType: action.type, historyLen: older.length},
      });
    }
    case Types.ADD_HISTORY_RESPONSE_ERROR:
    case Types.ADD_HISTORY_RESPONSE_FINISH:
      // The bubbles stay the same. The new `timestamp` and `extraInfo` tell the list how the
      // loading has ended.
      return show(messageList, undefined, {extraInfo: {infoType: action.type}});
    default:
      return state;
  }
};
