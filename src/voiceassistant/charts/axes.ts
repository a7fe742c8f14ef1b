import {extentOf, figureOf, type Range} from './figures';
import {colourOf} from './palette';
import {getUnitFactor} from './VAChartAxisUtils';

export type ChartSeries = {name?: string; type?: string; unit?: string; data?: unknown[]};

/** A series as it is drawn. Its colour depends on its place in the list, so it stays the same when other series are hidden. */
export type DrawnSeries = {
  name: string;
  kind: 'bar' | 'line';
  unit: string;
  colour: string;
  values: (number | undefined)[];
};

/**
 * Reads the series of a diagram. Money is converted, so that all bars have the unit of the first bar series, and all lines that
 * of the first line. If all series are lines, they count as bars.
 */
export const seriesOf = (given: ChartSeries[]): DrawnSeries[] => {
  const hasBars = given.some(({type}) => type === 'bar');
  const kindOf = ({type}: ChartSeries) => (type === 'line' && hasBars ? 'line' : 'bar');
  return given.map((series, i) => {
    const unit = given.find((one) => kindOf(one) === kindOf(series))?.unit ?? '';
    const factor = getUnitFactor(series.unit ?? '', unit);
    const values = (series.data ?? []).map(figureOf).map((value) => (value === undefined ? value : value * factor));
    return {name: series.name ?? '', kind: kindOf(series), unit, colour: colourOf(i), values};
  });
};

/** Whether there is any value to draw. With a `kind`, only series of this kind count. */
export const hasValues = (series: Partial<DrawnSeries>[], kind?: DrawnSeries['kind']) =>
  series.some((one) => (!kind || one.kind === kind) && one.values?.some((value) => value !== undefined));

const isMixed = ({top, bottom}: Range) => top > 0 && bottom < 0;

/** Makes a range reach to 0. If it `isBalanced`, it reaches as far below 0 as above it. */
const fromZero = ({top, bottom}: Range, isBalanced: boolean): Range => {
  if (isBalanced) {
    const farthest = Math.max(Math.abs(top), Math.abs(bottom));
    return {top: farthest, bottom: -farthest};
  }
  return {top: Math.max(0, top), bottom: Math.min(0, bottom)};
};

export type Axes = Record<DrawnSeries['kind'], Range>;

/** The ranges of the scales for bars and for lines. In the view "line", both scales have their zero at the same height. */
export const axesOf = (series: DrawnSeries[], view: 'bar' | 'line'): Axes => {
  const extent = (kind: DrawnSeries['kind']) =>
    extentOf(series.filter((one) => one.kind === kind).flatMap(({values}) => values));
  const [bar, line] = [extent('bar'), extent('line')];
  if (view === 'bar') {
    return {bar: fromZero(bar, isMixed(bar)), line};
  }
  const isBalanced = isMixed(extentOf(series.flatMap(({values}) => values)));
  return {bar: fromZero(bar, isBalanced), line: fromZero(line, isBalanced)};
};
