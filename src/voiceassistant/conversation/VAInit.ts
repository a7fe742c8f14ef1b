import {Platform} from 'react-native';
import {eachOf, id, list, maybe, needed, record, recordOrNothing, text, words} from '../../core/api/shapes';
import type {Id} from '../../core/ids';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {isStockInfoComefrom} from '../language/contentSources';
import {checkIfSameDay, pause} from '../language/times';
import {
  LABEL_CLICK_TYPE_BUBBLE,
  LABEL_CLICK_TYPE_JUMP,
  MESSAGE_SENDING_TYPE_INPUT,
  MESSAGE_SENDING_TYPE_RECOMMEND,
} from '../language/VAConstants';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {queryForBookmarkData} from '../services/BookmarkDataProcessor';
import {doOpenAssistant, updateSessionId, waitForConfiguration, watchOpening} from '../services/NativeInitActions';
import {requestByUrl} from '../services/requestByUrl';
import {doShowAllBottomBar} from '../state/BottomComponentReducer';
import {
  doClearInputBarLabelData,
  doUpdateInputBarLabelOriginData,
  doUpdateInputBarPlaceHolderData,
} from '../state/BottomSuggestionReducer';
import {
  doDeleteFlowerMessage,
  doDeletZXMessage,
  doUpdateBubbleListLayoutScrollLock,
} from '../state/BubbleMessageReducer';
import {doAddContentConfig} from '../state/ContentConfigReducer';
import {doUpdateUserType} from '../state/GlobalConfigReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {getBottomSceneType} from './BottomSceneMapping';
import {CustomerWebSocket} from './CustomerWebSocket';
import {getReCommendLabel} from './inputBarLabels';
import {CBASinit} from './questionIds';
import {querySuggestionCardData} from './SuggestionCardDataProcessor';
import * as StartBubbles from './startBubbles';
import {queryTimeSharingConfig} from './TimeSharingDataProcessor';
import {topicInit} from './TopicService';
import {VAHistoryStore} from './VAHistoryStore';
import {newClientMessage} from './VAQueryService';

/** Opens the chat that the app draws itself. Returns the function that closes it. */
export const init = (): Do<() => void> => (dispatch) => {
  const close = dispatch(doOpenAssistant());
  // The last visit's bubbles go at once. If they stayed until the history has loaded, the user could tap a suggestion in them,
  // and the history would come between that question and its answer.
  dispatch(doDeletZXMessage());
  VAGlobalStatus.askChat = (question, sendType) =>
    newClientMessage(question, {
      sendType: sendType === MESSAGE_SENDING_TYPE_RECOMMEND ? MESSAGE_SENDING_TYPE_INPUT : sendType,
    });
  dispatch(doBegin());
  return () => {
    CustomerWebSocket.close();
    close();
  };
};

const doBegin = (): Do<Promise<void>> => async (dispatch) => {
  const isCurrent = watchOpening();
  await waitForConfiguration();
  VAGlobalStatus.history = VAHistoryStore;
  await VAHistoryStore.init();
  const history = await VAHistoryStore.getHistory();
  if (!isCurrent()) {
    return;
  }
  // A question that the user has already kept must not offer to be kept.
  dispatch(queryForBookmarkData());
  CBASinit(history.historyActions.map(({upcomingMessage}) => upcomingMessage));
  CustomerWebSocket.close();
  dispatch(doUpdateBubbleListLayoutScrollLock(false));
  await dispatch(topicInit(history, (bubbleId, wasLed) => dispatch(mainInit(bubbleId, wasLed))));
};

/** Shows the input field and the labels. Without a topic before it, also the first bubble. */
const mainInit =
  (bubbleId: Id, wasLed: boolean): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    dispatch(doShowAllBottomBar());
    // After a topic no card shows these questions yet. But the next card begins with a copy of them.
    dispatch(doAddContentConfig(bubbleId));
    dispatch(querySuggestionCardData(bubbleId));
    if (!wasLed) {
      await dispatch(initExtraBubble(bubbleId));
    }
    if (isCurrent()) {
      dispatch(createBottomLabels());
      updateSessionId();
    }
  };

type UserPage = StartBubbles.FirstPage & {userType: number};

