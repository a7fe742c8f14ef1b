import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {ClientMainPage} from './ClientMainPage';

// Charts and word clouds are drawn in web pages, which only a host has.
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

test('a visitor becomes a client once, on all pages that are open', async () => {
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

test('a client who is deleted takes all of their pages along, and nobody else', async () => {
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

test('a tab that is opened before anybody knows which visitor a client is does not call them silent', async () => {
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
