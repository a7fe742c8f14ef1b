import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {Visitor} from '../../../sandbox/world/clients';
import {type PersonChange, watchPeople} from '../../core/people/people';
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
  expect(callback).toHaveBeenCalledTimes(hasLeft ? 0 : 1);
});
