import type {World} from '../world/createWorld';
import {type Fund, findFund, isMoneyFund, THEMES} from '../world/funds';
import {drawdownOver, gainOver, type Period} from '../world/market';

const MOST_ROWS = 5;

/** What the robot's page shows: a sentence, figures beside names, and a page with more. */
export type Answer = {
  text: string;
  rows?: {name: string; value: string}[];
  url?: string;
  next?: string[];
  /** An order to watch a stock's price, which only the app can carry out. */
  alarm?: {stockname: string; stockcode: string; marketId: string; alarmType: 'a' | 'b'; value: string};
};

const percent = (value: number | undefined) =>
  value === undefined ? '--' : `${value > 0 ? '+' : ''}${value.toFixed(2)}%`;

const BEST = '今天涨得最好的基金';
const TOUGHEST = '哪些基金今年抗跌';
const HOTTEST = '本周有什么热点';
const MARKET = '今天大盘怎么样';

/** The funds with the highest `figure`. The figure `shown` stands beside each name. */
const ranked = (funds: readonly Fund[], figure: (fund: Fund) => number | undefined, shown = figure) =>
  funds
    .flatMap((fund) => ({fund, value: figure(fund) ?? []}))
    .filter((row): row is {fund: Fund; value: number} => typeof row.value === 'number')
    .sort((a, b) => b.value - a.value)
    .slice(0, MOST_ROWS)
    .map(({fund}) => ({name: fund.name, value: percent(shown(fund))}));

const gain = (period: Period) => (fund: Fund) => gainOver(fund.prices, period);

/**
 * The largest loss of a fund within a year, as a negative number: so `ranked` puts the smallest loss first. Younger funds are
 * left out, as they have had less time to lose.
 */
const worstFall = (year: Period) => (fund: Fund) =>
  gain(year)(fund) === undefined ? undefined : -drawdownOver(fund.prices, year);

const ofFund = (fund: Fund, {periods}: World): Answer => ({
  text: `${fund.name}（${fund.code}）最新单位净值 ${fund.prices.at(-1)?.toFixed(4)}。`,
  rows: (
    [
      ['日涨幅', 'day'],
      ['近1月', 'month'],
      ['近3月', 'quarter'],
      ['近1年', 'year'],
    ] as const
  ).map(([name, period]) => ({name, value: percent(gainOver(fund.prices, periods[period]))})),
  url: `/finance/page/publicplacement/funddetails?fund_code=${fund.code}`,
  next: [...fund.managers.slice(0, 1).map(({name}) => `${name}管理的基金`), BEST],
});

/** Users seldom type the letter of the share class at the end of a fund's name. */
const withoutClass = (name: string) => name.replace(/[A-C]$/, '');

const fundsIn = ({funds}: World, question: string) => {
  const byCode = (question.match(/\d{6}/g) ?? []).flatMap((code) => findFund(funds, code) ?? []);
  const exact = funds.filter(({name}) => question.includes(name));
  const named = exact.length > 0 ? exact : funds.filter(({name}) => question.includes(withoutClass(name))).slice(0, 1);
  return [...new Set([...byCode, ...named])];
};

/** A stock's price. It is made from the code, so it is the same in every answer. */
export const priceOf = (code: string) => (10 + (Number(code.replace(/\D/g, '')) % 9000) / 100).toFixed(2);

const orderFor = (name: string, code: string) => `${name}涨到${Math.ceil(Number(priceOf(code)) * 1.1)}元提醒我`;

const ofStock = ({code, name, company}: World['sentiment']['stock'][number], {sentiment}: World, question: string) => {
  const [, way, value] = /(涨|跌)到(\d+(?:\.\d+)?)元?/.exec(question) ?? [];
  const [stockcode = '', market] = code.split('.');
  const latest = sentiment.stockEvents.find(({companies}) => companies.includes(company));
  const answer: Answer = {
    text: `${name}（${stockcode}）现价 ${priceOf(code)} 元。${latest ? `最近的消息：${latest.title}。` : ''}`,
    url: latest?.url,
    next: [orderFor(name, code), MARKET],
  };
  return value
    ? {
        ...answer,
        alarm: {
          stockname: name,
          stockcode,
          marketId: market === 'SH' ? '17' : '33',
          alarmType: way === '涨' ? 'a' : 'b',
          value,
        } as const,
      }
    : answer;
};

/** Answers a question that names a fund, a stock or a fund manager. */
const namedAnswer = (world: World, question: string): Answer | undefined => {
  const {periods, fundManagers, sentiment} = world;
  const named = fundsIn(world, question);
  const [fund, other] = named;
  if (fund && other) {
    // If one of the funds is younger than a year, they are compared over a month.
    const isOld = named.every((one) => gain(periods.year)(one) !== undefined);
    return {
      text: isOld ? '近一年的收益：' : '近一月的收益：',
      rows: ranked(named, gain(isOld ? periods.year : periods.month)),
      next: [`${fund.name}怎么样`, `${other.name}怎么样`],
    };
  }
  if (fund) {
    return ofFund(fund, world);
  }
  const stock = sentiment.stock.find(({name, code}) => question.includes(name) || question.includes(code.slice(0, 6)));
  if (stock) {
    return ofStock(stock, world, question);
  }
  const manager = fundManagers.find(({name}) => question.includes(name));
  if (manager) {
    const own = world.funds.filter(({managers}) => managers.includes(manager));
    return {text: `${manager.name}管理的基金，近一年：`, rows: ranked(own, gain(periods.year)), next: [BEST]};
  }
  return undefined;
};

