/*
 * Builds sample answers to questions about what to think of a stock or a fund, each found by the
 * exact text of its question. The answers are made once, when the module loads, and `answerOf`
 * turns their records into JSON text right then, so a later change to a shared record would not
 * reach them. `ADVICE_ITEMS` goes into two answers, as `result` in one form of card and as `list`
 * in the other. `YEAR` feeds the answer about a screening rule, with 243 points from 2025-12-24 to
 * 2026-12-22.
 */
import {aboutStock, answerOf, type CardAnswer, pieces} from './answer';

/** What advisers say of a stock, and how it has done since. Rates are fractions. */
export const ADVICE_ITEMS = [
  {
    logicName: '突破年线，成交放大',
    tagType: 1,
    comment: '股价放量站上年线，近五个交易日有资金持续流入，短期走势转强。历史上出现这种形态后，次日多数继续上涨。',
    suggest: '回踩年线不破可分批关注，跌破78元止损。',
    nextDayWinRate: 0.5834,
    nextDayAverageIncome: 0.0121,
    nextDayHs300WinRate: 0.5102,
    nextDayHs300AverageIncome: 0.0008,
    maxWinRate: 0.6725,
    maxAverageIncome: 0.0816,
    maxHq300WinRate: 0.5344,
    maxHq300AverageIncome: 0.0135,
    maxWinRateDays: 20,
    maxAverageIncomeDays: 60,
    publishtime: '2026-12-23 15:30',
  },
  {
    logicName: '股东减持计划尚未完成',
    tagType: -1,
    comment: '第二大股东计划减持不超过总股本的1%，目前完成四成，短期仍有抛压。',
    nextDayWinRate: '0.4417',
    nextDayAverageIncome: '-0.0063',
    nextDayHs300WinRate: 0.5102,
    nextDayHs300AverageIncome: 0.0008,
    maxWinRate: 0.4986,
    maxAverageIncome: null,
    maxHq300WinRate: 0.5207,
    maxHq300AverageIncome: 0.0042,
    maxWinRateDays: 5,
    publishtime: '2026-12-22 18:05',
  },
  {logicName: '估值处于行业中游', comment: '市盈率32倍，行业中位数为33倍。', publishtime: '2026-12-22 18:05'},
];

/**
 * One row for each axis of the radar, with the same `z` throughout, so the rows form one series.
 * The last `y` is text where the others are numbers. JSON keeps that difference, so whatever draws
 * the card has to take both 0.41 and "0.58".
 */
const INDUSTRY = [
  {x: '盈利能力', y: 0.86, z: '远岫医药'},
  {x: '成长能力', y: 0.72, z: '远岫医药'},
  {x: '偿债能力', y: 0.64, z: '远岫医药'},
  {x: '营运能力', y: 0.41, z: '远岫医药'},
  {x: '现金流', y: '0.58', z: '远岫医药'},
];

/**
 * Without a `url` the key is left undefined, and JSON drops it: `title('综合评级', '2')` sends a
 * `config` with only `display` and `type`. Here only the title of type '3' carries an address.
 */
const title = (h1: string, type: string, url?: string) => ({
  show_type: 'title1',
  config: {display: true, type, url},
  data: {h1},
});
/**
 * The content is sent as it is, markup included. The one caller passes leading spaces, tags and an
 * `&amp;` inside a link, so the reader of the card has to deal with all of these.
 */
const text = (content: string) => ({show_type: 'txt1', data: {content}});

/** A year of trading days, for the market and for what was chosen, in percent. */
const YEAR = Array.from({length: 243}, (_, day) => ({
  time: new Date(Date.UTC(2025, 11, 24 + Math.floor(1.5 * day))).toISOString().slice(0, 10),
  income: {
    hushen: Number((4 * Math.sin(day / 40) + day / 60).toFixed(2)),
    query: Number((6 * Math.sin(day / 30 - 0.4) + day / 12).toFixed(2)),
  },
}));

/**
 * The fund's counterpart of `SUBJECT`, without a market code, a price or a rate. It is filed in
 * `subjects` under 519888, which has to stay equal to its `code`. Its answer calls `answerOf`
 * directly and brings its own `global` record, because `aboutStock` and `pieces` would both put
 * the stock there.
 */
const FUND = {
  name: '远岫稳健回报混合A',
  code: '519888',
  hqcode: '519888',
  type: 'fund',
};

/** What to think of a stock or a fund, and why. */
export const ADVICE: Record<string, CardAnswer> = {
  投顾怎么看远岫医药: aboutStock({
    show_type: 'invest_analysis',
    data: {show_info: {code: '600888'}, result: ADVICE_ITEMS},
  }),
  远岫医药有什么投资逻辑: pieces(title('投资逻辑', '1'), {
    show_type: 'investanalysis1',
    data: {list: ADVICE_ITEMS, show_info: {code: '600888', codeName: '远岫医药'}},
  }),
  远岫医药现在能买吗: pieces(
    title('综合评级', '2'),
    {show_type: 'segment1', data: {index: {per: 0.68}}},
    title('近三个月有36家机构给出评级', '3', 'https://example.com/ratings?code=600888'),
    text(
      '  <p>其中26家建议<strong>买入</strong>，9家增持，1家中性，平均目标价92.40元。<br>评级只供参考，详见<a href="https://example.com/report?id=7&amp;from=chat">研究报告</a>。</p>',
    ),
  ),
  远岫医药的收入从哪里来: pieces(title('主营收入构成', '2'), {
    show_type: 'pie1',
    config: {legend: {labelPosition: '2', font_size: 12, is_show: true}},
    data: {抗肿瘤药: 54.3, 心血管药: '29.0', 临床研究服务: 9.4, 药物发现服务: 5.1, 其他: 2.2},
  }),
  远岫医药的行业竞争力: pieces(title('行业内竞争力', '2'), {
    show_type: 'radar1',
    config: {
      legend: {labelPosition: '2', font_size: 12, is_show: true},
      title_data: {所属行业: '化学制药', 行业家数: 158},
    },
    data: INDUSTRY,
  }),
  远岫医药是什么K线形态: pieces({show_type: 'kline2'}),
  '市盈率小于20且净资产收益率大于15%': answerOf('iquorra', [
    {type: 'huice', content: {annualYield: 0.2134, winRate: 0.6125, everydayIncomeStr: YEAR}},
  ]),
  远岫医药有什么动向: aboutStock({
    show_type: 'msgmonitor',
    title: '消息面走势',
    data: {
      result: {
        descs: [
          '近一周相关消息46条，较上周增加12条，市场关注度上升。',
          '利好消息主要来自新药获批，利空消息主要来自股东减持。',
        ],
      },
    },
  }),
  远岫稳健回报怎么样: answerOf(
    'zhengu',
    [
      {show_type: 'global', data: {global: {subjects: {519888: FUND}}}},
      {
        show_type: 'introducebar',
        data: {
          sections: [
            {name: '日涨跌幅', display_value: '0.82', unit: '%', flag: '+', color: 'red'},
            {name: '最新净值', display_value: '1.8642'},
            {name: '基金类型', display_value: '混合型', hide_name: true},
            {name: '风险等级', display_value: '中风险', hide_name: true},
          ],
        },
      },
      {
        show_type: 'propertytable',
        data: [
          {label: '成立日期', text: '2018-06-12'},
          {label: '基金规模', text: '36.52亿元'},
          {label: '基金经理', text: '沈知微'},
          {label: '业绩比较基准', text: '沪深300指数收益率×60%+中债综合指数收益率×40%'},
        ],
      },
    ].map((content) => ({content})),
  ),
};
