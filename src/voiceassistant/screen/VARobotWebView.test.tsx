/*
 * Runs the robot's web view against a played page. The scripts that the component injects are
 * really executed, and what the page takes lands in `mockHeard`. A test opens a Redux store,
 * mounts the component with `visit`, announces the page with `load` and asks questions through the
 * store with `post`. The page's confirmations go back through `onMessage`, and time is moved by
 * hand with `pass`, since a silent page is given up after a time limit.
 */
import {act, render} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import {hearEvent} from '../../core/events';
import {host} from '../../core/native/host.web';
import {VA_ROBOT_URL} from '../language/VAUrls';
import {doOpenAssistant} from '../services/NativeInitActions';
import {JUMP_BROWSER} from '../state/chatEvents';
import {reducers} from '../state/reducers';
import {doPostMessage} from '../state/VARobotReducer';
import {VARobotWebView} from './VARobotWebView';

playSandbox();

/** Plays a page that notes what it hears. Another `mockDocument` means that a new page has loaded in its place. */
const mockHeard: string[] = [];
/**
 * Holds the props of the latest render, so that a test can call the handlers as a web view would.
 * They close over state such as `isReady`, so handlers of an earlier render could answer wrongly.
 */
let mockPage: VAWebViewProps;
/**
 * Plays the page's `window`, where the injected script keeps `isConfigured`. A fresh object lacks
 * that mark, so messages are neither confirmed nor noted until the configuration comes.
 */
