/** The number at the beginning of a text, rounded to two decimals and without zeros at its end. Empty if there is none. */
const shortest = (value: string | number | null | undefined) => {
  const number = typeof value === 'number' ? value : Number.parseFloat(value ?? '');
  return Number.isFinite(number) ? String(Math.round(number * 100) / 100) : '';
};

const padded = (text: string) => {
  const [whole, decimals = ''] = text.split('.');
  return `${whole}.${decimals.padEnd(2, '0')}`;
};

/** The number with two decimals, cut to `most` characters. */
export const toDecimal = (value: string | number | null | undefined, most: number) => {
  const text = shortest(value);
  return text && padded(text).slice(0, most).replace(/\.$/, '');
};

/**
 * The number with two decimals. Zeros are added for that only up to `room` characters in all. A number that is longer without
 * them keeps its digits, too.
 */
export const toPlusTwoDecimal = (value: string | number | null | undefined, room: number) => {
  const text = shortest(value);
  const [whole = ''] = text.split('.');
  if (whole.length === room - 1) {
    // There is room for the point, but for no decimals.
    return whole;
  }
  return text && text + padded(text).slice(text.length, room);
};

/**
 * Turns what is being typed into a number with at most `integers` digits before the point and two after it. If the user types
 * more digits without a point, it's put in for them.
 */
export const typedDecimal = (typed: string, integers: number) => {
  const [whole = '', ...decimals] = typed.replace(/[^\d.]/g, '').split('.');
  const rest = whole.slice(integers) + decimals.join('');
  const point = decimals.length > 0 || rest ? '.' : '';
  // ".5" becomes "0.5".
  return (whole.slice(0, integers) || (point && '0')) + point + rest.slice(0, 2);
};
