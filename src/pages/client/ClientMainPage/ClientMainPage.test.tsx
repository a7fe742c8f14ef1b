import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {Avatar} from '../../../commonView/people/Avatar';
import {MSG_CHANGE_RELEVANCE_STAUTS, MSG_UPDATE_TO_CLIENT, NEW_DAY} from '../../../core/EventNames';
import {hearEvent, raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import type {Link} from '../../../core/people/people';
import {ClientMainPage} from './ClientMainPage';

// Charts and word clouds are drawn in web pages, which unit tests can't open.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = (time = 2000) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  GlobalData.localData.is_first_open_client_detail = false;
});

const page = (params: object) => {
  const {navigation} = playNavigation();
  return {
    navigation,
    element: <ClientMainPage navigation={navigation} route={{key: 'a', name: 'ClientMainPage', params}} />,
  };
};

test('a visitor is made a client once, and all open pages show it', async () => {
  const [manager] = play.world().managers;
  const linked = new Set(manager.clients.map(({record}) => record.related_visitor_id));
  const visitor = manager.visitors.find(({id}) => !linked.has(id));
  const params = {client_id: '', client_name: visitor?.name, is_visitor: 'Y', visitor_id: visitor?.id, image: '0'};
  const before = manager.clients.length;
  render(
    <>
      {page(params).element}
      {page(params).element}
    </>,
  );
  await pass();
  const [button] = screen.getAllByText('添加至我的客户');
  fireEvent.press(button as never);
  await pass();
  expect(screen.queryByText('添加至我的客户')).toBeNull();
  expect(screen.getAllByText('持仓记录')).toHaveLength(2);
  expect(manager.clients).toHaveLength(before + 1);
  expect(manager.clients[0]?.record.related_visitor_id).toBe(visitor?.id);
});

test('an older client keeps their id when they get a new portfolio, even if the servers do not repeat it', async () => {
  const [client] = play.world().managers[0].clients;
  const {fetch} = play;
  play.fetch = async (request: Request) =>
    request.url.includes('add_new_client_portfolio')
      ? Response.json({status_code: '000', data: {portfolio_code: client?.portfolio.code}})
      : fetch(request);
  const upgraded = jest.fn();
  const subscription = hearEvent(MSG_UPDATE_TO_CLIENT, upgraded);
  const params = {client_id: client?.id, is_visitor: 'N', visitor_id: client?.record.related_visitor_id, image: '0'};
  render(page(params).element);
  await pass();
  fireEvent.press(screen.getByText('客户升级'));
  await pass();
  subscription.remove();
  expect(screen.getByText('持仓记录')).toBeOnTheScreen();
  expect(upgraded).toHaveBeenCalledWith(expect.objectContaining({client_id: client?.id}));
});

test('when a client is deleted, all of their pages close, and those of other clients stay open', async () => {
  const [manager] = play.world().managers;
  const [first, second] = manager.clients.map(({id, record, portfolio}) =>
    page({client_id: id, client_name: record.client_name, is_visitor: 'N', zuhe_code: portfolio.code, image: '0'}),
  );
  const {id} = manager.clients[0] ?? {};
  render(
    <>
      {first?.element}
      {second?.element}
    </>,
  );
  await pass();
  fireEvent.press(screen.getAllByLabelText('更多')[0] as never);
  fireEvent.press(screen.getByText('删除客户'));
  await pass();
  fireEvent.press(screen.getByText('删除'));
  await pass();
  expect(manager.clients.some((client) => client.id === id)).toBe(false);
  expect(first?.navigation.goBack).toHaveBeenCalledTimes(1);
  expect(second?.navigation.goBack).not.toHaveBeenCalled();
});

test('when a client is linked to another visitor, nothing of the former one stays, even while the servers fail', async () => {
  const [manager] = play.world().managers;
  const client = manager.clients.find(({record}) => record.related_visitor_id);
  const params = {
    client_id: client?.id,
    client_name: '王芳',
    is_visitor: 'N',
    visitor_id: client?.record.related_visitor_id,
    zuhe_code: client?.portfolio.code,
    image: 'former.png',
    index: 1,
  };
  const {element, navigation} = page(params);
  render(element);
  await pass();
  expect(screen.queryByText('重新试试')).toBeNull();

  play.fetch = async () => new Response('', {status: 500});
  act(() => {
    const link: Link = {client_id: Number(client?.id), relevanceData: {id: 'V1', image: 'new.png'}};
    raiseEvent(MSG_CHANGE_RELEVANCE_STAUTS, link);
  });
  await pass();
  expect(screen.getAllByText('重新试试')).not.toEqual([]);
  expect(screen.UNSAFE_getAllByType(Avatar).map(({props}) => props.image)).toEqual(['new.png', 'new.png']);
  fireEvent.press(screen.getAllByLabelText('更多')[0] as never);
  fireEvent.press(screen.getByText('财务诊断'));
  expect(navigation.dispatch).toHaveBeenLastCalledWith(
    expect.objectContaining({payload: expect.objectContaining({name: 'WealthCurvePage'})}),
  );
});

