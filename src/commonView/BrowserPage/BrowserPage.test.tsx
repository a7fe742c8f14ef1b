import {act, fireEvent, render, screen as shown} from '@testing-library/react-native';
import {createRef} from 'react';
import {playNavigation} from '../../../sandbox/playNavigation';
import {API} from '../../core/environment';
import {host} from '../../core/native/host';
import type {PageProps} from '../../core/PageView';
import {BrowserPage} from './BrowserPage';
import {EVENTLIST} from './bridgeMessages';
import type {BrowserPageParams} from './pageSettings';
import type {VAWebViewProps} from './VAWebView.types';
import '../../app/routes';

/** What the page in the web view was told, and how it is reached. */
const mockPage = {heard: [] as any[], wentBack: 0, props: {} as VAWebViewProps};

jest.mock('./VAWebView', () => {
  const {Component} = jest.requireActual<typeof import('react')>('react');
  class VAWebView extends Component {
    postMessage = (text: string) => mockPage.heard.push(JSON.parse(text));
    goBack = () => {
      mockPage.wentBack++;
    };
    override render() {
      mockPage.props = this.props;
      return null;
    }
  }
  return {VAWebView};
});

const {navigation} = playNavigation();

/** A screen that shows a page of the app's own files. */
class PackagedPage extends BrowserPage {
  override source = {uri: 'file:///android_asset/tpl.html'};
}

const open = (params: object, Screen: new (props: PageProps) => BrowserPage = BrowserPage) => {
  const ref = createRef<BrowserPage>();
  const draw = (its: object) => (
    <Screen ref={ref} navigation={navigation} route={{key: 'a', name: 'BrowserPage', params: its}} />
  );
  const {rerender, unmount} = render(draw(params));
  return {screen: ref.current as BrowserPage, reopen: (its: object) => rerender(draw(its)), unmount};
};

const OURS = 'http://localhost:8080';
const THEIRS = 'https://news.example.com';

const send = (message: unknown, url = OURS) =>
  act(() =>
    mockPage.props.onMessage?.({
      nativeEvent: {data: typeof message === 'string' ? message : JSON.stringify(message), url},
    }),
  );

beforeEach(() => {
  jest.clearAllMocks();
  mockPage.heard = [];
  mockPage.wentBack = 0;
});

