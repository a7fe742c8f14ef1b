/*
 * Opens, taps and closes the assistant's windows as a user would, with `VAModalHost` mounted on a
 * store that has the real reducers. Before each test a new store and screen are made, and the
 * helpers read them through the shared `store` variable, so they work only inside a test. The
 * windows move on Jest's fake clock: after an action, a test has to let time pass before it looks
 * at the result. What counts is both what is on the screen and what is left in the store.
 */
import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {raiseEvent} from '../../../core/events';
import {host} from '../../../core/native/host.web';
import {answersOf, readAnswer} from '../../conversation/readAnswer';
import {getSuggestionData} from '../../conversation/SuggestionDataProcessor';
import {MODAL_SHOW_FEEDBACK, RESET_FOR_NEXT_USER} from '../../language/VAActionTypes';
import {TYPE_BUBBLE_MESSAGE_FLOWER} from '../../language/VABubbleTypes';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../../language/VAMessageStates';
import {TYPE_MODAL_NONE} from '../../language/VAModalTypes';
import {doOpenAssistant} from '../../services/NativeInitActions';
import {loadDataSourceFromServer} from '../../services/StrategyProcessor';
import {
  doClickItemCondition,
  doClickSectionCondition,
  doShowModalAddCondition,
  doUpdateAddCondition,
} from '../../state/addCondition';
import {
  doShowFeedBackModal,
  doShowModalBookmark,
  doShowModalDde,
  doShowModalGuide,
  doShowModalLabelFilter,
  doShowSettingsModal,
  doUpdateBookmarkData,
  doUpdateLabelFilterData,
} from '../../state/BottomSuggestionReducer';
import {doAddFlowerMessage} from '../../state/BubbleMessageReducer';
import {HIDE_MODAL} from '../../state/chatEvents';
import {reducers} from '../../state/reducers';
import {BOOKMARKS, menuList} from '../InputMenuConfig';
import {guideStocks} from './guideStocks';
import {VAModalHost} from './VAModalHost';

playSandbox();

let store: ReturnType<typeof open>;
const open = () => {
  const made = createStore(reducers, applyMiddleware(thunk));
  render(
    <Provider store={made}>
      <VAModalHost backCallback={() => {}} />
    </Provider>,
  );
  return made;
};
beforeEach(() => {
  store = open();
});
afterEach(() => jest.restoreAllMocks());

/**
 * The async variant also lets promises settle between timers, so even `pass(0)` completes work
 * that waits for a resolved promise. `act` then applies the React updates that came of it.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * `void` drops what the dispatch returns. A thunk may return a promise, and `act` would then
 * become asynchronous and need an await.
 */
const show = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
/**
 * Lists the questions posted to the robot, in order. Messages with another operation give an empty
 * array, which `flatMap` drops.
 */
const asked = () =>
  store
    .getState()
    .VARobotReducer.messages.flatMap(({operation, content}) =>
      operation === 'appQuestion' ? (content as {question: string}).question : [],
    );
const isThere = (text: string) => screen.queryByText(text) !== null;

/**
 * The code is derived from the name, so equal names make the same stock. An empty market makes it
 * incomplete.
 */
const stock = (name: string, marketid = '33') => ({stockname: name, stockcode: `c-${name}`, marketid});

// With three followed stocks, two defaults fill the five places. 甲 without a market fails the
// check for completeness, so 乙 comes first and four defaults follow. The second 甲 has the same
// code and market as the first and is skipped.
test.each([
  ['nobody follows any', [], ['中国平安', '格力电器', '贵州茅台', '招商银行', '京东方A']],
  ['three are followed', [stock('甲'), stock('乙'), stock('丙')], ['甲', '乙', '丙', '中国平安', '格力电器']],
  ['some lack their market', [stock('甲', ''), stock('乙')], ['乙', '中国平安', '格力电器', '贵州茅台', '招商银行']],
  ['one comes twice', [stock('甲'), stock('甲')], ['甲', '中国平安', '格力电器', '贵州茅台', '招商银行']],
])('the samples speak of five stocks when %s', (_, followed, names) => {
  expect(guideStocks(followed).map(({stockname}) => stockname)).toEqual(names);
});

