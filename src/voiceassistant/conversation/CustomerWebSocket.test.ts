/*
 * Plays conversations between the app and an agent over a real WebSocket server on this machine,
 * with the real reducers and a stubbed `fetch` for the start data. A test calls, sends frames
 * through the newest link, and reads the outcome from the store or from what the server has heard.
 * The conversation lives in a module variable and outlasts the store, so it is closed after each
 * test. Frames take time to arrive, so a test waits for a visible change before it checks.
 */
import type {AddressInfo} from 'node:net';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {type WebSocket as Link, WebSocket as NodeWebSocket, WebSocketServer} from 'ws';
import {hearEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {Toast} from '../../tessara/Toast';
import {VAUrls} from '../language/VAUrls';
import {GLOBAL_LOADING} from '../state/chatEvents';
import {doUpdateUserId} from '../state/GlobalConfigReducer';
import {reducers} from '../state/reducers';
import {CustomerWebSocket, startCustomerWebSocket} from './CustomerWebSocket';
import {createBottomLabels} from './VAInit';
import {newClientMessage} from './VAQueryService';

/** The agents' server. A test sends its messages through `links`, and finds in `heard` what the app has sent. */
let server: WebSocketServer;
let links: Link[];
let heard: Record<string, unknown>[];
let store: ReturnType<typeof createChat>;
const createChat = () => createStore(reducers, applyMiddleware(thunk));
let times: object;

beforeEach(async () => {
  // One test fakes the timers, and a later one needs the real `setTimeout`.
  jest.useRealTimers();
  [links, heard, times] = [[], [], {user_leavetime: '5', user_leaveinfo: '再见', robot_url: 'agent.png'}];
  server = new WebSocketServer({port: 0, host: '127.0.0.1'});
  server.on('connection', (link) => {
    links.push(link);
    link.on('message', (data) => heard.push(JSON.parse(String(data))));
  });
  // Port 0 lets the system pick a free port, which `address()` can tell only once the server
  // listens.
  await new Promise((resolve) => server.once('listening', resolve));
  VAUrls.kefu_websocket = `ws://127.0.0.1:${(server.address() as AddressInfo).port}/websocket`;
  globalThis.WebSocket = NodeWebSocket as never;
  // Answers whatever is asked, with the user from the address in `user_id`. For user A that is
  // `A;1`, so a login shows whose start data it was built from.
  globalThis.fetch = async (address) => {
    const user = new URL(String(address)).searchParams.get('user_id');
    return Response.json({user_id: `${user};1`, channel: 'app', data: times});
  };
  store = createChat();
});
afterEach(async () => {
  jest.restoreAllMocks();
  // A conversation left over would make `startCustomerWebSocket` do nothing in the next test.
  CustomerWebSocket.close();
  // `server.close` leaves connected clients alone and calls back only when they are gone, so they
  // are cut off first.
  for (const link of server.clients) {
    link.terminate();
  }
  await new Promise((resolve) => server.close(resolve));
});

/**
 * Each `setImmediate` gives the sockets a turn. There is no limit here: a condition that is never
 * met runs into the test's timeout.
 */
const until = async (isThere: () => unknown) => {
  while (!isThere()) {
    await new Promise((resolve) => setImmediate(resolve));
  }
};
/**
 * Waits for the login. The app sets its label in the same turn in which it sends that, so
 * `labels()` can be checked right after. If a conversation were already open, no login would
 * follow and the wait wouldn't end.
 */
const call = async () => {
  const count = heard.length;
  store.dispatch(startCustomerWebSocket());
  await until(() => heard.length > count);
  return links.at(-1) as Link;
};
/**
 * Text comes before `cusType` because an agent's bubble has both. A bubble without text appears as
 * its type, such as `5` for the button that leaves the queue.
 */
const chat = () =>
  store
    .getState()
    .BubbleMessageReducer.messageList.map(
      ({content: [item]}) => item.chatText ?? item.tipsText ?? item.cusType ?? item.content.content,
    );
const labels = () =>
  store.getState().BottomSuggestionReducer.inputBarLabelData.query.map((label) => label.displaycontent);
/**
 * Works only for frames that change the number of bubbles.
 */
const tell = async (link: Link, ...frames: object[]) => {
  const count = chat().length;
  for (const frame of frames) {
    link.send(JSON.stringify(frame));
  }
  await until(() => chat().length !== count);
};

test('a client waits, is served, and votes', async () => {
  const link = await call();
  expect(labels()).toEqual(['退出人工客服']);
  await tell(link, {type: 'prompt', code: 1, info: 2});
  link.send('no JSON');
  // The place shown is `info` plus 1, so 2 gave 3 and `0` gives 1. The notice is changed in place
  // and the count stays at 2, so `tell` would wait for ever.
  link.send(JSON.stringify({type: 'prompt', code: '1', info: '0'}));
  await until(() => chat()[0] === '前方还有1位用户在排队, 请稍后');
  expect(chat()).toEqual(['前方还有1位用户在排队, 请稍后', '5']);
  // Two queue bubbles go and two others come, so here too the count stays the same.
  link.send(JSON.stringify({type: 'allot', code: 1, customer_id: 7, name: '小雨'}));
  await until(() => chat()[1] !== '5');
  expect(chat()).toEqual(['1', '您好，我是朔岚在线客服小雨，很高兴为您服务']);
  CustomerWebSocket.sendChatMessage('你好');
  await until(() => heard.length === 2);
  expect(heard[1]).toMatchObject({info_type: 'info', chatcontent: '你好', customer_id: 7});
  await tell(link, {type: 'userloginout'});
  const {messageList} = store.getState().BubbleMessageReducer;
  expect(messageList.at(-2)?.content[0].robotUrl).toBe('agent.png');
  expect(chat().slice(2)).toEqual(['亲，您对客服满意吗？', '3']);
  expect([CustomerWebSocket.isOpen, labels()]).toEqual([false, []]);
});

test('labels that load late leave the one that ends the conversation', async () => {
  await call();
  await store.dispatch(createBottomLabels());
  expect(labels()).toEqual(['退出人工客服']);
});

test('a conversation that has ended ignores later messages, and the next one begins at once', async () => {
  const old = await call();
  CustomerWebSocket.close();
  expect([CustomerWebSocket.isOpen, labels()]).toEqual([false, []]);
  // The app's socket is closing but may still deliver this. It is dropped because its conversation
  // is no longer the current one.
  old.send(JSON.stringify({type: 'info', info: '太晚'}));
  await call();
  expect([links.length, CustomerWebSocket.isOpen, chat()]).toEqual([2, true, []]);
});

test('a user who leaves before the connection is open is not logged in', async () => {
  // On a phone, `close` doesn't stop a socket that is still connecting.
  globalThis.WebSocket = class extends NodeWebSocket {
    constructor(url: string) {
      super(url);
      // The microtask runs after `connect` has set its handlers, while the socket is still
      // connecting. So the first `close` has no effect, and `onopen` has to close the socket
      // itself.
      queueMicrotask(() => CustomerWebSocket.close());
    }
    override close() {
      if (this.readyState === NodeWebSocket.OPEN) {
        super.close();
      }
    }
  } as never;
  store.dispatch(startCustomerWebSocket());
  // Without this wait, the next one would be met before the connection had even arrived.
  await until(() => links.length === 1);
  await until(() => server.clients.size === 0);
  expect(heard).toEqual([]);
});

test('the next user is connected under their own id', async () => {
  store.dispatch(doUpdateUserId('A'));
  await call();
  // Closing loads start data for A in advance. B must not get them, or the second login would be
  // `A;1`.
  CustomerWebSocket.close();
  store.dispatch(doUpdateUserId('B'));
  await call();
  expect(heard.map(({user_id}) => user_id)).toEqual(['A;1', 'B;1']);
});

test('a text sent right after the agent has gone does not go to the query service', async () => {
  const link = await call();
  await tell(link, {type: 'allot', code: 1, customer_id: 7});
  link.terminate();
  await until(() => !CustomerWebSocket.isOpen);
  // Losing the connection sets `lastMessageTimestamp` to now, so this text counts as a second tap
  // and is refused.
  expect(store.dispatch(newClientMessage('我的转账'))).toBe(false);
});

test('an agent can be called after the last user has signed out in the middle of a call', async () => {
  jest.spyOn(Toast, 'show').mockImplementation();
  const {userInfo} = GlobalData;
  const answer = globalThis.fetch;
  globalThis.fetch = (address) => {
    GlobalData.userInfo = {userId: 'B', userName: 'b'};
    return answer(address);
  };
  store.dispatch(doUpdateUserId('A'));
  // This has to resolve although the user changed during the request. If the failed call stayed
  // the current one, the next call would do nothing.
  await store.dispatch(startCustomerWebSocket());
  store.dispatch(doUpdateUserId('B'));
  await call();
  expect(heard.map(({user_id}) => user_id)).toEqual(['B;1']);
  GlobalData.userInfo = userInfo;
});

test('if the connection breaks while the user queues, the chat says so and the queue is gone', async () => {
  const link = await call();
  await tell(link, {type: 'prompt', code: 1, info: 2});
  link.terminate();
  // The count goes from 2 to 0 as the queue bubbles are removed, then to 1 with the notice.
  await until(() => chat().length === 1);
  expect([CustomerWebSocket.isOpen, labels(), chat()]).toEqual([
    false,
    [],
    ['与人工客服的连接已断开，本次服务已结束。'],
  ]);
});

test.each([
  ['before the connection is open', () => new Promise<Response>(() => {}), [], ['客服暂时无法连接，请稍后重试']],
  ['once it is open', undefined, ['与人工客服的连接已断开，本次服务已结束。'], []],
])('a call ends soon if the server is silent %s', async (_, answer, said, toasts) => {
  // The sockets and the waiting loop need these three to stay real.
  jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate']});
  const told = jest.spyOn(Toast, 'show').mockImplementation();
  const covers: unknown[] = [];
  const cover = hearEvent(GLOBAL_LOADING, (text) => covers.push(text));
  globalThis.fetch = answer ?? globalThis.fetch;
  const isDone = store.dispatch(startCustomerWebSocket());
  expect(covers).toEqual(['正在为你连接客服']);
  // Once the login is heard, `onopen` has started the limit of 10 seconds anew, so the advance
  // below reaches its end exactly.
  while (!answer && heard.length === 0) {
    await new Promise((resolve) => setImmediate(resolve));
  }
  jest.advanceTimersByTime(10_000);
  await isDone;
  cover.remove();
  expect([covers.at(-1), chat(), told.mock.calls.flat()]).toEqual(['', said, toasts]);
});

test('a second call changes nothing, and without a time limit the conversation goes on', async () => {
  times = {};
  store.dispatch(startCustomerWebSocket());
  const link = await call();
  await tell(link, {type: 'allot', code: 1});
  // A timer set with an unreadable number of minutes would run almost at once. This pause gives it
  // time to end the conversation.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect([links.length, CustomerWebSocket.isOpen, chat().at(-1)]).toEqual([
    1,
    true,
    '您好，我是朔岚在线客服，很高兴为您服务',
  ]);
});
