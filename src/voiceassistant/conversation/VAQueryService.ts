import {list, needed, number, record, recordOrNothing, words} from '../../core/api/shapes';
import {raiseEvent} from '../../core/events';
import {type Id, isSameId} from '../../core/ids';
import {parseStored} from '../../core/StorageUtils';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {Toast} from '../../tessara/Toast';
import {newId} from '../language/newId';
import {escapeAllSpaces} from '../language/texts';
import {pause} from '../language/times';
import {
  ADD_HISTORY_RESPONSE_ERROR,
  ADD_HISTORY_RESPONSE_FINISH,
  NOTE_SHOW_INPUTBARTOP_ONLY,
} from '../language/VAActionTypes';
import * as Bubbles from '../language/VABubbleTypes';
import * as Constants from '../language/VAConstants';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {ACTIVE, LOCAL} from '../language/VASources';
import {VAUrls} from '../language/VAUrls';
import {watchOpening} from '../services/NativeInitActions';
import {getDeviceType} from '../services/queryLog';
import {requestByUrl} from '../services/requestByUrl';
import {loadDataSourceFromServer} from '../services/StrategyProcessor';
import {doUpdateAddCondition} from '../state/addCondition';
import {doShowAllBottomBar, doShowInputBarOnly, doShowInputBarTopOnly} from '../state/BottomComponentReducer';
import * as Suggestions from '../state/BottomSuggestionReducer';
import * as Messages from '../state/BubbleMessageReducer';
import {doAddContentConfigByPrevData} from '../state/ContentConfigReducer';
import {NEW_MESSAGE_SENDING} from '../state/chatEvents';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {assembleRequestUrl, type RequestOptions} from './assembleRequestUrl';
import {CustomerWebSocket, startCustomerWebSocket} from './CustomerWebSocket';
import {getReCommendLabel} from './inputBarLabels';
import {AnswerType, replyOf} from './readAnswer';
import {type AnswerSet, followRedirects, type Reply, readReply} from './readReply';
import {CONDITION} from './SuggestionDataProcessor';

/** A second question within this time is taken for a second tap, and isn't asked. */
const REPEAT_MS = 1500;
/** How long the dots are shown at least before an answer, and how long each bubble takes to slide in. */
const LEAST_WAIT_MS = 2000;
const SLIDE_MS = 500;

type QuestionOptions = RequestOptions & {
  sendType?: string;
  /** Adds no bubble for the question: it is in the chat already, or needn't be. */
  hasNoBubble?: boolean;
  /** The id of the bubble that the answer replaces. Without it, the answer gets a bubble of its own. */
  bubbleId?: Id;
  /** Asked in place of the shown text, when the question narrows the last one. */
  query?: string;
};

const isRepeated = (text: string) => {
  const {messageState} = VAGlobalStatus;
  const {lastMessageTimestamp, lastMessage} = messageState;
  const now = Date.now();
  // To an agent the user may send two short texts in a row. There, only the same text counts as a second tap.
  const isSame = !CustomerWebSocket.isOpen || lastMessage === text;
  if (isSame && Math.abs(now - lastMessageTimestamp) < REPEAT_MS) {
    return true;
  }
  Object.assign(messageState, {lastMessageTimestamp: now, lastMessage: text});
  return false;
};

/** For a new question: the answers above can't be judged any more, and lose their link to more results. */
export const doCloseLastAnswer = (): Do => (dispatch) => {
  const tell = (key: string, value: boolean) =>
    dispatch(Messages.doUpdateFlowerMessageExtraContent(-1, Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER, key, value));
  tell('deleteMoreView', true);
  raiseEvent(NEW_MESSAGE_SENDING);
  tell('showFeedBackView', false);
};

/**
 * Asks a question in the chat. An agent answers it if one is there, otherwise the app itself or the query service. Returns false
 * if the question wasn't asked, because it is empty or came right after another one.
 */
