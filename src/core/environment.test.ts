import {API, API_LOGIN_PAGE, getH5Url, isDev, isPro, isTest, setApi} from './environment';
import {h5RouterMap} from './H5Router';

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

test("the server's own pages are found by the route map, or else by their id", () => {
  h5RouterMap.bankdetail = '/finance/bank.html?from=app';
  expect(getH5Url('bankdetail', {product_code: 'A/1'})).toBe(
    `${API.baseUrl}/finance/bank.html?from=app&product_code=A%2F1`,
  );
  expect(getH5Url('other', {back: true})).toBe(`${API.baseUrl}/finance/#/other?back=true`);
  expect(new URL(API_LOGIN_PAGE()).searchParams.get('redir')).toMatch(/^http/);
});
