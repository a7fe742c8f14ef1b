import {success} from '../api/NetWorkUtils';
import type {Failure} from '../api/requestTypes';
import {createOnce} from './createOnce';

const failure = (code: string | null): Failure => ({isSucc: false, data: '失败', code, errorType: 1});

/** A form and its server, which acts on a save even if the answer is lost. It refuses an empty text. */
const open = (...records: string[]) => {
  const line = {isLost: false, isDead: false};
  const save = createOnce<string, number>({
    create: async (text) => {
      if (!text) {
        return failure('QRK1');
      }
      if (line.isDead) {
        return failure(null);
      }
      const id = records.push(text) - 1;
      return line.isLost ? failure(null) : success(id);
    },
    find: async (sent) => success(records.includes(sent) ? records.lastIndexOf(sent) : undefined),
    change: async (id, text) => {
      records[id] = text;
      return line.isLost ? failure(null) : success(null);
    },
  });
  return {records, line, save};
};

test('a form whose answers are lost makes one record, and the next one once a save has succeeded', async () => {
  const {records, line, save} = open();
  line.isLost = true;
  await save('甲');
  await save('乙');
  line.isLost = false;
  expect(await save('丙')).toMatchObject({isSucc: true, data: 0});
  expect(records).toEqual(['丙']);
  await save('丁');
  expect(records).toEqual(['丙', '丁']);
});

test('a save that never arrived leaves the record before it alone', async () => {
  const {records, line, save} = open();
  await save('甲');
  line.isDead = true;
  await save('甲');
  line.isDead = false;
  await save('乙');
  expect(records).toEqual(['甲', '乙']);
});

test('after a refusal, a record that looks the same is left alone', async () => {
  const {records, save} = open('');
  await save('');
  await save('甲');
  expect(records).toEqual(['', '甲']);
});
