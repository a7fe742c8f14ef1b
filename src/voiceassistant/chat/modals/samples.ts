/** A question that shows what can be asked. In one with a `type`, the X stands for a stock. */
export type StrategyQuestion = {title: string; type?: number};
/**
 * The types decide which stock fills the X, counting from 1 through five stocks and then over
 * again. With the default stocks, type 8 gives index (8 - 1) % 5 = 2 and the code, so 诊断一下X
 * becomes 诊断一下600519; type 13 gives the same stock, but its name. Type 0 would give index -1, find
 * no stock and leave the X in the question.
 */
type StrategySection = {key: string; data: StrategyQuestion[]};
/**
 * `hasStocks` is set by hand and has to agree with the questions: it belongs on a tab in which at
 * least one has a `type`.
 */
export type StrategyTab = {title: string; hasStocks?: boolean; sections: StrategySection[]};

/**
 * Makes a section of questions without a `type`. `questionWith` returns those unchanged, so a
 * title with an X for a stock must be written out as a record instead.
 */
const plain = (key: string, ...titles: string[]): StrategySection => ({key, data: titles.map((title) => ({title}))});

/** The guide's tabs. Odd types take a stock's name, even ones its code. */
export const STRATEGY_TABS: StrategyTab[] = [
  {
    title: '全面诊股',
    hasStocks: true,
    sections: [
      {
        key: '全方位分析',
        data: [
          {title: '诊断一下X', type: 8},
          {title: 'X的基本面怎么样', type: 9},
        ],
      },
      {
        key: '了解经营数据',
        data: [
          {title: 'X的营业收入', type: 10},
          {title: 'X的净利润增长率', type: 11},
        ],
      },
      {
        key: '把握资金流向',
        data: [
          {title: 'X近三天的资金流向', type: 12},
          {title: 'X有没有大宗交易', type: 13},
        ],
      },
      {
        key: '掌握公司信息',
        data: [
          {title: 'X的分红和融资', type: 14},
          {title: 'X最近有什么新闻', type: 15},
        ],
      },
    ],
  },
  {
    title: '条件选股',
    sections: [
      plain('消息面选股', '近一周有重组公告的股票', '今天被机构调研的股票'),
      plain('技术面选股', 'MACD金叉的股票', '站上20日均线的股票'),
      plain('资金面选股', '主力连续三天净流入的股票', '北向资金今天买得最多的股票'),
      plain('基本面选股', '市盈率低于20倍的股票', '净利润增长超过30%的股票'),
    ],
  },
  {
    title: '智能控制',
    hasStocks: true,
    sections: [
      {
        key: '快速下单',
        data: [
          {title: '买入100股X', type: 1},
          {title: '卖出一半X', type: 2},
          {title: 'X买500股', type: 3},
        ],
      },
      {
        key: '快速加自选',
        data: [
          {title: '把X加入自选股', type: 4},
          {title: 'X加自选', type: 5},
        ],
      },
      {
        key: '快速打开功能',
        data: [{title: '打开今天的大盘'}, {title: '看看X的研报', type: 6}, {title: '打开X的周K线', type: 7}],
      },
    ],
  },
  {
    title: '客服解疑',
    sections: [
      plain('账户问题', '忘记交易密码怎么办', '怎么修改绑定的手机号'),
      plain('交易问题', '什么时候可以交易', '新股怎么申购', '卖出的钱什么时候能取', '交易要付哪些费用'),
      plain('使用指南', 'K线图怎么看', '换手率是什么意思'),
    ],
  },
  {
    title: '股市百科',
    sections: [
      plain('术语解释', '什么是市净率', '什么是定投', '什么是ETF', '什么是可转债'),
      plain('近期热点', '人工智能产业链', '碳中和概念'),
      plain('公司高管', '远岫医药的董事长是谁', '越衡科技的总经理是谁'),
    ],
  },
];
