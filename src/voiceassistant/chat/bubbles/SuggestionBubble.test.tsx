/*
 * Renders the suggestions bubble on a store with the app's reducers, once with stock questions
 * waiting in `VAGlobalStatus`. It follows one tap through to the message list and back to the
 * shared list.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {STATE_FLOWER_BUBBLE_SUCCESS, TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION} from '../../language/VABubbleTypes';
import {reducers} from '../../state/reducers';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';
import {SuggestionBubble} from './SuggestionBubble';

playSandbox();

test("questions about a stock's price move replace the last suggestions, and each is offered once", () => {
  // Has to be set before `render`, as the bubble reads this list only when it mounts.
  VAGlobalStatus.timeSharing = ['涨停', '放量'].map((word, i) => ({
    asktitle: `为什么${word}`,
    showtitle: `为什么${word}？`,
    index: i + 1,
  }));
  // The answer brings a suggestion of its own, so that the test can show it being displaced.
  const sug = [{click_sug: '大盘', display_sug: '大盘怎么样'}];
  const bubble = {
    bubbleId: 'last',
    bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
    bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
    source: 'talk',
    content: {isLastAnswer: true, bubbleSugData: {title: '您还可以问', content: [{sug}]}},
  };
  const store = createStore(reducers, applyMiddleware(thunk));
  render(
    <Provider store={store}>
      <SuggestionBubble bubble={bubble} />
    </Provider>,
  );
  expect(screen.getByText('下列内容可能对你有帮助')).toBeVisible();
  expect(screen.queryByText('大盘怎么样')).toBeNull();
  fireEvent.press(screen.getByText('为什么涨停？'));
  // The message is the `asktitle`, without the question mark of the text that was tapped.
  expect(store.getState().BubbleMessageReducer.messageList[0]?.content).toBe('为什么涨停');
  expect(VAGlobalStatus.timeSharing.map(({showtitle}) => showtitle)).toEqual(['为什么放量？']);
});
