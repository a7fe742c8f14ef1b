import {Logger} from '../Logger';
import {host} from './host';
import type {Host} from './host.types';

type Method = (...args: any[]) => any;
type Methods<Module extends keyof Host> = Required<NonNullable<Host[Module]>>;

/** What a method takes before its callback, and what the callback gets. */
type Question<Asked> = Asked extends (...args: [...infer Args, (...answer: infer Answer) => void]) => void
  ? {args: Args; answer: Answer}
  : never;

const methodOf = (module: keyof Host, name: string): Method | undefined => {
  const methods = host[module] as Record<string, Method> | undefined;
  if (!methods?.[name]) {
    Logger.log('NativeBridge', `this host has no ${module}.${name}`);
    return undefined;
  }
  // What is missing goes as null: Android's side of a method gets undefined as no object at all, and can crash on it.
  return (...args) => methods[name]?.(...args.map((arg) => arg ?? null));
};

/** How long somebody waits for the host, in milliseconds. */
export const PATIENCE = {
  /** For what it knows or does at once. */
  atOnce: 2000,
  /** For what it has to look up or draw first. */
  work: 10_000,
  /** For what takes longer the larger a picture or a file is. */
  largeFile: 60_000,
};

/** Tells the host to do something that it doesn't answer. */
export const tellHost = <Module extends keyof Host, Name extends keyof Methods<Module> & string>(
  module: Module,
  method: Name,
  ...args: Methods<Module>[Name] extends (...args: infer Args) => void ? Args : never
) => {
  try {
    methodOf(module, method)?.(...args);
  } catch (error) {
    Logger.error('NativeBridge', `${module}.${method}`, String(error));
  }
};

/**
 * Asks the host something. There is one answer, which is `failure` where the host can't be asked, or says nothing for so long as
 * `patience` tells, or answers null; after a long silence it may have done what it was asked all the same. What waits for the
 * user has no such limit, and nothing that nobody waits for.
 */
export const askHost = <Module extends keyof Host, Name extends keyof Methods<Module> & string>(
  module: Module,
  method: Name,
  args: Question<Methods<Module>[Name]>['args'],
  failure: Question<Methods<Module>[Name]>['answer'],
  callback?: (...answer: Question<Methods<Module>[Name]>['answer']) => void,
  patience?: number,
) => {
  let isAnswered = false;
  const timer = patience === undefined ? undefined : setTimeout(() => answer(...failure), patience);
  const answer = (...values: Question<Methods<Module>[Name]>['answer']) => {
    if (!isAnswered) {
      isAnswered = true;
      clearTimeout(timer);
      callback?.(...(values[0] == null ? failure : values));
    }
  };
  try {
    const ask = methodOf(module, method);
    if (ask) {
      ask(...args, answer);
      return;
    }
  } catch (error) {
    // Once the answer is there, whoever asked has failed, and not the host.
    if (isAnswered) {
      throw error;
    }
    Logger.error('NativeBridge', `${module}.${method}`, String(error));
  }
  answer(...failure);
};

type Promised<Asked> = Asked extends (...args: any[]) => Promise<infer Answer> ? Answer : never;

/** Asks a module that answers by a promise. Undefined when there is no such thing here, it fails, or takes too long. */
export const askHostWithin = async <Module extends keyof Host, Name extends keyof Methods<Module> & string>(
  module: Module,
  method: Name,
  ...args: Methods<Module>[Name] extends (...args: infer Args) => unknown ? Args : never
): Promise<Promised<Methods<Module>[Name]> | undefined> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), PATIENCE.atOnce);
  });
  try {
    return await Promise.race([methodOf(module, method)?.(...args), patience]);
  } catch (error) {
    Logger.error('NativeBridge', `${module}.${method}`, String(error));
    return undefined;
  } finally {
    clearTimeout(timer);
  }
};
