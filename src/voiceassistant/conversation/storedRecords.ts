import AsyncStorage from '@react-native-async-storage/async-storage';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';

let last: Promise<unknown> = Promise.resolve();

/**
 * Runs the functions one after the other, in the order of the calls. A change reads the record, and then writes all of it. If two
 * ran at the same time, one change would be lost.
 */
export const inOrder = <Result>(run: () => Promise<Result>): Promise<Result | undefined> => {
  const result = last.then(run).catch(() => undefined);
  last = result;
  return result;
};

type StoredRecord = Record<string, any>;

export const readRecord = async (key: string): Promise<StoredRecord | undefined> => {
  const record = parseStored(await AsyncStorage.getItem(key));
  return isRecord(record) ? record : undefined;
};

/** Changes only the fields that `change` names, also in records inside the record. Lists are replaced. */
const merge = (old: unknown, change: unknown): unknown =>
  isRecord(old) && isRecord(change) && !Array.isArray(old) && !Array.isArray(change)
    ? {...old, ...Object.fromEntries(Object.entries(change).map(([name, value]) => [name, merge(old[name], value)]))}
    : change;

/** Used instead of `AsyncStorage.mergeItem`, which works differently on phones and in browsers. */
export const mergeRecord = (key: string, old: StoredRecord | undefined, change: object) =>
  AsyncStorage.setItem(key, JSON.stringify(merge(old, change)));

/** All records whose key passes `isMeant`, each with its key. */
export const findRecords = async (isMeant: (key: string) => boolean) => {
  const keys = (await AsyncStorage.getAllKeys()).filter(isMeant);
  const pairs = keys.length > 0 ? await AsyncStorage.multiGet(keys) : [];
  return pairs.flatMap(([key, text]) => {
    const record = parseStored(text);
    return isRecord(record) ? {key, record: record as StoredRecord} : [];
  });
};

export const removeRecords = async (keys: string[]) => {
  if (keys.length > 0) {
    await AsyncStorage.multiRemove(keys);
  }
};
