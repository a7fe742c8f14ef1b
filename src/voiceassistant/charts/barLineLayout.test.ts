/*
 * Checks the layout of bar and line graphs as plain numbers, without rendering. `series` builds
 * the least a scale needs: a kind and its values. The tests then go from the scales to the room
 * for groups of bars, the choice and wrapping of labels, and the point under a tap.
 */
import type {DrawnSeries} from './axes';
import {groupsOf, labelsOf, scalesOf} from './barLineLayout';

const WIDTH = 343;

const series = (kind: DrawnSeries['kind'], ...values: (number | undefined)[]): DrawnSeries => ({
  kind,
  values,
  name: '',
  unit: '',
  colour: '',
});

// For bars up to 730 and down to -120, the larger distance 730 is rounded up to 800, and zero
// moves to the middle: 800, 0, -800.
test.each<[DrawnSeries[], string, string]>([
  [[series('bar', 10, 12), series('line', undefined, 1.8)], '12 6 0', '1.80 0.90 0'],
  [[series('bar', 100)], '100 50 0', '0'],
  [[series('bar', 730), series('bar', -120)], '800 0 -800', '0'],
  [[series('bar', 40, -5)], '40 0 -40', '0'],
  [[series('bar', 12), series('line', -3)], '20 0 -20', '3 0 -3'],
  [[series('bar', 0.14)], '0.14 0.07 0', '0'],
  [[series('bar', 0.018)], '0.018 0.009 0.000', '0'],
  [[series('bar', 12_345), series('line', 0.0041)], '1.40万 7000 0', '0.0060 0.0030 0'],
  [[series('bar', 0.0000003)], '0.00000040 0.00000020 0', '0'],
  [[series('bar', 0, 0)], '0', '0'],
  [[], '0', '0'],
])('the scales of %j', (given, left, right) => {
  const {scaleTexts} = scalesOf(given);
  expect([scaleTexts('bar').join(' ').trim(), scaleTexts('line').join(' ').trim()]).toEqual([left, right]);
});

// The highest of 100 and 50 is 100, so one step is 25 and the bar rises 100 / 25 * 53 = 212.
test('bars stand on the line of zero, also when all are 0', () => {
  const heights = (...values: number[]) => {
    const {zero, yOf} = scalesOf([series('bar', ...values)]);
    return values.map((value) => zero - yOf(value, 'bar'));
  };
  expect([heights(100, 50), heights(40, -20), heights(0)]).toEqual([[212, 106], [106, -53], [0]]);
});

test.each([
  [1, WIDTH, '0', '0'],
  [3, WIDTH, '0 1 2', '0 1 2'],
  [9, WIDTH, '0 2 4 6 8', '0 3 5 8'],
  [11, WIDTH, '0 2 4 6 8 10', '0 3 7 10'],
  [20, 588, '1 4 7 10 13 16 19', '0 6 13 19'],
])('%i points need a width of %i, and have these labels', (count, width, bars, lines) => {
  // Labels are years from 2000 on, so subtracting 2000 gives back the point.
  const labels = Array.from({length: count}, (_, i) => String(2000 + i));
  const shown = (view: 'bar' | 'line') =>
    labelsOf(labels, view, WIDTH)
      .sort((a, b) => a.x - b.x)
      .map(({lines}) => Number(lines[0]) - 2000)
      .join(' ');
  expect([groupsOf(count, WIDTH).width, shown('bar'), shown('line')]).toEqual([width, bars, lines]);
});

// The expected order is that of precedence: the last label, the first, then the others from the
// left.
test('labels that would touch are left out, but not the outer ones', () => {
  const labels = Array.from({length: 6}, (_, i) => `2024-0${i + 1}-01`);
  expect(labelsOf(labels, 'bar', WIDTH).map(({lines}) => lines[0]?.slice(5, 7))).toEqual(['06', '01', '03', '04']);
});

test('each name has a label, in as many lines as it needs', () => {
  const linesOf = (...names: string[]) => labelsOf(names, 'line', 160).map(({lines}) => lines.join('/'));
  expect(linesOf('0-1年', '1-3年', '10年以上')).toEqual(['0-1年', '1-3年', '10年以上']);
  expect(linesOf('20Q1', '20Q2', '20Q3', '20Q4', '21Q1', '21Q2')).toEqual(['21Q2', '20Q1', '20Q3']);
  expect(linesOf('股票型基金', '混合型基金', '货币市场基金')).toEqual(['股票型基金', '混合型基金', '货币市场/基金']);
});

test('a tap between two groups counts for the nearer one', () => {
  const {pointAt} = groupsOf(20, WIDTH);
  // The first group ends at 18, the second begins at 30.
  expect([0, 23.9, 24.1, 53.9, 54.1, 587].map(pointAt)).toEqual([0, 0, 1, 1, 2, 19]);
  // Without points, no place may give an index.
  expect(groupsOf(0, WIDTH).pointAt(9)).toBeUndefined();
});
