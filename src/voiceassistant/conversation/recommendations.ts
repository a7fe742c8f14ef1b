import {DeviceEventEmitter} from 'react-native';
import {newId} from '../language/newId';
import {
  STATE_FLOWER_BUBBLE_SUCCESS,
  TYPE_BUBBLE_MESSAGE_DIALOG,
  TYPE_SUB_BUBBLE_PLAIN_TXT,
} from '../language/VABubbleTypes';
import {LOCAL} from '../language/VASources';
import {watchOpening} from '../services/NativeInitActions';
import {doUpdateRecommendData} from '../state/BottomSuggestionReducer';
import {
  type BubbleMessage,
  doAddFlowerMessages,
  doUpdateBubbleListLayoutScrollLock,
} from '../state/BubbleMessageReducer';
import type {Do} from '../state/reducers';
import {queryCommendData} from './ReCommendDataProcessor';
import type {ParsedAnswer} from './readAnswer';
import {answerBubble, speak} from './readReply';
import {getSuggestionData} from './SuggestionDataProcessor';
import {doCloseLastAnswer, doOfferLater} from './VAQueryService';

const introduction = (): BubbleMessage => ({
  content: [{type: TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: '为您推荐以下消息：'}}],
  direction: 'left',
  source: LOCAL,
  bubbleId: newId(),
  bubbleType: TYPE_BUBBLE_MESSAGE_DIALOG,
  bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
});

/** Shows the next important news, and asks for more when there are none left. */
export const doShowNextNews = (): Do<Promise<void>> => async (dispatch, getState) => {
  const isCurrent = watchOpening();
  dispatch(doUpdateBubbleListLayoutScrollLock(true));
  DeviceEventEmitter.emit('newMessageSending');
  const waiting = () => getState().BottomSuggestionReducer.reCommendData as ParsedAnswer[];
  const hasNews = waiting().length > 0 || (await dispatch(queryCommendData()));
  const [news, ...others] = waiting();
  if (!news || !isCurrent()) {
    return;
  }
  dispatch(doUpdateRecommendData(others));
  dispatch(doCloseLastAnswer());
  speak(news);
  const suggested = dispatch(getSuggestionData(news, newId()));
  const bubbles = [
    ...(hasNews ? [introduction()] : []),
    {...answerBubble(news, newId()), showFeedBackView: false},
    ...suggested.bubbleDatas,
  ];
  dispatch(doAddFlowerMessages(bubbles));
  await dispatch(doOfferLater(suggested, bubbles.length));
};
