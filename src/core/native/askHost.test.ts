/*
 * Checks that asking the host ends in one call of the callback, whether it answers, throws, stays
 * silent or isn't there. The tests put fakes in place of `host.UserModule`, which works because
 * `askHost` looks the module up at each call, and then compare the calls that jest mocks have
 * recorded.
 */
import {askHost, tellHost} from './askHost';
import {host} from './host';

type GetCookies = NonNullable<typeof host.UserModule>['getCookies'];

/**
 * A list of arguments, as `askHost` spreads it into the callback. So it also equals one entry of
 * `mock.calls`.
 */
const FAILURE: [Record<string, string>] = [{}];

/** What comes of asking a host that behaves like this. */
const answersOf = (getCookies: GetCookies | undefined) => {
  jest.replaceProperty(host, 'UserModule', {getCookies} as typeof host.UserModule);
  const callback = jest.fn();
  askHost('UserModule', 'getCookies', ['url'], FAILURE, callback);
  return callback.mock.calls;
};

afterEach(() => jest.restoreAllMocks());

test.each<[string, GetCookies | undefined, object]>([
  ['answers', (_url, answer) => answer({a: '1'}), {a: '1'}],
  ['breaks before it answers', () => JSON.parse('no'), {}],
  ['lacks the method', undefined, {}],
  ['answers null', (_url, answer) => answer(null as never), {}],
])('a host that %s is heard once', (_name, getCookies, answer) => {
  jest.spyOn(console, 'error').mockImplementation();
  // The outer list holds the calls, the inner one their arguments: a second call would add an
  // entry and fail here.
  expect(answersOf(getCookies)).toEqual([[answer]]);
});

test('a host that says nothing has failed after a while, where somebody waits for it, and comes too late then', () => {
  const answers: (() => void)[] = [];
  const getCookies: GetCookies = (_url, answer) => answers.push(() => answer({a: '1'}));
  jest.replaceProperty(host, 'UserModule', {getCookies} as typeof host.UserModule);
  const [waiting, patient] = [jest.fn(), jest.fn()];
  askHost('UserModule', 'getCookies', ['url'], FAILURE, waiting, 5000);
  askHost('UserModule', 'getCookies', ['url'], FAILURE, patient);
  // Needs jest's fake timers. Only `waiting` gave a patience, so only it has a timer to run out.
  jest.advanceTimersByTime(5000);
  expect([waiting.mock.calls, patient.mock.calls]).toEqual([[FAILURE], []]);
  // `waiting` has had its failure, so its late answer is dropped, while `patient` still gets its
  // own.
  for (const answer of answers) {
    answer();
  }
  expect([waiting.mock.calls, patient.mock.calls]).toEqual([[FAILURE], [[{a: '1'}]]]);
});

test('a host without the module fails, and can be told things in vain', () => {
  jest.replaceProperty(host, 'UserModule', undefined as never);
  const callback = jest.fn();
  askHost('UserModule', 'getCookies', ['url'], FAILURE, callback);
  tellHost('UserModule', 'killApp');
  expect(callback.mock.calls).toEqual([FAILURE]);
});

test('what is missing goes to the host as null', () => {
  const chooseImage = jest.fn();
  const toast = jest.fn();
  jest.replaceProperty(host, 'UserModule', {chooseImage, toast} as never);
  askHost('UserModule', 'chooseImage', [1, undefined, undefined], [[]]);
  tellHost('UserModule', 'toast', undefined as never);
  // The function at the end is the one `askHost` adds to receive the answer.
  expect([...chooseImage.mock.calls, ...toast.mock.calls]).toEqual([[1, null, null, expect.any(Function)], [null]]);
});

test('an error of whoever asked is theirs', () => {
  // If the host answers within the call, `askHost` has already marked the question as answered,
  // and so rethrows.
  const ask = () =>
    askHost('UserModule', 'getCookies', ['url'], FAILURE, () => {
      throw new Error('a screen broke');
    });
  expect(ask).toThrow('a screen broke');
});
