import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import {Linking} from 'react-native';
import {ModalWindow} from '../../tessara/ModalWindow';
import * as ScreenMetrics from '../../tessara/ScreenMetrics';
import {VAWebView} from './VAWebView';

jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: {shouldStartLoadWithLockIdentifier: () => {}},
}));

const OURS = 'https://localhost:8080/finance';
const THEIRS = 'https://news.example.com/';
const SCREEN = 'zeda://ventaro/FavMainPage?params=e30=';

/** What the phone is asked to open when `page` has loaded and then leads to `address`. `next` has begun to load in between. */
const opened = async (page: string, address: string, isNewWindow: boolean, next?: string) => {
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const {root} = render(<VAWebView source={{uri: OURS}} />);
  const native = root.findAll(({props}) => props.onOpenWindow && props.onLoadingStart)[0];
  native?.props.onLoadingStart({nativeEvent: {url: page}});
  if (next) {
    native?.props.onLoadingStart({nativeEvent: {url: next, loading: true}});
  }
  if (isNewWindow) {
    native?.props.onOpenWindow({nativeEvent: {targetUrl: address}});
  } else {
    native?.props.onShouldStartLoadWithRequest({nativeEvent: {url: address, lockIdentifier: 1}});
  }
  await act(async () => {});
  return open.mock.calls.map(([url]) => url);
};

test.each([
  [OURS, SCREEN, [SCREEN]],
  [THEIRS, SCREEN, []],
  ['about:blank', SCREEN, []],
  [THEIRS, 'tel:95555', ['tel:95555']],
  [THEIRS, 'weixin://dl', ['weixin://dl']],
])('a link on %s to %s has the phone open %j, also in a new window', async (page, address, expected) => {
  expect([await opened(page, address, false), await opened(page, address, true)]).toEqual([expected, expected]);
});

test('a screen that opens new windows itself is told of web pages only, and the phone opens the rest', async () => {
  const [tell, open] = [jest.fn(), jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true)];
  const {root} = render(<VAWebView source={{uri: OURS}} interceptUrl={1} onNavigationStateChange={tell} />);
  const native = root.findAll(({props}) => props.onOpenWindow && props.onLoadingStart)[0];
  for (const targetUrl of [THEIRS, 'tel:95555']) {
    native?.props.onOpenWindow({nativeEvent: {targetUrl}});
  }
  await act(async () => {});
  expect(tell.mock.calls).toEqual([[{url: THEIRS, newWebView: true}]]);
  expect(open.mock.calls).toEqual([['tel:95555']]);
});

test('while the next page loads, the links still count as those of the old one', async () => {
  expect(await opened(THEIRS, SCREEN, false, OURS)).toEqual([]);
  expect(await opened(OURS, SCREEN, false, THEIRS)).toEqual([]);
});

/** Shows one of our pages, plays the steps, and counts what the phone was asked to open. A step may have an address. */
const openedAfter = (...steps: ['leadTo' | 'begin' | 'end' | 'goBack', string?][]) => {
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  const view = createRef<VAWebView>();
  const {root} = render(<VAWebView ref={view} source={{uri: OURS}} />);
  const native = root.findAll(({props}) => props.onOpenWindow && props.onLoadingStart)[0]?.props;
  const tell = {
    leadTo: (url?: string) => native?.onShouldStartLoadWithRequest({nativeEvent: {url, lockIdentifier: 1}}),
    begin: (url?: string) => native?.onLoadingStart({nativeEvent: {url}}),
    end: (url?: string) => native?.onLoadingFinish({nativeEvent: {url}}),
    goBack: () => view.current?.goBack(),
  };
  for (const [step, url] of [['begin', OURS] as const, ...steps]) {
    act(() => tell[step](url));
  }
  return open.mock.calls.length;
};

test('a foreign server cannot redirect to one of our screens, and the links of our own page still open them', () => {
  const [link, screen, end] = [
    ['leadTo', THEIRS],
    ['leadTo', SCREEN],
    ['end', THEIRS],
  ] as const;
  const other = 'https://other.example.com/';
  const answers = {
    'at once': openedAfter([...link], [...screen]),
    'by way of another': openedAfter([...link], ['leadTo', other], [...screen]),
    'to a second tap': openedAfter([...link], [...link], [...end], [...screen]),
    'after a step within our page': openedAfter([...link], ['begin', `${OURS}#/list`], [...screen]),
    'while ours still loads': openedAfter([...link], ['end', OURS], [...screen]),
    'on the way back': openedAfter(['goBack'], [...screen]),
  };
  expect(Object.entries(answers).filter(([, count]) => count > 0)).toEqual([]);
  const links = {
    'after a download': openedAfter([...link], [...end], [...screen]),
    'after one by way of another': openedAfter([...link], ['leadTo', other], ['end', other], [...screen]),
    'after another app': openedAfter([...link], ['end', 'weixin://dl'], [...screen]),
    'after a refused answer': openedAfter([...link], [...screen], [...screen]),
    'after going back': openedAfter(['goBack'], ['begin', OURS], [...screen]),
  };
  expect(Object.entries(links).filter(([, count]) => count !== 1)).toEqual([]);
});

test('a film pauses when a window covers the page', () => {
  const film = {pause: jest.fn()};
  jest.spyOn(VAWebView.prototype, 'injectJavaScript').mockImplementation((script) => {
    new Function('window', script)({document: {querySelectorAll: () => [film]}});
  });
  const draw = (hasWindow: boolean) => (
    <>
      <VAWebView source={{uri: OURS}} />
      {hasWindow ? <ModalWindow onBack={() => {}}>{null}</ModalWindow> : null}
    </>
  );
  const {rerender} = render(draw(false));
  expect(film.pause).not.toHaveBeenCalled();
  rerender(draw(true));
  expect(film.pause).toHaveBeenCalledTimes(1);
});

test('an iPhone shows a link for a new window in the same view, unless the screen opens it', () => {
  const isTaken = (interceptUrl?: number) => {
    const {root} = render(<VAWebView source={{uri: OURS}} interceptUrl={interceptUrl} />);
    return root.findAll(({props}) => props.onOpenWindow)[0]?.props.hasOnOpenWindowEvent;
  };
  expect(isTaken()).toBe(true);
  jest.replaceProperty(ScreenMetrics, 'isIPhone', true);
  expect([isTaken(), isTaken(1)]).toEqual([false, true]);
});