describe('what a page asks for', () => {
  test.each([
    ['getAppInfo', {}, {versionName: expect.any(String), platform: 'android', appName: 'ventaro'}],
    ['isSupportMethod', {methodName: 'copy'}, {isSupport: true}],
    ['isSupportMethod', {methodName: 'isSupportMethod'}, {isSupport: false}],
    ['isSupportMethod', {methodName: 'jumptoAnotherWiew'}, {isSupport: true}],
    ['copy', {text: '净值'}, {statusCode: 0}],
    ['copy', {text: ''}, {statusCode: 1}],
    ['getLocalImgData', {localId: '/data/data/app/cookies'}, {localData: ''}],
    ['cropImage', {imagePath: '/data/data/app/cookies'}, {statusCode: 1, statusMsg: '无法裁剪图片'}],
  ])('%s %j is answered in the form of the question', (event, fields, answer) => {
    open({url: OURS});
    send({eventType: event, reqId: 7, ...fields});
    send({protocol: event, params: {reqId: 'x', ...fields}});
    expect(mockPage.heard).toEqual([
      {params: {...answer, reqId: 7}, eventType: event},
      {params: {...answer, reqId: 'x'}, protocol: `${event}-webHandler`},
    ]);
  });

  test('chosen pictures can be read and cropped, and a cropped one again', () => {
    const {UserModule} = host as Required<typeof host>;
    jest.spyOn(UserModule, 'chooseImage').mockImplementation((_count, _size, _source, answer) => answer(['/a.jpg']));
    jest.spyOn(UserModule, 'getLocalImgData').mockImplementation((path, answer) => answer(`data of ${path}`));
    const crop = jest
      .spyOn(UserModule, 'cropImage')
      .mockImplementation((...args) => args[6]({statusCode: 0, imagePath: '/b.jpg'}));
    open({url: OURS});
    send({eventType: 'chooseImage', count: {toString: 1}});
    send({eventType: 'cropImage', imagePath: '/a.jpg', width: {toString: 1}, height: 3});
    send({eventType: 'getLocalImgData', localId: '/b.jpg'});
    expect(crop).toHaveBeenCalledWith(null, '/a.jpg', null, 1, 1, false, expect.any(Function));
    expect(mockPage.heard.map(({params}) => params)).toEqual([
      {localIds: ['/a.jpg']},
      {statusCode: 0, imagePath: '/b.jpg'},
      {localData: 'data of /b.jpg'},
    ]);
  });

  test('nothing opens once the user has turned to another screen', () => {
    const choose = jest.spyOn((host as Required<typeof host>).UserModule, 'chooseImage');
    const {screen} = open({url: OURS});
    screen.isResume = false;
    send({eventType: 'chooseImage', reqId: 1});
    send({eventType: 'goToAppPage', appPageName: 'FavMainPage'});
    send({eventType: 'getAppInfo', reqId: 2});
    expect(choose).not.toHaveBeenCalled();
    expect(navigation.navigate).not.toHaveBeenCalled();
    expect(mockPage.heard[0].params).toEqual({statusCode: 1, localIds: [], reqId: 1});
    expect(mockPage.heard.at(-1).params).toMatchObject({appName: 'ventaro', reqId: 2});
  });

  test('another web page opens, with only the parameters that a page may set', () => {
    open({url: OURS});
    send({eventType: 'openWebPage', reqId: 5, url: ` ${THEIRS} `, source: {html: '<script>'}, callback: 'x'});
    const {name, params} = navigation.dispatch.mock.calls[0][0].payload;
    expect([name, params]).toEqual(['BrowserPage', {url: THEIRS, hideHead: true, callback: expect.any(Function)}]);
    params.callback();
    expect(mockPage.heard).toEqual([{params: {reqId: 5}, eventType: 'openWebPage'}]);
  });

  test.each(['', 'file:///data/data/app', 'javascript:alert(1)', 'intent://a', undefined])(
    'the address %s is opened by nobody',
    (url) => {
      open({url: OURS});
      send({eventType: 'openWebPage', url});
      send({eventType: 'jumpToPDF', url});
      expect(navigation.dispatch).not.toHaveBeenCalled();
      expect(navigation.navigate).not.toHaveBeenCalled();
    },
  );

  test.each(['', 'hello', 'null', '[]', '7', '{}', '{"eventType":"constructor"}', '{"protocol":"copy","params":[]}'])(
    'the rubbish %s does no harm',
    (text) => {
      open({url: OURS});
      send(text);
      expect(mockPage.heard.filter(({params}) => params.statusCode !== 1)).toEqual([]);
    },
  );

  test('when a plan begins and ends, one after the other', () => {
    open({url: OURS});
    send({eventType: 'date2Date', reqId: 1, start: '20260105', end: '2026-06-30', defaultStart: '2020-01-01'});
    shown.getByText('定投开始日');
    fireEvent.press(shown.getByText('选择结束日'));
    shown.getByText('定投结束日');
    fireEvent.press(shown.getByText('完成'));
    expect(mockPage.heard).toEqual([
      {params: {start: '2026-01-05', end: '2026-06-30'}, protocol: 'date2Date-webHandler'},
    ]);
  });

  test.each([
    ['确定', {statusCode: 0, selectedDate: '2026-06-30'}],
    ['取消', {statusCode: 1}],
  ])('a day, which %s answers', (button, params) => {
    open({url: OURS});
    send({eventType: 'showDatePicker', reqId: 1, initDate: '2027-01-01', endDate: '2026-06-30', startDate: 'x'});
    fireEvent.press(shown.getByText(button));
    expect(mockPage.heard).toEqual([{params, protocol: 'showDatePicker-webHandler'}]);
  });

  test('a screen of the app, but in production none for developers', () => {
    open({url: OURS});
    send({eventType: 'goToAppPage', appPageName: 'ConfigPage'});
    expect(navigation.navigate).not.toHaveBeenCalled();
    send({eventType: 'goToAppPage', appPageName: 'FavMainPage', appPageParam: {a: 1}});
    expect(navigation.navigate).toHaveBeenCalledWith('FavMainPage', {a: 1});
    send({eventType: 'goToAppPage', appPageName: 'DownloadAppPage', appPageParam: {appData: {packageName: 'a.b'}}});
    expect(navigation.navigate).toHaveBeenCalledWith('DownloadAppPage', {});
  });
});

