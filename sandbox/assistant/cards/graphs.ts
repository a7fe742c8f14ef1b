import {aboutStock, type CardAnswer, pieces} from './answer';

const YI = 100_000_000;

/** The points of one series, each with its label. */
const series = (z: string, labels: string[], values: unknown[], type = 'bar') =>
  values.map((y, i) => ({x: labels[i], y, z, type}));

const years = ['2020', '2021', '2022', '2023', '2024'];
const quarters = Array.from({length: 20}, (_, i) => `${20 + Math.floor(i / 4)}Q${(i % 4) + 1}`);
const days = Array.from(
  {length: 60},
  (_, i) => `2024-${i < 30 ? '09' : '10'}-${String((i % 30) + 1).padStart(2, '0')}`,
);

/** A figure that moves around another. */
const around = (middle: number, swing: number, pace: number) => (_: unknown, i: number) =>
  Number((middle + swing * Math.sin(pace * i)).toFixed(2));

const results = {
  show_type: 'barline1',
  config: {axis: {x: {data_index: 'x', series_index: 'z'}, y: {style_config: [{axisText: '营业收入与增长率(元，%)'}]}}},
  data: [
    ...series('营业收入', years, [82.4 * YI, 96.1 * YI, 104.7 * YI, 121.3 * YI, 139.8 * YI]),
    ...series('净利润', years, [18.2 * YI, 21.9 * YI, 19.6 * YI, 26.4 * YI, 33.1 * YI]),
    // The first year has none to compare it with.
    ...series('收入同比', years.slice(1), [16.63, 8.95, 15.86, 15.25], 'line'),
  ],
};

const flows = {
  show_type: 'bar1',
  config: {axis: {y: {axisText: '经营与投资现金流(亿元)'}}},
  data: [
    ...series('经营现金流', quarters, quarters.map(around(4.2, 3.1, 1.7))),
    ...series('投资现金流', quarters, quarters.map(around(-2.4, 2.2, 2.3))),
  ],
};

const value = {
  show_type: 'line1',
  config: {axis: {y: {axisText: '市盈率(倍)'}}},
  data: [
    ...series('远岫医药', days, days.map(around(36, 5, 0.14)), 'line'),
    ...series('化学制药', days, days.map(around(28, 2, 0.1)), 'line'),
  ],
};

const ranked = ['远岫医药', '白鹭生物', '云岭制药', '青禾健康', '海棠药业', '北辰生科'];

const ranking = {
  show_type: 'chart',
  data: {
    option: {
      title_text: '化学制药营业收入前五',
      dateRange: {dateFrom: '20240101', dateTo: '20240930'},
      series: [
        {name: '营业收入', unit: '元', type: 'bar', data: [101.2, 88.7, 61.3, 44.9, 40.2, 31].map((y) => y * YI)},
      ],
      xAxis: [ranked],
    },
  },
  more: {params: {q: '化学制药 营业收入 排名'}},
};

const prices = {show_type: 'partial_kchart', data: {show_info: {code: '600888', mark_num: 5, date: '20261212'}}};

const analysis = (text: string) => ({show_type: 'simpletext', data: {result: [{content: [{text}]}]}});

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
    show_type: 'tab2',
    tab_list: ['2022年', '2023年', '2024年'].map((tab_name, i) => ({
      tab_name,
      list: [{show_type: 'sankey1', data_index: i}],
    })),
    data: [{}, {}, {}],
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
      {title: '近5日', data: inflow('净流出0.82亿元，主要流向银行与电力。')},
      {title: '今日', data: inflow('净流入1.26亿元，主要来自半导体与传媒。')},
    ],
  }),
};
