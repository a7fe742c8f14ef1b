const NUMERALS = '零一二三四五六七八九';

/** 0 to 99 in Chinese numerals. Anything else stays as it is. */
export const getChineseDegree = (value: number | string) => {
  const number = Number(value);
  if (!/^\d+$/.test(String(value)) || number > 99) {
    return value;
  }
  if (number < 10) {
    return NUMERALS.charAt(number);
  }
  const tens = Math.floor(number / 10);
  const units = number % 10;
  return `${tens > 1 ? NUMERALS.charAt(tens) : ''}十${units ? NUMERALS.charAt(units) : ''}`;
};
