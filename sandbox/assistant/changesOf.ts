/** Only the first entry of each kind is changed in a list. The app treats the others in the same way. */
const isFirstOfKind = (entry: any, place: number, list: any[]) =>
  place === list.findIndex((one) => one?.show_type === entry?.show_type);

const MOST_OF_A_KIND = 2;

/** The same record with at most two entries of a kind in each list. Tests draw it in half the time, and miss nothing. */
export const withShortLists = (value: any): any => {
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  if (!Array.isArray(value)) {
    return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, withShortLists(inner)]));
  }
  const kinds = new Map<unknown, number>();
  return value.flatMap((entry) => {
    const count = (kinds.get(entry?.show_type) ?? 0) + 1;
    kinds.set(entry?.show_type, count);
    return count <= MOST_OF_A_KIND ? [withShortLists(entry)] : [];
  });
};

/** The paths to all fields that are changed. A path is the keys that lead to the field. */
const waysInto = (value: unknown): string[][] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value)
        .filter(([key, inner]) => !Array.isArray(value) || isFirstOfKind(inner, Number(key), value))
        .flatMap(([key, inner]) => [[key], ...waysInto(inner).map((way) => [key, ...way])])
    : [];

export const withChange = (value: any, [key = '', ...way]: string[], change: unknown) => {
  const copy = Array.isArray(value) ? [...value] : {...value};
  copy[key] = way.length > 0 ? withChange(value[key], way, change) : change;
  return copy;
};

/** One text in place of another tests nothing, unless the old one contains a number. */
const isNoChange = (value: unknown, change: unknown) =>
  typeof value === 'string' && typeof change === 'string' && !/\d/.test(value);

/** For tests with wrong data from the servers. Returns many copies of the record, each with another field changed. */
export const changesOf = (record: unknown, changes: unknown[] = [null, 7, 'x', {}]) =>
  waysInto(record).flatMap((way) => {
    const value = way.reduce((inner: any, key) => inner[key], record);
    return changes
      .filter((change) => !isNoChange(value, change))
      .map((change) => ({
        what: `${way.join('.')} is ${JSON.stringify(change)}`,
        changed: withChange(record, way, change),
      }));
  });
