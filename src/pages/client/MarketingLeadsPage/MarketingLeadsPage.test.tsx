import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_CHANGE_VISITOR_REMARKNAME, NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {tellNewClient} from '../../../core/people/people';
import {MarketingLeadsPage} from './MarketingLeadsPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1500));

/** A visitor with at least `count` clues. The first `unread` of them are unread. */
const visitorWith = (count: number, unread: number) => {
  const [manager] = play.world().managers;
  const visitor = manager.visitors.find(
    ({id}) => manager.visits.filter((visit) => visit.visitor.id === id).length >= count,
  );
  const visits = manager.visits.filter((visit) => visit.visitor === visitor);
  for (const [i, visit] of visits.entries()) {
    visit.isUnread = i < unread;
  }
  return {id: visitor?.id, name: visitor?.name, unread};
};

const open = async (item?: object) => {
  const callback = jest.fn();
  const {navigation} = playNavigation();
  const page = () => (
    <MarketingLeadsPage
      navigation={navigation}
      route={{key: 'a', name: 'MarketingLeadsPage', params: {item, callback}}}
    />
  );
  const {rerender} = render(page());
  await pass();
  return {callback, navigation, askAgain: () => rerender(page())};
};

test('new clues stand above the history, and become read on the servers', async () => {
  const {callback} = await open(visitorWith(5, 2));
  expect(screen.getAllByLabelText('未读')).toHaveLength(2);
  expect(screen.getByText('以下为历史记录')).toBeOnTheScreen();
  expect(callback).toHaveBeenCalledTimes(1);
  const [first] = screen.getAllByText(/浏览了|转发了/);
  fireEvent.press(first as never);
  expect(screen.getAllByLabelText('未读')).toHaveLength(1);
});

test('the history begins after the last unread clue, even if that is on the second page', async () => {
  const {callback} = await open(visitorWith(14, 12));
  await pass();
  expect(callback).toHaveBeenCalledTimes(1);
  expect(screen.getAllByLabelText('未读')).toHaveLength(12);
  expect(screen.getByText('以下为历史记录')).toBeOnTheScreen();
});

test('if the server refuses to mark clues as read, it is asked three times', async () => {
  const {fetch} = play;
  let asked = 0;
  play.fetch = async (request: Request) => {
    if (!request.url.includes('read_single')) {
      return fetch(request);
    }
    asked += 1;
    return new Response('', {status: 500});
  };
  const {callback} = await open(visitorWith(5, 2));
  expect(asked).toBe(3);
  expect(callback).not.toHaveBeenCalled();
});

test('when the visitor is removed from the filter, the clues of everybody are shown', async () => {
  const item = visitorWith(5, 0);
  const {navigation} = await open(item);
  expect(screen.queryByText('以下为历史记录')).toBeNull();
  fireEvent.press(screen.getByLabelText(`不再只看${item.name}`));
  await pass();
  const [first] = screen.getAllByText(/浏览了|转发了/);
  fireEvent.press(first as never);
  expect(navigation.dispatch).toHaveBeenCalledWith(
    expect.objectContaining({payload: expect.objectContaining({name: 'MarketingClueDetailsPage'})}),
  );
});

test('whoever asks for the visitor again gets them, even if the clues of everybody were shown meanwhile', async () => {
  const item = visitorWith(5, 0);
  const {askAgain} = await open(item);
  fireEvent.press(screen.getByLabelText(`不再只看${item.name}`));
  await pass();
  askAgain();
  await pass();
  expect(screen.getByLabelText(`不再只看${item.name}`)).toBeOnTheScreen();
});

test('if the user searches for another visitor, the callback gets the id of that visitor', async () => {
  const {callback, navigation} = await open(visitorWith(5, 2));
  const other = {id: play.world().managers[0].visits.at(-1)?.visitor.id, name: '王芳', unread: 1};
  fireEvent.press(screen.getByRole('search'));
  const {callBack} = navigation.dispatch.mock.lastCall?.[0].payload.params ?? {};
  act(() => callBack(other));
  await pass();
  expect(callback).toHaveBeenLastCalledWith(other.id);
});

test('a visitor of whom a message names only the id has their name all the same', async () => {
  const {id, name} = visitorWith(5, 0);
  await open({id});
  expect(screen.getByLabelText(/^不再只看/)).toHaveTextContent(`${name}`, {exact: false});
});

test('whether a visitor of whom a message names only the id is a client by now is left to the servers', async () => {
  const {id, name} = visitorWith(5, 0);
  for (const [item, params] of [
    [{id}, {visitor_id: id, index: 1}],
    [{id, name, client: false}, expect.objectContaining({visitor_id: id, is_visitor: 'Y'})],
  ]) {
    const {navigation} = await open(item);
    fireEvent.press(screen.getAllByRole('link')[0] as never);
    expect(navigation.dispatch.mock.lastCall?.[0].payload).toEqual({name: 'ClientMainPage', params});
    screen.unmount();
  }
});

test('a visitor who was just made a client opens as one', async () => {
  const visitor = visitorWith(5, 0);
  const {navigation} = await open({...visitor, client: false});
  act(() => tellNewClient({client_id: 'C1', visitor_id: visitor.id, zuhe_code: 'Z1'}));
  fireEvent.press(screen.getAllByRole('link')[0] as never);
  expect(navigation.dispatch).toHaveBeenLastCalledWith(
    expect.objectContaining({
      payload: {name: 'ClientMainPage', params: expect.objectContaining({client_id: 'C1', is_visitor: 'N'})},
    }),
  );
});

test('a visitor whom the manager renames meanwhile appears under the new name', async () => {
  await open(undefined);
  const [latest] = play.world().managers[0].visits;
  act(() => {
    raiseEvent(MSG_CHANGE_VISITOR_REMARKNAME, '老同学', latest?.visitor.id);
  });
  expect(screen.getAllByText(/^老同学/)).not.toEqual([]);
});

test('the period of half a year ends today, even after the day has changed', async () => {
  const ends = new Set<string>();
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.endsWith('/clue_list')) {
      ends.add((await request.clone().json()).end);
    }
    return fetch(request);
  };
  jest.setSystemTime(new Date(2026, 11, 30, 23));
  await open();
  jest.setSystemTime(new Date(2026, 11, 31, 8));
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  await pass();
  expect([...ends]).toEqual(['2026-12-30', '2026-12-31']);
});

test('a person without an id has no clues of their own, so those of everybody are shown, each with a name', async () => {
  await open({id: undefined, name: ''});
  expect(screen.queryByLabelText(/^不再只看/)).toBeNull();
  const [latest] = play.world().managers[0].visits;
  expect(screen.getAllByText(new RegExp(latest?.visitor.name ?? '?'))).not.toEqual([]);
});

test('a clue that can not be read does not end the list', async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const response = await fetch(request);
    if (!request.url.includes('clue')) {
      return response;
    }
    const answer = await response.json();
    if (Array.isArray(answer.data)) {
      answer.data[0] &&= null;
    }
    return Response.json(answer);
  };
  await open(visitorWith(14, 0));
  await pass();
  expect(screen.getAllByText(/浏览了|转发了|录入了/).length).toBeGreaterThan(10);
});
