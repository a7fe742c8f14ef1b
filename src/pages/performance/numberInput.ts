import type {Figure} from '../../core/texts/money';

/** What remains of a text while somebody types a number into it. Null when nothing does. */
export const handleNumValue = (text: string) =>
  text
    .replace(/^0\d+/, '0')
    .replace(/[^\d.-]/g, '')
    .replace(/^\.+/, '')
    .replace(/\./g, (point, at, whole) => (whole.indexOf('.') === at ? point : ''))
    .replace(/^(-*\d+\.\d\d).*$/, '$1') || null;

/** How long the text of a number may grow: eleven digits, or two behind its point. */
export const maxLengthOf = (text: string) => {
  const point = text.indexOf('.');
  if (point >= 0) {
    return point + 3;
  }
  return text.startsWith('-') ? 12 : 11;
};

/** The number that was typed. What is none, such as "-" or "1-2", counts as missing. */
export const typedNumber = (value: Figure) => {
  const number = value == null || value === '' ? Number.NaN : Number(value);
  return Number.isNaN(number) ? null : Math.round(number * 100) / 100;
};
