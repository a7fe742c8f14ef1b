/*
 * Turns the record of a company and its industry into pages of charts. `pointsIn` takes a series
 * from a table by the place its name has in `GG_DATA` or `HY_DATA`. `bar` and `line` wrap it with
 * a label and a unit, and `combine` derives sums and a quotient where a chart needs two series. At
 * the end, the charts get numbers that run on from page to page.
 */
import {listOf, recordsOf} from '../../core/texts/json';
import {figureOf} from './figures';
import {GG_DATA, HY_DATA} from './RadarMetricTables';

type TimedPoint = {time: string | number; value: unknown};
export type TimedSeries = {type: 'bar' | 'line'; label: string; unit: string; data: TimedPoint[]};
/**
 * `needPercent` is set for the one chart whose line is a plain quotient, such as 6 / 3 = 2.
 */
export type FundamentalChart = {index: number; label: string; data: TimedSeries[]; needPercent?: boolean};

/** The series of a company (`ggdata`) and of its industry (`hydata`), and an introduction to each page (`description`). */
export type DetailRecord = {description?: string[]; ggdata?: TimedPoint[][]; hydata?: TimedPoint[][]};

/** Combines two series, time by time. If one of them has no figure for a time, the result has none. */
const combine = (first: TimedPoint[], second: TimedPoint[], join: (a: number, b: number) => number): TimedPoint[] =>
  first.map(({time, value}) => {
    // Points are matched by time and not by position, because one list may lack a time. `String`
    // lets 20250331 match "20250331". Times that only `second` has are dropped.
    const [a, b] = [figureOf(value), figureOf(second.find((point) => String(point.time) === String(time))?.value)];
    // NaN stands for "no result" here, so the next line can treat a missing figure like a failed
    // division: 4 / 0 is Infinity and 0 / 0 is NaN.
    const joined = a === undefined || b === undefined ? Number.NaN : join(a, b);
    // `figureOf` reads "-" as a missing value, so a chart doesn't draw it as 0.
    return {time, value: Number.isFinite(joined) ? joined : '-'};
  });

/**
 * In the order of the pages that `fundamentalPages` returns.
 */
export const PAGE_TITLES = ['成长能力', '盈利能力', '估值', '资产', '现金流'];

const pointsIn = (table: unknown, place: number) => recordsOf(listOf(table)[place]) as TimedPoint[];

/** The charts of each page. */
export const fundamentalPages = ({ggdata, hydata}: DetailRecord): FundamentalChart[][] => {
  // The tables carry no names, so the order of `GG_DATA` must be that of the series in `ggdata`.
  const own = (name: (typeof GG_DATA)[number]) => pointsIn(ggdata, GG_DATA.indexOf(name));
  const industry = (name: (typeof HY_DATA)[number]) => pointsIn(hydata, HY_DATA.indexOf(name));
  const bar = (data: TimedPoint[], label: string, unit: string): TimedSeries => ({type: 'bar', label, unit, data});
  const line = (data: TimedPoint[], label: string, unit: string): TimedSeries => ({type: 'line', label, unit, data});
  const average = (name: (typeof HY_DATA)[number], unit: string) => line(industry(name), '行业平均值', unit);
  const sum = (a: TimedPoint[], b: TimedPoint[]) => combine(a, b, (x, y) => x + y);

  const pages: Omit<FundamentalChart, 'index'>[][] = [
    [
      {
        label: '净利润',
        data: [bar(own('净利润'), '净利润', 'money'), line(own('净利润增长率'), '增长率', 'percent')],
      },
      {
        label: '营业收入',
        data: [bar(own('营业收入'), '营业收入', 'money'), line(own('营业收入增长率'), '增长率', 'percent')],
      },
    ],
    [
      {
        label: '净资产收益率',
        data: [line(own('净资产收益率'), '净资产收益率', 'percent'), average('行业净资产收益率', 'percent')],
      },
      {label: '每股收益', data: [line(own('每股收益'), '每股收益', 'money')]},
      {label: '毛利率', data: [line(own('销售毛利率'), '毛利率', 'percent'), average('行业毛利率', 'percent')]},
      {label: '净利率', data: [line(own('净利率'), '净利率', 'percent'), average('行业净利率', 'percent')]},
    ],
    [
      {
        label: '动态市盈率(ttm)',
        data: [line(own('市盈率'), '动态市盈率(ttm)', 'null'), average('行业市盈率平均值', 'null')],
      },
      {label: '市净率', data: [line(own('市净率'), '市净率', 'null'), average('行业市净率', 'null')]},
      {label: '市销率', data: [line(own('市销率'), '市销率', 'null'), average('行业市销率', 'null')]},
    ],
    [
      {label: '每股净资产', data: [line(own('每股净资产'), '每股净资产', 'money')]},
      {
        label: '资产负债率',
        data: [line(own('资产负债率'), '资产负债率', 'percent'), average('行业资产负债率', 'percent')],
      },
      {label: '总资产', data: [line(own('总资产'), '总资产', 'money')]},
      {
        label: '流动资产和非流动资产',
        data: [line(own('非流动资产'), '非流动资产', 'money'), line(own('流动资产'), '流动资产', 'money')],
      },
      {
        label: '流动负债和非流动负债',
        data: [line(own('非流动负债'), '非流动负债', 'money'), line(own('流动负债'), '流动负债', 'money')],
      },
      {
        label: '应收账款+预付账款',
        data: [line(sum(own('应收账款'), own('预付账款')), '应收账款+预付账款', 'money')],
      },
      {
        label: '应付账款+预收账款',
        data: [line(sum(own('应付账款'), own('预收款项')), '应付账款+预收账款', 'money')],
      },
    ],
    [
      {
        label: '经营活动产生的现金流量净额',
        needPercent: true,
        data: [
          bar(own('经营活动现金流净额'), '现金流量净额', 'money'),
          line(
            combine(own('经营活动现金流净额'), own('净利润'), (flow, profit) => flow / profit),
            '现金流量净额/净利润',
            'percent',
          ),
        ],
      },
      {
        label: '投资活动产生的现金流量净额',
        data: [line(own('投资活动现金流净额'), '投资活动产生的现金流量净额', 'money')],
      },
      {
        label: '筹资活动产生的现金流量净额',
        data: [line(own('筹资活动现金流净额'), '筹资活动产生的现金流量净额', 'money')],
      },
    ],
  ];
  // Starts at 0 with each call and isn't reset between pages: the second page begins with 2, the
  // last with 16. A chart inserted earlier shifts the numbers of those after it.
  let index = 0;
  return pages.map((charts) => charts.map((chart) => ({...chart, index: index++})));
};
