/*
 * Builds sample answers about opinions on a stock and the money that flows through it. The first
 * five are single cards under the company's title, the others go through `pieces`. Their figures
 * are written by hand but agree with each other across cards, so a change to one amount usually
 * means changing its sums, its rounded forms and the sentences that quote it.
 */
import {daysUntilNow} from '../../world/calendar';
import {aboutStock, type CardAnswer, pieces, SUBJECT} from './answer';

/**
 * Taken from `SUBJECT`, so these cards name the same stock as their title. The sentences spell the
 * name out and would not follow a change there.
 */
const {name: codeName, code} = SUBJECT;

/** `tag_type` is 1 for good news, 2 for bad, and 3 for neither. */
const message = (tag_type: number, text: string, pubtime: string) => ({tag_type, content: [{text}], pubtime});

/**
 * The three counts add up to the total: 27 + 13 + 6 = 46. The list below them is only a selection,
 * newest first.
 */
const MESSAGES = aboutStock({
  show_type: 'message_monitor',
  title: '消息面监控',
  data: {
    result: {
      duokongStatus: {codeName, totalNum: 46, kanduoNum: 27, zhongxingNum: 13, kankongNum: 6},
      data: [
        message(
          1,
          '远岫医药两款创新药进入新版医保目录，明年一月起执行，机构预计放量将快于此前同类品种',
          '2026-12-23 18:20',
        ),
        message(3, '远岫医药召开临时股东大会，通过董事会换届议案', '2026-12-21 16:45'),
        message(2, '远岫医药股东云栖创投继续减持，已完成计划的四成', '2026-12-18 20:11'),
      ],
    },
    show_info: {code},
  },
});

/**
 * Here `tag_type` is a word, not a number as in `message`. The 4.04亿元 is the sum of the last four
 * values in `FIVE_DAYS`, 40432.59万.
 */
const DIAGNOSIS = aboutStock({
  show_type: 'multi_doctor',
  title: '多维诊断',
  data: {
    result: {
      baseData: {score: 72, suggest: 4, ko: 92.41, ranking: 12, totalStocks: 158},
      desc: [
        {tag_type: 'technical', text: '股价站上60日均线，MACD在零轴上方金叉，短线偏强，留意前高84.1元附近的压力。'},
        {tag_type: 'basic', text: '近三年营收年均增长17%，毛利率稳定在84%以上，盈利能力居行业前列。'},
        {tag_type: 'message', text: '近一周利好消息占六成，市场情绪偏暖。'},
        {tag_type: 'funds', text: '主力资金连续四日净流入，共4.04亿元。'},
      ],
    },
  },
});

/**
 * The four flows cancel out: 12863.50 + 4210.72 = 17074.22, and the other two make -17074.22. In
 * the table the third column is the first minus the second, so 5.12 - 3.41 = 1.71, which is that
 * same 17074.22万.
 */
const TODAY = aboutStock({
  show_type: 'realtime_funds',
  title: '实时资金',
  data: {
    result: {
      dde: {superddje: '12863.50', ddeddje: '4210.72', zdje: '-6035.18', xdje: '-11039.04'},
      table: [
        ['5.12亿', '3.41亿', '1.71亿'],
        ['86.30亿', '91.75亿', '-5.45亿'],
      ],
    },
    show_info: {unit: '万元'},
  },
});

/**
 * The five values add up to 37312.14万, the 3.73亿 of `fundsFlowTo`. `slice(5)` cuts the year from a
 * date such as 2026-12-23, leaving 12-23. If a day were missing, its `time` would be undefined and
 * JSON would drop it.
 */
const FIVE_DAYS = aboutStock({
  show_type: 'history_funds',
  title: '主力资金流向',
  data: {
    result: {
      fiveDayData: {
        timeline: ['-3120.45', '1876.20', '9034.81', '12447.36', '17074.22'].map((value, i) => ({
          time: daysUntilNow(5)[i]?.slice(5),
          value,
        })),
        inout: [{fundsIn: '21.83亿', fundsOut: '18.10亿', fundsFlowTo: '3.73亿'}],
      },
    },
    show_info: {unit: '万元'},
  },
});

/**
 * Newest first. Each amount is shares times price: 50,000 × 78.88 = 3,944,000. Two cards use these
 * rows, so the order of the columns matters to both.
 */
const ORDERS = [
  ['14:56:21', 3_944_000, '5.00万股', '买入', '78.88'],
  ['14:41:07', 2_361_600, '3.00万股', '卖出', '78.72'],
  ['13:22:48', 15_740_000, '20.00万股', '买入', '78.70'],
  ['10:05:33', 1_958_750, '2.50万股', '卖出', '78.35'],
  ['09:31:02', 7_792_000, '10.00万股', '买入', '77.92'],
] as const;

