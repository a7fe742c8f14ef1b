/*
 * Opens the whole chat on a real Redux store with an emptied storage, and checks what a user then
 * sees: the first bubbles and labels, the history across visits and users, and what is left when
 * the servers are silent or send too little. `openChat` dispatches `init` and then passes fake
 * time, because `init` returns its closing function before the chat has begun. The helpers it
 * returns read the store anew at each call, so they also follow a chat that is opened again on the
 * same store. Tests that need other replies replace `globalThis.fetch`.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import * as Bubbles from '../language/VABubbleTypes';
import {saveConfigration} from '../services/VAHostBridge';
import {setMutedSetting} from '../services/VAStorage';
import {reducers} from '../state/reducers';
import {createPushBubble, readFirstPage} from './startBubbles';
import {VAHistoryStore} from './VAHistoryStore';
import {init} from './VAInit';
import {newClientMessage} from './VAQueryService';

playSandbox();
// Bubbles and usage are stored under the user's id, so one test's chat would otherwise turn up as
// history in the next.
beforeEach(() => AsyncStorage.clear());

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/**
 * Passing the store of an earlier visit opens the chat again with its state still in memory.
 * Without one, only the storage links the visits, as after a restart of the app.
 */
const openChat = async (store = createStore(reducers, applyMiddleware(thunk))) => {
  const close = store.dispatch(init());
  await pass(9000);
  const bubbles = () => store.getState().BubbleMessageReducer.messageList;
  /** What the chat's list does with bubbles that it has drawn. */
  const draw = async () => {
    // `insertBubble` stores `isShow: false`, and `getHistory` drops bubbles that still have it or
    // lack a height. Without these two calls a later visit would find no history.
    for (const {bubbleId} of bubbles()) {
      VAHistoryStore.updateHeight(bubbleId, 40);
      VAHistoryStore.updateBubbleShowState(bubbleId, true);
    }
    // Lets the queued storage writes finish before the test goes on.
    await pass(0);
  };
  const ask = async (question: string) => {
    store.dispatch(newClientMessage(question));
    // The wait comes before the drawing, so that the finished answer gets a height too, and not
    // only the question.
    await pass(9000);
    await draw();
  };
  const questions = () =>
    bubbles().flatMap(({bubbleType, content}) => (bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT ? content : []));
  const kinds = () => bubbles().map(({bubbleType}) => bubbleType);
  return {store, close, bubbles, ask, questions, kinds};
};

test('a chat begins with an introduction, labels and a hint', async () => {
  const {store, bubbles} = await openChat();
  const {BottomComponentReducer, BottomSuggestionReducer, ContentConfigReducer} = store.getState();
  const intro = bubbles().find(({introContent}) => introContent);
  // The greeting follows the time of day, so any of the four is accepted.
  expect(intro?.introContent).toMatch(/^(早上|中午|下午|晚上)好，我是你的股市助手投资助理$/);
  expect(BottomComponentReducer.showType).toBe('NOTE_SHOW_ALL_BOTTOM_BAR');
  expect(BottomSuggestionReducer.inputBarLabelData.origin.map(({displaycontent}) => displaycontent)).toEqual([
    '重要推荐',
    '今日热点',
  ]);
  expect(BottomSuggestionReducer.inputBarPlaceHolder.askcontent).toBe('哪些基金今年抗跌');
  expect(ContentConfigReducer.contentConfigList[0]?.contentConfig.titles).toEqual(['选基', '诊基', '看市场']);
});

test('the next visits show every bubble once, in the same order', async () => {
  const today = await openChat();
  await today.ask('本周有什么热点');
  await today.ask('哪些基金今年抗跌');
  // Only questions and answers are compared, as suggestions and other passing kinds are never
  // stored.
  const before = today
    .bubbles()
    .filter(({bubbleType}) =>
      [Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT, Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER].includes(bubbleType),
    );
  today.close();
  // The array is built first, so both visits are open before the first is checked. Each reads its
  // own store: one still holds today's state, the other knows only the storage.
  for (const visit of [await openChat(today.store), await openChat()]) {
    const kept = visit
      .bubbles()
      .filter(({isHistory, bubbleType}) => isHistory && bubbleType !== Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP);
    expect(kept.map(({bubbleId}) => bubbleId)).toEqual(before.map(({bubbleId}) => bubbleId));
    visit.close();
  }
});

test('another user sees nothing of a chat, and its own user finds it again', async () => {
  const {userInfo} = GlobalData;
  const first = await openChat();
  await first.ask('客户的秘密');
  first.close();
  GlobalData.userInfo = {userId: 'another', userName: '另一位'};
  // The next chat runs on the same store, so both the state and the stored records must keep the
  // users apart.
  first.store.dispatch({type: RESET_FOR_NEXT_USER});
  const next = await openChat(first.store);
  expect(next.questions()).toEqual([]);
  await next.ask('大盘');
  next.close();
  GlobalData.userInfo = userInfo;
  // This store is new, so the question can only come from the storage.
  expect((await openChat()).questions()).toEqual(['客户的秘密']);
});

