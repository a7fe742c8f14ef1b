import {tradingDays} from './calendar';
import {createRandom} from './random';

/** Six years of prices, from which the gains of the last five full years can be computed. */
export const DAYS = 1570;

/** What moves the prices of a whole market: the usual gain a day, and how far days stray from it. */
const MARKETS = {
  stock: {gain: 0.00022, stray: 0.0105},
  bond: {gain: 0.00013, stray: 0.0006},
  world: {gain: 0.00035, stray: 0.0095},
  gold: {gain: 0.0004, stray: 0.008},
};

export type Market = keyof typeof MARKETS;

/** How a product follows the markets, and what it does by itself. */
export type Behaviour = {[market in Market]?: number} & {gain?: number; stray?: number};

/** The days' gains of each market: the same for every product, so that funds of a kind rise and fall together. */
const gains = Object.fromEntries(
  Object.entries(MARKETS).map(([market, {gain, stray}]) => {
    const random = createRandom(market);
    return [market, Array.from({length: DAYS}, () => gain + stray * random.normal())];
  }),
) as Record<Market, number[]>;

const {exp} = Math;

/** Daily prices, the newest last. */
export const createPrices = (seed: string, behaviour: Behaviour, start: number, length: number) => {
  const random = createRandom(seed);
  const {gain = 0, stray = 0, ...markets} = behaviour;
  const shares = Object.entries(markets) as [Market, number][];
  let price = start;
  return Array.from({length}, (_, i) => {
    const day = DAYS - length + i;
    const moved = shares.reduce((sum, [market, share]) => sum + share * (gains[market][day] ?? 0), gain);
    price *= exp(moved + stray * random.normal());
    return price;
  });
};

/** A period. Its first and last day are given as numbers of trading days before the last one. */
export type Period = {from: number; to: number};

export const createPeriods = (days: string[]) => {
  const back = (from: number): Period => ({from, to: 0});
  /** Trading days since the end of a year. */
  const sinceYear = (year: number) => days.filter((day) => day > `${year}-12-31`).length;
  const thisYear = new Date().getFullYear();
  const year = (name: number): Period => ({from: sinceYear(name - 1), to: sinceYear(name)});
  return {
    day: back(1),
    week: back(5),
    month: back(21),
    quarter: back(62),
    halfYear: back(122),
    year: back(244),
    twoYears: back(488),
    threeYears: back(732),
    fiveYears: back(1220),
    thisYear: back(sinceYear(thisYear - 1)),
    sinceStart: back(Number.POSITIVE_INFINITY),
    calendarYear: year,
  };
};

const inPeriod = (prices: readonly number[], {from, to}: Period) => {
  const end = prices.length - to;
  const begin = from === Number.POSITIVE_INFINITY ? 0 : prices.length - 1 - from;
  return begin < 0 || end <= begin ? [] : prices.slice(begin, end);
};

/** The price of every fund on its first day. */
const FIRST_PRICE = 1;

/** The gain over a period in percent; undefined when there weren't prices for all of it. */
export const gainOver = (prices: readonly number[], period: Period) => {
  const part = inPeriod(prices, period);
  // A fund may be older than its prices here, so its first price isn't always in the list.
  const first = period.from === Number.POSITIVE_INFINITY ? FIRST_PRICE : part[0];
  const last = part.at(-1);
  return first && last ? (last / first - 1) * 100 : undefined;
};

/** The deepest fall from a peak within a period, in percent. */
export const drawdownOver = (prices: readonly number[], period: Period) => {
  let peak = 0;
  let deepest = 0;
  for (const price of inPeriod(prices, period)) {
    peak = Math.max(peak, price);
    deepest = Math.max(deepest, 1 - price / peak);
  }
  return deepest * 100;
};

const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / (values.length || 1);
const movesOf = (prices: readonly number[]) => prices.slice(1).map((price, i) => price / (prices[i] ?? price) - 1);

const DAYS_A_YEAR = 244;
/** What money earns without risk, in percent a year. */
const SAFE = 2;

/** The usual measures of risk over a period, against an index; undefined when there weren't prices for all of it. */
export const riskOver = (prices: readonly number[], index: readonly number[], period: Period) => {
  const part = inPeriod(prices, period);
  const moves = movesOf(part);
  if (moves.length < 10) {
    return undefined;
  }
  const indexMoves = movesOf(inPeriod(index, period)).slice(-moves.length);
  const usual = mean(moves);
  const indexUsual = mean(indexMoves);
  const yearly = (variance: number) => Math.sqrt(variance * DAYS_A_YEAR) * 100;
  const volatility = yearly(mean(moves.map((move) => (move - usual) ** 2)));
  const downside = yearly(mean(moves.map((move) => Math.min(move, 0) ** 2)));
  const covariance = mean(moves.map((move, i) => (move - usual) * ((indexMoves[i] ?? indexUsual) - indexUsual)));
  const beta = covariance / (mean(indexMoves.map((move) => (move - indexUsual) ** 2)) || 1);
  const gain = usual * DAYS_A_YEAR * 100;
  return {
    alpha: gain - SAFE - beta * (indexUsual * DAYS_A_YEAR * 100 - SAFE),
    beta,
    sharpe: (gain - SAFE) / (volatility || 1),
    sortino: (gain - SAFE) / (downside || 1),
    volatility,
    downside,
  };
};

export const createIndices = () =>
  [
    {code: '000300.SH', name: '沪深300', behaviour: {stock: 1}, start: 3600},
    {code: '000001.SH', name: '上证指数', behaviour: {stock: 0.82, stray: 0.002}, start: 2950},
    {code: '399006.SZ', name: '创业板指', behaviour: {stock: 1.3, stray: 0.006}, start: 2100},
    {code: '000012.SH', name: '国债指数', behaviour: {bond: 0.8}, start: 180},
  ].map(({behaviour, start, ...index}) => ({...index, prices: createPrices(index.code, behaviour, start, DAYS)}));

export const createMarket = () => {
  const days = tradingDays(DAYS);
  return {days, periods: createPeriods(days), indices: createIndices()};
};
