/*
 * Feeds the chat with server answers in which a field has been altered, and checks that it still
 * draws them. For each variant, the bubbles, the input bar and the windows are mounted on a new
 * store, and the action that belongs to the case fetches and shows the answer. Errors reported to
 * the boundary and suspicious texts on the screen go into one list, each with the name of the
 * change that caused it. That list must be empty at the end.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Provider, useSelector} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {changesOf} from '../../../sandbox/assistant/changesOf';
import {SUGGESTIONS} from '../../../sandbox/assistant/samples';
import {Boundary} from '../../tessara/Boundary';
import {Toast} from '../../tessara/Toast';
import {CustomerWebSocket, startCustomerWebSocket} from '../conversation/CustomerWebSocket';
import {querySuggestionCardData} from '../conversation/SuggestionCardDataProcessor';
import {createPushBubble} from '../conversation/startBubbles';
import {createBottomLabels} from '../conversation/VAInit';
import {doIQuorraQuery} from '../conversation/VAQueryService';
import {
  TYPE_BUBBLE_MESSAGE_CENTER,
  TYPE_BUBBLE_MESSAGE_CLIENT,
  TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION,
} from '../language/VABubbleTypes';
import {doOpenAssistant} from '../services/NativeInitActions';
import {doShowModalAddCondition} from '../state/addCondition';
import {doShowModalLabelFilter} from '../state/BottomSuggestionReducer';
import {doAddFlowerMessage} from '../state/BubbleMessageReducer';
import {doAddContentConfig} from '../state/ContentConfigReducer';
import {doUpdateUserId} from '../state/GlobalConfigReducer';
import {type Do, reducers, type VAState} from '../state/reducers';
import {BubbleRow} from './bubbles/BubbleRow';
import {InputBarTop} from './InputBarTop';
import {VAModalHost} from './modals/VAModalHost';

/**
 * Draws each bubble of the store directly, without a scrolling list that might leave out those
 * beyond the screen.
 */
const Bubbles = () =>
  useSelector(({BubbleMessageReducer}: VAState) => BubbleMessageReducer.messageList).map((bubble) => (
    <BubbleRow key={bubble.bubbleId} bubble={bubble} topSpace={0} height={40} delay={0} />
  ));

const query = (): Do => (dispatch) => void dispatch(doIQuorraQuery('http://localhost/query', 'bubble', true));
/**
 * Wraps a sample in a complete answer, so that the fields around the suggestions can be altered
 * too.
 */
const suggesting = (kind: keyof typeof SUGGESTIONS) => ({
  status_code: 0,
  question: '抗跌的基金',
  question_id: 1,
  answer: [{source: 'talk', sugArr: [{show_type: kind, ...SUGGESTIONS[kind]}]}],
  es: {expert_type: 'customer', connect_type: 0, hint: '找{{客服}}'},
});

/**
 * The id 'card' ties the three together. The configuration and the bubble are in the store before
 * the query starts.
 */
const showCard = (): Do => (dispatch) => {
  dispatch(doAddContentConfig('card'));
  dispatch(doAddFlowerMessage({bubbleId: 'card', bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION, content: []}));
  dispatch(querySuggestionCardData('card'));
};

/** Plays an agents' server that sends all its messages at once. */
const callAgent =
  (frames: unknown): Do =>
  (dispatch) => {
    // Has to replace the global class before `startCustomerWebSocket` runs, since that is when the
    // connection is made.
    globalThis.WebSocket = class {
      /**
       * 1 is the standard's value for an open connection.
       */
      readyState = 1;
      onopen?: () => void;
      onmessage?: (event: {data: string}) => void;
      constructor() {
        // The handlers can be assigned only after the constructor has returned, so the messages
        // wait for a microtask.
        queueMicrotask(() => {
          this.onopen?.();
          // `frames` is itself a field that may be altered. An array is unpacked by `flat`, and
          // anything else, even null, is sent as a single message instead of failing in the loop.
          for (const frame of [frames].flat()) {
            this.onmessage?.({data: JSON.stringify(frame)});
          }
        });
      }
      send() {}
      close() {}
    } as never;
    dispatch(startCustomerWebSocket());
  };

const message = {
  id: 1,
  model: 1,
  name: '研究所',
  logo: '//host/1.png',
  time: 1798000000,
  title: '周报',
  content: '摘要',
  artpic: '//host/2.png',
  url: 'https://host',
  style: {stockname: '远岫医药'},
};