describe('who asks', () => {
  const asked = (url: string, shown: string | typeof PackagedPage) => {
    const {unmount} = typeof shown === 'string' ? open({url: shown}) : open({}, shown);
    const seen = EVENTLIST.filter((event) => {
      const handle = jest.spyOn(BrowserPage.prototype, 'handleEvent').mockImplementation(() => {});
      send({eventType: event, type: 0}, url);
      return handle.mock.calls.length > 0 && handle.mockReset();
    });
    jest.restoreAllMocks();
    unmount();
    return seen;
  };

  test.each([
    [OURS, OURS],
    ['http://m.localhost/page?a=1', THEIRS],
    ['file://', PackagedPage],
  ])('%s may ask for everything', (url, shown) => {
    expect(asked(url, shown)).toEqual(EVENTLIST);
  });

  test.each([
    [THEIRS, OURS],
    ['https://localhost.example.com', OURS],
    ['https://localhost@example.com', OURS],
    ['https://localhost:80@example.com', OURS],
    ['null', OURS],
    ['file://', OURS],
    [THEIRS, PackagedPage],
  ])('%s may ask for little', (url, shown) => {
    expect(asked(url, shown)).toEqual([
      'closeWebPage',
      'getAppInfo',
      'openWebPage',
      'jumpToWebView',
      'share',
      'date2Date',
      'showNav',
      'showDatePicker',
    ]);
  });
});

describe('the back key', () => {
  const ours = `${API.baseUrl}/finance/page/feedback`.replace('https', 'http');
  const load = (url: string, canGoBack = false) =>
    act(() => {
      mockPage.props.onNavigationStateChange?.({url, canGoBack});
      mockPage.props.onLoad?.({} as never);
    });
  const outcome = () => ({
    asked: mockPage.heard.length,
    wentBack: mockPage.wentBack,
    closed: navigation.goBack.mock.calls.length,
  });

  beforeEach(() => {
    API.baseUrl = OURS as never;
  });

  test.each<[string, BrowserPageParams, (screen: BrowserPage) => void, Partial<ReturnType<typeof outcome>>]>([
    ['closes a page with a title bar', {url: ours}, () => load(ours, true), {closed: 1}],
    ['closes our own page until it has loaded', {url: ours, hideHead: true}, () => {}, {closed: 1}],
    ['is passed on to our own page', {url: ours, hideHead: true}, () => load(ours), {asked: 1}],
    ['closes a page that is not ours', {url: THEIRS, hideHead: true}, () => load(THEIRS), {closed: 1}],
    [
      'returns to our page from another one that it has led to',
      {url: ours, hideHead: true},
      () => {
        load(ours);
        load(THEIRS, true);
      },
      {wentBack: 1},
    ],
    [
      'goes back inside the page when the page wants it',
      {url: ours},
      () => {
        load(ours, true);
        send({eventType: 'showNav', show: true, shouldBack: false});
      },
      {wentBack: 1},
    ],
    [
      'does not close a page that wants to stay',
      {url: ours},
      () => {
        load(ours);
        send({eventType: 'showNav', show: true, shouldBack: false});
      },
      {},
    ],
    [
      'cannot be taken over by a page that is not ours',
      {url: THEIRS},
      () => {
        load(THEIRS, true);
        send({eventType: 'showNav', show: false, shouldBack: false, currentUrl: ours}, THEIRS);
      },
      {closed: 1},
    ],
    [
      'closes after an error',
      {url: ours, hideHead: true},
      () => {
        load(ours);
        act(() => mockPage.props.onError?.({} as never));
      },
      {closed: 1},
    ],
  ])('%s', (_case, params, prepare, expected) => {
    const {screen} = open(params);
    prepare(screen);
    act(() => {
      screen.handleHardwareBackPress();
    });
    expect(outcome()).toEqual({asked: 0, wentBack: 0, closed: 0, ...expected});
  });

  test.each([
    ['never answers it', {url: ours, hideHead: true}, '', 3],
    ['wants to stay', {url: ours}, {eventType: 'showNav', show: true, shouldBack: false}, 0],
  ])('closes a page that %s, once the user insists', (_case, params, message, asked) => {
    const {screen} = open(params);
    load(ours);
    send(message);
    for (const wait of [0, 5000, 200, 200]) {
      act(() => {
        jest.advanceTimersByTime(wait);
        screen.handleHardwareBackPress();
      });
    }
    expect(outcome()).toEqual({asked, wentBack: 0, closed: 1});
  });
});

