/*
 * Sends questions through the query service with `fetch` replaced by scripted replies, and checks
 * both the chat that results and the parameters that were sent. `open` starts a chat on a real
 * store and maps each question's text to its reply; small builders make those replies in the
 * servers' format. `textOf` turns each bubble into a short string, so that a whole chat can be
 * compared as a list, with … for an answer still awaited. Time is fake, and several tests depend
 * on exact gaps between questions. The record of sent parameters is shared by all tests, and a
 * later request with the same text replaces the earlier entry.
 */
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData} from '../../core/GlobalData';
import * as Bubbles from '../language/VABubbleTypes';
import {MESSAGE_SENDING_TYPE_INPUT} from '../language/VAConstants';
import {doOpenAssistant, waitForConfiguration} from '../services/NativeInitActions';
import {doUpdateRecommendData} from '../state/BottomSuggestionReducer';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {doUpdateDuolunStatus} from '../state/DuolunReducer';
import {doUpdateOtherQuestion} from '../state/GlobalConfigReducer';
import {type Do, reducers} from '../state/reducers';
import {initCommendDataIfNeed, queryCommendData} from './ReCommendDataProcessor';
import {insertHistoryMessage, newClientMessage} from './VAQueryService';

playSandbox();

/**
 * The async form also lets promises settle between timers, which a reply needs on its way from
 * `fetch` to the chat.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/**
 * The answer has one part, at place 0. Place 7 has none and must be skipped, so each test that
 * keeps this `idx` checks that as well. `more` comes last and can replace any field.
 */
const said = (text: string, more: object = {}) => ({
  source: 'talk',
  ans_type: 'NORMAL',
  txt: [{content: JSON.stringify({answer: text})}],
  idx: [{type: 'txt', pos: [0, 7]}],
  ...more,
});
/**
 * Its `answer` isn't shown but asked as the next question, so `redirect('R')` needs an entry `R`
 * among the replies, or the second request fails.
 */
const redirect = (question: string) => ({ans_type: 'REDIRECT', txt: [{content: JSON.stringify({answer: question})}]});
const reply = (...answer: unknown[]) => ({status_code: 0, question_id: 17, question: '问', answer});
/**
 * Each question is both the text on the suggestion and the text that a tap sends.
 */
const suggesting = (sug_title: string, ...questions: string[]) => ({
  sugArr: [
    {show_type: 'common', sug_title, sugs: [{sug: questions.map((one) => ({display_sug: one, click_sug: one}))}]},
  ],
});

/** The parameters with which each question was sent. */
const asked: Record<string, URLSearchParams> = {};

/** Opens a chat. The questions in `replies` are answered; any other fails as if the phone were offline. */
const open = async (replies: Record<string, unknown>, delays: Record<string, number> = {}) => {
  const store = createStore(reducers, applyMiddleware(thunk));
  const close = store.dispatch(doOpenAssistant());
  // Time must pass before the `await` below, because fake timers don't advance while a test is
  // waiting.
  await pass(3000);
  await waitForConfiguration();
  // Replaced only after the opening, so that the requests made until then don't meet the scripted
  // replies.
  globalThis.fetch = async (address) => {
    const params = new URL(String(address)).searchParams;
    // Requests without a question, such as those for news or older questions, get the reply under
    // the empty key.
    const query = params.get('query') ?? '';
    // Noted before anything can fail, so a test can check the parameters of a question that gets
    // no reply.
    asked[query] = params;
    if (delays[query]) {
      await pause(delays[query]);
    }
    // Tests for the key and not the value, since `null` is one of the scripted replies.
    if (!(query in replies)) {
      throw new Error('offline');
    }
    return Response.json(replies[query]);
  };
  const ask = (text: string, options = {}) => store.dispatch(newClientMessage(text, options));
  const chat = () => store.getState().BubbleMessageReducer.messageList.map(textOf);
  return {store, ask, chat, close};
};
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * For example, a suggestion bubble becomes `猜你想问: 甲,怎么了`, from the title and the first entry's
 * questions.
 */
const textOf = ({bubbleType, bubbleState, content}: BubbleMessage): string => {
  if (bubbleState === Bubbles.STATE_FLOWER_BUBBLE_ISLOADING) {
    return '…';
  }
  if (bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION) {
    const {title, content: entries} = content.bubbleSugData;
    return `${title}: ${entries[0].sug.map(({display_sug}: {display_sug: string}) => display_sug).join()}`;
  }
  const text = Array.isArray(content) ? content[0].content.content : content;
  // `{"answer":"A"}` gives A, and `{"card":1}`, which has no answer, gives 卡片. Text that isn't
  // JSON, such as a question, stays as it is.
  return text.startsWith('{') ? (JSON.parse(text).answer ?? '卡片') : text;
};

/**
 * Shown when a reply came but can't be used. `LOST` is for a request that failed.
 */
const TOO_HARD = '抱歉, 你说的话对我来说太难了, 让我去问问我的主人, 下次告诉你';
const LOST = '哎呀, 网络好像断了, 你再问一次呗';

