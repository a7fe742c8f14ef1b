import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AppState, type AppStateStatus, StyleSheet} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {chatAccount} from '../../../../sandbox/world/chats';
import {MSG_CHANGE_RELEVANCE_STAUTS, MSG_UPDATE_TO_CLIENT} from '../../../core/EventNames';
import {hostEvent, raiseEvent} from '../../../core/events';
import {outbox} from '../../../core/messages/Outbox';
import type {ImMessage, SendCode} from '../../../core/native/host.types';
import {host} from '../../../core/native/host.web';
import {MqttData} from '../../../core/native/MqttData';
import {CONNECT_ING, CONNECT_SUCC, SEND_MESSAGE_FAIL, SEND_MESSAGE_SUCC} from '../../../core/native/NativeResultCodes';
import {MSG_BACK_TO_FRONT} from '../../../core/native/TLIMModule';
import {initGlobalValues} from '../../../core/session';
import {ChatPage} from './ChatPage';

const play = playSandbox();

const ME = 'me';
const sent: string[] = [];
let history: ImMessage[] = [];

const message = (minute: number, msg: string, sid: string, rid = ME): ImMessage => ({
  sid,
  rid,
  msg,
  mtype: 'txt',
  time: String(Date.parse('2026-12-01T08:00') + minute * 60_000),
});

beforeEach(() => {
  Object.assign(outbox, {messages: [], arrived: new Map()});
  sent.length = 0;
  history = [];
  Object.assign(MqttData, {loginName: ME, connectStatus: CONNECT_SUCC});
  jest.spyOn(host.TLIMModule, 'getMessageList').mockImplementation((_cid, count, oldest, answer) => {
    const older = history.filter(({time}) => oldest === '0' || Number(time) < Number(oldest));
    answer(older.slice(-count));
  });
  jest.spyOn(host.TLIMModule, 'sendTextMessage').mockImplementation((rid, text, answer) => {
    sent.push(`${rid}: ${text}`);
    answer(SEND_MESSAGE_SUCC);
  });
});

const pass = (time = 1500) => act(() => jest.advanceTimersByTimeAsync(time));

/** Two clients who are visitors as well, with their ids in the chat. */
const people = () => {
  const [manager] = play.world().managers;
  return manager.clients
    .filter(({record}) => record.related_visitor_id)
    .map(({id, record}) => ({
      id,
      name: record.client_name,
      visitorId: record.related_visitor_id ?? '',
      rid: chatAccount('MINI', record.related_visitor_id ?? '').ims_id,
    }));
};

const page = (params: object) => (
  <ChatPage navigation={playNavigation().navigation} route={{key: 'a', name: 'ChatPage', params}} />
);

const write = async (text: string) => {
  fireEvent.changeText(screen.getByPlaceholderText('请输入您想说的话...'), text);
  fireEvent.press(screen.getByText('发送'));
  await pass();
};

test('whoever the chat was opened for gets the message', async () => {
  const [first, second] = people();
  render(page({conversation: {client_id: first?.id}}));
  await write('甲');
  render(page({sid: second?.rid}));
  await pass();
  expect(screen.getAllByText(second?.name ?? '')).toHaveLength(2);
  await write('乙');
  expect(sent).toEqual([`${first?.rid}: 甲`, `${second?.rid}: 乙`]);
});

test('a sent message is shown until it has arrived, even after the chat was reopened, and the text field is empty', async () => {
  const [client] = people();
  const answers: ((code: SendCode) => void)[] = [];
  jest.spyOn(host.TLIMModule, 'sendTextMessage').mockImplementation((rid, text, answer) => {
    sent.push(`${rid}: ${text}`);
    answers.push(answer);
  });
  const {unmount} = render(page({conversation: {client_id: client?.id}}));
  await write('您好');
  await write('在吗');
  unmount();
  // Without a connection, the servers can't say who the person is.
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  render(page({conversation: {client_id: client?.id, visitor_id: client?.visitorId}}));
  await pass();
  expect(screen.getByDisplayValue('')).toBeOnTheScreen();
  expect(screen.getAllByLabelText('正在发送')).toHaveLength(2);
  jest.mocked(fetch).mockRestore();

  history.push(message(1, '您好', ME, client?.rid));
  act(() => {
    raiseEvent(hostEvent('receive_message'), undefined as never);
    raiseEvent(hostEvent('receive_message'), history[0] as ImMessage);
    answers[0]?.(SEND_MESSAGE_SUCC);
    answers[1]?.(SEND_MESSAGE_FAIL);
  });
  await pass();
  fireEvent.press(screen.getByLabelText('重新发送'));
  await pass();
  expect(screen.getAllByText('您好')).toHaveLength(1);
  expect(screen.getAllByText('在吗')).toHaveLength(1);
  expect(sent).toEqual(['您好', '在吗', '在吗'].map((text) => `${client?.rid}: ${text}`));
});

