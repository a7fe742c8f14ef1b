import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {Visitor} from '../../../sandbox/world/clients';
import {visitorUpdateToClient} from '../../core/api/clients';
import {type PersonChange, tellNewClient, watchPeople} from '../../core/people/people';
import {VisitorListPage} from './VisitorListPage';
import {VisitorSearchPage} from './VisitorSearchPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1500));

test('a visitor becomes a client under the name that the manager gave them, and all lists hear of it', async () => {
  const changes: PersonChange[] = [];
  const stop = watchPeople((change) => changes.push(change));
  const [manager] = play.world().managers;
  manager.visitors = [{...manager.visitors[0], id: 'V1', name: '山高水长', remarkName: '王芳'} as Visitor];
  render(<VisitorListPage navigation={playNavigation().navigation} />);
  await pass();
  expect(screen.getByText('王芳(山高水长)')).toBeOnTheScreen();
  fireEvent.press(screen.getAllByText('升级为客户')[0] as never);
  await pass();
  const [client] = manager.clients;
  expect(changes).toEqual([
    {
      type: 'upgraded',
      client_id: client?.id,
      visitor_id: 'V1',
      zuhe_code: client?.portfolio.code,
    },
    {type: 'added'},
  ]);
  expect(client?.record.client_name).toBe('王芳');
  stop();
});

test.each([
  ['list', VisitorListPage as ComponentType<any>],
  ['search', VisitorSearchPage as ComponentType<any>],
])('a visitor who was made a client elsewhere leaves the %s of visitors, and the others stay', async (_what, Page) => {
  const [manager] = play.world().managers;
  const [somebody] = manager.visitors;
  manager.visitors = ['安然', '安宁'].map((name, i) => ({...somebody, id: `V${i}`, name, remarkName: ''}) as Visitor);
  const route = {key: 'a', name: 'VisitorSearchPage', params: {searchKeyWord: '安'}};
  render(<Page navigation={playNavigation().navigation} route={route} />);
  await pass();
  expect(screen.getByText('安然')).toBeOnTheScreen();
  await visitorUpdateToClient('安然', 'V0');
  act(() => tellNewClient({client_id: manager.clients[0]?.id, visitor_id: 'V0'}));
  await pass();
  expect(screen.queryByText('安然')).toBeNull();
  expect(screen.getByText('安宁')).toBeOnTheScreen();
});

test('a visitor who can’t be read doesn’t end the list', async () => {
  const {fetch} = play;
  const pages: (string | null)[] = [];
  play.fetch = async (request: Request) => {
    pages.push(new URL(request.url).searchParams.get('page'));
    const answer = await (await fetch(request)).json();
    answer.data[0].data[0] = null;
    return Response.json(answer);
  };
  render(<VisitorListPage navigation={playNavigation().navigation} />);
  await pass();
  expect(pages).toContain('2');
});

test.each([
  ['closes the list below it', false],
  ['leaves the list open when the user has returned to it meanwhile', true],
])('a visitor who becomes a client in the search %s', async (_what, hasLeft) => {
  const [manager] = play.world().managers;
  manager.visitors = [{...manager.visitors[0], id: 'V1', name: '山高水长', remarkName: '王芳'} as Visitor];
  const callback = jest.fn();
  const route = {key: 'a', name: 'VisitorSearchPage', params: {callback}};
  render(<VisitorSearchPage navigation={playNavigation().navigation} route={route} />);
  fireEvent.changeText(screen.getByPlaceholderText('请输入访客名称'), '王芳');
  await pass();
  fireEvent.press(screen.getByText('升级为客户'));
  if (hasLeft) {
    screen.unmount();
  }
  await pass();
  expect(manager.clients[0]?.record.client_name).toBe('王芳');
  expect(callback.mock.calls).toEqual(hasLeft ? [] : [[manager.clients[0]?.id]]);
});
