import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {chatAccount} from '../../../../sandbox/world/chats';
import {lengthen} from '../../../../sandbox/world/lengthen';
import {MSG_MODIFY_CLIENT, MSG_UPDATE_UNREADER} from '../../../core/EventNames';
import {hostEvent, raiseEvent} from '../../../core/events';
import {outbox} from '../../../core/messages/Outbox';
import type {Conversation} from '../../../core/native/host.types';
import {host} from '../../../core/native/host.web';
import {MqttData} from '../../../core/native/MqttData';
import {CONNECT_FAIL, CONNECT_SUCC} from '../../../core/native/NativeResultCodes';
import {ConversationPage} from './ConversationPage';

const play = playSandbox();

beforeEach(() => {
  const client = play.world().managers[0].clients.find(({record}) => record.related_visitor_id);
  const rid = chatAccount('MINI', client?.record.related_visitor_id ?? '').ims_id;
  jest
    .spyOn(host.TLIMModule, 'getConersationList')
    .mockImplementation((answer) => answer([{rid, cid: `private_${rid}`, unread: 0, time: '1', msg: '在吗？'}]));
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

test('the list never says that there are no talks, and a new name appears even if it is refreshed again meanwhile', async () => {
  const client = play.world().managers[0].clients.find(({record}) => record.related_visitor_id);
  MqttData.connectStatus = CONNECT_FAIL;
  jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network request failed'));
  const {navigation, cover, uncover} = playNavigation();
  const page = () => <ConversationPage navigation={navigation} initRefresh />;
  const {rerender} = render(page());
  await pass();
  expect(screen.queryByText('暂无客户消息')).toBeNull();
  MqttData.connectStatus = CONNECT_SUCC;
  act(() => {
    raiseEvent(hostEvent('status_change'), CONNECT_SUCC);
  });
  // The screen around the list draws it again whenever it counts the unread messages.
  rerender(page());
  expect(screen.queryByText('暂无客户消息')).toBeNull();
  await pass();
  expect(screen.queryByText('暂无客户消息')).toBeNull();

  Object.assign(client?.record ?? {}, {client_name: '新名字'});
  act(() => {
    raiseEvent(MSG_MODIFY_CLIENT);
    raiseEvent(MSG_UPDATE_UNREADER);
  });
  await pass();
  expect(screen.getByText('新名字')).toBeOnTheScreen();

  // The client is renamed on another phone.
  Object.assign(client?.record ?? {}, {client_name: '更新的名字'});
  cover();
  uncover();
  await pass();
  expect(screen.getByText('更新的名字')).toBeOnTheScreen();
});

test('a picture, which has no text, is shown as a word', async () => {
  host.TLIMModule.getConersationList(([talk]: Conversation[]) => {
    jest
      .spyOn(host.TLIMModule, 'getConersationList')
      .mockImplementation((answer) => answer([{...(talk as Conversation), msg: ''}]));
  });
  MqttData.connectStatus = CONNECT_SUCC;
  render(<ConversationPage navigation={playNavigation().navigation} initRefresh />);
  await pass();
  expect(screen.getByText('[图片]')).toBeOnTheScreen();
});

test('a message that could not be sent, as the person was not found, is shown as the last one of the talk', async () => {
  const client = play.world().managers[0].clients.find(({record}) => record.related_visitor_id);
  MqttData.connectStatus = CONNECT_SUCC;
  render(<ConversationPage navigation={playNavigation().navigation} initRefresh />);
  await pass();
  await act(() =>
    outbox.sendText('下周见', {conversation: {client_id: client?.id}, initData: async () => ({problem: '找不到'})}),
  );
  expect(screen.getByText('下周见')).toBeOnTheScreen();
  expect(screen.queryByText('在吗？')).toBeNull();
});

test('somebody who writes for the first time appears in the list, even if a request fails', async () => {
  const [{clients, visitors}] = play.world().managers;
  const visitor = visitors.find(({id}) => clients.every(({record}) => record.related_visitor_id !== id));
  Object.assign(visitor ?? {}, {remarkName: '新朋友'});
  MqttData.connectStatus = CONNECT_SUCC;
  render(<ConversationPage navigation={playNavigation().navigation} initRefresh />);
  await pass();
  const {ims_id: rid} = chatAccount('MINI', visitor?.id ?? '');
  host.TLIMModule.getConersationList((talks: Conversation[]) => {
    const all = [{rid, cid: `private_${rid}`, unread: 1, time: '2', msg: '您好'}, ...talks];
    jest.spyOn(host.TLIMModule, 'getConersationList').mockImplementation((answer) => answer(all));
  });
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  act(() => {
    raiseEvent(MSG_UPDATE_UNREADER);
  });
  await pass();
  play.fetch = fetch;
  for (let i = 0; i < 6; i += 1) {
    await pass();
  }
  expect(screen.getByText('新朋友')).toBeOnTheScreen();
});

test('after coming back, only the people in sight are looked up, and others when the user scrolls to them', async () => {
  const [{visitors, clients}] = lengthen(play.world()).managers;
  const linked = new Set(clients.map(({record}) => record.related_visitor_id));
  const people = visitors.filter(({id}) => !linked.has(id)).slice(0, 800);
  const talks = people.map(({id}) => {
    const {ims_id: rid} = chatAccount('MINI', id);
    return {rid, cid: `private_${rid}`, unread: 0, time: '1', msg: '在吗？'};
  });
  jest.spyOn(host.TLIMModule, 'getConersationList').mockImplementation((answer) => answer(talks));
  const asked: number[] = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.endsWith('query_visitor_image')) {
      asked.push((await request.clone().json()).visitors.split(',').length - 1);
    }
    return fetch(request);
  };
  MqttData.connectStatus = CONNECT_SUCC;
  const {navigation, cover, uncover} = playNavigation();
  render(<ConversationPage navigation={navigation} initRefresh />);
  await pass();
  expect(asked).toEqual([people.length]);

  // Two people are renamed on another phone.
  Object.assign(people[0] ?? {}, {remarkName: '近处新名'});
  Object.assign(people[200] ?? {}, {remarkName: '远处新名'});
  cover();
  uncover();
  await pass();
  fireEvent.scroll(screen.getByText('近处新名'), {
    nativeEvent: {contentOffset: {x: 0, y: 15200}, contentSize: {height: 16000}, layoutMeasurement: {height: 800}},
  });
  await pass();
  await pass();
  expect(screen.getByText('远处新名')).toBeOnTheScreen();
  expect(asked).toHaveLength(3);
  expect(Math.max(...asked.slice(1))).toBeLessThan(people.length / 2);
});

test('if the host never answers, the list does not say that there are no talks', async () => {
  MqttData.connectStatus = CONNECT_SUCC;
  jest.spyOn(host.TLIMModule, 'getConersationList').mockImplementation(() => {});
  render(<ConversationPage navigation={playNavigation().navigation} initRefresh />);
  await act(() => jest.advanceTimersByTimeAsync(10_500));
  expect(screen.queryByText('暂无客户消息')).toBeNull();
  expect(screen.getByText('重新试试')).toBeOnTheScreen();
});