/** Asks the servers for the user's type, which depends on how much the chat was used, and for what such users see first. */
const initUserType = async (): Promise<UserPage> => {
  const usage = await VAHistoryStore.getUserInfo();
  if (!usage) {
    return {userType: 1};
  }
  const {dayCount, lastTimeStamp, messageCount} = usage;
  const {contentConfigComefrom, source} = VAGlobalStatus.hostConfig;
  const {state, content} = await requestByUrl(
    buildGetUrl(VAUrls.query_url, {
      op: 'getFirstPageConfig',
      useday: dayCount + (checkIfSameDay(lastTimeStamp, Date.now()) ? 0 : 1),
      usequestion: messageCount ?? 0,
      comefrom: contentConfigComefrom,
      source,
    }),
    'json',
  );
  const result = state === STATE_REQUEST_SUCCESS && Number(content?.code ?? -1) === 0 ? content.result : undefined;
  return {userType: Number(result?.usertype ?? 1), ...StartBubbles.readFirstPage(result?.content)};
};

/** Whether the host has sent the stock's price, and not only its name. Only the hosts of iPhones do. */
const hasQuote = () => {
  const {stockName, stockCode, currentPrice, limitUp} = VAGlobalStatus.hostConfig.stockInfo ?? {};
  return Platform.OS === 'ios' && Boolean(stockName && stockCode && currentPrice && limitUp);
};

/** Replaces the dots, whose id is `bubbleId`: with the answer to the host's question, or with what the user sees first. */
const initExtraBubble =
  (bubbleId: Id): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    const {userType, needSend} = await VAHistoryStore.checkIfNeedSendOperate();
    const {query, userid} = VAGlobalStatus.hostConfig;
    if (query) {
      dispatch(newClientMessage(query, {hasNoBubble: true, bubbleId}));
      dispatch(doRememberUserType(userType));
      return;
    }
    const first: UserPage = needSend ? await initUserType() : {userType};
    const isMoving = hasQuote() && (await dispatch(queryTimeSharingConfig(bubbleId)));
    await pause(StartBubbles.INTRO_MESSAGE_DISPATCH_DELAY);
    if (!isCurrent()) {
      return;
    }
    if (!isMoving) {
      dispatch(doShowFirst(bubbleId, first, needSend));
    }
    if (VAGlobalStatus.hostConfig.userid === userid) {
      dispatch(doRememberUserType(first.userType));
    }
  };

const doShowFirst =
  (bubbleId: Id, first: UserPage, isDue: boolean): Do =>
  (dispatch) => {
    const isKnown = [2, 3, 4].includes(first.userType);
    if (!isKnown) {
      dispatch(StartBubbles.createIntro(bubbleId, first));
    } else if (isDue) {
      dispatch(StartBubbles.createOperateBubbles(bubbleId, first));
    } else if (StartBubbles.hasNews()) {
      dispatch(StartBubbles.createPushBubble(bubbleId));
    } else {
      dispatch(doDeleteFlowerMessage(bubbleId));
      dispatch(StartBubbles.addDialogBubble());
    }
  };

const doRememberUserType =
  (userType: number): Do =>
  (dispatch) => {
    dispatch(doUpdateUserType(userType));
    VAHistoryStore.updateUserInfo(userType);
  };

const bottomContent = recordOrNothing({
  list: list(
    record({
      displaycontent: needed(words),
      ...eachOf(['askcontent', 'url', 'iscolor', 'type'], maybe(text)),
      id: maybe(id),
    }),
  ),
  input: maybe(record(eachOf(['displaycontent', 'askcontent'], needed(words)))),
});

/** Loads the labels above the input field, and the question that an empty field sends. */
export const createBottomLabels = (): Do<Promise<void>> => async (dispatch) => {
  const isCurrent = watchOpening();
  // While an agent is there, the label that ends the conversation must stay.
  dispatch(CustomerWebSocket.isOpen ? doUpdateInputBarLabelOriginData([]) : doClearInputBarLabelData());
  const {source, contentConfigComefrom} = VAGlobalStatus.hostConfig;
  const {state, content} = await requestByUrl(
    buildGetUrl(VAUrls.query_url, {
      op: 'getBottomContent',
      comefrom: getBottomSceneType(),
      platform: Platform.OS === 'ios' ? 'ios' : 'Android',
      source,
    }),
    'json',
  );
  if (state !== STATE_REQUEST_SUCCESS || !isCurrent()) {
    return;
  }
  const {list: rows = [], input} = bottomContent(content) ?? {};
  const labels = rows.map((label) => ({
    ...label,
    clickType: label.type === '1' ? LABEL_CLICK_TYPE_BUBBLE : LABEL_CLICK_TYPE_JUMP,
  }));
  const news = isStockInfoComefrom(String(contentConfigComefrom)) ? [] : [getReCommendLabel()];
  dispatch(doUpdateInputBarLabelOriginData([...news, ...labels]));
  if (input) {
    dispatch(doUpdateInputBarPlaceHolderData(input.displaycontent, input.askcontent));
  }
};