const PERIODS = [
  [/年/, '近一年', 'year'],
  [/月/, '近一月', 'month'],
  [/周/, '近一周', 'week'],
  // An empty expression, which every question matches.
  [/(?:)/, '今天', 'day'],
] as const;

/** Answers questions such as "债券型基金近一年收益排行", "今天涨得最好的基金" and "医药主题哪只好". */
const best = ({funds, periods}: World, question: string): Answer => {
  const [, when, period] = PERIODS.find(([word]) => word.test(question)) ?? PERIODS[3];
  const kind = /债/.test(question) ? '债券' : (/股票|混合|指数|QDII/.exec(question)?.[0] ?? '');
  const theme = THEMES.find(({name}) => question.includes(name.slice(0, 2)))?.name ?? '';
  const meant = funds.filter(
    (fund) => !isMoneyFund(fund) && fund.kind.name.includes(kind) && fund.name.includes(theme),
  );
  return {
    text: `${when}表现最好的${theme}${kind}基金：`,
    rows: ranked(meant, gain(periods[period])),
    next: [TOUGHEST, HOTTEST],
  };
};

const anyTheme = new RegExp(THEMES.map(({name}) => name.slice(0, 2)).join('|'));

/** Finds questions for a human agent, "人工". "人工智能" is something else: a theme of funds. */
export const FOR_AGENT = /客服|人工(?!智能)/;

/** Answers to all other questions. The first one whose words are in the question is taken. */
const SUBJECTS: [word: RegExp, answer: (world: World, question: string) => Answer][] = [
  [
    /提醒我/,
    ({sentiment: {stock}}) => ({
      text: '我还不认识这只股票，换一只试试。',
      next: stock.slice(0, 3).map(({name, code}) => orderFor(name, code)),
    }),
  ],
  [FOR_AGENT, () => ({text: '这个问题，人工客服可以帮您。'})],
  [/谢/, () => ({text: '不客气，随时问我。', next: [HOTTEST]})],
  [
    /你好|您好|你是谁|会什么|能做什么/,
    ({sentiment: {stock}}) => ({
      text: '您好！我是投资助理，基金、股票、行情和热点都可以问我。',
      next: [TOUGHEST, MARKET, HOTTEST, ...stock.slice(0, 1).map(({name, code}) => orderFor(name, code))],
    }),
  ],
  [
    /大盘|行情|上证|沪深|创业板|股市/,
    ({indices, periods}) => ({
      text: '今天的行情：',
      rows: indices.map(({name, prices}) => ({
        name: `${name} ${prices.at(-1)?.toFixed(2)}`,
        value: percent(gainOver(prices, periods.day)),
      })),
      next: [BEST, HOTTEST],
    }),
  ],
  [
    /经理/,
    ({sentiment: {managerChanges}}) => ({
      text: '最近换了经理的基金：',
      rows: managerChanges
        .slice(0, MOST_ROWS)
        .map(({fund, manager, isNew}) => ({name: fund.name, value: `${manager}${isNew ? '到任' : '离任'}`})),
      next: managerChanges.slice(0, 1).map(({fund}) => `${fund.name}怎么样`),
    }),
  ],
  [
    /抗跌|回撤/,
    ({funds, periods: {year}}) => ({
      text: '近一年里从高点跌得最少的股票基金：',
      rows: ranked(
        funds.filter(({kind}) => kind.name.includes('股票')),
        worstFall(year),
      ),
      next: [BEST, '有什么稳健的基金'],
    }),
  ],
  [
    /稳|保守|低风险|养老|老人|老年/,
    ({funds, periods: {year}}) => ({
      text: '近一年里波折最少的债券基金，和它们的收益：',
      rows: ranked(
        funds.filter(({kind}) => kind.group === 'bond_fund'),
        worstFall(year),
        gain(year),
      ),
      next: [TOUGHEST, '债券型基金近一年收益排行'],
    }),
  ],
  [
    /热点|新闻|资讯|消息/,
    ({news: {articles, topics}}) => {
      const [article] = articles;
      return {
        text: article
          ? `大家在看${topics[0] ? `“${topics[0].name}”` : '这些'}。最新：${article.title}。`
          : '今天还没有新闻。',
        url: article && `/finance/page/commonnews?seq=${article.seq}`,
        next: [MARKET, BEST],
      };
    },
  ],
  [/涨|收益|排行|赢|最好|推荐/, best],
  [anyTheme, best],
];

/** Answers from what this sandbox's servers know. */
export const answerTo = (world: World, question: string): Answer =>
  namedAnswer(world, question) ??
  SUBJECTS.find(([word]) => word.test(question))?.[1](world, question) ?? {
    text: `关于“${question}”，我还在学习。您可以这样问我：`,
    next: [TOUGHEST, BEST, HOTTEST],
  };

const QUESTIONS = [
  TOUGHEST,
  '哪些基金今年收益最高',
  BEST,
  HOTTEST,
  MARKET,
  '债券型基金近一年收益排行',
  '基金经理最近有什么变动',
  '有什么稳健的基金',
];

/** How a half-typed question may go on. */
export const suggest = ({funds, sentiment}: World, text: string) =>
  [...QUESTIONS, ...[...funds, ...sentiment.stock].map(({name}) => `${name}怎么样`)]
    .filter((question) => question.includes(text))
    .slice(0, 8)
    .map((question) => ({display_sug: question, click_sug: question}));