test('once a client is linked to a visitor, the page no longer offers to link them', async () => {
  const client = play.world().managers[0].clients.find(({record}) => !record.related_visitor_id);
  render(page({client_id: client?.id, is_visitor: 'N', zuhe_code: client?.portfolio.code, image: '0'}).element);
  await pass();
  expect(screen.getByText('去关联')).toBeOnTheScreen();
  const link: Link = {client_id: client?.id, relevanceData: {id: 'V1'}};
  act(() => raiseEvent(MSG_CHANGE_RELEVANCE_STAUTS, link));
  expect(screen.queryByText('去关联')).toBeNull();
  await pass();
});

test('a tab that is opened before the visitor of a client is known does not say that there is nothing', async () => {
  const [manager] = play.world().managers;
  const talk = manager.visits.find(
    ({answers, visitor}) => answers && manager.clients.some(({record}) => record.related_visitor_id === visitor.id),
  );
  const client = manager.clients.find(({record}) => record.related_visitor_id === talk?.visitor.id);
  const {fetch} = play;
  let answer = () => {};
  play.fetch = async (request: Request) => {
    if (request.url.includes('query_personas')) {
      await new Promise<void>((resolve) => {
        answer = resolve;
      });
    }
    return fetch(request);
  };
  const params = {client_id: client?.id, is_visitor: 'N', zuhe_code: client?.portfolio.code, image: '0', index: 1};
  render(page(params).element);
  await pass();
  fireEvent.press(screen.getByText('KYC对话'));
  await pass();
  expect(screen.queryByText('暂无相关内容')).toBeNull();
  answer();
  await pass();
  expect(screen.getAllByText(talk?.share.title ?? '')).not.toEqual([]);
});

test('before a visitor has been loaded, their leads open with the name that the page was opened with', async () => {
  const [visitor] = play.world().managers[0].visitors;
  play.fetch = () => new Promise<Response>(() => {});
  const params = {client_id: '', client_name: '山高水长', is_visitor: 'Y', visitor_id: visitor?.id, image: '0'};
  const {navigation, element} = page(params);
  render(element);
  await pass();
  fireEvent.press(screen.getByText('访问次数(次)'));
  const item = {id: visitor?.id, name: '山高水长'};
  expect(navigation.navigate.mock.lastCall).toMatchObject(['MarketingLeadsPage', {item}]);
});

test.each([
  ['stays on a new day, even if something else has changed', undefined, /^56/],
  ['doesn’t count for another visitor of whom the same is known', 'V8870', /^59/],
])('an income that the manager has corrected %s', async (_, otherVisitor, income) => {
  const {fetch} = play;
  let age = 43;
  play.fetch = async (request: Request) => {
    if (!request.url.includes('/life_curve/query_labels')) {
      return fetch(request);
    }
    age += otherVisitor ? 0 : 1;
    const data = [
      {indicator: '年龄', life_curve_index: 'client_age', label: String(age)},
      {indicator: '工资等固定收入', life_curve_index: 'salary', label: '590000'},
    ];
    return Response.json({status_code: '000', data});
  };
  const client = play.world().managers[0].clients.find(({record}) => record.related_visitor_id);
  const {element, navigation} = page({
    client_id: client?.id,
    is_visitor: 'N',
    visitor_id: client?.record.related_visitor_id,
    zuhe_code: client?.portfolio.code,
    image: '0',
  });
  render(element);
  await pass();
  const diagnose = async () => {
    fireEvent.press(screen.getAllByLabelText('更多')[0] as never);
    fireEvent.press(screen.getByText('财务诊断'));
    await pass();
  };
  await diagnose();
  fireEvent.press(screen.getByText('工资等固定收入'));
  act(() => (navigation.dispatch as jest.Mock).mock.lastCall?.[0].payload.params.callback('560000'));
  if (otherVisitor) {
    const link = {client_id: client?.id, relevanceData: {id: otherVisitor}};
    act(() => void raiseEvent(MSG_CHANGE_RELEVANCE_STAUTS, link));
    await pass();
    await diagnose();
  } else {
    act(() => void raiseEvent(NEW_DAY, '2027-01-01'));
    await pass();
    expect(screen.getByText(/^45/)).toBeOnTheScreen();
  }
  expect(screen.getByText(income)).toBeOnTheScreen();
});
