import {act, render} from '@testing-library/react-native';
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

test.each([
  [SCREEN, []],
  ['tel:95555', ['tel:95555']],
  ['weixin://dl', ['weixin://dl']],
])('even on our own page a link to %s has the phone open %j, also in a new window', async (address, expected) => {
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  const {root} = render(<VAWebView source={{uri: OURS}} />);
  const native = root.findAll(({props}) => props.onOpenWindow && props.onLoadingStart)[0];
  native?.props.onLoadingStart({nativeEvent: {url: OURS}});
  native?.props.onLoadingFinish({nativeEvent: {url: OURS}});
  native?.props.onShouldStartLoadWithRequest({nativeEvent: {url: address, lockIdentifier: 1}});
  native?.props.onOpenWindow({nativeEvent: {targetUrl: address}});
  await act(async () => {});
  expect(open.mock.calls.map(([url]) => url)).toEqual([...expected, ...expected]);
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

test('a page whose process has ended gets a new web view, unless its screen sees to that', () => {
  const isReplaced = (onRenderProcessGone?: () => void) => {
    const screen = render(<VAWebView source={{uri: OURS}} onRenderProcessGone={onRenderProcessGone} />);
    const native = () => screen.root.findAll(({props}) => props.onRenderProcessGone && props.onLoadingStart)[0];
    const before = native();
    act(() => before?.props.onRenderProcessGone({nativeEvent: {didCrash: false}}));
    return native() !== before;
  };
  expect([isReplaced(), isReplaced(() => {})]).toEqual([true, false]);
});
