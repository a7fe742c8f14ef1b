import {ERROR_TYPE_BUSINESS, ERROR_TYPE_NETWORK, ERROR_TYPE_USER_GONE, success} from '../api/NetWorkUtils';
import type {Failure} from '../api/requestTypes';
import {createOnce} from './createOnce';

const failure = (errorType: number): Failure => ({isSucc: false, data: '失败', code: null, errorType});

/** A form and its server, which acts on a save even if the answer is lost. It refuses an empty text. */
const open = (...records: string[]) => {
  const line = {failure: 0};
  const save = createOnce<string, number>(
    async (text) => {
      if (!text) {
        return failure(ERROR_TYPE_BUSINESS);
      }
      const id = records.push(text) - 1;
      return line.failure ? failure(line.failure) : success(id);
    },
    async (text) => success(records.includes(text) ? records.indexOf(text) : undefined),
  );
  return {records, line, save};
};

test.each([
  ['the line is gone', ERROR_TYPE_NETWORK],
  ['the session has ended', ERROR_TYPE_USER_GONE],
])(
  'a save whose answers are lost as %s makes one record, and what has changed since makes another',
  async (_, type) => {
    const {records, line, save} = open('甲');
    line.failure = type;
    await save('乙');
    await save('丙');
    line.failure = 0;
    expect(await save('丙')).toMatchObject({isSucc: true, data: 2});
    expect(records).toEqual(['甲', '乙', '丙']);
  },
);

test('without a lost answer, records may say the same', async () => {
  const {records, save} = open('甲');
  await save('');
  await save('甲');
  await save('甲');
  expect(records).toEqual(['甲', '甲', '甲']);
});