// Each row holds a name, the replies by question, and the bubbles expected below 问. In the second
// row the answers are R1, A, R2, B; X and Y take the place of R1 and Z that of R2, which gives X,
// Y, A, Z, B. A failed redirect is reported only if there is nothing else to show.
test.each<[string, Record<string, unknown>, string[]]>([
  [
    'redirects keep their places',
    {问: reply(said('A'), redirect('R'), said('B')), R: reply(said('C'))},
    ['A', 'C', 'B'],
  ],
  [
    'one redirect leads to two answers, another to one',
    {
      问: reply(redirect('R1'), said('A'), redirect('R2'), said('B')),
      R1: reply(said('X'), said('Y')),
      R2: reply(said('Z')),
    },
    ['X', 'Y', 'A', 'Z', 'B'],
  ],
  ['a redirect that fails says so', {问: reply(redirect('R'))}, [LOST]],
  ['a redirect that names nothing', {问: reply({ans_type: 'REDIRECT'})}, [TOO_HARD]],
  ['a redirect that fails beside an answer says nothing', {问: reply(said('A'), redirect('R'))}, ['A']],
  ['a card has no text of its own', {问: reply(said('', {txt: [{content: '{"card":1}'}]}))}, ['卡片']],
  [
    'an answer that repeats its suggestions',
    {问: reply(said('试试', {sug_title: '试试', ...suggesting('试试', '甲')}))},
    ['试试: 甲'],
  ],
  [
    'two lists of suggestions',
    {问: reply(said('A', {sugArr: [...suggesting('一', '甲').sugArr, ...suggesting('二', '乙').sugArr]}))},
    ['A', '一: 甲', '二: 乙'],
  ],
  ['null in place of a reply', {问: null}, [TOO_HARD]],
  ['a web page in place of a reply', {问: '<html>'}, [TOO_HARD]],
  ['null in place of an answer', {问: reply(null)}, []],
  [
    'null between the records',
    {
      问: reply(
        said('A', {
          idx: [null, {type: 'txt', pos: [0]}],
          sugArr: [null, {show_type: 'tag', sugs: [null, {index: 7, sug: [null]}]}],
        }),
      ),
    },
    ['A'],
  ],
  ['a place beyond the parts', {问: reply(said('A', {idx: [{type: 'txt', pos: [3]}, {type: 'none'}]}))}, []],
  ['a status as text', {问: {...reply(said('A')), status_code: '0'}}, ['A']],
  ['another status', {问: {status_code: 3}}, [TOO_HARD]],
  ['a phone that is offline', {}, [LOST]],
])('an answer in the chat: %s', async (_, replies, shown) => {
  const {store, ask, chat} = await open(replies);
  ask('问');
  // The question and the dots appear at once, before any time has passed.
  expect(chat()).toEqual(['问', '…']);
  await pass(5000);
  expect(chat()).toEqual(['问', ...shown]);
  // One reply can become several bubbles, and changes and stored records find a bubble by its id.
  // Two with the same id would overwrite each other in the history.
  const ids = store.getState().BubbleMessageReducer.messageList.map(({bubbleId}) => bubbleId);
  expect(new Set(ids).size).toBe(ids.length);
});

test('each answer stands under its question, whichever comes first', async () => {
  const {ask, chat} = await open({一: reply(said('甲')), 二: reply(said('乙'))}, {一: 6000});
  ask('一');
  // Long enough for the next question not to count as a second tap.
  await pass(1500);
  ask('二');
  await pass(2500);
  // After 4 seconds 二 is answered, while the reply to 一 needs 6. Its dots must keep their place
  // above.
  expect(chat()).toEqual(['一', '…', '二', '乙']);
  await pass(9000);
  expect(chat()).toEqual(['一', '甲', '二', '乙']);
});

test('two taps are one question, and dots are seen for two seconds', async () => {
  const {ask, chat} = await open({问: reply(said('答'))});
  ask('问');
  // The second tap at 1499 ms is ignored. The reply is there at once, yet the dots still show at
  // 1979 ms and have gone by 2079 ms.
  await pass(1499);
  ask('问');
  expect(chat()).toEqual(['问', '…']);
  await pass(480);
  expect(chat()).toEqual(['问', '…']);
  await pass(100);
  expect(chat()).toEqual(['问', '答']);
  // Only 580 ms after the ignored tap, this question counts, so an ignored tap doesn't start the
  // interval anew.
  ask('问');
  expect(chat()).toEqual(['问', '答', '问', '…']);
});

test('an answer that comes after the chat was closed is dropped', async () => {
  const {ask, chat, close} = await open({问: reply(said('答'))});
  ask('问');
  close();
  await pass(5000);
  // The late answer changes nothing, so even the dots stay in the list.
  expect(chat()).toEqual(['问', '…']);
});

