import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {playSandbox} from '../../sandbox/playSandbox';
import {BasePage} from '../core/BasePage';
import {JUMP_TO_OTHER_TAB} from '../core/EventNames';
import {hearEvent} from '../core/events';
import {GlobalData} from '../core/GlobalData';
import {initGlobalValues} from '../core/session';
import {Text} from '../tessara/Text';
import {stackRouter} from './stackRouter';

const sandbox = playSandbox();

const seen: string[] = [];

/** A screen that tells what happens to it, and may hold something that was entered. */
class ShownPage extends BasePage<{content: number; entered?: string}, any> {
  override state = {content: 0, entered: undefined};
  name = this.props.route?.name ?? '';

  override onResume(isInit: boolean) {
    seen.push(`${this.name} resumes${isInit ? ' first' : ''}`);
  }

  override onStop() {
    seen.push(`${this.name} stops`);
  }

  override hasUnsaved() {
    return Boolean(this.state.entered);
  }

  override askToLeave(leave: () => void) {
    seen.push(`${this.name} asks`);
    this.showTwoBtnDialog(null, `${this.state.entered}未保存`, '离开', '继续', leave);
  }

  override renderPage() {
    return (
      <>
        <Text>{`${this.name} ${JSON.stringify(this.props.route?.params ?? {})}`}</Text>
        <Inner key={this.state.content} navigation={this.props.navigation} />
      </>
    );
  }
}

/** The real methods take only names of the app's screens. Most of the names here exist in this test alone. */
type AnyWay = (name: string, ...rest: unknown[]) => void;
type Page = Omit<ShownPage, 'gotoPage' | 'push'> & {gotoPage: AnyWay; push: AnyWay};

/** A view inside a screen, which has only the screen's navigation. */
class Inner extends BasePage<object, {a?: string}> {
  override isPage = false;

  override renderPage() {
    return <Text>{`inner sees ${this.getParam('a', 'nothing')}`}</Text>;
  }
}

/** Stands in for the app's frame, which opens what push messages ask for. */
class Frame extends BasePage {
  override isPage = false;

  override render() {
    return null;
  }
}

const Stack = createStackNavigator();
const navigator = createNavigationContainerRef();
const names = [
  'Main',
  'A',
  'B',
  'C',
  'LoginPage',
  'MoniChaojiMainPage',
  'PrivateFundsPage',
  'RiskPromptPage',
  'ChatPage',
  'EditClientPage',
  'EditNamePage',
  'VAApp',
  'ClientMainPage',
  'ZixunPage',
];

const pages = new Map<string, ShownPage>();
const frame = createRef<Frame>();

