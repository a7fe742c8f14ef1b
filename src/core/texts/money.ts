export const GAIN = '#E93030';
export const LOSS = '#2DAD3A';

/** As servers send a figure: some as text, some not at all. */
export type Figure = number | string | null | undefined;

export const numberOf = (value: Figure) => Number.parseFloat(String(value));

/** Missing or zero, which some servers send as "0" or "0.00". */
export const isNoneOrZero = (value: Figure) => value == null || Number(value) === 0;

/** Commas between the thousands of the integer part. */
const groupDigits = (text: string) => text.replace(/\d+/, (digits) => digits.replace(/\B(?=(\d{3})+$)/g, ','));

/** Red for a gain, green for a loss. */
export const getColorByProfit = (value: Figure, defColor = '#41485D') => {
  const profit = numberOf(value);
  if (profit > 0) {
    return GAIN;
  }
  return profit < 0 ? LOSS : defColor;
};

/** What stands before a gain. */
export const getSymbolByValue = (value: Figure) => (numberOf(value) > 0 ? '+' : '');

/** What stands for a figure that is missing: null, "", "--", or anything else that is no number. */
export const NO_FIGURE = {text: '--', color: '#323232'};

type FigureForm = {
  unit?: string;
  /** The colour of zero and of a missing figure. Without it, zero has the colour of a gain. */
  neutral?: string;
};

/** The amount with so many decimals, but "0.00" in place of "-0.00". */
const fixed = (amount: number, digits: number) => (Number(amount.toFixed(digits)) || 0).toFixed(digits);

/** Numbers with five decimals or more, or written like 1e-7. They come from a calculation, and were never rounded for readers. */
const RAW = /(?<![\d,])-?\d+(?:\.\d{5,}|(?:\.\d+)?e-\d+)/g;

/**
 * A figure as the server wrote it; it may be a range, or have its unit. Only figures that were never rounded (`RAW`) are rounded
 * here: to two decimals, or to `digits`, such as 4 for the price of one share.
 */
export const asWritten = (value: Figure | false, digits = 2) =>
  value == null || value === '' || value === false || String(value) === 'NaN'
    ? NO_FIGURE.text
    : String(value).replace(RAW, (raw) => fixed(Number(raw), digits));

/** A gain or a loss as the server wrote it, with its sign and colour. */
export const gainOf = (value: Figure, {unit = '%', neutral}: FigureForm = {}) => {
  const text = asWritten(value);
  return Number.isNaN(numberOf(text))
    ? {...NO_FIGURE, color: neutral ?? NO_FIGURE.color}
    : {text: `${getSymbolByValue(text)}${text}${unit}`, color: getColorByProfit(text, neutral ?? GAIN)};
};

type ValueDisplay = {
  isZero: boolean;
  /** It is shown in 万. */
  overWan: boolean;
  /** There is no value, so `toValue` is the default text. */
  isDefValue: boolean;
  toValue: string;
  unit: '元' | '万元';
  showColor: string;
};

type ValueToShow = {
  value: Figure;
  needToWan?: boolean;
  needPlusSign?: boolean;
  defValue?: string;
  dotNum?: number;
  needPercentSign?: boolean;
  defShowColor?: string;
};

/** How an amount or a rate is shown. */
export const translateValueObjToShow = ({
  value,
  needToWan = true,
  needPlusSign = false,
  defValue = '--',
  dotNum = 2,
  needPercentSign = false,
  defShowColor = '#151642',
}: ValueToShow): ValueDisplay => {
  const amount = numberOf(value);
  if (Number.isNaN(amount) || value === defValue) {
    return {
      isZero: false,
      overWan: false,
      isDefValue: true,
      toValue: defValue,
      unit: '元',
      showColor: defShowColor,
    };
  }
  const overWan = needToWan && Math.abs(amount) > 10_000;
  const shown = overWan ? amount / 10_000 : amount;
  const digits = shown.toFixed(dotNum);
  const sign = needPlusSign && shown > 0 ? '+' : '';
  return {
    isZero: shown === 0,
    overWan,
    isDefValue: false,
    toValue: sign + (Math.abs(shown) > 1000 ? groupDigits(digits) : digits) + (needPercentSign ? '%' : ''),
    unit: overWan ? '万元' : '元',
    showColor: getColorByProfit(shown, defShowColor),
  };
};

export const translateValueToShow = (
  value: Figure,
  needToWan?: boolean,
  needPlusSign?: boolean,
  defValue?: string,
  dotNum?: number,
  needPercentSign?: boolean,
  defShowColor?: string,
) => translateValueObjToShow({value, needToWan, needPlusSign, defValue, dotNum, needPercentSign, defShowColor});

/** An amount or a count as the server wrote it, with commas from 1000 on. */
export const translateCutRMB = (value: Figure | false) => {
  const text = asWritten(value);
  return Math.abs(numberOf(text)) >= 1000 ? groupDigits(text) : text;
};

export const getNonZeroStr = (value: Figure, digits?: number) =>
  numberOf(value) === 0 ? '0.00' : asWritten(value, digits);

/** The unit behind a displayed amount. */
export const getUnit = (text: string) => {
  if (text === '0.00' || text === '--') {
    return '';
  }
  return Math.abs(numberOf(text)) > 1000 ? '万' : '元';
};

/** The figure with so many decimals, and its unit. */
export const withDecimals = (value: Figure, unit = '', digits = 2) => {
  const amount = numberOf(value);
  return Number.isNaN(amount) ? NO_FIGURE.text : `${fixed(amount, digits)}${unit}`;
};

/** 0.1234 as "12.34%". */
export const toPercent = (fraction: number) => withDecimals(100 * fraction, '%');

const WAN = 10_000;
const YI = 100_000_000;

/** The figure in 万, 亿 or 万亿, from 10000 on. What has no decimals gets none, and a text that is no number stays as it is. */
export const convertUnit = (value: Figure, digits = 2) => {
  const amount = Number(value);
  const size = Math.abs(amount);
  if (size >= WAN * YI) {
    return `${(amount / WAN / YI).toFixed(2)}万亿`;
  }
  if (size >= YI) {
    return `${(amount / YI).toFixed(2)}亿`;
  }
  if (size >= WAN) {
    return `${(amount / WAN).toFixed(2)}万`;
  }
  // Very small numbers have no point in their text: it reads like "1e-7".
  return !Number.isNaN(amount) && /.\.|e-/.test(String(value)) ? amount.toFixed(digits) : value;
};
