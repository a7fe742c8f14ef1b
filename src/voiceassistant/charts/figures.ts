import {tickStep, ticks} from 'd3-array';
import {convertUnit} from '../../core/texts/money';
import {wordsOf} from '../language/texts';
import {formatNum} from './VAChartAxisUtils';

/** What can be drawn. Servers write null, "", blanks and "--" where they have nothing, and nothing is no zero. */
export const figureOf = (value: unknown) => {
  const isThere = typeof value === 'string' ? value.trim() !== '' : typeof value === 'number';
  const figure = isThere ? Number(value) : Number.NaN;
  return Number.isFinite(figure) ? figure : undefined;
};

/** Of a figure so small that two decimals would make it read zero, two digits are kept. */
export const figureText = (value: number) => {
  const size = Math.abs(value);
  return size > 0 && size < 0.01
    ? value.toFixed(Math.min(20, 1 - Math.floor(Math.log10(size))))
    : String(convertUnit(value));
};

const SIZES: Partial<Record<string, number>> = {万: 1e4, 亿: 1e8, 万亿: 1e12};

/** Like `figureOf`, also for what is written for readers: "1.29亿", "12,345.60" or "27条". */
export const amountOf = (value: unknown) => {
  const [, digits = '', size = ''] = /^([-+\d.,]+)(万亿|万|亿)?\D*$/.exec(wordsOf(value) ?? '') ?? [];
  const amount = figureOf(digits.replaceAll(',', ''));
  return figureOf(value) ?? (amount === undefined ? amount : amount * (SIZES[size] ?? 1));
};

/** An amount of any unit in as few characters as tell it: "12468400" of "万元" are "1246.84亿元". */
export const shortAmount = (value: unknown, unit: string) => {
  const whole = `${value}${unit}`;
  const short = `${convertUnit(amountOf(whole) ?? Number.NaN)}${unit.replace(/^(万亿|万|亿)/, '')}`;
  return amountOf(whole) !== undefined && short.length < whole.length ? short : whole;
};

export type Range = {top: number; bottom: number};

/** The largest and the smallest of those that are there; both 0 where none is. */
export const extentOf = (values: (number | undefined)[]): Range => {
  const there = values.filter((value) => value !== undefined);
  return there.length > 0 ? {top: Math.max(...there), bottom: Math.min(...there)} : {top: 0, bottom: 0};
};

/** How far below the top a value stands. Where all are equal, in the middle. */
export const placeOf = (value: number, {top, bottom}: Range, height: number) =>
  top === bottom ? height / 2 : ((top - value) / (top - bottom)) * height;

/** How an axis writes its figures. Yuan are shortened, and each says by what. */
export const writerFor = (unit?: string) => (unit === '元' ? figureText : formatNum);

/**
 * What is written beside evenly spaced lines, exact enough to tell how far they lie apart. Where all stand for one value, only the
 * middle one has it.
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

/** Round values from 0 to beyond the farthest, on each side that has any. */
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
