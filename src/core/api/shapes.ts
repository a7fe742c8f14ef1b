import {withoutNulls} from '../../tessara/countReceived';
import type {Id} from '../ids';
import {readTime} from '../texts/dates';
import {isRecord} from '../texts/json';

/**
 * Describes what a value from the servers should be. Called with a value, a shape returns it as that, or undefined if it is
 * something else. So no screen gets a text in place of a list. `blank` makes the value of a field that is missing in a
 * record. `mayBeEmpty` tells whether an empty answer can be a true one: an empty list can, a record without its figures
 * can't.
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

/** A text that must say something: an empty one counts as missing. */
export const words = shape<string>(
  (value) => (text(value)?.trim() ? text(value) : undefined),
  () => '',
);

/** A missing number becomes NaN, and not 0, which could be a real figure. */
export const number = shape<number>(
  (value) => {
    const read = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
    return typeof read === 'number' && !Number.isNaN(read) ? read : undefined;
  },
  () => Number.NaN,
);

/** A number that servers may leave out where it is 0: how many were found, or the first of several kinds. */
export const numberOrZero = shape<number>(number, () => 0, true);

/** A point in time, in seconds or milliseconds since 1970, as the server sends it. Some send a text: "2026-12-24 09:44:09". */
export const moment = shape<number>(
  (value) => number(typeof value === 'string' && value.trim() !== '' ? readTime(value) : value),
  () => Number.NaN,
);

/** A number as some servers send it: as such, as text, or not at all. */
export const figure = shape<string | number | null>(
  (value) => (typeof value === 'string' || typeof value === 'number' ? value : undefined),
  () => null,
);

/** A value that the app only sends back, so it stays exactly as it came. */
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

/** For a field that may hold anything for yes, such as the date since when it is so, and nothing for no. */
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

/** What must be there, though it may be empty. Without it, the whole answer counts as wrong, or the whole record around it. */
export const needed = <Value>(its: Shape<Value>): Shape<Value> =>
  Object.assign(shape(its, its.blank, its.mayBeEmpty), {isNeeded: true as const});

/** Reads a value by the shape, or if it is of another kind, by `read`. */
export const orElse = <Value>(its: Shape<Value>, read: (value: unknown) => NoInfer<Value> | undefined) =>
  shape<Value>((value) => its(value) ?? read(value), its.blank, its.mayBeEmpty);

/** What servers send as null when there is none. */
export const orNull = <Value>(its: Shape<Value>) =>
  shape<Value | null>(
    (value) => (value === null ? null : its(value)),
    () => null,
    true,
  );

/** Leaves out rows of another kind. */
export const list = <Row>(row: Shape<Row>) =>
  shape<Row[]>(
    (value) => (Array.isArray(value) ? withoutNulls(value.map(row)) : undefined),
    () => [],
    true,
  );

/** A list that some servers also send as a record, such as {"0": …, "1": …}. */
export const numbered = <Row>(row: Shape<Row>) =>
  shape<Row[]>(
    (value) => list(row)(isRecord(value) ? Object.values(value) : value),
    () => [],
    true,
  );

/** Values by keys that only the server knows. Leaves out values of another kind. */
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
 * A record with these fields. Other fields stay in it as they came. A value that has none of these fields is refused, even if
 * each of them may be missing: a form would be filled with it, and saved empty. A record that has the fields of another one
 * and more takes them from its `fields`.
 */
export const record = <Its extends Fields>(its: Its): RecordShape<Its> => recordShape(its, false);

/** Like `record`, but a value without any of the fields is accepted too: it means that there is nothing yet. */
export const recordOrNothing = <Its extends Fields>(its: Its): RecordShape<Its> => recordShape(its, true);

/** What one screen hands to another of a record. Any field may be missing, and then stays missing. */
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

/** For a record that holds others of its own kind: `its` is only called when a value is read. */
export const later = <Value>(its: () => Shape<Value>) =>
  shape<Value>(
    (value) => its()(value),
    () => its().blank(),
  );

const fieldsOf = (value: unknown) => (isRecord(value) && !Array.isArray(value) ? value : undefined);
