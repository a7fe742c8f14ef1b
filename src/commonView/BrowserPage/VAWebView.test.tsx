import {act, render} from '@testing-library/react-native';
import {Linking} from 'react-native';
import {VAWebView} from './VAWebView';

jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: {shouldStartLoadWithLockIdentifier: () => {}},
}));

const OURS = 'https://localhost:8080/finance';
const THEIRS = 'https://news.example.com/';
const SCREEN = 'zeda://ventaro/FavMainPage?params=e30=';

/** What the phone is asked to open when the page, once it is there, leads to the address. */
const opened = async (page: string, address: string, isNewWindow: boolean) => {
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true);
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const {root} = render(<VAWebView source={{uri: OURS}} />);
  const native = root.findAll(({props}) => props.onOpenWindow && props.onLoadingStart)[0];
  native?.props.onLoadingStart({nativeEvent: {url: page}});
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