test.each([
  {},
  {url: 'javascript:alert(1)'},
  {url: 'data:text/html,<script>alert(1)</script>'},
  {url: 'file:///data/data/app/cookies'},
  {url: {}},
  {source: {html: '<script>alert(1)</script>'}},
  {source: {uri: 'javascript:alert(1)', html: '<script>alert(1)</script>'}},
])('opened from outside with %j it loads nothing, and leaves a way back', (params) => {
  mockPage.props = {};
  open(params);
  expect(mockPage.props).toEqual({});
  fireEvent.press(shown.getByRole('button', {name: '返回'}));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test.each([
  'x',
  {},
  () => {
    throw new Error('the screen that waited for the result is broken');
  },
])('closes whatever it finds in place of a callback: %p', (callback) => {
  jest.spyOn(console, 'error').mockImplementation();
  const {screen} = open({url: OURS, callback});
  screen.closePage();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('a new address shows the new page with its own title and settings', () => {
  const {screen, reopen} = open({url: OURS, title: '一'});
  reopen({url: OURS, title: '一'});
  expect(screen.state.title).toBe('一');
  reopen({url: `${THEIRS}?appTitleBarSet=3`, title: '二'});
  expect([screen.url, screen.appTitleBarSet, screen.state.title]).toEqual([
    expect.stringContaining(`${THEIRS}?appTitleBarSet=3&statusHeight=`),
    3,
    '二',
  ]);
});

test('a page reads aloud only while it is in sight', () => {
  const control = jest.spyOn(host.VoiceModule as NonNullable<typeof host.VoiceModule>, 'speechSynthesisControl');
  control.mockImplementation();
  const heard = () => control.mock.calls.splice(0).map(([command]) => command);
  const {navigation: its, cover, uncover} = playNavigation();
  const route = {key: 'a', name: 'BrowserPage', params: {url: OURS}};
  const {unmount} = render(<BrowserPage navigation={its} route={route} />);
  const read = () => send({eventType: 'speechSynthesis', act: 'start', text: '今日市场'});
  read();
  cover();
  // The page believes that its first paragraph has ended, and goes on with the next one.
  read();
  expect(heard()).toEqual(['start', 'stop']);
  uncover();
  read();
  unmount();
  expect(heard()).toEqual(['start', 'stop']);
});

test('after the process of a page has died, the next page shows as usual', () => {
  const {reopen} = open({url: OURS});
  act(() => mockPage.props.onRenderProcessGone?.({} as never));
  shown.getByText('对不起~你访问的页面出现了错误');
  reopen({url: THEIRS});
  expect(shown.queryByText('对不起~你访问的页面出现了错误')).toBeNull();
});
