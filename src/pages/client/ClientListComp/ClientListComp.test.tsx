import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {DELETE_CLIENT_SUCCESS} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {ClientListComp} from './ClientListComp';

const play = playSandbox();

const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  GlobalData.localData.is_first_open_client_list = false;
});

test('a client who is deleted on another screen disappears here, with a letter heading that has no other client', async () => {
  const [manager] = play.world().managers;
  manager.clients.splice(3);
  const [first] = manager.clients;
  Object.assign(first?.record ?? {}, {client_name: '周小满'});
  render(<ClientListComp navigation={playNavigation().navigation} parentPage={{pageIndex: 0}} initRefresh />);
  await pass();
  expect(screen.getByText('周小满')).toBeOnTheScreen();
  expect(screen.getByText('Z')).toBeOnTheScreen();
  manager.clients.shift();
  act(() => {
    raiseEvent(DELETE_CLIENT_SUCCESS, Number(first?.id));
  });
  expect(screen.queryByText('周小满')).toBeNull();
  expect(screen.queryByText('Z')).toBeNull();
  await pass();
});

test('figures are asked for until the server has them, and only while the list is in sight', async () => {
  const asked: string[] = [];
  const {fetch} = play;
  let isReady = false;
  play.fetch = async (request: Request) => {
    const [path = ''] = /query_portfolio_\w+/.exec(request.url) ?? [];
    asked.push(path);
    return path === 'query_portfolio_calc_stat'
      ? Response.json({...(await (await fetch(request)).json()), data: isReady})
      : fetch(request);
  };
  const parentPage = {pageIndex: 1};
  render(<ClientListComp navigation={playNavigation().navigation} parentPage={parentPage} initRefresh />);
  const count = () => asked.filter(Boolean).length;
  await pass(25_000);
  expect(count()).toBe(0);
  parentPage.pageIndex = 0;
  await pass(20_000);
  expect(count()).toBe(2);
  isReady = true;
  await pass(30_000);
  expect(count()).toBe(4);
});

test('a client who can’t be read doesn’t end the list, nor once the others have figures', async () => {
  const {fetch} = play;
  const pages: number[] = [];
  play.fetch = async (request: Request) => {
    if (!request.url.includes('query_client_list')) {
      return fetch(request);
    }
    pages.push(Number(new URL(request.url).searchParams.get('page')));
    const answer = await (await fetch(request)).json();
    answer.data[0].data[0] = null;
    return Response.json(answer);
  };
  const list = createRef<ClientListComp>();
  render(
    <ClientListComp ref={list} navigation={playNavigation().navigation} parentPage={{pageIndex: 0}} initRefresh />,
  );
  await pass(30_000);
  expect(Math.max(...pages)).toBeGreaterThan(1);
  pages.length = 0;
  act(() => list.current?.refresh());
  await pass();
  expect(Math.max(...pages)).toBeGreaterThan(1);
});

test('if the server has not told how many clients were found, a deleted one is not taken from that', async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const response = await fetch(request);
    return request.url.includes('query_client_list')
      ? new Response((await response.text()).replace(/"total":\d+/, '"total":null'))
      : response;
  };
  const [client] = play.world().managers[0].clients;
  const list = createRef<ClientListComp>();
  render(<ClientListComp ref={list} navigation={playNavigation().navigation} parentPage={{pageIndex: 0}} isSearch />);
  act(() => {
    list.current?.setName(client?.record.client_name ?? '');
    list.current?.refresh();
  });
  await pass();
  expect(screen.getAllByRole('button')).not.toEqual([]);
  act(() => void raiseEvent(DELETE_CLIENT_SUCCESS, client?.id));
  expect(screen.queryByText(/条结果/)).toBeNull();
  await pass();
});