/** What the servers send, the action that asks for it and shows it, and a text that must be seen then. */
const CASES: [string, object, (answer: any) => Do<unknown>, string][] = [
  ['suggestions', suggesting('common'), query, '您还可以问'],
  ['labels with windows', suggesting('tab_popup'), query, '规模'],
  ['labels that ask', suggesting('tag'), query, '债券型'],
  ['conditions', suggesting('tag_condition'), query, '成立满三年'],
  [
    'standing labels',
    {
      list: [{displaycontent: '今日热点', askcontent: '本周有什么热点', type: '1', iscolor: '1', id: 1, url: ''}],
      input: {displaycontent: '问问', askcontent: '大盘'},
    },
    createBottomLabels,
    '今日热点',
  ],
  [
    'cards of questions',
    {
      stocklist: ['朔岚'],
      assistantcontent: [
        {title: '选基', data: [[{title: '抗跌的', note: '1', type: '2', url: '', otherqueryinfo: 1}]]},
      ],
    },
    showCard,
    '朔岚抗跌的',
  ],
  [
    'the message centre',
    {
      code: 0,
      data: {
        unread: 4,
        decision: {name: '决策', logo: '', time: 1798000000, title: [{name: '龙虎榜', unread: 2}]},
        list: [message],
      },
    },
    () => createPushBubble(),
    '周报',
  ],
  [
    'agents',
    {
      user_id: 'u;1',
      channel: 'app',
      data: {
        user_overtime: 1,
        user_overinfo: '还在吗',
        customer_overtime: 1,
        customer_overinfo: '请稍等',
        robot_url: '',
      },
      frames: [
        {type: 'prompt', code: 1, info: 2},
        {type: 'allot', code: 1, customer_id: 7, name: '小雨'},
        {type: 'info', info: '您好'},
      ],
    },
    ({frames}) => callAgent(frames),
    '还在吗',
  ],
];

// One wrong field must not remove a bubble or the whole chat, and must not be shown as a text.
test.each(CASES)('any field of %s may hold nothing, a number, a word or a record', async (_, answer, ask, word) => {
  const failures: string[] = [];
  // Shared by all variants of a case: an altered field may rightly hide the text, but it has to be
  // seen at least once. Otherwise the test would pass with nothing drawn.
  let isRead = false;
  const report = jest.spyOn(Boundary, 'report');
  jest.spyOn(Toast, 'show').mockImplementation();
  // The unaltered answer goes first, so a failure that has nothing to do with a change is named as
  // such.
  for (const {what, changed} of [{what: 'nothing is wrong', changed: answer}, ...changesOf(answer)]) {
    // Makes a new response for each request, because a body can be read only once.
    globalThis.fetch = async () => Response.json(changed);
    const store = createStore(reducers, applyMiddleware(thunk));
    // Set anew in each round, so that an error is recorded under the present change.
    report.mockImplementation((error) => failures.push(`${what}: ${error}`));
    const {unmount} = render(
      <Provider store={store}>
        <Bubbles />
        <InputBarTop />
        <VAModalHost backCallback={() => {}} />
      </Provider>,
    );
    const look = async (action: Do<unknown> | Parameters<typeof reducers>[1], ms: number) => {
      await act(async () => {
        store.dispatch(action as Do);
        await jest.advanceTimersByTimeAsync(ms);
      });
      // Checked after each step, since a later window or message may cover or replace the text.
      isRead ||= screen.queryAllByText(word).length > 0;
      // These are the traces that a missing value, a failed calculation or a record leaves when it
      // is turned into a text.
      const wrong = screen.queryAllByText(/null|undefined|NaN|\[object/);
      failures.push(...wrong.map(({props}) => `${what}: ${props.children}`));
    };
    await look(doOpenAssistant(), 1000);
    // A new user each time. Otherwise the talk with an agent would begin with what was loaded for the last one.
    await look(doUpdateUserId(what), 0);
    // The wait is this long because the agents' case expects 还在吗, which comes only after the user
    // has been silent for a time.
    await look(ask(changed), 90_000);
    // Labels and conditions have windows of their own, which read the loaded data only once they
    // are open.
    await look(doShowModalLabelFilter('行业'), 500);
    await look(doShowModalAddCondition(), 500);
    unmount();
    // The connection is held outside the store and the screen, so unmounting alone doesn't
    // guarantee that it ends before the next round.
    CustomerWebSocket.close();
  }
  expect([isRead, failures]).toEqual([true, []]);
});

test('a bubble that can not be drawn says so, and the others stay', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const store = createStore(reducers, applyMiddleware(thunk));
  const said = {bubbleType: TYPE_BUBBLE_MESSAGE_CLIENT, direction: 'right', content: '大盘'} as const;
  store.dispatch(doAddFlowerMessage({...said, bubbleId: 'question'}));
  // The message centre can't draw null as its content. The bubble before it is sound and shows
  // whether the failure spreads.
  store.dispatch(doAddFlowerMessage({bubbleId: 'old', bubbleType: TYPE_BUBBLE_MESSAGE_CENTER, content: null}));
  render(
    <Provider store={store}>
      <Bubbles />
    </Provider>,
  );
  expect(screen.getByText('大盘')).toBeVisible();
  // The failed bubble is replaced by a notice in its own place.
  expect(screen.getByText('这条消息无法显示')).toBeVisible();
});
