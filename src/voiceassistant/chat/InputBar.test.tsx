/*
 * Plays whole conversations with the real InputBar on fake timers: the tests type, tap and raise
 * host events, then look at the field, at the suggestions and at the questions found in the Redux
 * store. Most tests work on a new store that beforeEach makes; the one about half-typed questions
 * brings the app's own store. The part that records speech is replaced by a stub, which notes its
 * commands in mockCommands and lets a test end the recording through mockStop. Time moves only
 * through pass, so the waits have to fit the delays of the bar: 500 ms for a typing pause, 250 ms
 * for the row to leave.
 */
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState, type AppStateStatus} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {MSG_LOGIN} from '../../core/EventNames';
import {hostEvent, raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import type {SpeechEnd} from '../../core/native/host.types';
import {host} from '../../core/native/host.web';
import {setLogout} from '../../core/session';
import {OPERATION_APP_QUESTION, OPERATION_UPDATE_INPUT_BAR_HINT} from '../language/RobotOperations';
import {VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR, VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU} from '../language/VAConstants';
import {doOnMessage} from '../services/VARobotMessageBridge';
import {doUpdateInputBarPlaceHolderData} from '../state/BottomSuggestionReducer';
import {CLOSE_SPEECH, PASTE_TO_TEXT_INPUT} from '../state/chatEvents';
import {doUpdateVAMainBottomShowType} from '../state/LayoutStateReducer';
import {reducers} from '../state/reducers';
import {store as appStore} from '../state/store';
import {InputBar} from './InputBar';

// Runs once, before the first render, and so for all tests below.
playSandbox();

/** The commands that the host's listening view has got, and the function with which a test has it answer. */
const mockCommands: string[] = [];
let mockStop: (end: SpeechEnd) => void;
jest.mock('./SpeechWaveView', () => {
  // The factory can't use the imports of this module, so it gets React for itself.
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react');
  return {
    SpeechWaveView: ({ref, onStopSpeech}: {ref: React.Ref<object>; onStopSpeech: typeof mockStop}) => {
      // Set again at each render, so a test calls the callback of the latest render, not an
      // outdated one.
      mockStop = onStopSpeech;
      useImperativeHandle(ref, () => ({command: (name: string) => mockCommands.push(name)}));
      return null;
    },
  };
});

let store: ReturnType<typeof open>;
let played: ReturnType<typeof playNavigation>;
/**
 * The default store is made anew at each call, so nothing typed in one test reaches the next. A
 * test that passes a store shares it with whoever else uses it. The navigation is new each time
 * too, and `played` belongs to the last opening.
 */
const open = (made = createStore(reducers, applyMiddleware(thunk))) => {
  played = playNavigation();
  render(
    <NavigationContext.Provider value={played.navigation as never}>
      <Provider store={made}>
        <InputBar />
      </Provider>
    </NavigationContext.Provider>,
  );
  return made;
};

beforeEach(() => {
  // Emptied in place, because restoreAllMocks knows nothing of this plain array.
  mockCommands.length = 0;
  store = open();
  // The call itself returns nothing. As on a phone, the answer comes later as an event, here after
  // 200 ms. Tests that need a late answer replace this implementation.
  jest
    .spyOn(host.TalvoSpeech, 'checkRecordPermission')
    .mockImplementation(() => void setTimeout(() => raiseEvent(hostEvent('checkSpeech'), {result: 'success'}), 200));
});
afterEach(() => jest.restoreAllMocks());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/** First the row makes way, then the panel grows. */
const panelOpens = async () => {
  // 300 ms is enough for the row's 250 ms. The panel is mounted only when this act ends, so its
  // growing needs a wait of its own.
  await pass(300);
  await pass(400);
};
const field = () => screen.getByLabelText('question_input');
const button = () => screen.getByLabelText('question_send');
/**
 * The focus must come first: it makes the button send instead of listen, and suggestions are shown
 * only for a focused field.
 */
const typeIn = (text: string) => {
  fireEvent(field(), 'focus');
  fireEvent.changeText(field(), text);
};
/**
 * Reads the store of beforeEach, in the order of the messages. Messages with other operations are
 * left out, so an empty list means that nothing was asked.
 */
const asked = () =>
  store
    .getState()
    .VARobotReducer.messages.filter(({operation}) => operation === OPERATION_APP_QUESTION)
    .map(({content}) => content);

test('suggestions come at the first pause and stay until the next; a tap on one only fills the field', async () => {
  typeIn('抗跌');
  // 400 ms is short of the 500 ms pause; the 200 ms below bring it to 600.
  await pass(400);
  expect(screen.queryByText('哪些基金今年抗跌')).toBeNull();
  await pass(200);
  // This starts a new pause but leaves the old suggestions up, so the tap still finds one. The tap
  // must also stop the new pause, or suggestions would return within the 1000 ms.
  fireEvent.changeText(field(), '抗跌的');
  fireEvent.press(screen.getByText('哪些基金今年抗跌'));
  await pass(1000);
  expect(field().props.value).toBe('哪些基金今年抗跌');
  expect([asked(), screen.queryByText('哪些基金今年抗跌')]).toEqual([[], null]);
});

test('the field is empty after a question, and blanks alone are not asked', () => {
  typeIn('  ');
  fireEvent.press(button());
  typeIn('大盘');
  fireEvent.press(button());
  expect(field().props.value).toBe('');
  expect(asked()).toEqual([{question: '大盘', input_type: 'MESSAGE_SENDING_TYPE_INPUT'}]);
});

test('an empty field sends what its hint names, unless the hint wants more to be typed', () => {
  const sendEmpty = () => {
    fireEvent(field(), 'focus');
    fireEvent.press(button());
  };
  // Four sendings, two questions: the first finds no hint, and the last finds one marked as extra,
  // which isn't sent alone.
  sendEmpty();
  act(() => void store.dispatch(doUpdateInputBarPlaceHolderData('试试问大盘', '今天大盘如何')));
  sendEmpty();
  // The question is a number here, yet it must be asked as the string '600888'.
  const content = {hintList: ['试试问代码'], question: 600888, sendMode: 1};
  act(() => void store.dispatch(doOnMessage({operation: OPERATION_UPDATE_INPUT_BAR_HINT, content})));
  sendEmpty();
  act(() => void store.dispatch(doUpdateInputBarPlaceHolderData('补充条件', 'A', true)));
  sendEmpty();
  expect(asked()).toEqual(['今天大盘如何', '600888'].map((question) => ({question, input_type: 'input_recommend'})));
});

test('a hint for a condition leaves the typed text as it is, and its question is added when the text is sent', () => {
  typeIn('j');
  act(() => void store.dispatch(doUpdateInputBarPlaceHolderData('补充条件', '医药基金', true)));
  expect(field().props.value).toBe('j');
  typeIn('近一年');
  expect(field().props.value).toBe('近一年');
  fireEvent.press(button());
  // Blanks don't count as an addition, so the question of the hint isn't sent by itself.
  typeIn('  ');
  fireEvent.press(button());
  expect(asked()).toEqual([{question: '医药基金;近一年', input_type: 'MESSAGE_SENDING_TYPE_INPUT'}]);
});

test('a suggestion that is chosen and then changed gets the question of the hint once', async () => {
  act(() => void store.dispatch(doUpdateInputBarPlaceHolderData('补充条件', '医药基金', true)));
  typeIn('抗跌');
  await pass(600);
  fireEvent.press(screen.getByText('哪些基金今年抗跌'));
  // The changed suggestion is still joined with the hint's question by one semicolon, and that
  // question must not appear a second time.
  fireEvent.changeText(field(), `${field().props.value}的`);
  fireEvent.press(button());
  expect(asked()).toMatchObject([{question: '医药基金;哪些基金今年抗跌的'}]);
});

test.each([
  ['emptied', () => fireEvent.changeText(field(), '')],
  ['sent', () => fireEvent.press(button())],
])("the suggestions for a text that was %s don't stand over the next one", async (_, leave) => {
  // After 600 ms the suggestions are already up and must be taken away. After 400 ms they are
  // still to come: a timer left running would fire 100 ms into the next wait. That wait is only
  // 400 ms, so the new text can't have brought suggestions of its own.
  for (const paused of [600, 400]) {
    typeIn('抗跌');
    await pass(paused);
    leave();
    fireEvent.changeText(field(), '大盘');
    await pass(400);
    expect(screen.queryByText('哪些基金今年抗跌')).toBeNull();
    fireEvent.changeText(field(), '');
  }
});

test('a suggestion without a question leaves the field as it is', () => {
  typeIn('大盘');
  // Both kinds are tried because each changes the text in its own way, one by adding a condition,
  // the other by adding a suggestion.
  for (const type of ['suggestionItem', 'addCondition']) {
    act(() => void raiseEvent(PASTE_TO_TEXT_INPUT, {type, text: null}));
  }
  expect(field().props.value).toBe('大盘');
});

test('what a suggestion has put into the field can be sent at once; then the button listens again', async () => {
  // The field never gets the focus here, so it is the pasted text alone that makes the button
  // send.
  act(() => void raiseEvent(PASTE_TO_TEXT_INPUT, {type: 'suggestionItem', text: '市盈率小于20'}));
  fireEvent.press(button());
  expect(asked()).toMatchObject([{question: '市盈率小于20'}]);
  await speak();
  await panelOpens();
  expect(mockCommands).toEqual(['show']);
});

test('a half-typed question is there again at the next opening and after a new login, but not for another user', () => {
  // The first round finds the field empty and leaves a text, the second finds that text. The bar
  // is unmounted in between, so only the store can have kept it.
  for (const left of ['', '客户王女士的持仓']) {
    screen.unmount();
    open(appStore);
    expect(field().props.value).toBe(left);
    typeIn('客户王女士的持仓');
  }
  // Read before the logout, so that the same user can sign in again below.
  const {userId} = GlobalData.userInfo;
  act(() => setLogout());
  expect(field().props.value).toBe('');
  const signIn = (user: string) => {
    // The id is set before the event, so whoever hears of the login already finds the new user.
    GlobalData.userInfo.userId = user;
    act(() => void raiseEvent(MSG_LOGIN));
  };
  signIn(userId);
  expect(field().props.value).toBe('客户王女士的持仓');
  signIn('another');
  expect(field().props.value).toBe('');
});

/**
 * Two taps before the answer ask the host twice, and two answers come. Only the first may open the
 * panel, which is why the tests expect a single 'show'.
 */
const speak = async () => {
  fireEvent.press(button());
  fireEvent.press(button());
  await pass(200);
};

test('what was said is asked once, even if the host reports it twice', async () => {
  await speak();
  await panelOpens();
  expect(mockCommands).toEqual(['show']);
  // Both reports fall into one act, so the second arrives before React has rendered anything for
  // the first.
  act(() => {
    mockStop({content: '本周热点', type: 0});
    mockStop({content: '本周热点', type: 1});
  });
  await pass(200);
  expect(asked()).toEqual([{question: '本周热点', input_type: 'MESSAGE_SENDING_TYPE_VOICE'}]);
  expect(button()).toBeVisible();
});

test('a panel that is closed while it opens does not listen', async () => {
  await speak();
  await pass(300);
  // The panel is there but still growing, so 'show' hasn't been sent yet. Words that arrive after
  // the closing must not be asked either.
  await pass(100);
  act(() => void raiseEvent(CLOSE_SPEECH));
  act(() => mockStop({content: '客户的话', type: 1}));
  await pass(1000);
  expect([mockCommands.at(-1), mockCommands.includes('show'), asked()]).toEqual(['close', false, []]);
});

test('if the bar is removed while it listens, the listening ends and no panel stays open', async () => {
  await speak();
  await panelOpens();
  screen.unmount();
  expect(mockCommands).toEqual(['show', 'close']);
  expect(store.getState().LayoutStateReducer.vaMain.showType).toBe(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR);
});

test.each([
  ['allows it only after a minute', 1],
  ['taps again because the phone has not answered', 2],
])('the assistant listens once if the user %s', async (_, taps) => {
  // Now the host never answers by itself; the test raises the answer when it wants it.
  jest.mocked(host.TalvoSpeech.checkRecordPermission).mockImplementation(() => {});
  for (let i = 0; i < taps; i += 1) {
    fireEvent.press(button());
    await pass(60_000);
  }
  act(() => void raiseEvent(hostEvent('checkSpeech'), {result: 'success'}));
  await panelOpens();
  expect(mockCommands).toEqual(['show']);
});

test.each([
  [
    'has looked at another screen',
    () => {
      played.cover();
      played.uncover();
    },
  ],
  [
    'has typed',
    () => {
      typeIn('半句');
      fireEvent(field(), 'blur');
    },
  ],
])('a late permission opens no panel if the user %s meanwhile', async (_, turnAway) => {
  jest.mocked(host.TalvoSpeech.checkRecordPermission).mockImplementation(() => {});
  // In the second case the focus makes the bar busy, which drops the request. The blur makes it
  // hear answers again, but this one is no longer wanted.
  fireEvent.press(button());
  turnAway();
  act(() => void raiseEvent(hostEvent('checkSpeech'), {result: 'success'}));
  await panelOpens();
  expect(mockCommands).toEqual([]);
});

/** The app leaves the front, or comes back to it. */
const turnApp = (state: AppStateStatus) =>
  act(() => {
    AppState.currentState = state;
    // mock.calls holds registrations and forgets none when a listener is removed, so a handler may
    // be called after its component is gone.
    for (const [, handle] of jest.mocked(AppState.addEventListener).mock.calls) {
      handle(state as never);
    }
  });

test.each<[string, () => unknown, string[]]>([
  ['comes back at once', () => pass(500), ['show']],
  ['comes back after a minute', () => pass(60_000), []],
  [
    'has looked at another screen',
    () => {
      played.cover();
      played.uncover();
    },
    [],
  ],
])('if the microphone is allowed in the background, and the user %s', async (_, meanwhile, told) => {
  turnApp('active');
  fireEvent.press(button());
  turnApp('background');
  // The permission comes 200 ms into this wait, while the app is in the background. The user is
  // thus back after 1100 ms in the first case and after 60,600 ms in the second.
  await pass(600);
  await meanwhile();
  turnApp('active');
  await panelOpens();
  expect(mockCommands).toEqual(told);
  // Checked besides the commands, because a panel that stands open without listening would block
  // the field.
  const isOpen = store.getState().LayoutStateReducer.vaMain.showType !== VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR;
  expect(isOpen).toBe(told.length > 0);
});

test('the menu takes the place of the field, which then comes back with what was typed', async () => {
  typeIn('半句');
  act(() => void store.dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU)));
  await pass(200);
  fireEvent.press(screen.getByText('龙虎榜'));
  await pass(200);
  // The menu's question is asked without emptying the field, as a sending by the button would do.
  expect(asked()).toEqual([{question: '打开龙虎榜', input_type: 'MESSAGE_SENDING_TYPE_CLICK'}]);
  expect([screen.queryByText('龙虎榜'), field().props.value]).toEqual([null, '半句']);
});
