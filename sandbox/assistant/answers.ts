import type {World} from '../world/createWorld';
import {type Fund, findFund, isMoneyFund} from '../world/funds';
import {drawdownOver, gainOver, type Period} from '../world/market';

const MOST_ROWS = 5;

/** What the robot's page shows: a sentence, figures beside names, and a page with more. */
export type Answer = {
  text: string;
  rows?: {name: string; value: string; code?: string}[];
  url?: string;
  next?: string[];
};

const percent = (value: number | undefined) =>
  value === undefined ? '--' : `${value > 0 ? '+' : ''}${value.toFixed(2)}%`;

/** The first funds by a figure over a period, most of it first. */
const ranked = (
  {funds}: World,
  figure: (fund: Fund) => number | undefined,
  isMeant = (fund: Fund) => !isMoneyFund(fund),
) =>
  funds
    .filter(isMeant)
    .flatMap((fund) => ({fund, value: figure(fund) ?? []}))
    .filter((row): row is {fund: Fund; value: number} => typeof row.value === 'number')
    .sort((a, b) => b.value - a.value)
    .slice(0, MOST_ROWS)
    .map(({fund, value}) => ({name: fund.name, code: fund.code, value: percent(value)}));

const gain = (period: Period) => (fund: Fund) => gainOver(fund.prices, period);

const pageOf = ({code}: Fund) => `/finance/page/publicplacement/funddetails?fund_code=${code}`;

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
  url: pageOf(fund),
  next: [`${fund.name}涨到2元提醒我`, '今天涨得最好的基金'],
});

const fundIn = ({funds}: World, question: string) => {
  const [code] = /\d{6}/.exec(question) ?? [];
  return findFund(funds, code) ?? funds.find(({name}) => question.includes(name));
};

/** Answers from what this sandbox's servers know. */
export const answerTo = (world: World, question: string): Answer => {
  const fund = fundIn(world, question);
  if (fund) {
    return ofFund(fund, world);
  }
  const {periods} = world;
  if (/抗跌|稳/.test(question)) {
    return {
      text: '近一年里从高点跌得最少的股票基金：',
      rows: ranked(
        world,
        (stockFund) => -drawdownOver(stockFund.prices, periods.year),
        ({kind}) => kind.name.includes('股票'),
      ),
      next: ['今天涨得最好的基金', '本周有什么热点'],
    };
  }
  if (/涨|收益|排行|赢/.test(question)) {
    const isYear = /年/.test(question);
    const kind = /债/.test(question) ? '债' : '';
    const figure = gain(isYear ? periods.year : periods.day);
    return {
      text: isYear ? '近一年收益最高的基金：' : '今天涨得最好的基金：',
      rows: ranked(world, figure, (one) => !isMoneyFund(one) && one.kind.name.includes(kind)),
      next: ['哪些基金今年抗跌'],
    };
  }
  const [article] = world.news.articles;
  if (/热点|新闻|资讯/.test(question) && article) {
    return {text: article.title, url: `/finance/page/commonnews?seq=${article.seq}`, next: ['今天涨得最好的基金']};
  }
  return {
    text: `关于“${question}”，我还在学习。您可以这样问我：`,
    next: ['哪些基金今年抗跌', '今天涨得最好的基金', '本周有什么热点'],
  };
};

const QUESTIONS = [
  '哪些基金今年抗跌',
  '哪些基金今年收益最高',
  '今天涨得最好的基金',
  '本周有什么热点',
  '债券型基金近一年收益排行',
  '基金经理最近有什么变动',
];

/** How a half-typed question may go on. */
export const suggest = ({funds}: World, text: string) =>
  [...QUESTIONS, ...funds.map(({name}) => `${name}怎么样`)]
    .filter((question) => question.includes(text))
    .slice(0, 8)
    .map((question) => ({display_sug: question, click_sug: question}));