beforeEach(() => {
  seen.length = 0;
  render(
    <NavigationContainer ref={navigator} onUnhandledAction={() => {}}>
      <Stack.Navigator UNSTABLE_router={stackRouter} screenOptions={{headerShown: false, animation: 'none'}}>
        {names.map((name) => (
          <Stack.Screen key={name} name={name}>
            {(props) => (
              <ShownPage
                {...props}
                ref={(page) => {
                  if (page) {
                    pages.set(name, page);
                  }
                }}
              />
            )}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
      <Frame ref={frame} navigation={navigator as never} />
    </NavigationContainer>,
  );
});

const open = () => navigator.getRootState()?.routes.map(({name}) => name);
const page = (name: string) => pages.get(name) as Page;
const go = (from: string, to: string, params?: object) => act(() => page(from).gotoPage(to, params));
/** A push message opens a screen. */
const receive = (name: string, params: object = {}) =>
  act(() => (frame.current as unknown as Page).gotoPage(name, params));
const type = (name: string, entered?: string) => act(() => page(name).setState({entered}));

test('opening a screen that is open returns to it, and makes it anew only for something else', () => {
  go('Main', 'A', {a: 1, b: 1, callback: () => {}});
  const first = page('A');
  go('A', 'B');
  go('B', 'C');
  go('C', 'A', {a: '1', callback: () => {}});
  expect([open(), page('A') === first]).toEqual([['Main', 'A'], true]);
  // A screen that hears of each request by its parameters hears nothing if nothing is asked for.
  const {params} = first.props.route as {params?: object};
  go('A', 'B');
  go('B', 'A');
  expect(first.props.route?.params).toBe(params);
  go('A', 'B');
  go('B', 'A', {b: 2});
  expect([open(), first.isUnmount]).toEqual([['Main', 'A'], true]);
  expect(screen.getByText('A {"a":"1","b":2}')).toBeTruthy();
  expect(screen.getByText('inner sees 1')).toBeTruthy();
});

test.each([
  ['is made anew', 'A'],
  ['follows its parameters', 'ZixunPage'],
])('a screen that %s asks before something unsaved there gives way to another record', (_what, name) => {
  go('Main', name, {seq: 1});
  type(name, '备注');
  for (const answer of ['继续', '离开']) {
    go(name, 'B');
    go('B', name, {seq: 2});
    press(answer);
    expect(screen.getByText(`${name} {"seq":${answer === '离开' ? 2 : 1}}`)).toBeTruthy();
  }
  expect(open()).toEqual(['Main', name]);
});

test('an article in which something was typed leads on to the next one without a question', () => {
  go('Main', 'ZixunPage', {seq: 1});
  const article = page('ZixunPage');
  type('ZixunPage', '评论');
  go('ZixunPage', 'ZixunPage', {seq: 2});
  expect([page('ZixunPage') === article, article.props.route?.params]).toEqual([true, {seq: 2}]);
});

test.each([
  ['a client', {client_id: 1, zuhe_code: null, index: 1}, {client_id: 2}, {client_id: 2}],
  ['a visitor', {client_id: 1, client_name: '马俊杰', is_visitor: 'N'}, {visitor_id: 'V2'}, {visitor_id: 'V2'}],
  ['a report', {reportId: 1, isZCJY: 2}, {reportId: 2, type: 'read'}, {reportId: 2, type: 'read'}],
  ['a record', {review_id: 1}, {data: {review_id: 2}}, {data: {review_id: 2}}],
  ['a list', {pageIndex: 1, data: [1]}, {pageIndex: 2}, {}],
  ['some funds', {config: {type: 'stock'}, showSelfPick: true}, {selfPickList: [{code: 1}]}, {}],
  ['the same client', {client_id: 1, client_name: '马俊杰'}, {client_id: '1', index: 1}, {client_name: '马俊杰'}],
  ['another tab', {client_id: 1, index: 0}, {index: 1}, {client_id: 1}],
])('an open screen that is asked for %s keeps only what it knows of that', (_what, first, second, left) => {
  const callback = () => {};
  go('Main', 'A', {...first, callback, gobackToFirstPage: true});
  go('A', 'B');
  go('B', 'A', second);
  expect(page('A').props.route?.params).toStrictEqual({...left, ...second, callback, gobackToFirstPage: true});
});

test('a message closes what earlier ones have opened, but neither what is half done nor what the user has opened', () => {
  go('Main', 'A', {client: 1, portfolio: 1});
  go('A', 'B');
  receive('A', {client: 2});
  expect(open()).toEqual(['Main', 'A', 'B', 'A']);
  expect(screen.getByText('A {"client":2}')).toBeTruthy();
  go('A', 'C');
  receive('C', {client: 3});
  expect(open()).toEqual(['Main', 'A', 'B', 'C']);
  go('C', 'B');
  expect(open()).toEqual(['Main', 'A', 'B', 'C', 'B']);
  type('B', '备注');
  receive('A');
  expect(open()).toEqual(['Main', 'A', 'B', 'C', 'B', 'A']);
  go('A', 'C');
  expect(open()).toEqual(['Main', 'A', 'B', 'C', 'B', 'A', 'C']);
});

test('a message takes the place of a screen that shows the same, unless something is half done there', () => {
  go('Main', 'A', {client: 1, callback: () => {}});
  const old = page('A');
  receive('A', {client: '1', needLogin: false});
  expect([open(), page('A') === old]).toEqual([['Main', 'A'], false]);
  receive('C');
  expect(open()).toEqual(['Main', 'A', 'C']);
  act(() => page('C').closePage());
  type('A', '备注');
  const edited = page('A');
  receive('A', {client: 1});
  expect([open(), page('A') === edited]).toEqual([['Main', 'A'], true]);
});

const press = (label: string) => {
  // A dialog ignores taps until it has fully appeared.
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByText(label));
};

test('before a tab shows, all who would lose something are asked in sight, and then all close together', () => {
  go('Main', 'A');
  type('A', '评语');
  go('A', 'EditNamePage', {callback: () => {}});
  type('EditNamePage', '备注');
  go('EditNamePage', 'C');
  receive('EditClientPage', {clientId: 1});
  type('EditClientPage', '电话');
  receive('C', {client: 2});
  const leaveHome = () => receive('MinePage');
  leaveHome();
  // Its sheets are back by then, and the question lies above them.
  expect(seen.slice(-2)).toEqual(['EditClientPage resumes', 'EditClientPage asks']);
  press('离开');
  // The form asks for its editor, too.
  expect(seen.slice(-2)).toEqual(['A resumes', 'A asks']);
  press('继续');
  act(() => jest.advanceTimersByTime(500));
  expect(open()).toEqual(['Main', 'EditClientPage', 'C', 'A', 'EditNamePage', 'C']);
  leaveHome();
  press('离开');
  expect(page('Main').props.route?.params).toBeUndefined();
  press('离开');
  expect(open()).toEqual(['Main']);
  expect(page('Main').props.route?.params).toEqual({screen: 'MinePage', params: {}});
});

test('whoever goes on typing in an editor still has its form below it', () => {
  go('Main', 'A');
  go('A', 'EditNamePage');
  type('EditNamePage', '备注');
  receive('C');
  receive('MinePage');
  press('继续');
  act(() => jest.advanceTimersByTime(500));
  expect(open()).toEqual(['Main', 'C', 'A', 'EditNamePage']);
});

test('a tab that is asked for twice at once puts one question', () => {
  go('Main', 'A');
  type('A', '评语');
  go('A', 'B');
  act(() => {
    page('B').gotoPage('MinePage');
    page('B').gotoPage('MinePage');
  });
  expect(seen.filter((one) => one === 'A asks')).toHaveLength(1);
});

test('the way back asks once, and not where a form lets it go without a question', () => {
  const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  go('Main', 'A', {gobackToFirstPage: true});
  act(() => page('A').setState({entered: '评语'}));
  pressBack();
  expect(open()).toEqual(['Main', 'A']);
  press('离开');
  expect(open()).toEqual(['Main']);

  go('Main', 'A');
  act(() => page('A').setState({entered: '评语'}));
  page('A').asksOnWayBack = false;
  act(() => page('A').pressLeftBackIcon());
  expect(open()).toEqual(['Main']);
});

test('a chat is open once for each person, by whichever of their ids it is asked for', () => {
  go('Main', 'ChatPage', {sid: 'a', conversation: {client_id: 1}});
  type('ChatPage', '您好');
  const first = page('ChatPage');
  go('ChatPage', 'A');
  receive('ChatPage', {sid: 'b'});
  expect(open()).toEqual(['Main', 'ChatPage', 'A', 'ChatPage']);
  for (const params of [{sid: 'a'}, {conversation: {client_id: '1'}}]) {
    receive('ChatPage', params);
    expect(open()).toEqual(['Main', 'A', 'ChatPage']);
  }
  expect(first.isResume).toBe(true);
});

test('whoever asks for a chat with a client does not get the one with somebody else whose visitor is named', () => {
  for (const client_id of [undefined, 2]) {
    go('Main', 'ChatPage', {sid: 'b', conversation: {client_id, visitor_id: 'V2'}});
    receive('ChatPage', {conversation: {client_id: 1, visitor_id: 'V2'}});
    expect(page('ChatPage').props.route?.params).toEqual({conversation: {client_id: 1, visitor_id: 'V2'}});
  }
});

test.each([
  ['the same record', {clientId: 1}, ['Main', 'A', 'EditClientPage']],
  ['its id as a text', {clientId: '1'}, ['Main', 'A', 'EditClientPage']],
  ['another record', {clientId: 2}, ['Main', 'EditClientPage', 'A', 'EditClientPage']],
  ['a new one', {}, ['Main', 'EditClientPage', 'A', 'EditClientPage']],
  ['what is no id', {clientId: {toString: 1}}, ['Main', 'EditClientPage', 'A', 'EditClientPage']],
])('a record that is being edited has no second editor: %s', (_what, params, left) => {
  const ways = [
    () => page('A').gotoPage('EditClientPage', params),
    () => page('A').push('EditClientPage', params),
    () => page('B').gotoPage('EditClientPage', params, false, true),
  ];
  for (const way of ways) {
    go('Main', 'EditClientPage', {clientId: 1, callback: 'of the first'});
    const edited = page('EditClientPage');
    go('EditClientPage', 'A');
    if (way === ways[2]) {
      go('A', 'B');
    }
    act(way);
    expect(open()).toEqual(left);
    expect(edited.isUnmount).toBe(false);
    expect(edited.props.route?.params).toEqual({clientId: 1, callback: 'of the first'});
    go('A', 'Main');
  }
});

test('a record comes back from below what a message has opened, with its editors, and closes nothing', () => {
  const heard: string[] = [];
  const callback = (who: string) => (news: string) => heard.push(`${who} hears ${news}`);
  go('Main', 'EditClientPage', {clientId: 1, callback: callback('the first'), gobackToFirstPage: true});
  const edited = page('EditClientPage');
  go('EditClientPage', 'EditNamePage', {callback: () => {}});
  go('EditNamePage', 'C');
  receive('ChatPage', {sid: 'a'});
  const chat = page('ChatPage');
  go('ChatPage', 'B');
  act(() => page('B').gotoPage('EditClientPage', {clientId: 1, callback: callback('the other')}, false, true));
  expect(edited.getParam('gobackToFirstPage', false)).toBe(false);
  edited.callback('of it');
  expect(heard).toEqual(['the first hears of it', 'the other hears of it']);
  expect(open()).toEqual(['Main', 'C', 'ChatPage', 'EditClientPage', 'EditNamePage']);
  expect([edited, chat].map(({isUnmount}) => isUnmount)).toEqual([false, false]);
  type('EditClientPage', '电话');
  receive('B');
  expect(open()).toEqual(['Main', 'C', 'ChatPage', 'EditClientPage', 'EditNamePage', 'B']);
  for (const name of ['B', 'EditNamePage', 'EditClientPage']) {
    act(() => page(name).closePage());
  }
  expect(open()).toEqual(['Main', 'C', 'ChatPage']);
  expect(chat.isResume).toBe(true);
});

test.each([
  ['a page that closes with it', (from: Page) => from.gotoPage('VAApp', null, false, true), ['Main', 'VAApp']],
  ['a page that stays', (from: Page) => from.push('VAApp'), ['Main', 'A', 'VAApp']],
  ['a message', () => (frame.current as unknown as Page).gotoPage('VAApp'), ['Main', 'A', 'VAApp']],
])('the assistant goes on with its conversation when %s opens it again', (_what, openAgain, left) => {
  go('Main', 'VAApp');
  const assistant = page('VAApp');
  go('VAApp', 'A');
  act(() => openAgain(page('A')));
  expect(open()).toEqual(left);
  expect(page('VAApp')).toBe(assistant);
});

test('a parameter of another kind than is expected counts as missing', () => {
  go('Main', 'A', {a: {toString: 1}});
  expect(screen.getByText('inner sees nothing')).toBeTruthy();
});

test.each([
  ['a tab through the main screen', 'Main', {screen: 'MinePage'}, {screen: 'MinePage'}],
  ['a tab by its own name', 'MinePage', {a: 1}, {screen: 'MinePage', params: {a: 1}}],
  ['a tab that there is none of', 'Main', {screen: 'Nowhere'}, {}],
  ['a tab whose name is no text', 'Main', {screen: ['MinePage']}, {}],
  ['a state of the tabs', 'Main', {state: {routes: [{name: 'MinePage'}]}}, {}],
])('a message that names %s builds no main screen anew', (_what, name, params, shown) => {
  for (const isReplace of [false, true]) {
    const main = page('Main');
    go('Main', 'A');
    act(() => (isReplace ? page('A') : (frame.current as unknown as Page)).gotoPage(name, params, false, isReplace));
    expect(open()).toEqual(['Main']);
    expect(page('Main')).toBe(main);
    expect(main.props.route?.params ?? {}).toEqual(shown);
  }
});

test('a screen that another covers closes itself, not the other', () => {
  go('Main', 'A');
  go('A', 'B');
  act(() => page('A').closePage());
  expect(open()).toEqual(['Main', 'B']);
});

test('a second press on a way back closes nothing more', () => {
  go('Main', 'A');
  go('A', 'B');
  const b = page('B');
  act(() => b.closePage());
  act(() => b.closePage());
  expect(open()).toEqual(['Main', 'A']);
});

test('a screen that has closed leads nowhere any more when a late answer comes', () => {
  const jumps: string[] = [];
  const subscription = hearEvent(JUMP_TO_OTHER_TAB, (name) => jumps.push(name));
  go('Main', 'A', {gobackToFirstPage: true});
  const a = page('A');
  receive('Main');
  act(() => a.closePage());
  act(() => a.push('B' as never));
  expect([open(), jumps]).toEqual([['Main'], []]);
  subscription.remove();
});

test('a covered screen is replaced where it stands', () => {
  go('Main', 'A');
  go('A', 'B');
  act(() => page('A').gotoPage('C', null, false, true));
  expect(open()).toEqual(['Main', 'C', 'B']);
});

test('the tabs are replaced by nothing', () => {
  act(() => page('Main').gotoPage('A', null, false, true));
  expect(open()).toEqual(['Main', 'A']);
});

test('the second tap of a quick pair opens nothing more', () => {
  act(() => {
    page('Main').push('A', {a: 1});
    page('Main').push('A', {a: 1});
  });
  expect(open()).toEqual(['Main', 'A']);
  act(() => {
    const a = page('A');
    a.gotoPage('B', null, false, true);
    a.gotoPage('B', null, false, true);
  });
  expect(open()).toEqual(['Main', 'B']);
});

test('the same screen may be pushed twice, and an unknown one changes nothing', () => {
  go('Main', 'A');
  act(() => page('A').push('A', {a: 2}));
  expect(open()).toEqual(['Main', 'A', 'A']);
  go('A', 'Nowhere');
  expect(open()).toEqual(['Main', 'A', 'A']);
});

test('screens know when they are looked at, also when they go away', () => {
  go('Main', 'A');
  act(() => page('A').closePage());
  expect(seen).toEqual(['Main resumes first', 'Main stops', 'A resumes first', 'A stops', 'Main resumes']);
});

test.each([
  ['A', ['Main', 'A']],
  ['a screen of a newer app', ['Main']],
])('after the login that %s needed, the login page is gone', (to, left) => {
  GlobalData.userInfo.userId = '';
  act(() => page('Main').gotoPage(to, null, true));
  expect(open()).toEqual(['Main', 'LoginPage']);
  act(() => page('LoginPage').callback(page('LoginPage').props.navigation));
  expect(open()).toEqual(left);
});

test('a message that needs a login opens after it, even if another screen has waited for the same one', () => {
  GlobalData.userInfo.userId = '';
  act(() => page('Main').gotoPage('A', null, true));
  act(() => (frame.current as unknown as Page).gotoPage('C', {}, true));
  act(() => page('LoginPage').callback(page('LoginPage').props.navigation));
  expect(open()?.at(-1)).toBe('C');
});

const signInAgain = () => {
  const {userInfo} = GlobalData;
  const user = {...userInfo};
  initGlobalValues();
  Object.assign(userInfo, user);
};

test.each([
  ['a permission', 'B', (from: Page) => from.gotoPage('B', null, false, false, null, 'INST')],
  ['the contest', 'MoniChaojiMainPage', (from: Page) => from.gotoPage('ChaoJiPage')],
  ['what was confirmed before', 'PrivateFundsPage', (from: Page) => from.gotoPage('PrivateFundsPage')],
])('a screen that waits for %s opens only while nobody has turned to another', async (_what, opened, ask) => {
  const answers = () => act(() => jest.advanceTimersByTimeAsync(100));
  sandbox.world().managers[0]?.prompts.add('simu_risk');
  signInAgain();
  go('Main', 'A');
  ask(page('A'));
  await answers();
  expect(open()).toEqual(['Main', 'A', opened]);

  act(() => page(opened).closePage());
  signInAgain();
  ask(page('A'));
  go('A', 'C');
  await answers();
  expect(open()).toEqual(['Main', 'A', 'C']);

  act(() => page('C').closePage());
  signInAgain();
  ask(page('A'));
  receive('C');
  await answers();
  expect(open()).toEqual(['Main', 'A', opened, 'C']);
});

test('what a screen opens late lies beneath a chat that a message has brought to the front', () => {
  go('Main', 'ChatPage', {sid: 'a'});
  go('ChatPage', 'A');
  receive('ChatPage', {sid: 'a'});
  expect(page('A').isStillHere()).toBe(true);
  go('A', 'B');
  expect(open()).toEqual(['Main', 'A', 'B', 'ChatPage']);
  expect(page('A').isStillHere()).toBe(false);
  receive('C');
  expect(open()).toEqual(['Main', 'A', 'B', 'ChatPage', 'C']);
});

test('the user has left a screen as soon as it begins to close, so a late press there saves nothing twice', () => {
  go('Main', 'A');
  act(() => {
    page('A').closePage();
    expect(page('A').isStillHere()).toBe(false);
  });
});

test('a view inside a screen leaves the back key to the screen', () => {
  const jumps: string[] = [];
  const subscription = hearEvent(JUMP_TO_OTHER_TAB, (name) => jumps.push(name));
  const press = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  go('Main', 'A', {gobackToFirstPage: true});
  // Makes a new inner view, as a server's answer may. A view that is newer than its screen would get the back key first.
  act(() => page('A').setState({content: 1}));
  act(() => jest.advanceTimersByTime(1));
  const ask = jest.spyOn(page('A'), 'handleHardwareBackPress').mockReturnValueOnce(true);
  press();
  expect([ask.mock.calls.length, jumps]).toEqual([1, []]);
  press();
  expect(jumps).toEqual(['FirstPage']);
  subscription.remove();
});

test('a form that was begun comes up again when it is asked for, also if it tells its result to its opener', () => {
  go('Main', 'A', {match_code: 1, callback: () => {}});
  type('A', '姓名');
  receive('C');
  go('C', 'A', {match_code: 1, callback: () => {}});
  expect(open()).toEqual(['Main', 'C', 'A']);
});
