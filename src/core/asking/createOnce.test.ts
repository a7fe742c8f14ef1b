import {ERROR_TYPE_BUSINESS, ERROR_TYPE_NETWORK, success} from '../api/NetWorkUtils';
import type {Failure} from '../api/requestTypes';
import {createOnce} from './createOnce';

const failure = (code: string | null): Failure => ({
  isSucc: false,
  data: '失败',
  code,
  errorType: code ? ERROR_TYPE_BUSINESS : ERROR_TYPE_NETWORK,
});

/** A form and its server, which acts on a save even if the answer is lost. It refuses an empty text. */
const open = (...records: string[]) => {
  const line = {isLost: false};
  const save = createOnce<string, number>(
    async (text) => {
      if (!text) {
        return failure('QRK1');
      }
      const id = records.push(text) - 1;
      return line.isLost ? failure(null) : success(id);
    },
    async (text) => success(records.includes(text) ? records.indexOf(text) : undefined),
  );
  return {records, line, save};
};

test('a save whose answers are lost makes one record, and what has changed since makes another', async () => {
  const {records, line, save} = open('甲');
  line.isLost = true;
  await save('乙');
  await save('丙');
  line.isLost = false;
  expect(await save('丙')).toMatchObject({isSucc: true, data: 2});
  expect(records).toEqual(['甲', '乙', '丙']);
});

test('without a lost answer, records may say the same', async () => {
  const {records, save} = open('甲');
  await save('');
  await save('甲');
  await save('甲');
  expect(records).toEqual(['甲', '甲', '甲']);
});
