/*
 * Checks how `fundamentalPages` finds and combines series, using the running index of a chart to
 * pick it from the pages.
 */
import {fundamentalPages} from './fundamentals';
import {GG_DATA} from './RadarMetricTables';

const points = (values: unknown[]) => values.map((value, i) => ({time: 20_250_331 + i, value}));
/**
 * Puts each named series at its place in `GG_DATA`; the others are empty.
 */
const ggdata = (series: Partial<Record<(typeof GG_DATA)[number], unknown[]>>) =>
  GG_DATA.map((name) => points(series[name] ?? []));
const valuesOf = (record: Parameters<typeof fundamentalPages>[0], index: number) =>
  fundamentalPages(record)
    .flat()
    .find((chart) => chart.index === index)
    ?.data.map(({data}) => data.map(({value}) => value));

test('a sum needs both figures, and 0 counts as a figure', () => {
  const record = {ggdata: ggdata({应收账款: [5, 7, '--', 2], 预付账款: [0, null, 3, '4']})};
  expect(valuesOf(record, 14)).toEqual([[5, '-', '-', 6]]);
});

test('cash is compared with the profit of the same time', () => {
  const record = {ggdata: ggdata({经营活动现金流净额: [6, 0, 4], 净利润: [3, 5, 0]})};
  expect(valuesOf(record, 16)?.[1]).toEqual([2, 0, '-']);
  // Without the first profit, the two lists no longer match by position. The flow 0 must still
  // meet the profit 5 of its own time.
  record.ggdata[GG_DATA.indexOf('净利润')]?.shift();
  expect(valuesOf(record, 16)?.[1]).toEqual(['-', 0, '-']);
});

test('a series that the record lacks is empty', () => {
  const short = ggdata({净利润增长率: [9]}).slice(0, 12);
  expect(valuesOf({ggdata: short}, 11)).toEqual([[]]);
  expect(valuesOf({}, 2)).toEqual([[], []]);
});
