import type {Id} from '../../core/ids';
import {newId} from '../language/newId';
import {nextTimestamp} from '../language/times';
import {
  ADD_HISTORY_MESSAGE_FLOWER,
  ADD_NEW_CLIENT_MESSSAGE,
  ADD_NEW_TIMESTAMP_MESSAGE,
} from '../language/VAActionTypes';
import * as Bubbles from '../language/VABubbleTypes';
import {BOOKMARK_CLIENT_STATUS_UNMARKED, QUERY_ANS_TYPE_NORMAL} from '../language/VAConstants';
import {watchOpening} from '../services/NativeInitActions';
import {doShowInputBarTopOnly} from '../state/BottomComponentReducer';
import {addHistoryAction, type BubbleMessage} from '../state/BubbleMessageReducer';
import {doUpdateDuolunStatus} from '../state/DuolunReducer';
import {doUpdateMuted} from '../state/GlobalConfigReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {VAHistoryStore} from './VAHistoryStore';
import {sendTopicRequest} from './VAQueryService';

/** Asks the query service for a topic: a talk that the service leads, by asking the user questions. */
const TOPIC_MESSAGE = '主动式';

type Entry = {type: string; upcomingMessage: BubbleMessage};

const timeEntry = (): Entry => ({
  type: ADD_NEW_TIMESTAMP_MESSAGE,
  upcomingMessage: {
    content: nextTimestamp(),
    direction: 'middle',
    bubbleId: newId(),
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP,
    bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
  },
});

const questionEntry = (content: string): Entry => ({
  type: ADD_NEW_CLIENT_MESSSAGE,
  upcomingMessage: {
    content,
    direction: 'right',
    bubbleId: newId(),
    bookmark: BOOKMARK_CLIENT_STATUS_UNMARKED,
    timeStamp: nextTimestamp(),
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
    bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
  },
});

const dotsEntry = (bubbleId: Id): Entry => ({
  type: ADD_HISTORY_MESSAGE_FLOWER,
  upcomingMessage: {
    content: '',
    direction: 'left',
    bubbleId,
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER,
    bubbleState: Bubbles.STATE_FLOWER_BUBBLE_ISLOADING,
  },
});

type History = {historyActions: {upcomingMessage: BubbleMessage}[]; hasAnswer: boolean};

/**
 * Shows the kept history, and begins the chat below it. If the query service has a topic for the user, that comes first.
 * `mainInit` runs after the topic, or at once if there is none; `wasLed` tells it whether there was one.
 */
export const topicInit =
  ({historyActions, hasAnswer}: History, mainInit: (bubbleId: Id, wasLed: boolean) => void): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const {query, muted} = VAGlobalStatus.hostConfig;
    const waitingId = newId();
    dispatch(doShowInputBarTopOnly());
    // Against its name, `muted` means that answers are read out. They aren't during a topic.
    if (muted) {
      dispatch(doUpdateMuted({muted: false}));
      VAGlobalStatus.heldMuted = true;
    }

    let isOver = false;
    const end = (bubbleId: Id, wasLed: boolean) => {
      if (isOver || !isCurrent()) {
        return;
      }
      isOver = true;
      VAHistoryStore.changeSaveBubbleState(true);
      dispatch(doUpdateDuolunStatus({ansType: QUERY_ANS_TYPE_NORMAL, source: 'NORMAL'}));
      if (VAGlobalStatus.heldMuted) {
        dispatch(doUpdateMuted({muted: true}));
      }
      Object.assign(VAGlobalStatus, {isInTopicStatus: false, isNewUser: undefined});
      mainInit(bubbleId, wasLed);
    };

    const kept = historyActions.map(({upcomingMessage}) => ({type: ADD_HISTORY_MESSAGE_FLOWER, upcomingMessage}));
    VAHistoryStore.changeSaveBubbleState(Boolean(query) || hasAnswer);
    const begun = query ? [timeEntry(), questionEntry(query)] : [timeEntry()];
    dispatch(addHistoryAction([...kept, ...begun, dotsEntry(waitingId)], kept.length));
    if (query) {
      end(waitingId, false);
      return;
    }
    VAGlobalStatus.isNewUser = !hasAnswer;
    const isLed = await dispatch(sendTopicRequest(TOPIC_MESSAGE, waitingId, (bubbleId) => end(bubbleId, true)));
    if (!isCurrent()) {
      return;
    }
    VAGlobalStatus.isInTopicStatus = isLed;
    if (!isLed) {
      end(waitingId, false);
    }
  };
