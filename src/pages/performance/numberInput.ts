import type {Figure} from '../../core/texts/money';

/** What remains of a text while somebody types a number into it. Null when nothing does. */
export const handleNumValue = (text: string) =>
  text
    .replace(/^0\d+/, '0')
    .replace(/[^\d.-]/g, '')
    .replace(/^\.+/, '')
    .replace(/\./g, (point, at, whole) => (whole.indexOf('.') === at ? point : ''))
    .replace(/^(-*\d+\.\d\d).*$/, '$1') || null;

/** Eleven digits, and a sign. */
const mostOf = (text: string) => (text.startsWith('-') ? 12 : 11);

/** How long the text of a number may grow: behind its point stand two digits. */
const maxLengthOf = (text: string) => (text.includes('.') ? text.indexOf('.') + 3 : mostOf(text));

/**
 * What becomes of a field's `text` when somebody has typed. A key too many is refused; a number that is pasted over another is
 * as long as it is, not as that one could have grown.
 */
export const changeNumber = (text: string, typed: string) => {
  if (typed.length === text.length + 1 && typed.length > maxLengthOf(text)) {
    return text;
  }
  const number = handleNumValue(typed) ?? '';
  const digits = number.slice(0, mostOf(number));
  return (digits.includes('.') ? number : digits) || null;
};

/** The number that was typed. What is none, such as "-" or "1-2", counts as missing. */
export const typedNumber = (value: Figure) => {
  const number = value == null || value === '' ? Number.NaN : Number(value);
  return Number.isNaN(number) ? null : Math.round(number * 100) / 100;
};
