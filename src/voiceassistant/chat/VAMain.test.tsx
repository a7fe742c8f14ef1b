/*
 * Renders the chat together with its windows over the sandbox and drives it as a user and the host
 * app would, by typing, pressing and raising events. `open` builds a new store and waits until the
 * chat has started, and `pass` moves the fake clock. The tests then look at the texts on the
 * screen or at the store. Some put their own `fetch` in front of the sandbox to hold back, refuse
 * or invent an answer.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, RefreshControl} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {MSG_LOGIN} from '../../core/EventNames';
import {hostEvent, raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {host} from '../../core/native/host.web';
import {openImageUpload} from '../../core/native/ImageUpload';
import {TYPE_IMAGE_VIEWER, TYPE_MODAL_NONE} from '../language/VAModalTypes';
import {deleteBookmarkData} from '../services/BookmarkDataProcessor';
import {
  type Bookmark,
  doShowImageViewer,
  doShowModalGuide,
  doUpdateInputBarLabelQueryData,
} from '../state/BottomSuggestionReducer';
import {reducers} from '../state/reducers';
import {VAModalHost} from './modals/VAModalHost';
import {VAMain} from './VAMain';

playSandbox();
// Without this, what one test has stored would still be there for the next.
beforeEach(() => AsyncStorage.clear());
// This undoes `jest.spyOn`, but not a `fetch` that a test has assigned directly.
afterEach(() => jest.restoreAllMocks());

/** In small steps, because an animation begins only after its view has been drawn. */
const pass = async (ms: number) => {
  // A time that is no multiple of 250 is rounded up: `pass(100)` moves the clock by 250 ms,
  // `pass(600)` by 750.
  for (let passed = 0; passed < ms; passed += 250) {
    await act(() => jest.advanceTimersByTimeAsync(250));
  }
};
const navigation = {isFocused: () => true};

const open = async () => {
  // `init` gives a function to dispatch, which the store takes only through thunk.
  const store = createStore(reducers, applyMiddleware(thunk));
  render(
    <Provider store={store}>
      <VAMain navigation={navigation} />
      <VAModalHost backCallback={() => {}} />
    </Provider>,
  );
  // The input field is drawn only once the history has loaded, so that time is waited out here.
  await pass(5000);
  // `getByLabelText` throws unless exactly one such field is there, so this fails while the
  // history loads. No time passes after the press; a test calls `pass` before it looks for the
  // answer.
  const write = (text: string) => {
    const field = screen.getByLabelText('question_input');
    fireEvent(field, 'focus');
    fireEvent.changeText(field, text);
    fireEvent.press(screen.getByLabelText('question_send'));
  };
  const typed = () => screen.getByLabelText('question_input').props.value;
  return {store, write, typed};
};
const count = (text: string | RegExp) => screen.queryAllByText(text).length;

// An empty field means that the question was taken. The second one comes 1000 ms after the first,
// is refused and stays typed, while the first still gets its one answer.
test('a question that comes too soon stays in the field', async () => {
  const {write, typed} = await open();
  write('哪些基金今年抗跌');
  expect(typed()).toBe('');
  await pass(1000);
  write('大盘');
  expect(typed()).toBe('大盘');
  await pass(6000);
  expect(count(/近一年里从高点跌得最少/)).toBe(1);
});

// An empty screen would also show no trace of the last user. So the new chat must answer a
// question as well.
test('the next user gets a chat of their own', async () => {
  const {write} = await open();
  write('客户王女士的基金');
  await pass(6000);
  GlobalData.userInfo.userId = '528100942';
  act(() => void raiseEvent(MSG_LOGIN));
  await pass(5000);
  expect(count(/王女士/)).toBe(0);
  write('哪些基金今年抗跌');
  await pass(6000);
  expect(count(/近一年里从高点跌得最少/)).toBe(1);
});

test('the next user does not wait for older questions that the last one has asked for', async () => {
  await open();
  const real = globalThis.fetch;
  // The request for older questions never settles, so the refresh can't end by itself. If the
  // spinner has gone after the login, the list must be a new one.
  globalThis.fetch = async (address, options) =>
    String(address).includes('hisData') ? new Promise(() => {}) : real(address, options);
  const isRefreshing = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  expect(isRefreshing()).toBe(true);
  GlobalData.userInfo.userId = '528100942';
  act(() => void raiseEvent(MSG_LOGIN));
  await pass(4000);
  expect(isRefreshing()).toBe(false);
});

