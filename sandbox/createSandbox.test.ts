/*
 * Tests the sandbox itself, by passing requests straight to its `fetch` without a network. `logIn`
 * posts the login form and `ask` posts JSON to an operation and returns the parsed answer. Nothing
 * stores cookies between requests, so a test takes them from the login's response and hands them
 * to `ask`. Each test creates its own sandbox, so data changed in one can't influence another.
 */
import settings from '../src/core/settings';
import {createSandbox} from './createSandbox';
import type {ScenarioName} from './scenarios';
import {TEST_ACCOUNT} from './world/managers';

const SERVER = 'http://localhost:8080';

const ask = async (sandbox: ReturnType<typeof createSandbox>, path: string, body: object, cookie = '') => {
  const request = new Request(SERVER + path, {
    method: 'POST',
    body: JSON.stringify(body),
    headers: {'content-type': 'application/json', cookie},
  });
  // The HTTP status is dropped here. Tests recognise a refusal by `status_code` in the body.
  return (await sandbox.fetch(request)).json();
};

/**
 * `URLSearchParams` as the body makes `Request` set the form content type by itself. `password`
 * comes after the spread so that it replaces the account's own.
 */
const logIn = (sandbox: ReturnType<typeof createSandbox>, redir: string, password = TEST_ACCOUNT.password) =>
  sandbox.fetch(
    new Request(`${SERVER}/login?redir=${encodeURIComponent(redir)}`, {
      method: 'POST',
      body: new URLSearchParams({...TEST_ACCOUNT, password}),
    }),
  );

test('after a login the user is sent to the address in the settings, and to no other', async () => {
  const sandbox = createSandbox();
  const home = await logIn(sandbox, settings.loginSuccessUrl);
  expect(home.headers.get('location')).toBe(settings.loginSuccessUrl);

  // The second address begins with the permitted one, so comparing only the beginning would let it
  // through. None of the three may set a cookie, even though the password is right.
  for (const redir of ['http://elsewhere.example/', `${settings.loginSuccessUrl}.example`, '']) {
    const elsewhere = await logIn(sandbox, redir);
    expect([elsewhere.status, elsewhere.headers.get('location'), elsewhere.headers.getSetCookie()]).toEqual([
      400,
      null,
      [],
    ]);
  }
  const wrong = await logIn(sandbox, settings.loginSuccessUrl, 'guess');
  expect([wrong.status, wrong.headers.getSetCookie()]).toEqual([401, []]);
});

test('only a login gives a session; a cookie with just the user id is refused', async () => {
  const sandbox = createSandbox();
  // Each entry is one whole cookie line. Cutting at the first semicolon leaves `name=value`, the
  // form in which a browser sends it back.
  const cookies = (await logIn(sandbox, settings.loginSuccessUrl)).headers
    .getSetCookie()
    .map((text) => text.split(';')[0]);
  const whole = await ask(sandbox, '/bank/inst/state', {}, cookies.join('; '));
  expect(whole.data.state).toBe('pass');
  // The login sets several cookies, and this relies on the user id being the first.
  const forged = await ask(sandbox, '/bank/inst/state', {}, cookies[0]);
  expect(forged.status_code).toBe('101');
});

test('the pages of a list follow each other until it ends', async () => {
  const sandbox = createSandbox();
  const codes: string[] = [];
  // A page with fewer than 15 entries is the last. If the total is a multiple of 15, one more
  // request gets an empty page and ends the loop.
  for (let page_num = 0; ; page_num += 1) {
    const {data} = await ask(sandbox, '/bank/products/bank_product/list', {
      page_num,
      page_size: 15,
      sort: {sort_name: '预期收益', order: 'DESC'},
      filter: {币种: ['人民币']},
    });
    codes.push(...data.map(({code}: {code: string}) => code));
    if (data.length < 15) {
      break;
    }
  }
  const banks = sandbox.world().banks.filter(({currency}) => currency === '人民币');
  // Sorting a copy keeps the order received for the next check. The expected codes aren't sorted,
  // so `banks` must already be in order of code. A bank that is missing or comes twice fails here.
  expect([...codes].sort()).toEqual(banks.map(({code}) => code));
  expect(codes[0]).toBe(banks.reduce((best, bank) => (bank.low > best.low ? bank : best)).code);
});

test.each<[ScenarioName, object]>([
  ['empty', {status_code: '000', data: {version: '1'}}],
  ['maintenance', {status_code: '800', data: {start: expect.any(String), end: expect.any(String)}}],
])('when the servers are "%s"', async (scenario, answer) => {
  expect(await ask(createSandbox({scenario}), '/bank/products/themefund/query_theme_list', {})).toMatchObject(answer);
});

test('different operations give the same figures and names', async () => {
  const sandbox = createSandbox();
  const cookie = (await logIn(sandbox, settings.loginSuccessUrl)).headers
    .getSetCookie()
    .map((text) => text.split(';')[0])
    .join('; ');
  const tell = async (path: string, body: object) => (await ask(sandbox, `/bank/${path}`, body, cookie)).data;

  const today = await tell('promotion/user/market_clue_stat', {});
  expect((await tell('promotion/user/clue_stat', {interval: 'TODAY'})).total_clues).toBe(today.view_count);

  const find = async (model_mark: number, attribute_value: number) =>
    (await tell('productmgr/fund/search', {page: 1, count: 1, search_model: {model_mark, attribute_value}})).data[0];
  const [{fund_overview}, {revenue_rank}] = [await find(0, 7), await find(1, 0)];
  expect(revenue_rank.range_profit.range_profit_established).toBe(fund_overview.range_profit);

  const [{data}] = await tell('client/query_client_list?is_visitor=N', {});
  const [{id: client_id, portfolio_code}] = data;
  // The name is changed through one operation and read through another, which shows that the
  // portfolio's name follows the client's.
  await tell('asset/client/update', {client_id, client_name: '欧阳晴'});
  expect(await tell('client/query_portfolio_list', {})).toContainEqual(
    expect.objectContaining({portfolio_code, portfolio_name: '欧阳晴的组合'}),
  );
});
