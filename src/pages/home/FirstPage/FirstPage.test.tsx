import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Platform, ScrollView} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';
import {envelope} from '../../../../sandbox/operations';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_LOGIN, MSG_LOGOUT, NEW_DAY, ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {initGlobalValues} from '../../../core/session';
import {FirstPage} from './FirstPage';

// React Native leaves animations out of tests. Here we need them, because a view is removed during one.
Object.defineProperty(Platform, 'isDisableAnimations', {value: false});

const play = playSandbox();

/** Lets the servers answer before any time has passed, as a request takes several steps even then. Then waits for a second. */
const pass = async () => {
  for (const time of [...Array(50).fill(0), 1000]) {
    await act(() => jest.advanceTimersByTimeAsync(time));
  }
};
const isSeen = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

test('after a login the user sees their own cards and tabs, and after a logout they are gone', async () => {
  const {userInfo} = GlobalData;
  const user = {...userInfo};
  act(initGlobalValues);
  render(<FirstPage />);
  await pass();
  const look = () => [isSeen('推荐'), isSeen(/^(浏览了|转发了|通过KYC.*)$/)];
  expect(look()).toEqual([false, false]);

  Object.assign(userInfo, user);
  act(() => void raiseEvent(MSG_LOGIN));
  await pass();
  expect(look()).toEqual([true, true]);

  act(initGlobalValues);
  act(() => void raiseEvent(MSG_LOGOUT));
  await pass();
  expect(look()).toEqual([false, false]);
});

test('on a new day the new report is shown, and each request is sent only once', async () => {
  const {fetch} = play;
  let date = '2026-12-30';
  const asked: string[] = [];
  play.fetch = async (request: Request) => {
    asked.push(request.url);
    return request.url.includes('report/summary')
      ? Response.json(envelope({date, head_title: `${date}的早报`}))
      : fetch(request);
  };
  render(<FirstPage />);
  await pass();
  expect(isSeen('2026-12-30的早报')).toBe(true);

  date = '2026-12-31';
  asked.length = 0;
  act(() => void raiseEvent(NEW_DAY, date));
  await pass();
  expect(isSeen('2026-12-31的早报')).toBe(true);
  expect(asked).toEqual([...new Set(asked)]);
});

const rest = (y: number) => {
  const [page] = screen.UNSAFE_getAllByType(ScrollView);
  fireEvent(page as ReactTestInstance, 'momentumScrollEnd', {nativeEvent: {contentOffset: {y}}});
};

test.each([
  {who: 'reads already', y: 300, tab: '资讯'},
  {who: 'is still at the top', y: 0, tab: '推荐'},
])('when the permissions come late, a user who $who sees the tab $tab', async ({y, tab}) => {
  const {fetch} = play;
  GlobalData.orgFuctionList = null;
  play.fetch = async (request: Request) =>
    request.url.includes('check_inst_module_authority') ? new Response('', {status: 502}) : fetch(request);
  render(<FirstPage />);
  await pass();
  expect(isSeen('推荐')).toBe(false);

  rest(y);
  play.fetch = fetch;
  await act(() => jest.advanceTimersByTimeAsync(2000));
  await pass();
  expect(isSeen('推荐')).toBe(true);
  expect(screen.getByRole('tab', {selected: true})).toHaveTextContent(tab);
});

test('the news aren’t loaded again under a user who is reading them when their institution becomes known', async () => {
  const {fetch} = play;
  GlobalData.orgFuctionList = {};
  let asked = 0;
  play.fetch = async (request: Request) => {
    asked += Number(request.url.includes('query_news_list'));
    return request.url.includes('check_inst_module_authority') ? Response.json(envelope({})) : fetch(request);
  };
  render(<FirstPage />);
  await pass();
  rest(300);
  const before = asked;
  expect(before).toBeGreaterThan(0);
  act(() => void raiseEvent(ZAOBAO_HEAD_TITLE_CHANGE));
  await pass();
  expect(asked).toBe(before);
});
