/** The words of the fund screener: its fourteen groups of conditions, in the order of the screen. */

export type FundFilterOption = {
  /** Options of some server lists have none and are told apart by their name. */
  code?: string | number | boolean;
  name: string;
  /** The letter under which the server lists it. */
  zimu?: string;
};

export type FundFilterTable = {
  /** Set where a group has several tables. */
  subTitle?: string;
  /** Whether several options may be chosen, so that the selection is a list. */
  checkbox: boolean;
  /** The key of this table's selection within its group's. */
  subSelKey?: string;
  /** Where the server keeps the options; `data` is empty until they have come. */
  path?: string;
  /** Only the first rows show, with a link to the full list. */
  showMore?: boolean;
  disableSelectAll?: boolean;
  maxSize?: number;
  /** Shown when one more than `maxSize` is chosen. */
  toastText?: string;
  data: FundFilterOption[];
};

type SubTable = FundFilterTable & Required<Pick<FundFilterTable, 'subTitle' | 'subSelKey'>>;

export const CONSIGNMENT_AGENT = 'consignment_agent';
export const FUND_TYPE = 'fund_type';
export const FUND_SEARCH_PERFORMANCE = 'search_performance';
export const COMPANY = 'company';
export const FUND_MANAGERS = 'fund_managers';
export const THEME = 'theme';
export const INDUSTY = 'industy';
export const MAX_DRAW_DOWN = 'max_draw_down';
export const SCALE = 'scale';
export const START_DATE = 'start_date';
export const FUND_RANK = 'fund_rank';
export const FUND_STYLE = 'fund_style';
export const ETF = 'etf';
export const PURCHASE_STATUS = 'purchase_status';

export const AGENT_PATH = 'fund/agent/all';

export const DAIXIAO_ORG_DATA: FundFilterTable[] = [{checkbox: true, path: AGENT_PATH, data: []}];

export const JIJIN_TYPE_DATA: SubTable[] = [
  {
    subTitle: '股票型',
    subSelKey: 'stock_fund',
    checkbox: true,
    data: [
      {code: 'PPGP', name: '普通股票型'},
      {code: 'BDZS', name: '被动指数型'},
      {code: 'ZQZS', name: '增强指数型'},
    ],
  },
  {
    subTitle: '混合型',
    subSelKey: 'hybrid_fund',
    checkbox: true,
    data: [
      {code: 'PGHH', name: '偏股混合型'},
      {code: 'GZPH', name: '股债平衡型'},
      {code: 'PZHH', name: '偏债混合型'},
      {code: 'LHPZ', name: '灵活配置型'},
    ],
  },
  {
    subTitle: '债券型',
    subSelKey: 'bond_fund',
    checkbox: true,
    data: [
      {code: 'ZCQCZQ', name: '中长期纯债券型'},
      {code: 'DQCZQ', name: '短期纯债券型'},
      {code: 'HHZQ1', name: '混合债券型(一级)'},
      {code: 'HHZQ2', name: '混合债券型(二级)'},
      {code: 'BDZSZQ', name: '被动指数型债券'},
      {code: 'ZQZSXZQ', name: '增强指数型债券'},
    ],
  },
  {subTitle: '货币型', subSelKey: 'currency_fund', checkbox: true, data: [{code: 'HB', name: '货币市场基金'}]},
  {
    subTitle: '其他',
    subSelKey: 'other_fund',
    checkbox: true,
    data: [
      {code: 'QDII', name: 'QDII'},
      {code: 'FOF', name: 'FOF'},
      {code: 'SP', name: '商品型'},
    ],
  },
];

const periods = [
  {subSelKey: 'since_current_year', subTitle: '今年以来'},
  {subSelKey: 'last_one_month', subTitle: '近1月'},
  {subSelKey: 'last_three_month', subTitle: '近3月'},
  {subSelKey: 'last_six_month', subTitle: '近6月'},
  {subSelKey: 'last_one_year', subTitle: '近1年'},
  {subSelKey: 'last_two_year', subTitle: '近2年'},
  {subSelKey: 'last_three_year', subTitle: '近3年'},
  {subSelKey: 'since_start', subTitle: '成立以来'},
];

/** The fund's rank among similar funds. */
export const yeji_value: FundFilterOption[] = [5, 10, 20, 25, 33, 50].map((code) => ({code, name: `前${code}%`}));

export const JIJIN_YEJI_DATA: FundFilterTable[] = periods.map((period) => ({
  ...period,
  checkbox: false,
  data: yeji_value,
}));

export const JIJIN_COMPANY_DATA: FundFilterTable[] = [
  {checkbox: true, path: 'fund/company/all', showMore: true, data: []},
];

export const JIJIN_MANAGER_DATA: FundFilterTable[] = [
  {
    checkbox: true,
    path: 'fund/manager/all',
    showMore: true,
    disableSelectAll: true,
    maxSize: 20,
    toastText: '最多可选20位基金经理',
    data: [],
  },
];