test('a text that had arrived though the host called it unsent is shown as such, and not sent again', async () => {
  const [person] = people();
  history = [message(0, '请问明天有空吗', person?.rid ?? '')];
  render(page({conversation: {client_id: person?.id}}));
  await pass();
  jest.spyOn(host.TLIMModule, 'sendTextMessage').mockImplementation((rid, msg, answer) => {
    sent.push(msg);
    history.push({rid, sid: ME, msg, mtype: 'txt', time: String(Date.now())});
    answer(SEND_MESSAGE_FAIL);
  });
  await write('好的');
  fireEvent.press(screen.getByLabelText('重新发送'));
  await pass();
  expect(screen.getAllByText('好的')).toHaveLength(1);
  expect(screen.queryByLabelText('重新发送')).toBeNull();
  expect(sent).toEqual(['好的']);
});

test('after the user has signed out, nothing more is sent', async () => {
  render(page({conversation: {client_id: people()[0]?.id}}));
  fireEvent.changeText(screen.getByPlaceholderText('请输入您想说的话...'), '太晚了');
  fireEvent.press(screen.getByText('发送'));
  act(() => initGlobalValues());
  await pass();
  expect(sent).toEqual([]);
});

test.each([
  ['another visitor', () => people()[1], MSG_CHANGE_RELEVANCE_STAUTS],
  ['nobody', () => undefined, MSG_BACK_TO_FRONT],
])('once a client is linked to %s, the former visitor gets no more messages', async (_name, find, event) => {
  const [client] = people();
  const other = find();
  const record = play.world().managers[0].clients.find(({id}) => id === client?.id)?.record;
  render(page({conversation: {client_id: client?.id, visitor_id: client?.visitorId}}));
  await pass();
  Object.assign(record ?? {}, {related_visitor_id: other?.visitorId});
  act(() => {
    raiseEvent(event);
  });
  await write('您好');
  expect(sent).toEqual(other ? [`${other.rid}: 您好`] : []);
  Object.assign(record ?? {}, {related_visitor_id: client?.visitorId});
});

test('history and new messages appear once each and in order, without the messages of other people', async () => {
  const [{id, rid = ''} = {}, other] = people();
  history = [...Array(25).keys()].map((i) => message(i, `第${i}句`, rid));
  render(page({conversation: {client_id: id}}));
  await pass();
  const last = message(30, '刚来的', rid);
  history.push(last);
  act(() => {
    raiseEvent(hostEvent('receive_message'), last);
    raiseEvent(hostEvent('receive_message'), last);
    raiseEvent(hostEvent('receive_message'), message(31, '别人的', other?.rid ?? ''));
  });
  await pass();
  expect(screen.getAllByText('刚来的')).toHaveLength(1);
  expect(screen.queryByText('别人的')).toBeNull();
  expect(screen.queryByText('第4句')).toBeNull();
});

/** The app leaves the front, or comes back to it. */
const turnApp = (state: AppStateStatus) =>
  act(() => {
    AppState.currentState = state;
    const {calls, results} = jest.mocked(AppState.addEventListener).mock;
    calls.forEach(([, handle], i) => {
      if (jest.mocked(results[i]?.value.remove).mock.calls.length === 0) {
        handle(state as never);
      }
    });
  });

test('messages count as read only while the manager sees the chat', async () => {
  const {navigation, cover, uncover} = playNavigation();
  const [client] = people();
  const heard: string[] = [];
  jest.spyOn(host.TLIMModule, 'openConversion').mockImplementation((rid) => heard.push(`open ${rid}`));
  jest.spyOn(host.TLIMModule, 'closeConversion').mockImplementation((cid) => heard.push(`close ${cid}`));
  const [opened, closed] = [`open ${client?.rid}`, `close private_${client?.rid}`];
  const route = {key: 'a', name: 'ChatPage', params: {conversation: {client_id: client?.id}}};
  const {unmount} = render(<ChatPage navigation={navigation} route={route} />);
  await pass();
  expect(heard.splice(0)).toEqual([opened]);
  const link = () => act(() => void raiseEvent(hostEvent('status_change'), CONNECT_SUCC));
  // When a push message starts the app, the chat opens before the phone is connected to the servers.
  link();
  expect(heard.splice(0)).toEqual([opened]);
  turnApp('background');
  link();
  expect(heard.splice(0)).toEqual([closed]);
  cover();
  turnApp('active');
  expect(heard.splice(0)).toEqual([]);
  uncover();
  unmount();
  expect(heard).toEqual([opened, closed]);
});

