/*
 * Checks how the chat's message list changes as questions, answers and cards arrive, and what is
 * passed on to the stored history. Short creators build the actions, and `after` reduces them from
 * a new state. The reducer also depends on `VAGlobalStatus`, which is shared by the tests and
 * therefore set up again before each one.
 */
import {
  TYPE_BUBBLE_MESSAGE_FLOWER as ANSWER,
  TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION as CARD,
  TYPE_BUBBLE_MESSAGE_CLIENT as QUESTION,
} from '../language/VABubbleTypes';
import {BOOKMARK_CLIENT_STATUS_MARKED, BOOKMARK_CLIENT_STATUS_UNKNOWN} from '../language/VAConstants';
import {
  addHistoryAction,
  type BubbleMessage,
  BubbleMessageReducer,
  doAddClientMessage,
  doAddFlowerMessage,
  doAddFlowerMessages,
  doDeleteFlowerMessage,
  doUpdateFlowerMessageExtraContent,
} from './BubbleMessageReducer';
import {initStatus, VAGlobalStatus} from './VAGlobalStatus';

type Action = Parameters<typeof BubbleMessageReducer>[1];

/**
 * Inserts and updates land in one list, in the order of the calls.
 */
const stored: [unknown, Partial<BubbleMessage>][] = [];

beforeEach(() => {
  initStatus();
  stored.length = 0;
  VAGlobalStatus.history = {
    init() {},
    insertBubble: (...entry) => stored.push(entry),
    updateBubble: (...entry) => stored.push(entry),
  };
});

/**
 * The content equals the id, so a test can name a message, its text and its place in the list with
 * one string.
 */
const bubble = (bubbleId: string, bubbleType: string, more?: Partial<BubbleMessage>): BubbleMessage => ({
  bubbleId,
  bubbleType,
  direction: bubbleType === QUESTION ? 'right' : 'left',
  content: bubbleId,
  ...more,
});
const question = (text: string) => doAddClientMessage(bubble(text, QUESTION));
const answer = (id: string) => doAddFlowerMessage(bubble(id, ANSWER));
const card = (id: string) => doAddFlowerMessage(bubble(id, CARD));
const after = (...actions: Action[]) =>
  actions.reduce(BubbleMessageReducer, BubbleMessageReducer(undefined, {type: 'none'} as never));
const ids = ({messageList}: ReturnType<typeof after>) => messageList.map(({bubbleId}) => bubbleId);

test('below a card of questions, asking for them adds nothing, and a second card only shakes the first one', () => {
  // The steps call the reducer directly from here, since `after` would begin with an empty chat
  // again.
  const standing = after(card('K'));
  const asked = BubbleMessageReducer(standing, question('热门问句'));
  expect([ids(asked), asked.timestamp]).toEqual([['K'], standing.timestamp]);
  const offered = BubbleMessageReducer(asked, card('L'));
  expect([ids(offered), offered.extraInfo]).toEqual([['K'], {infoType: 'ACTION_JITTER', bubbleId: 'K'}]);
});

test('only the newest question can be saved, and it shows whether it is saved already', () => {
  // The saved text equals the content of the second question; the first has no match.
  VAGlobalStatus.bookmarkData = [{question: 'Q2', question_id: 7}];
  const {messageList} = after(question('Q1'), answer('A'), question('Q2'));
  expect(messageList.map(({bookmark}) => bookmark)).toEqual([
    BOOKMARK_CLIENT_STATUS_UNKNOWN,
    undefined,
    BOOKMARK_CLIENT_STATUS_MARKED,
  ]);
});

