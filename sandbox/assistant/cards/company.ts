/*
 * Builds the sample answers about a company's profile, its managers and its shareholders.
 * `MANAGERS` and `HOLDERS` go into both the full card and the one made with `pieces`, so an edit
 * shows in two answers. The entries of `EVENTS` have different fields for each `cate`, which tells
 * a reader what to look for.
 */
import {aboutStock, type CardAnswer, pieces} from './answer';

/**
 * The last manager has a null `hold` and no `resume` at all: JSON keeps the null but leaves the
 * other key out, so both kinds of gap reach the reader.
 */
const MANAGERS = [
  {
    name: '周思远',
    duty: '董事长、总经理',
    hold: '1,286.40万股',
    salary: '168.00万元',
    resume:
      '1971年出生，药学博士，高级工程师。1998年创办公司前身，历任研发总监、总经理，2010年起任董事长。主持过两项国家重大新药创制专项。',
  },
  {
    name: '沈若琳',
    duty: '董事、财务总监',
    hold: '9.50万股',
    salary: '96.30万元',
    resume: '1979年出生，注册会计师。曾在会计师事务所工作八年，2012年加入公司。',
  },
  {name: '梁启明', duty: '副总经理', hold: '35.20万股', salary: '88.00万元', resume: '1976年出生，分管生产与质量。'},
  {name: '郑亦凡', duty: '独立董事', hold: null, salary: '12.00万元'},
];

/**
 * Income and profit repeat the last entries of `YEARS` by hand, and `jlrtb` follows from them:
 * 9.87 / 8.24 gives 19.78%.
 */
const MAIN = {
  syl: '32.18',
  sjl: '5.42',
  mgsy: '2.45元',
  mgjzc: '14.55元',
  yysr: {value: 48.62, unit: '亿'},
  yysrtb: '18.35%',
  jlr: {value: 9.87, unit: '亿'},
  jlrtb: '19.78%',
};

/** One event of each kind that the card can show. */
const EVENTS = [
  {cate: 'disclose', flag: '1', date: '2027.03.30', year: '2026', report: '年报'},
  {cate: 'meeting', date: '2026.09.18', F003V_STK295: '2026年第一次临时股东大会'},
  {
    cate: 'manager',
    date: '2026.09.02',
    name: '沈若琳',
    posi: '财务总监',
    dir: '增持',
    num: 12000,
    ratio: '0.003',
    price: '76.20',
  },
  {
    cate: 'change',
    date: '2026.08.11',
    name: '远岫控股集团',
    start: '2026.07.06',
    end: '2026.08.10',
    margin: '通过大宗交易',
    dir: 2,
    changenum: '320万',
    ratio: '0.79',
  },
  {cate: 'margin', date: '2026.08.10', money: '8.36亿', buy: '5210万'},
  {cate: 'pubnote', date: '2026.07.28', title: '关于获得药物临床试验批准通知书的公告'},
];

/**
 * The second holder in `flash` has no `value`. `jgcgbl` and `jgcgjs` repeat the newest entry of
 * `HOLDINGS`.
 */
const HOLDERS = {
  zgb: '4.03亿股',
  ltgb: '3.86亿股',
  gdrs: '5.28万户',
  rsbh: '减少3.6%',
  flash: [{name: '远岫控股集团有限公司', value: 31.2}, {name: '栖云成长混合基金'}],
  sdgdzb: '58.73%',
  jgcgbl: '35.20',
  jgcgjs: 286,
};

/**
 * Newest first. `change` is the difference in `rate` from the entry below: 35.20 - 38.30 = -3.1,
 * and 38.30 - 35.90 = 2.4.
 */
const HOLDINGS = {
  info: [
    {enddatename: '2026三季报', total: {num: 286, stock: '1.42亿', rate: '35.20', change: -3.1}},
    {enddatename: '2026中报', total: {num: 241, stock: '1.54亿', rate: '38.30', change: 2.4}},
    {enddatename: '2026一季报', total: {num: 305, stock: '1.45亿', rate: '35.90', change: 0}},
  ],
};

/**
 * `about` explains one of the listed concepts, so its name should stay in the list.
 */
const CONCEPTS = {
  concept: ['创新药', '医药出口', '国家重大专项', 'CRO', '沪股通', '融资融券', '抗肿瘤'],
  about: {concept: '创新药', lead: '远岫医药'},
  material: {title: '新药获批临床'},
};

/**
 * `cont` is free text: cash alone, new shares with cash, or, in the last entry, an issue of
 * shares.
 */
const DIVIDENDS = {
  data: [
    {report: '2025年报', cont: '10派6.50元(含税)'},
    {report: '2024年报', cont: '10转3股派5.00元(含税)'},
    {report: '2021年定向增发', cont: '发行2,600万股，募集资金净额12.48亿元'},
  ],
};

/**
 * The amounts sit two levels deep, in `value.value`. They add up to 48.62, the income in `MAIN`.
 */
const PROFILE = {
  area: '浙江省',
  hy: '医药生物 — 化学制药',
  zyyw: '抗肿瘤与心血管药物的研究、生产和销售，并为其他药企提供研发服务。',
  yygc: {
    report: '2025年报',
    data: [
      {name: '抗肿瘤药', value: {value: 26.4, unit: '亿'}},
      {name: '心血管药', value: {value: 14.1, unit: '亿'}},
      {name: '研发服务', value: {value: 8.12, unit: '亿'}},
    ],
  },
};

/** What is known about a company. */
export const COMPANY: Record<string, CardAnswer> = {
  远岫医药的公司资料: aboutStock({
    show_type: 'ften',
    data: {
      manager: MANAGERS,
      main: MAIN,
      remind: {remind: EVENTS},
      holder: HOLDERS,
      position: HOLDINGS,
      concept: CONCEPTS,
      bonus: DIVIDENDS,
    },
  }),
  远岫医药是做什么的: aboutStock({show_type: 'ften', data: {profile: PROFILE}}),
  远岫医药的高管和股东: pieces({show_type: 'ften1', data: {manager: MANAGERS, holder: HOLDERS}}),
};
