import {tickStep, ticks} from 'd3-array';
import {convertUnit} from '../../core/texts/money';
import {wordsOf} from '../language/texts';
import {formatNum} from './VAChartAxisUtils';

/**
 * A value as a number. Undefined if it is none: servers send null, "", blanks or "--" for a missing value, which must not be
 * drawn as 0.
 */
export const figureOf = (value: unknown) => {
  const isThere = typeof value === 'string' ? value.trim() !== '' : typeof value === 'number';
  const figure = isThere ? Number(value) : Number.NaN;
  return Number.isFinite(figure) ? figure : undefined;
};

/**
 * Writes a figure with up to two decimals, and with 万 or 亿 if it is large. A very small figure gets more decimals. Otherwise it
 * would look like 0.
 */
export const figureText = (value: number) => {
  const size = Math.abs(value);
  return size > 0 && size < 0.01
    ? value.toFixed(Math.min(20, 1 - Math.floor(Math.log10(size))))
    : String(convertUnit(value));
};

const SIZES: Partial<Record<string, number>> = {万: 1e4, 亿: 1e8, 万亿: 1e12};

/** Like `figureOf`, but reads texts such as "1.29亿", "12,345.60" or "27条", too. */
export const amountOf = (value: unknown) => {
  const [, digits = '', size = ''] = /^([-+\d.,]+)(万亿|万|亿)?\D*$/.exec(wordsOf(value) ?? '') ?? [];
  const amount = figureOf(digits.replaceAll(',', ''));
  return figureOf(value) ?? (amount === undefined ? amount : amount * (SIZES[size] ?? 1));
};

/** Writes an amount as short as possible: "12468400" in "万元" becomes "1246.84亿元". */
export const shortAmount = (value: unknown, unit: string) => {
  const whole = `${value}${unit}`;
  const short = `${convertUnit(amountOf(whole) ?? Number.NaN)}${unit.replace(/^(万亿|万|亿)/, '')}`;
  return amountOf(whole) !== undefined && short.length < whole.length ? short : whole;
};

export type Range = {top: number; bottom: number};

/** The largest and the smallest value. Missing values are ignored. If all are missing, both results are 0. */
export const extentOf = (values: (number | undefined)[]): Range => {
  const there = values.filter((value) => value !== undefined);
  return there.length > 0 ? {top: Math.max(...there), bottom: Math.min(...there)} : {top: 0, bottom: 0};
};

/** How far below the top of a chart a value is drawn. If the range has no height, the value is in the middle. */
export const placeOf = (value: number, {top, bottom}: Range, height: number) =>
  top === bottom ? height / 2 : ((top - value) / (top - bottom)) * height;

/** The function with which an axis writes its figures. Amounts in yuan are shortened with 万 or 亿. */
export const writerFor = (unit?: string) => (unit === '元' ? figureText : formatNum);

/**
 * The texts beside evenly spaced lines. They get as many decimals as are needed to tell the lines apart. If all lines stand for
 * the same value, only the middle one has a text.
 */
export const levelTexts = (levels: number[], write: (value: number) => string) => {
  const apart = Math.abs((levels[1] ?? 0) - (levels[0] ?? 0));
  const texts = levels.map(write);
  if (apart === 0) {
    return texts.map((text, i) => (2 * i === levels.length - 1 ? text : ''));
  }
  const finer = Array.from({length: 21}, (_, digits) => levels.map((value) => value.toFixed(digits)));
  const isExact = (written: string[]) =>
    levels.every((value, i) => Math.abs((amountOf(written[i]) ?? 0) - value) <= apart / 5);
  return [texts, ...finer].find(isExact) ?? texts;
};

/** Round values for a scale. It includes 0 and reaches a little beyond all values. */
export const ticksOf = (values: (number | undefined)[]) => {
  const {top, bottom} = extentOf(values);
  const [high, low] = [Math.max(0, top), Math.min(0, bottom)];
  if (high === low) {
    return [0, 1];
  }
  const step = tickStep(low, high, 5);
  const inside = ticks(low, high, 5);
  return [...(low < 0 ? [(inside[0] ?? 0) - step] : []), ...inside, ...(high > 0 ? [(inside.at(-1) ?? 0) + step] : [])];
};
