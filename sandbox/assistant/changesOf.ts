/** Of a list the first entry of each kind stands for the others. */
const isFirstOfKind = (entry: any, place: number, list: any[]) =>
  place === list.findIndex((one) => one?.show_type === entry?.show_type);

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

/** The same record with one field changed, for each of its fields: servers keep few promises. For tests. */
export const changesOf = (record: unknown, changes: unknown[] = [null, 7, 'x', {}]) =>
  waysInto(record).flatMap((way) =>
    changes.map((change) => ({
      what: `${way.join('.')} is ${JSON.stringify(change)}`,
      changed: withChange(record, way, change),
    })),
  );