test('nothing can be asked before the history has loaded', async () => {
  const {write} = await open();
  write('哪些基金今年抗跌');
  await pass(6000);
  act(() => void raiseEvent(MSG_LOGIN));
  // No time has passed since the login, so this look catches the chat while it is still loading.
  // The user id is the same as before, so the question comes back with the history.
  expect([screen.queryByLabelText('question_input'), count('哪些基金今年抗跌')]).toEqual([null, 0]);
  await pass(5000);
  expect([screen.queryByLabelText('question_input') !== null, count('哪些基金今年抗跌')]).toEqual([true, 1]);
});

test('the user learns that a picture reaches nobody, and the next user does not see it', async () => {
  // The picker does nothing here. The test plays the host and raises `sendImage` and `uploadDone`
  // itself.
  jest.spyOn(host.ImageUpload, 'open').mockReturnValue(undefined);
  await open();
  // Gives the number of pictures, of notices that nobody receives them, and of notices of a failed
  // upload.
  const choose = async () => {
    act(() => void raiseEvent(hostEvent('sendImage'), {imagePath: '/pages/covers/1.svg'}));
    act(() => void raiseEvent(hostEvent('uploadDone'), {resultCode: 0}));
    await pass(1000);
    return [screen.queryAllByLabelText('图片').length, count(/收不到图片/), count(/上传失败/)];
  };
  // This is called only once. The second pair of events therefore belongs to a choice begun before
  // the login, and must leave no trace.
  openImageUpload('');
  expect(await choose()).toEqual([1, 1, 0]);
  GlobalData.userInfo.userId = '528100943';
  act(() => void raiseEvent(MSG_LOGIN));
  await pass(5000);
  expect(await choose()).toEqual([0, 0, 0]);
});

test('a question that the server refuses to keep is not shown as kept', async () => {
  jest.spyOn(host.SmartOrder, 'isUserTemp').mockResolvedValue({result: false});
  const {store, write} = await open();
  write('有什么稳健的基金');
  await pass(6000);
  const kept = () => store.getState().BottomSuggestionReducer.bookmarkData.data.map(({question}) => question);
  const real = globalThis.fetch;
  // Only the request that adds a bookmark is refused; the others still reach the sandbox. The
  // second press runs with the real `fetch` and succeeds, so it was the refusal that kept the
  // question out.
  globalThis.fetch = async (address, options) =>
    String(address).includes('op=addquery') ? Response.json({code: 5}) : real(address, options);
  fireEvent.press(screen.getByLabelText('收藏'));
  await pass(100);
  expect(kept()).not.toContain('有什么稳健的基金');
  globalThis.fetch = real;
  fireEvent.press(screen.getByLabelText('收藏'));
  await pass(100);
  expect(screen.getByLabelText('已收藏')).toBeVisible();
  expect(kept()).toContain('有什么稳健的基金');
});

test('a question that was kept before is shown as kept, until it is deleted', async () => {
  const {store, write} = await open();
  // The question comes from the bookmarks that the store holds after the start, so its answer must
  // be marked without a press.
  const [kept] = store.getState().BottomSuggestionReducer.bookmarkData.data as [Bookmark];
  write(kept.question);
  await pass(6000);
  expect(screen.getByLabelText('已收藏')).toBeVisible();
  await act(async () => store.dispatch(deleteBookmarkData([kept])));
  expect(screen.getByLabelText('收藏')).toBeVisible();
});

