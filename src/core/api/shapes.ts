import type {Id} from '../ids';
import {readTime} from '../texts/dates';
import {isRecord} from '../texts/json';

/**
 * What an answer of the servers should be. It reads a value as that, or gives undefined for what is nothing of the kind, so
 * that no screen meets a text in place of a list. `blank` makes what stands in for a field that a record lacks, and
 * `mayBeEmpty` tells whether that says something true by itself: an empty list does, a record without its figures doesn't.
 */
export type Shape<Value> = {
  (value: unknown): Value | undefined;
  blank: () => Value;
  mayBeEmpty: boolean;
  /** See `needed`. */
  isNeeded?: true;
};

/** The type that a shape describes. */
export type Of<Any> = Any extends Shape<infer Value> ? Value : never;

const shape = <Value>(
  read: (value: unknown) => Value | undefined,
  blank: () => Value,
  mayBeEmpty = false,
): Shape<Value> => Object.assign((value: unknown) => read(value), {blank, mayBeEmpty});

export const text = shape<string>(
  (value) => {
    if (typeof value === 'string') {
      return value;
    }
    return typeof value === 'number' ? String(value) : undefined;
  },
  () => '',
);

/** A text without which there is nothing to show. */
export const words = shape<string>(
  (value) => (text(value)?.trim() ? text(value) : undefined),
  () => '',
);

/** A missing number is none, rather than 0: 0 is a figure. */
export const number = shape<number>(
  (value) => {
    const read = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
    return typeof read === 'number' && !Number.isNaN(read) ? read : undefined;
  },
  () => Number.NaN,
);

/** A number that servers may leave out where it is 0: how many were found, or the first of several kinds. */
export const numberOrZero = shape<number>(number, () => 0, true);

/** A time since 1970, also where it came as a date's text: "2026-12-24 09:44:09". */
export const moment = shape<number>(
  (value) => number(typeof value === 'string' && value.trim() !== '' ? readTime(value) : value),
  () => Number.NaN,
);

/** A number as some servers send it: as such, as text, or not at all. */
export const figure = shape<string | number | null>(
  (value) => (typeof value === 'string' || typeof value === 'number' ? value : undefined),
  () => null,
);

/** What is sent back as it came. */
export const textOrNumber = shape<string | number>(
  (value) => (typeof value === 'string' || typeof value === 'number' ? value : undefined),
  () => '',
);

/** See `Id`. */
export const id: Shape<Id> = textOrNumber;

const WRITTEN_FLAGS = new Map<unknown, boolean>([
  ['true', true],
  ['1', true],
  ['false', false],
  ['0', false],
]);

/** 1 and 0 pass too, and all four as texts. */
export const flag = shape<boolean>(
  (value) => (typeof value === 'boolean' || typeof value === 'number' ? Boolean(value) : WRITTEN_FLAGS.get(value)),
  () => false,
);

export const saysNothing = (value: unknown) =>
  value == null || value === '' || (typeof value === 'object' && Object.keys(value).length === 0);

/** A yes that may come as anything, such as the date since when it holds, and a no as nothing at all. */
export const isSet = shape<boolean>(
  (value) => (value == null ? undefined : (flag(value) ?? !saysNothing(value))),
  () => false,
  true,
);

/** One of a few texts. Others pass too: newer servers may know more. */
export const oneOf = <Text extends string>() => text as Shape<any> as Shape<Text>;

/** What nobody reads, or only passes on. */
export const anything = shape<any>(
  (value) => value,
  () => undefined,
  true,
);

/** What may be missing. Null is missing too. */
export const maybe = <Value>(its: Shape<Value>) =>
  shape<Value | undefined>(
    (value) => its(value) ?? undefined,
    () => undefined,
    true,
  );

/** What must be there, though it may be empty: an answer without it is none, and a record without such a field neither. */
export const needed = <Value>(its: Shape<Value>): Shape<Value> =>
  Object.assign(shape(its, its.blank, its.mayBeEmpty), {isNeeded: true as const});

/** What isn't of that kind is read in another way. */
export const orElse = <Value>(its: Shape<Value>, read: (value: unknown) => NoInfer<Value> | undefined) =>
  shape<Value>((value) => its(value) ?? read(value), its.blank, its.mayBeEmpty);