export const JIJIN_ZHUTI_DATA: FundFilterTable[] = [{checkbox: true, path: 'fund/theme/all', showMore: true, data: []}];

export const HANGYE_ZC_DATA: FundFilterTable[] = [
  {checkbox: true, path: 'fund/industry/all', showMore: true, data: []},
];

export const huiche_value: FundFilterOption[] = [1, 3, 5, 10, 20, 50].map((code) => ({code, name: `小于${code}%`}));

export const ZUIDA_HUICHE_DATA: FundFilterTable[] = periods.map((period) => ({
  ...period,
  checkbox: false,
  data: huiche_value,
}));

/** A code is the upper end of its range, in 亿; the last one stands for the open range. */
export const JIJIN_GUIMO_DATA: FundFilterTable[] = [
  {
    checkbox: true,
    data: [
      {code: 1, name: '小于1亿'},
      {code: 10, name: '1亿-10亿'},
      {code: 50, name: '10亿-50亿'},
      {code: 100, name: '50亿-100亿'},
      {code: 1000, name: '大于100亿'},
    ],
  },
];

/** A code is the upper end of its range, in years; the last one stands for the open range. */
export const CHENGLI_NIANXIAN_DATA: FundFilterTable[] = [
  {
    checkbox: true,
    data: [
      {code: 1, name: '小于1年'},
      {code: 3, name: '1年-3年'},
      {code: 5, name: '3年-5年'},
      {code: 10, name: '大于5年'},
    ],
  },
];

const JIJIN_PINGJI_DATA: FundFilterTable[] = [
  {checkbox: true, data: [1, 2, 3, 4, 5].map((code) => ({code, name: `海通${code}星`}))},
];

export const JIJIN_FENGGE_DATA: FundFilterTable[] = [
  {
    checkbox: true,
    data: [
      {code: 1, name: '大盘价值'},
      {code: 2, name: '大盘平衡'},
      {code: 3, name: '大盘成长'},
      {code: 4, name: '中盘价值'},
      {code: 5, name: '中盘平衡'},
      {code: 6, name: '中盘成长'},
      {code: 7, name: '小盘价值'},
      {code: 8, name: '小盘平衡'},
      {code: 9, name: '小盘成长'},
      {code: 10, name: '其他'},
    ],
  },
];

export const JIJIN_ETF_DATA: FundFilterTable[] = [
  {
    checkbox: false,
    data: [
      {code: true, name: '是'},
      {code: false, name: '否'},
    ],
  },
];

export const SHENSHU_STATE_DATA: FundFilterTable[] = [
  {
    checkbox: true,
    data: [
      {code: 1, name: '开放申购开放赎回'},
      {code: 2, name: '开放申购暂停赎回'},
      {code: 3, name: '暂停申购开放赎回'},
      {code: 4, name: '暂停申购暂停赎回'},
    ],
  },
];

/** The tables that the server fills, without the managers'. */
export const DownData = [DAIXIAO_ORG_DATA, JIJIN_COMPANY_DATA, JIJIN_ZHUTI_DATA, HANGYE_ZC_DATA];

const groups = [
  {title: '代销机构', key: CONSIGNMENT_AGENT, tables: DAIXIAO_ORG_DATA},
  {title: '基金类型', key: FUND_TYPE, tables: JIJIN_TYPE_DATA},
  {title: '基金业绩', key: FUND_SEARCH_PERFORMANCE, tables: JIJIN_YEJI_DATA},
  {title: '基金公司', key: COMPANY, tables: JIJIN_COMPANY_DATA},
  {title: '基金经理', key: FUND_MANAGERS, tables: JIJIN_MANAGER_DATA},
  {title: '基金主题', key: THEME, tables: JIJIN_ZHUTI_DATA},
  {title: '行业重仓', key: INDUSTY, tables: HANGYE_ZC_DATA},
  {title: '最大回撤', key: MAX_DRAW_DOWN, tables: ZUIDA_HUICHE_DATA},
  {title: '基金规模', key: SCALE, tables: JIJIN_GUIMO_DATA},
  {title: '成立年限', key: START_DATE, tables: CHENGLI_NIANXIAN_DATA},
  {title: '基金评级', key: FUND_RANK, tables: JIJIN_PINGJI_DATA},
  {title: '基金风格', key: FUND_STYLE, tables: JIJIN_FENGGE_DATA},
  {title: 'ETF基金', key: ETF, tables: JIJIN_ETF_DATA},
  {title: '申赎状态', key: PURCHASE_STATUS, tables: SHENSHU_STATE_DATA},
] as const;

/** The groups' titles, keys and tables, at the same places. */
export const TypeArray = groups.map(({title}) => title);
export const SelKeyArray = groups.map(({key}) => key);
export const TypeArrayData = groups.map(({tables}) => tables);

const subTables = [...JIJIN_TYPE_DATA, ...periods];

/** The keys within a group of several tables, and what each is called, at the same places. */
export const allSubKey = subTables.map(({subSelKey}) => subSelKey);
export const allSubName = subTables.map(({subTitle}) => subTitle);
