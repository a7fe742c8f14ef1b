import {render, screen} from '@testing-library/react-native';
import {Provider, useSelector} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {AnswerBubble} from '../../src/voiceassistant/chat/bubbles/AnswerBubble';
import {answersOf, readAnswer} from '../../src/voiceassistant/conversation/readAnswer';
import {answerBubble} from '../../src/voiceassistant/conversation/readReply';
import {STATE_REQUEST_SUCCESS} from '../../src/voiceassistant/language/VAMessageStates';
import {type BubbleMessage, doAddFlowerMessages} from '../../src/voiceassistant/state/BubbleMessageReducer';
import {reducers, type VAState} from '../../src/voiceassistant/state/reducers';

const Bubble = () => {
  const bubble = useSelector(({BubbleMessageReducer}: VAState) => BubbleMessageReducer.messageList[0]);
  return bubble ? <AnswerBubble bubble={bubble} /> : null;
};

type Node = {type: string; props: {content?: string}; children?: (Node | string)[] | null};

/** The texts in a view, also those of its drawings, which have them as `content`. */
const textsIn = (node: Node | string | null): string[] => {
  if (node === null || typeof node === 'string') {
    return node ? [node] : [];
  }
  const texts = [node.props.content ?? '', ...(node.children ?? []).flatMap(textsIn)].filter(Boolean);
  return node.type === 'Text' ? [texts.join('')] : texts;
};

/** All texts of the answer, in their order. */
const texts = () => [screen.toJSON()].flat().flatMap((node) => textsIn(node as unknown as Node | null));

export const said = () => texts().join(' ');

/** For tests. Draws an answer of the query service as the chat does. `again` unmounts its bubble and draws it again. */
export const drawAnswer = (answer: object, change: Partial<BubbleMessage> = {}) => {
  const store = createStore(reducers, applyMiddleware(thunk));
  const content = {status_code: 0, question_id: 'q-1', question: '问题', answer: [answer]};
  const result = {state: STATE_REQUEST_SUCCESS, content} as const;
  const parsed = readAnswer(result, answersOf(result)[0]);
  store.dispatch(doAddFlowerMessages([{...answerBubble(parsed, 'bubble-1'), ...change}]));
  const draw = () =>
    render(
      <Provider store={store}>
        <Bubble />
      </Provider>,
    );
  let drawn = draw();
  return {
    store,
    leave: () => drawn.unmount(),
    again: () => {
      drawn.unmount();
      drawn = draw();
    },
    texts,
    /** What the bubble has stored, to have it again when it is drawn again. */
    kept: () => store.getState().BubbleMessageReducer.messageList[0]?.extraContent,
  };
};