/**
 * Gives the columns names, which `ORDER_PIECES` does not. The totals come from the rows: the three
 * purchases make 27,476,000, or 2748万, the two sales 432万, and the difference is 2316万.
 */
const LARGE_ORDERS = aboutStock({
  show_type: 'dde_amount',
  title: '大单成交',
  data: {
    result: {
      totalBuy: '2748万',
      totalSell: '432万',
      realBuy: '2316万',
      level: '100万元以上',
      detail: ORDERS.map(([time, dealMoney, dealCount, direction, avaCost]) => ({
        time,
        dealMoney,
        dealCount,
        direction,
        avaCost,
      })),
    },
  },
});

/**
 * The shares add up to `total`, 30 + 50 + 20 = 100. In the list, `type` comes both as text and as
 * the number 0, so a test for truth would miss the 0.
 */
const VOICES = pieces(
  {
    show_type: 'strip1',
    data: {
      list: [
        {label: '看多', value: 30},
        {label: '中立', value: 50},
        {label: '看空', value: 20},
      ],
      meta: {total: 100, unit: '条', code, codeName},
    },
  },
  {
    show_type: 'list1',
    config: {type: '3', page_size: '2'},
    data: [
      {type: '1', abstract: '三季报超预期，创新药收入占比首次过半，上调全年盈利预测', time: '2026-12-23 09:15'},
      {type: 0, abstract: '估值回到近五年中枢，等待新品种的临床数据', time: '2026-12-22 14:02'},
      {type: '2', abstract: '集采扩围，仿制药业务承压', time: '2026-12-21 21:40'},
    ],
  },
);

/**
 * Only the first item has a summary and an address, and the last lacks a source too.
 */
const LATEST = pieces({
  show_type: 'list1',
  config: {type: '1'},
  data: [
    {
      title: '远岫医药两款创新药进入新版医保目录',
      abstract: '明年一月起执行，机构预计放量将快于此前同类品种。',
      time: '2026-12-23 21:17',
      url: 'https://example.com/news/1',
      source: '青石证券报',
    },
    {title: '远岫医药关于回购股份进展的公告', time: '2026-12-15 18:05', source: '公司公告'},
    {title: '两家机构上调远岫医药目标价', time: '2026-12-11 08:30', source: '临江财经'},
    {title: '远岫医药十二月投资者交流纪要', time: '2026-12-07 10:00'},
  ],
});

/**
 * `page_size` is a number here and text in `VOICES`. There are fewer items than one page holds.
 */
const HIGHLIGHTS = pieces({
  show_type: 'list1',
  config: {type: '3', page_size: 4},
  data: [
    {title: '研发', abstract: '在研新药31个，其中9个处于临床三期，未来两年每年有三到四个品种上市。'},
    {title: '国际合作', abstract: '已与四家海外药企签订授权协议，累计首付款2.6亿美元。'},
    {title: '现金流', abstract: '经营现金流连续八年为正。'},
  ],
});

/**
 * `name` holds the figure, not a name. '+2.35%' is the rate 2.346 of `SUBJECT`, rounded by hand,
 * and 317.9亿 is 4.03亿 shares at 78.88.
 */
const FIGURES = pieces({
  show_type: 'circlelist1',
  data: [
    {label: '市盈率', name: '32.18'},
    {label: '市净率', name: '5.42'},
    {label: '涨跌幅', name: '+2.35%', nameColor: '#e93030'},
    {label: '总市值', name: '317.9亿'},
    {label: '股息率', name: '0.82%'},
    {label: '换手率', name: '4.10%'},
  ],
});

/**
 * Only the net amount has details: the rows of `ORDERS` as plain lists, which a reader has to take
 * by position.
 */
const ORDER_PIECES = pieces({
  show_type: 'special1',
  data: {
    list: [
      {label: '主动买入', value: '2748万', color: '#e93030'},
      {label: '主动卖出', value: '432万', color: '#009900'},
      {label: '净买卖', value: '2316万', color: '#e93030', box_detail: {table: {list: ORDERS}}},
    ],
  },
});

/** What is said about a stock, and where its money goes. */
export const STOCK: Record<string, CardAnswer> = {
  远岫医药的消息面: MESSAGES,
  多维诊断远岫医药: DIAGNOSIS,
  远岫医药今天的资金: TODAY,
  远岫医药近五日资金: FIVE_DAYS,
  远岫医药的大单: LARGE_ORDERS,
  市场怎么看远岫医药: VOICES,
  远岫医药的最新动态: LATEST,
  远岫医药的亮点: HIGHLIGHTS,
  远岫医药的关键指标: FIGURES,
  远岫医药的大单统计: ORDER_PIECES,
};