describe('the album', () => {
  const wait = () => {
    const {navigation, cover} = playNavigation();
    const ask = jest.spyOn(host.UserModule, 'chooseImage').mockImplementation(() => {});
    const route = {key: 'a', name: 'ChatPage', params: {conversation: {client_id: people()[0]?.id}}};
    render(<ChatPage navigation={navigation} route={route} />);
    fireEvent.press(screen.getByLabelText('发送图片'));
    fireEvent.press(screen.getByText('相册'));
    return {ask, cover};
  };

  afterEach(() => turnApp('active'));

  test.each<[string, (chat: ReturnType<typeof wait>) => void]>([
    ['another screen covers the chat', ({cover}) => cover()],
    ['the app has left the front', () => turnApp('background')],
  ])('does not open if %s before the person is known', async (_name, turnAway) => {
    const chat = wait();
    turnAway(chat);
    await pass();
    expect(chat.ask).not.toHaveBeenCalled();
    expect(screen.queryByLabelText('正在加载')).toBeNull();
  });

  test('opens once for several taps, and again after the user has closed it', async () => {
    const {ask} = wait();
    fireEvent.press(screen.getByText('相册'));
    await pass();
    fireEvent.press(screen.getByText('相册'));
    await pass();
    expect(ask).toHaveBeenCalledTimes(1);
    act(() => ask.mock.lastCall?.[3](null as never));
    expect(screen.queryByLabelText('正在加载')).toBeNull();
    fireEvent.press(screen.getByText('相册'));
    await pass();
    expect(ask).toHaveBeenCalledTimes(2);
  });
});

test('messages of a client look like theirs even before the app has its credentials for the chat', async () => {
  const [{id, rid = ''} = {}] = people();
  history = [message(1, '我说的', rid), message(2, '经理说的', ME, rid)];
  MqttData.loginName = '';
  render(page({conversation: {client_id: id}}));
  await pass();
  const come = message(3, '刚来的', rid);
  act(() => {
    raiseEvent(hostEvent('receive_message'), come);
  });
  const [before, manager, now] = ['我说的', '经理说的', '刚来的'].map(
    (text) => StyleSheet.flatten(screen.getByText(text).props.style).color,
  );
  expect(before).toBe(now);
  expect(manager).not.toBe(now);
});

test('what was typed stays in the field while the link is down', async () => {
  render(page({conversation: {client_id: people()[0]?.id}}));
  await pass();
  MqttData.connectStatus = CONNECT_ING;
  await write('不能丢的话');
  expect(screen.getByDisplayValue('不能丢的话')).toBeOnTheScreen();
});

test('a visitor who has become a client meanwhile is opened as a client', async () => {
  const visitor = play.world().managers[0].visitors.at(-1);
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'ChatPage', params: {conversation: {visitor_id: visitor?.id}}};
  render(<ChatPage navigation={navigation} route={route} />);
  await pass();
  act(() => {
    raiseEvent(MSG_UPDATE_TO_CLIENT, {client_id: '9', visitor_id: visitor?.id, zuhe_code: 'Z9'});
  });
  fireEvent.press(screen.getByRole('link'));
  await pass();
  expect(navigation.dispatch).toHaveBeenCalledWith(
    expect.objectContaining({
      payload: {
        name: 'ClientMainPage',
        params: expect.objectContaining({client_id: '9', is_visitor: 'N', zuhe_code: 'Z9', visitor_id: visitor?.id}),
      },
    }),
  );
});

test('the chat that a message opens with a visitor’s id alone knows that they are a client by now', async () => {
  const [client] = people();
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'ChatPage', params: {conversation: {visitor_id: client?.visitorId}}};
  render(<ChatPage navigation={navigation} route={route} />);
  // Before the servers have answered.
  fireEvent.press(screen.getByRole('link'));
  await write('您好');
  expect(sent).toEqual([`${client?.rid}: 您好`]);
  expect(navigation.dispatch).toHaveBeenCalledWith(
    expect.objectContaining({
      payload: {name: 'ClientMainPage', params: expect.objectContaining({client_id: client?.id, is_visitor: 'N'})},
    }),
  );
});

test.each([
  ['somebody who isn’t a client of this manager', false, '对方不是您的客户'],
  ['somebody, while the network is down', true, '重新试试'],
])('a push message opens the chat with %s', async (_, isDown, text) => {
  if (isDown) {
    jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  }
  render(page({sid: chatAccount('MINI', 'nobody').ims_id}));
  await pass();
  expect(screen.getByText(text)).toBeVisible();
  if (isDown) {
    jest.mocked(fetch).mockRestore();
  }
});
