/*
 * Takes the first item off the news list in the store, has it read out if the user wants that, and
 * adds it to the chat with its suggestions. If the list is empty, a query is awaited first, with
 * dots in the chat meanwhile. The remaining items go back into the store, so the next call shows
 * the next one.
 */
import type {Id} from '../../core/ids';
import {newId} from '../language/newId';
import {
  STATE_FLOWER_BUBBLE_SUCCESS,
  TYPE_BUBBLE_MESSAGE_DIALOG,
  TYPE_BUBBLE_MESSAGE_FLOWER,
  TYPE_SUB_BUBBLE_PLAIN_TXT,
} from '../language/VABubbleTypes';
import {LOCAL} from '../language/VASources';
import {watchOpening} from '../services/NativeInitActions';
import {doUpdateRecommendData} from '../state/BottomSuggestionReducer';
import {
  type BubbleMessage,
  doAddFlowerMessages,
  doDeleteFlowerMessage,
  doUpdateBubbleListLayoutScrollLock,
} from '../state/BubbleMessageReducer';
import type {Do} from '../state/reducers';
import {queryCommendData} from './ReCommendDataProcessor';
import type {ParsedAnswer} from './readAnswer';
import {answerBubble, speak} from './readReply';
import {getSuggestionData} from './SuggestionDataProcessor';
import {doAddDots, doCloseLastAnswer, doOfferLater} from './VAQueryService';

const introduction = (bubbleId: Id): BubbleMessage => ({
  content: [{type: TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: '为您推荐以下消息：'}}],
  direction: 'left',
  source: LOCAL,
  bubbleId,
  bubbleType: TYPE_BUBBLE_MESSAGE_DIALOG,
  bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
});

/** Shows the next important news, and asks for more when there are none left. */
export const doShowNextNews = (): Do<Promise<void>> => async (dispatch, getState) => {
  // Must be taken before the query, because the check after the await asks whether this opening is
  // still the current one.
  const isCurrent = watchOpening();
  dispatch(doUpdateBubbleListLayoutScrollLock(true));
  dispatch(doCloseLastAnswer());
  // A function, because the list has to be read again after the query.
  const waiting = () => getState().BottomSuggestionReducer.reCommendData as ParsedAnswer[];
  const firstId = newId();
  let hasNews = waiting().length > 0;
  if (!hasNews) {
    dispatch(doAddDots(firstId));
    hasNews = await dispatch(queryCommendData());
  }
  if (!isCurrent()) {
    return;
  }
  const [news, ...others] = waiting();
  // The list was empty at the start too, so the dots were added and must go.
  if (!news) {
    dispatch(doDeleteFlowerMessage(firstId));
    return;
  }
  dispatch(doUpdateRecommendData(others));
  speak(news);
  const suggested = dispatch(getSuggestionData(news, newId()));
  // The first bubble must carry `firstId`, the id of any dots. The introduction takes it if there
  // is one, otherwise the news does.
  const bubbles = [
    ...(hasNews ? [introduction(firstId)] : []),
    {...answerBubble(news, hasNews ? newId() : firstId), showFeedBackView: false},
    ...suggested.bubbleDatas,
  ];
  dispatch(doAddFlowerMessages(bubbles, {bubbleId: firstId, bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER}));
  await dispatch(doOfferLater(suggested, bubbles.length));
};
