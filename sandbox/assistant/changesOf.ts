/** Of a list the first entry of each kind stands for the others. */
const isFirstOfKind = (entry: any, place: number, list: any[]) =>
  place === list.findIndex((one) => one?.show_type === entry?.show_type);

const MOST_OF_A_KIND = 2;

/** The same record with short lists, as those behind the first entries are changed in nothing. It is drawn in half the time. */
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

/** The ways to all fields of a record. */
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

/** One word is as good as another, unless it is a figure. */
const isNoChange = (value: unknown, change: unknown) =>
  typeof value === 'string' && typeof change === 'string' && !/\d/.test(value);

/** The same record with one field changed, for each of its fields: servers keep few promises. For tests. */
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
