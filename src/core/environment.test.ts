import {getH5RouterConfig} from './api/app';
import {API, API_LOGIN_PAGE, getH5Url, isDev, isPro, isTest, setApi} from './environment';
import {getH5RouterAndSet} from './getH5RouterAndSet';

jest.mock('./api/app');

test('an environment is told by its index, as two may share a host, and an index that names none changes nothing', () => {
  expect(isPro()).toBe(true);
  const {baseUrl} = API;
  setApi(0);
  expect([isDev(), isTest(), isPro(), API.baseUrl]).toEqual([true, false, false, baseUrl.replace('https', 'http')]);
  setApi(1);
  for (const index of [5, -1, Number.NaN]) {
    setApi(index);
  }
  expect([isTest(), isPro()]).toEqual([true, false]);
});

test("the server's own pages are found at the paths that it names, or else by their id", () => {
  const urls = {
    bankdetail: '/finance/bank.html?from=app',
    a: '@evil.test/p',
    b: '.evil.test/p',
    c: '//evil.test/p',
    d: '',
  };
  const routes = Object.entries(urls).map(([page_id, url]) => ({page_id, url}));
  getH5RouterAndSet();
  jest.mocked(getH5RouterConfig).mock.lastCall?.[0]?.(true, routes, '', 0);
  for (const id of ['a', 'b', 'c', 'd']) {
    expect(getH5Url(id)).toBe(`${API.baseUrl}/finance/#/${id}`);
  }
  expect(getH5Url('bankdetail', {product_code: 'A/1'})).toBe(
    `${API.baseUrl}/finance/bank.html?from=app&product_code=A%2F1`,
  );
  expect(getH5Url('other', {back: true})).toBe(`${API.baseUrl}/finance/#/other?back=true`);
  expect(new URL(API_LOGIN_PAGE()).searchParams.get('redir')).toMatch(/^http/);
});
