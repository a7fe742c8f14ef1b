/*
 * Runs the feed and the full screen against a play server, with time moved by hand through `pass`.
 * Before each test `play.fetch` is wrapped, so that requests below '/bank/index/' are noted in
 * `asked` and can be delayed by `answerTime`. The tests change the rows of the play server, press
 * what a user would press, and compare the requests, the texts on the screen and the calls of the
 * native side.
 */
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {Clipboard} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {SharePicItem} from '../../../core/api/news';
import {MSG_LOGOUT} from '../../../core/EventNames';
import {staticPicture} from '../../../core/environment';
import {raiseEvent} from '../../../core/events';
import {GlobalData, resetInstitution} from '../../../core/GlobalData';
import {host} from '../../../core/native/host.web';
import {SHARE_TO_CICRLE, SHARE_TO_FRIEND} from '../../../core/native/NativeResultCodes';
import {ImageAndWordPage, INTERVAL_TIME} from './ImageAndWordPage';

const play = playSandbox();

/** What the servers were asked for, with the body. */
let asked: [operation: string, body: Record<string, unknown>][] = [];
/**
 * Milliseconds by which each noted request is held back. Even 0 goes through a timer, so an answer
 * needs a `pass` to arrive.
 */
let answerTime = 0;

beforeEach(() => {
  resetInstitution();
  asked = [];
  answerTime = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.includes('/bank/index/')) {
      // Only what follows 'query_' is kept, so '…/query_shared_contents' becomes
      // 'shared_contents'. The body is read from a clone because a body can be read just once, and
      // the request still has to go on to the real `fetch`.
      asked.push([request.url.replace(/.*query_/, ''), await request.clone().json()]);
      await new Promise((resolve) => setTimeout(resolve, answerTime));
    }
    return fetch(request);
  };
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

/**
 * This is the server's own array, so tests change it in place with `unshift` and `splice`.
 */
const rows = () => play.world().news.shareItems;

/**
 * The new row is a minute newer than the first one, so it counts as news. Fields of `item` come
 * last and win over these defaults.
 */
const publish = (item: SharePicItem) => {
  const newest = {time: Number(rows()[0]?.time ?? 0) + 60_000, isOwn: false, ...item};
  rows().unshift(newest);
  return newest;
};

/** The feed of the home tab, with its first page. */
const openFeed = async () => {
  const feed = createRef<ImageAndWordPage>();
  const onRefreshFinished = jest.fn();
  const {navigation, cover, uncover} = playNavigation();
  render(
    <NavigationContext.Provider value={navigation as never}>
      <ImageAndWordPage ref={feed} isComponent {...{navigation, onRefreshFinished}} />
    </NavigationContext.Provider>,
  );
  // As a component the feed loads nothing by itself, so the test starts the first page as the home
  // tab would. The 2000 ms are well below `INTERVAL_TIME`, so no question about new material has
  // been asked yet.
  act(() => feed.current?.initData());
  await pass(2000);
  return {feed: feed.current as ImageAndWordPage, onRefreshFinished, cover, uncover};
};

test('each page begins after the last row, and new material is announced until it is loaded', async () => {
  const {feed, onRefreshFinished} = await openFeed();
  const first = ['shared_contents', {size: 10, inst_id: 'LQ'}];
  expect(asked).toEqual([first]);
  expect(onRefreshFinished).toHaveBeenCalledTimes(1);

  act(() => feed.loadmore());
  // Two whole intervals pass, yet only the page is asked for: loading stops the timer, and only a
  // first page starts it again.
  await pass(INTERVAL_TIME * 2);
  expect(asked.slice(1)).toEqual([['shared_contents', {offset: rows()[9]?.time, size: 10, inst_id: 'LQ'}]]);

  act(() => feed.refresh());
  // Long enough for the first page and for one question after it, but not for a second.
  await pass(INTERVAL_TIME + 1000);
  expect(asked.slice(2)).toEqual([
    first,
    ['has_shared_contents_updated', {latest_time: rows()[0]?.time, inst_id: 'LQ'}],
  ]);
  expect(screen.queryByText('有新内容,点击查看')).toBeNull();

  publish({title: '新的一期'});
  await pass(INTERVAL_TIME);
  fireEvent.press(screen.getByText('有新内容,点击查看'));
  // The strip with the success stays for one second. It is still there after these 500 ms, and
  // gone after 1000 more.
  await pass(500);
  expect(screen.getByText('新的一期')).toBeOnTheScreen();
  expect(screen.getByText('已加载最新内容')).toBeOnTheScreen();
  await pass(1000);
  expect(screen.queryByText('已加载最新内容')).toBeNull();
});

test('a time that came as a text is shown, and goes back as it came', async () => {
  const {fetch} = play;
  // This wraps the wrapper from `beforeEach`, so the requests are still noted in `asked`.
  play.fetch = async (request: Request) => {
    const answer = await fetch(request);
    if (!request.url.includes('query_shared_contents')) {
      return answer;
    }
    const {data, ...envelope} = await answer.json();
    return Response.json({
      ...envelope,
      data: data.map((item: SharePicItem) => ({...item, time: '2026-01-02 08:00:00'})),
    });
  };
  const {feed} = await openFeed();
  expect(screen.getAllByText(/01-02/)).toHaveLength(10);
  act(() => feed.loadmore());
  await pass(500);
  expect(asked.at(-1)?.[1]).toMatchObject({offset: '2026-01-02 08:00:00'});
});

