import type {Figure} from '../../core/texts/money';

/**
 * What is left of a text while the user types a number: digits, minus signs, and one point with at most two digits behind it.
 * Null if nothing is left.
 */
export const handleNumValue = (text: string) => {
  const number = text
    .replace(/^0\d+/, '0') // 07 → 0
    .replace(/[^\d.-]/g, '') // 一万2 → 2
    .replace(/^\.+/, '') // .5 → 5
    .replace(/\./g, (point, at, all) => (at === all.indexOf('.') ? point : '')) // 1.2.3 → 1.23
    .replace(/^(-*\d+\.\d\d).*/, '$1'); // 12.345 → 12.34
  return number || null;
};

/** How many characters a number may have before its point: eleven digits, and maybe a minus sign. */
const mostOf = (text: string) => (text.startsWith('-') ? 12 : 11);

/** How long the text of a number may become. Behind a point there may be two digits. */
const maxLengthOf = (text: string) => (text.includes('.') ? text.indexOf('.') + 3 : mostOf(text));

/**
 * The new text of a field with this `text`, after the user has typed or pasted. If it is one character too long, the key is
 * ignored. A pasted number is shortened only if it is too long itself, whatever number was there before.
 */
export const changeNumber = (text: string, typed: string) => {
  if (typed.length === text.length + 1 && typed.length > maxLengthOf(text)) {
    return text;
  }
  const number = handleNumValue(typed) ?? '';
  const digits = number.slice(0, mostOf(number));
  return (digits.includes('.') ? number : digits) || null;
};

/** The number that was typed, or null if the text isn't one, such as "-" or "1-2". */
export const typedNumber = (value: Figure) => {
  const number = value == null || value === '' ? Number.NaN : Number(value);
  return Number.isNaN(number) ? null : Math.round(number * 100) / 100;
};
