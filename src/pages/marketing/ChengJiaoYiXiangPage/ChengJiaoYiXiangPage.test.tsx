import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_ADD_NEW_CLIENT, MSG_MODIFY_CLIENT, MSG_UPDATE_TO_CLIENT} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {CommonListView} from '../../../tessara/CommonListView';
import {ChengJiaoYiXiangPage} from './ChengJiaoYiXiangPage';

const play = playSandbox();

/** The kinds whose potential buyers were asked for. */
let kinds: number[] = [];
/** How often something was asked. */
let asked = 0;

const pass = (ms = 1500) => act(() => jest.advanceTimersByTimeAsync(ms));

const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

const open = async () => {
  const {navigation} = playNavigation();
  render(<ChengJiaoYiXiangPage navigation={navigation} />);
  await pass();
  return navigation;
};

beforeEach(() => {
  kinds = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    asked += 1;
    if (request.url.includes('potential_intention')) {
      const {product_label_code, page} = await request.clone().json();
      if (page === 1) {
        kinds.push(product_label_code);
      }
    }
    return fetch(request);
  };
});

test('the people for a kind of product are loaded when its tab opens, and the chosen kind of fund stays chosen', async () => {
  await open();
  await press('潜在意向');
  expect(kinds).toEqual([1]);
  await press('全部类型');
  await press('货币基金');
  await press('私募');
  await press('私募');
  await press('基金');
  expect(kinds).toEqual([1, 13, 2, 13]);
  expect(screen.getAllByText('货币基金')).not.toEqual([]);
});

test('a visitor who has just become a client opens as a client, and the lists aren’t loaded again', async () => {
  const navigation = await open();
  const {visitors, clients} = play.world().managers[0];
  const visitor = visitors.find(
    ({id, name, remarkName}) =>
      !clients.some(({record}) => record.related_visitor_id === id) && screen.queryAllByText(remarkName || name).length,
  );
  const name = visitor?.remarkName || visitor?.name || '';
  asked = 0;
  act(() => {
    raiseEvent(MSG_UPDATE_TO_CLIENT, {client_id: 'C1', visitor_id: visitor?.id, zuhe_code: 'Z1'});
    raiseEvent(MSG_ADD_NEW_CLIENT);
  });
  await pass();
  expect(asked).toBe(0);
  fireEvent.press(screen.getAllByText(name)[0] as never);
  expect(navigation.dispatch.mock.lastCall?.[0].payload).toMatchObject({
    name: 'ClientMainPage',
    params: {client_id: 'C1', client_name: name, is_visitor: 'N', visitor_id: visitor?.id, zuhe_code: 'Z1', index: 1},
  });
});

test('after somebody was edited, all products that were loaded are still there, each once', async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (!request.url.includes('deal_intention/list')) {
      return fetch(request);
    }
    const {page, count} = await request.clone().json();
    const {data, ...others} = await (
      await fetch(new Request(request, {body: JSON.stringify({page: 1, count})}))
    ).json();
    const codes = Array.from({length: 50}, (_, i) => `P${i}`).slice((page - 1) * count, page * count);
    return Response.json({...others, data: codes.map((product_code) => ({...data[0], product_code}))});
  };
  await open();
  const list: CommonListView<{title: string}> = screen.UNSAFE_getAllByType(CommonListView)[0]?.instance;
  const shown = () => list.getData().map(({title}) => title);
  while (list.hasMore) {
    act(() => list.refresh(false, true));
    await pass();
  }
  expect(shown().length).toBe(50);
  const before = shown();
  act(() => raiseEvent(MSG_MODIFY_CLIENT));
  await pass(5000);
  expect(shown()).toEqual(before);
});