test('a sample is asked once, with its stock, and the guide closes', async () => {
  jest.spyOn(host.SmartOrder, 'isUserTemp').mockResolvedValue({result: true});
  show(loadDataSourceFromServer() as never);
  show(doShowModalGuide());
  await pass(600);
  // This is the sample of type 11: (11 - 1) % 5 is 0, so it takes the first stock, and as 11 is
  // odd, it takes the name. Nobody follows a stock here, so the first is the default 中国平安.
  fireEvent.press(screen.getByText('中国平安的净利润增长率'));
  await pass(500);
  // Comparing the whole list also proves that the question was not posted twice.
  expect(asked()).toEqual(['中国平安的净利润增长率']);
  expect(isThere('使用攻略')).toBe(false);
});

test('a window that takes the place of a closing one stays', async () => {
  show(doShowModalGuide());
  await pass(600);
  act(() => void raiseEvent(HIDE_MODAL));
  await pass(100);
  // The guide is still sliding out. As the type changes, it is unmounted, and its cleanup finds
  // another opening in the store and leaves it alone. An unconditional `doHideModal` there would
  // take the settings away.
  show(doShowSettingsModal());
  await pass(1000);
  expect([isThere('使用攻略'), isThere('语音播报')]).toEqual([false, true]);
});

const hide = () => act(() => void raiseEvent(HIDE_MODAL));
const tapBeside = () => fireEvent.press(screen.getByLabelText('关闭'));
const openAgain = () => show(doShowSettingsModal());
/**
 * Both actions share one `act`, so React renders after the second, and the settings window can
 * stay mounted from one user to the next. It must then notice the new opening by the record, not
 * by being mounted.
 */
const signIn = () =>
  act(() => {
    store.dispatch({type: RESET_FOR_NEXT_USER});
    store.dispatch(doShowSettingsModal());
  });
/** In tests an animation with the native driver ends after one frame. */
const [partOut, away] = [() => pass(8), () => pass(600)];

// Each row lists functions, not results, so that they run one after another once the window has
// been opened for the first time.
test.each([
  ['opened again while it stands there', [away, openAgain]],
  ['opened again while it comes in', [openAgain]],
  ['opened again while it slides out', [away, hide, partOut, openAgain]],
  ['opened again twice while it slides out', [away, tapBeside, partOut, openAgain, partOut, openAgain]],
  ['opened again in the moment it is told to close', [away, hide, openAgain]],
  ['opened again after it has gone', [away, hide, away, openAgain]],
  ['opened by the next user at once', [away, signIn]],
  ['opened by the next user while it slides out for the last one', [away, hide, partOut, signIn]],
])('a window stays and can be closed, %s', async (_, events) => {
  openAgain();
  for (const event of events) {
    // Some events are synchronous and some return a promise; awaiting suits both.
    await event();
  }
  // Long enough for a slide that was already under way to end. If it still removed the window by
  // then, the next line would fail.
  await pass(1000);
  expect(isThere('语音播报')).toBe(true);
  // A window that stays must not be stuck either: the new opening has to accept a close of its own
  // and leave the store empty.
  tapBeside();
  await pass(1000);
  expect([isThere('语音播报'), store.getState().BottomSuggestionReducer.currentModal.type]).toEqual([
    false,
    TYPE_MODAL_NONE,
  ]);
});

test('a window leaves nothing behind when its screen goes while it slides out', async () => {
  openAgain();
  await away();
  hide();
  // After 8 ms the slide has begun but not ended, so its end can't be what clears the store.
  await partOut();
  // Unmounting stops the movement, which then reports that it did not finish. The cleanup of the
  // effect clears the store instead; without it, the window would be open again when the screen
  // returns.
  screen.unmount();
  expect(store.getState().BottomSuggestionReducer.currentModal.type).toBe(TYPE_MODAL_NONE);
});

test('labels are offered group by group, whatever their names are', async () => {
  const labels = (...texts: string[]) => texts.map((text) => ({display_sug: text, click_sug: text}));
  // A group without a name, one whose name is a number and which has two equal labels, and one
  // without labels.
  const sugs = [
    {index: null, sug: labels('无名')},
    {index: 2026, sug: labels('今年', '今年')},
    {index: '行业', sug: null},
  ];
  const content = {status_code: 0, answer: [{sugArr: [{show_type: 'tab_popup', sugs}]}]};
  const result = {state: STATE_REQUEST_SUCCESS, content} as const;
  const answer = readAnswer(result, answersOf(result)[0]);
  const {labelFilterDatas} = store.dispatch(getSuggestionData(answer, 'first') as never) as any;
  show(doUpdateLabelFilterData(labelFilterDatas));
  // The window is opened with the name as a text, though the answer held the number 2026.
  show(doShowModalLabelFilter('2026'));
  await pass(600);
  // The nameless group gets no tab, the number has become a text, and the group without labels
  // keeps its tab.
  expect(screen.getAllByRole('tab').map((tab) => within(tab).getByText(/./).props.children)).toEqual(['2026', '行业']);
  // Two labels have the same text, so a query for a single one would throw. The last match is
  // pressed.
  fireEvent.press(screen.getAllByText('今年').at(-1) as never);
  await pass(600);
  expect(isThere('今年')).toBe(false);
});