export const newClientMessage =
  (given: string | undefined | null, options: QuestionOptions = {}): Do<boolean> =>
  (dispatch) => {
    const {sendType = Constants.MESSAGE_SENDING_TYPE_CLICK, hasNoBubble, isFurther} = options;
    if (isRepeated(given ?? '') || !given) {
      return false;
    }
    const text = sendType === Constants.MESSAGE_SENDING_TYPE_CLICK ? escapeAllSpaces(given) : given.trim();
    if (sendType !== Constants.MESSAGE_SENDING_TYPE_FENSHICLICK) {
      VAGlobalStatus.timeSharing = [];
    }
    dispatch(Messages.doUpdateBubbleListLayoutScrollLock(true));
    dispatch(Messages.doDeleteMiddleTipsMessage());
    if (!hasNoBubble) {
      dispatch(
        Messages.doAddClientMessage({
          content: text,
          direction: 'right',
          bubbleId: newId(),
          bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
          bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
        }),
      );
    }
    dispatch(doCloseLastAnswer());

    const query = (isFurther && options.query) || text;
    if (CustomerWebSocket.isOpen) {
      CustomerWebSocket.sendChatMessage(query);
    } else if (Constants.ASK_FOR_HELP_TEXT_ARRAY.some((phrase) => phrase.includes(query))) {
      dispatch(doShowHelp(options.bubbleId));
    } else if (query === '热门问句' || query === '推荐问句') {
      dispatch(doShowQuestionCard(options.bubbleId));
    } else {
      dispatch(Messages.doDeletMessageForCusBubbleTypes([Bubbles.TYPE_CUSTOMER_QUEUE_SELECT]));
      const url = assembleRequestUrl(query, sendType, options);
      dispatch(doIQuorraQuery(url, options.bubbleId ?? newId(), options.bubbleId === undefined));
    }
    return true;
  };

const doShowHelp =
  (waitingId?: Id): Do =>
  (dispatch) => {
    if (waitingId !== undefined) {
      dispatch(Messages.doDeleteFlowerMessage(waitingId));
    }
    dispatch(Messages.doAddReOpenModalGuideBubble());
    dispatch(loadDataSourceFromServer());
    dispatch(Suggestions.doShowModalGuide());
  };

const doShowQuestionCard =
  (waitingId?: Id): Do =>
  (dispatch) => {
    const card = {
      content: [],
      direction: 'left',
      source: LOCAL,
      bubbleId: waitingId ?? newId(),
      bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION,
      bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
    } as const;
    dispatch(doAddContentConfigByPrevData(card.bubbleId));
    dispatch(waitingId === undefined ? Messages.doAddFlowerMessage(card) : Messages.doUpdateFlowerMessage(card));
    dispatch(Suggestions.doRemoveExtraInputBarLabelOriginData());
  };

/** Shows dots until the answer comes. The answer then replaces the bubble with this id. */
export const doAddDots = (bubbleId: Id) =>
  Messages.doAddFlowerMessage({
    content: '',
    direction: 'left',
    source: LOCAL,
    bubbleId,
    bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER,
    bubbleState: Bubbles.STATE_FLOWER_BUBBLE_ISLOADING,
  });

/** Asks the query service, and puts its answer in the place of the dots. */
export const doIQuorraQuery =
  (url: string, bubbleId: Id, addsDots: boolean): Do<Promise<void>> =>
  async (dispatch) => {
    if (addsDots) {
      dispatch(doAddDots(bubbleId));
    }
    const isCurrent = watchOpening();
    const start = Date.now();
    const result = await requestByUrl(url, 'json');
    const wait = Math.max(0, LEAST_WAIT_MS - (Date.now() - start));
    const reply = await followRedirects(result);
    await pause(wait);
    if (isCurrent()) {
      await dispatch(doShowReply(reply, bubbleId));
    }
  };

const doShowReply =
  (reply: Reply, bubbleId: Id): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const answers = dispatch(readReply(reply, bubbleId));
    const count = answers.bubbleDatas.length;
    dispatch(
      Messages.doAddFlowerMessages(answers.bubbleDatas, {bubbleId, bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER}),
    );
    const goesOn = replyOf(reply.result) && count > 0 && answers.lastAnsType === AnswerType.DOUBLE_CHECK;
    const isTopicOver = VAGlobalStatus.isInTopicStatus && !goesOn;

    const offered = dispatch(doOfferLater(answers, count));
    await pause(SLIDE_MS * count);
    if (isTopicOver && isCurrent()) {
      endTopic?.(count > 0 ? newId() : bubbleId);
    }
    await offered;
    if (isSameId(answers.connectType, 1) && isCurrent()) {
      dispatch(startCustomerWebSocket());
    }
  };

/** The newest answers. Only their labels may be shown, even if those of an older reply are due later. */
let newest: object | undefined;

/**
 * Shows the labels of the answers, once all their bubbles (`count`) have slid in. Not while an agent is there: then the only
 * label is the one that ends the conversation.
 */
export const doOfferLater =
  (answers: AnswerSet, count: number): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    newest = answers;
    await pause(SLIDE_MS * (count + 1));
    if (isCurrent() && newest === answers && !CustomerWebSocket.isOpen) {
      dispatch(doOffer(answers));
    }
  };

