import {runInNewContext} from 'node:vm';
import {Linking} from 'react-native';
import {
  addressIn,
  appendingTempUseridCookie,
  fliterCookie,
  getUrlParam,
  openUrl,
  parseCookie,
  urlWrapScheme,
} from './addresses';
import {setApi} from './environment';
import {GlobalData} from './GlobalData';

test('cookies and queries are read by name, with their values as they came', () => {
  expect(parseCookie('a=1; b=x=y; c; =d; a=2')).toEqual({a: '2', b: 'x=y'});
  expect(parseCookie('')).toBeNull();
  expect(fliterCookie('qrk_login_uname=me;userid=7; u_name=x')).toBe('userid=7; u_name=x;');
  expect(getUrlParam('https://host/p?q=a%20b&back=?#/x')).toEqual({q: 'a%20b', back: '?#/x'});
  expect(['https://host/p', 'client://p?a=1', undefined].map(getUrlParam)).toEqual([null, null, null]);
});

test.each([
  ['://host/a.png', 'https://host/a.png', 'http://host/a.png'],
  ['//host/a.png', 'https://host/a.png', 'http://host/a.png'],
  ['host/a.png', 'https://host/a.png', 'http://host/a.png'],
  ['http://host/a.png', 'http://host/a.png', 'http://host/a.png'],
  ['', '', ''],
])('the scheme of "%s" is that of the environment', (url, inProduction, inTest) => {
  setApi(2);
  expect(urlWrapScheme(url)).toBe(inProduction);
  setApi(1);
  expect(urlWrapScheme(url)).toBe(inTest);
});

/** In a page, replaces every method of texts, lists, patterns and functions by one that agrees to all. */
const AGREE = `for (const {prototype} of [Object, String, Array, RegExp, Function]) {
  for (const name of Object.getOwnPropertyNames(prototype)) {
    if (name !== 'constructor' && Object.getOwnPropertyDescriptor(prototype, name).writable) {
      prototype[name] = () => true;
    }
  }
}`;

test("only our pages learn a visitor's id, which can't end the script that carries it", () => {
  GlobalData.tempUid = '7";alert(1);"\n';
  const told = (hostname: string, before = '') => {
    const page = {document: {cookie: ''}, location: {hostname}};
    runInNewContext(`${before};${appendingTempUseridCookie()}`, page);
    return page.document.cookie;
  };
  expect(told('localhost')).toBe('tempUserid=7%22%3Balert(1)%3B%22%0A');
  expect(told('pages.localhost')).toBe(told('localhost'));
  for (const theirs of ['notlocalhost', 'host', 'localhost.test']) {
    expect([told(theirs), told(theirs, AGREE)]).toEqual(['', '']);
  }
  GlobalData.tempUid = '';
  expect(appendingTempUseridCookie()).toBe('');
});

test('an address that nothing opens is answered with false', async () => {
  jest.spyOn(Linking, 'openURL').mockRejectedValueOnce(new Error('no app'));
  const answer = jest.fn();
  await openUrl('market://details', answer);
  expect(answer).toHaveBeenCalledWith(false);
});

test.each(['\n', '\u3000', '，', '。', '）', '”', '\u200b'])('an address ends before %j', (end) => {
  const address = 'https://host/s/a,b;c_(d)?q=基金&n=1.5#/x';
  expect(addressIn(`${address}${end}王芳13800000000`)).toBe(address);
});
