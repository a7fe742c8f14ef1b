/*
 * Builds sample answers with scores and drawings, in two layouts. Cards made with `aboutStock` or
 * `answerOf` travel in `txt` as JSON text, while `drawn` puts plain records into `diagram`. Its
 * `idx` replaces the default one, because `answerOf` spreads `more` last, and so lists the
 * positions of both texts and diagrams.
 */
import {aboutStock, answerOf, type CardAnswer, STOCK_TITLE, YEARS} from './answer';

/**
 * All items land in the `content` of a single `result` entry, in the order given.
 */
const sentences = (title: string, show_info: object, ...content: object[]) => ({
  show_type: 'simpletext',
  title,
  data: {show_info, result: [{content}]},
});

/**
 * Calls `answerOf` directly, as `aboutStock` would put the company's title above figures for the
 * whole market.
 */
const MARKET = answerOf('zhengu', [
  {
    content: sentences(
      '今日盘面',
      {sub_type: 'marketrsi'},
      {label: '大盘强度', text: 6.4},
      {label: '上涨', text: 2318, unit: '家'},
      {label: '下跌', text: 1904, unit: '家'},
      {label: '点评', text: '两市缩量整理，资金回流防御板块，短线宜控制仓位。'},
    ),
  },
]);

/**
 * The second item has no label, only a sentence.
 */
const VALUE = aboutStock(
  sentences('估值水平', {}, {label: '市盈率', text: 32.18}, {text: '高于近五年的平均水平，低于同行的中位数。'}),
);

/**
 * The scores stay numbers, and `_content` carries markup within its text.
 */
const SCORE = aboutStock({
  show_type: 'textzhengu',
  title: '综合诊断',
  data: {
    _score: 7.2,
    _bull: 4,
    _short: '短线震荡，可逢低关注',
    _mid: '中期趋势向上，持股待涨',
    _long: '行业地位稳固，估值合理',
    _content: '<p>公司两款新药进入<strong>放量期</strong>。<br/>机构一致预期三年复合增长18%。</p>',
  },
});

/**
 * The lists match by position: 26 of 36 ratings are 买入, so 26 / 36 = 0.72 stands beside '26家' and
 * '72%'.
 */
const RATINGS = aboutStock({
  show_type: 'chart',
  title: '机构评级',
  data: {
    show_info: {chart_type: 'line', sub_type: 'fixed_bar'},
    option: {
      title_text: '近三个月共36家机构评级',
      xAxis: [['买入', '增持', '中性']],
      series: [{data: [0.72, 0.25, 0.03], desc: ['26家', '9家', '1家'], text: ['72%', '25%', '3%']}],
    },
  },
});

/**
 * Each `value` follows the order of `polarIndicator`, and the two sets follow `legend_data`: 80 is
 * 盈利 of the company, 50 that of its industry.
 */
const STRENGTHS = aboutStock({
  show_type: 'chart',
  title: '与同行对比',
  data: {
    show_info: {chart_type: 'radar'},
    option: {
      legend_data: ['远岫医药', '行业平均'],
      polarIndicator: ['盈利', '成长', '估值', '资金', '技术', '消息'].map((text) => ({text, max: 100})),
      series: [{data: [{value: [80, 62, 55, 44, 90, 70]}, {value: [50, 48, 52, 50, 47, 51]}]}],
    },
  },
});

/** Diagrams travel beside the texts of an answer, as records. */
const drawn = (...diagram: object[]) =>
  answerOf('zhengu', [{content: STOCK_TITLE}], {
    diagram,
    idx: [
      {type: 'txt', pos: [0]},
      {type: 'diagram', pos: diagram.map((_, i) => i)},
    ],
  });

/**
 * The first growth rate is undefined, which JSON would turn into null within a list, so '--' is
 * sent instead. The pie adds up to the last year's income: 26.4 + 14.1 + 8.12 = 48.62.
 */
const GROWTH = drawn(
  {
    type: 'bar',
    title: '营业收入与增长率',
    xAxis: [{data: YEARS.names.map((year) => `${year}1231`)}],
    series: [
      {name: '营业收入', type: 'bar', unit: '亿元', data: YEARS.income},
      {name: '同比增长', type: 'line', unit: '%', data: YEARS.growth.map((rate) => rate ?? '--')},
    ],
  },
  {
    type: 'pie',
    series: [
      {
        unit: '亿',
        data: [
          {name: '抗肿瘤药', value: 26.4},
          {name: '心血管药', value: 14.1},
          {name: '研发服务', value: 8.12},
        ],
      },
    ],
  },
);

/**
 * The axes end at 158, the same number as 总数, so the two have to change together. Unlike the
 * diagrams above, this one nests its data in `content`.
 */
const PLACE = drawn({
  type: 'radar',
  sub_type: 'rank_radar',
  content: {
    data: {
      show_info: {
        codesInfo: {600888: {朔岚二级行业: '化学制药', 总数: 158, 描述: '成长能力居行业前列，现金流稳健，估值合理。'}},
      },
      option: {
        polarIndicator: ['盈利能力', '成长能力', '偿债能力', '营运能力', '现金流量'].map((text) => ({text, max: 158})),
        series: [{data: [{value: [140, 120, 88, 96, 133]}]}],
      },
    },
  },
});

/** Scores, and what is drawn in answers of the older form. */
export const CHARTS: Record<string, CardAnswer> = {
  今天盘面怎么样: MARKET,
  远岫医药的估值水平: VALUE,
  给远岫医药打个分: SCORE,
  机构怎么评远岫医药: RATINGS,
  远岫医药和同行比怎么样: STRENGTHS,
  远岫医药的收入增长: GROWTH,
  远岫医药的基本面: PLACE,
};
