import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {chatAccount} from '../../../sandbox/world/chats';
import {DELETE_CLIENT_SUCCESS} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {doubtPeople, getConersationListAndUserInfo} from '../../core/messages/MqttMgr';
import {host} from '../../core/native/host.web';
import {SearchConversationPage} from './SearchConversationPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

test('after a client was deleted, the talk with them is found under the name of their visitor', async () => {
  const [{clients, visitors}] = play.world().managers;
  const client = clients.find(({record}) => record.related_visitor_id);
  const visitor = visitors.find(({id}) => id === client?.record.related_visitor_id);
  Object.assign(client?.record ?? {}, {client_name: '周小满'});
  Object.assign(visitor ?? {}, {remarkName: '小满'});
  const {ims_id: rid} = chatAccount('MINI', visitor?.id ?? '');
  jest
    .spyOn(host.TLIMModule, 'getConersationList')
    .mockImplementation((answer) => answer([{rid, cid: `private_${rid}`, unread: 0, time: '1', msg: '在吗？'}]));
  getConersationListAndUserInfo([], () => {});
  await pass();

  const {navigation} = playNavigation();
  render(<SearchConversationPage navigation={navigation} />);
  fireEvent.changeText(screen.getByDisplayValue(''), '小满');
  await pass();
  clients.splice(clients.indexOf(client as never), 1);
  act(() => {
    raiseEvent(DELETE_CLIENT_SUCCESS, client?.id);
  });
  await pass();
  // The visitor is renamed on another phone. `doubtPeople` lets the names be looked up again.
  Object.assign(visitor ?? {}, {remarkName: '小满（无锡）'});
  doubtPeople();
  fireEvent.changeText(screen.getByDisplayValue('小满'), '无锡');
  await pass();
  fireEvent.press(screen.getByRole('link'));
  const conversation = expect.objectContaining({client_id: undefined, visitor_id: visitor?.id, name: '小满（无锡）'});
  expect(navigation.dispatch).toHaveBeenCalledWith(
    expect.objectContaining({payload: {name: 'ChatPage', params: {conversation}}}),
  );
});

test('outdated names are looked up once while the user types, and a failure does not look like “nobody found”', async () => {
  const [{clients, visitors}] = play.world().managers;
  const visitor = visitors.find(({id}) => clients.every(({record}) => record.related_visitor_id !== id));
  const {ims_id: rid} = chatAccount('MINI', visitor?.id ?? '');
  jest
    .spyOn(host.TLIMModule, 'getConersationList')
    .mockImplementation((answer) => answer([{rid, cid: `private_${rid}`, unread: 0, time: '1', msg: '在吗？'}]));
  getConersationListAndUserInfo([], () => {});
  await pass();
  // The visitor is renamed on another phone.
  Object.assign(visitor ?? {}, {remarkName: '新名字'});
  doubtPeople();
  const {fetch} = play;
  const answers: (() => void)[] = [];
  play.fetch = (request: Request) => new Promise((resolve) => answers.push(() => resolve(fetch(request))));

  const {navigation} = playNavigation();
  render(<SearchConversationPage navigation={navigation} />);
  const field = screen.getByDisplayValue('');
  for (const word of ['新', '新名']) {
    fireEvent.changeText(field, word);
    await pass();
  }
  expect(answers).toHaveLength(1);
  play.fetch = async () => new Response('', {status: 500});
  answers.pop()?.();
  await pass();
  expect(screen.getByRole('link')).toHaveTextContent('新名字');

  doubtPeople();
  fireEvent.changeText(field, '旧');
  await pass();
  expect(screen.queryByText(/没有找到/)).toBeNull();
  play.fetch = fetch;
  fireEvent.press(screen.getByText('重新试试'));
  await pass();
  expect(screen.getByText(/没有找到/)).toBeOnTheScreen();
});