test('a window that fails leaves nothing over the chat', () => {
  // React logs an error that a boundary catches, which would only clutter the output here.
  jest.spyOn(console, 'error').mockImplementation();
  // The bare action lacks what `doShowFeedBackModal` would supply, so the window can't be drawn.
  // The second opening must be cleared as well, not just the first.
  show({type: MODAL_SHOW_FEEDBACK} as never);
  show({type: MODAL_SHOW_FEEDBACK} as never);
  expect(store.getState().BottomSuggestionReducer.currentModal.type).toBe(TYPE_MODAL_NONE);
});

test('a reason counts for the answer that was judged, even if others have come since', async () => {
  const answers = ['1', '2'].map((bubbleId) =>
    doAddFlowerMessage({bubbleId, bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER, direction: 'left'}),
  );
  answers.forEach(show);
  // The judged answer is the older one. Taking the last message instead would change the flag of
  // '2'.
  show(doShowFeedBackModal('1', 'kefu'));
  await pass(600);
  fireEvent.press(screen.getByText('答非所问'));
  await pass(0);
  const {messageList} = store.getState().BubbleMessageReducer;
  // The flag goes for '1' and stays for '2'. The slice leaves out whatever was added behind the
  // two.
  expect(messageList.map(({extraContent}) => extraContent?.showFeedBackView).slice(0, 2)).toEqual([false, true]);
});

test('large orders are shown even if some of their fields are missing', async () => {
  const bought = {time: '14:56:21', dealMoney: '3944000', dealCount: 500, avaCost: 78.88, direction: '买入'};
  // The first order is complete, the second has a record for its time and an amount with a unit,
  // and the third has nothing but a count.
  show(doShowModalDde([bought, {time: {}, dealMoney: '2万', direction: '卖出'}, {dealCount: '3手'}]));
  await pass(600);
  // 3944000 is divided by 10000 and shown with two decimals, as 394.40万. '2万' and '3手' are no
  // plain numbers and appear unchanged. The colour follows the direction, with a neutral one where
  // it is missing.
  const colours = ['394.40万', '2万', '3手'].map(
    (text) => StyleSheet.flatten(screen.getByText(text).props.style).color,
  );
  expect(colours).toEqual(['#e93030', '#009900', '#323232']);
});

test('the options of a condition close by a tap beside them, and are closed at the next opening', async () => {
  const labels = [{label: '规模', query: ['大于2亿', '大于10亿']}];
  show(doUpdateAddCondition([{sug: [{display_sug: '基金', click_sug: '基金情况', labels}]}]));
  show(doShowModalAddCondition());
  const tap = async () => {
    await pass(400);
    show(doClickSectionCondition({section: 0, row: 0, topSpace: 0}));
  };
  await tap();
  // The release on the title stands for a touch outside the list of options.
  fireEvent(screen.getByText('基金情况'), 'responderRelease');
  expect(isThere('大于2亿')).toBe(false);
  await tap();
  show(doClickItemCondition({index: 1}));
  // Opens the options once more, so that the window is confirmed and closed while they are open.
  await tap();
  fireEvent.press(screen.getByText('确认'));
  await pass(500);
  show(doShowModalAddCondition());
  const {backgroundColor} = StyleSheet.flatten(screen.getByRole('button', {name: /规模/}).props.style);
  // The chosen 大于10亿 is still there and the other option is not: the choice outlives the closing,
  // the open list doesn't.
  expect([isThere('大于10亿'), isThere('大于2亿'), backgroundColor]).toEqual([true, false, '#f5f5f5']);
});

