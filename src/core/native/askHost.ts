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
  // Missing values are sent as null, as an Android host can crash on undefined.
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
 * Asks the host something, and calls `callback` once: with the host's answer, or with `failure` if the host can't be asked,
 * answers null, or hasn't answered after `patience` milliseconds. In the last case it may still have done what it was asked.
 * Leave out `patience` where the host waits for the user, or where nobody waits for the answer.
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
    // If there was an answer already, this is an error of `callback`, and not of the host.
    if (isAnswered) {
      throw error;
    }
    Logger.error('NativeBridge', `${module}.${method}`, String(error));
  }
  answer(...failure);
};

type Promised<Asked> = Asked extends (...args: any[]) => Promise<infer Answer> ? Answer : never;

/**
 * Asks a module that answers by a promise. Gives undefined when this host hasn't got the method, or when it fails or takes
 * too long.
 */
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
