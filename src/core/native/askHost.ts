import {Logger} from '../Logger';
import type {Host} from './host.types';
import {host} from './host';

type Method = (...args: any[]) => void;

/** What a method takes before its callback, and what the callback gets. */
type Question<Asked> = Asked extends (...args: [...infer Args, (...answer: infer Answer) => void]) => void
  ? {args: Args; answer: Answer}
  : never;

/** Whether the host did take the call. */
const call = (module: keyof Host, method: string, args: unknown[]) => {
  const methods = host[module] as Record<string, Method> | undefined;
  if (!methods?.[method]) {
    Logger.log('NativeBridge', `this host has no ${module}.${method}`);
    return false;
  }
  try {
    methods[method](...args);
    return true;
  } catch (error) {
    Logger.error('NativeBridge', `${module}.${method}`, String(error));
    return false;
  }
};

/** Tells the host to do something that it doesn't answer. */
export const tellHost = <Module extends keyof Host, Name extends keyof Host[Module] & string>(
  module: Module,
  method: Name,
  ...args: Host[Module][Name] extends (...args: infer Args) => void ? Args : never
) => {
  call(module, method, args);
};

/** Asks the host something. The answer comes once, and is `failure` where the host can't be asked. */
export const askHost = <Module extends keyof Host, Name extends keyof Host[Module] & string>(
  module: Module,
  method: Name,
  args: Question<Host[Module][Name]>['args'],
  failure: Question<Host[Module][Name]>['answer'],
  callback?: (...answer: Question<Host[Module][Name]>['answer']) => void,
) => {
  let isAnswered = false;
  const answer = (...values: Question<Host[Module][Name]>['answer']) => {
    if (!isAnswered) {
      isAnswered = true;
      callback?.(...values);
    }
  };
  if (!call(module, method, [...args, answer])) {
    answer(...failure);
  }
};
