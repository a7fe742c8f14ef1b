import {ERROR_TYPE_BUSINESS, ERROR_TYPE_NETWORK, ERROR_TYPE_USER_GONE} from '../api/NetWorkUtils';
import {askAgainNow, keepAsking} from './keepAsking';

type Outcome = [isSucc: boolean, data: string, code: string | null, errorType: number];

const LOST: Outcome = [false, '网络异常', null, ERROR_TYPE_NETWORK];
const FINE: Outcome = [true, '', null, 0];

/** Sends a request that gets these answers, one after the other. When they are used up, each further answer is a failure. */
const start = (...answers: Outcome[]) => {
  const thing = {isWanted: true, tries: 0, ask: () => {}};
  thing.ask = () => {
    const answer = answers[thing.tries] ?? LOST;
    thing.tries += 1;
    again(() => {})(...answer);
  };
  const again = keepAsking(
    () => thing.ask(),
    () => thing.isWanted,
  );
  thing.ask();
  return thing;
};

const seconds = (count: number) => jest.advanceTimersByTime(count * 1000);

test('after a failure it asks again, ever more seldom, until an answer comes', () => {
  const thing = start(LOST, LOST, LOST, FINE);
  const tries = [1.9, 0.2, 3.8, 0.2, 7.8, 0.2, 3600].map((pause) => {
    seconds(pause);
    return thing.tries;
  });
  expect(tries).toEqual([1, 2, 2, 3, 3, 4, 4]);
});

test('a line that stays down is tried every five minutes', () => {
  const thing = start();
  seconds(3600);
  const before = thing.tries;
  seconds(3600);
  expect(thing.tries - before).toBe(12);
  thing.isWanted = false;
});

test('on a return nobody waits, and what was asked meanwhile is not asked twice', () => {
  const thing = start(LOST, LOST, FINE);
  askAgainNow();
  expect(thing.tries).toBe(2);
  thing.ask();
  askAgainNow();
  seconds(3600);
  expect(thing.tries).toBe(3);
});

test('what nobody wants any more is not asked for', () => {
  const thing = start();
  thing.isWanted = false;
  seconds(3600);
  askAgainNow();
  expect(thing.tries).toBe(1);
});

test.each<[string, Outcome, number]>([
  ['a refusal', [false, '权限不足', '101', ERROR_TYPE_BUSINESS], 1],
  ['the end of the session', [false, '', null, ERROR_TYPE_USER_GONE], 1],
  ["the server's own trouble", [false, '服务器异常，请重试', '999', ERROR_TYPE_BUSINESS], 2],
])('%s', (_name, answer, tries) => {
  const thing = start(answer, FINE);
  seconds(3600);
  expect(thing.tries).toBe(tries);
});

test('the failure of an older question does not ask again beside the newer one', () => {
  const ask = jest.fn();
  const again = keepAsking(ask);
  const [older, newer] = [again(() => {}), again(() => {})];
  older(...(LOST as [false, string, null, number]));
  newer(...(FINE as [true, string, null, 0]));
  seconds(3600);
  expect(ask).not.toHaveBeenCalled();
});