/** Shows the labels of the answers, and the input bar as they want it. */
const doOffer =
  ({inputStyle, labelDatas, labelFilterDatas}: AnswerSet): Do =>
  (dispatch, getState) => {
    const {showType, opacity} = getState().BottomComponentReducer;
    const hasOnlyLabels = showType === NOTE_SHOW_INPUTBARTOP_ONLY;
    // Without an `inputStyle` the bar stays as it is. But if the user couldn't reply with it, the whole bar is shown.
    const isDeadEnd = opacity === 0 || (hasOnlyLabels && labelDatas.length === 0);
    if (VAGlobalStatus.isInTopicStatus && (inputStyle || isDeadEnd)) {
      dispatch(styleOf(inputStyle, labelDatas.length > 0));
    }
    dispatch(
      labelDatas.length > 0
        ? Suggestions.doUpdateInputBarLabelQueryData(labelDatas)
        : Suggestions.doAddExtraInputBarLabelOriginData([
            {displaycontent: '热门问句', clickType: Constants.LABEL_CLICK_TYPE_BUBBLE},
            getReCommendLabel(),
          ]),
    );
    const conditions = labelFilterDatas.filter(({type}) => type === CONDITION);
    const groups = labelFilterDatas.filter(({type}) => type !== CONDITION);
    if (conditions.length > 0) {
      dispatch(doUpdateAddCondition(conditions));
    }
    if (groups.length > 0) {
      dispatch(Suggestions.doUpdateLabelFilterData(groups));
    }
  };

const styleOf = (text = '', hasLabels = false) => {
  const {style, params} = parseStored(text) ?? {};
  if (style === Constants.LABEL_STYLE && hasLabels) {
    return doShowInputBarTopOnly();
  }
  const {max_size, min_size, text: hint, failed_text, check_regex} = params ?? {};
  return style === Constants.INPUT_STYLE
    ? doShowInputBarOnly(max_size, min_size, hint, failed_text, check_regex)
    : doShowAllBottomBar();
};

/** Continues the chat after a topic. It is set when the topic begins. */
let endTopic: ((bubbleId: Id) => void) | undefined;

/** Asks the query service for a topic, and shows how it begins. Returns whether there is one. */
export const sendTopicRequest =
  (text: string, bubbleId: Id, onEnd: (bubbleId: Id) => void): Do<Promise<boolean>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const url = assembleRequestUrl(text, Constants.MESSAGE_SEND_TYPE_TOPIC, {directSource: ACTIVE});
    const result = await requestByUrl(url, 'json');
    if (!replyOf(result) || !isCurrent()) {
      return false;
    }
    endTopic = onEnd;
    const reply = await followRedirects(result);
    const showLater = async () => {
      await pause(SLIDE_MS);
      if (isCurrent()) {
        await dispatch(doShowReply(reply, bubbleId));
      }
    };
    showLater();
    return true;
  };

const OLDER_AT_ONCE = 5;
const oldQuestions = recordOrNothing({answer: list(record({question: needed(words), his_time: number}))});

/** Puts older questions, which the server remembers, above the chat. */
export const insertHistoryMessage =
  (time?: number): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const {innerversion, userid} = VAGlobalStatus.hostConfig;
    const {state, content} = await requestByUrl(
      buildGetUrl(VAUrls.query_url, {
        source: 'qrk_mobile_yuyinzhushou',
        innerversion,
        userid,
        direct_mode: JSON.stringify(['hisData']),
        add_info: JSON.stringify({hisData: {time, count: OLDER_AT_ONCE, pageNo: 0}}),
        entity_info: JSON.stringify({device_type: getDeviceType()}),
      }),
      'json',
    );
    if (!isCurrent()) {
      return;
    }
    if (state !== STATE_REQUEST_SUCCESS) {
      Toast.show('加载失败');
      dispatch(Messages.doEndServerHistory(ADD_HISTORY_RESPONSE_ERROR));
      return;
    }
    const questions = (oldQuestions(content)?.answer ?? []).sort((a, b) => a.his_time - b.his_time);
    if (questions.length === 0) {
      Toast.show('没有更早的记录');
      dispatch(Messages.doEndServerHistory(ADD_HISTORY_RESPONSE_FINISH));
      return;
    }
    dispatch(
      Messages.doAddServerHistory(
        questions.map(({question, his_time}) => ({
          content: question,
          direction: 'right',
          bubbleId: newId(),
          timeStamp: his_time,
          bubbleType: Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
          bubbleState: Bubbles.STATE_FLOWER_BUBBLE_SUCCESS,
          bookmark: Constants.BOOKMARK_CLIENT_STATUS_UNKNOWN,
          historyServer: true,
        })),
      ),
    );
  };
