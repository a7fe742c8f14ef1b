/*
 * Builds sample graphs and cards with tabs out of short lists and sine waves, so the figures are
 * the same on each run. `series` turns lists into labelled rows, and several series are joined
 * into one flat `data` list, told apart by `z`. In a `tab1` card the tabs hold only settings and a
 * `data_index`, so the order of its `data` must match those numbers.
 */
import {daysUntilNow, shortDay} from '../../world/calendar';
import {aboutStock, type CardAnswer, pieces, YEARS} from './answer';

/**
 * Rounding clears the tiny errors of binary fractions: 26.84 becomes 2,684,000,000.
 */
const inYuan = (yi: number) => Math.round(yi * 100_000_000);

/** The points of one series, each with its label. */
const series = (z: string, labels: string[], values: unknown[], type = 'bar') =>
  values.map((y, i) => ({x: labels[i], y, z, type}));

/**
 * Runs from '21Q1' to '25Q4': for i = 7, 21 + 1 and 3 + 1 give '22Q4'.
 */
const quarters = Array.from({length: 20}, (_, i) => `${21 + Math.floor(i / 4)}Q${(i % 4) + 1}`);
/**
 * Fetched once on loading, so both lines and the date in `prices` share the same days.
 */
const days = daysUntilNow(60);

/** Makes figures that swing around `middle`. */
const around = (middle: number, swing: number, pace: number) => (_: unknown, i: number) =>
  Number((middle + swing * Math.sin(pace * i)).toFixed(2));

/**
 * Names and growth both drop their first entry, so 11.85 stays with 2022. Cutting only one list
 * would shift the rates by a year.
 */
const results = {
  show_type: 'barline1',
  config: {axis: {x: {data_index: 'x', series_index: 'z'}, y: {style_config: [{axisText: '营业收入与增长率(元，%)'}]}}},
  data: [
    ...series('营业收入', YEARS.names, YEARS.income.map(inYuan)),
    ...series('净利润', YEARS.names, YEARS.profit.map(inYuan)),
    ...series('收入同比', YEARS.names.slice(1), YEARS.growth.slice(1), 'line'),
  ],
};

/**
 * The swings are smaller than the middles, so the first series stays between 0.7 and 4.5 and the
 * second between -2.6 and -0.2.
 */
const flows = {
  show_type: 'bar1',
  config: {axis: {y: {axisText: '经营与投资现金流(亿元)'}}},
  data: [
    ...series('经营现金流', quarters, quarters.map(around(2.6, 1.9, 1.7))),
    ...series('投资现金流', quarters, quarters.map(around(-1.4, 1.2, 2.3))),
  ],
};

/**
 * The pace makes the company's line reach 32.18 at i = 59, the ratio that other cards state.
 */
const value = {
  show_type: 'line1',
  config: {axis: {y: {axisText: '市盈率(倍)'}}},
  data: [
    ...series('远岫医药', days, days.map(around(30, 3, 0.12028)), 'line'),
    ...series('化学制药', days, days.map(around(33, 1.5, 0.1)), 'line'),
  ],
};

/**
 * Paired by position with the amounts in `ranking`, highest first.
 */
const ranked = ['远岫医药', '白鹭生物', '云岭制药', '青禾健康', '海棠药业', '北辰生科'];

/**
 * The amounts are written in 亿 and converted, to agree with the unit 元.
 */
const ranking = {
  show_type: 'chart',
  data: {
    option: {
      title_text: '化学制药营业收入前五',
      dateRange: {dateFrom: '20260101', dateTo: '20260930'},
      series: [{name: '营业收入', unit: '元', type: 'bar', data: [42.86, 37.5, 26.1, 19, 17, 13.1].map(inYuan)}],
      xAxis: [ranked],
    },
  },
  more: {params: {q: '化学制药 营业收入 排名'}},
};

/**
 * Sends no prices, only the code and the last day. The empty text stands in if there are no days.
 */
const prices = {
  show_type: 'partial_kchart',
  data: {show_info: {code: '600888', mark_num: 5, date: shortDay(days.at(-1) ?? '')}},
};

/**
 * Has no label, unlike the sentence in `inflow`.
 */
const analysis = (text: string) => ({show_type: 'simpletext', data: {result: [{content: [{text}]}]}});

/**
 * Returns a tab's whole list of cards. Only the sentence differs between tabs.
 */
const inflow = (text: string) => [
  {show_type: 'sankey', data: {}},
  {show_type: 'simpletext', data: {result: [{content: [{label: '主力资金', text}]}]}},
];

/** Graphs, and cards with tabs. */
export const GRAPHS: Record<string, CardAnswer> = {
  远岫医药的收入和利润: pieces(results),
  远岫医药的现金流: pieces(flows),
  远岫医药的市盈率走势: pieces(value),
  远岫医药的业绩和估值: pieces({
    show_type: 'tab1',
    tab_list: [
      {tab_name: '业绩', list: [results, flows].map(({show_type, config}, i) => ({show_type, config, data_index: i}))},
      {tab_name: '估值', list: [{show_type: value.show_type, config: value.config, data_index: 2}]},
    ],
    data: [results, flows, value].map(({data}) => data),
  }),
  远岫医药的收入构成: pieces({
    show_type: 'tab1',
    tab_list: ['2023年', '2024年', '2025年'].map((tab_name, i) => ({
      tab_name,
      list: [{show_type: 'pie1', config: {legend: {labelPosition: '2', font_size: 12, is_show: true}}, data_index: i}],
    })),
    data: [
      {抗肿瘤药: 47.6, 心血管药: 36.1, 研发服务: 16.3},
      {抗肿瘤药: 51.2, 心血管药: 32.4, 研发服务: 16.4},
      {抗肿瘤药: 54.3, 心血管药: 29, 研发服务: 16.7},
    ],
  }),
  远岫医药在行业里怎么样: aboutStock({
    show_type: 'multiple_tabs',
    data: [
      {title: '行业地位', data: [ranking]},
      {title: '技术面', data: [prices, analysis('股价站上二十日均线，成交量温和放大，短期趋势向好。')]},
      {title: '基本面', data: [analysis('公司盈利能力居行业前列，研发投入占收入的一成以上，负债率低于同行。')]},
    ],
  }),
  远岫医药的资金流向: aboutStock({
    show_type: 'multiple_tabs',
    title: '资金流向',
    data: [
      {title: '近5日', data: inflow('净流入3.73亿元，最近四日连续流入。')},
      {title: '今日', data: inflow('净流入1.71亿元，其中超大单净流入1.29亿元。')},
    ],
  }),
};