/** What servers send as null when there is none. */
export const orNull = <Value>(its: Shape<Value>) =>
  shape<Value | null>(
    (value) => (value === null ? null : its(value)),
    () => null,
    true,
  );

/** Without the rows that are none. */
export const list = <Row>(row: Shape<Row>) =>
  shape<Row[]>(
    (value) => (Array.isArray(value) ? value.map(row).filter((read): read is Row => read != null) : undefined),
    () => [],
    true,
  );

/** A list that some servers also send as a record, by the places of its rows. */
export const numbered = <Row>(row: Shape<Row>) =>
  shape<Row[]>(
    (value) => list(row)(isRecord(value) ? Object.values(value) : value),
    () => [],
    true,
  );

/** Values by keys that only the server knows, without those that are none. */
export const mapOf = <Value>(its: Shape<Value>) =>
  shape<Partial<Record<string, Value>>>(
    (value) => {
      const fields = fieldsOf(value);
      const read = Object.entries(fields ?? {}).map(([key, field]) => [key, its(field)] as const);
      return fields && Object.fromEntries(read.filter(([, field]) => field != null));
    },
    () => ({}),
    true,
  );

type Fields = Record<string, Shape<any>>;
type IsOptional<Any> = undefined extends Of<Any> ? true : false;
type RecordOf<Its extends Fields> = {
  [Key in keyof Its as IsOptional<Its[Key]> extends true ? never : Key]: Of<Its[Key]>;
} & {[Key in keyof Its as IsOptional<Its[Key]> extends true ? Key : never]?: Of<Its[Key]>};

/** The same shape for several fields. */
export const eachOf = <const Names extends readonly string[], Value>(names: Names, its: Shape<Value>) =>
  Object.fromEntries(names.map((name) => [name, its])) as Record<Names[number], Shape<Value>>;

type RecordShape<Its extends Fields> = Shape<{[Key in keyof RecordOf<Its>]: RecordOf<Its>[Key]}> & {fields: Its};

/**
 * Fields that aren't named here stay as they came. What says nothing of those that are named is no such record, also where any
 * of them may be missing: a form would be filled with it, and saved. A record that has another's fields and more takes them
 * from its `fields`.
 */
export const record = <Its extends Fields>(its: Its): RecordShape<Its> => recordShape(its, false);

/** Where a record that says nothing is a true answer too: there is nothing yet. */
export const recordOrNothing = <Its extends Fields>(its: Its): RecordShape<Its> => recordShape(its, true);

/** What one screen hands another of a record: any of its fields may be missing, and then stays so. */
export const partOf = <Its extends Fields>({fields}: {fields: Its}) =>
  record(
    Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, maybe(field)])),
  ) as Shape<any> as Shape<Partial<Of<RecordShape<Its>>>>;

const recordShape = <Its extends Fields>(its: Its, mayBeEmpty: boolean): RecordShape<Its> => {
  const known = Object.entries<Shape<unknown>>(its);
  const read = (value: unknown): any => {
    const sent = fieldsOf(value);
    const fields = sent && known.map(([name, field]) => ({name, field, found: field(sent[name]) ?? undefined}));
    if (
      !fields?.some(({found}) => mayBeEmpty || found !== undefined) ||
      fields.some(({field, found}) => field.isNeeded && found === undefined)
    ) {
      return undefined;
    }
    const whole = {...sent};
    for (const {name, field, found = field.blank()} of fields) {
      if (found !== whole[name]) {
        whole[name] = found;
      }
    }
    return whole;
  };
  const blank = (): any =>
    Object.fromEntries(known.map(([name, field]) => [name, field.blank()]).filter(([, its]) => its !== undefined));
  return Object.assign(shape(read, blank, mayBeEmpty), {fields: its});
};

/** For a record that holds others of its kind. */
export const later = <Value>(its: () => Shape<Value>) =>
  shape<Value>(
    (value) => its()(value),
    () => its().blank(),
  );

const fieldsOf = (value: unknown) => (isRecord(value) && !Array.isArray(value) ? value : undefined);