test('without an institution its id is sent empty, and a closed screen sends no more requests', async () => {
  play.world().managers[0].certification = {state: ''};
  const {feed} = await openFeed();
  expect(asked).toEqual([['shared_contents', {size: 10, inst_id: ''}]]);
  act(() => feed.refresh());
  // The screen goes away right after the refresh has begun, before the list is asked for again. So
  // the count must stay at 1.
  screen.unmount();
  await pass(1000);
  expect(asked).toHaveLength(1);
});

test('while another screen is in front, nobody asks for new material', async () => {
  const {cover, uncover} = await openFeed();
  cover();
  // Three intervals go by without a question. The timer itself lives on, so after `uncover` one
  // more interval is enough for the next one.
  await pass(INTERVAL_TIME * 3);
  expect(asked).toHaveLength(1);
  uncover();
  await pass(INTERVAL_TIME);
  expect(asked).toHaveLength(2);
});

test('after a logout nothing of the last user is shown, not even an answer that comes late', async () => {
  publish({title: '只给澜桥银行'});
  const {feed} = await openFeed();
  expect(screen.getByText('只给澜桥银行')).toBeOnTheScreen();
  // The answer is due after 1000 ms and the logout comes at 500, so the answer reaches a list that
  // has already been emptied.
  answerTime = 1000;
  act(() => feed.refresh());
  await pass(500);
  GlobalData.userInfo = {userId: '', userName: ''};
  act(() => raiseEvent(MSG_LOGOUT));
  expect(screen.queryByText('只给澜桥银行')).toBeNull();
  await pass(1000);
  expect(screen.queryByText('只给澜桥银行')).toBeNull();
  expect(screen.queryByText('已加载最新内容')).toBeNull();

  // With nobody logged in the list is answered on the spot without a request, so no `pass` is
  // needed before the check.
  act(() => feed.refresh());
  expect(screen.getByText('暂无数据')).toBeOnTheScreen();
});

test('a failed first page can be tried again', async () => {
  const {fetch} = play;
  play.fetch = async () => {
    throw new TypeError('Network request failed');
  };
  // Without `isComponent` the screen loads its first page by itself, and here that request fails.
  render(<ImageAndWordPage />);
  await pass(1000);
  play.fetch = fetch;
  fireEvent.press(screen.getByText('加载失败,点击重试'));
  await pass(1000);
  expect(screen.queryByText('加载失败,点击重试')).toBeNull();
  expect(screen.getByText(rows()[0]?.title as string)).toBeOnTheScreen();
});

describe('forwards', () => {
  const link = {type: 'link', link_url: 'http://a/1', link_title: '标题'};

  const picture = staticPicture('icon_def_link.png');
  const [friend, circle] = [SHARE_TO_FRIEND, SHARE_TO_CICRLE];

  // Each row gives the material, the channel to press, the native method with its first arguments,
  // and the texts that must land on the clipboard.
  test.each([
    ['a text', {content: '早安'}, '微信', ['shareText', friend, '早安'], ['早安']],
    ['one picture', {content: '早安', pictures: ['a']}, '朋友圈', ['sharePic', circle, '早安', 'a', 3], ['早安']],
    ['a picture alone', {pictures: ['a']}, '微信', ['sharePic', friend, '', 'a', 3], []],
    ['a link', {...link, content: '摘'}, '微信', ['shareUrl', friend, 'http://a/1', picture, '标题', '摘'], []],
    ['a link to the system', {...link, linkPicUrl: 'b'}, '更多', ['startSystemShare', '标题\n', 'http://a/1', 'b'], []],
  ])('%s', async (_name, item: SharePicItem, channel, call, copied) => {
    const [method, ...args] = call as [keyof typeof host.NativeShareManager, ...unknown[]];
    const share = jest.spyOn(host.NativeShareManager, method).mockImplementation();
    const copy = jest.spyOn(Clipboard, 'setString').mockClear();
    // The material becomes the only row, so there is exactly one button to find.
    rows().splice(0, rows().length, {time: 1, isOwn: false, ...item});
    await openFeed();
    fireEvent.press(screen.getByText('一键转发'));
    await pass(500);
    fireEvent.press(screen.getByText(channel));
    // Only the arguments named in the table are compared. Any further ones are left out.
    expect(share.mock.lastCall?.slice(0, args.length)).toEqual(args);
    expect(copy.mock.calls.flat()).toEqual(copied);
  });

  // A picture that occurs twice is saved once: 'a', 'a', 'b' gives 'a', 'b'. The second case shows
  // that a link with two pictures goes to the album too.
  test.each([
    [{pictures: ['a', 'a', 'b'], content: '早安'}, ['a', 'b']],
    [{...link, pictures: ['a', 'a']}, ['a']],
  ])('several pictures through the album: %j', async (item: SharePicItem, saved) => {
    const save = jest.spyOn(host.UserModule, 'downloadImagesToAlbum').mockClear().mockImplementation();
    rows().splice(0, rows().length, {time: 1, isOwn: false, ...item});
    const {cover, uncover} = await openFeed();
    fireEvent.press(screen.getByText('存至本地'));
    expect(save).toHaveBeenLastCalledWith(saved);
    expect(screen.getByText('正在保存图片')).toBeOnTheScreen();
    expect(screen.queryByText('文本已复制至粘贴板') !== null).toBe(item.content !== undefined);
    // Leaving for another screen and coming back must not save the pictures a second time.
    cover();
    uncover();
    await pass(500);
    expect(save).toHaveBeenCalledTimes(1);
    fireEvent.press(screen.getByLabelText('关闭'));
    await pass(500);
    expect(screen.queryByText('正在保存图片')).toBeNull();
  });
});