let mockDocument: object;
jest.mock('../../commonView/BrowserPage/VAWebView', () => {
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react');
  const sn = {
    yuyinzhushou: {
      appCallWebview: (text: string) => {
        const {operation, content} = JSON.parse(text);
        mockHeard.push(operation === 'appQuestion' ? content.question : operation);
      },
    },
  };
  return {
    VAWebView: ({ref, ...props}: VAWebViewProps & {ref: React.Ref<object>}) => {
      mockPage = props;
      const ReactNativeWebView = {
        // Passes no `url`, so the component judges these messages by the address it noted last.
        postMessage: (data: string) => mockPage.onMessage?.({nativeEvent: {data}}),
      };
      useImperativeHandle(ref, () => ({
        // The script's globals come in as parameters. A mistake in escaping would show up as a
        // syntax error or a changed text.
        injectJavaScript: (script: string) =>
          new Function('window', 'sn', 'ReactNativeWebView', script)(mockDocument, sn, ReactNativeWebView),
      }));
      return null;
    },
  };
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const fail = jest.fn();
/**
 * One store can serve several visits, which shows what outlives a visit. Leaving unmounts the
 * component before the assistant is closed.
 */
const open = () => {
  const store = createStore(reducers, applyMiddleware(thunk));
  const visit = () => {
    const close = store.dispatch(doOpenAssistant());
    const {unmount} = render(
      <Provider store={store}>
        <VARobotWebView onFailure={fail} />
      </Provider>,
    );
    return () => {
      unmount();
      close();
    };
  };
  const post = (...questions: string[]) =>
    act(() => {
      for (const question of questions) {
        store.dispatch(doPostMessage({operation: 'appQuestion', content: {question}}));
      }
    });
  return {store, visit, post};
};
const load = (url = VA_ROBOT_URL) =>
  act(() => mockPage.onMessage?.({nativeEvent: {url, data: '{"operation":"pageLoaded"}'}}));

beforeEach(() => {
  // Emptied in place, because the mock writes to this same array.
  mockHeard.length = 0;
  mockDocument = {};
  fail.mockClear();
});

test('the page hears its configuration first, and then all that was asked, once and in order', async () => {
  const {visit, post} = open();
  visit();
  post('甲', '乙');
  load();
  await pass(3000);
  // The second text holds both kinds of quote, a backslash, a line break and U+2028. It must
  // survive being written as JSON and then as a literal in a script.
  post('丙', `'"\\\n</script>\u2028`);
  expect(mockHeard).toEqual(['initComeFrom', '甲', '乙', '丙', `'"\\\n</script>\u2028`]);
});

test('what was asked in one visit is not asked in the next', async () => {
  const {visit, post} = open();
  const leave = visit();
  post('甲');
  leave();
  visit();
  load();
  await pass(3000);
  expect(mockHeard).toEqual(['initComeFrom']);
});

test('a page of another host is neither heard nor told anything', async () => {
  const {visit, post} = open();
  visit();
  load('https://elsewhere.example/robot');
  await pass(3000);
  expect(mockHeard).toEqual([]);
  load();
  await pass(3000);
  // Only the address moves here and no load is announced, so it is the check of the address that
  // holds 甲 back.
  act(() => mockPage.onNavigationStateChange?.({url: 'https://elsewhere.example/'} as never));
  post('甲');
  expect(mockHeard).toEqual(['initComeFrom']);
});

test('what is asked while the page loads anew reaches the new page once; if none comes, the user is told', async () => {
  const {visit, post} = open();
  visit();
  load();
  await pass(3000);
  post('甲');
  mockDocument = {};
  // The new document has no configuration, so the script runs but confirms nothing. 乙 stays
  // queued, and the next `pageLoaded` empties `told`, so it is handed over again.
  post('乙');
  await pass(3000);
  expect(mockHeard).toEqual(['initComeFrom', '甲']);
  load();
  await pass(3000);
  expect(mockHeard).toEqual(['initComeFrom', '甲', 'initComeFrom', '乙']);
  // Twice the time limit passes without a failure, because an empty queue leaves nothing to wait
  // for.
  await pass(20_000);
  expect(fail).not.toHaveBeenCalled();
  mockDocument = {};
  post('丙');
  await pass(10_000);
  expect(fail).toHaveBeenCalledTimes(1);
});

const place = `${VA_ROBOT_URL}#news`;
// Each of these must count as a load: the first is no place within the page, the second is marked
// as a reload, and the third differs before the `#`.
test.each([
  ['its own address', {url: VA_ROBOT_URL}],
  ['the place where it stands', {url: place, navigationType: 'reload'}],
  ['a place in another view of it', {url: `${VA_ROBOT_URL}?view=2#news`}],
])(
  'a page that is about to load %s gets no more questions; after a link to a place within itself it does',
  async (_, request) => {
    const {visit, post} = open();
    visit();
    load();
    await pass(3000);
    const ask = (asked: typeof request) => act(() => void mockPage.onShouldStartLoadWithRequest?.(asked));
    ask({url: place});
    mockPage.onNavigationStateChange?.({url: place});
    // The address has already moved to `#news`. Asking for the same place again must still not
    // count as a load, or 甲 would be held back.
    ask({url: place});
    post('甲');
    ask(request);
    post('乙');
    // `splice(0)` returns what was heard and empties the list, so the last check sees the new page
    // alone.
    expect(mockHeard.splice(0)).toEqual(['initComeFrom', '甲']);
    mockDocument = {};
    load();
    await pass(3000);
    expect(mockHeard).toEqual(['initComeFrom', '乙']);
  },
);

test('a page that never comes is given up, whatever is asked meanwhile', async () => {
  const {visit, post} = open();
  visit();
  await pass(5000);
  // The question doesn't restart the wait, as the component still awaits `pageLoaded`. So 5000 +
  // 4900 = 9900 ms is short of the 10,000, and 200 more pass it.
  post('甲');
  await pass(4900);
  expect(fail).not.toHaveBeenCalled();
  await pass(200);
  expect(fail).toHaveBeenCalledTimes(1);
});

test('what a page has changed around itself is undone when another page loads', async () => {
  const {store, visit} = open();
  visit();
  const screen = () => {
    const {BottomReducer, VATopReducer, BottomSuggestionReducer} = store.getState();
    return [BottomReducer.bottomType, VATopReducer.status, BottomSuggestionReducer.inputBarPlaceHolder];
  };
  load();
  await pass(3000);
  const fresh = screen();
  const wishes = [
    {operation: 'changeBottom', content: {bottomType: 'hide'}},
    {operation: 'changeTop', content: {topStatus: 'cover'}},
    {operation: 'updateInputBarHint', content: {hintList: ['大盘'], question: '大盘', sendMode: 1}},
  ];
  for (const wish of wishes) {
    act(() => mockPage.onMessage?.({nativeEvent: {url: VA_ROBOT_URL, data: JSON.stringify(wish)}}));
  }
  expect(screen()).toEqual(['hide', {topStatus: 'cover'}, expect.objectContaining({displaycontent: '大盘'})]);
  load();
  await pass(3000);
  expect(screen()).toEqual(fresh);
});

test('when another page loads, the app stops reading out for the last one', async () => {
  const stop = jest.spyOn(host.TalvoSpeech, 'stopSynthesize');
  open().visit();
  load();
  await pass(3000);
  stop.mockClear();
  load();
  expect(stop).toHaveBeenCalledTimes(1);
  await pass(3000);
});

test('links open in a screen of their own, once the page is there; it may load itself anew', async () => {
  const opened: string[] = [];
  const subscription = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  open().visit();
  const mayLoad = (url: string) => {
    let may: boolean | undefined;
    act(() => {
      may = mockPage.onShouldStartLoadWithRequest?.({url});
    });
    return may;
  };
  const link = new URL('/news/1', VA_ROBOT_URL).href;
  expect(mayLoad(link)).toBe(true);
  load();
  await pass(3000);
  // The order counts: the link is refused and opens a screen, and then the page's own address with
  // another query is let through and marks the page as leaving.
  expect([mayLoad(link), mayLoad(`${VA_ROBOT_URL}?again=1`), opened]).toEqual([false, true, [link]]);
  // On a slow connection the old page is still shown, and its links open screens. The new page may lead on, as the first could.
  expect(mayLoad(link)).toBe(false);
  // The new address ends the leaving while `isReady` is still unset, so links may load in place
  // again, as before the first load.
  mockPage.onNavigationStateChange?.({url: `${VA_ROBOT_URL}?again=1`});
  expect(mayLoad(link)).toBe(true);
  mockPage.onNavigationStateChange?.({url: `${link}2`, newWebView: true});
  expect(opened).toEqual([link, link, `${link}2`]);
  subscription.remove();
});