test('a topic begins with its question, and there is always a way to reply', async () => {
  const real = globalThis.fetch;
  const asking = (sug_title: string, label: string) => ({
    source: 'topic',
    ans_type: 'DOUBLE_CHECK',
    sugArr: [{show_type: 'common', sug_title, sugs: [{sug: [{display_sug: label, click_sug: label}]}]}],
  });
  // The key is the `query` of a request. The first topic is on the screen without a press, so the
  // chat asks for 主动式 itself. From there each label is the next key: 稳健的 brings 您想投资多久？, whose
  // label 三年 brings the last topic, which has no labels but an `input_style`.
  const topics: Record<string, object> = {
    主动式: asking('您喜欢哪类基金？', '稳健的'),
    稳健的: asking('您想投资多久？', '三年'),
    三年: {
      source: 'topic',
      ans_type: 'DOUBLE_CHECK',
      txt: [{content: '{"answer":"每月投多少？"}'}],
      idx: [{type: 'txt', pos: [0]}],
      input_style: '{"style":"label"}',
    },
  };
  globalThis.fetch = async (address, options) => {
    const topic = topics[new URL(String(address)).searchParams.get('query') ?? ''];
    return topic ? Response.json({status_code: 0, question_id: 1, answer: [topic]}) : real(address, options);
  };
  const {typed} = await open();
  expect([count('您喜欢哪类基金？'), count('稳健的')]).toEqual([1, 1]);
  fireEvent.press(screen.getByText('稳健的'));
  await pass(6000);
  fireEvent.press(screen.getByText('三年'));
  await pass(6000);
  // The last topic waits for typing, so a press on 稳健的 puts it into the field instead of sending
  // it. `getByText` also demands that the words stand on the screen only once.
  fireEvent.press(screen.getByText('稳健的'));
  expect(typed()).toBe('稳健的');
  globalThis.fetch = real;
});

test('the back key closes a window, but leaves the chat with a picture', async () => {
  const {store} = await open();
  // The type of the current window tells whether the key was used on it: the guide goes, the
  // picture stays. The picture has to come last, because it is still open afterwards.
  const windowAfterBack = async (action: Parameters<typeof store.dispatch>[0]) => {
    act(() => void store.dispatch(action));
    act(() => void DeviceEventEmitter.emit('hardwareBackPress'));
    await pass(1000);
    return store.getState().BottomSuggestionReducer.currentModal.type;
  };
  expect(await windowAfterBack(doShowModalGuide())).toBe(TYPE_MODAL_NONE);
  expect(await windowAfterBack(doShowImageViewer('/pages/covers/1.svg'))).toBe(TYPE_IMAGE_VIEWER);
});

test('a tapped label asks its question instead of its text, and loses its dot', async () => {
  const {store} = await open();
  // `question` differs from `displaycontent`, so the answer shows which of the two was sent.
  const label = {
    displaycontent: '再筛选',
    question: '哪些基金今年抗跌',
    iscolor: '1',
    clickType: 'LABEL_CLICK_TYPE_FUTHER_FILTERING',
  };
  act(() => void store.dispatch(doUpdateInputBarLabelQueryData([label])));
  await pass(600);
  fireEvent.press(screen.getByText('再筛选'));
  await pass(6000);
  expect(count(/近一年里从高点跌得最少/)).toBe(1);
  // A label whose text stands in `bottomDots` has been tapped.
  expect(store.getState().LocalDataReducer.bottomDots).toEqual(['再筛选']);
});

test('news come one by one', async () => {
  await open();
  // No time passes between the two presses, so the second comes before the first has been
  // answered. It must not bring a second list.
  fireEvent.press(screen.getByText('重要推荐'));
  fireEvent.press(screen.getByText('重要推荐'));
  await pass(5000);
  expect(count('为您推荐以下消息：')).toBe(1);
  expect(count('再看一条')).toBe(1);
});

test.each([
  ['label', '{"list":[{"displaycontent":{"a":1}}]}'],
  ['tab', '{"assistantcontent":[{"title":{"a":1},"data":[[{"title":"大盘"}]]},{"title":"选基","data":[]}]}'],
  ['question', '{"assistantcontent":[{"title":"选基","data":[[{"title":{"a":1}}]]}]}'],
])('a %s with a record in place of its text does no harm to the rest', async (_, answer) => {
  // Every request gets the same answer, in a new `Response` each time because a body can be read
  // only once. React throws when it has to draw a record as text, so a record that got through
  // would take the input field with it.
  globalThis.fetch = async () => new Response(answer);
  const {typed} = await open();
  expect(typed()).toBe('');
});