test('the engine that asks back gets the reply: before the others if it was typed, alone if it was tapped', async () => {
  // No question has a reply here. Only the sent parameters matter.
  const {store, ask} = await open({});
  ask('无');
  expect([asked.无?.get('direct_mode'), asked.无?.get('prefer_mode')]).toEqual([null, null]);
  store.dispatch(doUpdateDuolunStatus({ansType: 'QUERY_ANS_TYPE_DOUBLE_CHECK', source: 'zhengu'}));
  await pass(1500);
  ask('点 了');
  await pass(1500);
  ask('写 了', {sendType: MESSAGE_SENDING_TYPE_INPUT, params: {secondary_intent: '"a&b"'}});
  // The tapped question is sent without its space, hence the key 点了, while the typed one keeps it.
  // The `&` must survive the encoding of the address.
  expect(asked.点了?.get('direct_mode')).toBe('["zhengu"]');
  expect(asked['写 了']?.get('prefer_mode')).toBe('["zhengu"]');
  expect(asked['写 了']?.get('secondary_intent')).toBe('"a&b"');
});

test("the host's questions are offered once, below the first suggestions", async () => {
  const {store, ask, chat} = await open({问: reply(said('A', suggesting('猜你想问', '甲'))), 再问: reply(said('B'))});
  // Only the first entry holds a usable question. The other two must be dropped without an error.
  store.dispatch(doUpdateOtherQuestion(['{"question":"怎么了"}', '{"question":null}', 'no JSON']));
  ask('问');
  await pass(5000);
  ask('再问');
  await pass(5000);
  expect(chat()).toEqual(['问', 'A', '猜你想问: 甲,怎么了', '再问', 'B']);
});

test('older questions come above the chat, the oldest on top', async () => {
  // The time may be text or a number. The entries that are null or have no question are left out,
  // and 1000 must stand above 2000.
  const older = [{question: '昨天', his_time: '2000'}, null, {question: '前天', his_time: 1000}, {his_time: 3000}];
  const {store, ask, chat} = await open({问: reply(said('A')), '': {answer: older}});
  ask('问');
  await pass(5000);
  await store.dispatch(insertHistoryMessage(5000));
  expect(chat()).toEqual(['前天', '昨天', '问', 'A']);
});

test('the news engine is asked for news, and told the last question', async () => {
  const {store, ask} = await open({问: reply(said('A')), '': reply(said('新闻'))});
  ask('问');
  await pass(5000);
  await store.dispatch(queryCommendData());
  expect(asked['']?.get('direct_mode')).toBe('["information"]');
  // 17 is the `question_id` that `reply` puts in each answer.
  expect(JSON.parse(asked['']?.get('log_info') ?? '').other_info.preQuestionId).toBe(17);
});

test.each<() => Do<Promise<unknown>>>([queryCommendData, initCommendDataIfNeed])(
  'news that come after a change of user are dropped',
  async (load) => {
    const {store} = await open({'': reply(said('新闻'))});
    // Not awaited yet, so that the user changes while the request is under way. The late news must
    // not replace what was loaded for B.
    const isDone = store.dispatch(load());
    GlobalData.userInfo = {userId: 'B', userName: 'b'};
    store.dispatch(doUpdateRecommendData(['of B']));
    await isDone;
    expect(store.getState().BottomSuggestionReducer.reCommendData).toEqual(['of B']);
  },
);

test('a group of conditions without a text of its own is named by what it asks', async () => {
  const sug = [{click_sug: '市盈率', labels: [{label: '小于20'}]}];
  const sugs = [{type: 'xuangu_index', index: '加条件', use_display: 0, sug}];
  const {store, ask} = await open({选股: reply(said('甲', {sugArr: [{show_type: 'tab_popup', sugs}]}))});
  ask('选股');
  await pass(5000);
  // The group brings no display text, so its key comes from `click_sug`.
  expect(store.getState().BottomSuggestionReducer.addConditionData.data[0]?.sug).toMatchObject([{key: '市盈率'}]);
});

test('only the labels of the newest answer are shown', async () => {
  const tag = (name: string) => ({sugArr: [{show_type: 'tab_popup', sugs: [{index: name}]}]});
  const {store, ask} = await open({一: reply(said('甲', tag('旧'))), 二: reply(said('乙', tag('新')))});
  // The first answer arrives after about 2 seconds and the second after about 3.5, so 旧 must give
  // way to 新.
  ask('一');
  await pass(1500);
  ask('二');
  await pass(6000);
  const labels = store.getState().BottomSuggestionReducer.inputBarLabelData.query;
  expect(labels.map(({displaycontent}) => displaycontent)).toEqual(['问点别的', '新']);
});

test('a question for help opens the guide, in place of an answer', async () => {
  const {store, ask, chat} = await open({});
  ask('不会', {bubbleId: 'waiting'});
  // Checked without passing time: the guide opens on the question itself, not on a reply.
  expect(chat()).toHaveLength(2);
  expect(store.getState().BottomSuggestionReducer.currentModal.type).toBe('TYPE_MODAL_GUIDE');
});