test('the switch for reading out is stored by the host, and does not change the other one', async () => {
  host.TalvoHost.saveDatatoApp('configuration', '{"shakeable":"true","muted":"true"}');
  show(doShowSettingsModal());
  await pass(300);
  // Read after the opening, because the expected value is the opposite of what the store holds
  // just before the press.
  const {muted} = store.getState().GlobalConfigReducer;
  fireEvent.press(screen.getByRole('switch'));
  // Lets the asynchronous saving finish before the stored text is read.
  await pass(0);
  expect(JSON.parse((await host.TalvoHost.getDatafromApp('configuration')) ?? '')).toEqual({
    shakeable: 'true',
    muted: String(!muted),
  });
});

describe('saved questions', () => {
  // Two of them were kept after the list was loaded, so they have no id yet.
  const questions = ['甲', '乙', '丙'].map((question, i) => ({question, question_id: i === 1 ? 'q-1' : '-1'}));
  beforeEach(async () => {
    show(doOpenAssistant());
    show(doShowModalBookmark());
    // The list is put in directly, so the tests know exactly which questions there are.
    show(doUpdateBookmarkData(questions, STATE_REQUEST_SUCCESS, Date.now()));
    await pass(600);
  });
  const left = () => questions.map(({question}) => question).filter(isThere);
  const ticks = () => screen.getAllByRole('checkbox', {checked: true}).length;

  test('are asked again by a tap', async () => {
    fireEvent.press(screen.getByText('乙'));
    await pass(500);
    expect([asked(), isThere('我的问句')]).toEqual([['乙'], false]);
  });

  test('open once for two taps before a slow host answers, and not again after they were closed', async () => {
    // The first call is answered after 300 ms, the second after 900 ms. `shift` runs when the call
    // is made, so the order of the taps decides.
    const waits = [300, 900];
    jest
      .spyOn(host.SmartOrder, 'isUserTemp')
      .mockImplementation(() => new Promise((answer) => setTimeout(answer, waits.shift(), {result: false})));
    // `beforeEach` has already opened the window, so it has to go first.
    hide();
    await away();
    const open = menuList.find(({id}) => id === BOOKMARKS)?.run;
    show(open?.() as never);
    show(open?.() as never);
    // At 400 ms just the first answer has come, and it opens nothing, since a second tap followed
    // it. At 1000 ms the second has come too, and the window is there.
    await pass(400);
    expect(isThere('我的问句')).toBe(false);
    await pass(600);
    expect(isThere('我的问句')).toBe(true);
    hide();
    // Any opening still to come would show up within this time.
    await pass(2000);
    expect(isThere('我的问句')).toBe(false);
  });

  test('stay where they are when the editing begins and ends', () => {
    const row = screen.getByText('丙');
    for (const button of ['编辑', '完成']) {
      fireEvent.press(screen.getByText(button));
      // Compares the element itself, not its text: a row that was mounted anew would be another
      // element.
      expect(screen.getByText('丙') === row).toBe(true);
    }
  });

  test("are asked for again when they couldn't be loaded", async () => {
    show(doUpdateBookmarkData([], STATE_REQUEST_FAILED, Date.now() + 1));
    await pass(100);
    fireEvent.press(screen.getByText('重新试试'));
    // Leaves time for the new request; its success must replace the failure that was set above.
    await pass(1000);
    expect(store.getState().BottomSuggestionReducer.bookmarkData.state).toBe(STATE_REQUEST_SUCCESS);
  });

  test('are deleted many at once, and the ticks go with the editing', async () => {
    fireEvent.press(screen.getByText('编辑'));
    fireEvent.press(screen.getByText('全选'));
    // Three questions and the box for choosing all of them make four.
    expect(ticks()).toBe(4);
    fireEvent.press(screen.getByText('甲'));
    fireEvent.press(screen.getByText('删除(2)'));
    // 甲 and 丙 share the id '-1', yet only 丙 is deleted. Deleting by the id alone would have
    // removed 甲 as well. The button shows no number again, because no tick is left.
    expect([left(), isThere('完成'), isThere('删除')]).toEqual([['甲'], true, true]);
    fireEvent.press(screen.getByText('甲'));
    fireEvent.press(screen.getByText('完成'));
    fireEvent.press(screen.getByText('编辑'));
    // `ticks` can't be used here, as `getAllByRole` throws when it finds nothing.
    expect(screen.queryAllByRole('checkbox', {checked: true})).toEqual([]);
    await pass(0);
  });
});