test('unread messages do not appear in a chat that began while a slow host was told of them', async () => {
  const {store, close, kinds} = await openChat();
  const real = globalThis.fetch;
  globalThis.fetch = async (address, options) =>
    String(address).includes('msgCenter')
      ? Response.json({code: 0, data: {unread: 1, list: [{id: 1, title: '周报'}]}})
      : real(address, options);
  // The promise never settles, so the bubble is still waiting for the host when the chat closes.
  host.PushModule = {clearRedPointState: () => new Promise(() => {})};
  store.dispatch(createPushBubble());
  await pass(100);
  close();
  await openChat(store);
  // `kinds` belongs to the first visit but reads the shared store, so it shows the new chat.
  expect(kinds()).not.toContain(Bubbles.TYPE_BUBBLE_MESSAGE_CENTER);
  store.dispatch(createPushBubble());
  await pass(9000);
  // The host still hasn't replied. The bubble must come without it.
  expect(kinds()).toContain(Bubbles.TYPE_BUBBLE_MESSAGE_CENTER);
  host.PushModule = undefined;
});

test('the chat begins after a while even if the query service stays silent', async () => {
  globalThis.fetch = () => new Promise(() => {});
  const {store, kinds} = await openChat();
  // With the 9 seconds in `openChat`, the bar must be there after 12 seconds, and the card after
  // 24.
  await pass(3000);
  expect(store.getState().BottomComponentReducer.showType).toBe('NOTE_SHOW_ALL_BOTTOM_BAR');
  await pass(12_000);
  expect(kinds().at(-1)).toBe(Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION);
});

test('without labels from the servers, the chat still begins with an introduction', async () => {
  // Without a record, `init` would store one with the present time, and the first page wouldn't be
  // asked for. A time in 1970 makes it due. User type 1 then leads to the introduction.
  const usage = {dayCount: 1, lastTimeStamp: 1, userType: 1, messageCount: 3};
  await AsyncStorage.setItem(`userInfo${GlobalData.userInfo.userId}`, JSON.stringify(usage));
  const real = globalThis.fetch;
  globalThis.fetch = async (address, options) =>
    new URL(String(address)).searchParams.get('op') === 'getFirstPageConfig'
      ? Response.json({code: 0, result: {usertype: 1, content: {labels: null}}})
      : real(address, options);
  const {bubbles} = await openChat();
  expect(bubbles().at(-1)?.introContent).toMatch(/投资助理$/);
});

test('an empty question keeps its place among the ranked ones', () => {
  const questions = [{title: '甲'}, {}, null, {showtitle: '乙'}];
  expect(readFirstPage({questions})?.questions?.map(({title, showtitle}) => title ?? showtitle)).toEqual([
    '甲',
    undefined,
    undefined,
    '乙',
  ]);
});

test('answers are not read out during a topic, and are again after it', async () => {
  // Until the user has chosen, answers aren't read out at office hours. The test must not depend on the time.
  await setMutedSetting(true);
  await saveConfigration({muted: true});
  const real = globalThis.fetch;
  const topic = {
    source: 'topic',
    ans_type: 'DOUBLE_CHECK',
    txt: [{content: '您想投资多久？'}],
    idx: [{type: 'txt', pos: [0]}],
    input_style: '{"style":"label"}',
    sugArr: [{show_type: 'common', sugs: [{sug: [{display_sug: '三年', click_sug: '三年'}]}]}],
  };
  // The request with `["active"]` starts the topic. The reply to 三年 is the same answer as
  // `NORMAL`, which asks nothing back and so ends it.
  globalThis.fetch = async (address, options) => {
    const {searchParams} = new URL(String(address));
    if (searchParams.get('direct_mode') === '["active"]') {
      return Response.json({status_code: 0, answer: [topic]});
    }
    return searchParams.get('query') === '三年'
      ? Response.json({status_code: 0, answer: [{...topic, ans_type: 'NORMAL'}]})
      : real(address, options);
  };
  const {store, ask, kinds} = await openChat();
  // `muted` is true here when answers are read out, contrary to what the word suggests.
  const isLoud = () => store.getState().GlobalConfigReducer.muted;
  expect([isLoud(), store.getState().BottomComponentReducer.showType]).toEqual([false, 'NOTE_SHOW_INPUTBARTOP_ONLY']);
  await ask('三年');
  expect([isLoud(), store.getState().BottomComponentReducer.showType]).toEqual([true, 'NOTE_SHOW_ALL_BOTTOM_BAR']);
  expect(kinds()).not.toContain(Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION);
});
