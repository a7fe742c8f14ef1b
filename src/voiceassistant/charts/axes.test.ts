/*
 * Checks the numbers behind a chart before anything is drawn: the range of each axis, the texts of
 * its levels, the shared money unit, the position of a value and the round ticks. Ranges are
 * compared as written texts, so one row shows top, middle and bottom.
 */
import {axesOf, type ChartSeries, seriesOf} from './axes';
import {levelTexts, placeOf, ticksOf} from './figures';
import {formatNum} from './VAChartAxisUtils';

const bars = (...data: unknown[]): ChartSeries => ({type: 'bar', data});
const line = (...data: unknown[]): ChartSeries => ({type: 'line', data});

test.each<[ChartSeries[], string[]]>([
  [
    [bars(10, 12, 15), line(20, 25, 350)],
    ['15.0 7.50 0.00', '350 185 20.0', '15.0 7.50 0.00', '350 175 0.00'],
  ],
  [
    [bars(10, 12, 15), line(20, -25, 30)],
    ['15.0 7.50 0.00', '30.0 2.50 -25.0', '15.0 0.00 -15.0', '30.0 0.00 -30.0'],
  ],
  [
    [bars(1, 2, 3), line(5, 5, 5)],
    ['3.00 1.50 0.00', '5.00 5.00 5.00', '3.00 1.50 0.00', '5.00 2.50 0.00'],
  ],
  [[line(10, -30)], ['30.0 0.00 -30.0', '0.00 0.00 0.00', '30.0 0.00 -30.0', '0.00 0.00 0.00']],
  [[line(100, null, '--', 102)], ['102 51.0 0.00', '0.00 0.00 0.00', '102 51.0 0.00', '0.00 0.00 0.00']],
  [[bars()], ['0.00 0.00 0.00', '0.00 0.00 0.00', '0.00 0.00 0.00', '0.00 0.00 0.00']],
])('the axes of %j', (given, labels) => {
  const series = seriesOf(given);
  // The four texts are, in order, the bar and line axes in the `bar` view, then both in the `line`
  // view. For lines from 20 to 350, the middle is 185 in the first view; in the second the axis
  // starts at 0, so it is 175.
  const shown = (['bar', 'line'] as const).flatMap((view) =>
    (['bar', 'line'] as const).map((kind) => {
      const {top, bottom} = axesOf(series, view)[kind];
      return [top, (top + bottom) / 2, bottom].map(formatNum).join(' ');
    }),
  );
  expect(shown).toEqual(labels);
});

// `formatNum` alone would write both 3245.9 and 3245.55 as 3246, so more decimals are expected
// here. Three equal levels keep only the middle text.
test.each([
  [[3245.9, 3245.55, 3245.2], '3245.9 3245.6 3245.2'],
  [[3246, 3245.5, 3245], '3246.0 3245.5 3245.0'],
  [[0.0012, 0.0006, 0], '0.0012 0.0006 0.0000'],
  [[-1520, -610, 300], '-1520 -610 300'],
  [[5, 5, 5], ' 5.00 '],
])('the lines at %j are told apart', (levels, texts) => expect(levelTexts(levels, formatNum).join(' ')).toBe(texts));

test('money is brought into one unit', () => {
  const series = seriesOf([
    {type: 'bar', unit: '元', data: [5_000_000]},
    {type: 'bar', unit: '万元', data: ['800']},
  ]);
  expect(series.map(({values}) => values)).toEqual([[5_000_000], [8_000_000]]);
});

// A range without height would otherwise mean dividing by zero.
test('equal values stand in the middle', () => {
  expect([placeOf(5, {top: 5, bottom: 5}, 100), placeOf(0, {top: 0, bottom: 0}, 100)]).toEqual([50, 50]);
});

// Ticks include 0 and pass the outermost value by a step: 3 and 7 give 0 to 8. Gaps are skipped,
// and without any value 0 and 1 remain.
test.each([
  [
    [3, 7],
    [0, 1, 2, 3, 4, 5, 6, 7, 8],
  ],
  [
    [-3, 7],
    [-4, -2, 0, 2, 4, 6, 8],
  ],
  [
    [-4, undefined],
    [-5, -4, -3, -2, -1, 0],
  ],
  [[0], [0, 1]],
  [[], [0, 1]],
])('round values over %j', (values, ticks) => expect(ticksOf(values)).toEqual(ticks));
