import {createContext, runInContext} from 'node:vm';

// The native host does the same before its engine starts: wherever the phone is, its days are those of the servers.
process.env.TZ = 'Asia/Shanghai';

// What Node's engine has and the phone's lacks. A use of it must fail here as it would there.
const MISSING = `
  for (const name of ['toSorted', 'toReversed', 'toSpliced']) delete Array.prototype[name];
  for (const name of ['groupBy']) { delete Object[name]; delete Map[name]; }
  for (const name of ['fromAsync']) delete Array[name];
  for (const name of ['Iterator', 'FinalizationRegistry', 'WebAssembly', 'SharedArrayBuffer', 'Atomics']) delete globalThis[name];
  for (const name of ['ListFormat', 'PluralRules', 'RelativeTimeFormat', 'Segmenter', 'DisplayNames', 'Locale']) delete Intl[name];
`;

/** A bare engine like the phone's: the language, and nothing that Node or a browser adds to it. */
export const createEngine = (globals: object) => {
  const context = createContext({...globals});
  runInContext(`var global = globalThis; ${MISSING}`, context);
  return {
    context,
    run: (code: string, filename: string) => runInContext(code, context, {filename}),
    /** Copies data into the engine, which has an `Array` of its own: an array from outside would not be one there. */
    adopt: (value: unknown) =>
      value === undefined ? undefined : runInContext('JSON.parse', context)(JSON.stringify(value)),
    error: (message: string) => runInContext('(text) => new Error(text)', context)(message),
  };
};

export type Engine = ReturnType<typeof createEngine>;
