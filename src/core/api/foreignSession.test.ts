/*
 * Checks when a save goes through although a web page may have changed the cookies. The real
 * `post` and session check run against a fake host, which names `owner`, and a fake `fetch`. Open
 * pages are counted in the module, so the count carries over from test to test.
 */
import {COOKIE_INVALID} from '../EventNames';
import {hearEvent} from '../events';
import {GlobalData} from '../GlobalData';
import {host} from '../native/host';
import type {Host} from '../native/host.types';
import {noteWebPage} from './foreignSession';
import {post} from './request';
import {text} from './shapes';

const MINUTE = 60_000;

/** Whose the cookies are. Undefined: the host doesn't answer. */
let owner: string | undefined;
const asked = jest.spyOn(host.UserModule as Host['UserModule'], 'getCookies');
const sent = jest.spyOn(globalThis, 'fetch');
const ended = jest.fn();
hearEvent(COOKIE_INVALID, ended);

beforeEach(() => {
  GlobalData.userInfo = {userId: 'me', userName: ''};
  owner = 'me';
  asked.mockReset().mockImplementation((_url, answer) => owner !== undefined && answer({userid: owner}));
  // A new Response for each call, because a body can be read only once.
  sent.mockReset().mockImplementation(async () => new Response('{"status_code":"000","data":"done"}'));
  ended.mockReset();
});

/** Whether the save went well. */
const save = async () => {
  const answer = post('/bank/asset/client/add', {}, text, null);
  // Not awaited before this: the clock is fake, so waits inside the request end only when it is
  // moved on.
  await jest.advanceTimersByTimeAsync(3000);
  return (await answer).isSucc;
};

test.each([
  ['the user', 'me', {isSaved: true, requests: 1, ends: 0}],
  ['nobody, which the server will say', '', {isSaved: true, requests: 1, ends: 0}],
  ['somebody else', 'other', {isSaved: false, requests: 0, ends: 1}],
  ['whom the host never says', undefined, {isSaved: false, requests: 0, ends: 0}],
])('while a web page is open and the cookies are of %s', async (_who, its, expected) => {
  const closePage = noteWebPage();
  owner = its;
  const isSaved = await save();
  expect({isSaved, requests: sent.mock.calls.length, ends: ended.mock.calls.length}).toEqual(expected);
  closePage();
});

test('an answer doesn’t count if the cookies have changed since the request', async () => {
  const closePage = noteWebPage();
  // The owner changes during the request, so the check before sending passes and the one after it
  // fails.
  sent.mockImplementation(async () => {
    owner = 'other';
    return new Response('{"status_code":"000","data":"a client of somebody else"}');
  });
  expect(await save()).toBe(false);
  expect(ended).toHaveBeenCalledTimes(1);
  closePage();
});

test('a page that has closed can still change the cookies for a while; then no request asks the host any more', async () => {
  noteWebPage()();
  // Succeeds, but the closed page still counts for a minute, so the next save compares again.
  await save();
  owner = 'other';
  expect(await save()).toBe(false);
  owner = 'me';
  await jest.advanceTimersByTimeAsync(MINUTE);
  // With no page left, this comparison is the last one.
  await save();
  asked.mockClear();
  expect(await save()).toBe(true);
  expect(asked).not.toHaveBeenCalled();
});
