import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {nameOf} from '../../core/people/nameOf';
import {RelevanceListPage} from './RelevanceListPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (params: object) => {
  const {navigation} = playNavigation();
  render(<RelevanceListPage navigation={navigation} route={{key: 'a', name: 'RelevanceListPage', params}} />);
  await pass();
  return navigation;
};

const linkedClient = () => {
  const [manager] = play.world().managers;
  const client = manager.clients.find(({record}) => record.related_visitor_id);
  const visitor = manager.visitors.find(({id}) => id === client?.record.related_visitor_id);
  if (!client || !visitor) {
    throw new Error('Nobody is linked');
  }
  return {client, visitor, customerUser: {id: client.id, name: '某客户'}};
};

test('a client can be linked to another visitor and unlinked again, after a question each', async () => {
  const {client, visitor, customerUser} = linkedClient();
  const callback = jest.fn();
  const navigation = await open({customerUser, relevanceData: {id: visitor.id, name: visitor.name}, callback});
  const name = nameOf({name: visitor.name, remark_name: visitor.remarkName});
  // The linked visitor stands above the list, not in it.
  expect(screen.getAllByText(name)).toHaveLength(1);

  fireEvent.press(screen.getAllByLabelText('未选')[0] as never);
  fireEvent.press(screen.getByText('修改关联'));
  await pass();
  fireEvent.press(screen.getByText('确定'));
  await pass();
  expect(client.record.related_visitor_id).not.toBe(visitor.id);
  expect(callback).toHaveBeenLastCalledWith(
    expect.objectContaining({related_visitor_id: client.record.related_visitor_id}),
  );

  fireEvent.press(screen.getByLabelText('已选'));
  fireEvent.press(screen.getByText('取消关联'));
  await pass();
  fireEvent.press(screen.getByText('确定'));
  await pass();
  expect(client.record.related_visitor_id).toBeUndefined();
  expect(callback).toHaveBeenLastCalledWith({});
  expect(navigation.goBack).toHaveBeenCalledTimes(2);
});

test('for a client who is still being created, the choice is not saved but passed to the callback', async () => {
  const callback = jest.fn();
  await open({customerUser: {}, callback});
  fireEvent.press(screen.getByText('建立关联'));
  expect(callback).not.toHaveBeenCalled();
  fireEvent.press(screen.getAllByLabelText('未选')[0] as never);
  fireEvent.press(screen.getByText('建立关联'));
  expect(callback).toHaveBeenCalledWith({
    related_visitor_id: expect.any(String),
    visitor_name: expect.any(String),
    visitor_image: expect.any(String),
  });
  await pass();
});
