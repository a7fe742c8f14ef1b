/** The number that a text begins with, to hundredths, in its shortest form; empty without one. */
const shortest = (value: string | number | null | undefined) => {
  const number = typeof value === 'number' ? value : Number.parseFloat(value ?? '');
  return Number.isFinite(number) ? String(Math.round(number * 100) / 100) : '';
};

const padded = (text: string) => {
  const [whole, decimals = ''] = text.split('.');
  return `${whole}.${decimals.padEnd(2, '0')}`;
};

/** With two decimals, cut to so many characters. */
export const toDecimal = (value: string | number | null | undefined, most: number) => {
  const text = shortest(value);
  return text && padded(text).slice(0, most).replace(/\.$/, '');
};

/** With two decimals as far as there is room. A number that fills it goes without any. */
export const toPlusTwoDecimal = (value: string | number | null | undefined, most: number) => {
  const text = shortest(value);
  if (text.length >= most) {
    return text[most - 1] === '.' ? text.slice(0, most - 1) : text;
  }
  return text && (text.length === most - 1 && !text.includes('.') ? text : padded(text).slice(0, most));
};

/** What was typed as a number with so many digits before the point, and two behind it. The next digit makes the point. */
export const typedDecimal = (typed: string, integers: number) => {
  const [whole = '', ...decimals] = typed.replace(/[^\d.]/g, '').split('.');
  const rest = whole.slice(integers) + decimals.join('');
  const point = decimals.length > 0 || rest ? '.' : '';
  // Whoever begins with the point means less than one.
  return (whole.slice(0, integers) || (point && '0')) + point + rest.slice(0, 2);
};
