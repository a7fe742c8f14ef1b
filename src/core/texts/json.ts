/** Whether the value has fields to read. Lists count, too. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** For answers in which a server may send something else than the record or list that it should. That counts as empty. */
export const recordOf = (value: unknown): Record<string, any> => (isRecord(value) ? value : {});
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
export const recordsOf = (value: unknown): Record<string, any>[] => listOf(value).filter(isRecord);

/** Whether both have the same JSON text, in which the order of fields counts. */
export const deepCompare = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/** A copy of what JSON can hold. */
export const deepCopy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));

/** Whether the text is the JSON of a record or a list, or "null". */
export const isJson = (text: unknown) => {
  try {
    return typeof text === 'string' && typeof JSON.parse(text) === 'object';
  } catch {
    return false;
  }
};

/** A message as web pages expect it from the app. */
export const buildSendToJSParam = (eventType: string, params: unknown) => JSON.stringify({eventType, params});

/** A shallow copy without the listed keys. */
export const filterValue = <T extends object, K extends keyof T>(object: T, keys: readonly K[]): Omit<T, K> => {
  const copy = {...object};
  for (const key of keys) {
    delete copy[key];
  }
  return copy;
};
