import {eachOf, list, maybe, type Of, orElse, record, recordOrNothing, text} from '../../core/api/shapes';
import type {Id} from '../../core/ids';
import {askHostWithin} from '../../core/native/askHost';
import {isHKUSFenshiOrKlineComefrom, isStockInfoComefrom} from '../language/contentSources';
import {newId} from '../language/newId';
import {getWelcomeTextByTimestamp, pause} from '../language/times';
import * as Bubbles from '../language/VABubbleTypes';
import {LOCAL} from '../language/VASources';
import {watchOpening} from '../services/NativeInitActions';
import {setMessageCenterRedPoint} from '../services/VAStorage';
import {doAddFlowerMessage, doDeleteFlowerMessage, doUpdateFlowerMessage} from '../state/BubbleMessageReducer';
import {doUpdateRedPointState} from '../state/GlobalConfigReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {MESSAGE_CENTER_MAX_SHOWING_COUNT, queryMessages} from './MessageCenterDataProcessor';

/** How long the dots are shown before the first bubble, and how long that one before the next. */
export const INTRO_MESSAGE_DISPATCH_DELAY = 300;
const DIALOG_DELAY = 1000;

const question = record(eachOf(['title', 'content', 'operator', 'showtitle', 'asktitle'], maybe(text)));
/** The place in the list is the question's rank. So an empty question isn't dropped. */
const ranked = orElse(question, () => ({}));

/** What the servers want a user to see first. Questions about a stock's move have a `showtitle`, others a `title`. */
export const readFirstPage = recordOrNothing({
  labels: maybe(list(record(eachOf(['showType', 'title', 'content'], maybe(text))))),
  questions: maybe(list(ranked)),
});
export type FirstPage = Of<typeof readFirstPage>;

const fromAssistant = {direction: 'left', source: LOCAL} as const;

const introOf = ([label]: FirstPage['labels'] = []) => {
  if (label?.showType === 'txt' && label.content) {
    return label.content;
  }
  const name = VAGlobalStatus.hostConfig.entranceType === 2 ? '智能客服' : '股市助手';
  return `${getWelcomeTextByTimestamp()}，我是你的${name}投资助理`;
};

/** Replaces the dots with an introduction and the card of questions. */
export const createIntro =
  (bubbleId: Id, {labels}: FirstPage): Do<Promise<void>> =>
  async (dispatch) => {
    dispatch(
      doUpdateFlowerMessage({
        ...fromAssistant,
        content: [],
        introContent: introOf(labels),
        bubbleId,
        bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION,
        bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
      }),
    );
    await dispatch(doFollowUp());
  };

/** Replaces the dots with the labels and questions of the day. */
export const doShowOperateBubble = (bubbleId: Id, {labels, questions}: FirstPage, more: object[] = []) =>
  doUpdateFlowerMessage({
    ...fromAssistant,
    content: [{type: 'labels', content: labels}, {type: 'questions', content: questions}, ...more],
    bubbleId,
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_OPERATE,
    bubbleState: labels || questions ? Bubbles.STATE_FLOWER_BUBBLE_SUCCESS : Bubbles.STATE_FLOWER_BUBBLE_FAIL,
  });

export const createOperateBubbles =
  (bubbleId: Id, first: FirstPage): Do<Promise<void>> =>
  async (dispatch) => {
    dispatch(doShowOperateBubble(bubbleId, first));
    await dispatch(doFollowUp());
  };

/** Below the first bubble come unread messages, or an offer to ask about the host's stock. */
const doFollowUp = (): Do<Promise<void>> => async (dispatch) => {
  const isCurrent = watchOpening();
  if (hasNews()) {
    await dispatch(createPushBubble());
    return;
  }
  await pause(DIALOG_DELAY);
  if (isCurrent() && isStockInfoComefrom(String(VAGlobalStatus.hostConfig.contentConfigComefrom))) {
    dispatch(createDialogBubble());
  }
};

/** The host knows of unread messages, or some were left over at the last visit. */
export const hasNews = () => {
  const {redPoint, doRequestMessageCenter} = VAGlobalStatus.hostConfig;
  return redPoint || Boolean(doRequestMessageCenter);
};

/** Shows the unread messages: in place of the dots whose id is `waitingId`, or without it below the other bubbles. */
export const createPushBubble =
  (waitingId?: Id): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const result = await queryMessages();
    // If the messages couldn't be loaded, the host must go on counting them as unread.
    for (const operation of result ? (['updateLastEnterVAWithUnreadMsgTime', 'clearRedPointState'] as const) : []) {
      if (isCurrent()) {
        await askHostWithin('PushModule', operation);
      }
    }
    // The chat may be another user's by now.
    if (!isCurrent()) {
      return;
    }
    if (!result?.unread) {
      if (waitingId !== undefined) {
        dispatch(doDeleteFlowerMessage(waitingId));
      }
      return;
    }
    if (result.unread > MESSAGE_CENTER_MAX_SHOWING_COUNT) {
      setMessageCenterRedPoint(true);
      dispatch(doUpdateRedPointState(true));
    }
    const bubble = {
      ...fromAssistant,
      content: {...result, showWelcome: waitingId !== undefined},
      bubbleId: waitingId ?? newId(),
      bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CENTER,
      bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
    };
    dispatch(waitingId === undefined ? doAddFlowerMessage(bubble) : doUpdateFlowerMessage(bubble));
  };

/** Offers to answer questions about the host's stock. */
const createDialogBubble = (): Do => (dispatch) => {
  const {stockName, stockCode} = VAGlobalStatus.hostConfig.stockInfo ?? {};
  if (stockName && stockCode) {
    const text = `想了解${stockName}（${stockCode}）？你可以问我：`;
    dispatch(
      doAddFlowerMessage({
        ...fromAssistant,
        content: [{type: Bubbles.TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: text}}],
        bubbleId: newId(),
        bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_DIALOG,
        bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
      }),
    );
  }
};

/** The same offer, for a visit at which there is nothing else to show first. */
export const addDialogBubble = (): Do => (dispatch) => {
  const from = String(VAGlobalStatus.hostConfig.contentConfigComefrom);
  if (from === '2' || isHKUSFenshiOrKlineComefrom(from)) {
    dispatch(createDialogBubble());
  }
};
