import {withoutSecrets} from './withoutSecrets';

test.each([
  ['an address within an address', 'https://h/p?back=https%3A%2F%2Fx%3Fticket%3DSECRET%26a%3D1&page=2', 'page=2'],
  ['a record within an address', 'https://h/p?data=%7B%22token%22%3A%22SECRET%22%7D&page=2', 'page=2'],
  ['one that was cut off', 'data={"page":2,"cookies":{"userid":"SECRET","u_name":"SEC', '"page":2'],
  ['a list that was cut off', '{"page":2,"token":["SECRET","SEC', '"page":2'],
])('nothing secret stays in %s', (_, text, kept) => {
  expect(withoutSecrets(text)).not.toContain('SEC');
  expect(withoutSecrets(text)).toContain(kept);
});
