import {logRecordOf, toggleRecord} from './logRecords';

test('a list unfolds value by value, and folds with all that was opened inside', () => {
  const list = logRecordOf([1, {a: [true]}]);
  const shown = (rows = [list]) => rows.map(({key, value, type, space}) => [key, value, type, space]);
  const open = toggleRecord([list], list);
  expect(shown(open)).toEqual([
    [undefined, '(2) [1,{"a":[true]}]', 'object', 0],
    ['0', '1', 'number', 12],
    ['1', '{"a":[true]}', 'object', 12],
  ]);
  const [, , inner] = open;
  const deeper = inner ? toggleRecord(open, inner) : [];
  expect(deeper).toHaveLength(4);
  expect(toggleRecord(deeper, list)).toEqual([list]);
});

test('a record that contains itself gets a message in place of its text', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const ring: {self?: unknown} = {};
  ring.self = ring;
  expect(logRecordOf(ring)).toMatchObject({type: 'unsupported', value: expect.stringContaining('circular')});
  expect(warn).toHaveBeenCalledTimes(1);
});
