import type {DrawnSeries} from './axes';
import {extentOf, figureText, levelTexts} from './figures';
import type {GraphView} from './GraphHead';
import {areNames, keepApart, type Label, labelWidth, nameStep, namesUnder} from './labels';
import {BAR, GAP} from './slots';
import {filterAxisView} from './VAChartAxisUtils';

/** How far apart the five lines of the grid lie. A bar becomes `RISE` higher from the value of one line to that of the next. */
export const LINE = 54;
const RISE = 53;
export const FOOT = 4 * LINE;

/**
 * The step of values from one line of the grid to the next. Two steps make a round number that is at least `value`, because only
 * every second line has a text.
 */
const stepUnder = (value: number) => {
  const power = 10 ** Math.floor(Math.log10(value));
  // 0.07 / 0.01 is a little more than 7. Without `toPrecision` it would be rounded up to 8.
  return value > 0 ? (Math.ceil(Number((value / power).toPrecision(12))) * power) / 2 : 0;
};

/**
 * The scales of a graph: for bars on the left, for lines on the right. Both have their zero at the same height: at the bottom, or
 * in the middle if any value is negative.
 */
export const scalesOf = (series: DrawnSeries[]) => {
  const extent = (kind: GraphView) =>
    extentOf([0, ...series.filter((one) => one.kind === kind).flatMap(({values}) => values)]);
  const extents = {bar: extent('bar'), line: extent('line')};
  const isPositive = extents.bar.bottom >= 0 && extents.line.bottom >= 0;
  const stepOf = ({top, bottom}: {top: number; bottom: number}) =>
    stepUnder(isPositive ? top / 2 : Math.max(top, -bottom));
  const steps = {bar: stepOf(extents.bar), line: stepOf(extents.line)};
  const zero = isPositive ? FOOT : FOOT / 2;
  return {
    zero,
    yOf: (value: number, kind: GraphView) => zero - (steps[kind] ? (value / steps[kind]) * RISE : 0),
    /** The texts for the highest, the middle and the lowest line. */
    scaleTexts: (kind: GraphView) => {
      const lines = isPositive ? [4, 2, 0] : [2, 0, -2];
      return steps[kind]
        ? levelTexts(
            lines.map((line) => line * steps[kind]),
            figureText,
          )
        : lines.map((line) => (line === 0 ? '0' : ''));
    },
  };
};

/**
 * Where the groups of bars stand, one for each of `count` points. They are spread over the whole room. If they would be less than
 * `least` apart or come too close, the graph becomes wider.
 */
export const groupsOf = (count: number, room: number, least = 0) => {
  const gap = Math.max(GAP, least - BAR, (room - BAR * count) / Math.max(1, count - 1));
  const step = BAR + gap;
  return {
    step,
    width: Math.max(room, step * count - gap),
    /** The point under a finger; a gap belongs to the nearer group. */
    pointAt: (x: number) => {
      const point = Math.floor((x + gap / 2) / step);
      return point < count ? point : undefined;
    },
  };
};

/**
 * Which points are labelled. In a graph that scrolls, only every third point has room for a label. There, the last
 * point always gets one.
 */
const namedOf = (count: number, view: GraphView, isWide: boolean) => {
  const points = Array.from({length: count}, (_, i) => i);
  if (view === 'line') {
    const third = Math.floor(count / 3);
    return count > 4 ? [0, third, count - 1 - third, count - 1] : points;
  }
  return isWide ? points.filter((i) => (count - 1 - i) % 3 === 0) : (filterAxisView(points) ?? []);
};

/**
 * The labels under a graph. The first one begins at the left edge, the last one ends at the right edge. A label between them is
 * left out if it would touch another one.
 */
export const labelsOf = (labels: string[], view: GraphView, room: number): Label[] => {
  const {step, width: whole} = groupsOf(labels.length, room, nameStep(labels));
  const width = view === 'line' ? room : whole;
  const centreOf = (i: number) => ((step * i + BAR / 2) * width) / whole;
  if (areNames(labels)) {
    return namesUnder(
      labels,
      labels.map((_, i) => centreOf(i)),
      width,
    );
  }
  const place = (i: number) => {
    const text = labels[i] ?? '';
    const taken = labelWidth(text);
    if (i === 0) {
      return {lines: [text], x: 0, textAnchor: 'start' as const, from: 0, to: taken};
    }
    if (i === labels.length - 1) {
      return {lines: [text], x: width, textAnchor: 'end' as const, from: width - taken, to: width};
    }
    const x = centreOf(i);
    return {lines: [text], x, textAnchor: 'middle' as const, from: x - taken / 2, to: x + taken / 2};
  };
  const [first = -1, ...others] = namedOf(labels.length, view, whole > room);
  // If labels would touch, `keepApart` prefers those that come first: here the last label and then the first one.
  return keepApart([...others.slice(-1), first, ...others.slice(0, -1)].map(place));
};
