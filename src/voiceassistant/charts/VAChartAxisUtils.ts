/** Returns n if every n-th label is to be drawn. At most six are drawn, if possible evenly from the first to the last. */
export const computeStep = (count = 0) => {
  const gaps = [5, 4, 3, 2].find((wanted) => (count - 1) % wanted === 0);
  return gaps ? Math.max(1, (count - 1) / gaps) : Math.floor((count - 1) / 3);
};

/** The labels of an axis that are drawn. */
export const filterAxisView = <Item>(items?: Item[] | null) => {
  if (!items?.length) {
    return null;
  }
  const step = computeStep(items.length);
  return step <= 1 ? items : items.filter((_, i) => i % step === 0);
};

type DateFormat = 'mm-dd' | 'yy-mm' | 'yyyy';

const digitsOf = (date: string) => date.replaceAll(date.includes('/') ? '/' : '-', '');

/** Shortens "20210305", "2021-03-05" or "2021/03/05" for an axis. Any other text, such as "1-3年", stays as it is. */
export const formatDate = (date?: string | null, format: DateFormat | '' = 'mm-dd') => {
  const digits = digitsOf(date ?? '');
  if (!/^\d{8}$/.test(digits)) {
    return date ?? '';
  }
  const [year, month, day] = [digits.slice(0, 4), digits.slice(4, 6), digits.slice(6)];
  const shown = {'mm-dd': `${month}-${day}`, 'yy-mm': `${year.slice(2)}-${month}`, yyyy: year, '': digits};
  return shown[format] ?? digits;
};

/** Chooses how an axis writes its dates, by how far the first two are apart. */
export const computeDateFormat = (dates?: (string | number)[] | null): DateFormat | undefined => {
  const [first, second] = dates ?? [];
  if (first === undefined || second === undefined) {
    return undefined;
  }
  const dayOf = (date: string | number) => {
    const digits = digitsOf(String(date)).slice(0, 8);
    return 365 * Number(digits.slice(0, 4)) + 30 * Number(digits.slice(4, 6)) + Number(digits.slice(6));
  };
  const days = Math.abs(dayOf(first) - dayOf(second));
  if (days >= 300) {
    return 'yyyy';
  }
  return days < 30 ? 'mm-dd' : 'yy-mm';
};

const WAN = 10_000;
const YI = 100_000_000;
const MONEY_UNITS = [
  {factor: 1, text: '元'},
  {factor: WAN, text: '万元'},
  {factor: YI, text: '亿元'},
];

/** The unit of an axis whose values were divided by the factor. */
export const getUnitString = (factor = 1, kind?: string | null) => {
  if (kind === 'money') {
    return MONEY_UNITS.find((unit) => unit.factor === factor)?.text ?? '元';
  }
  return kind === 'percent' ? '%' : '';
};

/** By how much the values of an axis from `minimum` to `maximum` are divided, so that its labels stay short. */
export const getFormatNum = ([maximum = 0, minimum = 0]: number[] = []) => {
  const highest = Math.abs(maximum);
  if (highest <= 100 * WAN && Math.abs(minimum) > WAN / 10) {
    return WAN;
  }
  return highest > YI / 100 ? YI : 1;
};

/** Writes a figure. The larger it is, the fewer decimals it gets. */
export const formatNum = (value: number) => {
  const size = Math.abs(value);
  if (size >= 100) {
    return value.toFixed(0);
  }
  if (size >= 10) {
    return value.toFixed(1);
  }
  // Very small figures get more decimals. Otherwise they would look like 0.
  return value.toFixed(size >= 0.01 || size === 0 ? 2 : Math.min(20, Math.max(3, -Math.floor(Math.log10(size)))));
};

/** By what an amount is multiplied to bring it from one unit into another. It is 1 if one of the units isn't money. */
export const getUnitFactor = (from: string, to: string) => {
  const [source, target] = [from, to].map((text) => MONEY_UNITS.find((unit) => unit.text === text)?.factor);
  return source && target ? source / target : 1;
};