test('one part of an answer asks for a rating, and none does after the next question', () => {
  const [first, second] = ['1', '2'].map((id) => bubble(id, ANSWER, {bubbleState: 'loading'})) as [
    BubbleMessage,
    BubbleMessage,
  ];
  const asked = [question('Q1'), doAddFlowerMessage(first), question('Q2'), doAddFlowerMessage(second)];
  // The first part takes the id of the loading dots that it replaces, and the second gets a new
  // one, such as "1" and "1b".
  const answers = [first, second].map((dots) =>
    doAddFlowerMessages([bubble(dots.bubbleId as string, ANSWER), bubble(`${dots.bubbleId}b`, ANSWER)], dots),
  );
  // The answers may arrive in either order. The copy matters because `reverse` works in place:
  // without it, both rounds would run the reversed order.
  for (const inTurn of [answers, [...answers].reverse()]) {
    const judged = after(...asked, ...inTurn).messageList.filter(({extraContent}) => extraContent?.showFeedBackView);
    expect(judged.map(({bubbleId}) => bubbleId)).toEqual(['2']);
  }
});

test('the parts of an answer replace its loading dots, in their order', () => {
  const dots = bubble('x', ANSWER, {bubbleState: 'loading'});
  // Arguments are evaluated before `after` reduces anything, so the clock moves between the
  // creation of the dots' action and that of Q2. It needs Jest's fake timers.
  const later = (text: string) => {
    jest.advanceTimersByTime(1500);
    return question(text);
  };
  const state = after(
    question('Q1'),
    doAddFlowerMessage(dots),
    later('Q2'),
    doAddFlowerMessages([bubble('x', ANSWER), bubble('y', ANSWER)], dots),
  );
  expect(ids(state)).toEqual(['Q1', 'x', 'y', 'Q2']);
  // Both parts count as new, although the list grows by only one message because x takes the place
  // of the dots.
  expect(state.addNewMessagesLength).toBe(2);
  // A missing time becomes 0 and fails the strict comparison below. The new part y has to fit
  // between x and the later Q2.
  const [, x = 0, y = 0, q2 = 0] = state.messageList.map(({timeStamp}) => timeStamp);
  expect(x < y && y < q2).toBe(true);
  // When the chat is restored the next day, it asks for no rating of them.
  expect(stored.at(-2)?.[1].extraContent?.showFeedBackView).toBe(false);
});

test('the rating bar goes from the newest answers, back to the last one that showed it, but not from restored ones', () => {
  const restored = {type: 'any', upcomingMessage: bubble('old', ANSWER, {isHistory: true, extraContent: {}})};
  // The last answer arrives with its bar already off, so the update must reach back past it and
  // the question to answer 1. The id -1 belongs to no message here.
  const state = after(
    addHistoryAction([restored], 1),
    answer('1'),
    question('Q'),
    doAddFlowerMessages([bubble('2', ANSWER, {showFeedBackView: false})]),
    doUpdateFlowerMessageExtraContent(-1, ANSWER, 'showFeedBackView', false),
  );
  // The restored answer came with an empty `extraContent`, so undefined shows that the update left
  // it alone.
  expect(state.messageList.map(({extraContent}) => extraContent?.showFeedBackView)).toEqual([
    undefined,
    false,
    undefined,
    false,
  ]);
});

// Objects are merged key by key, undefined changes nothing, and a plain text replaces what was
// held.
test.each([
  [{b: 2}, {a: 1, b: 2}],
  [undefined, {a: 1}],
  ['x', 'x'],
])('what a view remembers grows by %j', (value, held) => {
  const state = after(
    answer('1'),
    doUpdateFlowerMessageExtraContent('1', ANSWER, 'k', {a: 1}),
    doUpdateFlowerMessageExtraContent('1', ANSWER, 'k', value),
  );
  expect(state.messageList[0]?.extraContent?.k).toEqual(held);
});

// The action carries only the id, so the type has to tell the two apart. If both were deleted the
// list would be empty, and if neither were, "x" would stand twice.
test('deleting an answer leaves a card with the same id', () => {
  expect(ids(after(answer('x'), card('x'), doDeleteFlowerMessage('x')))).toEqual(['x']);
});
