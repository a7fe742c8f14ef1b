/** What the screens of every feature use. Whatever makes a subject has a file of its own. */

export {filterValue} from '../tessara/ViewsScreenMetrics';
export * from './addresses';
export * from './dates';
export * from './getNativeResultMsg';
export {deepCompare} from './json';
export * from './money';
export * from './productDetails';
export * from './relativeTimes';

/** A message as web pages expect it from the app. */
export const buildSendToJSParam = (eventType: string, params: unknown) => JSON.stringify({eventType, params});

/** "138****5678" */
export const formatTelPhone = (phone: string) =>
  phone.length === 11 ? `${phone.slice(0, 3)}****${phone.slice(-4)}` : phone;

export const checkNumAndLetter = (text: string) => /^[0-9a-zA-Z]*$/.test(text);

/** Zero, false and the empty text are values. */
export const hasValue = <Value>(value: Value | null | undefined): value is Value => value != null;

/** A whole number between the two, both included; with one only, between 1 and it. */
export const randomNum = (a: number, b?: number) => {
  const [min, max] = b === undefined ? [1, a] : [a, b];
  return min + Math.floor(Math.random() * (max - min + 1));
};

/** So many random digits. */
export const createRandom = (length: number) => Array.from({length}, () => randomNum(0, 9)).join('');

/** What is shown in place of a missing text. */
export const txtIsUndefined = <Value>(value: Value) => (value == null || value === '' ? '--' : value);
